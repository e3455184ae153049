#pragma once

#include "Game/Data/Sections/TutorialStepConfig.h"
#include "Toolkit/AssetResources/AssetLink.h"

#include <boost/describe.hpp>

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace Game {

/// Some steps whose progress is saved as one. Saves and other sections hold its id: the same content must give the same
/// id in every version.
struct TutorialSegmentConfig {
    /// Its running number, for analytics.
    int GlobalIndex = 0;
    /// For a segment whose steps give it no id.
    std::optional<std::string> ManualId;
    /// Above 0 for a repetition, to tell it from the first.
    int CloneIndex = 0;
    std::vector<std::shared_ptr<TutorialStepConfig>> Steps;
    /// Played instead when the segment's quest belongs to another level.
    std::vector<std::shared_ptr<TutorialStepConfig>> WrongLevelSteps;

    /// From the last step that has a quest or opens a chapter.
    std::optional<std::string> AutoId() const;
    std::optional<std::string> BaseId() const;
    /// "show_chapter_2", and for its first repetition "show_chapter_2(1)".
    std::optional<std::string> Id() const;
    /// What its state is saved under: the id, or the empty text for none.
    std::string SaveId() const { return Id().value_or(""); }
    /// "0007_show_chapter_2"
    std::string AnalyticsId() const;

    /// It decides on which level the segment is played.
    const IActivateQuestStep* FirstQuestStepOrNull() const;

    /// Its picture in a tool that lists the segments: the icon of its quest, or a link to nothing.
    AssetLink<Sprite> SpriteForChain() const;

    /// A remote text may list null, which no reader expects.
    void AfterRead()
    {
        std::erase(Steps, nullptr);
        std::erase(WrongLevelSteps, nullptr);
    }
};
BOOST_DESCRIBE_STRUCT(TutorialSegmentConfig, (), (GlobalIndex, ManualId, CloneIndex, Steps, WrongLevelSteps))

struct TutorialChapter {
    /// For analytics.
    std::string TutorialName;
    std::vector<TutorialSegmentConfig> Segments;
};
BOOST_DESCRIBE_STRUCT(TutorialChapter, (), (TutorialName, Segments))

struct TutorialLine {
    std::vector<TutorialChapter> Chapters;

    /// Of all chapters, in the order of play.
    std::vector<const TutorialSegmentConfig*> Segments() const;
};
BOOST_DESCRIBE_STRUCT(TutorialLine, (), (Chapters))

/// The section "Tutorials". Code names the lines through `TutorialLines`.
struct TutorialContent {
    std::map<std::string, TutorialLine> Lines;
};
BOOST_DESCRIBE_STRUCT(TutorialContent, (), (Lines))

} // namespace Game
