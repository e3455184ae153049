/*
 * Fulfils an offer's condition when the expedition's tank runs empty, at once or after a
 * configured delay, and withdraws it when gas returns.
 */
#include "Game/World/Gear/GasEndedOfferConditionHandler.h"

#include "Engine/Core/Timers.h"
#include "Game/Services/Timers/ICurrentGameMode.h"
#include "Game/World/Gear/ExpeditionGasService.h"

namespace Game {

GasEndedOfferConditionHandler::GasEndedOfferConditionHandler(const Config& config) : _config(config)
{
    // The tank may be touched only in this mode, so the check comes first.
    if (_mode->CurrentGameMode() == GameMode::Expeditions)
        _tank->OnGasChanged().Subscribe(*this, [this] { HandleGasChanged(); });
}

void GasEndedOfferConditionHandler::ResetHandler()
{
    _isFulfilled = false;
    _isDelayRunning = false;
}

void GasEndedOfferConditionHandler::HandleGasChanged()
{
    if (_tank->HasGas()) {
        _isFulfilled = false;
    } else if (_config.FulfillDelay <= 0) {
        _isFulfilled = true;
    } else if (!_isFulfilled && !std::exchange(_isDelayRunning, true)) {
        // One timer runs at a time: with a delay of 5, further changes on an empty tank at seconds
        // 1 and 2 start no other.
        After(*this, _config.FulfillDelay, [this] {
            _isDelayRunning = false;
            _isFulfilled = true;
        });
    }
}

} // namespace Game
