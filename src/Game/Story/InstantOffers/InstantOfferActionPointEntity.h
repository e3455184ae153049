#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Scene/Component.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Base/Prelude.h"

#include <functional>
#include <string>

namespace Game {

class IAudioService;
class InstantOfferPopupService;
class PlayerTriggerable;
class VisitTrigger;
struct InventoryContent;
struct PlaceForSpawnInstantOfferConfig;

/// A parcel, with its goods above it. Its popup opens when the warden stops on it, once a stay. If it can't open then,
/// it does so as soon as it can, while he is still there.
class InstantOfferActionPointView final : public Component {
public:
    void BuildView(const std::string& offerReward, std::function<void()> onRewardClaimed);
    /// From now on it opens nothing.
    void Hide(std::function<void()> onComplete);

private:
    void Show();

    Ref<SceneObject> _showAnimationRoot;
    Ref<SceneObject> _objectSpawnRoot;
    Ref<PlayerTriggerable> _playerTriggerable;

    Inject<const InventoryContent> _inventoryContent;
    Inject<IAudioService> _audio;
    /// Only the prison has it.
    LateInject<InstantOfferPopupService> _popups;

    Owned<VisitTrigger> _visits{*this};

    BOOST_DESCRIBE_CLASS(InstantOfferActionPointView, (Component), (), (),
                         (_showAnimationRoot, _objectSpawnRoot, _playerTriggerable))
};

/// One offer on the map. It stays when it is claimed: taking it away is up to its owner.
class InstantOfferActionPointEntity final : public BaseDisposable {
public:
    InstantOfferActionPointEntity(const PlaceForSpawnInstantOfferConfig& place, const std::string& offerReward,
                                  std::function<void()> onRewardClaimed);

    /// Lets it shrink away.
    void PrepareForDestroy(std::function<void()> onReady) { _view->Hide(std::move(onReady)); }

private:
    Ref<InstantOfferActionPointView> _view;
};

} // namespace Game
