#include "Story/Chronicle.h"

#include "Engine/Core/Files.h"
#include "Engine/Records/Json.h"

#include <fmt/core.h>

#include <algorithm>
#include <array>
#include <cstdio>

namespace Game {
namespace {

/// The segments after which he has something new: a room, a stage, a craft, a worker, the first trip.
bool IsUnlock(std::string_view segment)
{
    constexpr std::array Beginnings{"unlock_", "collect_", "register_",      "interact_",
                                    "save_",   "reach_",   "goto_Expedition"};
    return std::ranges::any_of(Beginnings, [&](const char* beginning) { return segment.starts_with(beginning); });
}

} // namespace

void Chronicle::NotePlay(int chapter, int day, double seconds, double secondsIdle)
{
    constexpr double FirstHour = 3600;
    SecondsPlayed += seconds;
    if (SecondsPlayed <= FirstHour)
        IdleInFirstHour = std::max(IdleInFirstHour, secondsIdle);

    Chapters.resize(chapter);
    ChapterFigures& figures = Chapters.back();
    figures.Minutes += seconds / 60;
    figures.Day = day;
    figures.Idle = std::max(figures.Idle, secondsIdle);
}

void Chronicle::NoteCompleted(int chapter, const std::string& segment)
{
    if (!IsUnlock(segment))
        return;
    Chapters.resize(chapter);
    Chapters.back().WithoutUnlock = std::max(Chapters.back().WithoutUnlock, SecondsPlayed - LastUnlock);
    LastUnlock = SecondsPlayed;
}

std::string Chronicle::Table(const std::vector<ChapterFigures>& plan) const
{
    std::string table = "| Chapter | Minutes played | Ends on day | Longest idle, s | Longest without an unlock, s |\n"
                        "|---|---|---|---|---|\n";
    for (size_t index = 0; index < Chapters.size(); ++index) {
        const ChapterFigures &played = Chapters[index], &planned = plan.at(index);
        table += fmt::format("| {} | {:.1f} ({:.1f}) | {} ({}) | {:.0f} ({:.0f}) | {:.0f} ({:.0f}) |\n", index + 1,
                             played.Minutes, planned.Minutes, played.Day, planned.Day, played.Idle, planned.Idle,
                             played.WithoutUnlock, planned.WithoutUnlock);
    }
    return table;
}

std::vector<ChapterFigures> SimulatedChapters()
{
    // The program's content is a link into the project.
    const std::filesystem::path project = std::filesystem::canonical(Engine::ProgramFolder() / "content").parent_path();
    setenv("WARDEN_SIMULATION", (project / "tools/content/simulate.py").c_str(), true);
    FILE* script = popen("python3 -B \"$WARDEN_SIMULATION\" chapters", "r");
    std::string output;
    for (int letter = 0; script && (letter = std::fgetc(script)) != EOF;)
        output += static_cast<char>(letter);
    if (!script || pclose(script) != 0)
        throw std::runtime_error("Could not run tools/content/simulate.py in " + project.string());
    return Engine::FromJson<std::vector<ChapterFigures>>(output, "the output of simulate.py");
}

} // namespace Game
