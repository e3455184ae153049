/*
 * Installs the added features by walking their dependencies depth first. `Build` starts the walk
 * at each definition in turn, and the state kept in a definition makes sure that it is installed
 * once and that a circle is noticed.
 */
#include "Toolkit/HalvexTools/FeatureBuilder.h"

#include "Engine/Core/TypeName.h"

#include <fmt/core.h>

namespace HalvexTools {

using namespace Engine;

FeatureBuilder::FeatureBuilder(Container& resolver, ContainerBuilder& containerBuilder)
    : _resolver(resolver), _containerBuilder(containerBuilder)
{
}

void FeatureBuilder::Build()
{
    // Looking the definition up by its type leads a repeated feature back to the first one, which
    // is then already installed. The result can't be null, as the definition itself is in the
    // list.
    for (const FeatureDefinition& definition : _definitions)
        InstallDefinition(*FindOrNull(definition.installerType));
}

FeatureBuilder::FeatureDefinition* FeatureBuilder::FindOrNull(const std::type_info& installerType)
{
    for (FeatureDefinition& definition : _definitions)
        if (definition.installerType == installerType)
            return &definition;
    return nullptr;
}

void FeatureBuilder::InstallDefinition(FeatureDefinition& definition)
{
    if (definition.state == FeatureDefinition::Installed)
        return;
    const std::string name = TypeName(definition.installerType);
    // Marked before its dependencies are visited: whoever meets `Installing` again has come back
    // to a feature that is still waiting for them.
    if (std::exchange(definition.state, FeatureDefinition::Installing) == FeatureDefinition::Installing)
        throw std::logic_error(fmt::format("Feature '{}' depends on itself.", name));

    for (const std::type_info* type : definition.dependencies) {
        FeatureDefinition* dependency = FindOrNull(*type);
        if (!dependency)
            throw std::logic_error(
                fmt::format("Feature '{}' depends on '{}', which was not added.", name, TypeName(*type)));
        InstallDefinition(*dependency);
    }
    if (!definition.activationRule)
        throw std::logic_error(fmt::format("Feature '{}' has no activation rule.", name));

    const std::unique_ptr<IFeatureInstaller> installer = definition.makeInstaller();
    installer->InstallShared(_containerBuilder);
    // From here on a further visit returns at once, so the rule below is asked only once.
    definition.state = FeatureDefinition::Installed;
    if (definition.activationRule())
        installer->InstallFeature(_containerBuilder);
}

} // namespace HalvexTools
