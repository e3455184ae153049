/*
 * Runs the celebration of one level from the request of its popup to the flight of its reward. The
 * popup reports the player's choice through a callback, which grants the reward at once; RunAsync
 * meanwhile waits for the popup to go, and then does what should be seen after it. The grant is
 * kept in _grant, which makes it happen once and tells the later steps what was given. Disposal in
 * the middle lifts the block on the tutorial and closes the popup.
 */
#include "Game/World/LevelUp/LevelUpFlow.h"

#include "Engine/Core/Waits.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Base/BlockerService.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Economy/Ads/AdsManagerService.h"
#include "Game/Economy/Hud/UIItemsFlightService.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Keys/AdsPlacements.h"
#include "Game/ResourceMap/Shared_UI/LevelUpPopup.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/World/LevelUp/LevelUpPopup.h"
#include "Lumeno/Lumeno.h"

#include <fmt/format.h>

namespace Game {

constexpr std::string_view BlockerId = "LevelUpService";

// Throws if the content has no entry for the level. The content is held by reference, so it must
// outlive the flow.
LevelUpFlow::LevelUpFlow(int level, const LevelUpContent& content)
    : _level(level), _content(content), _config(content.LevelUps.at(level))
{
}

Task<> LevelUpFlow::RunAsync()
{
    _blockers->Block(Blocker::Tutorial, BlockerId);
    Lumeno::trackEvent("level_up", _level, _map->Id, _analyticsContext->Json());
    RequestPopup();
    // The popup reference is also null before the popup opens, so the flag is needed to tell "not
    // yet" from "gone".
    co_await Until([this] { return _wasShown && !_popup; });

    GrantReward(false); // if the popup has gone without an answer
    FlyReward();
    // Whoever doubled the reward, by video or by gems, sees no interstitial.
    if (!_grant->isDoubled)
        _ads->ShowInterstitial(AdsPlacements::INTERSTITIAL_LEVEL_UP);
}

void LevelUpFlow::OnDispose()
{
    _blockers->Unblock(Blocker::Tutorial, BlockerId);
    // Its buttons would take gems, and give nothing.
    if (_popup)
        _popup->Close(false);
}

std::vector<ResultIconConfig> LevelUpFlow::Pictures() const
{
    std::vector<ResultIconConfig> pictures;
    for (const std::string& key : _config.ResultIcons) {
        const auto picture = _content.ResultIcons.find(key);
        // A missing picture fails here, before the popup is requested, and not halfway through
        // building it.
        if (picture == _content.ResultIcons.end())
            throw std::out_of_range(fmt::format("LevelUp: level {} shows '{}', which ResultIcons lacks.", _level, key));
        pictures.push_back(picture->second);
    }
    return pictures;
}

void LevelUpFlow::RequestPopup()
{
    // May run later than this method, so it holds its own copy of the pictures.
    const auto build = [this, pictures = Pictures()](LevelUpPopup& popup) {
        _wasShown = true;
        _popup = popup;
        popup.BuildView(pictures, _config.Reward, _level, [this](bool isDoubled) { GrantReward(isDoubled); });
        // Noted while the popup exists, because the flight starts after it has gone.
        _flightStart = popup.RewardFlyStartPoint();
        Lumeno::trackRewardedOffer(AdsPlacements::REWARDED_LEVEL_UP_X2, _analyticsContext->Json(),
                                   Lumeno::LMEventLimit::Enabled);
    };
    _ui->WhitelistPopup(UIScreenType::LevelUpPopup);
    const PopupRequest request{UIScreenType::LevelUpPopup, ResourceMap::Shared_UI::LevelUpPopup,
                               MultiScreenStrategy::ShowOverlay, DuplicateScreenStrategy::Show};
    _ui->Show<LevelUpPopup>(*this, request, build);
}

/// In the frame of the answer, so that the gems paid, the reward and the note of it are saved in one commit.
void LevelUpFlow::GrantReward(bool isDoubled)
{
    // The first answer counts. RunAsync calls this again when the popup has gone, which then does
    // nothing.
    if (_grant)
        return;
    const Price reward = _config.Reward * (isDoubled ? LevelUpPopup::RewardMultiplier : 1);
    // The balance must be read before the reward is added, since the flight needs the value before
    // it. A reward of 50, doubled, is noted and added as 100.
    _grant = {reward, _inventory->GetBalance(reward.id), isDoubled};
    _inventory->Add(reward, LevelUpPopup::Placement);
    _saves->SetLastLevelRewarded(_level);
}

void LevelUpFlow::FlyReward() const
{
    // Only for show, as the inventory has the reward already. Without a receiver for the item,
    // nothing flies.
    if (_flights->HasReceiverForItem(_grant->reward.id))
        _flights->CreateItemFlight({.ItemId = _grant->reward.id,
                                    .AdditionalValue = _grant->reward.WholeUnits(),
                                    .ValueBefore = _grant->balanceBefore,
                                    .StartPointPosition = _flightStart,
                                    .FlightSequenceId = "LevelUpReward",
                                    .FixedItemsCount = 5});
}

} // namespace Game
