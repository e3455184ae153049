/*
 * Shows options as rows, and carries their values to and from the input fields as text. `List`
 * builds the rows, `Refresh` takes what was typed before it shows the current values, and a press
 * goes through `Act`. A typed text is taken once its field has lost the keyboard. If the option
 * refuses it, it stays in the field and holds back the buttons of its category, until a text is
 * accepted or the panel is shown or hidden.
 */
#include "Game/Debug/Console/DebugConsolePanel.h"

#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Canvas/InputField.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Canvas/Text.h"
#include "Engine/Canvas/Theme.h"
#include "Engine/Scene/Template.h"

namespace Game {

using Kind = DebugOption::Kind;

namespace {

constexpr float Gap = 10;

/// Lays rows one below the other. Narrow ones stand two in a line.
class RowFlow {
public:
    explicit RowFlow(float width) : _width(width) {}

    void Place(SceneObject& row, bool isNarrow)
    {
        auto& rect = row.GetComponent<RectTransform>();
        const Vector2 size(isNarrow ? (_width - Gap) / 2 : _width, rect.SizeDelta().y);
        const bool standsBeside = isNarrow && _hasRoomBeside;
        // A line is as high as its first row. With a width of 210, two narrow rows 30 high are 100
        // wide and stand at x 0 and 110, both at y 0, and the next line begins at 40.
        if (!standsBeside)
            _lineTop = std::exchange(_height, _height + size.y + Gap);
        rect.Place({standsBeside ? _width - size.x : 0, _lineTop}, size);
        // Only the first narrow row of a line leaves room, so a third one begins a new line.
        _hasRoomBeside = isNarrow && !standsBeside;
    }

    float Height() const { return _height; }

private:
    float _width;
    float _height = 0;
    float _lineTop = 0;
    bool _hasRoomBeside = false;
};

const char* TemplateOf(Kind kind)
{
    switch (kind) {
    case Kind::Value: return "Debug/ValueRow";
    case Kind::Field: return "Debug/FieldRow";
    case Kind::Index: return "Debug/IndexRow";
    case Kind::Choice: return "Debug/ChoiceRow";
    case Kind::Switch: return "Debug/SwitchRow";
    default: return "Debug/ButtonRow";
    }
}

} // namespace

DebugConsolePanel::DebugConsolePanel(SceneObject& panel)
    : _panel(panel),
      _content(panel.Find("Column/List/Content")),
      _status(panel.Find("Column/Status/Text").GetComponent<Text>())
{
}

void DebugConsolePanel::SetVisible(bool isVisible)
{
    _panel->SetActive(isVisible);
    // Takes the last texts before the refusals are cleared. After that, `Refresh` may put the
    // options' own values back into those fields.
    TakeTyped();
    for (Row& row : _rows)
        row.isRefused = false;
}

const Subject<>& DebugConsolePanel::OnCloseClick() const
{
    return _panel->Find("Column/HideConsole").GetComponent<Button>().OnClick();
}

void DebugConsolePanel::List(std::vector<DebugOption> options, BaseDisposable& source)
{
    // The handlers belong to these objects and refer to entries of `_rows`, so the objects go
    // first.
    _content->DestroyChildren();
    _rows.clear();
    _source = source;

    auto& content = _content->GetComponent<RectTransform>();
    RowFlow flow(content.Size().x);
    for (DebugOption& option : options) {
        // Compares with the row before only, so the options must come sorted by category, or a
        // heading would appear more than once.
        if (_rows.empty() || _rows.back().option.category != option.category) {
            const Ref<Text> heading = Instantiate<Text>(*this, "Debug/Heading", *_content);
            heading->SetText(option.category);
            flow.Place(heading->Object(), false);
        }
        const Row& row = AddRow(std::move(option));
        // The kind is read from the row, for `option` has been moved from.
        flow.Place(*row.object, row.option.kind == Kind::Button);
    }
    content.SetSizeDelta({content.SizeDelta().x, flow.Height()});
}

DebugConsolePanel::Row& DebugConsolePanel::AddRow(DebugOption option)
{
    const Ref<SceneObject> object = Instantiate(*this, TemplateOf(option.kind), *_content);
    object->SetName(option.name);
    object->Find("Label").GetComponent<Text>().SetText(option.label);

    _rows.push_back({.option = std::move(option), .object = object});
    // A list never moves its entries, so the handlers can keep this reference while more rows are
    // added.
    Row& row = _rows.back();
    row.field = object->GetComponentInChildrenOrNull<InputField>();
    // Only a change made while the field has the keyboard counts as typed.
    if (row.field)
        row.field->OnChanged().Subscribe(*object,
                                         [&row](const std::string&) { row.isBeingTyped = row.field->IsFocused(); });
    // Paths that the row's template lacks are passed over, so the same four calls serve every
    // kind.
    BindButton(row, ".", 1);
    BindButton(row, "Toggle", 1);
    BindButton(row, "Previous", -1);
    BindButton(row, "Next", 1);
    return row;
}

void DebugConsolePanel::BindButton(Row& row, std::string_view buttonPath, int step)
{
    const SceneObject* object = row.object->FindOrNull(buttonPath);
    if (const Button* button = object ? object->GetComponentOrNull<Button>() : nullptr)
        button->OnClick().Subscribe(*row.object, [this, &row, step] { Act(row, step); });
}

void DebugConsolePanel::Act(Row& row, int step)
{
    if (!_source)
        return;
    // The press may depend on a field that was just left: an amount typed beside an "Add" button
    // has to be written before the button acts.
    TakeTyped();
    // It would act on the value from before. So it only tells once more what is wrong.
    if (Row* refused = FindRefusedOrNull(row.option.category))
        return Take(*refused);
    // Comes before the action, so that a warning or error logged by it replaces the label, not the
    // other way round.
    ShowStatus({LogLevel::Info, row.option.label});
    Guarded(row.option.name, [&] { row.option.act(step); });
}

void DebugConsolePanel::TakeTyped()
{
    for (Row& row : _rows) {
        if (!_source || !row.isBeingTyped || row.field->IsFocused())
            continue;
        row.isBeingTyped = false;
        Take(row);
    }
}

void DebugConsolePanel::Take(Row& row)
{
    // Cleared only once `write` has returned. If it throws, the mark stays.
    row.isRefused = true;
    Guarded(row.option.name, [&] {
        row.option.write(row.field->GetText());
        row.isRefused = false;
        ShowStatus({LogLevel::Info, row.option.label + ": " + row.option.read()});
    });
}

DebugConsolePanel::Row* DebugConsolePanel::FindRefusedOrNull(std::string_view category)
{
    const auto found =
        std::ranges::find_if(_rows, [&](const Row& row) { return row.isRefused && row.option.category == category; });
    return found == _rows.end() ? nullptr : &*found;
}

void DebugConsolePanel::Refresh()
{
    TakeTyped();
    for (const Row& row : _rows)
        if (row.option.read)
            ShowValue(row);
}

void DebugConsolePanel::ShowValue(const Row& row) const
{
    const std::string value = row.option.read();
    if (row.option.kind == Kind::Switch) {
        const bool isOn = value == OptionList::On;
        row.object->Find("Toggle/On").SetActive(isOn);
        row.object->Find("Toggle/Off").SetActive(!isOn);
    } else if (!row.field) {
        row.object->Find("Value").GetComponent<Text>().SetText(value);
    } else if (!row.field->IsFocused() && !row.isRefused && row.field->GetText() != value) {
        // A field in use or with a refused text is left alone, or the user's typing would be lost.
        row.field->SetText(value);
    }
}

void DebugConsolePanel::ShowStatus(const LogMessage& message)
{
    const bool isInfo = message.level == LogLevel::Info;
    _status->SetText(message.text);
    _status->SetColor(Theme::ColorOf(isInfo ? "ground" : message.level == LogLevel::Warning ? "warn" : "lack"));
}

} // namespace Game
