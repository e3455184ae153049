#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

enum class HapticKind { Selection, Success, Warning, Failure, LightImpact, MediumImpact, HeavyImpact, None };
BOOST_DESCRIBE_ENUM(HapticKind, Selection, Success, Warning, Failure, LightImpact, MediumImpact, HeavyImpact, None)

class IVibrationService {
public:
    virtual ~IVibrationService() = default;

    /// Dropped if the player has turned haptics off, or the last pulse has only just been played.
    virtual void PlayVibration(HapticKind kind) = 0;
};

} // namespace Game
