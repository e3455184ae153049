#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/ReactiveProperty.h"
#include "Game/Data/Values/ClaimType.h"
#include "Game/World/Stages/OpenChooseVisualScreenData.h"

#include <functional>

namespace Game {

class AnalyticsContextService;
class LevelCameraService;
class UIItemsFlightService;
class UIService;
class UpgradeRoomPopup;
struct SetUpVisualOptionData;

/// Opens the popup in which the look of a cell's stage is chosen, and reports what the player does there. It grants
/// nothing itself.
class UpgradeRoomPopupCreatorEntity final : public BaseDisposable {
public:
    using ShowPreview = std::function<void(const std::string& optionId)>;
    using CreateOption = std::function<void(const std::string& optionId, ClaimType)>;

    /// The second is called once at most.
    UpgradeRoomPopupCreatorEntity(ShowPreview showPreviewVisualOption, CreateOption createVisualOption);

    /// It waits its turn among the screens. The first look is previewed as soon as it is there.
    void Open(OpenChooseVisualScreenData data);

private:
    void OnShown(UpgradeRoomPopup& popup);
    SetUpVisualOptionData SetupOptionData(size_t index) const;
    void CreateCard(const SetUpVisualOptionData& data);
    void Preview(const std::string& optionId);
    void Choose(const SetUpVisualOptionData& data, ClaimType claim);
    void CreateRewardFlyVfx(const std::string& itemId, Vector3 startPos);

    Inject<UIService> _ui;
    Inject<UIItemsFlightService> _flights;
    Inject<const CellsContent> _cellsContent;
    Inject<AnalyticsContextService> _analyticsContext;
    Inject<LevelCameraService> _camera;

    ShowPreview _showPreviewVisualOption;
    CreateOption _createVisualOption;
    OpenChooseVisualScreenData _data;
    Ref<UpgradeRoomPopup> _popup;
    ReactiveProperty<std::string> _previewedOption{*this};
    bool _isOptionChosen = false;
};

} // namespace Game
