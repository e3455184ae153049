#pragma once

namespace Game {

/// What a flamethrower burns.
class IGasProvider {
public:
    virtual ~IGasProvider() = default;

    virtual bool HasGas() const = 0;
    virtual void SpendGas(float amount) = 0;
};

/// For workers, and for the warden in the prison.
class InfiniteGasProvider final : public IGasProvider {
public:
    bool HasGas() const override { return true; }
    void SpendGas(float) override {}
};

} // namespace Game
