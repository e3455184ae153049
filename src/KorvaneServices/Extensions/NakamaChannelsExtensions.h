/*
 * Awaitable calls that page through the messages of a chat channel, delete one of them, or build a
 * channel for a target.
 */
#pragma once

#include "KorvaneServices/Models/ConfigurationModels.h"
#include "KorvaneServices/Nakama/ApiSocialRecords.h"
#include "KorvaneServices/Nakama/IClient.h"

/// Chat channels, without a socket.
namespace Nakama::NakamaChannelsExtensions {

// Limit and cursor both come from page, so one Page describes one step through the list.
Engine::Task<ApiChannelMessageList> ListChannelMessagesAsync(IClient& client, SessionPtr session, std::string channelId,
                                                             Page page, bool forward, CallOptions options = {});
// persistent has no default: the caller must choose true, false or std::nullopt.
Engine::Task<> RemoveChannelMessageAsync(IClient& client, SessionPtr session, std::string channelId,
                                         std::string messageId, std::optional<bool> persistent,
                                         CallOptions options = {});
// target and channelType travel together in the request body, the type as its number.
Engine::Task<KorvaneServices::BuildChannelResultModel> BuildChannelAsync(IClient& client, SessionPtr session,
                                                                         std::string target,
                                                                         KorvaneServices::ChannelType channelType,
                                                                         CallOptions options = {});

} // namespace Nakama::NakamaChannelsExtensions
