#pragma once

#include <string>
#include <vector>

namespace Game {

class IActivateQuestStep;
struct TutorialContent;
struct TutorialSegmentConfig;

/// The step that opens a segment's quest: its first quest step. Null if it has none.
const IActivateQuestStep* GetQuestStepOrNull(const TutorialSegmentConfig& segment);

/// Those of all chapters, in order. Empty if the content has no main line.
std::vector<const TutorialSegmentConfig*> GetMainSegments(const TutorialContent& tutorial);

/// The ids of the main line's quests, in order. Quest numbers and the prison's level count along them.
std::vector<std::string> GetQuestOrder(const TutorialContent& tutorial);

} // namespace Game
