/*
 * Turns variables and functions into rows for the console, each with closures that read, write or
 * step a value as text. `In` sets the category and sort number for the calls after it, the other
 * calls each add an option through `Add`, and `Sorted` hands out an ordered copy. Typed text goes
 * through `Parse`, which throws for what it can't take, before anything is written.
 */
#include "Game/Debug/Console/DebugOptions.h"

#include <fmt/core.h>

#include <algorithm>
#include <cctype>
#include <charconv>
#include <cmath>
#include <stdexcept>

namespace Game {

using Kind = DebugOption::Kind;

namespace {

/// "DestroyAOE" gives "Destroy AOE".
std::string InWords(std::string_view name)
{
    // A space goes only between a small letter and a capital, after at least three characters:
    // "AddRent" gives "Add Rent", while "HPMax" stays as it is.
    std::string words;
    for (const unsigned char letter : name) {
        // One letter is no word: "AoESize".
        if (words.size() > 2 && std::isupper(letter) && std::islower(static_cast<unsigned char>(words.back())))
            words += ' ';
        words += static_cast<char>(letter);
    }
    return words;
}

template <class T>
T Parse(const std::string& text)
{
    T number{};
    const char* end = text.data() + text.size();
    const auto read = std::from_chars(text.data(), end, number);
    // Asked first, for the check below would call such a number no number at all.
    if (read.ec == std::errc::result_out_of_range)
        throw std::invalid_argument(fmt::format("{} is out of range", text));
    // The whole text has to be used up, so "12a" is refused, and "1.5" for an integer. "inf" and
    // "nan" do parse as floats, hence the check for finite ones.
    if (read.ec != std::errc() || read.ptr != end || !std::isfinite(static_cast<double>(number)))
        throw std::invalid_argument(
            fmt::format("'{}' is no {}", text, std::is_integral_v<T> ? "whole number" : "number"));
    return number;
}

} // namespace

OptionList& OptionList::In(std::string category, int sort)
{
    _category = std::move(category);
    _sort = sort;
    return *this;
}

void OptionList::Button(std::string name, std::function<void()> action, std::string label)
{
    Add(Kind::Button, std::move(name), std::move(label)).act = [action](int) { action(); };
}

void OptionList::Value(std::string name, Reader<std::string> read)
{
    Add(Kind::Value, std::move(name)).read = std::move(read);
}

void OptionList::Text(std::string name, std::string& text, std::string label)
{
    DebugOption& option = Add(Kind::Field, std::move(name), std::move(label));
    // The option refers to the caller's variable and holds no copy, so that variable has to live
    // as long as the option is used.
    option.read = [&text] { return text; };
    option.write = [&text](const std::string& typed) { text = typed; };
}

void OptionList::Number(std::string name, int& number)
{
    DebugOption& option = Add(Kind::Field, std::move(name));
    option.read = [&number] { return std::to_string(number); };
    // `Parse` throws before the assignment, so a bad text leaves the number as it was.
    option.write = [&number](const std::string& typed) { number = Parse<int>(typed); };
}

void OptionList::Number(std::string name, Reader<float> read, Writer<float> write, float least, float most)
{
    DebugOption& option = Add(Kind::Field, std::move(name));
    option.read = [read] { return fmt::format("{}", read()); };
    // With a range from 1 to 10, "50" writes 10. `least` must not exceed `most`.
    option.write = [=](const std::string& typed) { write(std::clamp(Parse<float>(typed), least, most)); };
}

void OptionList::Index(std::string name, int& index, size_t count)
{
    // A count of 0 gives 0 here and not -1, which keeps the bounds of the clamps in order.
    const int last = std::max(static_cast<int>(count) - 1, 0);
    DebugOption& option = Add(Kind::Index, std::move(name));
    option.read = [&index] { return std::to_string(index); };
    option.write = [&index, last](const std::string& typed) { index = std::clamp(Parse<int>(typed), 0, last); };
    // Stops at the ends: with a count of 3, a step of 1 from 2 stays at 2.
    option.act = [&index, last](int step) { index = std::clamp(index + step, 0, last); };
}

void OptionList::Switch(std::string name, Reader<bool> read, Writer<bool> write)
{
    DebugOption& option = Add(Kind::Switch, std::move(name));
    option.read = [read] { return read() ? On : Off; };
    option.act = [read, write](int) { write(!read()); };
}

void OptionList::Switch(std::string name, bool& flag)
{
    Switch(
        std::move(name), [&flag] { return flag; }, [&flag](bool isOn) { flag = isOn; });
}

void OptionList::AddChoice(std::string name, std::vector<std::string> names, Reader<int> read, Writer<int> write)
{
    const int count = static_cast<int>(names.size());
    DebugOption& option = Add(Kind::Choice, std::move(name));
    option.read = [read, names, count] { return read() >= 0 && read() < count ? names[read()] : "?"; };
    // Wraps around, unlike an index. Of 3 names, -1 from 0 gives (0 - 1 + 3) % 3 = 2, and 1 from 2
    // gives 0. A value outside the names is first brought to the nearest one.
    option.act = [read, write, count](int step) { write((std::clamp(read(), 0, count - 1) + step + count) % count); };
}

std::vector<DebugOption> OptionList::Sorted() const
{
    std::vector<DebugOption> sorted = _options;
    // Options with the same category and number stay in the order in which they were added.
    std::ranges::stable_sort(sorted, {},
                             [](const DebugOption& option) { return std::tie(option.category, option.sort); });
    return sorted;
}

DebugOption& OptionList::Add(Kind kind, std::string name, std::string label)
{
    _options.push_back({.kind = kind,
                        .name = name,
                        .label = label.empty() ? InWords(name) : label,
                        .category = _category,
                        .sort = _sort});
    // Valid only until the next option is added, as the vector may move its entries. The callers
    // fill it in at once.
    return _options.back();
}

} // namespace Game
