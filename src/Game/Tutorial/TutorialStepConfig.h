#pragma once

#include "Game/Prelude.h"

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
};
BOOST_DESCRIBE_STRUCT(TutorialStepConfig, (), ())

/// A step that opens or drives a quest.
class IActivateQuestStep {
public:
    /// Saves hold it, and it becomes the id of the step's segment. Empty without a quest.
    virtual std::string GetQuestId() const = 0;
    /// May be null.
    virtual std::shared_ptr<const QuestConfigBase> GetQuest() const = 0;
    virtual bool IsGoldenQuest() const { return false; }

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

/// A step whose effect is not saved: once its segment is completed, it is skipped anew whenever the line starts.
class IAlwaysSkipStep {
protected:
    ~IAlwaysSkipStep() = default;
};

/// Every kind of step is listed here.
void RegisterTutorialStepKinds();

} // namespace Game
