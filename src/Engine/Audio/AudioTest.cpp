/*
 * Tests sources, mixers and clips by the game's clock and the last mix, without an output. The
 * tests start sources, run frames, and compare times, gains and the number of voices with what the
 * clock predicts. Real content is used for most, and files written on the spot for the broken
 * cases.
 */
#include "Engine/Audio/Audio.h"

#include "Engine/Audio/SoundFile.h"
#include "Engine/Core/EngineTest.h"
#include "Engine/Core/Files.h"
#include "Engine/Scene/Scene.h"

namespace Engine {
namespace {

using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;

constexpr const char* Jingle = "sounds/effects/LevelUp.ogg";

class AudioTest : public EngineTest {
protected:
    // Each call makes another object, but the sources of one path share the clip.
    AudioSource& SourceOf(std::string_view clip)
    {
        auto& source = SceneObject::Create("Sound").AddComponent<AudioSource>();
        source.SetClip(clip);
        return source;
    }

    Scene& scene = Start<Scene>();
    Audio& audio = Start<Audio>();
};

// The time scale is 0 throughout, so a source that followed game time would never end. Each case
// starts the same source again after it has stopped by itself; starting at 0.5 s saves half a
// second, and pitch 2 halves the time.
TEST_F(AudioTest, WithoutADeviceAClipStillTakesItsTime)
{
    std::vector<std::string> played;
    audio.OnPlayed().Subscribe(owner, [&](const AudioSource& source) { played.push_back(source.Clip()->Path()); });
    Clock::SetTimeScale(0);
    AudioSource& source = SourceOf(Jingle);
    const float length = source.Clip()->Length();

    struct {
        float start, pitch, takes;
    } const cases[] = {{0, 1, length}, {0.5f, 1, length - 0.5f}, {0, 2, length / 2}};
    for (const auto& [start, pitch, takes] : cases) {
        const double began = Clock::RealTime();
        source.SetTime(start);
        source.SetPitch(pitch);
        source.Play();
        RunUntil([&] { return !source.IsPlaying(); });
        // The end is noticed only in a frame, hence the tolerance of one.
        EXPECT_NEAR(Clock::RealTime() - began, takes, FrameSeconds);
    }
    EXPECT_THAT(played, ElementsAre(Jingle, Jingle, Jingle));
}

TEST_F(AudioTest, ALoopGoesRoundUntilItsObjectIsSwitchedOffOrDestroyed)
{
    AudioSource& source = SourceOf(Jingle);
    source.SetLoop(true);
    source.Play();
    // A second `Play` begins anew and must not add a second voice; the count below would show it.
    source.Play();
    // Two rounds and half a second end at 0.5 s into the clip, if the loop loses nothing at its
    // seams.
    RunSeconds(source.Clip()->Length() * 2 + 0.5);
    EXPECT_NEAR(source.Time(), 0.5, FrameSeconds);
    EXPECT_EQ(audio.LastMix().voices.size(), 1u);

    // Switching the object off stops the source, and `Play` has no effect until it is active
    // again.
    source.Object().SetActive(false);
    source.Play();
    EXPECT_FALSE(source.IsPlaying());

    source.Object().SetActive(true);
    // The subscriber destroys the very source that it is told about, which the frames after that
    // must survive.
    audio.OnPlayed().Subscribe(owner, [](const AudioSource& played) { played.Object().Destroy(); });
    source.Play();
    RunFrames(2);
    EXPECT_TRUE(audio.LastMix().voices.empty());
}

// Only the two runs of 6 frames count: 12 frames at 60 a second are 0.2 s. The 5 seconds of either
// pause would show at once.
TEST_F(AudioTest, BothKindsOfPauseHoldTheTime)
{
    AudioSource& source = SourceOf(Jingle);
    source.Play();
    audio.SetPaused(true);
    RunSeconds(5);
    audio.SetPaused(false);
    RunFrames(6);

    loop.SetPaused(true);
    EXPECT_TRUE(audio.LastMix().paused);
    RunSeconds(5);
    loop.SetPaused(false);
    RunFrames(6);

    EXPECT_NEAR(source.Time(), 0.2, 1e-4);
    EXPECT_FALSE(audio.LastMix().paused);
}

// Halfway to mute the group is at 0.5, and 0.8 * 0.5 = 0.4. The way back starts there and not at
// 0, so its half is 0.75, and 0.8 * 0.75 = 0.6.
TEST_F(AudioTest, AMixerMovesBetweenSnapshotsFromWhereItIs)
{
    AudioMixer& mixer = audio.Mixer("sounds/mixers/Sound.json");
    AudioSource& source = SourceOf(Jingle);
    source.SetGroup(mixer.GetGroup("Master"));
    source.SetVolume(0.8f);
    source.Play();

    mixer.TransitionTo("mute", 0.2f);
    RunSeconds(0.1);
    EXPECT_NEAR(audio.LastMix().voices.at(0).gain, 0.4, 1e-4);
    mixer.TransitionTo("default", 0.2f);
    RunSeconds(0.1);
    EXPECT_NEAR(audio.LastMix().voices.at(0).gain, 0.6, 1e-4);

    // In no time the volume changes before any frame has run. The source then plays on, though the
    // mix no longer lists a voice that can't be heard.
    mixer.TransitionTo("mute", 0);
    EXPECT_EQ(mixer.GetGroup("Master").Volume(), 0);
    RunFrames();
    EXPECT_TRUE(source.IsPlaying());
    EXPECT_TRUE(audio.LastMix().voices.empty());
    // Both files have a group of this name, and muting one mixer must leave the other's alone.
    EXPECT_EQ(audio.Mixer("sounds/mixers/Music.json").GetGroup("Master").Volume(), 1);
}

// The cases are an unknown start, a group that one snapshot lacks, and a volume out of range.
// Every error must name the file too.
TEST_F(AudioTest, ABrokenMixerSaysWhatWouldFit)
{
    const std::pair<const char*, const char*> cases[] = {
        {R"({"StartSnapshot": "of", "Snapshots": {"on": {"A": 1}}})", "no snapshot 'of'. There is: on"},
        {R"({"StartSnapshot": "on", "Snapshots": {"on": {"A": 1}, "off": {"B": 0}}})", "'off' has no group 'A'"},
        {R"({"StartSnapshot": "on", "Snapshots": {"on": {"A": -80}}})", "0 to 1 would fit"},
    };
    for (const auto& [json, error] : cases) {
        WriteContent("Mixer.json", json);
        EXPECT_THAT(ErrorOf([&] { audio.Mixer("Mixer.json"); }), AllOf(HasSubstr("Mixer.json"), HasSubstr(error)));
    }
}

TEST_F(AudioTest, AMissingOrBrokenSoundIsSilenceAndOneWarning)
{
    WriteContent("sounds/Broken.ogg", "not a sound");
    for (const char* clip : {"sounds/effects/LevelUpp.ogg", "sounds/Broken.ogg"}) {
        // Three sources ask for the same bad path, yet one warning is to come of it. Looping is on
        // because a clip of no length must not go round for ever.
        for (int time = 0; time < 3; ++time) {
            AudioSource& source = SourceOf(clip);
            source.SetLoop(true);
            source.Play();
            RunFrames();
            EXPECT_FALSE(source.IsPlaying());
        }
        EXPECT_EQ(log.Take(clip), 1);
    }
}

// The length that loading finds is compared with that of a decoder opened separately on the same
// file.
TEST_F(AudioTest, EverySoundOfTheContentOpensAndIsAsLongAsItsDecoderSays)
{
    for (const std::string& path : Content::List("sounds")) {
        if (path.ends_with(".ogg")) {
            EXPECT_GT(AudioClip::Load(path)->Length(), 0) << path;
            EXPECT_EQ(AudioClip::Load(path)->Length(), SoundFile(Content::PathOf(path)).Seconds()) << path;
        }
    }
}

} // namespace
} // namespace Engine
