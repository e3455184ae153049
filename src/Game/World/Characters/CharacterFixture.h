#pragma once

#include "Engine/Core/ReactiveProperty.h"
#include "Game/Services/Effects/IMeshDissolvingActor.h"
#include "Game/Services/Screens/ScreenFixture.h"
#include "Game/World/Player/IActionPointDetector.h"

namespace Game {

/// Somebody who is put wherever a test wants him, and claims whatever speed it says.
class Dummy final : public Component, public IActionPointDetector, public IMeshDissolvingActor {
public:
    float CurrentSpeed() const override { return speed; }
    float GetActionPointDetectorDataByType(ActionPointType, const std::string&) const override { return seconds; }
    bool CanInteractWithActionPointByType(ActionPointType) const override { return true; }
    void StartInteraction(ActionPointType, const ActionPointInteractionAnimationData*) override { isWorking = true; }
    void StopInteraction(ActionPointType, const ActionPointInteractionAnimationData*) override { isWorking = false; }
    bool IsPlayer() const override { return isPlayer; }

    float speed = 0;
    float seconds = 1;
    bool isPlayer = true;
    bool isWorking = false;
};

/// The base of tests of what characters do in the world, without a level: physics, navigation and animation run, and
/// all templates of the game can be used.
class CharacterFixture : public ScreenFixture {
public:
    CharacterFixture();

    /// He has a body, and stands far from the origin.
    Dummy& AddDummy();

    /// These two let a physics step pass.
    void Put(Dummy& dummy, Vector3 position);
    void TakeAway(Dummy& dummy);

    /// Makes an object from the text of a template.
    SceneObject& Add(std::string_view json);

private:
    int _addedCount = 0;
};

} // namespace Game
