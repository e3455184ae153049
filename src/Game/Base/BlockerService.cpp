/*
 * Keeps a set of owner ids for each single blocker: joined values are split into their flags when
 * blocking and unblocking, and a query reads one set.
 */
#include "Game/Base/BlockerService.h"

#include <fmt/core.h>

#include <algorithm>
#include <stdexcept>

namespace Game {
namespace {

bool Includes(Blocker blockers, Blocker one)
{
    // Joining a flag that is already in changes nothing: 3 | 2 is 3, so 3 includes 2, but 3 | 4 is
    // 7.
    return (blockers | one) == blockers;
}

} // namespace

void BlockerService::Block(Blocker blockers, std::string_view ownerId)
{
    for (const Blocker blocker : All)
        if (Includes(blockers, blocker))
            _owners[IndexOf(blocker)].emplace(ownerId);
}

void BlockerService::Unblock(Blocker blockers, std::string_view ownerId)
{
    for (const Blocker blocker : All) {
        Ids& owners = _owners[IndexOf(blocker)];
        if (const auto owner = owners.find(ownerId); Includes(blockers, blocker) && owner != owners.end())
            owners.erase(owner);
    }
}

void BlockerService::ClearAllBlocks()
{
    for (Ids& owners : _owners)
        owners.clear();
}

size_t BlockerService::IndexOf(Blocker blocker)
{
    const auto found = std::ranges::find(All, blocker);
    // A joined value such as 3 equals no element of `All`, and would otherwise give an index past
    // the end of `_owners`.
    if (found == All.end())
        throw std::invalid_argument(
            fmt::format("Ask for one blocker at a time, not for {}", static_cast<int>(blocker)));
    return found - All.begin();
}

} // namespace Game
