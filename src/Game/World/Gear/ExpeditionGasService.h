#pragma once

#include "Engine/Core/Subject.h"
#include "Game/Base/Prelude.h"
#include "Game/World/Gear/IGasProvider.h"

namespace Game {

class ExpeditionSceneSaveService;
class FlamethrowerBoosterService;
class IAudioService;
struct ToolsContent;

/// The tank of the warden's flamethrower. It is full when an expedition begins. While the booster runs it reads as
/// full and does not change; afterwards it holds what it held before.
class ExpeditionGasService final : public BaseDisposable, public IGasProvider {
public:
    ExpeditionGasService(ExpeditionSceneSaveService& sceneSave, const ToolsContent& content,
                         FlamethrowerBoosterService& booster, IAudioService& audio)
        : _sceneSave(sceneSave), _content(content), _booster(booster), _audio(audio)
    {
    }

    float GasAmount() const;
    float GasMaxAmount() const;
    bool HasGas() const override;

    /// These three keep it between empty and full.
    void SpendGas(float amount) override { UpdateGasAmount(GasAmount() - amount); }
    /// By one portion.
    void FillGas();
    void UpdateGasAmount(float gasAmount);

    /// The sounds of the gas station.
    void StartFilling();
    void StopFilling();

    const Subject<>& OnGasChanged() const { return _onGasChanged; }

private:
    ExpeditionSceneSaveService& _sceneSave;
    const ToolsContent& _content;
    FlamethrowerBoosterService& _booster;
    IAudioService& _audio;
    Subject<> _onGasChanged{*this};
};

} // namespace Game
