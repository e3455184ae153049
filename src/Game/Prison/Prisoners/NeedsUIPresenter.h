#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Math.h"
#include "Engine/Scene/Component.h"
#include "Game/Base/ILevelBuilder.h"
#include "Game/Data/Values/CarryType.h"
#include "Game/Data/Values/NeedsRoomType.h"

#include <map>
#include <set>

namespace Engine {
class Image;
}

namespace Game {

class InGameButtonsHudUIService;
class LocalizedText;
class ShelvesService;
struct InventoryContent;
struct LevelConfig;
struct NeedsRoomsContent;
struct ShelfConfig;

/// How much one shelf holds. It warns when that is nothing.
class NeedsCounterView final : public Component {
public:
    void BuildView(NeedsRoomType needsRoomType, CarryType carryType);
    void SetValues(int current, int total);

private:
    /// Its special format gets the colour, the items and the capacity.
    Ref<LocalizedText> _text;
    Color _negativeColor;
    Ref<Image> _roomIcon;
    Ref<Image> _resourceIcon;
    Ref<SceneObject> _notification;
    BOOST_DESCRIBE_CLASS(NeedsCounterView, (Component), (), (),
                         (_text, _negativeColor, _roomIcon, _resourceIcon, _notification))

    Inject<const NeedsRoomsContent> _needsRoomsContent;
    Inject<const InventoryContent> _inventoryContent;
    Color _baseColor;
};

/// A counter for each shelf of a needs room, from the moment that it stands.
class NeedsCountersLayout final : public Component {
public:
    void Initialize();

private:
    void CollectNeedsShelvesIds();
    void ShowShelf(const ShelfConfig& shelf);

    Ref<SceneObject> _countersParent;
    BOOST_DESCRIBE_CLASS(NeedsCountersLayout, (Component), (), (), (_countersParent))

    Inject<const ShelvesService> _shelves;
    Inject<const LevelConfig> _level;
    std::set<std::string> _needsShelvesIds;
    std::map<const ShelfConfig*, Ref<NeedsCounterView>> _counters;
};

/// Puts the counters of the shelves on the HUD.
class NeedsUIPresenter final : public BaseDisposable, public ILevelBuilder {
public:
    explicit NeedsUIPresenter(const InGameButtonsHudUIService& hud) : _hud(hud) {}

    void BuildLevel() override;

private:
    const InGameButtonsHudUIService& _hud;
};

} // namespace Game
