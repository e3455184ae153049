#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

/// Where the renderer's shaders are compiled behind the loading screen, and not in the first frames of play.
class ShaderWarmupConfig {
public:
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
    bool _enableOnIOS = false;
    bool _enableOnAndroid = false;
    bool _enableOnOtherPlatforms = false;

    BOOST_DESCRIBE_CLASS(ShaderWarmupConfig, (), (), (), (_enableOnIOS, _enableOnAndroid, _enableOnOtherPlatforms))
};

} // namespace Game
