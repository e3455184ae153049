#pragma once

#include "Game/Data/Sections/PrisonersSkinsContent.h"
#include "Game/Data/Values/NeedsRoomType.h"
#include "Game/Data/Values/PrisonerType.h"

#include <boost/describe.hpp>

#include <map>
#include <vector>

namespace Game {

struct PrisonerSaveData;

/// What a prisoner pays for one visit to a room.
struct PriceByNeedsContent {
    Game::NeedsRoomType NeedsRoomType = Game::NeedsRoomType::None;
    int Price = 0;
};
BOOST_DESCRIBE_STRUCT(PriceByNeedsContent, (), (NeedsRoomType, Price))

/// One kind of prisoner at one prison level. Times are in seconds, rewards in money.
struct PrisonerLevelContent {
    PrisonerType Type{};
    /// How likely this kind is among those of its level. The kind `Tutorial` is never drawn.
    float Weight = 0;

    /// The rest lasts `MinTime` and some whole `TimeStep`s, up to `MaxTime`.
    int MinTime = 0;
    int MaxTime = 0;
    int TimeStep = 0;

    /// Lost in each second without a need, and with one.
    float SatisfactionDec = 0;
    float SatisfactionActiveNeedDecrease = 0;

    /// Into the safe, for each minute of rest.
    int RewardRest = 0;
    /// At the registration, times the factor of the cell.
    int RewardRelease = 0;

    /// When each need comes: from its entry here to just before its entry there.
    std::vector<int> MinTimeNeedsTrigger;
    std::vector<int> MaxTimeNeedsTrigger;
    std::vector<PriceByNeedsContent> RewardForNeedsRooms;
};
BOOST_DESCRIBE_STRUCT(PrisonerLevelContent, (),
                      (Type, Weight, MinTime, MaxTime, TimeStep, SatisfactionDec, SatisfactionActiveNeedDecrease,
                       RewardRest, RewardRelease, MinTimeNeedsTrigger, MaxTimeNeedsTrigger, RewardForNeedsRooms))

/// The section "Prisoners". Satisfaction runs from 0 to 100.
struct PrisonersContent {
    float Speed = 0;
    /// Also what a visit to a room adds.
    float StartSatisfaction = 0;
    /// A resting prisoner pays only above it.
    float MinimumSatisfactionValueForPayment = 0;
    std::map<int, std::vector<PrisonerLevelContent>> PrisonersByPrisonLevel;
    PrisonersSkinsContent Skins;

    /// A prisoner keeps the values of the level at which it came. Throws for a level or kind that is not listed.
    const PrisonerLevelContent& GetPrisoner(int prisonLevelWhenArrived, PrisonerType type) const;
    const PrisonerLevelContent& GetPrisoner(const PrisonerSaveData& save) const;
};
BOOST_DESCRIBE_STRUCT(PrisonersContent, (),
                      (Speed, StartSatisfaction, MinimumSatisfactionValueForPayment, PrisonersByPrisonLevel, Skins))

} // namespace Game
