#pragma once

#include "Engine/Core/Files.h"
#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

/// The sets of shaders that the renderer can compile ahead of their use.
enum class ShaderCollection { None, World };
BOOST_DESCRIBE_ENUM(ShaderCollection, None, World)

/// Which shaders are compiled behind the loading screen, and not in the first frames of play, and on which platforms.
class ShaderWarmupConfig {
public:
    /// A file of the content, for a platform that ships its compiled shaders. The desktop's driver keeps its own.
    std::string ShaderStateFile;

    Game::ShaderCollection ShaderCollection() const { return _shaderCollection; }
    bool IsValid() const { return _shaderCollection != Game::ShaderCollection::None; }

    std::filesystem::path PathToShadersState() const { return Content::PathOf(ShaderStateFile); }

    bool ShouldWarmupOnCurrentPlatform() const
    {
#if defined(__ANDROID__)
        return _enableOnAndroid;
#elif defined(__ENVIRONMENT_IPHONE_OS_VERSION_MIN_REQUIRED__)
        return _enableOnIOS;
#else
        return _enableOnOtherPlatforms;
#endif
    }

private:
    Game::ShaderCollection _shaderCollection = Game::ShaderCollection::None;
    bool _enableOnIOS = false;
    bool _enableOnAndroid = false;
    bool _enableOnOtherPlatforms = false;

    BOOST_DESCRIBE_CLASS(ShaderWarmupConfig, (), (ShaderStateFile), (),
                         (_shaderCollection, _enableOnIOS, _enableOnAndroid, _enableOnOtherPlatforms))
};

} // namespace Game
