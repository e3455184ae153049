#pragma once

#include "Engine/Core/BaseDisposable.h"
#include "Game/Zones/DecorConfig.h"

namespace Game {

/// Something that only stands there, from `Initialize` until the entity ends.
class DecorEntity final : public BaseDisposable {
public:
    explicit DecorEntity(const DecorConfig& config) : _config(config) {}

    void Initialize();

private:
    const DecorConfig& _config;
};

} // namespace Game
