#include "Yard.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/Tweens.h"
#include "Engine/Audio/AudioSource.h"
#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/CanvasGroup.h"
#include "Engine/Canvas/PointerEvents.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Core/Files.h"
#include "Engine/Core/Random.h"
#include "Engine/Core/Waits.h"
#include "Engine/Navigation/NavAgent.h"
#include "Engine/Physics/CharacterController.h"
#include "Engine/Render/ModelView.h"
#include "Engine/Scene/Template.h"

namespace App {
namespace {

using namespace Engine;

/// A rectangle of floor tiles around its object.
class Paving final : public Component {
    void OnCreated() override
    {
        constexpr float Tile = 2;
        const Vector2 last = (_size - Tile) / 2.f;
        for (float x = -last.x; x <= last.x; x += Tile)
            for (float z = -last.y; z <= last.y; z += Tile) {
                SceneObject& tile = SceneObject::Create("Tile", &Object());
                tile.SetLocalPose({{x, 0, z}, Euler({0, 90 * Random::Range(0, 4), 0})});
                tile.AddComponent<ModelView>(_model);
            }
    }

    std::string _model;
    Vector2 _size;
    BOOST_DESCRIBE_CLASS(Paving, (Component), (), (), (_model, _size))
};

class YardPopup final : public Component {
    void OnCreated() override
    {
        Object().GetComponent<AudioSource>().Play();
        Group().SetAlpha(0);
        _window->SetAnchoredPosition({0, -600});
        Slide(0, 1, 0.3f, Ease::OutBack);
        _closeButton->OnClick().SubscribeOnce(*this, [this] { Close().Forget(); });
    }

    Task<> Close()
    {
        co_await Slide(-600, 0, 0.15f, Ease::InQuad);
        Object().Destroy();
    }

    Tween Slide(float height, float alpha, float seconds, Ease ease)
    {
        Tweens::Property<&CanvasGroup::Alpha, &CanvasGroup::SetAlpha>(Group(), alpha, 0.15f);
        return Tweens::Property<&RectTransform::AnchoredPosition, &RectTransform::SetAnchoredPosition>(
                   *_window, Tweens::Y, height, seconds)
            .SetEase(ease);
    }

    CanvasGroup& Group() { return Object().GetComponent<CanvasGroup>(); }

    Ref<RectTransform> _window;
    Ref<Button> _closeButton;
    BOOST_DESCRIBE_CLASS(YardPopup, (Component), (), (), (_window, _closeButton))
};

class YardView final : public Component {
    static constexpr float StickReach = 110;
    static constexpr float WardenSpeed = 4;

    void OnCreated() override
    {
        _pad->OnDown().Subscribe(*this, [this](const PointerEvent& event) {
            _stick->SetActive(true);
            _stick->SetPosition({event.position, 0});
            Steer(event.position);
        });
        _pad->OnDrag().Subscribe(*this, [this](const PointerEvent& event) { Steer(event.position); });
        _pad->OnUp().Subscribe(*this, [this](const PointerEvent&) {
            _stick->SetActive(false);
            _steering = {};
        });
        _plate->OnTriggerEnter.Subscribe(*this, [this](Collider&) { LightPlate({0.3f, 1, 0.35f}, 1.15f); });
        _plate->OnTriggerExit.Subscribe(*this, [this](Collider&) { LightPlate({}, 1); });
        _infoButton->OnClick().Subscribe(*this, [this] { Instantiate(*this, _popup, *_hud); });
        _nightButton->OnClick().Subscribe(*this, [this] {
            _night->SetActive(!_night->IsActive());
            _lantern->SetActive(_night->IsActive());
        });
        Stroll().Forget();
    }

    void Update() override
    {
        _velocity = MoveTowards(_velocity, _steering * WardenSpeed, 30 * Clock::Delta());
        _warden->Move(_velocity * Clock::Delta());
        SceneObject& warden = _warden->Object();
        if (_steering != Vector3())
            warden.SetRotation(RotateTowards(warden.Rotation(), LookRotation(_steering), 900 * Clock::Delta()));

        warden.GetComponent<Animator>().SetFloat("Speed", glm::length(_warden->Velocity()));
        _stroller->Object().GetComponent<Animator>().SetFloat("Speed", glm::length(_stroller->Velocity()));
    }

    void Steer(Vector2 finger)
    {
        const Vector3 pull = MoveTowards(Vector3(), _stick->InverseTransformPoint({finger, 0}), StickReach);
        _knob->SetAnchoredPosition(pull);
        _steering = Vector3(pull.x, 0, pull.y) / StickReach;
    }

    void LightPlate(Color tint, float scale)
    {
        Tweens::Property<&ModelView::Tint, &ModelView::SetTint>(*_plateModel, tint, 0.15f);
        Tweens::Scale(_plateModel->Object(), scale, 0.25f).SetEase(Ease::OutBack);
    }

    Task<> Stroll()
    {
        // The desk, the camera and a wall lie between these.
        const Vector3 stops[] = {{-2.2f, 0, 2.3f}, {-5.2f, 0, -1.5f}, {0.3f, 0, 5}, {-1, 0, -3.5f}};
        while (true)
            for (const Vector3& stop : stops) {
                _stroller->SetDestination(stop);
                co_await Until([this] { return !_stroller->HasPath(); });
                co_await Seconds(1);
            }
    }

    Ref<CharacterController> _warden;
    Ref<NavAgent> _stroller;
    Ref<Collider> _plate;
    Ref<ModelView> _plateModel;
    Ref<SceneObject> _hud;
    Ref<PointerEvents> _pad;
    Ref<SceneObject> _stick;
    Ref<RectTransform> _knob;
    Ref<Button> _infoButton;
    Ref<Button> _nightButton;
    Ref<SceneObject> _night;
    Ref<SceneObject> _lantern;
    std::shared_ptr<const Template> _popup;
    BOOST_DESCRIBE_CLASS(YardView, (Component), (), (),
                         (_warden, _stroller, _plate, _plateModel, _hud, _pad, _stick, _knob, _infoButton, _nightButton,
                          _night, _lantern, _popup))

    Vector3 _steering;
    Vector3 _velocity;
};

} // namespace

Owned<BaseDisposable> StartYard()
{
    RegisterComponent<Paving, YardPopup, YardView>();
    auto yard = Make<BaseDisposable>();
    Content::SetOverlay(ProgramFolder() / "yard-content");
    yard->AddCleanUp([] { Content::SetOverlay({}); });
    Instantiate(*yard, "Yard/Yard");
    return yard;
}

} // namespace App
