/*
 * Gives the game events and offers as models that extend their records and read the free-form JSON
 * in them as a type of the caller's choice. The two results turn a whole list into such models.
 * They throw if the list is absent, but pass an absent hash on.
 */
#pragma once

#include "KorvaneServices/Models/Modelling.h"
#include "KorvaneServices/Requests/Offers.h"

namespace KorvaneServices {

class EventModel : public Event {
public:
    explicit EventModel(const Event& event) : Event(event), CustomData(event.CustomDataJson) {}

    // Null data gives a null pointer instead of an exception. Once read, the type is settled, and
    // asking for another one throws.
    template <class T>
    std::shared_ptr<T> GetDeserializedCustomData(const Engine::ReadSettings& settings = {}) const
    {
        return _customData.Get<T>(CustomData, settings);
    }

    JsonValue CustomData;

private:
    DeserializedOnce _customData;
};

class OfferModel : public Offer {
public:
    explicit OfferModel(const Offer& offer) : Offer(offer), CustomData(offer.CustomDataJson) {}

    template <class T>
    std::shared_ptr<T> GetDeserializedLoot(const Engine::ReadSettings& settings = {}) const
    {
        return _loot.Get<T>(Loot, settings);
    }

    template <class T>
    std::shared_ptr<T> GetDeserializedCustomData(const Engine::ReadSettings& settings = {}) const
    {
        return _customData.Get<T>(CustomData, settings);
    }

    JsonValue CustomData;

private:
    // Separate from the custom data's, so each can be read as its own type.
    DeserializedOnce _loot;
    DeserializedOnce _customData;
};

struct FetchEventsResult {
    FetchEventsResult(const OptionalList<Event>& events, OptionalText hash)
        : Events(ModelsOf<EventModel>(Required(events, "events"))), Hash(std::move(hash))
    {
    }

    std::vector<EventModel> Events;
    OptionalText Hash;
};

struct FetchOffersResult {
    FetchOffersResult(const OptionalList<Offer>& offers, OptionalText hash)
        : Offers(ModelsOf<OfferModel>(Required(offers, "offers"))), Hash(std::move(hash))
    {
    }

    std::vector<OfferModel> Offers;
    OptionalText Hash;
};

} // namespace KorvaneServices
