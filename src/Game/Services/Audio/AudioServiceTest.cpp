/*
 * Runs the service with a real scene, tween system and audio engine. The fixture fills a small
 * content and records each source that starts, so the tests can count what was played and follow
 * its volume. They cover handles, the cap and throttle, fades, the playlist and muting.
 */
#include "Game/Services/Audio/AudioService.h"

#include "Engine/Animation/TweenSystem.h"
#include "Engine/Audio/Audio.h"
#include "Engine/Audio/AudioClip.h"
#include "Engine/Container/ContainerBuilder.h"
#include "Engine/Scene/Scene.h"
#include "Game/Data/Sections/AudioContent.h"
#include "Game/Services/Audio/AudioWrapper.h"
#include "Game/Services/Audio/StartIdleFinishComplexSound.h"
#include "Game/Services/Saves/SavesFixture.h"
#include "Game/Services/Settings/SettingsService.h"

namespace Game {
namespace {

const AssetLink<AudioClip> Show("sounds/effects/PopupShow.ogg");
const AssetLink<AudioClip> Hide("sounds/effects/PopupHide.ogg");

class AudioServiceTest : public SavesFixture {
public:
    AudioServiceTest()
    {
        Start<Scene>();
        Start<TweenSystem>();
        RegisterAudioComponents();
        RegisterGameAudioComponents();
        // Every start is noted, music as well as sounds; last goes null when its source is gone.
        Start<Audio>().OnPlayed().Subscribe(owner, [this](const AudioSource& source) {
            last = source;
            played.push_back(source.Clip()->Path());
        });

        content.Sounds["Single"] = {.Clips = {Show}, .MaxSoundsCount = 1};
        content.Sounds["Rare"] = {.Clips = {Show}, .ThrottleSeconds = 0.5f};
        content.Sounds["Empty"] = {};
        content.Ambient["Loop"] = {.Clips = {Show}, .Volume = 0.8f, .LoopType = SoundLoopType::LoopFromRandomPlace};
        content.Music["Theme"] = {.Clips = {Show, Hide}};
        // Comes last in the body, for it takes the mixers from the audio engine started above and
        // builds its entries from the keys filled in so far.
        audio.Initialize(content);
    }

    AudioContent content;
    // Declared before audio, whose initialiser needs it.
    SettingsService& settings = owner.AddDisposable(Make<SettingsService>(prefs));
    AudioService& audio = owner.AddDisposable(Make<AudioService>(settings));
    Ref<const AudioSource> last;
    std::vector<std::string> played;
};

TEST_F(AudioServiceTest, TheEndOfOneJobSilencesNoOther)
{
    ContainerBuilder builder;
    builder.Instance<IAudioService>(audio);
    owner.AddDisposable(builder.Build());
    content.Sounds["Work"] = {.Clips = {Show}, .LoopType = SoundLoopType::LoopFromBeginning};
    // Entries are built only here, so a key added after Initialize is unknown until the content is
    // set again.
    audio.SetContent(content);
    // The start and finish keys have no entry and play nothing, which leaves the loop as the one
    // sound of each job.
    const auto first = Make<StartIdleFinishComplexSound>("Unknown", "Work", "Unknown");
    const auto second = Make<StartIdleFinishComplexSound>("Unknown", "Work", "Unknown");
    first->Play();
    second->Play();
    RunSeconds(0.1);

    first->Stop();
    RunSeconds(0.1);
    EXPECT_TRUE(audio.IsSoundPlaying("Work"));
    second->Stop();
    RunSeconds(0.1);
    EXPECT_FALSE(audio.IsSoundPlaying("Work"));
}

TEST_F(AudioServiceTest, SoundsAreCappedAndThrottled)
{
    // Only the first "Single" plays: one key is unknown, one has no clips, and the last request
    // meets the cap of 1.
    for (const char* key : {"Unknown", "Empty", "Single", "Single"})
        audio.PlaySound(key);
    EXPECT_EQ(played.size(), 1u);
    RunUntil([&] { return !audio.IsSoundPlaying("Single"); }, 5);
    // The cap is free again once the sound has ended. The handle is a temporary, so it stops this
    // sound at once.
    EXPECT_TRUE(audio.PlaySoundDisposable("Single"));

    // The request that is dropped does not prolong the wait.
    for (const bool plays : {true, false, true}) {
        // The requests come at 0, 0.3 and 0.6 seconds. Were the dropped one counted, the third
        // would be only 0.3 after it and refused too.
        EXPECT_EQ(static_cast<bool>(audio.PlaySoundDisposable("Rare")), plays);
        RunSeconds(0.3);
    }
}

TEST_F(AudioServiceTest, AFadingSoundTurnsRoundWhereItIs)
{
    auto handle = audio.PlaySoundFadeDisposable("Loop", 1);
    RunSeconds(0.25);
    const float reached = last->Volume();
    EXPECT_THAT(reached, testing::AllOf(testing::Gt(0), testing::Lt(0.8)));

    handle.Reset();
    RunSeconds(0.5);
    // A fade that began again from full volume would, if linear, be at 0.4 by now, above the 0.2
    // that was reached in the first quarter.
    EXPECT_LT(last->Volume(), reached);
    // Makes 1.1 seconds since the reset, just past the fade of 1 second.
    RunSeconds(0.6);
    EXPECT_FALSE(audio.IsSoundPlaying("Loop"));
}

TEST_F(AudioServiceTest, TheMusicGoesRoundItsPlaylistUntilItIsReplaced)
{
    audio.PlayMusic("Theme");
    // Must leave the music alone, or the playlist would never get to its third clip.
    audio.StopAllSounds();
    RunUntil([&] { return played.size() == 3; });
    // The start is random, so the test compares the clips with each other instead of naming them.
    EXPECT_NE(played[0], played[1]);
    EXPECT_EQ(played[0], played[2]);

    EXPECT_THAT(ErrorOf([&] { audio.PlayMusic("Waltz"); }), testing::HasSubstr("Waltz"));
    // The old music is gone although the new key was refused.
    EXPECT_FALSE(last);
}

TEST_F(AudioServiceTest, EachSettingMutesItsOwnMixerOnly)
{
    audio.PlayMusic("Theme");
    // Kept aside, for the next sound that starts replaces last.
    const auto music = last;
    audio.PlaySound("Loop");
    const auto sound = last;

    settings.Switch(SettingsType::Sounds);
    // Just longer than the 0.2 seconds that a mixer takes to mute.
    RunSeconds(0.25);
    EXPECT_EQ(sound->Group()->Volume(), 0);
    EXPECT_EQ(music->Group()->Volume(), 1);
    EXPECT_TRUE(audio.IsSoundPlaying("Loop"));
}

} // namespace
} // namespace Game
