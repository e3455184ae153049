/*
 * Builds small scenes of grounds and obstacles and compares the mesh's answers with their
 * geometry. Queries follow the changes directly, without BakeChanges, so the tests also show that
 * a query takes up what is pending. Where the grid of 0.1 m cells rounds an edge, points are
 * compared with a tolerance.
 */
#include "Engine/Navigation/NavigationTest.h"

namespace Engine {
namespace {

class NavMeshTest : public NavigationTest {
public:
    PathStatus Across(AreaMask areas = {}) { return mesh.FindPath({-5, 0, -5}, {-5, 0, 5}, path, areas); }
    bool IsOpen(Vector3 point) { return mesh.NearestPoint(point, 0.01f).has_value(); }

    NavPath path;
};

TEST_F(NavMeshTest, APathBendsOnlyWhereSomethingStands)
{
    TwoRooms();
    EXPECT_EQ(mesh.FindPath({-9, 0, -8}, {8, 1, -2}, path), PathStatus::Complete);
    EXPECT_THAT(path.corners, testing::ElementsAre(Vector3(-9, 0, -8), Vector3(8, 0, -2)));

    EXPECT_EQ(Across(), PathStatus::Complete);
    ASSERT_EQ(path.corners.size(), 4u);
    // The wall ends at x = -2.8 + 7.2 = 4.4 and reaches 0.1 m to either side of z = 0. The
    // walker's 0.25 m moves that corner to (4.65, -0.35).
    EXPECT_THAT(path.corners[1], IsNear(Vector3(4.65, 0, -0.35), 0.15));

    EXPECT_EQ(mesh.FindPath({}, {50, 0, 0}, path), PathStatus::None);
    EXPECT_TRUE(path.corners.empty());
}

TEST_F(NavMeshTest, AnObstacleFollowsItsColliderAtOnce)
{
    TwoRooms();
    const std::pair<const char*, void (*)(BoxCollider&)> openings[] = {
        {"destroyed", [](BoxCollider& door) { door.Object().Destroy(); }},
        {"deactivated", [](BoxCollider& door) { door.Object().SetActive(false); }},
        {"collider disabled", [](BoxCollider& door) { door.SetEnabled(false); }},
        {"made a trigger", [](BoxCollider& door) { door.SetTrigger(true); }},
        {"lifted",
         [](BoxCollider& door) {
             door.Object().SetPosition({5, 3, 0});
         }},
        {"moved",
         [](BoxCollider& door) {
             // This brings the door's centre to x = 3, so it covers 2.4 to 3.6, where the wall
             // stands anyway.
             door.SetCenter({-2, 0, 0});
         }},
    };
    for (const auto& [name, open] : openings) {
        SCOPED_TRACE(name);
        BoxCollider& door = CloseTheDoor();
        EXPECT_EQ(Across(), PathStatus::Partial);
        EXPECT_LT(path.corners.back().z, 0);

        open(door);
        EXPECT_EQ(Across(), PathStatus::Complete);
    }
}

TEST_F(NavMeshTest, AnObstacleMayHaveATurnedBoxOfItsOwn)
{
    Ground({}, {20, 20});
    auto& blocker = Place<NavObstacle>("Blocker", {});
    blocker.SetSize({0.5f, 1, 8});
    blocker.Object().SetRotation(AngleAxis(45, Axis::Up));

    // Both points are 2.83 m from the centre: this one along the turned box, which reaches 4 m,
    // the other across it, where 0.25 + 0.25 m are closed.
    EXPECT_FALSE(IsOpen({2, 0, 2}));
    EXPECT_TRUE(IsOpen({2, 0, -2}));
}

TEST_F(NavMeshTest, TheNearestPointIsWithinTheDistance)
{
    EXPECT_FALSE(mesh.NearestPoint({}, NavMesh::AnyDistance));
    Ground({}, {20, 20});

    // The ground's corner is 3 and 4 m off, thus 5 m in a straight line. A square that reaches 4.8
    // m would still hold it.
    EXPECT_FALSE(mesh.NearestPoint({13, 0, 14}, 4.8f));
    EXPECT_THAT(mesh.NearestPoint({13, 0, 14}, 5.2f).value(), IsNear(Vector3(10, 0, 10), 0.1));
    EXPECT_THAT(mesh.NearestPoint({-200, 0, 3}, NavMesh::AnyDistance).value(), IsNear(Vector3(-10, 0, 3), 0.1));
}

TEST_F(NavMeshTest, GroundThatCannotFitIsRefusedAndTheRestIsBaked)
{
    Ground({}, {20, 20});
    Ground({}, {20'000, 20'000});
    Ground({1e12f, 0}, {2, 2});
    Ground({}, {NAN, 2});

    EXPECT_TRUE(IsOpen({2, 0, 2}));
    EXPECT_FALSE(IsOpen({20, 0, 2}));
    EXPECT_EQ(log.Take("Up to 400 m a side would fit"), 3);
}

TEST_F(NavMeshTest, AMaskKeepsToItsAreas)
{
    mesh.DefineArea("Road");
    Ground({}, {20, 20});
    Ground({}, {20, 2}).SetArea("Road");

    EXPECT_EQ(Across(), PathStatus::Complete);
    EXPECT_EQ(Across(mesh.MaskOf("Navigation")), PathStatus::Partial);
    EXPECT_THAT(mesh.NearestPoint({3, 0, 5}, 9, mesh.MaskOf("Road")).value(), IsNear(Vector3(3, 0, 1), 0.1));
    // The misspelling is meant: the error has to name an area that exists.
    EXPECT_THAT(ErrorOf([&] { mesh.MaskOf("Raod"); }), testing::HasSubstr("Road"));
}

} // namespace
} // namespace Engine
