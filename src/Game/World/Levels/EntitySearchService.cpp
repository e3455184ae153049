/*
 * Keeps a registry of entities for each type: a row of places, a stack of free places and a map
 * from id to place. Registering fills a place and then announces the entity; unregistering empties
 * the place for reuse. Lookups by id go through the map, and listings go along the row.
 */
#include "Game/World/Levels/EntitySearchService.h"

#include "Engine/Core/TypeName.h"
#include "Engine/Records/TypeOf.h"

#include <fmt/core.h>

namespace Game {

void EntitySearchService::Register(MapEntity& entity, TargetType type, const std::string& id)
{
    auto& [places, freePlaces, placeById] = _entities[type];
    if (placeById.contains(id))
        throw std::logic_error(fmt::format("There already is a {} with the id '{}'", EnumName(type), id));

    // A new place also goes through the free stack, so the lines below serve both cases. If A, B
    // and C hold 0, 1 and 2, and A and then B leave, the next newcomer gets 1 and the one after it
    // 0.
    if (freePlaces.empty()) {
        freePlaces.push_back(places.size());
        places.emplace_back();
    }
    placeById[id] = freePlaces.back();
    places[freePlaces.back()] = entity;
    freePlaces.pop_back();

    // Emitted last, so that a subscriber can already look the entity up.
    _onEntityRegistered.Emit(entity);
}

void EntitySearchService::Unregister(TargetType type, const std::string& id)
{
    auto& [places, freePlaces, placeById] = _entities[type];
    const auto entry = placeById.extract(id);
    if (!entry)
        throw std::logic_error(fmt::format("Not Existed Entity Removal {} {}", EnumName(type), id));

    // The place is emptied and not erased, since erasing would shift the others and break the
    // indexes in `placeById`.
    places[entry.mapped()].Reset();
    freePlaces.push_back(entry.mapped());
}

MapEntity& EntitySearchService::GetEntityById(const std::string& id) const
{
    // The map is sorted by type, which makes the lowest type win.
    for (const auto& [type, entities] : _entities)
        if (MapEntity* entity = Find(type, id))
            return *entity;
    throw std::out_of_range("Entity with id " + id + " not found");
}

void EntitySearchService::ThrowWrongClass(const MapEntity& entity, const std::type_info& expected)
{
    throw std::logic_error(
        fmt::format("'{}' is a {}, not a {}", entity.Id(), TypeName(typeid(entity)), TypeName(expected)));
}

MapEntity* EntitySearchService::Find(TargetType type, const std::string& id) const
{
    const auto ofType = _entities.find(type);
    if (ofType == _entities.end())
        return nullptr;
    const auto& [places, freePlaces, placeById] = ofType->second;
    const auto entry = placeById.find(id);
    return entry == placeById.end() ? nullptr : places[entry->second].Get();
}

std::vector<MapEntity*> EntitySearchService::FindAll(TargetType type) const
{
    std::vector<MapEntity*> found;
    if (const auto ofType = _entities.find(type); ofType != _entities.end())
        for (const Ref<MapEntity>& entity : ofType->second.places)
            if (entity)
                found.push_back(entity.Get());
    return found;
}

MapEntity& EntitySearchService::Get(TargetType type, const std::string& id) const
{
    if (MapEntity* entity = Find(type, id))
        return *entity;
    throw std::out_of_range(fmt::format("There is no {} with the id '{}' on the map", EnumName(type), id));
}

MapEntity& EntitySearchService::GetSingle(TargetType type) const
{
    const std::vector<MapEntity*> all = FindAll(type);
    // None is an error here too; `GetSingleEntityOrNull` rules that case out before it calls this.
    if (all.size() != 1)
        throw std::logic_error(fmt::format("One {} is expected on the map, but it has {}", EnumName(type), all.size()));
    return *all.front();
}

} // namespace Game
