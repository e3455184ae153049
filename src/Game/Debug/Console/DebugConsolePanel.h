#pragma once

#include "Engine/Core/Log.h"
#include "Engine/Core/Ref.h"
#include "Engine/Core/Subject.h"
#include "Game/Debug/Console/DebugOptions.h"

#include <list>

namespace Engine {
class InputField;
class SceneObject;
class Text;
} // namespace Engine

namespace Game {

/// The console's scrolling list of rows, with a line below it that tells what has happened.
class DebugConsolePanel final : public BaseDisposable {
public:
    explicit DebugConsolePanel(SceneObject& panel);

    void SetVisible(bool isVisible);
    const Subject<>& OnCloseClick() const;

    /// In place of those before. They are used only as long as `source` lives.
    void List(std::vector<DebugOption> options, BaseDisposable& source);
    /// Takes what was typed, and shows the values as they are now.
    void Refresh();
    void ShowStatus(const LogMessage& message);

private:
    struct Row {
        DebugOption option;
        Ref<SceneObject> object;
        Ref<InputField> field;
        /// Its field had the keyboard when it was last looked at.
        bool isBeingTyped = false;
        /// The option can't take what its field shows.
        bool isRefused = false;
    };

    Row& AddRow(DebugOption option);
    void BindButton(Row& row, std::string_view buttonPath, int step);
    void Act(Row& row, int step);
    void TakeTyped();
    void Take(Row& row);
    Row* FindRefusedOrNull(std::string_view category);
    void ShowValue(const Row& row) const;

    Ref<SceneObject> _panel;
    Ref<SceneObject> _content;
    Ref<Text> _status;
    Ref<BaseDisposable> _source;
    std::list<Row> _rows;
};

} // namespace Game
