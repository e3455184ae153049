#pragma once

#include "Game/Base/Prelude.h"
#include "Lumeno/LumenoLanguage.h"

#include <string_view>

namespace Game {

namespace LanguageMap {

/// The tag of a system language's number: "en", "zh-Hans", or "unknown".
inline std::string_view ConvertToShortTag(int language)
{
    return Lumeno::LanguageCode(static_cast<Lumeno::LumenoLanguage>(language));
}

} // namespace LanguageMap

} // namespace Game
