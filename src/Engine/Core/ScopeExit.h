#pragma once

#include "Engine/Core/Log.h"

namespace Engine {

/// Runs code on every way out of a block, a cancelled coroutine's too.
template <class Code>
class [[nodiscard]] ScopeExit {
public:
    explicit ScopeExit(Code code) : _code(std::move(code)) {}
    ScopeExit(const ScopeExit&) = delete;
    ~ScopeExit() { Guarded("Cleaning up", _code); }

private:
    Code _code;
};

} // namespace Engine
