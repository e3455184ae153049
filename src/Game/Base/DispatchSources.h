#pragma once

#include "Engine/Core/Task.h"
#include "Game/Base/GameMode.h"

// The features that wait for the player's attention, as `GameEventsDispatcherService` sees them.
// Each takes an entry off its list before it shows it: one that fails is then dropped, and not tried for ever.

namespace Game {

class IPurchaseQueue {
public:
    virtual ~IPurchaseQueue() = default;
    virtual bool HasCompletedInQueue() const = 0;
    /// Grants and shows the rewards, one purchase after the other.
    virtual void ProcessCompletedQueue() = 0;
};

class INoAdsChoice {
public:
    virtual ~INoAdsChoice() = default;
    virtual bool ReadyToDispatch() const = 0;
    virtual Task<> ShowScreenAsync(CancellationToken token) = 0;
};

class IStartupOffer {
public:
    virtual ~IStartupOffer() = default;
    virtual bool ReadyToDispatch() const = 0;
    virtual void ShowStartupOffer() = 0;
};

class IOfferQueue {
public:
    virtual ~IOfferQueue() = default;
    virtual bool HasOffersForLevel(GameMode gameMode) const = 0;
    virtual void ShowNextOffer(GameMode gameMode) = 0;
};

class IMailAutoShow {
public:
    virtual ~IMailAutoShow() = default;
    virtual bool ReadyToDispatch() const = 0;
    virtual void TryShowMailPopup() = 0;
};

} // namespace Game
