#include "Engine/Records/JsonSyntax.h"

#include <fmt/core.h>

#include <algorithm>
#include <charconv>

namespace Engine {
namespace {

struct Expected {
    const char* what;
};

class Checker {
public:
    explicit Checker(std::string_view text) : _rest(text) {}

    std::string_view Rest() const { return _rest; }

    void Document()
    {
        Value(0);
        SkipSpace();
        if (!_rest.empty())
            throw Expected{"the end"};
    }

private:
    void Value(int depth)
    {
        if (depth > DeepestNesting)
            throw Expected{"less nesting"};
        if (Take("{"))
            Members(depth + 1);
        else if (Take("["))
            Elements(depth + 1);
        else if (Take("\""))
            RestOfText();
        else if (!Take("true") && !Take("false") && !Take("null"))
            Number();
    }

    void Members(int depth)
    {
        if (Take("}"))
            return;
        do {
            Need("\"", "a name in double quotes");
            RestOfText();
            Need(":", "':'");
            Value(depth);
        } while (Take(","));
        Need("}", "',' or '}'");
    }

    void Elements(int depth)
    {
        if (Take("]"))
            return;
        do
            Value(depth);
        while (Take(","));
        Need("]", "',' or ']'");
    }

    void RestOfText()
    {
        while (!_rest.starts_with('"')) {
            if (_rest.empty() || static_cast<unsigned char>(_rest[0]) < ' ')
                throw Expected{"a closing '\"'"};
            _rest.remove_prefix(_rest[0] == '\\' && _rest.size() > 1 ? 2 : 1);
        }
        _rest.remove_prefix(1);
    }

    void Number()
    {
        double number = 0;
        const auto [end, error] = std::from_chars(_rest.data(), _rest.data() + _rest.size(), number);
        if (error != std::errc() || _rest.find_first_of("-0123456789") != 0)
            throw Expected{"a value"};
        _rest.remove_prefix(end - _rest.data());
    }

    void SkipSpace() { _rest.remove_prefix(std::min(_rest.find_first_not_of(" \t\r\n"), _rest.size())); }

    bool Take(std::string_view token)
    {
        SkipSpace();
        const bool found = _rest.starts_with(token);
        if (found)
            _rest.remove_prefix(token.size());
        return found;
    }

    void Need(std::string_view token, const char* what)
    {
        if (!Take(token))
            throw Expected{what};
    }

    std::string_view _rest;
};

} // namespace

std::optional<std::string> FindSyntaxError(std::string_view text)
{
    Checker checker(text);
    try {
        checker.Document();
        return {};
    } catch (const Expected& expected) {
        const std::string_view before = text.substr(0, text.size() - checker.Rest().size());
        const size_t lineStart = before.rfind('\n') + 1;
        return fmt::format("line {}, column {}: expected {}", std::ranges::count(before, '\n') + 1,
                           before.size() - lineStart + 1, expected.what);
    }
}

} // namespace Engine
