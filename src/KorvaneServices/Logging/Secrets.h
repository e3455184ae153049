#pragma once

#include "Engine/Net/HttpMessage.h"

#include <exception>

namespace KorvaneServices {

/// Masks what must show neither in a log nor in the diagnostics: tokens, keys, passwords, and what identifies a player
/// to a sign-in. It knows them by the names under which they travel. It also remembers the values that it has masked,
/// for a server may repeat them anywhere in its answer; so there is one for each request.
class Secrets {
public:
    /// `alsoSecret` is a name that is a secret in this request only.
    explicit Secrets(std::string_view alsoSecret = {}) : _alsoSecret(alsoSecret) {}

    std::string MaskAddress(std::string_view address);
    Engine::HttpHeaders MaskHeaders(Engine::HttpHeaders headers);

    /// For JSON, also when it is broken off, and for any text that quotes some.
    std::string MaskText(std::string_view text);

    /// The same exception if its text holds no secret, else a masked likeness.
    std::exception_ptr MaskError(const std::exception_ptr& error);

    /// Masks this value wherever it turns up from now on.
    void Remember(std::string_view value);

    static constexpr std::string_view Mask = "***";

private:
    bool IsSecret(std::string_view name) const;
    std::string MaskRemembered(std::string text) const;

    std::string_view _alsoSecret;
    std::vector<std::string> _values;
};

} // namespace KorvaneServices
