/*
 * Runs the marker with half-second tweens and checks that the last call decides how it ends, even
 * when it interrupts the opposite tween.
 */
#include "Game/Prison/Rooms/Needs/NeedsRoomBlockedMarkerView.h"

#include "Game/World/Characters/CharacterFixture.h"

namespace Game {
namespace {

using NeedsRoomBlockedMarkerViewTest = CharacterFixture;

TEST_F(NeedsRoomBlockedMarkerViewTest, ItEndsAsItWasLastTold)
{
    SceneObject& object = Add(R"({"NeedsRoomBlockedMarkerView": {"showDuration": 0.5, "hideDuration": 0.5}})");
    auto& marker = object.GetComponent<NeedsRoomBlockedMarkerView>();

    marker.ShowAppear();
    EXPECT_EQ(object.LocalScale(), Vector3(1, 0, 1));
    marker.ShowDisappear();
    RunSeconds(1);
    EXPECT_FALSE(object.IsActive());

    marker.ShowAppear();
    marker.ShowDisappear();
    // After 0.2 of 0.5 seconds the sinking is still under way, so its switch-off must not follow.
    RunSeconds(0.2);
    marker.ShowAppear();
    RunSeconds(1);
    EXPECT_TRUE(object.IsActive());
    EXPECT_EQ(object.LocalScale(), Vector3(1));
}

} // namespace
} // namespace Game
