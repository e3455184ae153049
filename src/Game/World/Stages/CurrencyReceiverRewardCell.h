#pragma once

#include "Engine/Scene/Component.h"
#include "Game/Base/Prelude.h"
#include "Toolkit/AssetResources/AssetLink.h"

namespace Engine {
class Image;
class Sprite;
} // namespace Engine

namespace Game {

class LocalizedText;

/// How much of one item is still wanted. At zero, a check mark takes the number's place.
class CurrencyReceiverRewardCell final : public Component {
public:
    void BuildView(const AssetLink<Sprite>& icon, int value);
    void UpdateValue(int value);

    int Value() const { return _value; }

private:
    Ref<Image> _image;
    Ref<LocalizedText> _text;
    Ref<SceneObject> _checkMark;
    float _completedAlpha = 0.6f;
    BOOST_DESCRIBE_CLASS(CurrencyReceiverRewardCell, (Component), (), (), (_image, _text, _checkMark, _completedAlpha))

    int _value = 0;
};

} // namespace Game
