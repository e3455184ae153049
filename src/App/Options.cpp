/*
 * Turns the words of the command line into Options, or throws a UsageError that names the option
 * at fault. Options::Parse takes one option at a time from Arguments, which also reads and checks
 * the values that follow it. Once all words are used up, the pictures are put in order and checked
 * against the length of the run.
 */
#include "App/Options.h"

#include "Engine/Records/Dates.h"

#include <fmt/core.h>

#include <algorithm>
#include <charconv>
#include <cmath>

namespace App {
namespace {

// Reads the words from front to back. It remembers the last option taken, so that errors about a
// value can name it.
class Arguments {
public:
    explicit Arguments(std::span<const std::string> arguments) : _rest(arguments) {}

    bool AtEnd() const { return _rest.empty(); }

    // The reference is to the reader's own copy, which the next call overwrites.
    const std::string& TakeOption()
    {
        _option = Take();
        return _option;
    }

    const std::string& TakeValue(std::string_view what)
    {
        // A following option is not taken for a value: `--data --headless` is refused, and so is
        // an empty word.
        if (AtEnd() || _rest.front().empty() || _rest.front().starts_with("--"))
            throw UsageError(fmt::format("{} must be followed by {}", _option, what));
        return Take();
    }

    [[noreturn]] void Refuse(std::string_view value, std::string_view what) const
    {
        throw UsageError(fmt::format("{} takes {}, not '{}'", _option, what, value));
    }

    double TakeSeconds()
    {
        constexpr std::string_view What = "a number of seconds, 0 or more";
        const std::string& text = TakeValue(What);
        double seconds = 0;
        const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), seconds);
        // Parsing stops at the first character that does not fit, so `5s` leaves `end` at the `s`;
        // a string ends with a null, so `end` can be read even after the last character. `inf` and
        // `nan` do parse, and are caught by isfinite.
        if (error != std::errc() || *end != '\0' || !std::isfinite(seconds) || seconds < 0)
            Refuse(text, What);
        return seconds;
    }

    bool TakeMaxSpeed()
    {
        constexpr std::string_view What = "'real' or 'max'";
        const std::string& text = TakeValue(What);
        if (text != "real" && text != "max")
            Refuse(text, What);
        return text == "max";
    }

    Engine::UtcTime TakeTime()
    {
        constexpr std::string_view What = "a time like 2030-03-04T12:00:00Z";
        const std::string& text = TakeValue(What);
        const auto time = Engine::ParseIsoTime(text);
        // Refuse does not return, so `time` has a value below.
        if (!time)
            Refuse(text, What);
        return time->utc;
    }

    Screenshot TakeScreenshot()
    {
        // Refers to the caller's word, not to the reader's state, so it stays valid while further
        // words are taken.
        const std::string& file = TakeValue("the name of a PNG file");
        // AtEnd comes first, for Take needs a word to be left. TakeOption makes --at the current
        // option, so a bad number is blamed on --at and not on --screenshot.
        if (AtEnd() || TakeOption() != "--at")
            throw UsageError(fmt::format("--screenshot {} must be followed by --at SECONDS", file));
        return {file, TakeSeconds()};
    }

private:
    // The exchange shortens the rest and returns the old span, whose front is the word taken.
    // There must be one left.
    const std::string& Take() { return std::exchange(_rest, _rest.subspan(1)).front(); }

    std::span<const std::string> _rest;
    std::string _option;
};

} // namespace

// A repeated option replaces its earlier value, except for --screenshot, which adds a picture.
// Words after --help are still checked.
Options Options::Parse(std::span<const std::string> words)
{
    Options options;
    for (Arguments arguments(words); !arguments.AtEnd();) {
        const std::string option = arguments.TakeOption();
        if (option == "--help" || option == "-h")
            options.help = true;
        else if (option == "--headless")
            options.headless = true;
        else if (option == "--data")
            options.data = arguments.TakeValue("a folder");
        else if (option == "--seconds")
            options.seconds = arguments.TakeSeconds();
        else if (option == "--speed")
            options.maxSpeed = arguments.TakeMaxSpeed();
        else if (option == "--screenshot")
            options.screenshots.push_back(arguments.TakeScreenshot());
        else if (option == "--touches")
            options.touches = arguments.TakeValue("a file");
        else if (option == "--start-time")
            options.startTime = arguments.TakeTime();
        else if (option == "--at")
            throw UsageError("--at must follow --screenshot FILE");
        else
            throw UsageError(fmt::format("There is no option '{}'", option));
    }

    // By time, whatever the order they were given in; pictures of the same moment keep theirs.
    std::ranges::stable_sort(options.screenshots, {}, &Screenshot::at);
    if (!options.screenshots.empty()) {
        const Screenshot& last = options.screenshots.back();
        // Pictures at 5 and 2 seconds make the run last 5. With `--seconds 4` the same pictures
        // are refused, while a picture at the very end is allowed.
        options.seconds = options.seconds.value_or(last.at);
        if (last.at > *options.seconds)
            throw UsageError(
                fmt::format("The run ends after {} s, before the picture at {} s", *options.seconds, last.at));
    }
    return options;
}

const char* Options::Usage()
{
    return R"(Run a prison: drag with the mouse to walk.

  --data DIR          Keep saves and settings in this folder.
                      Usually: $XDG_DATA_HOME/warden, or ~/.local/share/warden

Playing without hands:

  --headless          No window and no sound.
  --seconds N         End after so many seconds.
  --speed real|max    max: simulate the clock, 60 frames a second, as fast as the
                      machine can. The same touches give the same game.
  --touches FILE      Play touches, a line each: seconds x y down|move|up
                      x and y go from 0 to 1, from the lower left.
  --screenshot FILE --at SECONDS
                      Write a PNG picture; needs no screen. May be repeated.
                      Without --seconds, the run ends with the last picture.
  --start-time ISO    Start the calendar at this time: 2030-03-04T12:00:00Z
  --help              Show this text.
)";
}

} // namespace App
