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

bool PhysicsWorld::Contact::operator<(const Contact& contact) const
{
    return std::pair(trigger->InstanceId(), other->InstanceId()) <
           std::pair(contact.trigger->InstanceId(), contact.other->InstanceId());
}

PhysicsWorld::PhysicsWorld()
    : _solidTree(std::make_unique<ColliderTree>()), _triggerTree(std::make_unique<ColliderTree>())
{
    for (auto* contacts : {&_contacts, &_touching, &_parted})
        contacts->reserve(UsualContacts);
    _near.reserve(UsualContacts);
    FrameLoop::At(FramePoint::Physics).Subscribe(*this, [this] { Step(); });
}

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
    std::erase_if(found, [&](const Collider* collider) {
        return !layers.Has(collider->Object().GetLayer()) || !collider->_placement.volume.Overlaps(volume);
    });
    std::ranges::sort(found, {}, &Collider::InstanceId);

    const size_t count = std::min(found.size(), buffer.size());
    std::copy_n(found.begin(), count, buffer.begin());
    return buffer.first(count);
}

std::optional<RayHit> PhysicsWorld::Raycast(Vector3 origin, Vector3 direction, float length, LayerMask layers)
{
    PlaceMoved();
    direction = Normalized(direction);
    length = std::min(length, LongestRay);
    const Vector3 end = origin + direction * length;

    std::optional<RayHit> nearest;
    for (Collider* collider : Near(Bounds::Between(glm::min(origin, end), glm::max(origin, end)), Among::Solids)) {
        if (!layers.Has(collider->Object().GetLayer()))
            continue;
        if (const auto hit = collider->_placement.volume.HitBy(origin, direction, length)) {
            nearest = RayHit{*hit, collider};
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
    while (!_moved.IsAlone())
        Place(static_cast<Collider::Placement&>(_moved.Next()).collider);
}

void PhysicsWorld::Place(Collider& collider)
{
    Collider::Placement& placement = collider._placement;
    placement.Leave();
    if (!placement.leaf) {
        placement.isTrigger = collider._isTrigger;
        placement.isBody =
            collider._isBody || (!collider._isTrigger && collider.Object().GetComponentOrNull<IMovingBody>());
        if (placement.isTrigger)
            _triggers.push_back(&collider);
        if (placement.isBody)
            _bodies.push_back(&collider);
    }
    placement.volume = collider.WorldVolume();
    placement.bounds = placement.volume.GetBounds();
    TreeOf(collider).Place(collider);
}

void PhysicsWorld::Remove(Collider& collider)
{
    Collider::Placement& placement = collider._placement;
    placement.Leave();
    if (!placement.leaf)
        return;
    TreeOf(collider).Remove(collider);
    if (placement.isTrigger)
        std::erase(_triggers, &collider);
    if (placement.isBody)
        std::erase(_bodies, &collider);
}

ColliderTree& PhysicsWorld::TreeOf(const Collider& collider)
{
    return collider._placement.isTrigger ? *_triggerTree : *_solidTree;
}

// Handlers change `_contacts` by what they disable, so each event is checked against it when its turn comes. The
// colliders in the other two lists may have ended by then, but their memory lasts as long as the frame.
void PhysicsWorld::Step()
{
    FindContacts();
    _parted.clear();
    std::set_difference(_contacts.begin(), _contacts.end(), _touching.begin(), _touching.end(),
                        std::back_inserter(_parted));

    for (const Contact contact : _parted)
        End(contact);
    for (const Contact contact : _touching)
        Begin(contact);
    for (const Contact contact : _touching)
        if (std::binary_search(_contacts.begin(), _contacts.end(), contact))
            contact.trigger->OnTriggerStay.Emit(*contact.other);
}

void PhysicsWorld::FindContacts()
{
    PlaceMoved();
    _touching.clear();
    for (Collider* body : _bodies)
        for (Collider* trigger : Near(body->_placement.bounds, Among::Triggers))
            AddIfTouching(*trigger, *body);

    for (Collider* trigger : _triggers)
        if (trigger->_noticesScenery)
            for (Collider* other : Near(trigger->_placement.bounds, Among::All))
                if (!other->_placement.isBody)
                    AddIfTouching(*trigger, *other);
    std::sort(_touching.begin(), _touching.end());
}

void PhysicsWorld::AddIfTouching(Collider& trigger, Collider& other)
{
    if (!trigger.Object().IsBelow(other.Object()) && trigger._placement.volume.Overlaps(other._placement.volume))
        _touching.push_back({&trigger, &other});
}

void PhysicsWorld::Begin(Contact contact)
{
    const auto place = std::lower_bound(_contacts.begin(), _contacts.end(), contact);
    const bool known = place != _contacts.end() && *place == contact;
    if (known || !contact.trigger->IsRunning() || !contact.other->IsRunning())
        return;
    _contacts.insert(place, contact);
    contact.trigger->OnTriggerEnter.Emit(*contact.other);
}

void PhysicsWorld::End(Contact contact)
{
    if (std::erase(_contacts, contact) > 0)
        contact.trigger->OnTriggerExit.Emit(*contact.other);
}

void PhysicsWorld::EndContactsOf(const Collider& collider)
{
    const auto involvesIt = [&](Contact contact) { return contact.trigger == &collider || contact.other == &collider; };
    while (true) {
        const auto contact = std::ranges::find_if(_contacts, involvesIt);
        if (contact == _contacts.end())
            return;
        End(*contact);
    }
}

} // namespace Engine
