/*
 * Declares the tool logic that fires by itself whenever Tick finds something flammable ahead and
 * gas left.
 */
#pragma once

#include "Game/World/Destruction/BaseToolDestroyerLogic.h"

namespace Game {

class FlamethrowerGasAmountTooltipPresenter;
class FlammableDropService;
class IAudioService;
class IDestroyer;
class IGasProvider;

/// Burns what is flammable before its destroyer, standing or walking, while there is gas. Only in an expedition.
class FlamethrowerDestroyerLogic final : public BaseToolDestroyerLogic {
public:
    // Both are kept as references and must outlive this object.
    FlamethrowerDestroyerLogic(IDestroyer& destroyer, IGasProvider& gas);

    // The return type is qualified because the method bears the same name as the type.
    Game::ToolType ToolType() const override { return ToolType::Flamethrower; }
    bool IsDestroying() const override { return _isFiring; }
    void FinishLogic() override;
    void Tick(const DestructibleObjectSelectorData& data) override;

private:
    void SetFiring(bool isFiring);
    void Burn(const DestructibleObjectSelectorData& data);
    void ShowGas(bool isShown);

    Inject<IAudioService> _audio;
    Inject<ToolsContent> _content;
    Inject<FlamethrowerGasAmountTooltipPresenter> _gasTooltip;
    Inject<FlammableDropService> _drops;
    IDestroyer& _destroyer;
    IGasProvider& _gas;
    // Written only by SetFiring, which needs the old value to notice a change.
    bool _isFiring = false;
    Owned<BaseDisposable> _fireSound{*this};
};

} // namespace Game
