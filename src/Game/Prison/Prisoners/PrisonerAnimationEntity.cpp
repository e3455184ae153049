#include "Game/Prison/Prisoners/PrisonerAnimationEntity.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Core/Timers.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Data/Sections/PrisonersContent.h"
#include "Game/Prison/Prisoners/PrisonerContext.h"
#include "Game/Prison/Rooms/PrisonersProperties.h"
#include "Game/World/Player/ItemCarryingEntity.h"

namespace Game {

namespace {

constexpr NameHash Speed("Speed");
constexpr NameHash IsTakingPhoto("IsTakingPhoto");
constexpr NameHash IsResting("IsResting");
constexpr NameHash IsSick("IsSick");
constexpr NameHash IsCarrying("IsCarrying");
constexpr NameHash MovementState("Movement");

struct Activity {
    NeedsRoomType room;
    /// None stands for every place of the room.
    std::optional<NeedsPlaceType> place;
    NameHash parameter;
};

constexpr Activity Activities[] = {
    {NeedsRoomType::ShowerRoom, std::nullopt, "IsTakingShower"},
    {NeedsRoomType::Canteen, std::nullopt, "IsEating"},
    {NeedsRoomType::Gym, NeedsPlaceType::Bench, "IsTrainingBench"},
    {NeedsRoomType::Gym, NeedsPlaceType::Boards, "IsTrainingBoards"},
    {NeedsRoomType::Gym, NeedsPlaceType::Hoop, "IsTrainingHoop"},
    {NeedsRoomType::Gym, NeedsPlaceType::Bar, "IsTrainingBar"},
    {NeedsRoomType::FirstAidStation, std::nullopt, "IsMedAid"},
};

const NameHash& ParameterFor(const PrisonerStartUsingNeedsPlaceInfo& info)
{
    for (const Activity& activity : Activities)
        if (activity.room == info.NeedsRoomType && (!activity.place || activity.place == info.NeedsPlaceType))
            return activity.parameter;
    throw std::out_of_range("Prisoners have no animation for a place of the type " +
                            std::to_string(static_cast<int>(info.NeedsPlaceType)) + " in a needs room of the type " +
                            std::to_string(static_cast<int>(info.NeedsRoomType)) + ".");
}

} // namespace

PrisonerAnimationEntity::PrisonerAnimationEntity(PrisonerContext& context)
    : _context(context), _animator(context.Transform->GetComponentInChildren<Animator>())
{
    context.CurrentSpeed.Subscribe(*this, [this](float speed) { _animator->SetFloat(Speed, speed / _content->Speed); });
    context.TakingPhoto.SubscribeWithSkip(*this, [this](bool is) { _animator->SetBool(IsTakingPhoto, is); });
    context.OnPrisonerResting.SubscribeWithSkip(*this, [this](bool is) { _animator->SetBool(IsResting, is); });
    context.IsSick.Subscribe(*this, [this](bool is) { _animator->SetBool(IsSick, is); });
    context.ItemCarryingEntity->Items().OnCountChanged().Subscribe(
        *this, [this](int count) { _animator->SetBool(IsCarrying, count > 0); });
    FollowNeedsPlaces();

    const auto report = [this] {
        if (_animator)
            _context.IsMovingAnimationActive.Set(_animator->IsInState(MovementState));
    };
    Every(*this, 1, report, FirstTick::NextUpdate);
}

void PrisonerAnimationEntity::FollowNeedsPlaces()
{
    _prisoners->OnStartUsingNeedsPlace().Subscribe(*this, [this](const PrisonerStartUsingNeedsPlaceInfo& info) {
        if (info.PrisonerID == _context.Id)
            _animator->SetBool(ParameterFor(info), true);
    });
    _prisoners->OnFinishedUsingNeedsPlace().Subscribe(*this, [this](const PrisonerFinishedUsingNeedsPlaceInfo& info) {
        if (info.PrisonerID == _context.Id)
            for (const Activity& activity : Activities)
                _animator->SetBool(activity.parameter, false);
    });
}

} // namespace Game
