#include "Game/World/Characters/CharacterFixture.h"

#include "Engine/Animation/AnimationSystem.h"
#include "Engine/Navigation/NavMesh.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Engine/Runtime/Runtime.h"
#include "Engine/Scene/Template.h"
#include "Game/Assembly/StartGame.h"

namespace Game {

namespace {

const Vector3 FarAway(100, 0, 100);

} // namespace

CharacterFixture::CharacterFixture()
{
    RegisterEngineComponents();
    RegisterGameTypes();
    Start<PhysicsWorld>();
    Start<NavMesh>();
    Start<AnimationSystem>();
}

Dummy& CharacterFixture::AddDummy()
{
    SceneObject& object = Add(R"({"CapsuleCollider": {"isBody": true, "center": [0, 0.9, 0]}})");
    object.SetPosition(FarAway);
    return object.AddComponent<Dummy>();
}

void CharacterFixture::Put(Dummy& dummy, Vector3 position)
{
    dummy.Object().SetPosition(position);
    RunFrames(2);
}

void CharacterFixture::TakeAway(Dummy& dummy)
{
    Put(dummy, FarAway);
}

SceneObject& CharacterFixture::Add(std::string_view json)
{
    const std::string file = fmt::format("templates/Added{}.json", ++_addedCount);
    WriteContent(file, json);
    return *Instantiate(owner, file);
}

} // namespace Game
