#pragma once

#include "Support/TutorialFixture.h"

#include <set>

namespace Game {

/// For long stretches of the main line.
class MainLineFixture : public TutorialFixture {
public:
    static constexpr int Chapters = 12;
    /// Three chapters and the first hammer: what tests play from the very start, with nothing given.
    static constexpr const char* EndOfOpening = "unlock_Hammer_1";

    /// What later segments and other features rely on, a line of text for each fact.
    using Facts = std::set<std::string>;
    Facts LastingFacts() const;

    bool IsCompleted(const std::string& segment) const;
    /// The first chapter is 1.
    std::vector<std::string> SegmentsOf(int chapter) const;

    /// Starts on an empty folder.
    void StartAfresh();
    /// Starts a new game in which the earlier chapters are skipped.
    void StartAtChapter(int chapter);
};

} // namespace Game
