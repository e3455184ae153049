/*
 * Keeps placed colliders in two trees, solids and triggers, and draws both query results and
 * trigger events from them. A collider that changes merely joins `_moved`; the next query or step
 * empties that list first, which updates volumes and marks the colliders fresh. `Step` then
 * compares what touches now with `_contacts`, the pairs that are between their enter and their
 * exit. The contact lists must stay sorted by instance ids, since the set difference, the merge
 * and the binary searches rely on it.
 */
#include "Engine/Physics/PhysicsWorld.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Physics/ColliderTree.h"
#include "Engine/Scene/SceneObject.h"

#include <algorithm>

namespace Engine {
namespace {

constexpr float LongestRay = 10'000;
constexpr size_t UsualContacts = 256;

} // namespace

// The ids are copied, so contacts can be sorted and compared without looking into the colliders.
PhysicsWorld::Contact::Contact(Collider& trigger, Collider& other)
    : trigger(&trigger), other(&other), order(trigger.InstanceId(), other.InstanceId())
{
}

PhysicsWorld::PhysicsWorld()
    : _solidTree(std::make_unique<ColliderTree>()), _triggerTree(std::make_unique<ColliderTree>())
{
    for (auto* contacts : {&_contacts, &_touching, &_kept, &_found, &_parted})
        contacts->reserve(UsualContacts);
    _near.reserve(UsualContacts);
    FrameLoop::At(FramePoint::Physics).Subscribe(*this, [this] { Step(); });
}

// Defined here because `ColliderTree` is incomplete in the header, and the unique pointers need
// the whole type to delete it.
PhysicsWorld::~PhysicsWorld() = default;

std::span<Collider*> PhysicsWorld::OverlapSphere(Vector3 center, float radius, std::span<Collider*> buffer,
                                                 LayerMask layers)
{
    return Overlap({.center = center, .radius = radius}, buffer, layers);
}

std::span<Collider*> PhysicsWorld::OverlapBox(Vector3 center, Vector3 halfSize, Quaternion rotation,
                                              std::span<Collider*> buffer, LayerMask layers)
{
    return Overlap({.center = center, .rotation = rotation, .halfSize = glm::abs(halfSize)}, buffer, layers);
}

std::span<Collider*> PhysicsWorld::Overlap(const Volume& volume, std::span<Collider*> buffer, LayerMask layers)
{
    PlaceMoved();
    std::vector<Collider*>& found = Near(volume.GetBounds(), Among::All);
    // The trees give only candidates, by bounds that may have room to spare. The exact shapes
    // decide here.
    std::erase_if(found, [&](const Collider* collider) {
        return !layers.Has(collider->Object().GetLayer()) || !collider->_placement.volume.Overlaps(volume);
    });
    // Sorted before the cut, so that a small buffer keeps the oldest.
    std::ranges::sort(found, {}, &Collider::InstanceId);

    const size_t count = std::min(found.size(), buffer.size());
    std::copy_n(found.begin(), count, buffer.begin());
    return buffer.first(count);
}

std::optional<RayHit> PhysicsWorld::Raycast(Vector3 origin, Vector3 direction, float length, LayerMask layers)
{
    PlaceMoved();
    direction = Normalized(direction);
    // Keeps the bounds finite even for a ray of infinite length.
    length = std::min(length, LongestRay);
    const Vector3 end = origin + direction * length;

    std::optional<RayHit> nearest;
    for (Collider* collider : Near(Bounds::Between(glm::min(origin, end), glm::max(origin, end)), Among::Solids)) {
        if (!layers.Has(collider->Object().GetLayer()))
            continue;
        if (const auto hit = collider->_placement.volume.HitBy(origin, direction, length)) {
            nearest = RayHit{*hit, collider};
            // Each hit shortens the ray, so a later collider counts only if it is nearer: after
            // hits at 8 and 5, one at 6 is out of reach.
            length = hit->distance;
        }
    }
    return nearest;
}

void PhysicsWorld::FindScenery(const Bounds& bounds, std::vector<Footprint>& found)
{
    PlaceMoved();
    found.clear();
    for (const Collider* collider : Near(bounds, Among::Solids))
        if (!collider->_placement.isBody)
            found.push_back(Footprint::Of(collider->_placement.volume));
}

std::vector<Collider*>& PhysicsWorld::Near(const Bounds& bounds, Among among)
{
    // All callers share this one list. A further call overwrites it, so none may be made while
    // looping over the result.
    _near.clear();
    if (among != Among::Triggers)
        _solidTree->Collect(bounds, _near);
    if (among != Among::Solids)
        _triggerTree->Collect(bounds, _near);
    return _near;
}

void PhysicsWorld::PlaceLater(Collider& collider)
{
    collider._placement.JoinBefore(_moved);
}

void PhysicsWorld::PlaceMoved()
{
    // `Place` takes the collider out of the list, which is what ends this loop.
    while (!_moved.IsAlone())
        Place(static_cast<Collider::Placement&>(_moved.Next()).collider);
}

void PhysicsWorld::Place(Collider& collider)
{
    Collider::Placement& placement = collider._placement;
    placement.Leave();
    // Roles are fixed while it is in a tree, because `TreeOf` must find the same tree again.
    // `Collider::RoleChanged` removes it to have them read anew.
    if (!placement.leaf) {
        placement.isTrigger = collider._isTrigger;
        placement.isBody =
            collider._isBody || (!collider._isTrigger && collider.Object().GetComponentOrNull<IMovingBody>());
        if (placement.isTrigger)
            _triggers.push_back(&collider);
    }
    // However often it moves between two steps, it is listed once.
    if (!std::exchange(placement.isFresh, true))
        _fresh.push_back(&collider);
    placement.volume = collider.WorldVolume();
    placement.bounds = placement.volume.GetBounds();
    TreeOf(collider).Place(collider);
}

void PhysicsWorld::Remove(Collider& collider)
{
    Collider::Placement& placement = collider._placement;
    placement.Leave();
    // Without a leaf it was at most waiting in `_moved`, and no other list knows it.
    if (!placement.leaf)
        return;
    TreeOf(collider).Remove(collider);
    if (placement.isTrigger)
        std::erase(_triggers, &collider);
    if (std::exchange(placement.isFresh, false))
        std::erase(_fresh, &collider);
}

ColliderTree& PhysicsWorld::TreeOf(const Collider& collider)
{
    return collider._placement.isTrigger ? *_triggerTree : *_solidTree;
}

// Handlers change `_contacts` by what they disable, so each event is checked against it when its turn comes. The
// colliders in the other lists may have ended by then, but their memory lasts as long as the frame.
void PhysicsWorld::Step()
{
    FindContacts();
    _parted.clear();
    // With contacts {1-5, 1-7} and {1-7, 2-5} touching now, 1-5 has parted. 2-5 is among the found
    // and gets its enter below.
    std::set_difference(_contacts.begin(), _contacts.end(), _touching.begin(), _touching.end(),
                        std::back_inserter(_parted));

    for (const Contact& contact : _parted)
        End(contact);
    for (const Contact& contact : _found)
        Begin(contact);
    for (size_t index = 0; index < _touching.size(); ++index) {
        // Unless a handler has ended one, the two lists are the same, and there is no need to search.
        const Contact contact = _touching[index];
        const bool isInItsPlace = index < _contacts.size() && _contacts[index] == contact;
        if (isInItsPlace || std::binary_search(_contacts.begin(), _contacts.end(), contact))
            contact.trigger->OnTriggerStay.Emit(*contact.other);
    }
}

// Most bodies lie in piles or sleep. Between two that have not moved, all is as it was.
void PhysicsWorld::FindContacts()
{
    PlaceMoved();
    _kept.clear();
    // Contacts with scenery are not kept, as they are searched for in every step. Copying in order
    // keeps the list sorted.
    std::ranges::copy_if(_contacts, std::back_inserter(_kept), [](const Contact& contact) {
        const Collider::Placement& other = contact.other->_placement;
        return other.isBody && !other.isFresh && !contact.trigger->_placement.isFresh;
    });

    _found.clear();
    // Must follow the copying above, since it clears the fresh marks that the copying reads.
    FindFreshContacts();
    for (Collider* trigger : _triggers)
        if (trigger->_noticesScenery)
            for (Collider* other : Near(trigger->_placement.bounds, Among::All))
                if (!other->_placement.isBody)
                    AddIfTouching(*trigger, *other);
    std::sort(_found.begin(), _found.end());

    _touching.clear();
    // No contact is in both lists: a kept one has a body and nothing fresh, a found one has
    // something fresh or no body.
    std::merge(_kept.begin(), _kept.end(), _found.begin(), _found.end(), std::back_inserter(_touching));
}

void PhysicsWorld::FindFreshContacts()
{
    for (Collider* fresh : _fresh) {
        const Collider::Placement& placement = fresh->_placement;
        if (placement.isBody)
            for (Collider* trigger : Near(placement.bounds, Among::Triggers))
                AddIfTouching(*trigger, *fresh);
        if (placement.isTrigger)
            for (Collider* other : Near(placement.bounds, Among::All))
                if (other->_placement.isBody && !other->_placement.isFresh)
                    AddIfTouching(*fresh, *other);
    }
    // Only now, because the loop above needs the marks of all fresh colliders until its end.
    for (Collider* fresh : _fresh)
        fresh->_placement.isFresh = false;
    _fresh.clear();
}

void PhysicsWorld::AddIfTouching(Collider& trigger, Collider& other)
{
    if (!trigger.Object().IsBelow(other.Object()) && trigger._placement.volume.Overlaps(other._placement.volume))
        _found.emplace_back(trigger, other);
}

void PhysicsWorld::Begin(Contact contact)
{
    const auto place = std::lower_bound(_contacts.begin(), _contacts.end(), contact);
    const bool known = place != _contacts.end() && *place == contact;
    // A pair that moved but still touches is found again and already known. An earlier handler may
    // also have disabled either side.
    if (known || !contact.trigger->IsRunning() || !contact.other->IsRunning())
        return;
    // Inserted before the event, so that a handler which disables one of them gets the exit raised
    // at once.
    _contacts.insert(place, contact);
    contact.trigger->OnTriggerEnter.Emit(*contact.other);
}

// Taken by value, because `EndContactsOf` passes an element of the very list that is erased from.
// Erasing first also ensures a single exit, even if the handler disables one of the two.
void PhysicsWorld::End(Contact contact)
{
    if (std::erase(_contacts, contact) > 0)
        contact.trigger->OnTriggerExit.Emit(*contact.other);
}

void PhysicsWorld::EndContactsOf(const Collider& collider)
{
    const auto involvesIt = [&](Contact contact) { return contact.trigger == &collider || contact.other == &collider; };
    // Handlers may change `_contacts`, which makes iterators useless, so the search starts over
    // after each exit.
    while (true) {
        const auto contact = std::ranges::find_if(_contacts, involvesIt);
        if (contact == _contacts.end())
            return;
        End(*contact);
    }
}

} // namespace Engine
