#pragma once

#include "KorvaneServices/Models/OfferModels.h"
#include "KorvaneServices/Nakama/IClient.h"

/// Offers and live events that the backend makes up for the player.
namespace Nakama::NakamaOffersExtensions {

Engine::Task<KorvaneServices::FetchEventsResult> FetchEventsAsync(IClient& client, SessionPtr session,
                                                                  std::vector<int> versions, OptionalText abGroup,
                                                                  CallOptions options = {});
Engine::Task<KorvaneServices::FetchOffersResult> FetchOffersAsync(IClient& client, SessionPtr session,
                                                                  std::vector<int> versions, OptionalText abGroup,
                                                                  CallOptions options = {});
Engine::Task<KorvaneServices::FetchOffersResult> FetchOffersAsync(IClient& client, SessionPtr session, int version,
                                                                  OptionalText abGroup, CallOptions options = {});

Engine::Task<> ResetDevOffersAsync(IClient& client, SessionPtr session, CallOptions options = {});
Engine::Task<> ResetUserEventsAsync(IClient& client, SessionPtr session, CallOptions options = {});

} // namespace Nakama::NakamaOffersExtensions
