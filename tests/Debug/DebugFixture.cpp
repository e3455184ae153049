#include "Debug/DebugFixture.h"

#include "Engine/Canvas/InputField.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Canvas/ScrollArea.h"
#include "Engine/Canvas/Text.h"
#include "Game/Assembly/DebugTools.h"

namespace Game {

namespace {

const std::string Rows = "ConsolePanel/Column/List/Content/";

} // namespace

DebugFixture::DebugFixture()
{
    UseSettings({.saveLibrary = LibraryId});
}

void DebugFixture::UseSettings(const DebugSettings& settings)
{
    extras = WithDebugTools(settings, _withoutTools);
}

void DebugFixture::PressKey(Key key)
{
    Input::Current().Push(key);
    RunFrames();
}

// As a keyboard does it: the key, and then its text.
void DebugFixture::Type(const std::string& text)
{
    for (const unsigned char letter : text)
        if (std::isalnum(letter))
            Input::Current().Push(Key{std::toupper(letter)});
    Input::Current().Push(TypedText{text});
    RunFrames();
}

bool DebugFixture::IsConsoleOpen() const
{
    return FindObjectOrNull("ConsolePanel") != nullptr;
}

void DebugFixture::OpenConsole()
{
    if (!IsConsoleOpen())
        PressKey(Key::F1);
}

void DebugFixture::CloseConsole()
{
    if (IsConsoleOpen())
        Tap("HideConsole");
}

void DebugFixture::TapOption(const std::string& path)
{
    OpenConsole();
    SceneObject* row = FindObjectOrNull(Rows + path);
    if (!row)
        throw std::invalid_argument("The console has no option " + path);
    tapped.insert(path);
    TapInList(*row);
}

void DebugFixture::TapInList(SceneObject& row)
{
    ScrollArea& list = *row.GetComponentInParentOrNull<ScrollArea>();
    const RectTransform& content = list.GetContent();
    const Vector2 middle = *content.ScreenPointToLocal(row.GetComponent<RectTransform>().ScreenRect().Center());
    list.ScrollTo({0, content.GetRect().max.y - middle.y - list.GetRectTransform().Size().y / 2});
    Tap(row);
}

void DebugFixture::TypeOption(const std::string& name, const std::string& text)
{
    TapOption(name + "/Field");
    for (size_t left = ValueOf(name).size(); left > 0; --left)
        Input::Current().Push(Key::Backspace);
    Type(text);
    PressKey(Key::Enter);
}

std::string DebugFixture::ValueOf(const std::string& name)
{
    OpenConsole();
    const SceneObject* field = FindObjectOrNull(Rows + name + "/Field");
    return field ? field->GetComponent<InputField>().GetText() : TextOf(Rows + name + "/Value");
}

std::vector<std::string> DebugFixture::TextsOf(std::string_view pathEnd) const
{
    std::vector<std::string> texts;
    if (const SceneObject* object = FindObjectOrNull(pathEnd))
        for (const Text* text : object->GetComponentsInChildren<Text>())
            texts.push_back(text->GetText());
    return texts;
}

} // namespace Game
