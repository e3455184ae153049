/*
 * Tests what is really heard, by letting OpenAL render into memory instead of a device. The
 * recorder plays each frame's mix and appends the samples to a tape, and the tests measure
 * loudness and pitch on it. Since each second of the test clips has its own tone, the pitch tells
 * the place in the clip.
 */
#include "Engine/Audio/Playback.h"

#include "Engine/Audio/Audio.h"
#include "Engine/Audio/AudioListener.h"
#include "Engine/Core/EngineTest.h"
#include "Engine/Core/Files.h"
#include "Engine/Scene/Scene.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/alext.h>

#include <numbers>

namespace Engine {
namespace {

constexpr int Rate = 48'000;

/// Lets OpenAL mix one frame's worth of samples after each frame, and keeps them.
class Recorder final : public IAudioOutput {
public:
    explicit Recorder(std::vector<Vector2>& tape) : _tape(tape) {}

    // At 48,000 samples a second and 60 frames, each frame adds 800 samples, so the tape runs as
    // fast as the game's clock.
    void Present(const Mix& mix) override
    {
        constexpr int frames = Rate / 60;
        _playback.Update(mix);
        _tape.resize(_tape.size() + frames);
        // The address is taken after the resize, which may have moved the tape.
        alcRenderSamplesSOFT(_device.get(), &_tape[_tape.size() - frames], frames);
        EXPECT_EQ(alGetError(), AL_NO_ERROR);
    }

private:
    std::vector<Vector2>& _tape;
    // Declared before the playback, so that it is open when the context is made and closed only
    // after that is gone.
    std::unique_ptr<ALCdevice, ALCboolean (*)(ALCdevice*)> _device{alcLoopbackOpenDeviceSOFT(nullptr), alcCloseDevice};
    Playback _playback{
        *_device,
        {ALC_FREQUENCY, Rate, ALC_FORMAT_CHANNELS_SOFT, ALC_STEREO_SOFT, ALC_FORMAT_TYPE_SOFT, ALC_FLOAT_SOFT}};
};

class PlaybackTest : public EngineTest {
protected:
    PlaybackTest()
    {
        Start<Scene>();
        Start<Audio>(std::make_unique<Recorder>(tape));
    }

    /// A tone that is 100 Hz higher in each second, so that one can hear where in the clip it is.
    AudioSource& SourceOfScale(int seconds)
    {
        std::vector<float> samples(seconds * Rate);
        // `index / Rate` is a division of integers, the number of whole seconds: 100 Hz in the
        // first second, 400 Hz in the fourth. Each second holds whole waves, so the tones join
        // without a click.
        for (int index = 0; index < std::ssize(samples); ++index)
            samples[index] = 0.5 * std::sin(2 * std::numbers::pi * 100 * (index / Rate + 1) * index / Rate);

        const std::string name = fmt::format("Scale{}.wav", seconds);
        WriteContent(name, "");
        SF_INFO info{.samplerate = Rate, .channels = 1, .format = SF_FORMAT_WAV | SF_FORMAT_FLOAT};
        SNDFILE* file = sf_open(Content::PathOf(name).c_str(), SFM_WRITE, &info);
        sf_write_float(file, samples.data(), std::ssize(samples));
        // Closed before the clip is loaded, which needs the finished file to find the length.
        sf_close(file);

        auto& source = SceneObject::Create("Sound").AddComponent<AudioSource>();
        source.SetClip(name);
        return source;
    }

    /// Lets a change settle for 0.1 s, then records 0.2 s.
    void Listen()
    {
        RunSeconds(0.1);
        tape.clear();
        RunSeconds(0.2);
    }

    /// Left and right.
    Vector2 Loudness()
    {
        // The root of the mean square, for each ear by itself.
        Listen();
        Vector2 energy;
        for (const Vector2& sample : tape)
            energy += sample * sample;
        return glm::sqrt(energy / static_cast<float>(tape.size()));
    }

    /// To the nearest 100.
    int Hertz()
    {
        Listen();
        // Counts how often the left ear's wave rises past 0.01 in 0.2 s; times 5, that is Hertz.
        // 79 rises make 395, which rounds to 400. Silence gives 0.
        int rises = 0;
        for (size_t index = 1; index < tape.size(); ++index)
            rises += tape[index - 1].x < 0.01f && tape[index].x >= 0.01f;
        return (rises * 5 + 50) / 100 * 100;
    }

    std::vector<Vector2> tape;
};

TEST_F(PlaybackTest, SoundsComeFromTheirSideAndFadeWithDistance)
{
    SceneObject& ears = SceneObject::Create("Ears");
    ears.AddComponent<AudioListener>();
    ears.SetPosition({20, 0, 20});
    AudioSource& source = SourceOfScale(1);
    source.SetLoop(true);
    source.SetMaxDistance(11);
    source.Play();

    const Vector2 flat = Loudness();
    EXPECT_GT(flat.x, 0.15);
    EXPECT_NEAR(flat.x, flat.y, 0.001);

    // The source is still at the origin, some 28 m from the ears and beyond its maximum of 11, so
    // blending it fully into space silences it.
    source.SetSpatialBlend(1);
    EXPECT_NEAR(Loudness().x, 0, 1e-4);

    // Straight ahead at 6 m, the loudness is (11 - 6) / (11 - 1), a half, and equal for both ears.
    source.Object().SetPosition({20, 0, 26});
    EXPECT_NEAR(Loudness().x, flat.x / 2, 0.005);

    // Now 6 m to the right, where the pan is 1. The left ear must still hear a little.
    source.Object().SetPosition({26, 0, 20});
    const Vector2 facingNorth = Loudness();
    EXPECT_GT(facingNorth.y, 2 * facingNorth.x);
    EXPECT_GT(facingNorth.x, 0.005);

    // With the listener turned round, the same place is on the left.
    ears.SetRotation(Euler({0, 180, 0}));
    const Vector2 facingSouth = Loudness();
    EXPECT_GT(facingSouth.x, 2 * facingSouth.y);
}

TEST_F(PlaybackTest, KeptAndStreamedClipsAreHeardWhereTheClockHasThem)
{
    // The first clip is below the 8 seconds from which clips are streamed, the second above, so
    // both ways of playing are covered.
    for (const int seconds : {4, 9}) {
        SCOPED_TRACE(seconds);
        AudioSource& source = SourceOfScale(seconds);
        source.SetLoop(true);
        // It starts unheard, two seconds before the end. A second later it is turned up, and must
        // join in with the last second's tone, not with the one where it began.
        source.SetVolume(0);
        source.SetTime(seconds - 2);
        source.Play();
        RunSeconds(1);
        source.SetVolume(1);
        EXPECT_EQ(Hertz(), seconds * 100);

        // `Hertz` took 0.3 s, so another 0.7 s reaches the end, and the loop is back in its first
        // second.
        RunSeconds(0.7);
        EXPECT_EQ(Hertz(), 100);

        Audio::Current().SetPaused(true);
        RunSeconds(2);
        EXPECT_EQ(Hertz(), 0);
        Audio::Current().SetPaused(false);
        EXPECT_EQ(Hertz(), 100);

        source.SetTime(2);
        source.SetPitch(2);
        // The third second has 300 Hz, and pitch 2 doubles it. The 0.3 s of listening cover 0.6 s
        // of the clip, so the tone doesn't change meanwhile.
        EXPECT_EQ(Hertz(), 600);

        source.Object().Destroy();
        EXPECT_EQ(Hertz(), 0);
    }
}

TEST_F(PlaybackTest, AClipIsHeardWholeAndOnce)
{
    for (const int seconds : {1, 9}) {
        SCOPED_TRACE(seconds);
        AudioSource& source = SourceOfScale(seconds);
        tape.clear();
        source.Play();
        // The extra second would catch a clip that goes on or begins again.
        RunSeconds(seconds + 1);

        // A wave is near zero for a few samples even while it sounds, which the 3 percent allow
        // for.
        const auto sounding = std::ranges::count_if(tape, [](Vector2 sample) { return std::abs(sample.x) > 1e-3f; });
        EXPECT_NEAR(static_cast<double>(sounding) / Rate, seconds, 0.03 * seconds);
    }
}

} // namespace
} // namespace Engine
