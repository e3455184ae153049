#include "Game/Story/Quests/TutorialControlledQuest.h"

#include "Game/Data/Sections/QuestConfigs.h"
#include "Game/World/Levels/ConfigSearchService.h"

namespace Game {

Vector3 TutorialControlledQuest::TargetPosition() const
{
    return _asker ? _targetPosition() : Vector3(0);
}

void TutorialControlledQuest::SetTargetPosition(Vector3 position)
{
    SetTargetPositionGetter(*this, [position] { return position; });
}

void TutorialControlledQuest::SetTargetPositionGetter(BaseDisposable& asker, std::function<Vector3()> getter)
{
    _asker = asker;
    _targetPosition = std::move(getter);
}

Vector3 TutorialControlledWithTargetQuest::TargetPosition() const
{
    return _configs->GetConfig(_config.Target).GetPosition(_config.PositionSelect);
}

} // namespace Game
