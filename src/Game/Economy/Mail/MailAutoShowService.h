#pragma once

#include "Game/Base/DispatchSources.h"

namespace Game {

/// NOT BUILT YET. Opens new mail unasked.
class MailAutoShowService final : public IMailAutoShow {
public:
    bool ReadyToDispatch() const override { return false; }
    void TryShowMailPopup() override {}
};

} // namespace Game
