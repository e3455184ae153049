#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Container/Inject.h"
#include "Engine/Core/ReactiveProperty.h"
#include "Game/Services/Effects/IMeshDissolvingActor.h"
#include "Game/Services/Screens/DisposableComponent.h"
#include "Game/World/Player/IActionPointDetector.h"

namespace Game {

class ItemCarryingView;
class PrisonerContext;
class PrisonersProperties;
struct NeedsRoomsContent;
struct PrisonersContent;
class NeedsPlacesService;
struct PrisonerStartUsingNeedsPlaceInfo;

/// The body of a prisoner: it walks where his context says, gets into his bed, and holds what he is given. Doors open
/// for him, but he can use no action point.
class PrisonerView final : public DisposableComponent, public IActionPointDetector, public IMeshDissolvingActor {
public:
    void BuildView(PrisonerContext& context);

    ItemCarryingView& CarryingView() const { return *_itemCarryingView; }

    float CurrentSpeed() const override;
    float GetActionPointDetectorDataByType(ActionPointType, const std::string&) const override { return 0; }
    bool CanInteractWithActionPointByType(ActionPointType) const override { return false; }
    bool IsPlayer() const override { return false; }

private:
    void InitNpcMoverView();
    void OnTakingPhoto(bool isPosing);
    void OnResting(bool isResting);
    void StartUsingNeedsPlace(const PrisonerStartUsingNeedsPlaceInfo& info);
    void FinishUsingNeedsPlace();

    /// The board with his number, which he holds for the photo.
    Ref<SceneObject> _tablet;
    Ref<SceneObject> _needsPlaceItemParent;
    Ref<ItemCarryingView> _itemCarryingView;
    Ref<SceneObject> _indicatorAnchor;
    Ref<SceneObject> _model;
    Inject<PrisonersProperties> _prisoners;
    Inject<PrisonersContent> _prisonersContent;
    Inject<NeedsRoomsContent> _needsRoomsContent;
    Inject<const NeedsPlacesService> _needsPlaces;

    BOOST_DESCRIBE_CLASS(PrisonerView, (DisposableComponent), (), (),
                         (_tablet, _needsPlaceItemParent, _itemCarryingView, _indicatorAnchor, _model))

    Ref<PrisonerContext> _context;
    Owned<BaseDisposable> _needsPlaceItem{*this};
    Tween _tabletTween;
    Tween _hop;
    bool _isInBed = false;
};

} // namespace Game
