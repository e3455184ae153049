#pragma once

#include <string>

namespace HalvexTools {

/// One line for each running function, beginning with the caller unless frames are skipped: "warden(+0x1a2b3c)".
/// `addr2line -Cfe warden 0x1a2b3c` tells the name.
std::string CallStack(int skippedFrames = 0);

} // namespace HalvexTools
