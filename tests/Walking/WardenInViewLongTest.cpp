#include "Engine/Canvas/Canvas.h"
#include "Engine/Core/ScopeExit.h"
#include "Engine/Navigation/NavMesh.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Render/Camera.h"
#include "Engine/Render/CameraRig.h"
#include "Engine/Render/DrawList.h"
#include "Engine/Render/ModelView.h"
#include "Engine/Render/Renderer.h"
#include "Engine/Window/Screen.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Sections/TutorialContent.h"
#include "Game/Keys/TutorialLines.h"
#include "Game/Prison/Prisoners/PrisonerView.h"
#include "Game/Prison/Tools/BoosterPlaceEntity.h"
#include "Game/World/Player/PlayerView.h"
#include "Game/World/Stages/CurrencyReceiverView.h"
#include "Support/ExpeditionFixture.h"

namespace Game {
namespace {

/// Looks all over a level for places where things in the world hide the warden. The same frame is drawn twice, once
/// with him all black and once all white: what differs is what shows of him.
class WardenInViewLongTest : public ExpeditionFixture {
protected:
    WardenInViewLongTest() { DrawOffscreen(); }

    void ExpectHimInView()
    {
        const ScopeExit restore([] { Screen::SetSize(Screen::DefaultWidth, Screen::DefaultHeight); });
        Screen::SetSize(Screen::DefaultWidth / 2, Screen::DefaultHeight / 2);
        Renderer::Current().SetQuality({.shadows = ShadowKind::None, .samples = 1}); // only the outlines count

        // These open popups that can't be declined.
        const auto switchOff = [](const auto& spots) {
            for (const auto* spot : spots)
                spot->Object().template GetComponent<Collider>().SetEnabled(false);
        };
        switchOff(Scene::Current().FindComponents<BoosterPlaceView>());
        switchOff(Scene::Current().FindComponents<CurrencyReceiverView>());
        PutWardenAt(Level().PlayerStartPosition);
        _toCamera = Camera::Main().Object().Position() - Warden().Object().Position();
        const double inTheOpen = ShownPixels();
        // A gatepost or the rim of the fog hide a little more than half of him, for a step.
        constexpr double Enough = 0.39;
        std::vector<std::string> faults;
        for (const Vector3& place : PlacesBehindSomething()) {
            StandAt(place);
            if (const double share = ShownPixels() / inTheOpen; share < Enough) {
                faults.push_back(fmt::format("{:.0f} % at {}, {}", 100 * share, place.x, place.z));
                TakePicture(fmt::format("{}_{}_{}", Level().Id, place.x, place.z));
            }
        }
        EXPECT_THAT(faults, testing::IsEmpty()) << Level().Id;
    }

    const std::vector<TutorialChapter>& Chapters() const
    {
        return Resolve<TutorialContent>().Lines.at(TutorialLines::Main).Chapters;
    }

private:
    /// On a grid over all the open ground, but only where something new has come before him since the last time.
    std::vector<Vector3> PlacesBehindSomething()
    {
        constexpr int Reach = 80;
        const AreaMask openGround = NavMesh::Current().MaskOf(NavMesh::DefaultArea);
        const Vector3 start = Level().PlayerStartPosition;
        NavPath path;
        std::vector<Vector3> places;
        for (float x = -Reach; x <= Reach; ++x)
            for (float z = -Reach; z <= Reach; z += 0.5f) // walls run along streets, and he along them
                if (NavMesh::Current().NearestPoint({x, 0, z}, 0.05f, openGround) &&
                    NavMesh::Current().FindPath(start, {x, 0, z}, path, openGround) == PathStatus::Complete &&
                    IsBehindSomethingNew({x, 0, z}))
                    places.emplace_back(x, 0, z);
        return places;
    }

    /// Whether the box around some mesh lies between his belt and the camera.
    bool IsBehindSomethingNew(Vector3 place)
    {
        bool isNew = false;
        const Vector3 belt = place + Axis::Up * 0.6f;
        Camera& camera = Camera::Main();
        camera.Object().SetPosition(place + _toCamera);
        _seen.Collect(Views(camera, Axis::Up, 1024), camera.CullingMask());
        for (const MeshBatches::Batch& batch : _seen.solid.Batches()) {
            for (const MeshInstance& copy : batch.instances) {
                const Bounds box = batch.mesh->GetBounds().Transformed(glm::transpose(Matrix(copy.place)));
                if (!Crosses(box, belt))
                    continue;
                const Vector3 corner = glm::round(box.Max() * 5.f); // much of it sways
                isNew |= _covers.emplace(place.x, place.z, corner.x, corner.y, corner.z).second;
            }
        }
        return isNew;
    }

    bool Crosses(const Bounds& box, Vector3 belt) const
    {
        const Vector3 toNear = (box.Min() - belt) / _toCamera, toFar = (box.Max() - belt) / _toCamera;
        const float enter = std::max(toNear.y, toFar.z), leave = std::min(toFar.y, toNear.z); // it looks north and down
        return std::abs(belt.x - box.center.x) < box.size.x / 2 && std::max(enter, 0.f) < leave;
    }

    void StandAt(Vector3 place)
    {
        Warden().Object().SetPose({place, {}});
        RunSeconds(0.6);
        if (FindObjectOrNull("CloseButton")) { // some places open a popup, in which time stands still
            Tap("CloseButton");
            RunSeconds(0.6);
        }
        FindOrNull<CameraRig>()->Cut();
    }

    double ShownPixels()
    {
        std::vector<Component*> passing; // bubbles and prisoners: the next moment he is in view again
        std::ranges::copy(Scene::Current().FindComponents<Canvas>(), std::back_inserter(passing));
        for (const PrisonerView* prisoner : Scene::Current().FindComponents<PrisonerView>())
            std::ranges::copy(prisoner->Object().GetComponentsInChildren<ModelView>(), std::back_inserter(passing));
        const auto show = [&](bool on) { std::ranges::for_each(passing, [on](auto* c) { c->SetEnabled(on); }); };
        show(false);
        const Bitmap white = PictureOfHimIn({1, 1, 1, 1}), black = PictureOfHimIn({0, 0, 0, 1});
        show(true);

        int sum = 0;
        for (size_t green = 1; green < white.Bytes().size(); green += 4)
            sum += std::abs(white.Bytes()[green] - black.Bytes()[green]);
        return sum / 255.0;
    }

    Bitmap PictureOfHimIn(Color color)
    {
        const auto paint = [this](Color cover) {
            for (ModelView* model : Warden().Object().GetComponentsInChildren<ModelView>())
                model->SetFlash(cover);
        };
        paint(color);
        Bitmap picture = Renderer::Current().TakePicture();
        paint({1, 1, 1, 0});
        return picture;
    }

    DrawList _seen;
    /// What has stood before him so far, and where.
    std::set<std::tuple<float, float, float, float, float>> _covers;
    Vector3 _toCamera;
};

TEST_F(WardenInViewLongTest, InThePrisonWhereverAChapterEnds)
{
    SetRemoteConfig(R"({"game_settings": {"OffersAvailability": {}}})");
    StartAndLoad();
    for (size_t chapter = 0; chapter < Chapters().size(); ++chapter) {
        SCOPED_TRACE(fmt::format("chapter {}", chapter + 1));
        const auto& segments = Chapters().at(chapter).Segments;
        const bool isLast = chapter + 1 == Chapters().size();
        SkipTutorialThrough(segments.at(segments.size() - (isLast ? 2 : 1)).SaveId()); // the very last never ends
        RunFrames();
        Restart();
        ExpectHimInView();
    }
}

TEST_F(WardenInViewLongTest, OnEveryExpedition)
{
    StartAsTraveller();
    for (int number = 1; number <= 11; ++number) {
        GoTo(fmt::format("Expedition_{}", number));
        ExpectHimInView();
    }
}

} // namespace
} // namespace Game
