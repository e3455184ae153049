#pragma once

#include "Engine/Canvas/LayoutElement.h"
#include "Engine/Core/ReactiveProperty.h"
#include "Game/Data/Values/ClaimType.h"
#include "Game/Data/Values/OptionRwType.h"
#include "Game/Economy/Widgets/CurrencyButtonView.h"
#include "Game/Economy/Widgets/OfferButtons.h"

namespace Game {

struct AdsContent;

/// What a card shows.
struct SetUpVisualOptionData {
    struct Reward {
        AssetLink<Sprite> Icon;
        std::string Text;
    };

    std::string Id;
    Game::OptionRwType OptionRwType{};
    AssetLink<Sprite> Icon;
    std::vector<Reward> Rewards{};
    /// The items that fly to the HUD when it is chosen.
    std::vector<std::string> FlightVfxItems{};
};

struct OptionBackgroundConfig {
    Game::OptionRwType OptionRwType{};
    AssetLink<Sprite> Background;
};
BOOST_DESCRIBE_STRUCT(OptionBackgroundConfig, (), (OptionRwType, Background))

/// One of the things that a look brings.
class UpgradeOptionRewardCell final : public Component {
public:
    void BuildView(const AssetLink<Sprite>& icon, const std::string& text);

private:
    /// Shrinks the picture into its box, but never enlarges it.
    void SetImageSize(Vector2 spriteSize);

    Ref<Image> _image;
    Ref<LayoutElement> _layoutElement;
    Ref<LocalizedText> _text;
    BOOST_DESCRIBE_CLASS(UpgradeOptionRewardCell, (Component), (), (), (_image, _layoutElement, _text))
};

/// The card of one look. A tap previews it; its button chooses it, for nothing or, if premium, for gems or an ad.
class UpgradeRoomOption final : public Component {
public:
    using Choose = std::function<void(ClaimType)>;

    /// The card is marked while `previewedOption` is its id.
    void BuildView(const ReactiveProperty<std::string>& previewedOption, const SetUpVisualOptionData& data,
                   const Choose& onChoose, std::function<void()> onPreview);

private:
    void ShowContent(const SetUpVisualOptionData& data);
    void InitRewardButtons(const Choose& onChoose);

    Ref<Image> _background;
    std::vector<OptionBackgroundConfig> _backgrounds;
    Ref<Image> _icon;
    Ref<SceneObject> _selectionMarker;
    Ref<SceneObject> _rewardsRoot;
    AssetLink<Template> _rewardCell;
    Ref<Button> _previewButton;
    /// A free card has the first, a premium one the other two.
    Ref<Button> _createButton;
    Ref<CurrencyButtonView> _gemsButton;
    Ref<RewardedButtonView> _rewardedButton;
    BOOST_DESCRIBE_CLASS(UpgradeRoomOption, (Component), (), (),
                         (_background, _backgrounds, _icon, _selectionMarker, _rewardsRoot, _rewardCell, _previewButton,
                          _createButton, _gemsButton, _rewardedButton))

    Inject<const AdsContent> _adsContent;
};

} // namespace Game
