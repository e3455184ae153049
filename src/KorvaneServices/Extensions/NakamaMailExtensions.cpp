#include "KorvaneServices/Extensions/NakamaMailExtensions.h"

#include "KorvaneServices/Nakama/NakamaCall.h"

namespace Nakama::NakamaMailExtensions {

using namespace KorvaneServices;
using Engine::Task;

Task<FetchLettersResult> FetchLettersAsync(IClient& client, SessionPtr session, int version,
                                           std::optional<bool> useDefaultLang, CallOptions options)
{
    return FetchLettersAsync(client, session, std::vector{version}, useDefaultLang, options);
}

Task<FetchLettersResult> FetchLettersAsync(IClient& client, SessionPtr session, std::vector<int> versions,
                                           std::optional<bool> useDefaultLang, CallOptions options)
{
    const GetMailRequest request{.Versions = versions, .ForceLocale = useDefaultLang};
    return NakamaCall(client, session, options).Read(request, [](const GetMailResponse& response) {
        return FetchLettersResult(response.Letters(), response.Hash);
    });
}

Task<> ReadLetterAsync(IClient& client, SessionPtr session, std::string id, CallOptions options)
{
    return ReadLettersAsync(client, session, {id}, options);
}

Task<> ReadLettersAsync(IClient& client, SessionPtr session, Texts ids, CallOptions options)
{
    return NakamaCall(client, session, options).Send(ReadLettersRequest{.RequestBody = {{ids}}});
}

Task<> ClaimLetterAsync(IClient& client, SessionPtr session, std::string id, CallOptions options)
{
    return ClaimLettersAsync(client, session, {id}, options);
}

Task<> ClaimLettersAsync(IClient& client, SessionPtr session, Texts ids, CallOptions options)
{
    return NakamaCall(client, session, options).Send(ClaimLettersRequest{.RequestBody = {{ids}}});
}

Task<> DeleteLetterAsync(IClient& client, SessionPtr session, std::string id, CallOptions options)
{
    return DeleteLettersAsync(client, session, {id}, options);
}

Task<> DeleteLettersAsync(IClient& client, SessionPtr session, Texts ids, CallOptions options)
{
    return NakamaCall(client, session, options).Send(DeleteLettersRequest{.RequestBody = {{ids}}});
}

Task<> ResetDevLettersAsync(IClient& client, SessionPtr session, CallOptions options)
{
    return NakamaCall(client, session, options).Send(DevResetLettersRequest());
}

} // namespace Nakama::NakamaMailExtensions
