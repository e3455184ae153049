/*
 * Edits one line of text with a caret. `Focus` subscribes to typed text, keys, touches and the
 * frame's update, all held by `_focus`, so `Unfocus` ends them by resetting that one object.
 * Typing, deleting and `SetText` go through `Replace`, which changes the text, moves the caret,
 * refreshes the label and then tells subscribers. Positions count characters and are turned into
 * bytes where the string is cut.
 */
#include "Engine/Canvas/InputField.h"

#include "Engine/Canvas/CanvasGroup.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Canvas/Utf8.h"
#include "Engine/Core/FrameLoop.h"
#include "Engine/Input/Input.h"
#include "Engine/Scene/SceneObject.h"

namespace Engine {

namespace {

constexpr double BlinkSeconds = 1;

// Shared by all fields, so that one can take the keyboard from another. It may still name a field
// that has already let go; unfocusing that one again does no more than hide its caret.
Ref<InputField> focused;

} // namespace

void InputField::SetText(std::string_view text)
{
    Replace(0, Utf8::CountCharacters(_text), text);
}

void InputField::Focus()
{
    if (IsFocused() || !IsRunning())
        return;
    if (focused)
        focused->Unfocus();
    focused = *this;
    _focus = Make<BaseDisposable>();

    const Input& input = Input::Current();
    input.OnText().Subscribe(*_focus, [this](const std::string& typed) { Replace(_caret, _caret, typed); });
    input.OnKey().Subscribe(*_focus, [this](Key key) { Press(key); });
    input.OnTouch().Subscribe(*_focus, [this](const Touch& touch) {
        if (touch.phase == TouchPhase::Down && !GetRectTransform().ContainsScreenPoint(touch.position))
            Unfocus();
    });
    FrameLoop::At(FramePoint::Update).Subscribe(*_focus, [this] { Blink(); });
    MoveCaret(Utf8::CountCharacters(_text));
}

void InputField::Unfocus()
{
    _focus.Reset();
    // The update subscription has just ended, so the caret is put out here.
    Blink();
}

void InputField::OnCreated()
{
    _label->SetReadsMarks(false);
    Show();
}

void InputField::OnDisabled()
{
    PointerTarget::OnDisabled();
    Unfocus();
}

void InputField::PointerClick(const PointerEvent&)
{
    if (CanvasGroup::AllowInteraction(Object()))
        Focus();
}

void InputField::Press(Key key)
{
    const size_t count = Utf8::CountCharacters(_text);
    // Both neighbours stop at the ends of the text, so Backspace at the start and Delete at the
    // end replace an empty range.
    const size_t before = _caret > 0 ? _caret - 1 : 0;
    const size_t after = std::min(_caret + 1, count);
    switch (key) {
    case Key::Backspace: return Replace(before, _caret, {});
    case Key::Delete: return Replace(_caret, after, {});
    case Key::Left: return MoveCaret(before);
    case Key::Right: return MoveCaret(after);
    case Key::Home: return MoveCaret(0);
    case Key::End: return MoveCaret(count);
    case Key::Escape: return Unfocus();
    // Focus is given up before the event, so a subscriber that calls `Focus` again keeps it.
    case Key::Enter: Unfocus(); return _onSubmit.Emit(std::string(_text));
    default: return;
    }
}

void InputField::Replace(size_t first, size_t end, std::string_view typed)
{
    std::string added(typed);
    // Compared as unsigned, since the bytes of characters beyond ASCII are 128 or more and would
    // count as negative in a signed `char`.
    std::erase_if(added, [](unsigned char byte) { return byte < ' '; });
    if (_characterLimit > 0) {
        // What stays outside the replaced range counts first: with a limit of 10, replacing 1 of 8
        // characters keeps 7 and admits 3.
        const auto kept = static_cast<int>(Utf8::CountCharacters(_text) - (end - first));
        added.resize(Utf8::BytesOf(added, std::max(_characterLimit - kept, 0)));
    }

    const std::string text =
        _text.substr(0, Utf8::BytesOf(_text, first)) + added + _text.substr(Utf8::BytesOf(_text, end));
    const bool changed = std::exchange(_text, text) != text;
    MoveCaret(first + Utf8::CountCharacters(added));
    // Caret and label are brought up to date before the event, so subscribers find the field in
    // its new state.
    Show();
    if (changed)
        _onChanged.Emit(text);
}

void InputField::MoveCaret(size_t index)
{
    _caret = index;
    _caretMovedAt = Clock::UnscaledTime();
}

void InputField::Show()
{
    _label->SetText(_text);
    if (_placeholder)
        _placeholder->SetActive(_text.empty());
}

void InputField::Blink()
{
    // Lit for the first half of each second since the caret last moved: after 1.2 seconds the
    // remainder is 0.2 and it shows, after 2.7 it is 0.7 and it does not.
    const bool lit = IsFocused() && std::fmod(Clock::UnscaledTime() - _caretMovedAt, BlinkSeconds) < BlinkSeconds / 2;
    if (_label)
        _label->SetCaret(lit ? std::optional(_caret) : std::nullopt);
}

} // namespace Engine
