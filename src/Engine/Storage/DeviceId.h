#pragma once

#include <string>

namespace Engine {

/// 32 hexadecimal digits that are the same whenever this user runs the game on this machine, and tell nothing else of
/// either. They name the device in reports and requests. Every user of the machine can work them out, so they prove
/// nothing: see `SignInId`.
///
/// On a machine without an id of its own they are drawn once and kept in the `DataFolder`; without that too, they last
/// only for this run.
std::string DeviceId();

/// What its owner calls this machine.
std::string DeviceName();

} // namespace Engine
