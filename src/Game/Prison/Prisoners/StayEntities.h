#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/BaseDisposable.h"
#include "Game/Data/Values/NeedsRoomType.h"

#include <vector>

// The three parts of a prisoner that keep the numbers of his stay. They update in the order in which he makes them.

namespace Game {

class FeaturesService;
class NeedsRoomsService;
class PrisonerContext;
struct PrisonersContent;
struct PrisonersEngineContent;

/// Satisfaction falls while an inmate rests or queues, faster with a need. A needs place restores it.
class SatisfactionEntity final : public BaseDisposable {
public:
    explicit SatisfactionEntity(PrisonerContext& context);

    void SetSatisfactionToZero() { SetSatisfaction(0); }

private:
    void Update();
    void ChangeSatisfaction(float change);
    void SetSatisfaction(float satisfaction);

    PrisonerContext& _context;
    Inject<PrisonersContent> _content;
    Inject<PrisonersEngineContent> _engineContent;
};

/// Rolls how long a newcomer must rest, and counts that down while he lies in his bed.
class PrisonerRestingEntity final : public BaseDisposable {
public:
    explicit PrisonerRestingEntity(PrisonerContext& context);

private:
    void Update();

    PrisonerContext& _context;
    bool _isResting = false;
};

/// Lets needs arise during the rest, whose countdown stands until the need is met.
class RequirementEntity final : public BaseDisposable {
public:
    explicit RequirementEntity(PrisonerContext& context);

    void SelectRequirement(NeedsRoomType type);
    /// He has rested long enough for one more need.
    bool CanTriggerNeeds() const;

private:
    void Update();
    void StopCurrentRequirement();

    PrisonerContext& _context;
    Inject<NeedsRoomsService> _needsRooms;
    Inject<FeaturesService> _features;
    /// Seconds of rest, one for each need that he may have.
    std::vector<int> _triggerTimes;
};

} // namespace Game
