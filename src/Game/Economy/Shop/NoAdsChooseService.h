#pragma once

#include "Game/Base/DispatchSources.h"
#include "Game/Data/Values/UIScreenType.h"

#include <optional>
#include <string>

namespace Game {

class AdsManagerService;
class BlockerService;
class InventoryService;
class OfferService;
class UIService;
struct OfferConfig;
struct OffersContent;

/// Before the first ad breaks in, asks the player whether he would rather pay. Unless he does, that ad follows.
class NoAdsChooseService final : public BaseDisposable, public INoAdsChoice {
public:
    static constexpr std::string_view BlockerId = "NoAdsChooseService";

    /// Throws unless exactly one offer against ads can become active.
    NoAdsChooseService(UIService& ui, AdsManagerService& ads, BlockerService& blockers, OfferService& offers,
                       const OffersContent& offersContent, const InventoryService& inventory);

    bool ReadyToDispatch() const override { return _placement.has_value(); }
    Task<> ShowScreenAsync(CancellationToken token) override;

private:
    void ShowChoice();
    Task<> SeeThrough(UIScreenType screen, CancellationToken token);

    UIService& _ui;
    AdsManagerService& _ads;
    BlockerService& _blockers;
    OfferService& _offers;
    const InventoryService& _inventory;
    const OfferConfig& _noAdsOffer;

    /// Of the ad that waits for the question.
    std::optional<std::string> _placement;
};

} // namespace Game
