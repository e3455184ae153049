#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// Remembers, over all modes of a run, that the mail may no longer open by itself.
class MailAutoShowState final {
public:
    bool IsAutoShowSuppressed() const { return _isAutoShowSuppressed; }
    void SuppressAutoShow() { _isAutoShowSuppressed = true; }

private:
    bool _isAutoShowSuppressed = false;
};

} // namespace Game
