#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Scene/Component.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Base/Prelude.h"

#include <functional>
#include <string>

namespace Game {

class GameEventsDispatcherService;
class IAudioService;
class InstantOfferPopupService;
class PlayerService;
class PlayerTriggerable;
struct InventoryContent;
struct PlaceForSpawnInstantOfferConfig;

/// A parcel, with its goods above it. Its popup opens when the warden stops on it, once a stay. If it can't open then,
/// it does so as soon as it can, while he is still there.
class InstantOfferActionPointView final : public Component {
public:
    void BuildView(const std::string& offerReward, std::function<void()> onRewardClaimed);
    /// From now on it opens nothing.
    void Hide(std::function<void()> onComplete);

    void Update() override;

private:
    void Show();

    Ref<SceneObject> _showAnimationRoot;
    Ref<SceneObject> _objectSpawnRoot;
    Ref<PlayerTriggerable> _playerTriggerable;

    Inject<const InventoryContent> _inventoryContent;
    Inject<PlayerService> _player;
    Inject<IAudioService> _audio;
    Inject<GameEventsDispatcherService> _dispatcher;
    /// Only the prison has it.
    LateInject<InstantOfferPopupService> _popups;

    std::string _offerReward;
    std::function<void()> _onRewardClaimed;
    Owned<BaseDisposable> _watch{*this};
    /// He is inside, and has not been shown the popup during this stay.
    bool _awaitsStop = false;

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
