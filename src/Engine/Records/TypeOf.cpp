/*
 * Builds the type tables of the basic values and of colours, rotations, poses and bounds, each on
 * the first call of its `TypeOf`. Floats, text and vectors take little more than a kind and a
 * size. Colours, rotations and flag lists go through a `StoredForm`, whose `Read` and `Write`
 * become `fromStored` and `toStored` in the table. Forms and descriptions must stand above the
 * `DEFINE_TYPE` lines, since `Describing::Make` chooses by them at compile time.
 */
#include "Engine/Records/TypeOf.h"

#include "Engine/Records/ColorDigits.h"
#include "Engine/Records/Json.h"

#include <stdexcept>

namespace Engine {
namespace {

// A described twin of `Color`, which lends it the keys r, g, b and a. The defaults are opaque
// black.
struct Channels {
    float r = 0, g = 0, b = 0, a = 1;
};
BOOST_DESCRIBE_STRUCT(Channels, (), (r, g, b, a))

bool IsListOf(size_t count, const JsonValue& json)
{
    return json.IsArray() && json.AsArray().size() == count;
}

// For a list, the caller must have checked the length, as `index` is not tested here. For an
// object the index picks a key, so 1 reads "y", and null counts as 0.
float NumberAt(const JsonValue& json, size_t index)
{
    if (json.IsArray())
        return static_cast<float>(json.AsArray()[index].AsNumber());
    const JsonValue& value = json[std::string_view("xyzw").substr(index, 1)];
    return value.IsNull() ? 0 : static_cast<float>(value.AsNumber());
}

} // namespace

BOOST_DESCRIBE_STRUCT(Pose, (), (position, rotation))
BOOST_DESCRIBE_STRUCT(Bounds, (), (center, size))

template <>
struct StoredForm<Color> {
    using Stored = JsonValue;

    static Color Read(const JsonValue& json)
    {
        // Three numbers make an opaque colour: [1, 0.5, 0] gets alpha 1. A list of any other
        // length falls through to the error.
        if (IsListOf(3, json) || IsListOf(4, json))
            return {NumberAt(json, 0), NumberAt(json, 1), NumberAt(json, 2), IsListOf(4, json) ? NumberAt(json, 3) : 1};
        if (json.IsObject()) {
            const auto [r, g, b, a] = FromJsonValue<Channels>(json, "the colour");
            return {r, g, b, a};
        }
        if (const auto color = json.IsText() ? ColorFromDigits(json.AsText()) : std::nullopt)
            return *color;
        throw std::runtime_error(R"(A colour is "#RRGGBB", "#RRGGBBAA", or 3 or 4 numbers from 0 to 1)");
    }

    static JsonValue Write(const Color& color) { return ToJsonValue(Channels{color.r, color.g, color.b, color.a}); }
};

template <>
struct StoredForm<Quaternion> {
    using Stored = JsonValue;

    static Quaternion Read(const JsonValue& json)
    {
        if (json.IsNumber())
            return Euler({0, json.AsNumber(), 0});
        // This must come before the degrees, because an object with "w" would also pass the test
        // for angles. The stored order is x, y, z, w, but the constructor takes w first, hence
        // index 3 in front.
        if (IsListOf(4, json) || json.FindOrNull("w"))
            return {NumberAt(json, 3), NumberAt(json, 0), NumberAt(json, 1), NumberAt(json, 2)};
        if (IsListOf(3, json) || json.IsObject())
            return Euler({NumberAt(json, 0), NumberAt(json, 1), NumberAt(json, 2)});
        throw std::runtime_error("A rotation is degrees about [x, y, z], or one number of degrees about y");
    }

    // All four parts are written, so that reading takes them as the quaternion itself and needs no
    // angles.
    static JsonValue Write(const Quaternion& turn) { return ToJsonValue(Vector4(turn.x, turn.y, turn.z, turn.w)); }
};

/// Its elements have no addresses.
template <>
struct StoredForm<std::vector<bool>> {
    using Stored = std::vector<std::optional<bool>>;

    static std::vector<bool> Read(const Stored& list)
    {
        std::vector<bool> flags;
        // An entry without a value becomes false rather than being dropped, so later flags keep
        // their index.
        for (const std::optional<bool>& flag : list)
            flags.push_back(flag.value_or(false));
        return flags;
    }

    static Stored Write(const std::vector<bool>& flags) { return {flags.begin(), flags.end()}; }
};

#define DEFINE_TYPE(T, table)                                                                                          \
    template <>                                                                                                        \
    const Type& TypeOf<T>()                                                                                            \
    {                                                                                                                  \
        static const Type type = table;                                                                                \
        return type;                                                                                                   \
    }

// The plain types start from `Basics`, not from `Make`: `Describe<float>::Make`, for one, calls
// `TypeOf<float>` and would re-enter the initialisation of the same static.
DEFINE_TYPE(bool, Describing::Basics<bool>(Type::Kind::Bool))
DEFINE_TYPE(int, Describe<int>::Make())
DEFINE_TYPE(float, Describing::Basics<float>(Type::Kind::Float))
DEFINE_TYPE(double, Describing::Basics<double>(Type::Kind::Double))
DEFINE_TYPE(std::string, Describing::Basics<std::string>(Type::Kind::Text))
DEFINE_TYPE(JsonValue, Describing::Basics<JsonValue>(Type::Kind::Json))
DEFINE_TYPE(Vector2, Describing::Basics<Vector2>(Type::Kind::Vector))
DEFINE_TYPE(Vector3, Describing::Basics<Vector3>(Type::Kind::Vector))
DEFINE_TYPE(Vector4, Describing::Basics<Vector4>(Type::Kind::Vector))
DEFINE_TYPE(std::vector<bool>, Describing::Make<std::vector<bool>>())
DEFINE_TYPE(Quaternion, Describing::Make<Quaternion>())
DEFINE_TYPE(Color, Describing::Make<Color>())
DEFINE_TYPE(Pose, Describing::Make<Pose>())
DEFINE_TYPE(Bounds, Describing::Make<Bounds>())

} // namespace Engine
