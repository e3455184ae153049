#pragma once

#include "Engine/Core/Ref.h"
#include "Engine/Core/Task.h"
#include "Game/Base/ILevelBuilder.h"

namespace Game {

class FeaturesService;
class InGameButtonsHudUIService;
class QuestHudPresenter;
class UiTutorialOverlayService;
class WorkshopButtonView;
class WorkshopCraftService;

/// Puts the workshop's button on the HUD once that is built, and points at it when the player asks where a crafted
/// item comes from.
class WorkshopButtonCreatorService final : public BaseDisposable, public ILevelBuilder {
public:
    WorkshopButtonCreatorService(WorkshopCraftService& crafts, const QuestHudPresenter& questHud,
                                 InGameButtonsHudUIService& hud, UiTutorialOverlayService& overlay,
                                 FeaturesService& features);

    void BuildLevel() override;

private:
    void CreateButton();
    Task<> PointAtButtonAsync();

    WorkshopCraftService& _crafts;
    InGameButtonsHudUIService& _hud;
    UiTutorialOverlayService& _overlay;
    FeaturesService& _features;
    Ref<WorkshopButtonView> _button;
};

} // namespace Game
