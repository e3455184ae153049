#include "Game/World/Stages/UpgradesService.h"

#include "Game/Data/Saved/UpgradesSaveState.h"
#include "Game/Data/Sections/UpgradesV2Content.h"
#include "Game/Data/Values/CostTracker.h"
#include "Game/Services/Saves/GlobalSaveService.h"

namespace Game {
namespace {

template <class T>
bool Contains(const std::vector<T>& list, const T& value)
{
    return std::ranges::find(list, value) != list.end();
}

template <class T>
bool AddIfNew(std::vector<T>& list, const T& value)
{
    if (Contains(list, value))
        return false;
    list.push_back(value);
    return true;
}

} // namespace

/// As an `Owned` it keeps the costs in memory to the end of the frame: the last payment clears them from inside.
struct UpgradesService::Payment final : BaseDisposable {
    std::shared_ptr<CostTracker> tracker;
};

UpgradesService::UpgradesService(GlobalSaveService& saves, const UpgradesV2Content& content)
    : _saves(saves),
      _content(content),
      _state(std::make_unique<UpgradesSaveState>(saves.GetObject<UpgradesSaveState>(PrefsKeys::UPGRADES)))
{
}

UpgradesService::~UpgradesService() = default;

int UpgradesService::GetStageIndex(const std::string& id) const
{
    const auto found = _state->Stages.find(id);
    return found == _state->Stages.end() ? 0 : std::max(0, found->second);
}

void UpgradesService::SetStageIndex(const std::string& id, int index)
{
    if (index == GetStageIndex(id))
        return;
    _state->Stages[id] = index;
    _onUpgraded.Emit(id);
    Save();
}

std::shared_ptr<CostTracker> UpgradesService::GetCostTracker(const std::string& id)
{
    if (const auto found = _payments.find(id); found != _payments.end())
        return found->second->tracker;

    const auto& price = _content.GetStage(id, GetStageIndex(id)).UpgradePrice;
    std::shared_ptr<Cost>& spent = _state->Spent[id];
    if (!spent)
        spent = std::make_shared<Cost>();

    Payment& payment = *_payments.try_emplace(id, *this, Make<Payment>()).first->second;
    spent->OnCostChanged().Subscribe(payment, [this] { Save(); });
    payment.tracker = std::make_shared<CostTracker>(price, spent);
    payment.tracker->EndWith(payment);
    return payment.tracker;
}

void UpgradesService::ClearSpent(const std::string& id)
{
    _state->Spent.erase(id);
    _payments.erase(id);
    Save();
}

bool UpgradesService::IsOptionUnlocked(const std::string& id) const
{
    return Contains(_state->Options, id);
}

void UpgradesService::UnlockOption(const std::string& id)
{
    if (AddIfNew(_state->Options, id))
        Save();
}

bool UpgradesService::IsStageUnlockedByTutorial(const UpgradeStage& stage) const
{
    return Contains(_state->StagesUnlockedByTutorial, stage);
}

void UpgradesService::UnlockStageByTutorial(const UpgradeStage& stage)
{
    if (!AddIfNew(_state->StagesUnlockedByTutorial, stage))
        return;
    _onTutorialStageUnlock.Emit();
    Save();
}

bool UpgradesService::IsWorkerUnlockedByTutorial(const std::string& workerId) const
{
    return Contains(_state->WorkersUnlockedByTutorial, workerId);
}

void UpgradesService::UnlockWorkerByTutorial(const std::string& workerId)
{
    if (AddIfNew(_state->WorkersUnlockedByTutorial, workerId))
        Save();
}

bool UpgradesService::IsCraftItemUnlocked(const std::string& itemId) const
{
    return Contains(_state->UnlockedCraftItems, itemId);
}

void UpgradesService::UnlockCraftItem(const std::string& itemId)
{
    if (AddIfNew(_state->UnlockedCraftItems, itemId))
        Save();
}

const std::optional<std::string>& UpgradesService::GetCurrentExpeditionItem() const
{
    return _state->CurrentExpeditionItem;
}

void UpgradesService::SetCurrentExpeditionItem(std::optional<std::string> itemId)
{
    _state->CurrentExpeditionItem = std::move(itemId);
    Save();
}

void UpgradesService::Save()
{
    _saves.SetObject(PrefsKeys::UPGRADES, *_state);
}

} // namespace Game
