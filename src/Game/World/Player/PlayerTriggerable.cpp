#include "Game/World/Player/PlayerTriggerable.h"

#include "Engine/Physics/Collider.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/World/Player/PlayerView.h"

namespace Game {

namespace {

template <class Shape>
Shape& ShapedAs(Collider& collider, std::string_view shapeName)
{
    if (auto* shaped = dynamic_cast<Shape*>(&collider))
        return *shaped;
    throw std::runtime_error(fmt::format("The trigger of {} must be a {}", collider.Object().Path(), shapeName));
}

} // namespace

void PlayerTriggerable::BuildView()
{
    if (std::exchange(_initialized, true))
        return;

    const auto tell = [this](bool inside) {
        return [this, inside](Collider& other) {
            if (other.Object().GetComponentOrNull<PlayerView>())
                _isTriggeredByPlayer.Emit(inside);
        };
    };
    TriggerCollider().OnTriggerEnter.Subscribe(*this, tell(true));
    TriggerCollider().OnTriggerExit.Subscribe(*this, tell(false));
}

void PlayerTriggerable::BuildView(Vector3 size, Vector3 center)
{
    ShapedAs<BoxCollider>(TriggerCollider(), "BoxCollider").SetSize(size);
    TriggerCollider().SetCenter(center);
    BuildView();
}

void PlayerTriggerable::BuildView(float radius, Vector3 center)
{
    ShapedAs<SphereCollider>(TriggerCollider(), "SphereCollider").SetRadius(radius);
    TriggerCollider().SetCenter(center);
    BuildView();
}

Collider& PlayerTriggerable::TriggerCollider() const
{
    return _triggerCollider ? *_triggerCollider : Object().GetComponent<Collider>();
}

} // namespace Game
