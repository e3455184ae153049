/*
 * Converts between ISO 8601 texts and moments in UTC with their offset. Parsing runs a `Scanner`
 * through date, time of day and offset without stopping at errors, and asks once at the end
 * whether everything fitted. Formatting goes through `FormatClock`, whose fixed number of digits
 * the UTC form then trims.
 */
#include "Engine/Records/Dates.h"

#include <fmt/core.h>

#include <stdexcept>

namespace Engine {
namespace {

using namespace std::chrono;

/// Takes a text apart from the front, and remembers whether anything did not fit.
class Scanner {
public:
    explicit Scanner(std::string_view text) : _rest(text) {}

    bool AtEnd() const { return _rest.empty(); }
    // Leftover text is a failure too, so nothing may follow the offset.
    bool Succeeded() const { return _fits && AtEnd(); }
    bool AtDigit() const { return !AtEnd() && _rest[0] >= '0' && _rest[0] <= '9'; }

    bool Take(char letter)
    {
        const bool found = _rest.starts_with(letter);
        _rest.remove_prefix(found);
        return found;
    }

    void Need(char letter) { _fits &= Take(letter); }

    // Needs exactly `digits` digits: with two wanted, "7:" fails, and so does 75 where 59 is the
    // largest. A failure still returns a number, which means nothing until `Succeeded` is asked.
    int Number(int digits, int largest)
    {
        int number = 0;
        for (; digits > 0 && AtDigit(); --digits) {
            number = number * 10 + (_rest[0] - '0');
            _rest.remove_prefix(1);
        }
        _fits &= digits == 0 && number <= largest;
        return number;
    }

private:
    std::string_view _rest;
    bool _fits = true;
};

microseconds ScanTimeOfDay(Scanner& scanner)
{
    microseconds time = hours(scanner.Number(2, 23));
    scanner.Need(':');
    time += minutes(scanner.Number(2, 59));
    if (scanner.Take(':'))
        time += seconds(scanner.Number(2, 59));
    if (scanner.Take('.')) {
        microseconds unit = seconds(1);
        // Each digit counts a tenth of the one before: ".25" adds 200000 and then 50000
        // microseconds. After six digits the unit becomes 0, so further ones are read but add
        // nothing. The first pass runs unconditionally, so a bare point fails.
        do
            time += (unit /= 10) * scanner.Number(1, 9);
        while (scanner.AtDigit());
    }
    return time;
}

minutes ScanOffset(Scanner& scanner)
{
    if (scanner.AtEnd() || scanner.Take('Z'))
        return {};
    const bool behind = scanner.Take('-');
    if (!behind)
        scanner.Need('+');
    minutes offset = hours(scanner.Number(2, 14));
    // Accepts "+02", "+0200" and "+02:00". After a colon the minutes must follow.
    if (scanner.Take(':') || !scanner.AtEnd())
        offset += minutes(scanner.Number(2, 59));
    return behind ? -offset : offset;
}

/// With seven digits after the point.
std::string FormatClock(UtcTime time)
{
    // `floor` rounds down before 1970 as well, so the time within the day is never negative.
    const sys_days day = floor<days>(time);
    const year_month_day date(day);
    const hh_mm_ss clock(time - day);
    // The clock counts microseconds, so the seventh digit is a fixed 0.
    return fmt::format("{:04}-{:02}-{:02}T{:02}:{:02}:{:02}.{:06}0", static_cast<int>(date.year()),
                       static_cast<unsigned>(date.month()), static_cast<unsigned>(date.day()), clock.hours().count(),
                       clock.minutes().count(), clock.seconds().count(), clock.subseconds().count());
}

} // namespace

std::optional<OffsetTime> ParseIsoTime(std::string_view text)
{
    Scanner scanner(text);
    const year inYear(scanner.Number(4, 9999));
    scanner.Need('-');
    const month inMonth(scanner.Number(2, 12));
    scanner.Need('-');
    const year_month_day date(inYear, inMonth, day(scanner.Number(2, 31)));
    const microseconds time = scanner.Take('T') || scanner.Take(' ') ? ScanTimeOfDay(scanner) : microseconds();
    const minutes offset = ScanOffset(scanner);
    // `ok` rejects what the ranges let through, such as 30 February or a month 0.
    if (!scanner.Succeeded() || !date.ok())
        return {};
    // The text tells local time, so 17:05 at +02:00 is 15:05 in UTC.
    return OffsetTime{sys_days(date) + time - offset, offset};
}

std::string FormatIsoTime(UtcTime time)
{
    std::string text = FormatClock(time);
    // The point is always there and stops the trimming, so the zeros of whole seconds stay:
    // ":00.2500000" becomes ":00.25", and ":00.0000000" becomes ":00".
    text.erase(text.find_last_not_of('0') + 1);
    if (text.ends_with('.'))
        text.pop_back();
    return text + 'Z';
}

std::string FormatIsoTime(const OffsetTime& time)
{
    // The sign is written separately, so -90 minutes gives "-01:30".
    const auto offset = abs(time.offset).count();
    return fmt::format("{}{}{:02}:{:02}", FormatClock(time.utc + time.offset), time.offset.count() < 0 ? '-' : '+',
                       offset / 60, offset % 60);
}

OffsetTime StoredForm<OffsetTime>::Read(const std::string& text)
{
    if (const auto time = ParseIsoTime(text))
        return *time;
    throw std::runtime_error(fmt::format("'{:.60}' should be a date like \"2024-03-09T17:05:00Z\"", text));
}

} // namespace Engine
