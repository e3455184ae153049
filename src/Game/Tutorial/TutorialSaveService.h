#pragma once

#include "Game/Economy/ITutorialProgress.h"

namespace Game {

/// NOT BUILT YET. Remembers how far each tutorial has come.
class TutorialSaveService final : public ITutorialProgress {
public:
    bool IsTutorialSegmentCompleted(std::string_view, std::string_view) const override { return false; }
};

} // namespace Game
