/*
 * Keeps the player's progress in one save record, which getters read and setters edit. Most
 * setters look first whether anything is new, so a repeated call neither edits the save nor tells
 * anyone. Part payments live in the save as a `Cost` for each object, and `_payments` holds the
 * tracker that compares it with the price. When a stage is finished, `ClearSpent` has to come
 * along with `SetStageIndex`, or the old tracker with its old price stays in use.
 */
#include "Game/World/Stages/UpgradesService.h"

#include "Game/Data/Sections/UpgradesV2Content.h"
#include "Game/Data/Values/CostTracker.h"

namespace Game {
namespace {

template <class T>
bool Contains(const std::vector<T>& list, const T& value)
{
    return std::ranges::find(list, value) != list.end();
}

} // namespace

/// As an `Owned` it keeps the costs in memory to the end of the frame: the last payment clears them from inside.
struct UpgradesService::Payment final : BaseDisposable {
    std::shared_ptr<CostTracker> tracker;
};

UpgradesService::UpgradesService(CustomPrefs& prefs, const UpgradesV2Content& content)
    : _content(content), _save(prefs, PrefsKeys::UPGRADES)
{
}

// Stands here because `Payment` is only declared in the header.
UpgradesService::~UpgradesService() = default;

int UpgradesService::GetStageIndex(const std::string& id) const
{
    const auto found = _save.Read().Stages.find(id);
    // A negative index in the save counts as 0.
    return found == _save.Read().Stages.end() ? 0 : std::max(0, found->second);
}

void UpgradesService::SetStageIndex(const std::string& id, int index)
{
    if (index == GetStageIndex(id))
        return;
    // Stored before the signal, so listeners that ask for the stage get the new one.
    _save.Edit().Stages[id] = index;
    _onUpgraded.Emit(id);
}

void UpgradesService::RestoreStage(const std::string& id, int index)
{
    // Only ever raises. With 3 saved, a call with 2 changes nothing and keeps the part payment; a
    // call with 5 drops the payment and saves 5.
    if (GetStageIndex(id) >= index)
        return;
    // Comes first, so a listener of `OnUpgraded` that asks for a tracker gets one for the new
    // stage.
    ClearSpent(id);
    SetStageIndex(id, index);
}

std::shared_ptr<CostTracker> UpgradesService::GetCostTracker(const std::string& id)
{
    if (const auto found = _payments.find(id); found != _payments.end())
        return found->second->tracker;

    // Looked up before the save is edited: if there is no price, the exception leaves no empty
    // entry behind.
    const auto& price = _content.GetStage(id, GetStageIndex(id)).UpgradePrice;
    std::shared_ptr<Cost>& spent = _save.Edit().Spent[id];
    // Null for a first payment, and also when the save itself holds null. The reference puts the
    // new cost straight into the save.
    if (!spent)
        spent = std::make_shared<Cost>();

    Payment& payment = *_payments.try_emplace(id, *this, Make<Payment>()).first->second;
    // Payers change the cost directly and not through this service, so this subscription is what
    // marks the save as edited. It is tied to the payment, which `ClearSpent` removes.
    spent->OnCostChanged().Subscribe(payment, [this] { Save(); });
    payment.tracker = std::make_shared<CostTracker>(price, spent);
    payment.tracker->EndWith(payment);
    return payment.tracker;
}

void UpgradesService::ClearSpent(const std::string& id)
{
    _save.Edit().Spent.erase(id);
    _payments.erase(id);
}

bool UpgradesService::IsOptionUnlocked(const std::string& id) const
{
    return Contains(_save.Read().Options, id);
}

void UpgradesService::UnlockOption(const std::string& id)
{
    if (!Contains(_save.Read().Options, id))
        _save.Edit().Options.push_back(id);
}

bool UpgradesService::IsStageUnlockedByTutorial(const UpgradeStage& stage) const
{
    return Contains(_save.Read().StagesUnlockedByTutorial, stage);
}

void UpgradesService::UnlockStageByTutorial(const UpgradeStage& stage)
{
    if (IsStageUnlockedByTutorial(stage))
        return;
    // Added before the signal, so that conditions checked by its listeners already hold.
    _save.Edit().StagesUnlockedByTutorial.push_back(stage);
    _onTutorialStageUnlock.Emit();
}

bool UpgradesService::IsWorkerUnlockedByTutorial(const std::string& workerId) const
{
    return Contains(_save.Read().WorkersUnlockedByTutorial, workerId);
}

void UpgradesService::UnlockWorkerByTutorial(const std::string& workerId)
{
    if (!Contains(_save.Read().WorkersUnlockedByTutorial, workerId))
        _save.Edit().WorkersUnlockedByTutorial.push_back(workerId);
}

bool UpgradesService::IsCraftItemUnlocked(const std::string& itemId) const
{
    return Contains(_save.Read().UnlockedCraftItems, itemId);
}

void UpgradesService::UnlockCraftItem(const std::string& itemId)
{
    if (!Contains(_save.Read().UnlockedCraftItems, itemId))
        _save.Edit().UnlockedCraftItems.push_back(itemId);
}

const std::optional<std::string>& UpgradesService::GetCurrentExpeditionItem() const
{
    return _save.Read().CurrentExpeditionItem;
}

void UpgradesService::SetCurrentExpeditionItem(std::optional<std::string> itemId)
{
    // Does not compare with the old value. An empty optional clears the item.
    _save.Edit().CurrentExpeditionItem = std::move(itemId);
}

} // namespace Game
