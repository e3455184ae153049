#pragma once

#include "Engine/Core/ObservableMap.h"
#include "Engine/Core/ReactiveProperty.h"
#include "Engine/Core/Ref.h"
#include "Game/Base/Prelude.h"

#include <memory>

namespace Game {

class AnalyticsContextService;
class LevelCameraService;
class PrisonersPopupView;
class PrisonersProperties;
class UIService;
struct ActivePrisonerData;
struct PrisonersContent;

/// Opens the list of prisoners, keeps its order, and sends the camera to the one whom the player wants to find.
class PrisonersPopupCreatorService final : public BaseDisposable {
public:
    PrisonersPopupCreatorService(UIService& uiService, LevelCameraService& camera, const PrisonersProperties& prisoners,
                                 AnalyticsContextService& analytics, const PrisonersContent& content);

    void ShowPrisonersPopup();

private:
    /// Inmates first. Returns who is at the top, if anybody.
    std::shared_ptr<const ActivePrisonerData> SortPrisoners();
    void OnFindPrisonerButtonClick();
    void TrackSearch(const ActivePrisonerData& prisoner);

    UIService& _uiService;
    LevelCameraService& _camera;
    const PrisonersProperties& _prisoners;
    AnalyticsContextService& _analytics;
    const PrisonersContent& _content;
    ReactiveProperty<std::shared_ptr<const ActivePrisonerData>> _currentPrisoner{*this};
    ObservableMap<std::string, int> _sortedPrisoners{*this};
    Ref<PrisonersPopupView> _popup;
};

} // namespace Game
