#pragma once

#include "Engine/Core/Subject.h"
#include "Game/World/Levels/MapEntity.h"

#include <map>
#include <unordered_map>

namespace Game {

/// Knows the living entities of the running mode by type and id. The level of a `Target` plays no part here. `T` is the
/// class that the caller expects: on another one the "OrNull" lookups by id give null, and all others throw.
class EntitySearchService {
public:
    /// `MapEntity` calls these two. They throw if the id is taken under that type, and if it is not.
    void Register(MapEntity& entity, TargetType type, const std::string& id);
    void Unregister(TargetType type, const std::string& id);

    /// The entity is constructed by then, but not yet built.
    const Subject<Ref<MapEntity>>& OnEntityRegistered() const { return _onEntityRegistered; }

    template <class T = MapEntity>
    T& GetEntity(TargetType type, const std::string& id) const
    {
        return As<T>(Get(type, id));
    }

    template <class T = MapEntity>
    T& GetEntity(const Target& target) const
    {
        return GetEntity<T>(target.TargetType, target.EntityId);
    }

    template <class T = MapEntity>
    T* GetEntityOrNull(TargetType type, const std::string& id) const
    {
        return dynamic_cast<T*>(Find(type, id));
    }

    template <class T = MapEntity>
    T* GetEntityOrNull(const Target& target) const
    {
        return GetEntityOrNull<T>(target.TargetType, target.EntityId);
    }

    /// In the order of their coming, except that a newcomer takes the place of the one that left last.
    template <class T = MapEntity>
    std::vector<Ref<T>> GetEntities(TargetType type) const
    {
        std::vector<Ref<T>> entities;
        for (MapEntity* entity : FindAll(type))
            entities.emplace_back(As<T>(*entity));
        return entities;
    }

    /// These two throw if there are several.
    template <class T = MapEntity>
    T& GetSingleEntity(TargetType type) const
    {
        return As<T>(GetSingle(type));
    }

    template <class T = MapEntity>
    T* GetSingleEntityOrNull(TargetType type) const
    {
        return FindAll(type).empty() ? nullptr : &GetSingleEntity<T>(type);
    }

    /// Of several with this id, the one of the lowest type.
    MapEntity& GetEntityById(const std::string& id) const;

private:
    struct EntitiesOfType {
        std::vector<Ref<MapEntity>> places;
        std::vector<size_t> freePlaces;
        std::unordered_map<std::string, size_t> placeById;
    };

    template <class T>
    static T& As(MapEntity& entity)
    {
        if (T* expected = dynamic_cast<T*>(&entity))
            return *expected;
        ThrowWrongClass(entity, typeid(T));
    }
    [[noreturn]] static void ThrowWrongClass(const MapEntity& entity, const std::type_info& expected);

    MapEntity* Find(TargetType type, const std::string& id) const;
    std::vector<MapEntity*> FindAll(TargetType type) const;
    MapEntity& Get(TargetType type, const std::string& id) const;
    MapEntity& GetSingle(TargetType type) const;

    std::map<TargetType, EntitiesOfType> _entities;
    Subject<Ref<MapEntity>> _onEntityRegistered;
};

} // namespace Game
