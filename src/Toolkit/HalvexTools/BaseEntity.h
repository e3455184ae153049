#pragma once

#include "Engine/Core/Owned.h"
#include "Engine/Core/Ref.h"
#include "Toolkit/HalvexTools/ReactiveEvent.h"
#include "Toolkit/HalvexTools/ReactiveTrigger.h"

#include <any>
#include <map>
#include <typeindex>
#include <vector>

namespace HalvexTools {

/// The base of an object that is made of child entities and one current state. An entity is made without arguments,
/// then gets its context, then is initialised.
template <class TCtx>
class BaseEntity : public Engine::BaseDisposable {
public:
    template <class TEntity, class UCtx>
    [[nodiscard]] static Engine::Owned<TEntity> CreateEntity(UCtx ctx)
    {
        Engine::Owned<TEntity> entity = Engine::Make<TEntity>();
        Start(*entity, std::move(ctx));
        return entity;
    }

protected:
    /// Runs once, when `Context` is set.
    virtual void Initialize() = 0;

    /// Makes a child. With `replace`, the earlier children of its class end first.
    template <class TEntity, class UCtx>
    TEntity& CreateEntityByType(UCtx ctx, bool replace)
    {
        if (replace)
            DisposeEntitiesByType<TEntity>();
        TEntity& entity = AddDisposable(CreateEntity<TEntity>(std::move(ctx)));

        Entities& entities = _entitiesByType[typeid(TEntity)];
        std::erase(entities, nullptr);
        entities.emplace_back(entity);
        return entity;
    }

    /// In the order in which they were made.
    template <class TEntity>
    void DisposeEntitiesByType()
    {
        for (const auto& entity : std::exchange(_entitiesByType[typeid(TEntity)], {}))
            if (entity)
                entity->Dispose();
    }

    /// The old state ends before the new one is initialised.
    template <class TEntity, class UCtx>
    TEntity& SetState(UCtx ctx)
    {
        Engine::Owned<TEntity> next = Engine::Make<TEntity>();
        TEntity& state = *next;
        _currentState = std::move(next);
        Start(state, std::move(ctx));
        return state;
    }

    void DisposeState() { _currentState.Reset(); }

    TCtx Context{};

    // For subclasses: this class never notifies them.
    ReactiveEvent<const std::type_info*, bool> CreateEntityTrigger{*this};
    ReactiveEvent<const std::type_info*> DisposeEntitiesTrigger{*this};
    ReactiveEvent<const std::type_info*, std::any> SetStateTrigger{*this};
    ReactiveTrigger DisposeStateTrigger{*this};

private:
    template <class>
    friend class BaseEntity;

    using Entities = std::vector<Engine::Ref<Engine::BaseDisposable>>;

    template <class UCtx>
    static void Start(BaseEntity<UCtx>& entity, std::type_identity_t<UCtx> ctx)
    {
        entity.Context = std::move(ctx);
        entity.Initialize();
    }

    std::map<std::type_index, Entities> _entitiesByType;
    Engine::Owned<Engine::BaseDisposable> _currentState{*this};
};

} // namespace HalvexTools
