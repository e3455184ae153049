/*
 * Replaces secret values in addresses, headers, JSON text and exceptions by a fixed mask. A value
 * is first found by the name before it; addresses, headers and JSON texts also feed a list of
 * remembered values. MaskText ends with a search for those values, which catches them where no
 * name gives them away. One object should therefore see the request before the answer or error
 * that may repeat its values.
 */
#include "KorvaneServices/Logging/Secrets.h"

#include "KorvaneServices/Exceptions.h"

#include <algorithm>
#include <charconv>

namespace KorvaneServices {
namespace {

constexpr size_t npos = std::string_view::npos;
constexpr std::string_view Blanks = " \t\r\n";

// clang-format off
constexpr std::string_view SecretNames[] = {
    "Authorization", "X-Serverkey", "token", "refresh_token", "password", "signature", "salt", "signed_player_info",
    // Whoever knows the id of a device, or a custom id, can sign in with it.
    "device_id", "deviceId", "devices", "custom_id", "serviceId", "email", "player_id",
    "apple_id", "facebook_id", "facebook_ids", "facebook_instant_game_id", "gamecenter_id", "google_id", "steam_id"};
// clang-format on

// A shorter value would match by chance all over a text.
constexpr size_t ShortestRemembered = 6;
// An answer full of secrets must not make the search slow.
constexpr size_t MostRemembered = 32;

/// Where the JSON text that opens at `quote` has ended.
size_t EndOfText(std::string_view json, size_t quote)
{
    // A backslash skips the character after it, so an escaped quotation mark doesn't end the text.
    // In "a\"b", opened at 0, the mark at 3 is passed over and the result is 6, just behind the
    // closing one. A text that is broken off ends with the input.
    for (size_t at = quote + 1; at < json.size(); ++at) {
        if (json[at] == '"')
            return at + 1;
        if (json[at] == '\\')
            ++at;
    }
    return json.size();
}

size_t EndOfValue(std::string_view json, size_t start)
{
    // Brackets are counted by depth, and quoted texts are jumped over so that brackets inside them
    // don't count. From the start of [1,{"a":2}] the depth goes 1, 2, 1, 0 and the result is 11,
    // behind the last bracket. A bare value such as 12} ends at 2, before the brace, which belongs
    // to the object around it.
    int depth = 0;
    for (size_t at = start; at < json.size();) {
        const char c = json[at];
        const bool closes = c == '}' || c == ']';
        if (depth == 0 && (closes || c == ','))
            return at;
        depth += (c == '{' || c == '[') - closes;
        at = c == '"' ? EndOfText(json, at) : at + 1;
        if (depth == 0 && (closes || c == '"'))
            return at;
    }
    return json.size();
}

/// Where the value begins, if a colon follows the name that ends here.
size_t StartOfValue(std::string_view json, size_t endOfName)
{
    const size_t colon = json.find_first_not_of(Blanks, endOfName);
    // Without a colon, the quoted text was a value and not a name. npos also comes back when the
    // input breaks off right after the colon.
    return colon != npos && json[colon] == ':' ? json.find_first_not_of(Blanks, colon + 1) : npos;
}

std::string PercentDecoded(std::string_view text)
{
    std::string decoded;
    for (size_t at = 0; at < text.size(); ++at) {
        unsigned char byte = text[at];
        // "a%2Bb" becomes "a+b". A percent sign with fewer than two characters behind it is kept
        // as it is.
        if (byte == '%' && at + 2 < text.size() &&
            std::from_chars(&text[at + 1], &text[at + 1] + 2, byte, 16).ec == std::errc())
            at += 2;
        decoded += static_cast<char>(byte);
    }
    return decoded;
}

} // namespace

std::string Secrets::MaskAddress(std::string_view address)
{
    size_t at = address.find('?');
    std::string masked(address.substr(0, at));
    while (at != npos) {
        const size_t next = address.find('&', at + 1);
        // For the last pair, next is npos and substr stops at the end of the address.
        // "/a?token=abcdef1&x=1" is cut into "?token=abcdef1" and "&x=1", and comes out as
        // "/a?token=***&x=1".
        const std::string_view pair = address.substr(at, next - at); // with its "?" or "&"
        const size_t equals = pair.find('=');
        if (equals != npos && IsSecret(pair.substr(1, equals - 1))) {
            Remember(pair.substr(equals + 1));
            Remember(PercentDecoded(pair.substr(equals + 1))); // as the server knows it
            masked.append(pair.substr(0, equals + 1)).append(Mask);
        } else {
            masked += pair;
        }
        at = next;
    }
    return masked;
}

Engine::HttpHeaders Secrets::MaskHeaders(Engine::HttpHeaders headers)
{
    for (auto& [name, value] : headers) {
        if (!IsSecret(name))
            continue;
        // Without a space, find gives npos, and adding 1 wraps to 0, so the whole value is
        // remembered.
        Remember(std::string_view(value).substr(value.find(' ') + 1)); // without "Bearer" or "Basic"
        value = Mask;
    }
    return headers;
}

std::string Secrets::MaskText(std::string_view text)
{
    // Every quotation mark is tried as the start of a name, so that a stray one can't put the search out of step.
    std::string masked;
    // Everything before this position is already in the masked text. It moves only when a value is
    // replaced, so the stretches between secrets are copied in one piece.
    size_t copied = 0;
    for (size_t open = text.find('"'); open != npos;) {
        const size_t close = text.find('"', open + 1);
        const bool isSecret = close != npos && IsSecret(text.substr(open + 1, close - open - 1));
        const size_t start = isSecret ? StartOfValue(text, close + 1) : npos;
        if (start == npos) {
            // The closing mark is tried as the next opening one. If there is none, this is npos
            // and the loop ends.
            open = close;
            continue;
        }
        const size_t end = EndOfValue(text, start);
        // Only quoted texts are remembered; numbers, arrays and objects are just masked. The
        // length check keeps a lone quotation mark at the end of the input from making the
        // subtraction wrap.
        if (text[start] == '"' && end - start >= 2)
            Remember(text.substr(start + 1, end - start - 2));
        // Whatever the value was, a quoted mask takes its place: {"token":["a","b"],"n":1} becomes
        // {"token":"***","n":1}.
        masked.append(text.substr(copied, start - copied)).append("\"").append(Mask).append("\"");
        copied = end;
        open = text.find('"', end);
    }
    // This pass comes last and covers the whole result, so a value is also masked where it stood
    // before the name that revealed it.
    return MaskRemembered(std::move(masked.append(text.substr(copied))));
}

std::exception_ptr Secrets::MaskError(const std::exception_ptr& error)
{
    try {
        std::rethrow_exception(error);
    } catch (const ApiResponseException& refusal) {
        ApiResponseException masked(refusal.StatusCode, MaskText(refusal.Reason), MaskText(refusal.Contents));
        // An unchanged text gives back the original pointer, which keeps the exact type of the
        // exception. Only a changed one is replaced by a new object.
        return masked.what() == std::string_view(refusal.what()) ? error : std::make_exception_ptr(std::move(masked));
    } catch (const RetryExceededException& exceeded) {
        // Works on a copy, one attempt at a time. MaskError returns the same pointer for an
        // attempt without secrets, so comparing the two lists shows whether anything was masked.
        std::vector<std::exception_ptr> errors = exceeded.Errors;
        for (std::exception_ptr& attempt : errors)
            attempt = MaskError(attempt);
        return errors == exceeded.Errors ? error : make_exception_ptr(RetryExceededException(exceeded.what(), errors));
    } catch (const std::exception& other) {
        const std::string masked = MaskText(other.what());
        return masked == other.what() ? error : std::make_exception_ptr(KVSException(masked));
    }
}

void Secrets::Remember(std::string_view value)
{
    // Values that are too short, already known or beyond the limit are dropped silently: "abcde"
    // is not kept, "abcdef" is.
    if (value.size() >= ShortestRemembered && _values.size() < MostRemembered &&
        std::ranges::find(_values, value) == _values.end())
        _values.emplace_back(value);
}

bool Secrets::IsSecret(std::string_view name) const
{
    const auto matches = [&](std::string_view secret) {
        return secret.size() == name.size() && Engine::SameName(secret, name);
    };
    // An empty name is refused first, as it would otherwise match an extra name that was left
    // empty.
    return !name.empty() && (matches(_alsoSecret) || std::ranges::any_of(SecretNames, matches));
}

std::string Secrets::MaskRemembered(std::string text) const
{
    for (const std::string& value : _values) {
        std::string masked;
        size_t copied = 0;
        for (size_t at; (at = text.find(value, copied)) != npos; copied = at + value.size())
            masked.append(text, copied, at - copied).append(Mask);
        // Remembered values are never empty, so a position above 0 means at least one hit. Without
        // one, the text stays as it is.
        if (copied > 0)
            text = masked.append(text, copied);
    }
    return text;
}

} // namespace KorvaneServices
