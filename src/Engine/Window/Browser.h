#pragma once

#include "Engine/Core/Subject.h"

#include <string>

/// The user's web browser.
namespace Engine::Browser {

/// Only an http or https address is opened, for it may come from a server. Any other is logged. Without a window on
/// the screen, as in a test, no browser starts.
void Open(const std::string& address);

/// Every address that was accepted.
const Subject<std::string>& OnOpened();

} // namespace Engine::Browser
