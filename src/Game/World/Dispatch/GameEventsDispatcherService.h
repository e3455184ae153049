#pragma once

#include "Engine/Core/Task.h"
#include "Game/Base/ILevelStarter.h"

#include <deque>

namespace Game {

class BlockerService;
class GameModeService;
class IMailAutoShow;
class INoAdsChoice;
class IOfferQueue;
class IPurchaseQueue;
class IStartupOffer;
class LevelCameraService;
class UIService;
struct FocusCameraCommand;

/// Gives the player's attention to one thing at a time, when no tutorial, cinematic or screen has it. In this
/// order: completed purchases, camera events, queued screens, the choice about ads, the expedition's offer, other
/// offers, mail. While it is busy it holds `Blocker::Dispatcher`, for which tutorials wait. What fails is logged and
/// dropped.
class GameEventsDispatcherService final : public BaseDisposable, public ILevelStarter {
public:
    using CameraEvent = std::function<Task<>(CancellationToken)>;

    static constexpr const char* BlockerId = "GameEventsDispatcherService";

    GameEventsDispatcherService(IPurchaseQueue& purchases, IOfferQueue& offers, INoAdsChoice& noAds, UIService& ui,
                                BlockerService& blockers, GameModeService& modes, LevelCameraService& camera,
                                IMailAutoShow& mail, IStartupOffer& startupOffer);

    void EnqueueCameraFocus(const FocusCameraCommand& command);
    void EnqueueCameraEvent(CameraEvent eventAsync);

    bool IsItPossibleToDispatch() const;

    void StartLevel() override;

private:
    enum class Item { None, Purchases, CameraEvents, QueuedScreens, NoAdsChoice, StartupOffer, Offer, Mail };

    Task<> DispatchLoop();
    Item FirstPending() const;
    Task<> Dispatch(Item item);
    Task<> RunCameraEvents();
    Task<> FocusCamera(FocusCameraCommand command);

    IPurchaseQueue& _purchases;
    IOfferQueue& _offers;
    INoAdsChoice& _noAds;
    UIService& _ui;
    BlockerService& _blockers;
    GameModeService& _modes;
    LevelCameraService& _camera;
    IMailAutoShow& _mail;
    IStartupOffer& _startupOffer;
    std::deque<CameraEvent> _cameraEventQueue;
};

} // namespace Game
