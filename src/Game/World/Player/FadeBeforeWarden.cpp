#include "Game/World/Player/FadeBeforeWarden.h"

#include "Engine/Core/Clock.h"
#include "Engine/Render/Camera.h"
#include "Engine/Render/ModelView.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/World/Player/PlayerService.h"

namespace Game {

namespace {

// Anything fainter casts no shadow.
constexpr float FadedOpacity = 0.5f;
constexpr float OpacityASecond = 2.5f;
constexpr float WardensChestHeight = 1;

} // namespace

void FadeBeforeWarden::OnCreated()
{
    _model = Object().GetComponent<ModelView>();
}

void FadeBeforeWarden::LateUpdate()
{
    const Color tint = _model->Tint();
    const float goal = HidesWarden() ? FadedOpacity : 1;
    _model->SetTint(tint.WithAlpha(MoveTowards(tint.a, goal, OpacityASecond * Clock::Delta())));
}

bool FadeBeforeWarden::HidesWarden() const
{
    const Camera* camera = Camera::MainOrNull();
    if (!camera)
        return false;

    // The camera looks north, so the model counts as an upright board through its middle.
    const Bounds box = _model->WorldBounds();
    const Vector3 eye = camera->Object().Position();
    const Vector3 chest = _player->FollowedPosition() + Axis::Up * WardensChestHeight;
    if (eye.z >= box.center.z || chest.z <= box.center.z)
        return false;
    const Vector3 crossing = Lerp(eye, chest, InverseLerp(eye.z, chest.z, box.center.z));
    return std::abs(crossing.x - box.center.x) < box.size.x / 2 && crossing.y < box.Max().y;
}

} // namespace Game
