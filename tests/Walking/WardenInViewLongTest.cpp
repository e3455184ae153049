#include "Engine/Canvas/Canvas.h"
#include "Engine/Core/ScopeExit.h"
#include "Engine/Navigation/NavMesh.h"
#include "Engine/Render/Camera.h"
#include "Engine/Render/CameraRig.h"
#include "Engine/Render/DrawList.h"
#include "Engine/Render/ModelView.h"
#include "Engine/Render/Renderer.h"
#include "Engine/Window/Screen.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Sections/TutorialContent.h"
#include "Game/Keys/TutorialLines.h"
#include "Game/Prison/Tools/BoosterPlaceEntity.h"
#include "Game/World/Player/PlayerView.h"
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

        // Their popups can't be declined.
        for (BoosterPlaceView* booster : Scene::Current().FindComponents<BoosterPlaceView>())
            booster->Object().SetActive(false);
        PutWardenAt(Level().PlayerStartPosition);
        _toCamera = Camera::Main().Object().Position() - Warden().Object().Position();
        const double inTheOpen = ShownPixels();
        std::vector<std::string> faults;
        for (const Vector3& place : PlacesBehindSomething()) {
            StandAt(place);
            if (const double share = ShownPixels() / inTheOpen; share < 0.5) {
                faults.push_back(fmt::format("{:.0f} % at {}, {}", 100 * share, place.x, place.z));
                TakePicture(fmt::format("{}_{}_{}", Level().Id, place.x, place.z));
            }
        }
        EXPECT_THAT(faults, testing::IsEmpty()) << Level().Id;
    }

private:
    /// On a grid over all the ground that one can walk on.
    std::vector<Vector3> PlacesBehindSomething()
    {
        constexpr int Reach = 80;
        std::vector<Vector3> places;
        for (int x = -Reach; x <= Reach; ++x)
            for (int z = -Reach; z <= Reach; ++z)
                if (NavMesh::Current().NearestPoint({x, 0, z}, 0.05f) && IsBehindSomething({x, 0, z}))
                    places.emplace_back(x, 0, z);
        return places;
    }

    /// Whether the box around some mesh lies between his chest and the camera.
    bool IsBehindSomething(Vector3 place)
    {
        const Vector3 chest = place + Axis::Up;
        Camera& camera = Camera::Main();
        camera.Object().SetPosition(place + _toCamera);
        _seen.Collect(Views(camera, Axis::Up, 1024), camera.CullingMask());
        for (const MeshBatches::Batch& batch : _seen.solid.Batches())
            for (const MeshInstance& copy : batch.instances)
                if (Crosses(batch.mesh->GetBounds().Transformed(glm::transpose(Matrix(copy.place))), chest))
                    return true;
        return false;
    }

    bool Crosses(const Bounds& box, Vector3 chest) const
    {
        const Vector3 toNear = (box.Min() - chest) / _toCamera, toFar = (box.Max() - chest) / _toCamera;
        const float enter = std::max(toNear.y, toFar.z), leave = std::min(toFar.y, toNear.z); // it looks north and down
        return std::abs(chest.x - box.center.x) < box.size.x / 2 && std::max(enter, 0.f) < leave;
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
        const auto canvases = Scene::Current().FindComponents<Canvas>();
        const auto show = [&](bool on) { std::ranges::for_each(canvases, [on](auto* c) { c->SetEnabled(on); }); };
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
    Vector3 _toCamera;
};

TEST_F(WardenInViewLongTest, InTheFinishedPrison)
{
    StartAndLoad();
    const auto segments = Resolve<TutorialContent>().Lines.at(TutorialLines::Main).Segments();
    SkipTutorialThrough(segments.at(segments.size() - 2)->SaveId()); // the last one never ends
    RunFrames();
    SetRemoteConfig(R"({"game_settings": {"OffersAvailability": {}}})");
    Restart();
    ExpectHimInView();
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
