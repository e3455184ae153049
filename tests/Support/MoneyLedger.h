#pragma once

#include "Game/Base/Prelude.h"

#include <functional>

namespace Engine {
class BaseDisposable;
}

namespace Game {

/// Keeps the books of a play test over all its starts, and fails it when a dollar appears or vanishes.
class MoneyLedger {
public:
    /// `count` adds up the dollars that can be found in the running game: held, lying about and paid.
    explicit MoneyLedger(std::function<int64_t()> count) : _count(std::move(count)) {}

    /// From now on, and as long as `run` lasts, the books must balance at the end of every frame. The first call takes
    /// what is there as given. Later ones follow a restart or a kill, which must have kept every dollar.
    void Watch(BaseDisposable& run);

    void NoteGiftToPile(int dollars);

private:
    void CloseFrame();

    std::function<int64_t()> _count;
    std::optional<int64_t> _given;
};

} // namespace Game
