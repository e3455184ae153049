#include "Game/Debug/Options/DestroyDebuggerOptions.h"

#include "Engine/Physics/Collider.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Debug/Options/CurrentMode.h"
#include "Game/World/Destruction/DestructibleObjectView.h"
#include "Game/World/Player/PlayerService.h"
#include "Game/World/Player/PlayerView.h"

namespace Game {

namespace {

// Larger than any level.
constexpr float LargestSize = 500;
constexpr size_t MostColliders = 1 << 14;

PlayerView& Warden()
{
    return *OfCurrentMode<PlayerService>().PlayerView();
}

} // namespace

void DestroyDebuggerOptions::Describe(OptionList& list)
{
    constexpr const char* Category = "Instant Destroyer";
    list.In(Category, 0)
        .Number(
            "AoESize", [this] { return _aoeSize; }, [this](float size) { _aoeSize = size; }, -LargestSize, LargestSize);
    list.In(Category, 1).Button("DestroyAOE", [this] { DestroyAOE(); });
    list.In(Category, 2).Button("TeleportAndDestroy", [this] { TeleportAndDestroy(); });
    list.In(Category, 3).Button("Teleport", [this] { Teleport(); });
}

void DestroyDebuggerOptions::DestroyAOE() const
{
    PlayerView& warden = Warden();
    std::vector<Collider*> buffer(MostColliders);
    std::vector<Ref<DestructibleObjectView>> pieces;
    for (const Collider* collider :
         PhysicsWorld::Current().OverlapSphere(warden.Object().Position(), std::abs(_aoeSize), buffer))
        pieces.emplace_back(collider->Object().GetComponentInParentOrNull<DestructibleObjectView>());

    for (const Ref<DestructibleObjectView>& piece : pieces)
        if (piece && !piece->IsDestroyed())
            piece->DestroyObject(warden);
}

void DestroyDebuggerOptions::Teleport() const
{
    SceneObject& warden = Warden().Object();
    warden.SetPosition(warden.Position() + warden.Forward() * _aoeSize);
}

void DestroyDebuggerOptions::TeleportAndDestroy() const
{
    Teleport();
    DestroyAOE();
}

} // namespace Game
