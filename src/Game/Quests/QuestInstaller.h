#pragma once

#include "Game/Prelude.h"
#include "Toolkit/HalvexTools/FeatureBuilder.h"

namespace Game {

/// NOT BUILT YET. Registers the services of the quests.
class QuestInstaller final : public IFeatureInstaller {
public:
    void InstallFeature(ContainerBuilder&) override {}
    void InstallShared(ContainerBuilder&) override {}
};

} // namespace Game
