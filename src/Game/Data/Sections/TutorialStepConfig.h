#pragma once

#include "Game/Base/GameMode.h"

#include <boost/describe.hpp>

#include <memory>
#include <string>

namespace Game {

struct QuestConfigBase;
struct Target;

/// The base of the records of all tutorial steps. Each is final and named `…Step`. The tutorial's runner looks into
/// them only through the interfaces below.
struct TutorialStepConfig {
    virtual ~TutorialStepConfig() = 0;

    /// The name of its record, for messages.
    std::string Kind() const;
};
BOOST_DESCRIBE_STRUCT(TutorialStepConfig, (), ())

/// Where a line is being played.
struct CurrentLevel {
    /// Stands for whichever expedition, where the content names a level.
    static constexpr const char* AnyExpedition = "Any_Expedition";

    std::string Id;
    GameMode Mode = GameMode::Level;

    /// This level if it is an expedition, else `AnyExpedition`.
    std::string ExpeditionId() const { return Mode == GameMode::Expeditions ? Id : AnyExpedition; }

    /// Whether the content means this level by that id.
    bool Is(const std::string& level) const
    {
        return level == AnyExpedition ? Mode == GameMode::Expeditions : level == Id;
    }
};

/// A step that opens or drives a quest.
class IActivateQuestStep {
public:
    /// Saves hold it, and it becomes the id of the step's segment. Empty without a quest.
    virtual std::string GetQuestId() const = 0;
    /// May be null.
    virtual std::shared_ptr<const QuestConfigBase> GetQuest() const = 0;
    virtual bool IsGoldenQuest() const { return false; }

    /// The level on which the quest is done. Unless the step knows better, its quest tells; throws if that can't.
    virtual std::string GetLevel(const CurrentLevel& here) const;
    /// Whether the quest is shown on other levels too, where it points at the way out.
    virtual bool OpensOnWrongLevel() const { return true; }

protected:
    ~IActivateQuestStep() = default;
};

/// A step that acts before another segment of its chapter starts.
class IHookStep {
public:
    /// That segment's id.
    virtual const std::string& GetExecuteBeforeTutorial() const = 0;

protected:
    ~IHookStep() = default;
};

/// A step that is left out when its target lies in another level.
class IStepTarget {
public:
    virtual const Target& GetTarget() const = 0;

protected:
    ~IStepTarget() = default;
};

/// A step that needs the prison. On an expedition the line stops before it, and plays its segment again at home.
class IPrisonStep {
protected:
    ~IPrisonStep() = default;
};

/// A step whose effect is not saved: once its segment is completed, it is skipped anew whenever the line starts.
class IAlwaysSkipStep {
protected:
    ~IAlwaysSkipStep() = default;
};

} // namespace Game
