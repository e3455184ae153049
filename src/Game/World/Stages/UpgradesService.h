#pragma once

#include "Engine/Core/Owned.h"
#include "Engine/Core/Subject.h"
#include "Game/Data/Saved/UpgradesSaveState.h"
#include "Game/Data/Values/UpgradeStage.h"
#include "Game/Services/Saves/SaveRecord.h"

#include <map>
#include <memory>
#include <optional>

namespace Game {

class CostTracker;
struct UpgradesV2Content;

/// Remembers the stage of every object that can be bought or improved, what was paid towards its next one, and what
/// the player and the tutorial have unlocked.
class UpgradesService final : public BaseDisposable {
public:
    UpgradesService(CustomPrefs& prefs, const UpgradesV2Content& content);
    ~UpgradesService() override;

    /// 0 for an object that was never saved.
    int GetStageIndex(const std::string& id) const;
    bool IsUnlocked(const std::string& id) const { return GetStageIndex(id) > 0; }
    /// Does nothing if the object is at that stage already.
    void SetStageIndex(const std::string& id, int index);
    /// For an object that has come at least so far, whatever the save says.
    void RestoreStage(const std::string& id, int index);
    /// The id of the object whose stage has changed.
    const Subject<std::string>& OnUpgraded() const { return _onUpgraded; }

    /// The one tracker of the object, for the stage at which it was first asked for. Pay into its `Spent`. It ends with
    /// `ClearSpent` or this service. Throws if the content has no price for that stage.
    std::shared_ptr<CostTracker> GetCostTracker(const std::string& id);
    /// Forgets what was paid. The next tracker starts at the price of the stage that is saved then.
    void ClearSpent(const std::string& id);

    bool IsOptionUnlocked(const std::string& id) const;
    void UnlockOption(const std::string& id);

    bool IsStageUnlockedByTutorial(const UpgradeStage& stage) const;
    void UnlockStageByTutorial(const UpgradeStage& stage);
    const Subject<>& OnTutorialStageUnlock() const { return _onTutorialStageUnlock; }

    bool IsWorkerUnlockedByTutorial(const std::string& workerId) const;
    void UnlockWorkerByTutorial(const std::string& workerId);

    bool IsCraftItemUnlocked(const std::string& itemId) const;
    void UnlockCraftItem(const std::string& itemId);

    /// The item that expeditions are asked to bring.
    const std::optional<std::string>& GetCurrentExpeditionItem() const;
    void SetCurrentExpeditionItem(std::optional<std::string> itemId);

    void Save() { _save.MarkEdited(); }

private:
    struct Payment;

    const UpgradesV2Content& _content;
    SaveRecord<UpgradesSaveState> _save;
    std::map<std::string, Owned<Payment>> _payments;
    Subject<std::string> _onUpgraded{*this};
    Subject<> _onTutorialStageUnlock{*this};
};

} // namespace Game
