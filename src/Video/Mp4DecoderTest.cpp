/*
 * Plays generated videos in a `VideoPlayer` on a canvas and checks the rendered pixels and the
 * reported errors. The fixture wires up canvas, renderer and decoder and collects the player's
 * messages; a test writes bytes to a file, plays it and lets simulated time pass.
 */
#include "Video/Mp4Decoder.h"

#include "Engine/Canvas/CanvasComponents.h"
#include "Engine/Canvas/CanvasSystem.h"
#include "Engine/Canvas/VideoPlayer.h"
#include "Engine/CanvasPass/CanvasPass.h"
#include "Engine/Core/Files.h"
#include "Engine/Core/Random.h"
#include "Engine/Input/Input.h"
#include "Engine/Render/PictureTest.h"
#include "Engine/Render/Renderer.h"
#include "Engine/Scene/Template.h"
#include "Video/FakeVideoFile.h"

namespace Video {
namespace {

using namespace Engine;
using testing::HasSubstr;

/// The player fills a green screen of 180 by 320 pixels.
struct Mp4DecoderTest : PictureTest {
    Mp4DecoderTest()
    {
        RegisterCanvasComponents();
        Start<Input>();
        Start<CanvasPass>(renderer, Start<CanvasSystem>());
        Start<Mp4Decoder>();
        WriteContent("templates/Cinema.json",
                     R"({"Canvas": {}, "Image": {"color": "00FF00"}, "children": {"Film": {"VideoPlayer": {}}}})");
        player = Instantiate<VideoPlayer>(owner, "Cinema");
        player->OnError().Subscribe(owner, [this](const std::string& message) { errors.push_back(message); });
    }

    // Uses one file name throughout, which the expected error message contains.
    void Play(std::string_view bytes)
    {
        WriteFile(Folder() / "film.mp4", bytes);
        player->SetFile(Folder() / "film.mp4");
        player->Play();
    }

    Ref<VideoPlayer> player;
    std::vector<std::string> errors;
};

TEST_F(Mp4DecoderTest, AVideoIsShownUprightInItsShapeAndAtItsPaceOverAndOver)
{
    // At twice as wide as high, the video is 180 by 90 in the middle of the screen, from y = 115
    // to 205 counted from the bottom. So 220 is above it, and 185 and 135 lie on either side of
    // its middle at 160.
    const Vector2 above(90, 220), upperHalf(90, 185), lowerHalf(90, 135);
    Play(FakeVideoFile());

    RunSeconds(0.4);
    const Bitmap early = renderer.TakePicture();
    EXPECT_THAT(PixelAt(early, above), IsNear({0, 255, 0}));
    EXPECT_THAT(PixelAt(early, upperHalf), IsNear({255, 0, 0}));
    EXPECT_THAT(PixelAt(early, lowerHalf), IsNear({0, 0, 0}));

    // At 0.6 seconds the second half has begun, which is blue. At 1.2 the video has started over
    // and is red again.
    RunSeconds(0.2);
    EXPECT_THAT(PixelAt(renderer.TakePicture(), upperHalf), IsNear({0, 0, 255}));
    RunSeconds(0.6);
    EXPECT_THAT(PixelAt(renderer.TakePicture(), upperHalf), IsNear({255, 0, 0}));

    player->Stop();
    EXPECT_THAT(PixelAt(renderer.TakePicture(), upperHalf), IsNear({0, 255, 0}));
    EXPECT_THAT(errors, testing::IsEmpty());
}

TEST_F(Mp4DecoderTest, WhatIsNoWholeMp4FileIsAnError)
{
    const std::string video = FakeVideoFile();
    WriteFile(Folder() / "other.mp4", video);
    // A text that refers to a playable video next to it. Since that file exists, the error can
    // only come from the text not being MP4.
    const std::string playlist = "ffconcat version 1.0\nfile other.mp4\n";
    // Half a video lacks the index, which is written at its end.
    for (const std::string& bytes : {std::string(), video.substr(0, video.size() / 2), playlist}) {
        Play(bytes);
        EXPECT_FALSE(player->IsPlaying());
        // Emptying the list lets each round count its own errors alone.
        EXPECT_THAT(std::exchange(errors, {}), testing::ElementsAre(HasSubstr("film.mp4' can't be played")));
    }
}

TEST_F(Mp4DecoderTest, ADamagedVideoEitherPlaysOnOrStopsWithOneError)
{
    const std::string video = FakeVideoFile();
    for (int round = 0; round < 60; ++round) {
        std::string damaged = video;
        for (int hit = 0; hit < 8; ++hit)
            damaged[Random::Range(0, static_cast<int>(video.size()))] = static_cast<char>(Random::Range(0, 256));
        Play(damaged);
        // Four steps of 0.3 seconds go past the video's one second, so that starting over is tried
        // on damaged data too.
        for (int step = 0; step < 4; ++step)
            loop.SimulateFrame(0.3);
        // A player that still plays must have reported nothing, and one that has stopped at most
        // one error. The round is printed on failure.
        EXPECT_LE(std::exchange(errors, {}).size(), player->IsPlaying() ? 0u : 1u) << round;
    }
}

} // namespace
} // namespace Video
