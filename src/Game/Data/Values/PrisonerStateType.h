/*
 * Numbers the states of a prisoner's stay, from registration through cell, needs rooms and queues
 * to the exit, and describes their names for reflection. The numbers identify states and do not
 * give their order in play.
 */
#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe/enum.hpp>

namespace Game {

/// Saves hold these numbers: never change or reuse one. docs/prisoners.md shows how the states follow each other.
enum class PrisonerStateType {
    // Being zero, this is also what a value-initialised state means.
    MoveToRegistration = 0,
    WaitingForAvailableRegistrationPhotoCameraState = 1,
    MoveToRegistrationPhotoCamera = 2,
    Registration = 3,
    MoveToCellPlace = 4,
    RestingInCell = 5,
    MoveToCellExit = 6,
    WaitingForRelease = 7,
    MoveToExit = 8,
    MoveToNeedsRoom = 9,
    WaitingForAvailableNeedsPlaceState = 10,
    MoveToShelf = 11,
    MoveToNeedsPlace = 12,
    UsingNeedsPlace = 13,
    WaitingForAvailableQueuePlace = 14,
    MoveToQueue = 15,
    MoveToNextPlaceInsideQueue = 16,
    WaitingForAvailablePlaceInsideQueue = 17,
    // Old saves hold 18.
    WaitingForSendToNeedsRoomFirstAidStationBeforeItAvailable = 19,
};
// This list repeats the enumerators by hand. A state that is added above but not here still
// compiles, yet reflection finds no name for it.
BOOST_DESCRIBE_ENUM(PrisonerStateType, MoveToRegistration, WaitingForAvailableRegistrationPhotoCameraState,
                    MoveToRegistrationPhotoCamera, Registration, MoveToCellPlace, RestingInCell, MoveToCellExit,
                    WaitingForRelease, MoveToExit, MoveToNeedsRoom, WaitingForAvailableNeedsPlaceState, MoveToShelf,
                    MoveToNeedsPlace, UsingNeedsPlace, WaitingForAvailableQueuePlace, MoveToQueue,
                    MoveToNextPlaceInsideQueue, WaitingForAvailablePlaceInsideQueue,
                    WaitingForSendToNeedsRoomFirstAidStationBeforeItAvailable)

} // namespace Game
