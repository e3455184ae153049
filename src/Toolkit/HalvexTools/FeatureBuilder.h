#pragma once

#include "Engine/Container/ContainerBuilder.h"

#include <deque>

namespace HalvexTools {

/// Registers the services of one feature. It is made without arguments.
class IFeatureInstaller {
public:
    virtual ~IFeatureInstaller() = default;

    /// Only if the feature is on.
    virtual void InstallFeature(Engine::ContainerBuilder& builder) = 0;
    /// Always, and first: what others need even when the feature is off.
    virtual void InstallShared(Engine::ContainerBuilder& builder) = 0;
};

/// For a feature whose settings differ from one context to the next, as from level to level.
template <class TConfig>
class IContextConfigProvider {
public:
    virtual ~IContextConfigProvider() = default;

    /// Null if the context has none.
    virtual std::shared_ptr<TConfig> GetConfigById(const std::string& contextId) = 0;
};

class IFeatureContextProvider {
public:
    virtual ~IFeatureContextProvider() = default;

    virtual std::string GetCurrentContextId() = 0;
};

/// Installs optional features into a scope that is being configured: in their order, each after those it depends on.
///
///     FeatureBuilder features(*builder.Parent(), builder);
///     features.AddFeature<QuestsInstaller>().AddLambdaActivationRule([] { return true; });
///     features.Build();
class FeatureBuilder {
public:
    class FeatureRegistration;

    /// Rules and contexts are looked up in `resolver`.
    FeatureBuilder(Engine::Container& resolver, Engine::ContainerBuilder& containerBuilder);

    /// Of two with the same installer, the first counts.
    template <std::derived_from<IFeatureInstaller> TInstaller>
    FeatureRegistration AddFeature();

    /// Asks each rule once. Throws for a feature without a rule, and for a dependency that is missing or circular.
    void Build();

private:
    struct FeatureDefinition {
        const std::type_info& installerType;
        std::unique_ptr<IFeatureInstaller> (*makeInstaller)();
        std::function<bool()> activationRule;
        std::vector<const std::type_info*> dependencies;
        enum { Waiting, Installing, Installed } state = Waiting;
    };

    FeatureDefinition* FindOrNull(const std::type_info& installerType);
    void InstallDefinition(FeatureDefinition& definition);

    Engine::Container& _resolver;
    Engine::ContainerBuilder& _containerBuilder;
    std::deque<FeatureDefinition> _definitions;
};

/// A later rule replaces an earlier one.
class FeatureBuilder::FeatureRegistration {
public:
    FeatureRegistration(FeatureBuilder& builder, FeatureDefinition& definition)
        : _builder(builder), _definition(definition)
    {
    }

    FeatureRegistration AddLambdaActivationRule(std::function<bool()> predicate) const
    {
        _definition.activationRule = std::move(predicate);
        return *this;
    }

    /// The feature is on if that `FeatureConfigContainer` says so.
    template <class TConfig>
    FeatureRegistration AddConfigActivationRule() const
    {
        return AddLambdaActivationRule(
            [&config = _builder._resolver.Resolve<TConfig>()] { return config.FeatureEnabled(); });
    }

    template <std::derived_from<IFeatureInstaller> TDependencyInstaller>
    FeatureRegistration DependsOn() const
    {
        _definition.dependencies.push_back(&typeid(TDependencyInstaller));
        return *this;
    }

    /// Registers the settings of the current context now, if it has any.
    template <class TConfig>
    FeatureRegistration WithContextConfig() const
    {
        auto& configs = _builder._resolver.Resolve<IContextConfigProvider<TConfig>>();
        auto& context = _builder._resolver.Resolve<IFeatureContextProvider>();
        if (const std::shared_ptr<TConfig> config = configs.GetConfigById(context.GetCurrentContextId()))
            _builder._containerBuilder.Instance(config);
        return *this;
    }

private:
    FeatureBuilder& _builder;
    FeatureDefinition& _definition;
};

template <std::derived_from<IFeatureInstaller> TInstaller>
FeatureBuilder::FeatureRegistration FeatureBuilder::AddFeature()
{
    const auto make = []() -> std::unique_ptr<IFeatureInstaller> { return std::make_unique<TInstaller>(); };
    return {*this, _definitions.emplace_back(FeatureDefinition{typeid(TInstaller), make})};
}

} // namespace HalvexTools
