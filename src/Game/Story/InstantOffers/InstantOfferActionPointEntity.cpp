/*
 * Shows an offer as an object on the map that opens a popup when visited. The entity creates the
 * view at the place's position and has it built at once; the view adds the item's model, listens
 * for visits and grows into sight. On hiding it stops listening, shrinks and then reports back, so
 * that the owner can dispose of the entity.
 */
#include "Game/Story/InstantOffers/InstantOfferActionPointEntity.h"

#include "Engine/Animation/Tweens.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Map/PlaceForSpawnInstantOfferConfig.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Keys/Sounds.h"
#include "Game/ResourceMap/Shared_Templates/InstantOfferActionPoint.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/Story/InstantOffers/InstantOfferPopupService.h"
#include "Game/World/Dispatch/VisitTrigger.h"
#include "Game/World/Player/PlayerTriggerable.h"

#include <fmt/format.h>

namespace Game {
namespace {

constexpr float ShowSeconds = 0.5f;
constexpr float HideSeconds = 0.3f;

} // namespace

void InstantOfferActionPointView::BuildView(const std::string& offerReward, std::function<void()> onRewardClaimed)
{
    Instantiate(*this, _inventoryContent->GetItem(offerReward).OfferInfo.IngameTemplateLink, *_objectSpawnRoot);
    _visits =
        Make<VisitTrigger>(*_playerTriggerable, [this, offerReward, onRewardClaimed = std::move(onRewardClaimed)] {
            // The claim callback goes on to the popup; the view itself does nothing when the
            // reward is claimed.
            _popups->ShowInstantOfferPopup(offerReward, onRewardClaimed);
        });
    Show();
}

void InstantOfferActionPointView::Show()
{
    // Starts from nothing, so that the tween has something to grow from; OutBack overshoots full
    // size a little before it settles.
    _showAnimationRoot->SetLocalScale(Vector3(0));
    Tweens::Scale(*_showAnimationRoot, 1.f, ShowSeconds).SetEase(Ease::OutBack);
    _audio->PlaySound(Sounds::InstantOffer, Object().Position());
}

void InstantOfferActionPointView::Hide(std::function<void()> onComplete)
{
    // First of all, so that no visit opens the popup while the parcel shrinks.
    _visits.Reset();
    // Hiding may begin within the half second of the showing tween, and two tweens would then pull
    // at the same scale.
    Tweens::CompleteAll(*_showAnimationRoot);
    Tweens::Scale(*_showAnimationRoot, 0.f, HideSeconds).OnComplete(*this, std::move(onComplete));
}

InstantOfferActionPointEntity::InstantOfferActionPointEntity(const PlaceForSpawnInstantOfferConfig& place,
                                                             const std::string& offerReward,
                                                             std::function<void()> onRewardClaimed)
    : _view(Instantiate<InstantOfferActionPointView>(*this, ResourceMap::Shared_Templates::InstantOfferActionPoint,
                                                     Pose{place.Position, {}}))
{
    // Used for the object's name alone, for example InstantOffer_Dynamic_ followed by the item id.
    const bool isDynamic = place.Type == PlaceForSpawnInGameOfferType::Dynamic;
    _view->Object().SetName(fmt::format("InstantOffer_{}_{}", isDynamic ? "Dynamic" : "Static", offerReward));
    _view->BuildView(offerReward, std::move(onRewardClaimed));
}

} // namespace Game
