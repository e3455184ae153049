#pragma once

#include "Game/Services/Modes/IModeAssembler.h"

namespace Game {

class AdsManagerService;
class ExpeditionGlobalSaveService;
struct ExtraRegistrations;

/// Fills the scope of a mode, and tells ads and expeditions of a switch.
class ModeAssembler final : public IModeAssembler {
public:
    ModeAssembler(AdsManagerService& ads, ExpeditionGlobalSaveService& expeditions, const ExtraRegistrations& extras)
        : _ads(ads), _expeditions(expeditions), _extras(extras)
    {
    }

    int NextExpeditionIndex(int expeditionCount) override;
    void Configure(ContainerBuilder& builder, GameMode mode) override;
    IModeEntry& EntryOf(Container& modeScope) override;
    void NotifyExpeditionStarted(Container& modeScope) override;
    void NotifySwitched(GameMode mode) override;

private:
    AdsManagerService& _ads;
    ExpeditionGlobalSaveService& _expeditions;
    const ExtraRegistrations& _extras;
};

} // namespace Game
