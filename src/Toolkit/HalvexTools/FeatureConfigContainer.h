#pragma once

#include "Toolkit/HalvexTools/ConfigAssetJsonUtility.h"

#include <any>

namespace Engine {
class ContainerBuilder;
}

namespace HalvexTools {

/// The settings of one feature: an authored record, which a remote one may replace at start-up.
class FeatureConfigContainer : public ConfigAsset {
public:
    bool FetchRemote = false;

    virtual bool FeatureEnabled() const = 0;

    /// The name under which the remote configuration holds the record's JSON.
    virtual std::string FeatureConfigName() const = 0;

    /// Called before any remote record has come: register the container itself if readers are to see that.
    virtual void RegisterToContainer(Engine::ContainerBuilder& builder) = 0;

    virtual const Engine::Type& ConfigType() const = 0;

    /// Takes a record of the `ConfigType`, or nothing. Throws unless `FetchRemote` is set, and for another type.
    virtual void SetRemoteConfig(const std::any& record) = 0;
    /// The same from a text, in the form of `ConfigAssetJsonUtility`. If it is malformed, nothing changes.
    virtual void SetRemoteConfigFromJson(std::string_view json) = 0;
    virtual bool HasRemoteConfig() const = 0;

    /// Copies of the record in force and of the authored one, for who does not know the `ConfigType`.
    virtual std::any GetConfigAsObject() const = 0;
    virtual std::any GetLocalConfigAsObject() const = 0;

    BOOST_DESCRIBE_CLASS(FeatureConfigContainer, (ConfigAsset), (FetchRemote), (), ())
};

/// The base of the containers of records of the type `T`.
template <class T>
class FeatureConfigContainerOf : public FeatureConfigContainer {
public:
    /// As authored.
    T config{};

    /// The record in force.
    const T& Config() const { return FetchRemote && _remoteConfig ? *_remoteConfig : config; }

    const Engine::Type& ConfigType() const final { return Engine::TypeOf<T>(); }
    bool HasRemoteConfig() const final { return _remoteConfig.has_value(); }
    std::any GetConfigAsObject() const final { return Config(); }
    std::any GetLocalConfigAsObject() const final { return config; }

    void SetRemoteConfig(const std::any& record) final
    {
        if (!FetchRemote)
            throw std::logic_error("[configs] Remote config fetching is disabled");
        _remoteConfig = record.has_value() ? std::optional(std::any_cast<T>(record)) : std::nullopt;
    }

    void SetRemoteConfigFromJson(std::string_view json) final
    {
        const auto record = ConfigAssetJsonUtility::FromJson<std::optional<T>>(json, FeatureConfigName());
        SetRemoteConfig(record ? std::any(*record) : std::any());
    }

private:
    std::optional<T> _remoteConfig;

    BOOST_DESCRIBE_CLASS(FeatureConfigContainerOf, (FeatureConfigContainer), (config), (), ())
};

} // namespace HalvexTools
