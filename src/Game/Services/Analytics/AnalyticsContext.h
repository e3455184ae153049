/*
 * Holds a snapshot of plain values with ready defaults, and describes it so that it can be saved
 * and read back by reflection. The describe macro lists the members in the order they have in the
 * JSON, and the StoredAs specialisations give each its key there. A new field goes into all three:
 * the struct, the macro and the keys.
 */
#pragma once

#include "Engine/Records/TypeOf.h"
#include "Game/Base/Prelude.h"

#include <tsl/ordered_map.h>

namespace Game {

/// The player's situation, as it goes along with analytics events and is saved between runs.
struct AnalyticsContext {
    std::string PrisonId = "prison_1";
    int PrisonLevel = 0;
    int Xp = 0;
    int MaxXp = 0;
    int QuestIndex = 0;
    /// The pay spots that are open.
    int UpgradesNumber = 0;
    int Prisoners = 0;
    int SafeMax = 0;
    // By item id. The map keeps the order of insertion, so an item keeps its place in the JSON
    // when its amount changes.
    tsl::ordered_map<std::string, int> Currencies;
    // Written as null while it has no value.
    std::optional<std::string> ExpeditionEnterId;
    int Chapter = 0;
};
BOOST_DESCRIBE_STRUCT(AnalyticsContext, (),
                      (PrisonId, PrisonLevel, Xp, MaxXp, QuestIndex, UpgradesNumber, Prisoners, SafeMax, Currencies,
                       ExpeditionEnterId, Chapter))

} // namespace Game

template <>
inline constexpr Engine::Stored Engine::StoredAs<&Game::AnalyticsContext::PrisonId> = {.name = "prison"};
// The key need not resemble the member: a PrisonLevel of 3 is stored as "star_level":3. Saved
// records hold these keys, so a renamed one would no longer match them.
template <>
inline constexpr Engine::Stored Engine::StoredAs<&Game::AnalyticsContext::PrisonLevel> = {.name = "star_level"};
template <>
inline constexpr Engine::Stored Engine::StoredAs<&Game::AnalyticsContext::Xp> = {.name = "stars"};
template <>
inline constexpr Engine::Stored Engine::StoredAs<&Game::AnalyticsContext::MaxXp> = {.name = "stars_total"};
template <>
inline constexpr Engine::Stored Engine::StoredAs<&Game::AnalyticsContext::QuestIndex> = {.name = "quest"};
template <>
inline constexpr Engine::Stored Engine::StoredAs<&Game::AnalyticsContext::UpgradesNumber> = {.name = "upgrade_n"};
template <>
inline constexpr Engine::Stored Engine::StoredAs<&Game::AnalyticsContext::Prisoners> = {.name = "prisoners"};
template <>
inline constexpr Engine::Stored Engine::StoredAs<&Game::AnalyticsContext::SafeMax> = {.name = "safe_max"};
template <>
inline constexpr Engine::Stored Engine::StoredAs<&Game::AnalyticsContext::Currencies> = {.name = "currencies"};
template <>
inline constexpr Engine::Stored Engine::StoredAs<&Game::AnalyticsContext::ExpeditionEnterId> = {.name = "expedition"};
template <>
inline constexpr Engine::Stored Engine::StoredAs<&Game::AnalyticsContext::Chapter> = {.name = "chapter"};
