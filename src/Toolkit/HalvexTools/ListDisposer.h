#pragma once

#include "Engine/Core/BaseDisposable.h"

#include <vector>

namespace HalvexTools {

/// Empties a list when it ends. What the elements refer to lives on. The list must last longer than this object lives.
template <class T>
class ListDisposer final : public Engine::BaseDisposable {
public:
    explicit ListDisposer(std::vector<T>& list) : _list(list) {}

private:
    void OnDispose() override { _list.clear(); }

    std::vector<T>& _list;
};

} // namespace HalvexTools
