/*
 * Runs at most one guide path from the source's object to a target. Its controller finds the route
 * anew every frame and passes it to the view, until it disposes itself on arrival or at the time
 * limit. The service is not told of that end, so it asks the controller whether it is disposed.
 */
#include "Game/World/Guide/NavigationService.h"

#include "Engine/Core/Timers.h"
#include "Engine/Scene/Template.h"
#include "Game/ResourceMap/Shared_Templates/RealtimeNavigationView.h"
#include "Game/World/Guide/INavigationTransformProvider.h"
#include "Game/World/Guide/NavigationPathView.h"

namespace Game {

namespace {

constexpr float TimeLimit = 30;
constexpr float ArrivalDistance = 3;

} // namespace

/// One guide path. It ends by itself.
class NavigationPathController final : public BaseDisposable {
public:
    NavigationPathController(SceneObject& source, Vector3 target)
        : _source(source),
          _target(target),
          _view(Instantiate<NavigationPathView>(*this, ResourceMap::Shared_Templates::RealtimeNavigationView))
    {
        EndWith(source);
        EveryFrame(*this, [this] { Update(); });
        After(*this, TimeLimit, [this] { Dispose(); });
    }

private:
    void Update()
    {
        // Measured in a straight line with height included, not along the route.
        if (glm::distance(_source->Position(), _target) <= ArrivalDistance) {
            Dispose();
            return;
        }
        _path.Evaluate(_source->Position(), _target);
        _view->UpdatePathView(_path.PathLength(), _path.PathList());
    }

    Ref<SceneObject> _source;
    Vector3 _target;
    NavigationPath _path;
    Ref<NavigationPathView> _view;
};

void NavigationService::Navigate(Vector3 targetPosition)
{
    // Once a path has ended there is no target, and an empty optional differs from every position,
    // so asking for the same place again starts a new path.
    if (Target() != targetPosition)
        _path = Make<NavigationPathController>(_source.Transform(), targetPosition);
    _lastPosition = targetPosition;
}

bool NavigationService::IsNavigationInProgress() const
{
    return _path && !_path->Disposed();
}

std::optional<Vector3> NavigationService::Target() const
{
    return IsNavigationInProgress() ? std::optional(_lastPosition) : std::nullopt;
}

} // namespace Game
