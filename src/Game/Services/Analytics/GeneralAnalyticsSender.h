/*
 * Declares the adapter between the toolkit's analytics interface and the publisher. The toolkit's
 * side is the base class and its Instance; once this object has put itself there, calls made
 * through the base reach the overloads below.
 */
#pragma once

#include "Engine/Container/Container.h"
#include "Game/Base/Prelude.h"
#include "Toolkit/HalvexTools/GeneralAnalyticsSender.h"

namespace Game {

/// Passes the toolkit's analytics events on to the publisher, from `Initialize` on.
class GeneralAnalyticsSender final : public HalvexTools::GeneralAnalyticsSender, public IInitializable {
public:
    // Constructing the object is not enough: this assignment is what links it to the toolkit.
    void Initialize() override { Instance = this; }

    // These signatures mirror the base class. If one drifts, override makes it a compile error
    // instead of a new method that calls through the base would miss.
    void trackEvent(Text eventName) override;
    void trackEvent(Text eventName, int param1) override;
    void trackEvent(Text eventName, int param1, int param2) override;
    void trackEvent(Text eventName, int param1, int param2, Text extra1) override;
    void trackEvent(Text eventName, int param1, int param2, int param3, Text extra1) override;
    void trackEvent(Text eventName, Text extra1) override;
    void trackEvent(Text eventName, Text extra1, Text extra2) override;
    void trackEvent(Text eventName, int param1, Text extra1, Text extra2) override;
    void trackEvent(Text eventName, int param1, int param2, Text extra1, Text extra2) override;
    void trackTagEvent(Text eventName, Text tag, int param1, int param2, Text extra1, Text extra2) override;
    void trackTagEvent(Text eventName, Text tag, int param1, int param2, int param3, Text extra1, Text extra2) override;
    void trackTagEvent(Text eventName, Text tag, int param1, int param2, int param3, Text extra1, Text extra2,
                       Text context) override;
};

} // namespace Game
