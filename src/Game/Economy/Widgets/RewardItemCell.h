#pragma once

#include "Engine/Canvas/Image.h"
#include "Game/Services/Screens/LocalizedText.h"
#include "Toolkit/AssetResources/AssetLink.h"

namespace Game {

/// The view of one prize, whatever its look.
class IRewardItemCell {
public:
    /// Without an icon or a text, the template's stays.
    virtual void BuildView(const AssetLink<Sprite>& iconSprite, std::string_view text = {}) = 0;
    virtual SceneObject& Transform() const = 0;

protected:
    ~IRewardItemCell() = default;
};

class RewardItemCell final : public Component, public IRewardItemCell {
public:
    void BuildView(const AssetLink<Sprite>& iconSprite, std::string_view text = {}) override
    {
        if (iconSprite.IsValid())
            _image->SetSprite(iconSprite.Path());
        UpdateText(text);
    }

    void UpdateText(std::string_view text) { _text->SetValue(text); }

    SceneObject& Transform() const override { return Object(); }
    /// For its owner to scale or shake.
    SceneObject& AnimationRoot() const { return *_animationRoot; }

private:
    Ref<Image> _image;
    Ref<LocalizedText> _text;
    Ref<SceneObject> _animationRoot;

    BOOST_DESCRIBE_CLASS(RewardItemCell, (Component), (), (), (_image, _text, _animationRoot))
};

} // namespace Game
