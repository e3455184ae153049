/*
 * Builds the popups for naming, listing and confirming saves, without knowing where the saves are
 * kept. A presenter opens one through its static method and wires it in the build callback,
 * passing the actions to be called with a name. The load popup keeps the full sorted list of names
 * apart from the rows on screen, so that a search rebuilds the rows without asking the presenter
 * again. A deletion passes through the confirm popup before the presenter's action runs.
 */
#include "Game/Debug/Saves/DebugSavePopups.h"

#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/InputField.h"
#include "Engine/Canvas/Text.h"
#include "Engine/Canvas/Utf8.h"
#include "Engine/Core/Log.h"
#include "Engine/Scene/Template.h"
#include "Game/ResourceMap/Shared_UI/DebugConfirmPopup.h"
#include "Game/ResourceMap/Shared_UI/DebugLoadSavePopup.h"
#include "Game/ResourceMap/Shared_UI/DebugSaveCreatePopup.h"
#include "Game/ResourceMap/Shared_UI/DebugSaveItem.h"

#include <algorithm>

namespace Game {

namespace {

/// Over whatever is shown, and under every blocker.
template <class Popup>
RequestedPopup ShowOnTop(UIService& ui, const BaseDisposable& owner, UIScreenType type, const AssetLink<Template>& look,
                         std::function<void(Popup&)> build)
{
    ui.WhitelistPopup(type);
    return ui.Show<Popup>(owner,
                          {.type = type,
                           .look = look,
                           .withOthers = MultiScreenStrategy::ShowOverlay,
                           .root = ScreenRootChoice::SystemRoot},
                          std::move(build));
}

void ShowIfAny(Text& label, std::string_view text)
{
    label.SetText(text);
    label.Object().SetActive(!text.empty());
}

// Cuts spaces only, not tabs. In "  ab " the first letter is at 2 and the last at 3, so 3 + 1 - 2
// = 2 characters are kept. The result points into the given text and must not outlive it.
std::string_view Trimmed(std::string_view text)
{
    const size_t first = text.find_first_not_of(' ');
    return first == text.npos ? "" : text.substr(first, text.find_last_not_of(' ') + 1 - first);
}

} // namespace

void DebugSaveCreatePopup::Show(UIService& ui, const BaseDisposable& owner,
                                std::function<void(DebugSaveCreatePopup&)> build)
{
    ShowOnTop(ui, owner, UIScreenType::DebugSaveCreatePopup, ResourceMap::Shared_UI::DebugSaveCreatePopup,
              std::move(build));
}

void DebugSaveCreatePopup::BuildView(SaveNameAction onSave)
{
    CloseOnClick(*_closeButton);
    // Shared by the button and the submit event of the field, so both save alike. The name is
    // passed on as typed, and checking it is left to the action.
    const auto save = [this, onSave] {
        onSave(_saveName->GetText());
        _saveName->Focus(); // a refused name is typed again
    };
    _saveButton->OnClick().Subscribe(*this, save);
    _saveName->OnSubmit().Subscribe(*this, [save](const std::string&) { save(); });
    ShowMessage("");
    OnShow();
    _saveName->Focus();
}

void DebugSaveCreatePopup::ShowMessage(std::string_view message)
{
    ShowIfAny(*_messageText, message);
}

RequestedPopup DebugConfirmPopup::Ask(UIService& ui, const BaseDisposable& owner, std::string text,
                                      std::function<void()> onYes)
{
    // The popup type is named because it can't be deduced from a lambda, as it is from the
    // std::function in the other calls. No gets no action, and only closes the question.
    return ShowOnTop<DebugConfirmPopup>(
        ui, owner, UIScreenType::DebugConfirmPopup, ResourceMap::Shared_UI::DebugConfirmPopup,
        [text, onYes](DebugConfirmPopup& popup) { popup.BuildView(text, onYes, {}, true); });
}

void DebugConfirmPopup::BuildView(std::string_view text, std::function<void()> onYes, std::function<void()> onNo,
                                  bool showButtons)
{
    _labelText->SetText(text);
    Bind(*_yesButton, std::move(onYes), showButtons);
    Bind(*_noButton, std::move(onNo), showButtons);
    OnShow();
}

void DebugConfirmPopup::Bind(Button& button, std::function<void()> action, bool isShown)
{
    button.Object().SetActive(isShown);
    // An empty action is not subscribed, as calling an empty std::function would throw. The
    // closing is added after the action.
    if (action)
        button.OnClick().Subscribe(*this, std::move(action));
    CloseOnClick(button);
}

// Clear stands for deleting the save here, whereas the clear button of the list popup empties the
// search.
void DebugSaveItem::BuildView(std::string_view saveName, std::function<void()> onApply, std::function<void()> onClear)
{
    Object().SetName(std::string(saveName));
    _buttonText->SetText(saveName);
    _applyButton->OnClick().Subscribe(*this, std::move(onApply));
    _clearButton->OnClick().Subscribe(*this, std::move(onClear));
}

void DebugLoadSavePopup::Show(UIService& ui, const BaseDisposable& owner,
                              std::function<void(DebugLoadSavePopup&)> build)
{
    ShowOnTop(ui, owner, UIScreenType::DebugLoadSavePopup, ResourceMap::Shared_UI::DebugLoadSavePopup,
              std::move(build));
}

void DebugLoadSavePopup::BuildView()
{
    CloseOnClick(*_closeButton);
    _findButton->OnClick().Subscribe(*this, [this] { Find(); });
    _searchInputText->OnSubmit().Subscribe(*this, [this](const std::string&) { Find(); });
    _clearButton->OnClick().Subscribe(*this, [this] { Clear(); });
    ShowMessage("");
    OnShow();
}

void DebugLoadSavePopup::FillSaves(std::vector<std::string> names, SaveNameAction onApply, SaveNameAction onDelete)
{
    _onApply = std::move(onApply);
    _onDelete = std::move(onDelete);
    _originalSavesList = std::move(names);
    // Sorts without regard to case, so "alpha" comes before "Beta". Names that differ only in case
    // are then ordered by their bytes, which puts "A" before "a" and keeps the order the same each
    // time.
    std::ranges::sort(_originalSavesList, {},
                      [](const std::string& name) { return std::pair(Utf8::ToUpper(name), name); });
    CreateList("");
}

// The message and the list take turns: any text hides the rows, and an empty one shows them again.
// The rows themselves are kept.
void DebugLoadSavePopup::ShowMessage(std::string_view text)
{
    ShowIfAny(*_message, text);
    _savesListRoot->SetActive(text.empty());
}

void DebugLoadSavePopup::DeleteOption(const std::string& name)
{
    std::erase(_originalSavesList, name);
    // A name that the present search filters out has no row, and extract then gives an empty node.
    if (const auto item = _createdOptions.extract(name))
        item.mapped()->Object().Destroy();
}

void DebugLoadSavePopup::SetCloseButtonVisibility(bool isVisible)
{
    _closeButton->Object().SetActive(isVisible);
}

void DebugLoadSavePopup::AskForRestart()
{
    ShowMessage("Custom saves applied, please restart the game");
    // Takes away the button that would close the popup, so the request stays in view.
    SetCloseButtonVisibility(false);
}

// Matches any part of a name in either case: " foo " becomes "FOO" and finds "MyFoo". An empty
// query leaves the rows as they are, and Clear is the way back to the full list.
void DebugLoadSavePopup::Find()
{
    const std::string search = Utf8::ToUpper(Trimmed(_searchInputText->GetText()));
    if (search.empty())
        Log::Warning("Search query is empty.");
    else
        CreateList(search);
}

void DebugLoadSavePopup::Clear()
{
    _searchInputText->SetText("");
    CreateList("");
}

// Expects the search in upper case, since only the names are converted here. An empty one is found
// in every name, and so lists them all.
void DebugLoadSavePopup::CreateList(std::string_view upperCaseSearch)
{
    _saveDataListRoot->DestroyChildren();
    // The map refers to the rows just destroyed, so it has to be emptied along with them.
    _createdOptions.clear();
    for (const std::string& name : _originalSavesList) {
        if (Utf8::ToUpper(name).find(upperCaseSearch) == std::string::npos)
            continue;
        const auto item = Instantiate<DebugSaveItem>(*this, ResourceMap::Shared_UI::DebugSaveItem, *_saveDataListRoot);
        // Each handler holds a copy of the name, because DeleteOption may remove the string in the
        // list while a handler still needs it.
        item->BuildView(
            name, [this, name] { _onApply(name); }, [this, name] { AskToDelete(name); });
        _createdOptions[name] = item;
    }
}

void DebugLoadSavePopup::AskToDelete(const std::string& name)
{
    // The name is copied again for the question, whose answer comes later, when a new search may
    // have destroyed the row.
    DebugConfirmPopup::Ask(*_uiService, *this, "Are you sure you want to delete the item?",
                           [self = Ref<DebugLoadSavePopup>(*this), name] { self->_onDelete(name); });
}

} // namespace Game
