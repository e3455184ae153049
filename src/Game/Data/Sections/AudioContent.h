#pragma once

#include "Game/Base/Prelude.h"
#include "Toolkit/AssetResources/AssetLink.h"

#include <boost/describe.hpp>

#include <map>
#include <string>
#include <vector>

namespace Engine {
class AudioClip;
}

namespace Game {

enum class SoundLoopType { NoLoop, LoopFromBeginning, LoopFromRandomPlace };
BOOST_DESCRIBE_ENUM(SoundLoopType, NoLoop, LoopFromBeginning, LoopFromRandomPlace)

struct MusicContent {
    /// Played one after the other, starting with any.
    std::vector<AssetLink<AudioClip>> Clips;
    float Volume = 1;
};
BOOST_DESCRIBE_STRUCT(MusicContent, (), (Clips, Volume))

struct SoundContent {
    /// Each play picks one by chance.
    std::vector<AssetLink<AudioClip>> Clips;
    float Volume = 1;
    SoundLoopType LoopType = SoundLoopType::NoLoop;
    /// A play that comes sooner than this after the last one is dropped.
    float ThrottleSeconds = 0;
    /// So is a play while this many are sounding.
    int MaxSoundsCount = 10;
    bool Is3D = false;
    /// Where a sound with a place is no longer heard.
    float MaxDistance = 12.5;
};
BOOST_DESCRIBE_STRUCT(SoundContent, (), (Clips, Volume, LoopType, ThrottleSeconds, MaxSoundsCount, Is3D, MaxDistance))

/// The section "Audio". Code names its keys through the tables `Music`, `Sounds` and `Ambient`.
struct AudioContent {
    std::map<std::string, MusicContent> Music;
    std::map<std::string, SoundContent> Sounds;
    std::map<std::string, SoundContent> Ambient;
};
BOOST_DESCRIBE_STRUCT(AudioContent, (), (Music, Sounds, Ambient))

} // namespace Game
