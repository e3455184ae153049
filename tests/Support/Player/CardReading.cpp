/*
 * Reads the presented quest and the services behind it, and turns them into lists of missing items
 * and seconds to wait. Nothing is kept between calls, so an answer holds only for the moment it is
 * given. The functions build on each other: what the card lacks decides whether an air drop is
 * awaited, and that decides whether the price of the order and its timer count. Without a
 * presented quest the lists are empty and the wait is 0.
 */
#include "Support/Player/CardReading.h"

#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/CanvasSystem.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Container/Container.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Data/Map/RadioTowerConfig.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Data/Sections/QuestConfigs.h"
#include "Game/Data/Values/QuestCostData.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Prison/AirDrops/AirDropOrderService.h"
#include "Game/Services/Timers/GameTimer.h"
#include "Game/Services/Timers/TimerService.h"
#include "Game/Story/Quests/QuestBase.h"
#include "Game/Story/Quests/QuestHud.h"
#include "Game/Story/Quests/QuestHudPresenter.h"
#include "Game/Story/Quests/QuestHudStatusBarLayouts.h"
#include "Game/World/Levels/ConfigSearchService.h"
#include "Game/World/Stages/UpgradesService.h"
#include "Support/Player/Resolve.h"

namespace Game::ScreenReading {

int Balance(const std::string& item)
{
    return Resolve<InventoryService>().GetBalance(item);
}

SceneObject* MagnifierOrNull(const std::string& item)
{
    const QuestHud* card = Resolve<QuestHudPresenter>().MainQuestHud();
    if (!card || !card->IsQuestPresented())
        return nullptr;
    const std::string& icon = Resolve<InventoryContent>().GetItem(item).IconLink.Path();
    // A cell can lie inside another, so an image counts only for the nearest cell above it.
    // Otherwise an outer cell would also answer for the icon of an inner one.
    for (const auto* cell : card->Object().GetComponentsInChildren<QuestHudStatusPanelResourceCell>()) {
        SceneObject& object = cell->Object();
        const bool showsItem = std::ranges::any_of(object.GetComponentsInChildren<Image>(), [&](const Image* image) {
            return image->SpritePath() == icon &&
                   image->Object().template GetComponentInParentOrNull<QuestHudStatusPanelResourceCell>() == cell;
        });
        // A cell with the right icon that can't be clicked or touched now is passed over, and the
        // search goes on.
        if (showsItem && object.GetComponent<Button>().CanBeClicked() && CanvasSystem::Current().CanBeTouched(object))
            return &object;
    }
    return nullptr;
}

bool CardShowsPrice()
{
    const QuestHud* card = Resolve<QuestHudPresenter>().MainQuestHud();
    // A quest without custom data, or with data of another kind, makes the cast give null, which
    // counts as no price.
    return card && card->IsQuestPresented() &&
           dynamic_cast<const QuestCostData*>(card->ActiveQuest()->Logic->QuestCustomData().Value().get());
}

Lacking LackingOnTheCard()
{
    const QuestHud* card = Resolve<QuestHudPresenter>().MainQuestHud();
    if (!card || !card->IsQuestPresented())
        return {};

    Lacking lacking;
    const QuestBase& quest = *card->ActiveQuest()->Logic;
    // A quest to receive 10 of an item with 4 counted so far lacks 6. This goes by the quest's own
    // progress, while the price below goes by the balance.
    if (const auto* receive = dynamic_cast<const ReceiveInventoryItemQuestConfig*>(&*card->ActiveQuest()->Config))
        lacking.emplace_back(receive->InventoryItemID,
                             static_cast<int>(quest.MaxValue() - quest.CurrentValue().Value()));
    if (const auto* price = dynamic_cast<const QuestCostData*>(quest.QuestCustomData().Value().get()))
        for (const Price& line : price->Cost->Price)
            lacking.emplace_back(line.id, line.WholeUnits() - Resolve<InventoryService>().GetBalance(line.id));
    // Lines that are covered go: a price of 50 with a balance of 80 gives -30 and is dropped, with
    // a balance of 30 it stays as 20.
    std::erase_if(lacking, [](const auto& line) { return line.second <= 0; });
    return lacking;
}

std::optional<Vector3> WorkingRadioTower()
{
    // The first unlocked tower in the order of the config cache wins.
    for (const RadioTowerConfig* tower : Resolve<ConfigSearchService>().ConfigCache().RadioTowers)
        if (Resolve<UpgradesService>().IsUnlocked(tower->ID))
            return tower->Position;
    return std::nullopt;
}

bool FallsFromTheSky(const std::string& item)
{
    // Being among the rewards is not enough: without a working tower the answer is false for every
    // item.
    return WorkingRadioTower() && std::ranges::count(Resolve<AirDropOrderService>().GetAirDropRewards(), item,
                                                     &AirDropRewardContent::RewardId) > 0;
}

bool CardLacksAirDrop()
{
    return std::ranges::any_of(LackingOnTheCard(), [](const auto& line) { return FallsFromTheSky(line.first); });
}

Lacking LackingWithOrder()
{
    Lacking lacking = LackingOnTheCard();
    if (!CardLacksAirDrop() || !Resolve<AirDropOrderService>().TakesPayment())
        return lacking;
    // Only what is still left to pay counts: 100 left with a balance of 40 adds 60. An item that
    // the card lacks too gets a second line. The two are not added up, and each is reckoned
    // against the full balance.
    for (const Price& row : Resolve<AirDropOrderService>().CostTracker()->Left().Price)
        if (const int amount = row.WholeUnits() - Resolve<InventoryService>().GetBalance(row.id); amount > 0)
            lacking.emplace_back(row.id, amount);
    return lacking;
}

int SecondsToWait()
{
    const QuestHud* card = Resolve<QuestHudPresenter>().MainQuestHud();
    if (!card || !card->IsQuestPresented())
        return 0;
    // A countdown of the quest itself goes before the drop's timer. Its game timer is used if
    // there is one, else the time left that the data holds.
    if (const auto* wait =
            dynamic_cast<const QuestTimerData*>(card->ActiveQuest()->Logic->QuestCustomData().Value().get()))
        return static_cast<int>(wait->GameTimer ? wait->GameTimer->RemainingTime() : wait->TimeLeft->Value());

    auto& timers = Resolve<TimerService>();
    // The timer is fetched only if it exists. A drop that is lacking but has no timer running
    // gives 0.
    const bool awaitsDrop = CardLacksAirDrop() && timers.IsTimerExists(AirDropOrderService::TimerId);
    return awaitsDrop ? timers.GetCreatedTimer(AirDropOrderService::TimerId)->RemainingTime() : 0;
}

} // namespace Game::ScreenReading
