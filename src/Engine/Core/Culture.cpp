/*
 * Keeps one process-wide culture, handed out by reference, and reads the device's number marks
 * from the system locale.
 */
#include "Engine/Core/Culture.h"

#include <langinfo.h>

#include <clocale>

namespace Engine {
namespace {

Culture currentCulture;

} // namespace

const Culture& Culture::Invariant()
{
    static const Culture invariant;
    return invariant;
}

Culture Culture::OfDevice()
{
    const locale_t locale = newlocale(LC_NUMERIC_MASK, "", nullptr);
    if (!locale)
        return Invariant();
    // Both marks are copied into strings before the locale is freed, as the pointers may not
    // outlive it.
    Culture culture{nl_langinfo_l(RADIXCHAR, locale), nl_langinfo_l(THOUSEP, locale)};
    freelocale(locale);
    return culture;
}

const Culture& Culture::Current()
{
    return currentCulture;
}

void Culture::SetCurrent(Culture culture)
{
    currentCulture = std::move(culture);
}

} // namespace Engine
