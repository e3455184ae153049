#pragma once

#include <string>

namespace Game {

struct QuestConfigBase;

/// The ids of the quests that plain quest steps open. Saves hold them, so a formula never changes.
namespace LegacyIdResolver {

/// "unlock_1_1_Cell_2_1", "receive_Wood". Throws for a quest whose step must give it an id of its own.
std::string GetIdByQuest(const QuestConfigBase& quest);

} // namespace LegacyIdResolver
} // namespace Game
