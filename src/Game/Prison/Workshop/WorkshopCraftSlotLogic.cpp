#include "Game/Prison/Workshop/WorkshopCraftSlotLogic.h"

#include "Game/Data/Saved/WorkshopSlotsSaveData.h"
#include "Game/Data/Sections/CraftContent.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/Services/Timers/GameTimer.h"
#include "Game/Services/Timers/TimerService.h"

namespace Game {

std::string WorkshopCraftSlotLogic::TimerIdOf(int slotIndex)
{
    return std::string(CRAFT_PREFIX) + std::to_string(slotIndex);
}

WorkshopCraftSlotLogic::WorkshopCraftSlotLogic(int index, GlobalSaveService& saves, TimerService& timers)
    : _index(index), _saves(saves), _timers(timers)
{
}

void WorkshopCraftSlotLogic::StartCraft(const WorkshopRecipeConfig& recipe)
{
    if (_recipe)
        throw std::logic_error("The slot '" + ID() + "' still holds '" + _recipe->ResultResource + "'");
    Hold(recipe, CreateTimer(recipe));
    _saves.Edit<WorkshopSlotsSaveData>().SlotsWithRecipe.push_back({_index, recipe.ResultResource});
}

void WorkshopCraftSlotLogic::RestoreCraft(const WorkshopRecipeConfig& recipe)
{
    Hold(recipe, _timers.IsTimerExists(ID()) ? _timers.GetCreatedTimer(ID()) : CreateTimer(recipe));
}

void WorkshopCraftSlotLogic::FinishCraft()
{
    _timers.RemoveTimer(ID());
    _craft.Reset();
    _recipe = nullptr;
    _timer.reset();
    std::erase_if(_saves.Edit<WorkshopSlotsSaveData>().SlotsWithRecipe,
                  [this](const SlotWithRecipe& saved) { return saved.SlotIndex == _index; });
}

void WorkshopCraftSlotLogic::Hold(const WorkshopRecipeConfig& recipe, std::shared_ptr<GameTimer> timer)
{
    _recipe = &recipe;
    _timer = std::move(timer);
    _craft = Make<BaseDisposable>();
    _timer->OnCompleted().Subscribe(*_craft, [this] { _onCraftReadyToClaim.Emit(); });
}

std::shared_ptr<GameTimer> WorkshopCraftSlotLogic::CreateTimer(const WorkshopRecipeConfig& recipe)
{
    return _timers.CreateTimer(ID(), recipe.CraftTime, TimerMode::Offline);
}

} // namespace Game
