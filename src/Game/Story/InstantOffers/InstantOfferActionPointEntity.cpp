#include "Game/Story/InstantOffers/InstantOfferActionPointEntity.h"

#include "Engine/Animation/Tweens.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Map/PlaceForSpawnInstantOfferConfig.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Keys/Sounds.h"
#include "Game/ResourceMap/Shared_Templates/InstantOfferActionPoint.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/Story/InstantOffers/InstantOfferPopupService.h"
#include "Game/World/Characters/IDestroyerMover.h"
#include "Game/World/Dispatch/GameEventsDispatcherService.h"
#include "Game/World/Player/PlayerService.h"
#include "Game/World/Player/PlayerTriggerable.h"
#include "Game/World/Player/PlayerView.h"

#include <fmt/format.h>

namespace Game {
namespace {

constexpr float ShowSeconds = 0.5f;
constexpr float HideSeconds = 0.3f;

} // namespace

void InstantOfferActionPointView::BuildView(const std::string& offerReward, std::function<void()> onRewardClaimed)
{
    _offerReward = offerReward;
    _onRewardClaimed = std::move(onRewardClaimed);
    Instantiate(*this, _inventoryContent->GetItem(offerReward).OfferInfo.IngameTemplateLink, *_objectSpawnRoot);

    _watch = Make<BaseDisposable>();
    _playerTriggerable->BuildView();
    _playerTriggerable->IsTriggeredByPlayer().Subscribe(*_watch, [this](bool isInside) { _awaitsStop = isInside; });
    Show();
}

void InstantOfferActionPointView::Show()
{
    _showAnimationRoot->SetLocalScale(Vector3(0));
    Tweens::Scale(*_showAnimationRoot, 1.f, ShowSeconds).SetEase(Ease::OutBack);
    _audio->PlaySound(Sounds::InstantOffer, Object().Position());
}

void InstantOfferActionPointView::Hide(std::function<void()> onComplete)
{
    _watch.Reset();
    _awaitsStop = false;
    Tweens::CompleteAll(*_showAnimationRoot);
    Tweens::Scale(*_showAnimationRoot, 0.f, HideSeconds).OnComplete(*this, std::move(onComplete));
}

void InstantOfferActionPointView::Update()
{
    // A popup that is asked for too early would open from its queue when he has long gone.
    if (!_awaitsStop || !_player->PlayerView()->Mover().IsStationary() || !_dispatcher->IsItPossibleToDispatch())
        return;
    _awaitsStop = false;
    _popups->ShowInstantOfferPopup(_offerReward, _onRewardClaimed);
}

InstantOfferActionPointEntity::InstantOfferActionPointEntity(const PlaceForSpawnInstantOfferConfig& place,
                                                             const std::string& offerReward,
                                                             std::function<void()> onRewardClaimed)
    : _view(Instantiate<InstantOfferActionPointView>(*this, ResourceMap::Shared_Templates::InstantOfferActionPoint,
                                                     Pose{place.Position, {}}))
{
    const bool isDynamic = place.Type == PlaceForSpawnInGameOfferType::Dynamic;
    _view->Object().SetName(fmt::format("InstantOffer_{}_{}", isDynamic ? "Dynamic" : "Static", offerReward));
    _view->BuildView(offerReward, std::move(onRewardClaimed));
}

} // namespace Game
