#pragma once

#include "Engine/Container/Inject.h"
#include "Game/Services/Screens/LocalizedText.h"
#include "Game/Services/Screens/UiPopup.h"

namespace Game {

class InventoryService;
class UICountersFactory;
struct InventoryContent;

/// The sheet at the bottom of the screen on which the looks of a cell's stage lie. It has no way out but a choice.
class UpgradeRoomPopup final : public UiPopup {
public:
    void BuildView(const std::string& upgradeSubjectLocalizationKey);

    SceneObject& ParentForOptions() const { return *_parentForOptions; }
    Vector3 ItemFlightStartPos() const;

private:
    Ref<SceneObject> _counterRoot;
    /// It stands above the banner, unless there are no ads.
    Ref<RectTransform> _bottomBlock;
    Ref<SceneObject> _parentForOptions;
    Ref<LocalizedText> _subjectName;
    Ref<SceneObject> _itemFlightStart;
    BOOST_DESCRIBE_CLASS(UpgradeRoomPopup, (UiPopup), (), (),
                         (_counterRoot, _bottomBlock, _parentForOptions, _subjectName, _itemFlightStart))

    Inject<UICountersFactory> _counters;
    Inject<const InventoryContent> _inventoryContent;
    Inject<InventoryService> _inventory;
};

} // namespace Game
