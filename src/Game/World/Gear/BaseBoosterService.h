#pragma once

#include "Engine/Core/Subject.h"
#include "Game/Base/ILevelBuilder.h"

namespace Game {

/// NOT BUILT YET. Makes a tool stronger for a while, or for ever.
class BaseBoosterService : public BaseDisposable, public ILevelBuilder {
public:
    bool IsBoosterActive() const { return false; }
    const Subject<>& OnBoosterStarted() const { return _onBoosterStarted; }
    const Subject<>& OnBoosterEnded() const { return _onBoosterEnded; }

private:
    Subject<> _onBoosterStarted{*this};
    Subject<> _onBoosterEnded{*this};
};

} // namespace Game
