#pragma once

#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Canvas/Text.h"
#include "Engine/Container/Inject.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Economy/Mail/MailService.h"
#include "Game/Economy/Widgets/UITimerView.h"

namespace Game {

class TimerService;

/// One letter in the list.
class MailItem final : public Component {
public:
    static constexpr const char* TIMER_PREFIX = "Mail_";

    void BuildView(LetterPtr letter, std::function<void(const LetterPtr&)> onClick);
    void UpdateState();

private:
    void UpdateIcons();
    void BuildTimer();

    Ref<Button> _letterButton;
    Ref<Text> _headerText;
    /// One of the three is shown.
    Ref<SceneObject> _giftIcon;
    Ref<SceneObject> _newIcon;
    Ref<SceneObject> _readIcon;
    /// The first item of the gift.
    Ref<Image> _giftItem;
    Ref<SceneObject> _readState;
    Ref<SceneObject> _unreadState;
    /// In the unread state, one of the two says what a tap leads to.
    Ref<SceneObject> _readPrompt;
    Ref<SceneObject> _claimPrompt;
    Ref<SceneObject> _countdown;
    Ref<UITimerView> _timerView;

    Inject<TimerService> _timers;
    Inject<MailService> _mail;
    Inject<const InventoryContent> _inventoryContent;
    LetterPtr _letter;

    BOOST_DESCRIBE_CLASS(MailItem, (Component), (), (),
                         (_letterButton, _headerText, _giftIcon, _newIcon, _readIcon, _giftItem, _readState,
                          _unreadState, _readPrompt, _claimPrompt, _countdown, _timerView))
};

} // namespace Game
