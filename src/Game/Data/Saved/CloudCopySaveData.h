#pragma once

#include "Engine/Records/Dates.h"
#include "Game/Base/Prelude.h"

namespace Game {

/// Which copies in the cloud are of this game, by the stamps of their "SessionData". It stays on the device.
struct CloudCopySaveData {
    /// The latest that has been seen there. All that it holds is here too, or was given up.
    OffsetTime Seen;
    /// The last that was sent. Whether it has arrived is not known until the next look.
    OffsetTime Sent;
};
BOOST_DESCRIBE_STRUCT(CloudCopySaveData, (), (Seen, Sent))

} // namespace Game
