/*
 * Shows the mail as cells under one root and passes on the letter that was clicked. BuildView
 * fills the popup and keeps it subscribed to the mail. The cells are kept by letter id, so an
 * update can reuse them.
 */
#pragma once

#include "Game/Economy/Hud/PopupWithCounters.h"
#include "Game/Economy/Mail/MailService.h"

#include <map>

namespace Game {

class MailItem;

/// The list of letters. It follows the mail while it is open.
class MailPopup final : public PopupWithCounters {
public:
    static constexpr size_t MAX_LETTERS_FOR_ONE_SCREEN = 4;

    void BuildView();
    void OnShow() override;

    const Subject<LetterPtr>& OnLetterClicked() const { return _onLetterClicked; }

private:
    void OnLettersUpdated();
    Ref<MailItem> CreateCell(const LetterPtr& letter);

    Ref<SceneObject> _lettersRoot;
    Ref<SceneObject> _emptyBody;
    // Active from the fifth letter on: four still fit on one screen.
    Ref<SceneObject> _bottomGradient;
    float _delayBeforeCells = 0;
    float _delayBetweenCells = 0.07f;

    Inject<MailService> _mail;
    /// By letter id.
    std::map<std::string, Ref<MailItem>> _cells;
    Subject<LetterPtr> _onLetterClicked{*this};

    BOOST_DESCRIBE_CLASS(MailPopup, (PopupWithCounters), (), (),
                         (_lettersRoot, _emptyBody, _bottomGradient, _delayBeforeCells, _delayBetweenCells))
};

} // namespace Game
