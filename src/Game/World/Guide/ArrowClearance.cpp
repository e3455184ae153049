/*
 * Takes the greatest height among the enabled spots that lie less than 0.7 from the place as seen
 * from above, so overlapping spots yield the tallest.
 */
#include "Game/World/Guide/ArrowClearance.h"

#include "Engine/Physics/Footprint.h"
#include "Engine/Scene/SceneObject.h"

namespace Game {

float ArrowClearance::HeightAt(Vector3 place)
{
    constexpr float Reach = 0.7f;
    float height = 0;
    Roster<ArrowClearance>::ForEach([&](const ArrowClearance& spot) {
        if (glm::distance(FromAbove(spot.Object().Position()), FromAbove(place)) < Reach)
            height = std::max(height, spot._height);
    });
    return height;
}

} // namespace Game
