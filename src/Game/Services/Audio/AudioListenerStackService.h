#pragma once

#include "Engine/Container/Container.h"
#include "Engine/Container/Inject.h"
#include "Engine/Scene/Component.h"
#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>
#include <vector>

namespace Game {

/// The game's one pair of ears. They are at the object that was pushed last and still exists, or else at the origin,
/// and always face north as the camera does: what is seen on the right is heard on the right.
class AudioListenerStackService final : public BaseDisposable, public IInitializable {
public:
    AudioListenerStackService();
    void Initialize() override {}

    void Push(SceneObject& target);
    /// Does nothing unless it is on top.
    void Pop(const SceneObject& target);

    void UpdatePosition();

private:
    std::vector<Ref<SceneObject>> _parentStack;
    Ref<SceneObject> _listenerObject;
};

/// Draws the ears to its object, from its creation to its end.
class AudioListenerStackBehaviour final : public Component {
private:
    void OnCreated() override;
    void OnDestroyed() override;

    Ref<AudioListenerStackService> _service = *RootInject<AudioListenerStackService>();
    BOOST_DESCRIBE_CLASS(AudioListenerStackBehaviour, (Component), (), (), ())
};

} // namespace Game
