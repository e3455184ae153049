/*
 * Measures frames of an expedition with and without rubble. RubbleFrame loads a level and switches
 * to the expedition; for argument 1 it then lays out a grid of pieces and puts three Workers
 * before it, with the warden as the fourth destroyer. Worker gives a destroyer entity the body,
 * tools and animation it asks for, and ignores orders to move. After 300 unmeasured frames both
 * arguments run the same lambda, so the difference between them is the price of the rubble and the
 * crew.
 */
#include "AllocationCounter.h"
#include "BenchmarkGame.h"
#include "Engine/Container/Container.h"
#include "Engine/Scene/Template.h"
#include "Game/ResourceMap/Shared_Templates/PlayerCharacter.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/Services/Features/RemoteDataService.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Game/Services/Saves/SceneSaveService.h"
#include "Game/World/Characters/DestroyerAnimationView.h"
#include "Game/World/Characters/IDestroyerMover.h"
#include "Game/World/Destruction/DestructibleObjectDestroyerEntity.h"
#include "Game/World/Destruction/DestructibleObjectEntity.h"
#include "Game/World/Destruction/DestructibleObjectsSpawnService.h"
#include "Game/World/Gear/IGasProvider.h"
#include "Game/World/Player/PlayerService.h"
#include "Game/World/Player/PlayerView.h"

#include <benchmark/benchmark.h>
#include <deque>

namespace Game {
namespace {

/// Somebody who stands where he is put, with the warden's looks.
class Worker final : public BaseDisposable, public IDestroyer, public IDestroyerMover {
public:
    explicit Worker(Vector3 position)
        : _body(Instantiate(*this, ResourceMap::Shared_Templates::PlayerCharacter, Pose{position, {}})),
          _tools(_body->GetComponent<Game::ToolsView>()),
          _animation(_body->GetComponentInChildren<DestroyerAnimationView>())
    {
        _tools->BuildView(false);
        _animation->BuildView(false);
    }

    std::string Id() const override { return _id; }
    Game::ToolsView& ToolsView() const override { return *_tools; }
    DestroyerAnimationView& AnimationView() const override { return *_animation; }
    // The worker is its own mover. The method is const but has to hand out a mutable reference,
    // hence the cast.
    IDestroyerMover& Mover() const override { return const_cast<Worker&>(*this); }
    bool IsPlayer() const override { return false; }
    bool CanDestroy() const override { return true; }
    SceneObject& Transform() const override { return *_body; }
    void CollectDropItem(const Price&, std::string_view) override {}

    const ReactiveProperty<float>& Speed() const override { return _speed; }
    void SetObjectToDestroy(Ref<SceneObject>) override {}
    void SetIsBeforeTarget(bool) override {}
    void SetSpeedMultiplier(float) override {}

private:
    Ref<SceneObject> _body;
    Ref<Game::ToolsView> _tools;
    Ref<DestroyerAnimationView> _animation;
    // Members are initialised in the order of their declaration, so this must stay below _body,
    // whose number it reads.
    std::string _id = std::to_string(_body->InstanceId());
    ReactiveProperty<float> _speed{*this, 0.f};
};

/// An expedition with 300 standing pieces, 60 that burn and four destroyers at work; or, to take from that, without.
void RubbleFrame(benchmark::State& state)
{
    constexpr int Standing = 300;
    constexpr int Burning = 60;
    constexpr int Columns = 18;
    // The configs and the gas are declared before the game, so they outlive it and the pieces in
    // it. A deque does not move its elements as it grows, so references to earlier configs stay
    // valid while more are added.
    std::deque<DestructibleObjectConfig> configs;
    InfiniteGasProvider gas;
    BenchmarkGame game;
    game.StartAndLoad();
    Container::Innermost().Resolve<FeaturesService>().EnableFeature(FeatureType::Flamethrower);
    Container::Innermost().Resolve<GameModeService>().SwitchToExpedition("Expedition_2");
    // One frame runs before the first check, so that the answer is not the one from before the
    // switch.
    do {
        game.RunFrames();
    } while (!game.IsInGameplay());

    // Fetched only now, so that the services below come from the container that is innermost
    // during the expedition.
    Container& scope = Container::Innermost();
    PlayerView& warden = *scope.Resolve<PlayerService>().PlayerView();
    const Vector3 origin{500, 0, 0};
    warden.Object().SetPosition(origin + Vector3(0, 0, -1.4f));

    // Owns the workers. It is declared after the game and the gas, so the crew ends before both.
    const Owned<BaseDisposable> crew = Make<BaseDisposable>();
    std::vector<Ref<DestructibleObjectEntity>> burning;
    if (state.range(0) != 0) {
        // None of them is to break while the clock runs.
        for (const char* kind : {"Crate", "Thorns"})
            const_cast<DestructibleObjectData&>(scope.Resolve<RemoteDataService>().GetDestructibleObject(kind))
                .MaxHealth = 1e5;
        Bitmask& mask = scope.Resolve<SceneSaveService>().EditSceneState().DestroyedObjectsMask;
        // The new pieces take the bits after those already in the mask, from firstBit to firstBit
        // + 359, so that none shares a bit with a piece that was there before.
        const int firstBit = static_cast<int>(mask.Bits().size());
        mask = Bitmask(firstBit + Standing + Burning);

        for (int index = 0; index < Standing + Burning; ++index) {
            DestructibleObjectConfig& config = configs.emplace_back();
            config.ID = "Piece" + std::to_string(index);
            // Every sixth piece is of thorns: of 360 that makes 60, and leaves 300 crates, as the
            // constants say.
            config.OriginalObjectID = index % 6 == 5 ? "Thorns" : "Crate";
            config.TemplateLink =
                AssetLink<Template>("templates/Shared/DestructibleObjects/" + config.OriginalObjectID + ".json");
            // Rows of 18, 1.1 apart, with whole-number division on purpose. Piece 40 is in column
            // 4 and row 2, so it stands at (4 - 9, 0, 2) * 1.1 = (-5.5, 0, 2.2) from the origin.
            config.Position = origin + Vector3(index % Columns - Columns / 2, 0, index / Columns) * 1.1f;
            // As if all had been in view.
            config.BoundsExtents = Vector3(30);
            config.BitIndex = firstBit + index;
            const auto piece = scope.Resolve<DestructibleObjectsSpawnService>().CreateDestructibleObject(config);
            if (piece->DestructibleObjectData().IsFlammable)
                burning.push_back(piece);
        }
        for (const Vector3& place : {Vector3(-7, 0, -1.4f), Vector3(2.2f, 0, -2.6f), Vector3(6, 0, -1.4f)}) {
            Worker& worker = crew->AddDisposable(Make<Worker>(origin + place));
            // The worker owns the destroyer that was built on it, so the two end together.
            worker.AddDisposable(Make<DestructibleObjectDestroyerEntity>(worker, gas));
        }
    }

    const auto runFrame = [&] {
        // Damage is dealt anew in each frame. Over 300 + 1200 frames it adds up to 30 * 1500 =
        // 45000 for a piece, well below the health of 1e5 set above.
        for (const Ref<DestructibleObjectEntity>& piece : burning)
            piece->ApplyDamage({30, true, false, warden});
        game.RunFrames();
    };
    for (int frame = 0; frame < 300; ++frame)
        runFrame();

    const AllocationCounter allocations;
    for (auto _ : state)
        runFrame();
    allocations.Report(state);
}
BENCHMARK(RubbleFrame)->ArgName("rubble")->Arg(0)->Arg(1)->Iterations(1200)->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace Game
