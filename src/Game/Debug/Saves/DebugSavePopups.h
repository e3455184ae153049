#pragma once

#include "Game/Services/Screens/UIService.h"
#include "Game/Services/Screens/UiPopup.h"

#include <map>

// The popups that the snapshots and the library of named saves share. They have no animation, so that they work while
// time stands still.
namespace Engine {
class InputField;
class Text;
} // namespace Engine

namespace Game {

using SaveNameAction = std::function<void(const std::string& saveName)>;

/// Asks for a name. It stays open after saving.
class DebugSaveCreatePopup final : public UiPopup {
public:
    static void Show(UIService& ui, const BaseDisposable& owner, std::function<void(DebugSaveCreatePopup&)> build);

    void BuildView(SaveNameAction onSave);
    /// An empty one hides the line.
    void ShowMessage(std::string_view message);

private:
    Ref<InputField> _saveName;
    Ref<Button> _saveButton;
    Ref<Text> _messageText;

    BOOST_DESCRIBE_CLASS(DebugSaveCreatePopup, (UiPopup), (), (), (_saveName, _saveButton, _messageText))
};

class DebugConfirmPopup final : public UiPopup {
public:
    static RequestedPopup Ask(UIService& ui, const BaseDisposable& owner, std::string text,
                              std::function<void()> onYes);

    /// Each button calls its action, and closes the popup.
    void BuildView(std::string_view text, std::function<void()> onYes, std::function<void()> onNo, bool showButtons);

private:
    void Bind(Button& button, std::function<void()> action, bool isShown);

    Ref<Text> _labelText;
    Ref<Button> _yesButton;
    Ref<Button> _noButton;

    BOOST_DESCRIBE_CLASS(DebugConfirmPopup, (UiPopup), (), (), (_labelText, _yesButton, _noButton))
};

/// One row of the list.
class DebugSaveItem final : public Component {
public:
    void BuildView(std::string_view saveName, std::function<void()> onApply, std::function<void()> onClear);

private:
    Ref<Button> _applyButton;
    Ref<Button> _clearButton;
    Ref<Text> _buttonText;

    BOOST_DESCRIBE_CLASS(DebugSaveItem, (Component), (), (), (_applyButton, _clearButton, _buttonText))
};

/// Lists saves by name, to be searched, applied and deleted.
class DebugLoadSavePopup final : public UiPopup {
public:
    static void Show(UIService& ui, const BaseDisposable& owner, std::function<void(DebugLoadSavePopup&)> build);

    void BuildView();
    /// It asks before it calls `onDelete`.
    void FillSaves(std::vector<std::string> names, SaveNameAction onApply, SaveNameAction onDelete);
    /// In place of the list. An empty one brings that back.
    void ShowMessage(std::string_view text);
    /// For good: a search does not bring it back.
    void DeleteOption(const std::string& name);
    void SetCloseButtonVisibility(bool isVisible);
    /// A save is applied, and there is nothing left to do in this run.
    void AskForRestart();

private:
    void Find();
    void Clear();
    void CreateList(std::string_view upperCaseSearch);
    void AskToDelete(const std::string& name);

    Ref<SceneObject> _saveDataListRoot;
    Ref<SceneObject> _savesListRoot;
    Ref<Text> _message;
    Ref<Button> _findButton;
    Ref<Button> _clearButton;
    Ref<InputField> _searchInputText;

    BOOST_DESCRIBE_CLASS(DebugLoadSavePopup, (UiPopup), (), (),
                         (_saveDataListRoot, _savesListRoot, _message, _findButton, _clearButton, _searchInputText))

    RootInject<UIService> _uiService;
    std::map<std::string, Ref<DebugSaveItem>> _createdOptions;
    std::vector<std::string> _originalSavesList;
    SaveNameAction _onApply;
    SaveNameAction _onDelete;
};

} // namespace Game
