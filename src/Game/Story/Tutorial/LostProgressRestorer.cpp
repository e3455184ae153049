#include "Game/Story/Tutorial/LostProgressRestorer.h"

#include "Engine/Core/Log.h"
#include "Game/Data/Sections/QuestOrder.h"
#include "Game/Data/Sections/TutorialContent.h"
#include "Game/Keys/TutorialLines.h"
#include "Game/Services/Saves/TutorialSaveService.h"
#include "Game/Story/Tutorial/TutorialProcessorFabric.h"

#include <ranges>

namespace Game {

void LostProgressRestorer::FixState()
{
    // The newest first: it tells how far a building has come, and leaves the older ones nothing to do.
    for (const TutorialSegmentConfig* segment : GetMainSegments(_tutorial) | std::views::reverse) {
        if (!_progress.IsTutorialSegmentCompleted(TutorialLines::Main, segment->SaveId()))
            continue;
        for (const auto& step : segment->Steps | std::views::reverse)
            Guarded("Restoring what a " + step->Kind() + " has left",
                    [&] { TutorialProcessorFabric::GetTutorialProcessor(*step, TutorialLines::Main)->Restore(); });
    }
}

} // namespace Game
