#pragma once

#include "Engine/Core/Owned.h"
#include "Game/Base/Prelude.h"

#include <functional>
#include <string>
#include <typeindex>

namespace Game {

struct OfferConditionConfig;

/// Watches one condition of an offer. It is asked in every frame.
class IOfferConditionHandler {
public:
    virtual ~IOfferConditionHandler() = default;

    virtual bool IsConditionFulfilled() const = 0;

    /// The offer has acted on it.
    virtual void ResetHandler() {}
};

/// The base of all handlers. One that derives from it directly works its answer out when it is asked.
class OfferConditionHandler : public BaseDisposable, public IOfferConditionHandler {};

/// Keeps an answer that events bring up to date. After a reset it is false until the next of them.
class EventOfferConditionHandler : public OfferConditionHandler {
public:
    bool IsConditionFulfilled() const final { return _isFulfilled; }
    void ResetHandler() override { _isFulfilled = false; }

protected:
    bool _isFulfilled = false;
};

/// The same, but a reset ends its listening: it is false for the rest of the mode.
class OneShotOfferConditionHandler : public EventOfferConditionHandler {
public:
    void ResetHandler() final
    {
        _isFulfilled = false;
        _listening.Reset();
    }

protected:
    Owned<BaseDisposable> _listening{*this, Make<BaseDisposable>()};
};

/// Knows the handler for each class of condition. A handler lives in the room whose state it reads, and is registered
/// with that room's components.
class OfferConditionsFactory {
public:
    /// A handler names the class of its condition as `Config`. It is made from one and, if it wants that, the offer's
    /// id.
    template <class... Handlers>
    static void Register()
    {
        (Add(typeid(typename Handlers::Config), Create<Handlers>), ...);
    }

    /// Throws for a class that nobody has registered. `config` must outlive the handler.
    static Owned<IOfferConditionHandler> CreateHandler(const OfferConditionConfig& config, const std::string& offerId);

    using Creator = Owned<IOfferConditionHandler> (*)(const OfferConditionConfig&, const std::string&);

private:
    static void Add(std::type_index configClass, Creator creator);

    template <class Handler>
    static Owned<IOfferConditionHandler> Create(const OfferConditionConfig& config, const std::string& offerId)
    {
        const auto& own = static_cast<const typename Handler::Config&>(config);
        if constexpr (std::is_constructible_v<Handler, decltype(own), const std::string&>)
            return Make<Handler>(own, offerId);
        else
            return Make<Handler>(own);
    }
};

} // namespace Game
