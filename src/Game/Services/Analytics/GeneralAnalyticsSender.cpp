/*
 * Hands each analytics call on to the publisher's function of the same name, with the arguments
 * unchanged and in the same order. It keeps no state, holds nothing back and fills in no missing
 * values: a call with fewer arguments goes on with just those.
 */
#include "Game/Services/Analytics/GeneralAnalyticsSender.h"

#include "Lumeno/Lumeno.h"

namespace Game {

void GeneralAnalyticsSender::trackEvent(Text eventName)
{
    // The qualifier matters in all these methods: without it the name would find the member
    // itself, and the call would recurse without end.
    Lumeno::trackEvent(eventName);
}

void GeneralAnalyticsSender::trackEvent(Text eventName, int param1)
{
    Lumeno::trackEvent(eventName, param1);
}

void GeneralAnalyticsSender::trackEvent(Text eventName, int param1, int param2)
{
    Lumeno::trackEvent(eventName, param1, param2);
}

void GeneralAnalyticsSender::trackEvent(Text eventName, int param1, int param2, Text extra1)
{
    Lumeno::trackEvent(eventName, param1, param2, extra1);
}

// In the untagged overloads the numbers go before the extra strings, so a third number comes ahead
// of extra1.
void GeneralAnalyticsSender::trackEvent(Text eventName, int param1, int param2, int param3, Text extra1)
{
    Lumeno::trackEvent(eventName, param1, param2, param3, extra1);
}

void GeneralAnalyticsSender::trackEvent(Text eventName, Text extra1)
{
    Lumeno::trackEvent(eventName, extra1);
}

void GeneralAnalyticsSender::trackEvent(Text eventName, Text extra1, Text extra2)
{
    Lumeno::trackEvent(eventName, extra1, extra2);
}

void GeneralAnalyticsSender::trackEvent(Text eventName, int param1, Text extra1, Text extra2)
{
    Lumeno::trackEvent(eventName, param1, extra1, extra2);
}

void GeneralAnalyticsSender::trackEvent(Text eventName, int param1, int param2, Text extra1, Text extra2)
{
    Lumeno::trackEvent(eventName, param1, param2, extra1, extra2);
}

// The tag stands right after the event name, ahead of the numbers, and not among the extras.
void GeneralAnalyticsSender::trackTagEvent(Text eventName, Text tag, int param1, int param2, Text extra1, Text extra2)
{
    Lumeno::trackTagEvent(eventName, tag, param1, param2, extra1, extra2);
}

void GeneralAnalyticsSender::trackTagEvent(Text eventName, Text tag, int param1, int param2, int param3, Text extra1,
                                           Text extra2)
{
    Lumeno::trackTagEvent(eventName, tag, param1, param2, param3, extra1, extra2);
}

// The one overload that takes a context, which goes last and is passed on as it came.
void GeneralAnalyticsSender::trackTagEvent(Text eventName, Text tag, int param1, int param2, int param3, Text extra1,
                                           Text extra2, Text context)
{
    Lumeno::trackTagEvent(eventName, tag, param1, param2, param3, extra1, extra2, context);
}

} // namespace Game
