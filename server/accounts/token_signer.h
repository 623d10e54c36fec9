#pragma once

#include "response.h"

namespace accounts {

/// Signs and verifies tokens (JWT).
class TokenSigner {
public:
    explicit TokenSigner(std::string secret) : secret(std::move(secret)) {}

    std::string Sign(const Json& claims) const;
    /// Returns null if the signature is invalid.
    Json Verify(std::string_view token) const;

private:
    std::string Signature(std::string_view text) const;

    std::string secret;
};

} // namespace accounts
