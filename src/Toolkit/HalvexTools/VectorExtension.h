#pragma once

#include "Engine/Core/Math.h"

/// Each gives a changed copy.
namespace HalvexTools::VectorExtension {

[[nodiscard]] inline Engine::Vector3 SetX(Engine::Vector3 vector, float x)
{
    return {x, vector.y, vector.z};
}

[[nodiscard]] inline Engine::Vector3 SetY(Engine::Vector3 vector, float y)
{
    return {vector.x, y, vector.z};
}

[[nodiscard]] inline Engine::Vector3 SetZ(Engine::Vector3 vector, float z)
{
    return {vector.x, vector.y, z};
}

[[nodiscard]] inline Engine::Vector2 SetX(Engine::Vector2 vector, float x)
{
    return {x, vector.y};
}

[[nodiscard]] inline Engine::Vector2 SetY(Engine::Vector2 vector, float y)
{
    return {vector.x, y};
}

[[nodiscard]] inline Engine::Vector2 ToVector2(Engine::Vector3 vector)
{
    return {vector.x, vector.y};
}

[[nodiscard]] inline Engine::Vector3 ToVector3(Engine::Vector2 vector)
{
    return {vector.x, vector.y, 0};
}

} // namespace HalvexTools::VectorExtension
