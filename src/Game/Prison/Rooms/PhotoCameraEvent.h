/*
 * Names what can happen at a photo camera; a new value belongs in the enum and in its
 * Boost.Describe list.
 */
#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

enum class PhotoCameraEvent {
    TakeRegistrationPhoto,
    StartInteractWithActionPoint,
    StopInteractWithActionPoint,
    RegistrationBlocked,
};
BOOST_DESCRIBE_ENUM(PhotoCameraEvent, TakeRegistrationPhoto, StartInteractWithActionPoint, StopInteractWithActionPoint,
                    RegistrationBlocked)

} // namespace Game
