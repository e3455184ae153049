#pragma once

#include <boost/describe.hpp>

#include <string>
#include <vector>

namespace Game {

struct ChapterFigures {
    /// Played in this chapter.
    double Minutes = 0;
    /// On which it ends. The first is 1.
    int Day = 0;
    // The longest such times, in seconds.
    double Idle = 0;
    double WithoutUnlock = 0;
};
BOOST_DESCRIBE_STRUCT(ChapterFigures, (), (Minutes, Day, Idle, WithoutUnlock))

/// How a game has gone so far. It is kept with the saves of each visit, so that a run can go on from there.
struct Chronicle {
    /// Those that are over.
    int Visits = 0;
    double SecondsPlayed = 0;
    double LastUnlock = 0;
    double IdleInFirstHour = 0;
    std::vector<ChapterFigures> Chapters;

    /// Chapters count from 1.
    void NotePlay(int chapter, int day, double seconds, double secondsIdle);
    void NoteCompleted(int chapter, const std::string& segment);

    /// In Markdown, with the plan's figure behind each.
    std::string Table(const std::vector<ChapterFigures>& plan) const;
};
BOOST_DESCRIBE_STRUCT(Chronicle, (), (Visits, SecondsPlayed, LastUnlock, IdleInFirstHour, Chapters))

/// Runs `simulate.py`, which takes some seconds.
std::vector<ChapterFigures> SimulatedChapters();

} // namespace Game
