#include "Game/Data/Map/LevelConfig.h"

#include "Engine/Core/Files.h"
#include "Engine/Records/Json.h"
#include "Engine/Records/Kinds.h"
#include "Game/Data/Map/ZoneConfig.h"

#include <mutex>

namespace Game {

// The tables of all the records below a level take long to compile. Let this stay the only file that needs them.
std::shared_ptr<const LevelConfig> LevelConfig::Load(const std::string& path)
{
    static std::once_flag kindsAreKnown;
    std::call_once(kindsAreKnown,
                   RegisterKind<PathBlockerConditionConfig, PathBlockerConditionDestructibleObjectsConfig,
                                PathBlockerConditionToolLevelConfig>);

    return std::make_shared<LevelConfig>(FromJson<LevelConfig>(Content::Read(path), path, ReadSettings::Authored()));
}

} // namespace Game
