#include "platform/server_url.h"

namespace {

bool IsThisMachine(const std::string& host)
{
    const bool isAddress = host.find_first_not_of("0123456789.") == host.npos;
    return host == "localhost" || host == "[::1]" || (isAddress && host.starts_with("127."));
}

} // namespace

std::string ServerUrl(const std::string& scheme, const std::string& server, int defaultPort)
{
    const std::size_t colon = server.rfind(':'), bracket = server.rfind(']');
    const bool hasPort = colon != server.npos && (bracket == server.npos || bracket < colon);
    const std::string host = server.substr(0, hasPort ? colon : server.npos);
    return scheme + (IsThisMachine(host) ? "://" : "s://") + server +
        (hasPort ? "" : ":" + std::to_string(defaultPort));
}
