#include "Game/Story/Tutorial/ChapterPopups.h"

#include "Engine/Animation/CanvasTweens.h"
#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/CanvasGroup.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Canvas/Text.h"
#include "Engine/Core/Timers.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/Services/Screens/LocalizedText.h"

namespace Game {

void ChapterPopup::BuildView(const AssetLink<Sprite>& chapterImageLink, std::string_view chapterText, int chapterNumber)
{
    _messageText->SetValue(chapterText);
    _chapterNumberText->SetParameters({chapterNumber});
    _icon->SetSprite(chapterImageLink.Path());
    _progressBarWidth = _progressBar->Size().x;
    _progressBar->SetOffsetMax({0, 0});

    _closeButton->SetInteractable(false);
    CloseOnClick(*_closeButton);
    OnShow();
}

void ChapterPopup::Close(bool manually)
{
    _closeButton->SetInteractable(false);
    UiPopup::Close(manually);
    _updateSubscription.Reset();
}

void ChapterPopup::OnShowAnimationCompleted()
{
    UiPopup::OnShowAnimationCompleted();
    _closeButton->SetInteractable(true);
    _updateSubscription = Make<BaseDisposable>();
    EveryFrame(*_updateSubscription, [this] { CountDown(); });
}

void ChapterPopup::CountDown()
{
    _timePassed += Clock::Delta();
    _progressBar->SetOffsetMax({-_progressBarWidth * Clamp01(_timePassed / _popupCloseTime), 0});
    if (_timePassed >= _popupCloseTime)
        Close(false);
}

void CharacterDialogPopup::BuildView(std::string_view dialogText)
{
    _messageText->SetValue(dialogText);
    _messageText->Label().SetMaxVisibleCharacters(0);
    _skipRoot->SetAlpha(0);
    if (_inventory->WasItemEverReceived(InventoryItems::NoAds))
        _mainContent->SetAnchoredPosition({0, 0});

    _closeButton->SetInteractable(false);
    CloseOnClick(*_closeButton);
    OnShow();
}

void CharacterDialogPopup::Close(bool manually)
{
    _closeButton->SetInteractable(false);
    UiPopup::Close(manually);
}

void CharacterDialogPopup::OnShowAnimationCompleted()
{
    UiPopup::OnShowAnimationCompleted();
    Text& text = _messageText->Label();
    Tweens::Count(text, 0, text.CharacterCount(), _textShowDuration,
                  [&text](int64_t count) { text.SetMaxVisibleCharacters(static_cast<int>(count)); })
        .SetEase(Ease::Linear)
        .OnComplete(*this, [this] { OfferToGoOn(); });
}

void CharacterDialogPopup::OfferToGoOn()
{
    _closeButton->SetInteractable(true);
    Tweens::Fade(*_skipRoot, 1, 0.2f).SetDelay(0.3f);
}

void RegisterChapterComponents()
{
    RegisterComponent<ChapterPopup, CharacterDialogPopup>();
}

} // namespace Game
