#pragma once

#include "Engine/Core/BaseDisposable.h"
#include "Game/Prison/Workshop/IWorkshopTarget.h"

namespace Game {

class InventoryService;
class QuestService;
struct CraftContent;

/// Finds the recipe that the quest needs.
class WorkshopPopupQuestResourceService final : public BaseDisposable, public IWorkshopTarget {
public:
    WorkshopPopupQuestResourceService(const QuestService& quests, const InventoryService& inventory,
                                      const CraftContent& craft)
        : _quests(quests), _inventory(inventory), _craft(craft)
    {
    }

    /// While one is set, it holds over what the quest asks for.
    void SetTargetResource(std::optional<Price> target) { _target = std::move(target); }
    std::optional<Price> GetTargetResource() const override { return _target ? _target : GetResourceFromQuest(); }
    /// The first item of the main quest's price that the player lacks and the workshop makes.
    std::optional<Price> GetResourceFromQuest() const;

private:
    const QuestService& _quests;
    const InventoryService& _inventory;
    const CraftContent& _craft;
    std::optional<Price> _target;
};

} // namespace Game
