#pragma once

#include <string>

namespace Engine {

/// A secret by which this user of the machine signs in. It is random, drawn once, and only he can read its file. That
/// lies outside the data folder: who deletes his saves still finds his account. Throws if it can't be read, or kept:
/// for a passing trouble he must not get a new account.
std::string SignInId();

} // namespace Engine
