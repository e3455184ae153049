#pragma once

#include "Engine/Canvas/PointerTarget.h"
#include "Engine/Canvas/Text.h"
#include "Engine/Core/Subject.h"

namespace Engine {

enum class Key;

/// One line that the player types. A click gives it the keyboard; Enter, Escape or a touch elsewhere takes it away.
/// It shows the line in the text named "Label", and the object named "Placeholder", if there is one, while it is empty.
class InputField final : public PointerTarget {
public:
    const std::string& GetText() const { return _text; }

    /// Line breaks and what is beyond the limit are dropped.
    void SetText(std::string_view text);

    bool IsFocused() const { return static_cast<bool>(_focus); }
    void Focus();
    void Unfocus();

    const Subject<std::string>& OnChanged() const { return _onChanged; }

    /// Enter was pressed.
    const Subject<std::string>& OnSubmit() const { return _onSubmit; }

private:
    void OnCreated() override;
    void OnDisabled() override;
    void PointerClick(const PointerEvent&) override;

    void Press(Key key);
    /// `first` and `end` count characters.
    void Replace(size_t first, size_t end, std::string_view typed);
    void MoveCaret(size_t index);
    void Show();
    void Blink();

    std::string _text;
    /// Zero for none.
    int _characterLimit = 0;
    Ref<Text> _label;
    Ref<SceneObject> _placeholder;

    Subject<std::string> _onChanged{*this};
    Subject<std::string> _onSubmit{*this};
    /// Holds the subscriptions to the keyboard.
    Owned<BaseDisposable> _focus{*this};
    size_t _caret = 0;
    double _caretMovedAt = 0;

    BOOST_DESCRIBE_CLASS(InputField, (PointerTarget), (), (), (_text, _characterLimit, _label, _placeholder))
};

} // namespace Engine
