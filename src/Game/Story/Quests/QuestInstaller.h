#pragma once

#include "Game/Base/Prelude.h"
#include "Toolkit/HalvexTools/FeatureBuilder.h"

namespace Game {

/// Gives a mode its own quest services.
class QuestInstaller final : public IFeatureInstaller {
public:
    void InstallFeature(ContainerBuilder& builder) override;
    void InstallShared(ContainerBuilder&) override {}
};

} // namespace Game
