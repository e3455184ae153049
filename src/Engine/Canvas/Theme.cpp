/*
 * Reads a JSON file of looks once, on first use, and answers later questions from memory. Colours
 * are read first, since text styles name them, and borders are kept under the full path of their
 * sprite. The three public lookups share one set of tables, which stays unchanged once it is read.
 */
#include "Engine/Canvas/Theme.h"

#include "Engine/Canvas/Lookup.h"
#include "Engine/Core/Files.h"
#include "Engine/Records/ColorDigits.h"
#include "Engine/Records/Json.h"

namespace Engine {

namespace {

constexpr std::string_view Folder = "sprites/ui/";

struct Tables {
    ByName<Color> colors;
    ByName<TextStyle> styles;
    ByName<Vector4> borders;
};

Color ColorIn(const Tables& tables, std::string_view nameOrDigits)
{
    // Digits go first, so a colour whose name reads as digits can't be found by that name.
    const std::optional<Color> color = ColorFromDigits(nameOrDigits);
    return color ? *color : Lookup(tables.colors, nameOrDigits, "colour");
}

TextStyle ReadStyle(const Tables& tables, const JsonValue& json)
{
    // A style without an outline still looks up the colour "outline", so the file must define one.
    const JsonValue* outline = json.FindOrNull("outline");
    return {
        .size = static_cast<float>(json["size"].AsNumber()),
        .color = ColorIn(tables, json["colour"].AsText()),
        .outline = outline ? static_cast<float>(outline->AsNumber()) : 0,
        .outlineColor = ColorIn(tables, outline ? json["outline_colour"].AsText() : "outline"),
    };
}

Tables ReadTables()
{
    const std::string file = fmt::format("{}sprites.json", Folder);
    const auto json = FromJson<JsonValue>(Content::Read(file), file);
    Tables tables;
    try {
        // A colour may also be the name of one that was read before it.
        for (const auto& [name, digits] : json["colours"].AsObject())
            tables.colors[name] = ColorIn(tables, digits.AsText());
        for (const auto& [name, style] : json["texts"].AsObject())
            tables.styles[name] = ReadStyle(tables, style);
        // The border of "button" is kept under "sprites/ui/button.png".
        for (const auto& [name, sprite] : json["sprites"].AsObject())
            if (const JsonValue* border = sprite.FindOrNull("border"))
                tables.borders[fmt::format("{}{}.png", Folder, name)] = FromJsonValue<Vector4>(*border, name);
    } catch (const std::exception& error) {
        throw std::runtime_error(fmt::format("{}: {}", file, error.what()));
    }
    return tables;
}

const Tables& Loaded()
{
    // If reading throws, nothing is kept, and the next call reads the file again.
    static const Tables tables = ReadTables();
    return tables;
}

} // namespace

Color Theme::ColorOf(std::string_view nameOrDigits)
{
    return ColorIn(Loaded(), nameOrDigits);
}

const TextStyle& Theme::StyleOf(std::string_view name)
{
    return Lookup(Loaded().styles, name, "text style");
}

Vector4 Theme::BorderOf(std::string_view spritePath)
{
    const auto found = Loaded().borders.find(spritePath);
    return found != Loaded().borders.end() ? found->second : Vector4(0);
}

} // namespace Engine
