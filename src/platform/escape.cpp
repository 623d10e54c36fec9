#include "platform/escape.h"

#include <fmt/format.h>

std::string PercentEncoded(std::string_view text)
{
    constexpr std::string_view plain = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-._~";
    std::string encoded;
    for (const char letter : text)
        if (plain.find(letter) != plain.npos)
            encoded += letter;
        else
            encoded += fmt::format("%{:02X}", static_cast<unsigned char>(letter));
    return encoded;
}

std::string ToQuery(const std::vector<std::pair<std::string, std::string>>& values)
{
    std::string query;
    for (const auto& [name, value] : values)
        query += (query.empty() ? "" : "&") + PercentEncoded(name) + "=" + PercentEncoded(value);
    return query;
}
