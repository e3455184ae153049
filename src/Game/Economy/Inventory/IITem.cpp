/*
 * Two ways for a balance to behave, chosen by the type of the item. Most items just store an
 * amount with the time of its last change. Energy stores an amount and a stamp and works out its
 * balance from the time passed whenever it is asked, so no timer runs. Each change returns the
 * record that the caller has to save.
 */
#include "Game/Economy/Inventory/IITem.h"

#include "Game/Base/SaturatingMath.h"
#include "Game/Data/Values/InventoryItem.h"
#include "Game/Services/Cloud/ServerTimeService.h"

namespace Game {
namespace {

// The end of the year 9999. No sum of stamps below it overflows.
constexpr int64_t LatestStamp = 253'402'300'799;

// Added in 64 bits and only then cut to the range of a balance: 5 changed by -8 gives 0, and the
// largest `int` changed by 1 stays as it is.
int Changed(int amount, int64_t change)
{
    return std::max(0, SaturateToInt(amount + change));
}

class DefaultItem final : public IITem {
public:
    DefaultItem(const InventoryItem& config, InventoryItemData data, const ServerTimeService& serverTime)
        : _config(config), _data(data), _serverTime(serverTime)
    {
    }

    int Balance() const override { return _data.Amount; }
    // A stamp of 0 stands for never received. `Apply` sets the stamp whatever the change, so even
    // a change by 0 counts as received.
    bool WasItemEverReceived() const override { return _data.TimeStampLastRestore != 0; }
    int64_t NextRestore() const override { throw std::logic_error(_config.ItemId + " is not restorable"); }

    InventoryItemData Apply(int64_t change) override
    {
        _data = {Changed(_data.Amount, change), _serverTime.TimeStamp()};
        return _data;
    }

    InventoryItemData ResetReceivedStatus() override
    {
        _data.TimeStampLastRestore = 0;
        return _data;
    }

private:
    const InventoryItem& _config;
    InventoryItemData _data;
    const ServerTimeService& _serverTime;
};

/// Gains a unit every period, up to its cap. One that was never saved has waited since 1970, and so starts full.
class EnergyItem final : public IITem {
public:
    EnergyItem(const InventoryItem& config, InventoryItemData data, const ServerTimeService& serverTime)
        : _cap(config.MaxAmount),
          _period(config.Energy ? config.Energy->RestoreSeconds : 0),
          _data(data),
          _serverTime(serverTime)
    {
    }

    int Balance() const override
    {
        // An amount above the cap is kept, not cut back. The check of the period also keeps the
        // division below from dividing by 0.
        if (_data.Amount >= _cap || _period <= 0)
            return _data.Amount;
        // After the clock went back, the stamp lies ahead.
        const int64_t waited = std::max<int64_t>(0, _serverTime.TimeStamp() - _data.TimeStampLastRestore);
        // With a cap of 20, an amount of 5, a period of 300 and 1000 seconds waited, 3 whole
        // periods have passed and the balance is 8.
        return std::min(_cap, Changed(_data.Amount, waited / _period));
    }

    bool WasItemEverReceived() const override { return true; }

    // Continuing that example with a stamp of 10000, the last unit came at 10900 and the next
    // comes at 11200.
    int64_t NextRestore() const override { return Balance() >= _cap ? 0 : LastRestore() + _period; }

    InventoryItemData Apply(int64_t change) override
    {
        const int balance = Balance();
        const int amount = Changed(balance, change);
        // Full energy does not gain, so its old stamp says nothing about waiting. Leaving the cap
        // starts a new period now; with the old stamp, what was just spent could come back at
        // once. In other cases the begun period is kept.
        const bool startsRestoring = balance >= _cap && amount < _cap;
        // `LastRestore` still reads the old `_data` here, as the new value is complete before it
        // is assigned.
        _data = {amount, startsRestoring ? _serverTime.TimeStamp() : LastRestore()};
        return _data;
    }

    // The stamp stays, since a stamp of 0 would read as a wait since 1970 and fill the energy up.
    InventoryItemData ResetReceivedStatus() override { return _data; }

private:
    /// By whole periods, so that one which has begun carries over.
    int64_t LastRestore() const { return _data.TimeStampLastRestore + _period * (Balance() - _data.Amount); }

    int _cap;
    int64_t _period;
    InventoryItemData _data;
    const ServerTimeService& _serverTime;
};

} // namespace

std::unique_ptr<IITem> IITem::Create(const InventoryItem& config, InventoryItemData data,
                                     const ServerTimeService& serverTime)
{
    // Saved data is brought into range once, here, so that both classes can count on an amount and
    // a stamp that are not negative.
    data.Amount = std::max(0, data.Amount);
    data.TimeStampLastRestore = std::clamp<int64_t>(data.TimeStampLastRestore, 0, LatestStamp);
    if (config.Type == InventoryType::Energy)
        return std::make_unique<EnergyItem>(config, data, serverTime);
    return std::make_unique<DefaultItem>(config, data, serverTime);
}

} // namespace Game
