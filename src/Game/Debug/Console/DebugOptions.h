#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>
#include <boost/mp11/algorithm.hpp>

#include <functional>
#include <string>
#include <vector>

namespace Game {

/// One row of the console. Values go to and from it as text.
struct DebugOption {
    enum class Kind {
        Button,
        /// Only shown.
        Value,
        /// Typed.
        Field,
        /// Typed, or stepped through.
        Index,
        /// Stepped through.
        Choice,
        Switch,
    };

    Kind kind = Kind::Button;
    /// Of its row in the scene, too.
    std::string name;
    std::string label;
    std::string category;
    int sort = 0;

    std::function<std::string()> read;
    /// Throws for a text that it can't take.
    std::function<void(const std::string&)> write;
    /// A button is pressed, a switch flipped, or a value stepped by -1 or 1.
    std::function<void(int step)> act;
};

/// Gathers what a set of options shows. The console groups it by category, and orders it by sort number.
///
///     list.In("Rent", 0).Number("Amount", _amount);
///     list.In("Rent", 1).Button("AddRent", [this] { _rent.Add(_amount); });
class OptionList {
public:
    template <class T>
    using Reader = std::function<T()>;
    template <class T>
    using Writer = std::function<void(T)>;

    static constexpr const char* On = "On";
    static constexpr const char* Off = "Off";

    /// For all that follow.
    OptionList& In(std::string category, int sort = 0);

    /// Without a label, the name is shown with spaces between its words.
    void Button(std::string name, std::function<void()> action, std::string label = "");
    void Value(std::string name, Reader<std::string> read);
    void Text(std::string name, std::string& text, std::string label);
    void Number(std::string name, int& number);
    /// What is typed is brought into the range.
    void Number(std::string name, Reader<float> read, Writer<float> write, float least, float most);
    /// Of one of so many things.
    void Index(std::string name, int& index, size_t count);
    void Switch(std::string name, Reader<bool> read, Writer<bool> write);
    void Switch(std::string name, bool& flag);

    /// Among the values of a described enumeration, which count up from 0.
    template <class Enum>
    void Choice(std::string name, Reader<Enum> read, Writer<Enum> write)
    {
        std::vector<std::string> names;
        boost::mp11::mp_for_each<boost::describe::describe_enumerators<Enum>>(
            [&](auto enumerator) { names.push_back(enumerator.name); });
        AddChoice(
            std::move(name), std::move(names), [read] { return static_cast<int>(read()); },
            [write](int index) { write(static_cast<Enum>(index)); });
    }

    std::vector<DebugOption> Sorted() const;

private:
    DebugOption& Add(DebugOption::Kind kind, std::string name, std::string label = "");
    void AddChoice(std::string name, std::vector<std::string> names, Reader<int> read, Writer<int> write);

    std::vector<DebugOption> _options;
    std::string _category;
    int _sort = 0;
};

/// A set of options. The console shows all that the scopes hold under this type, so one that is registered for a mode
/// is made anew with each.
class IDebugOptions {
public:
    virtual ~IDebugOptions() = default;

    virtual void Describe(OptionList& list) = 0;
};

} // namespace Game
