#pragma once

#include "Engine/Core/Owned.h"
#include "Engine/Core/Subject.h"
#include "Game/Base/Prelude.h"

#include <memory>
#include <string>

namespace Game {

class GameTimer;
class GlobalSaveService;
class TimerService;
struct WorkshopRecipeConfig;

/// One slot of the workshop. It holds at most one craft, from its start until it is claimed.
class WorkshopCraftSlotLogic final : public BaseDisposable {
public:
    static constexpr std::string_view CRAFT_PREFIX = "Craft_";
    static std::string TimerIdOf(int slotIndex);

    WorkshopCraftSlotLogic(int index, GlobalSaveService& saves, TimerService& timers);

    /// That of its timer.
    std::string ID() const { return TimerIdOf(_index); }
    /// Both are null while it is empty.
    const WorkshopRecipeConfig* CurrentRecipe() const { return _recipe; }
    const std::shared_ptr<GameTimer>& CurrentTimer() const { return _timer; }
    /// Not for a craft whose time ran out while the game was closed.
    const Subject<>& OnCraftReadyToClaim() const { return _onCraftReadyToClaim; }

    void StartCraft(const WorkshopRecipeConfig& recipe);
    /// Takes up a saved craft. If its timer is lost, it takes its whole time again.
    void RestoreCraft(const WorkshopRecipeConfig& recipe);
    void FinishCraft();

private:
    void Hold(const WorkshopRecipeConfig& recipe, std::shared_ptr<GameTimer> timer);
    std::shared_ptr<GameTimer> CreateTimer(const WorkshopRecipeConfig& recipe);

    int _index;
    GlobalSaveService& _saves;
    TimerService& _timers;
    const WorkshopRecipeConfig* _recipe = nullptr;
    std::shared_ptr<GameTimer> _timer;
    Owned<BaseDisposable> _craft{*this};
    Subject<> _onCraftReadyToClaim{*this};
};

} // namespace Game
