#pragma once

#include "Engine/Core/ObservableList.h"
#include "Game/Data/Map/PhotoCameraConfig.h"
#include "Game/Prison/Rooms/PhotoCameraEvent.h"
#include "Toolkit/HalvexTools/ReactiveEvent.h"

namespace Game {

/// Where the cameras of the registration and the prisoners meet.
class PhotoCameraProperties final : public BaseDisposable {
public:
    /// What happens at a camera, with its id.
    ReactiveEvent<PhotoCameraEvent, std::string> PhotoCameraCalls{*this};

    /// The cameras that a prisoner may walk to, in the order in which they became free.
    ObservableList<const PhotoCameraConfig*> AvailablePhotoCameraPlaceInfo{*this};
};

} // namespace Game
