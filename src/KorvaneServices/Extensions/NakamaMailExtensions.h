#pragma once

#include "KorvaneServices/Models/MailModels.h"
#include "KorvaneServices/Nakama/IClient.h"

/// The player's mailbox. Letters that were fetched do not change: fetch again after reading or claiming one.
namespace Nakama::NakamaMailExtensions {

/// The letters that are meant for these versions of the game's content.
Engine::Task<KorvaneServices::FetchLettersResult> FetchLettersAsync(IClient& client, SessionPtr session, int version,
                                                                    std::optional<bool> useDefaultLang,
                                                                    CallOptions options = {});
Engine::Task<KorvaneServices::FetchLettersResult> FetchLettersAsync(IClient& client, SessionPtr session,
                                                                    std::vector<int> versions,
                                                                    std::optional<bool> useDefaultLang,
                                                                    CallOptions options = {});

Engine::Task<> ReadLetterAsync(IClient& client, SessionPtr session, std::string id, CallOptions options = {});
Engine::Task<> ReadLettersAsync(IClient& client, SessionPtr session, Texts ids, CallOptions options = {});
Engine::Task<> ClaimLetterAsync(IClient& client, SessionPtr session, std::string id, CallOptions options = {});
Engine::Task<> ClaimLettersAsync(IClient& client, SessionPtr session, Texts ids, CallOptions options = {});
Engine::Task<> DeleteLetterAsync(IClient& client, SessionPtr session, std::string id, CallOptions options = {});
Engine::Task<> DeleteLettersAsync(IClient& client, SessionPtr session, Texts ids, CallOptions options = {});

Engine::Task<> ResetDevLettersAsync(IClient& client, SessionPtr session, CallOptions options = {});

} // namespace Nakama::NakamaMailExtensions
