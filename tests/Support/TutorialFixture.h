#pragma once

#include "Game/Data/Sections/TutorialContent.h"
#include "Game/Keys/TutorialLines.h"
#include "Game/Services/Saves/TutorialSaveService.h"
#include "Support/Player/TutorialPlayer.h"

namespace Game {

/// The game as a new player gets it.
class TutorialFixture : public GameFixture {
public:
    TutorialFixture() { PlayTutorial(); }

    /// The ids of those segments of the main line that are not completed, in order.
    std::vector<std::string> OpenSegments() const
    {
        std::vector<std::string> open;
        for (const auto* segment : Resolve<TutorialContent>().Lines.at(TutorialLines::Main).Segments()) {
            if (!Resolve<TutorialSaveService>().IsTutorialSegmentCompleted(TutorialLines::Main, segment->SaveId()))
                open.push_back(segment->SaveId());
        }
        return open;
    }

    /// Throws if one segment keeps him for more than three minutes.
    void PlayThrough(const std::string& lastSegment)
    {
        constexpr double LongestSegment = 180;
        for (const std::string& id : OpenSegments()) {
            const auto isCompleted = [&] {
                return Resolve<TutorialSaveService>().IsTutorialSegmentCompleted(TutorialLines::Main, id);
            };
            player.PlayUntil("'" + id + "' is completed", isCompleted, LongestSegment);
            RecordProperty(id, static_cast<int>(player.SecondsPlayed()));
            if (id == lastSegment)
                return;
        }
    }

    TutorialPlayer player{*this};
};

} // namespace Game
