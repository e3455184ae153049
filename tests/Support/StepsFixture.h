#pragma once

#include "Game/Assembly/ModeEntry.h"
#include "Game/Story/Tutorial/TutorialSkipReason.h"
#include "Game/World/Levels/MapEntity.h"
#include "Support/GameFixture.h"

namespace Game {

struct TutorialStepConfig;

/// Plays single steps of a tutorial, when the test says so.
///
///     StartWith({Step("ShowShelf", TargetOf("Shelf", "A"))});
///     RunUntilDone(Play(0));
class StepsFixture : public GameFixture {
public:
    // These three give JSON.
    static std::string Step(std::string_view kind, std::string_view members = "");
    /// With a quest that the step drives.
    static std::string QuestStep(std::string_view kind, std::string_view members = "");
    static std::string TargetOf(std::string_view type, std::string_view id);

    /// Starts the game with a main line of these steps, one in each segment. The line itself does not run.
    void StartWith(const std::vector<std::string>& steps);

    /// Takes the blocker first, as the line does.
    Task<> Play(size_t index);
    /// All steps of one segment of the main line, whether or not those before it are done.
    Task<> PlaySegment(const std::string& id);
    void Skip(size_t index, TutorialSkipReason reason = TutorialSkipReason::Migration);
    void CancelSteps();

    /// Throws what the step has thrown.
    void RunUntilDone(const Task<>& step);
    void RunUntilCameraIsBack();

    bool HoldsPlayer() const;
    bool HasArrow() const;
    bool IsCameraAway() const;

    /// It ends with the mode.
    template <class Entity, class... Args>
    Entity& Place(Args&&... args)
    {
        return Resolve<ModeEntry>().AddDisposable(Spawn<Entity>(std::forward<Args>(args)...));
    }

private:
    const TutorialStepConfig& StepAt(size_t index) const;

    CancellationToken BeginRun();

    Ref<BaseDisposable> _run;
};

} // namespace Game
