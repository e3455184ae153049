#include "Game/Story/Steps/ShelfLesson.h"

#include "Engine/Container/Inject.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Prison/Rooms/Supply/ShelfEntity.h"
#include "Game/Prison/Rooms/Supply/SupplyUnitEntity.h"
#include "Game/Story/Steps/RoomSteps.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Player/ItemCarryingEntity.h"
#include "Game/World/Player/PlayerService.h"
#include "Game/World/Player/PlayerView.h"

namespace Game {
namespace {

class LessonOfShelf : public ShelfLesson {
public:
    explicit LessonOfShelf(const InteractShelfStep& step) : _step(step) {}

protected:
    ShelfEntity& Shelf() const { return _entities->GetEntity<ShelfEntity>(_step.Target); }
    ItemCarryingEntity& Hands() const { return _player->PlayerView()->ItemCarryingEntity(); }

    const InteractShelfStep& _step;
    Inject<EntitySearchService> _entities;

private:
    Inject<PlayerService> _player;
};

class FillLesson : public LessonOfShelf {
public:
    using LessonOfShelf::LessonOfShelf;

    const Subject<>& OnUnitDone() const override { return Shelf().OnItemReceived(); }
    bool IsNothingLeftToDo() const override { return Shelf().IsFull(); }
    void Skip() override { Shelf().ReceiveItems(_step.Amount); }

protected:
    const SupplyUnitEntity& Machine() const { return _entities->GetEntity<SupplyUnitEntity>(_step.Source); }
    Vector3 MachineSpot() const { return Machine().Config().ActionPoint.Position; }
};

/// He works at the machine, and the goods go to the shelf by themselves.
class PutOnShelfFromSourceLesson final : public FillLesson {
public:
    using FillLesson::FillLesson;

    Vector3 Spot() const override { return MachineSpot(); }
};

/// He carries them there. With a machine, he is led back to it whenever his hands are empty: after a restart, or when
/// he has brought too few.
class PutOnShelfFromPlayerLesson final : public FillLesson {
public:
    using FillLesson::FillLesson;

    Vector3 Spot() const override { return Shelf().Config().ItemReceiverConfig.Position; }

    /// The machine, until its store has what is still wanted; then the store; with goods in his hands, the shelf.
    Vector3 NextPlace(int left) const override
    {
        if (_step.Source.EntityId.empty() ||
            std::ranges::count(Hands().Items(), Shelf().CarryType(), &CarryItemData::CarryType) > 0)
            return Spot();
        const ShelfEntity& store = Machine().Shelf();
        const bool hasEnough = store.ItemsCount().Value() >= left || store.IsFull();
        return hasEnough ? store.Config().ItemProvider.Position : MachineSpot();
    }
};

class GetFromShelfLesson final : public LessonOfShelf {
public:
    using LessonOfShelf::LessonOfShelf;

    Vector3 Spot() const override { return Shelf().Config().ItemProvider.Position; }
    const Subject<>& OnUnitDone() const override { return Shelf().OnItemProvided(); }
    bool IsNothingLeftToDo() const override { return Shelf().IsEmpty() || !Hands().CanAddItem(Shelf().CarryType()); }

    void Skip() override
    {
        for (int taken = 0; taken < _step.Amount; ++taken)
            Shelf().ProvideItem();
    }
};

} // namespace

std::unique_ptr<ShelfLesson> ShelfLesson::For(const InteractShelfStep& step)
{
    using enum InteractShelfStep::InteractBehaviour;
    switch (step.Behaviour) {
    case PutOnShelfFromSource: return std::make_unique<PutOnShelfFromSourceLesson>(step);
    case PutOnShelfFromPlayer: return std::make_unique<PutOnShelfFromPlayerLesson>(step);
    case GetFromShelf: return std::make_unique<GetFromShelfLesson>(step);
    }
    throw std::invalid_argument("A shelf is filled or emptied, nothing else");
}

} // namespace Game
