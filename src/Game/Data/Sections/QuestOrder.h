#pragma once

#include <string>
#include <vector>

namespace Game {

struct TutorialContent;
struct TutorialSegmentConfig;

/// Those of all chapters, in order. Empty if the content has no main line.
std::vector<const TutorialSegmentConfig*> GetMainSegments(const TutorialContent& tutorial);

/// The ids of the main line's quests, in order. Quest numbers and the prison's level count along them.
std::vector<std::string> GetQuestOrder(const TutorialContent& tutorial);

} // namespace Game
