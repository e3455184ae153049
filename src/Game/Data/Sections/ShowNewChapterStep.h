#pragma once

#include "Game/Data/Sections/TutorialStepConfig.h"
#include "Toolkit/AssetResources/AssetLink.h"

#include <boost/describe.hpp>

#include <string>

namespace Game {

/// Opens a chapter with its card, the warden's words, or both.
struct ShowNewChapterStep final : TutorialStepConfig {
    enum class BehaviourSelect { None, DialogOnly, ChapterOnly, All };
    BOOST_DESCRIBE_NESTED_ENUM(BehaviourSelect, None, DialogOnly, ChapterOnly, All)

    BehaviourSelect Behaviour = BehaviourSelect::None;
    /// Part of the segment's saved id: once shipped, a chapter keeps its number.
    int Chapter = 0;
    std::string DialogLocalization;
    AssetLink<Sprite> ChapterImageLink;
    std::string ChapterLocalization;

    bool IsDialog() const { return Behaviour == BehaviourSelect::DialogOnly || Behaviour == BehaviourSelect::All; }
    bool IsChapter() const { return Behaviour == BehaviourSelect::ChapterOnly || Behaviour == BehaviourSelect::All; }
};
BOOST_DESCRIBE_STRUCT(ShowNewChapterStep, (TutorialStepConfig),
                      (Behaviour, Chapter, DialogLocalization, ChapterImageLink, ChapterLocalization))

} // namespace Game
