#pragma once

#include "Engine/Core/Owned.h"
#include "Engine/Core/Subject.h"
#include "Game/Data/Sections/OfferConfig.h"

#include <typeindex>

namespace Game {

/// Knows whether an offer is used up, and which products belong to it. It keeps no memory of its own: it looks at what
/// the offer gives.
class BaseOfferTracker : public BaseDisposable {
public:
    const OfferConfig& Config() const { return _config; }

    virtual bool WasOfferPurchased() const = 0;
    virtual std::vector<std::string> GetAllProductIds() const { return {_config.OfferID()}; }

    /// Once, at the moment at which it is used up.
    const Subject<>& OnOfferUsedObservable() const { return _onOfferUsed; }

protected:
    explicit BaseOfferTracker(const OfferConfig& config) : _config(config) {}

    /// For the constructor: after each of these events the offer may be used up.
    template <class... T>
    void RecheckOn(const Subject<T...>& event)
    {
        event.SubscribeOnce(
            *this, [this](const T&...) { return WasOfferPurchased(); }, [this](const T&...) { _onOfferUsed.Emit(); });
    }

private:
    const OfferConfig& _config;
    Subject<> _onOfferUsed{*this};
};

/// Knows the tracker for each class of offer. A tracker lives in the room whose state it reads, and is registered with
/// that room's components.
class OfferTrackersFactory {
public:
    template <class Tracker, class... Configs>
    static void Register()
    {
        (Add(typeid(Configs), Create<Tracker, Configs>), ...);
    }

    /// Throws `std::out_of_range` for a class that nobody has registered.
    static Owned<BaseOfferTracker> CreateTracker(const OfferConfig& config);

    using Creator = Owned<BaseOfferTracker> (*)(const OfferConfig&);

private:
    static void Add(std::type_index configClass, Creator creator);

    template <class Tracker, class Config>
    static Owned<BaseOfferTracker> Create(const OfferConfig& config)
    {
        return Make<Tracker>(static_cast<const Config&>(config));
    }
};

} // namespace Game
