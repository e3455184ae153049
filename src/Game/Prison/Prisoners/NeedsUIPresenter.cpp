#include "Game/Prison/Prisoners/NeedsUIPresenter.h"

#include "Engine/Canvas/Image.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Map/ZoneConfig.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Data/Sections/NeedsRoomsContent.h"
#include "Game/Economy/Hud/InGameButtonsHudUIService.h"
#include "Game/Prison/Rooms/Supply/ShelfEntity.h"
#include "Game/Prison/Rooms/Supply/ShelvesService.h"
#include "Game/ResourceMap/Shared_UI/NeedsCountersLayout.h"
#include "Game/ResourceMap/Shared_UI/NeedsRoomCounter.h"
#include "Game/Services/Screens/LocalizedText.h"
#include "Game/Services/Screens/ToHexRgb.h"

namespace Game {

void NeedsCounterView::BuildView(NeedsRoomType needsRoomType, CarryType carryType)
{
    _baseColor = _text->GetColor();
    _roomIcon->SetSprite(_needsRoomsContent->GetNeedsRoomByType(needsRoomType).WhiteIconMiniature.Path());
    _resourceIcon->SetSprite(_inventoryContent->GetCarryItem(carryType).SpriteLink.Path());
}

void NeedsCounterView::SetValues(int current, int total)
{
    _text->SetValue(ToHexRgb(current == 0 ? _negativeColor : _baseColor), {current, total});
    _notification->SetActive(current == 0);
}

void NeedsCountersLayout::Initialize()
{
    CollectNeedsShelvesIds();
    _shelves->ShelvesFullnessChanged().Subscribe(*this, [this](const ShelfConfig* shelf) { ShowShelf(*shelf); });
    for (const ShelfFullness& known : _shelves->ShelvesFullness())
        ShowShelf(*known.Shelf);
}

void NeedsCountersLayout::CollectNeedsShelvesIds()
{
    for (const ZoneConfig& zone : _level->Zones)
        for (const NeedsRoomConfig& room : zone.NeedsRooms)
            for (const NeedsRoomStageConfig& stage : room.NeedsRoomStageConfigs)
                for (const ShelfConfig& shelf : stage.Shelves)
                    _needsShelvesIds.insert(shelf.ID);
}

void NeedsCountersLayout::ShowShelf(const ShelfConfig& shelf)
{
    if (!_needsShelvesIds.contains(shelf.ID))
        return;
    Ref<NeedsCounterView>& counter = _counters[&shelf];
    if (!counter) {
        counter = Instantiate<NeedsCounterView>(*this, ResourceMap::Shared_UI::NeedsRoomCounter, *_countersParent);
        counter->BuildView(FirstNeedOf(shelf), shelf.ItemReceiverConfig.CarryType);
    }
    const auto [current, total] = _shelves->GetState(shelf);
    counter->SetValues(current, total);
}

void NeedsUIPresenter::BuildLevel()
{
    Instantiate<NeedsCountersLayout>(*this, ResourceMap::Shared_UI::NeedsCountersLayout,
                                     _hud.GetRootByType(HudRootType::NeedsRoomCounter))
        ->Initialize();
}

} // namespace Game
