/*
 * Walkers cross a grid of rooms while furniture comes and goes, and each frame checks every one of
 * them against the walls and its deadline before the next frame is simulated. The fixture builds
 * the rooms, picks free spots and sends walkers off. Whoever has arrived must stand on the goal,
 * and gets a new one at once, until 5000 walks have been started.
 */
#include "Engine/Core/Random.h"
#include "Engine/Navigation/NavigationTest.h"

namespace Engine {
namespace {

constexpr float RoomSize = 4;
constexpr int Columns = 15, Rows = 19;

/// 60 by 76 m of rooms with doors of 1.2 m and turned furniture, and 100 people who never rest.
class NavAgentLongTest : public NavigationTest, public testing::WithParamInterface<double> {
public:
    struct Walker {
        NavAgent& agent;
        Vector3 goal;
        Vector3 before;
        double due = 0;
    };

    NavAgentLongTest()
    {
        Ground({}, Vector2(Columns, Rows) * RoomSize);
        for (int column = 0; column < Columns; ++column) {
            for (int row = 0; row < Rows; ++row) {
                // The grid is centred on the origin: column 0 lies at (0 - 7) * 4 = -28, column 14
                // at 28. A room builds only its walls towards +x and +y, as its neighbours bring
                // the others.
                const Vector2 center = (Vector2(column, row) - Vector2(Columns - 1, Rows - 1) / 2.f) * RoomSize;
                WallWithDoor(center + Vector2(0, RoomSize / 2), {1, 0});
                WallWithDoor(center + Vector2(RoomSize / 2, 0), {0, 1});
                _furniture.push_back(&Obstacle(center + Random::InsideUnitCircle() * 0.3f,
                                               {0.6f, Random::Range(0.3f, 1.2f)}, Random::Range(0.f, 180.f)));
            }
        }
    }

    /// Clear of the furniture, whether that is there at the moment or not.
    Vector3 Anywhere()
    {
        while (true) {
            const Vector2 spot =
                Vector2(Random::Value() - 0.5f, Random::Value() - 0.5f) * Vector2(Columns, Rows) * RoomSize;
            const auto isClear = [&](const BoxCollider* thing) {
                return glm::distance(FromAbove(thing->Object().Position()), spot) > 1.2f;
            };
            // With a search distance of 0 only a spot on the mesh itself will do, so that a walk
            // can end exactly there.
            if (std::ranges::all_of(_furniture, isClear) && mesh.NearestPoint(AtHeight(spot, 0), 0))
                return AtHeight(spot, 0);
        }
    }

    void Send(Walker& walker)
    {
        walker.goal = Anywhere();
        ASSERT_TRUE(walker.agent.SetDestination(walker.goal));
        ASSERT_EQ(walker.agent.Path().status, PathStatus::Complete);

        const std::vector<Vector3>& corners = walker.agent.Path().corners;
        float length = 0;
        for (size_t i = 1; i < corners.size(); ++i)
            length += glm::distance(corners[i - 1], corners[i]);
        const double turning = 0.15 * static_cast<double>(corners.size());
        // The slack pays for detours and sidesteps. 30 m with 10 corners at 3 m/s may take 14 +
        // 1.5 + 2 = 17.5 s.
        walker.due = Clock::GameTime() + 1.4 * length / walker.agent.Speed() + turning + 2;
    }

    void MoveSomeFurniture()
    {
        SceneObject& thing = _furniture[Random::Range(0, static_cast<int>(_furniture.size()))]->Object();
        thing.SetActive(!thing.IsActive());
    }

    // Members are initialised before the constructor's body runs, so `WallWithDoor` finds the
    // layer by its name.
    const LayerMask walls = LayerMask{0}.With(Layer::Define(8, "Walls"));

private:
    void WallWithDoor(Vector2 middle, Vector2 along)
    {
        const float door = Random::Range(-1.f, 1.f), half = RoomSize / 2;
        for (const auto& [from, to] : {std::pair(-half, door - 0.6f), std::pair(door + 0.6f, half)}) {
            const Vector2 size = glm::max(along * (to - from), Vector2(0.1f));
            Obstacle(middle + along * (from + to) / 2.f, size).Object().SetLayer(Layer::Named("Walls"));
        }
    }

    std::vector<BoxCollider*> _furniture;
};

TEST_P(NavAgentLongTest, ThousandsOfWalksArriveInTimeAndNoneCrossesAWall)
{
    std::vector<Walker> walkers;
    for (int i = 0; i < 100; ++i) {
        const Vector3 start = Anywhere();
        // With the goal at the start, the first round takes everybody for arrived and sends them
        // off; `due` is not read before that.
        walkers.push_back({Place<NavAgent>("Man", start), start, start});
        walkers.back().agent.SetSpeed(Random::Range(1.5f, 6.f));
    }

    std::array<Collider*, 1> buffer;
    for (int walks = 0; walks < 5000;) {
        for (Walker& walker : walkers) {
            const Vector3 position = walker.agent.Object().Position();
            const Vector3 step = position - walker.before;
            const auto place = [&] { return fmt::format("walk {} at ({}, {})", walks, position.x, position.z); };
            ASSERT_TRUE(physics.OverlapSphere(position + Axis::Up, 0.08f, buffer, walls).empty()) << place();
            // At 6 m/s and 20 frames a second a step is 0.3 m, three times a wall's thickness, so
            // the sphere alone could miss a crossing.
            ASSERT_FALSE(physics.Raycast(walker.before + Axis::Up, step, glm::length(step), walls)) << place();
            walker.before = position;

            if (walker.agent.HasPath()) {
                ASSERT_LT(Clock::GameTime(), walker.due) << place();
            } else {
                ASSERT_THAT(position, IsNear(walker.goal, 1e-3)) << place();
                // An ASSERT in `Send` leaves only `Send`; this ends the test as well.
                ASSERT_NO_FATAL_FAILURE(Send(walker));
                ++walks;
            }
        }
        // Scaled by the frame's length, this makes about one change in two seconds at any frame
        // rate.
        if (Random::Value() < GetParam() / 2)
            MoveSomeFurniture();
        loop.SimulateFrame(GetParam());
    }
}

INSTANTIATE_TEST_SUITE_P(, NavAgentLongTest, testing::Values(1 / 144.0, 1 / 60.0, 1 / 20.0));

} // namespace
} // namespace Engine
