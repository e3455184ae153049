#include "KorvaneServices/Requests/Authentication.h"

namespace KorvaneServices {

std::string AnyAuthInfo::PathSegment() const
{
    std::string name = Engine::EnumName(_type);
    for (char& letter : name)
        letter = static_cast<char>(std::tolower(letter));
    return name;
}

Engine::HttpHeaders LogoutRequest::OwnHeaders() const
{
    return {{"Authorization", "Bearer " + RequestBody.value().Token.value_or("")}};
}

} // namespace KorvaneServices

KorvaneServices::AnyAuthInfo Engine::StoredForm<KorvaneServices::AnyAuthInfo>::Read(const JsonValue&)
{
    throw std::logic_error("What a player signs in with is only ever written: its JSON does not tell its type");
}
