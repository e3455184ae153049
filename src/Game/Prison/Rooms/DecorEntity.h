#pragma once

#include "Game/Data/Map/DecorConfig.h"
#include "Game/World/Stages/StagedEntity.h"

namespace Game {

/// Something that only stands there, from `Initialize` until the entity ends.
class DecorEntity final : public BaseDisposable {
public:
    explicit DecorEntity(const DecorConfig& config) : _config(config) {}

    void Initialize()
    {
        SceneObject& object = *Instantiate(*this, _config.TemplateLink, Pose{_config.Position, _config.Rotation});
        object.SetLocalScale(_config.LocalScale);
        PopUp(object);
    }

private:
    const DecorConfig& _config;
};

} // namespace Game
