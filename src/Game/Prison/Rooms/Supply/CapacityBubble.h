#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Records/Curve.h"
#include "Engine/Scene/Component.h"
#include "Game/Data/Values/CarryType.h"

namespace Engine {
class Image;
class Text;
} // namespace Engine

namespace Game {

class ShelvesService;
class UIRoots;
struct InventoryContent;
struct ShelfConfig;

/// "3/8" over a shelf, with a warning when it holds somebody up.
class CapacityBubbleView final : public Component {
public:
    void BuildView(const ShelfConfig& shelf, CarryType carryType);
    /// It shrinks, and destroys its object.
    void Hide();

private:
    void Redraw(const ShelfConfig& shelf);

    Ref<SceneObject> _root;
    Ref<SceneObject> _content;
    Curve _showCurve;
    Ref<Image> _resourceIcon;
    Ref<Text> _capacityText;
    Ref<SceneObject> _alertIcon;
    BOOST_DESCRIBE_CLASS(CapacityBubbleView, (Component), (), (),
                         (_root, _content, _showCurve, _resourceIcon, _capacityText, _alertIcon))

    Inject<const InventoryContent> _inventoryContent;
    Inject<const ShelvesService> _shelves;
};

/// Keeps at most one bubble over a shelf.
class CapacityBubbleCreatorEntity final : public BaseDisposable {
public:
    CapacityBubbleCreatorEntity(const ShelfConfig& shelf, CarryType carryType) : _shelf(shelf), _carryType(carryType) {}

    /// Both do nothing the second time.
    void CreateBubble();
    void DisposeBubble();

private:
    Inject<UIRoots> _uiRoots;
    const ShelfConfig& _shelf;
    CarryType _carryType;
    Ref<CapacityBubbleView> _bubble;
};

} // namespace Game
