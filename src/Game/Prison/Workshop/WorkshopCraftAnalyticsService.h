#pragma once

#include "Engine/Records/TypeOf.h"
#include "Game/Base/Prelude.h"

#include <string_view>

namespace Game {

class AnalyticsContextService;
class GameTimer;

struct CraftPopupOpenAnalyticsInfo {
    /// Recipes that the player can pay.
    int ReadyToCraftCount = 0;
    /// Slots.
    int InProgressCount = 0;
    int DoneCount = 0;
    /// Recipes that he can't pay.
    int FailedCount = 0;
};
BOOST_DESCRIBE_STRUCT(CraftPopupOpenAnalyticsInfo, (), (ReadyToCraftCount, InProgressCount, DoneCount, FailedCount))

/// Reports what is crafted.
class WorkshopCraftAnalyticsService final {
public:
    explicit WorkshopCraftAnalyticsService(AnalyticsContextService& context) : _context(context) {}

    void TrackCraftOpen(const CraftPopupOpenAnalyticsInfo& info) const;
    void TrackCraftStart(std::string_view resource) const;
    void TrackCraftEnd(std::string_view resource, const GameTimer& timer) const;
    void TrackCraftClaim(std::string_view resource, int value) const;

private:
    AnalyticsContextService& _context;
};

} // namespace Game

template <>
inline constexpr Engine::Stored Engine::StoredAs<&Game::CraftPopupOpenAnalyticsInfo::ReadyToCraftCount> = {
    .name = "to_craft"};
template <>
inline constexpr Engine::Stored Engine::StoredAs<&Game::CraftPopupOpenAnalyticsInfo::InProgressCount> = {
    .name = "progress"};
template <>
inline constexpr Engine::Stored Engine::StoredAs<&Game::CraftPopupOpenAnalyticsInfo::DoneCount> = {.name = "done"};
template <>
inline constexpr Engine::Stored Engine::StoredAs<&Game::CraftPopupOpenAnalyticsInfo::FailedCount> = {.name = "fail"};
