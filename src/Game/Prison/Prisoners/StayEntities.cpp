/*
 * Keeps a prisoner's satisfaction, his remaining rest and his needs, each updated every frame
 * through values shared in the PrisonerContext. A need set by RequirementEntity puts a blocker
 * into TimerBlockers, which stops the countdown in PrisonerRestingEntity, and satisfaction falls
 * at the active-need rate until OnRequirementSatisfied ends the need. The time rested so far,
 * worked out from the countdown, decides when the next need may come.
 */
#include "Game/Prison/Prisoners/StayEntities.h"

#include "Engine/Core/Clock.h"
#include "Engine/Core/Random.h"
#include "Engine/Core/Timers.h"
#include "Game/Data/Sections/PrisonersContent.h"
#include "Game/Data/Sections/PrisonersEngineContent.h"
#include "Game/Prison/Prisoners/PrisonerContext.h"
#include "Game/Prison/Rooms/NeedsRoomsService.h"
#include "Game/Services/Features/FeaturesService.h"

#include <fmt/format.h>

namespace Game {

namespace {

constexpr float MaxSatisfaction = 100;
constexpr const char* RequirementBlocker = "requirement";

// With MinTime 60, MaxTime 100 and TimeStep 15 the division gives 2 whole steps, so the result is
// 60, 75 or 90, and MaxTime itself is not reached. A TimeStep of 0 gives MinTime.
int GetPrisonerRestingTime(const PrisonerLevelContent& kind)
{
    const int steps = kind.TimeStep == 0 ? 0 : (kind.MaxTime - kind.MinTime) / kind.TimeStep;
    return kind.MinTime + Random::RangeInclusive(0, steps) * kind.TimeStep;
}

std::vector<int> RollTriggerTimes(const PrisonerLevelContent& kind)
{
    if (kind.MaxTimeNeedsTrigger.size() < kind.MinTimeNeedsTrigger.size())
        throw std::out_of_range(fmt::format("A kind of prisoner has {} MinTimeNeedsTrigger, but only {} "
                                            "MaxTimeNeedsTrigger, in the section Prisoners.",
                                            kind.MinTimeNeedsTrigger.size(), kind.MaxTimeNeedsTrigger.size()));
    std::vector<int> times;
    for (size_t need = 0; need < kind.MinTimeNeedsTrigger.size(); ++need)
        times.push_back(Random::Range(kind.MinTimeNeedsTrigger[need], kind.MaxTimeNeedsTrigger[need]));
    return times;
}

} // namespace

SatisfactionEntity::SatisfactionEntity(PrisonerContext& context) : _context(context)
{
    context.ChangeSatisfactionTrigger.SubscribeWithSkip(*this, [this](float change) { ChangeSatisfaction(change); });
    EveryFrame(*this, [this] { Update(); });
    context.Satisfaction.Set(context.IsPrisonerLoaded ? context.Save->Satisfaction : _content->StartSatisfaction);
}

void SatisfactionEntity::Update()
{
    // A queue outside the prison costs him nothing.
    if (!_context.IsResting.Value() && !(_context.IsInPrison.Value() && _context.IsInQueue.Value()))
        return;
    const PrisonerLevelContent& kind = _context.Content;
    const float rate = _context.HasRequirement() ? kind.SatisfactionActiveNeedDecrease : kind.SatisfactionDec;
    ChangeSatisfaction(-rate * Clock::Delta());
}

void SatisfactionEntity::ChangeSatisfaction(float change)
{
    if (change != 0)
        SetSatisfaction(std::clamp(_context.Satisfaction.Value() + change, 0.f, MaxSatisfaction));
}

void SatisfactionEntity::SetSatisfaction(float satisfaction)
{
    _context.Satisfaction.Set(satisfaction);
    _context.CurrentSatisfactionLevel.Set(_engineContent->GetSatisfactionLevel(satisfaction));
}

PrisonerRestingEntity::PrisonerRestingEntity(PrisonerContext& context) : _context(context)
{
    context.OnPrisonerResting.SubscribeWithSkip(*this, [this](bool isResting) { _isResting = isResting; });
    EveryFrame(*this, [this] { Update(); });

    PrisonerSaveData& save = *context.Save;
    // Rolled once and kept in the save, so that a loaded prisoner's countdown is still measured
    // against the total it began with.
    if (!context.IsPrisonerLoaded)
        save.TotalRestingTime = static_cast<float>(GetPrisonerRestingTime(context.Content));
    context.RestingTimeLeft.Set(context.IsPrisonerLoaded ? save.RestingTimeLeft : save.TotalRestingTime);
}

void PrisonerRestingEntity::Update()
{
    const float left = _context.RestingTimeLeft.Value();
    const float total = _context.Save->TotalRestingTime;
    // The share still to come: 30 of 120 seconds left gives 0.25. The check keeps a total of 0
    // from dividing by zero.
    _context.RestingProgress.Set(total > 0 ? left / total : 0);
    // One blocker of any name is enough to hold the countdown. It is not clamped at 0, and
    // CanTriggerNeeds takes a value below 0 as the end of needs.
    if (_isResting && _context.TimerBlockers.empty())
        _context.RestingTimeLeft.Set(left - Clock::Delta());
}

RequirementEntity::RequirementEntity(PrisonerContext& context)
    : _context(context), _triggerTimes(RollTriggerTimes(context.Content))
{
    const NeedsRoomType saved = context.Save->RequirementType;
    // SelectRequirement also sets the blocker again, so a restored need holds the countdown as
    // before.
    if (saved != NeedsRoomType::None && _features->IsFeatureEnabled(FeatureType::SendPrisonerToNeeds))
        SelectRequirement(saved);
    EveryFrame(*this, [this] { Update(); });
    context.OnRequirementSatisfied.Subscribe(*this, [this] { StopCurrentRequirement(); });
}

void RequirementEntity::Update()
{
    if (!_context.IsResting.Value() || _context.HasRequirement() || !CanTriggerNeeds())
        return;
    if (const NeedsRoomType type = _needsRooms->GetRandomNeedRoom(); type != NeedsRoomType::None)
        SelectRequirement(type);
}

bool RequirementEntity::CanTriggerNeeds() const
{
    const float left = _context.RestingTimeLeft.Value();
    if (left < 0)
        return false;
    const float rested = _context.Save->TotalRestingTime - left;
    // Starts behind the needs already met. With trigger times 20 and 50, one need met, a total of
    // 100 and 45 left, he has rested 55, which is past 50, so another need may come.
    for (size_t need = _context.Save->NeedsCompletedCount; need < _triggerTimes.size(); ++need)
        if (rested > static_cast<float>(_triggerTimes[need]))
            return true;
    return false;
}

void RequirementEntity::SelectRequirement(NeedsRoomType type)
{
    _context.CurrentRequirement.Set(type);
    _context.TimerBlockers.insert(RequirementBlocker);
}

void RequirementEntity::StopCurrentRequirement()
{
    // Without this count the trigger time that has just been used would still be passed, and a new
    // need could come in the next frame.
    ++_context.Save->NeedsCompletedCount;
    _context.CurrentRequirement.Set(NeedsRoomType::None);
    _context.TimerBlockers.erase(RequirementBlocker);
}

} // namespace Game
