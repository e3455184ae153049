#include "Game/World/Dispatch/GameEventsDispatcherService.h"

#include "Engine/Core/Log.h"
#include "Engine/Core/Waits.h"
#include "Game/Base/BlockerService.h"
#include "Game/Base/DispatchSources.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/World/Camera/FocusCameraCommand.h"
#include "Game/World/Camera/LevelCameraService.h"

namespace Game {

GameEventsDispatcherService::GameEventsDispatcherService(IPurchaseQueue& purchases, IOfferQueue& offers,
                                                         INoAdsChoice& noAds, UIService& ui, BlockerService& blockers,
                                                         GameModeService& modes, LevelCameraService& camera,
                                                         IMailAutoShow& mail, IStartupOffer& startupOffer)
    : _purchases(purchases),
      _offers(offers),
      _noAds(noAds),
      _ui(ui),
      _blockers(blockers),
      _modes(modes),
      _camera(camera),
      _mail(mail),
      _startupOffer(startupOffer)
{
}

void GameEventsDispatcherService::EnqueueCameraFocus(const FocusCameraCommand& command)
{
    EnqueueCameraEvent([this, command](CancellationToken) { return FocusCamera(command); });
}

void GameEventsDispatcherService::EnqueueCameraEvent(CameraEvent eventAsync)
{
    _cameraEventQueue.push_back(std::move(eventAsync));
}

bool GameEventsDispatcherService::IsItPossibleToDispatch() const
{
    return !_blockers.IsBlocked(Blocker::Tutorial) && !_blockers.IsBlocked(Blocker::Cinematic) &&
           !_ui.IsShowingScreens();
}

void GameEventsDispatcherService::StartLevel()
{
    DispatchLoop().Forget();
}

Task<> GameEventsDispatcherService::DispatchLoop()
{
    while (true) {
        try {
            if (IsItPossibleToDispatch()) {
                if (const Item item = FirstPending(); item == Item::None) {
                    _blockers.Unblock(Blocker::Dispatcher, BlockerId);
                } else {
                    _blockers.Block(Blocker::Dispatcher, BlockerId);
                    co_await Dispatch(item);
                }
            }
        } catch (...) {
            Log::Failure("Dispatching a game event");
        }
        co_await Next(FramePoint::AfterLateUpdate);
    }
}

GameEventsDispatcherService::Item GameEventsDispatcherService::FirstPending() const
{
    if (_purchases.HasCompletedInQueue())
        return Item::Purchases;
    if (!_cameraEventQueue.empty())
        return Item::CameraEvents;
    if (_ui.HasScreensInQueue())
        return Item::QueuedScreens;
    if (_noAds.ReadyToDispatch())
        return Item::NoAdsChoice;
    if (_startupOffer.ReadyToDispatch())
        return Item::StartupOffer;
    if (_offers.HasOffersForLevel(_modes.GameMode()))
        return Item::Offer;
    return _mail.ReadyToDispatch() ? Item::Mail : Item::None;
}

Task<> GameEventsDispatcherService::Dispatch(Item item)
{
    switch (item) {
    case Item::Purchases:
        _purchases.ProcessCompletedQueue();
        // Not also until the queue of screens is empty: only this loop empties it.
        co_await Until([this] { return !_ui.IsShowingScreens(); });
        break;
    case Item::CameraEvents: co_await RunCameraEvents(); break;
    case Item::QueuedScreens: _ui.TryShowScreensFromQueue(); break;
    case Item::NoAdsChoice: co_await _noAds.ShowScreenAsync(Token()); break;
    case Item::StartupOffer: _startupOffer.ShowStartupOffer(); break;
    case Item::Offer: _offers.ShowNextOffer(_modes.GameMode()); break;
    case Item::Mail: _mail.TryShowMailPopup(); break;
    case Item::None: break;
    }
}

Task<> GameEventsDispatcherService::RunCameraEvents()
{
    while (!_cameraEventQueue.empty()) {
        const CameraEvent event = std::move(_cameraEventQueue.front());
        _cameraEventQueue.pop_front();
        try {
            co_await event(Token());
        } catch (...) {
            Log::Failure("A camera event");
        }
        Token().ThrowIfCancelled();
    }
    // The camera needs a frame to take up its commands.
    co_await Next(FramePoint::AfterLateUpdate);
    co_await Until([this] { return _camera.CameraState() == CameraState::FollowPlayer; }, FramePoint::AfterLateUpdate);
}

Task<> GameEventsDispatcherService::FocusCamera(FocusCameraCommand command)
{
    _camera.Focus(command);
    co_return;
}

} // namespace Game
