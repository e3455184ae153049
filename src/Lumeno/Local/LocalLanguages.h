#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Lumeno {

/// The code that the player chose instead of the system's language, from the preferences. Empty if there is none.
std::string ChosenLanguage();
void StoreChosenLanguage(std::string_view code);

/// The chosen language and then the desktop's, as far as the content has texts in them, and "en" last. Who prefers
/// English gets nothing after it.
std::vector<std::string> PreferredLanguages(std::string_view chosen);

} // namespace Lumeno
