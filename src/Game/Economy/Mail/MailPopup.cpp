/*
 * Matches the popup's cells to the mail each time the mail reports a change. BuildView subscribes
 * first, which also makes the first cells, and then OnShow animates those in view. Later changes
 * run through OnLettersUpdated alone, without the animation. A click on a cell leaves through the
 * popup's own subject.
 */
#include "Game/Economy/Mail/MailPopup.h"

#include "Engine/Scene/Template.h"
#include "Game/Economy/Mail/LetterContainer.h"
#include "Game/Economy/Mail/MailItem.h"
#include "Game/Economy/Widgets/PlayInTurn.h"
#include "Game/ResourceMap/Shared_UI/MailItem.h"

namespace Game {

void MailPopup::BuildView()
{
    BuildFrame();
    // Has to come before OnShow, which animates the children of the root that this first run
    // creates.
    _mail->OnLettersUpdated().SubscribeStartingWith(*this, [this] { OnLettersUpdated(); });
    OnShow();
}

void MailPopup::OnShow()
{
    PopupWithCounters::OnShow();
    // Only those in view: the last of a long list would keep the player waiting.
    const auto& cells = _lettersRoot->Children();
    const size_t inView = std::min(cells.size(), MAX_LETTERS_FOR_ONE_SCREEN + 1);
    const std::vector<Ref<SceneObject>> first(cells.begin(), cells.begin() + inView);
    PlayInTurn(*this, first, DynamicSequenceType::Show, _delayBeforeCells, _delayBetweenCells);
}

void MailPopup::OnLettersUpdated()
{
    // Cells whose letter is still listed are taken out of this map, so what is left after the loop
    // belongs to letters that are gone.
    std::map<std::string, Ref<MailItem>> unlisted = std::exchange(_cells, {});
    int place = 0;
    for (const LetterPtr& letter : _mail->Letters()) {
        const auto old = unlisted.extract(letter->Id());
        const Ref<MailItem> cell = old ? old.mapped() : CreateCell(letter);
        cell->UpdateState();
        cell->Object().SetSiblingIndex(place++);
        _cells.emplace(letter->Id(), cell);
    }
    for (const auto& [id, cell] : unlisted)
        cell->Object().Destroy();
    _emptyBody->SetActive(_cells.empty());
    _bottomGradient->SetActive(_cells.size() > MAX_LETTERS_FOR_ONE_SCREEN);
}

Ref<MailItem> MailPopup::CreateCell(const LetterPtr& letter)
{
    const auto cell = Instantiate<MailItem>(*this, ResourceMap::Shared_UI::MailItem, *_lettersRoot);
    cell->BuildView(letter, [this](const LetterPtr& clicked) { _onLetterClicked.Emit(clicked); });
    return cell;
}

} // namespace Game
