#pragma once

#include "Engine/Container/Inject.h"
#include "Game/Services/Screens/UiPopup.h"
#include "Toolkit/AssetResources/AssetLink.h"

// The two popups that tell the story. A tap anywhere closes them, once they have had their say.
namespace Engine {
class Image;
class RectTransform;
} // namespace Engine

namespace Game {

class InventoryService;
class LocalizedText;

/// The card that opens a chapter. It closes by itself when its bar has run down.
class ChapterPopup final : public UiPopup {
public:
    /// The text is a key.
    void BuildView(const AssetLink<Sprite>& chapterImageLink, std::string_view chapterText, int chapterNumber);
    void Close(bool manually) override;

private:
    void OnShowAnimationCompleted() override;
    void CountDown();

    Ref<LocalizedText> _chapterNumberText;
    Ref<LocalizedText> _messageText;
    Ref<Image> _icon;
    float _popupCloseTime = 5;
    Ref<RectTransform> _progressBar;

    Owned<BaseDisposable> _updateSubscription{*this};
    float _progressBarWidth = 0;
    float _timePassed = 0;

    BOOST_DESCRIBE_CLASS(ChapterPopup, (UiPopup), (), (),
                         (_chapterNumberText, _messageText, _icon, _popupCloseTime, _progressBar))
};

/// The warden speaks, letter by letter.
class CharacterDialogPopup final : public UiPopup {
public:
    /// The text is a key.
    void BuildView(std::string_view dialogText);
    void Close(bool manually) override;

private:
    void OnShowAnimationCompleted() override;
    void OfferToGoOn();

    Ref<LocalizedText> _messageText;
    Ref<CanvasGroup> _skipRoot;
    float _textShowDuration = 3;
    /// The template leaves room for a banner below it.
    Ref<RectTransform> _mainContent;

    Inject<InventoryService> _inventory;

    BOOST_DESCRIBE_CLASS(CharacterDialogPopup, (UiPopup), (), (),
                         (_messageText, _skipRoot, _textShowDuration, _mainContent))
};

void RegisterChapterComponents();

} // namespace Game
