/*
 * Makes broken or odd variants of a JSON text for tests of reading. Mutate either damages the raw
 * text or parses it and damages the tree; Distort changes the tree but keeps to the kinds of its
 * values; ReplaceNumbers leaves nothing to chance. The random choices all draw from one generator,
 * so a result depends on the seed and on every call made before.
 */
#include "Support/JsonMutator.h"

#include "Engine/Records/Json.h"

#include <climits>

namespace App {

using namespace Engine;

namespace {

// Member names and digits inside texts stay as they are.
void SetNumbers(JsonValue& value, int number)
{
    if (value.IsNumber()) {
        value = number;
    } else if (value.IsArray()) {
        for (JsonValue& element : value.AsArray())
            SetNumbers(element, number);
    } else if (value.IsObject()) {
        for (auto& [name, member] : value.AsObject())
            SetNumbers(member, number);
    }
}

} // namespace

std::string JsonMutator::ReplaceNumbers(const std::string& json, int number)
{
    auto tree = FromJson<JsonValue>(json, "the text to mutate");
    SetNumbers(tree, number);
    return ToJson(tree);
}

std::string JsonMutator::Mutate(const std::string& json)
{
    if (Below(2) == 0)
        return DamageText(json);

    auto tree = FromJson<JsonValue>(json, "the text to mutate");
    // One to three damages go into the same tree, so a later one can hit what an earlier one left.
    for (size_t damages = 1 + Below(3); damages > 0; --damages)
        DamageTree(tree);
    return ToJson(tree);
}

std::string JsonMutator::Distort(const std::string& json)
{
    auto tree = FromJson<JsonValue>(json, "the text to mutate");
    for (size_t changes = 1 + Below(8); changes > 0; --changes)
        DistortSomewhere(tree);
    return ToJson(tree);
}

// Walks down a random branch until it changes something. Null, an empty list and an empty object
// are left alone, so a call may change nothing.
void JsonMutator::DistortSomewhere(JsonValue& value)
{
    constexpr int Numbers[] = {0, 1, 2, 3, -1, 7, 99, 100'000, INT_MAX, INT_MIN};
    if (value.IsNumber()) {
        value = Numbers[Below(std::size(Numbers))];
    } else if (value.IsBool()) {
        value = !value.AsBool();
    } else if (value.IsText()) {
        value = Below(2) == 0 ? "" : "Nonsense";
    } else if (value.IsArray() && !value.AsArray().empty()) {
        JsonValue::Array& elements = value.AsArray();
        const size_t at = Below(elements.size());
        // In 3 of 12 cases the list itself changes: it loses an element, doubles one at its end,
        // or is emptied. Otherwise the change happens deeper down.
        switch (Below(12)) {
        case 0: elements.erase(elements.begin() + at); break;
        case 1: elements.push_back(JsonValue(elements[at])); break;
        case 2: elements.clear(); break;
        default: DistortSomewhere(elements[at]);
        }
    } else if (value.IsObject() && !value.AsObject().empty()) {
        JsonValue::Object& members = value.AsObject();
        const size_t at = Below(members.size());
        if (Below(12) == 0)
            members.erase(members.begin() + at);
        else
            DistortSomewhere(members[at].second);
    }
}

// The text must not be empty, since a place in it is drawn first. Pieces cut out or copied have up
// to 12 characters, fewer at the end of the text.
std::string JsonMutator::DamageText(std::string text)
{
    const size_t at = Below(text.size());
    switch (Below(4)) {
    case 0: return text.substr(0, at + 1);
    case 1: return text.erase(at, 1 + Below(12));
    case 2: return text.insert(at, text.substr(Below(text.size()), 1 + Below(12)));
    // Flips one bit. The result can still be valid JSON: the lowest bit turns a '0' into a '1'.
    default: text[at] = static_cast<char>(text[at] ^ 1 << Below(8)); return text;
    }
}

void JsonMutator::DamageTree(JsonValue& value)
{
    const size_t size = value.IsArray() ? value.AsArray().size() : value.IsObject() ? value.AsObject().size() : 0;
    const size_t choice = Below(16);
    // Numbers, texts and other values without entries end the descent here. A filled list or
    // object is replaced as a whole in 1 of 16 cases.
    if (size == 0 || choice == 0) {
        value = Nonsense();
        return;
    }

    const size_t at = Below(size);
    if (value.IsArray()) {
        JsonValue::Array& elements = value.AsArray();
        if (choice == 1)
            elements.erase(elements.begin() + at);
        else if (choice == 2)
            elements.push_back(JsonValue(elements[at]));
        else
            DamageTree(elements[at]);
    } else {
        // A renamed member does two things at once: "Dollar" becomes "DollarX", so a known name is
        // missing and an unknown one is there.
        JsonValue::Object& members = value.AsObject();
        if (choice == 1)
            members.erase(members.begin() + at);
        else if (choice == 2)
            members[at].first += "X";
        else
            DamageTree(members[at].second);
    }
}

JsonValue JsonMutator::Nonsense()
{
    // Parsed once, then copied out. Values listed more than once come up more often: null is 3 of
    // 24.
    static const auto values = FromJson<JsonValue::Array>(
        R"([null, null, null, true, 0, -1, 7, 99, 0.5, 2147483647, 2147483647, -2147483648, 9223372036854775807,
            3e38, -3e38, 1e300, "", "Nonsense", "Expeditions", "9999-12-31", [], {}, [null], {"Nonsense": null}])",
        "the list of nonsense");
    return values[Below(values.size())];
}

} // namespace App
