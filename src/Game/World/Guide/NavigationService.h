#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Core/Owned.h"
#include "Game/Base/Prelude.h"

#include <optional>

namespace Game {

class INavigationTransformProvider;
class NavigationPathController;

/// The guide path: a trail of marks on the ground from the warden to a target. It follows him as he walks, and goes
/// when he is nearly there, or after half a minute. There is one at a time.
class NavigationService final : public BaseDisposable {
public:
    explicit NavigationService(INavigationTransformProvider& source) : _source(source) {}

    /// A path that runs to the same target just goes on.
    void Navigate(Vector3 targetPosition);
    void RequestNavigationCancel() { _path.Reset(); }

    bool IsNavigationInProgress() const;
    /// Of the path that is shown.
    std::optional<Vector3> Target() const;

private:
    INavigationTransformProvider& _source;
    Owned<NavigationPathController> _path{*this};
    Vector3 _lastPosition;
};

} // namespace Game
