/*
 * Keeps at most one overlay, as an entity that holds a copy of its request and owns the view built
 * from it. Blockers are handled by the service and not by the entity, so a request made while an
 * overlay is shown can still add them. Hiding undoes both, and disposal goes through the same
 * path.
 */
#include "Game/World/Guide/UiTutorialOverlayService.h"

#include "Engine/Container/Inject.h"
#include "Engine/Scene/Template.h"
#include "Game/Base/BlockerService.h"
#include "Game/ResourceMap/Shared_UI/UiTutorialOverlay.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/World/Guide/UiTutorialOverlayView.h"

namespace Game {

namespace {

// Blocking and unblocking must use the same id and the same set, or something would stay blocked
// after the overlay has gone.
constexpr std::string_view BlockerId = "UiTutorialOverlayService";
constexpr Blocker HeldBlockers = Blocker::Cinematic | Blocker::Interstitial;

} // namespace

/// One overlay, from its request until it is hidden.
class UiTutorialOverlayEntity final : public BaseDisposable {
public:
    explicit UiTutorialOverlayEntity(const UiTutorialOverlayInfo& info) : _triggerInfo(info)
    {
        Instantiate<UiTutorialOverlayView>(*this, ResourceMap::Shared_UI::UiTutorialOverlay, _ui->UIRoot())
            ->BuildView(info);
    }

    const UiTutorialOverlayInfo& TriggerInfo() const { return _triggerInfo; }

private:
    Inject<UIService> _ui;
    UiTutorialOverlayInfo _triggerInfo;
};

void UiTutorialOverlayService::ShowUiTutorialOverlay(const UiTutorialOverlayInfo& info)
{
    if (!_overlay)
        _overlay = Make<UiTutorialOverlayEntity>(info);
    if (info.AddBlockers)
        _blockers.Block(HeldBlockers, BlockerId);
}

Guard UiTutorialOverlayService::ShowWhileHeld(const UiTutorialOverlayInfo& info)
{
    // Without this, a shown overlay would make the next call keep the old one and ignore the new
    // highlight and finger.
    HideUiTutorialOverlay();
    ShowUiTutorialOverlay(info);
    return MakeGuard(*_overlay, [this] { HideUiTutorialOverlay(); });
}

void UiTutorialOverlayService::HideUiTutorialOverlay()
{
    _blockers.Unblock(HeldBlockers, BlockerId);
    _overlay.Reset();
}

const UiTutorialOverlayInfo* UiTutorialOverlayService::OverlayInfo() const
{
    // Points into the entity, so it must not be kept beyond the hiding of the overlay.
    return _overlay ? &_overlay->TriggerInfo() : nullptr;
}

} // namespace Game
