#pragma once

#include <string_view>

namespace HalvexTools {

/// Where libraries send their analytics events, one operation for each shape. This base ignores them all: the game
/// derives its sender from it and stores that in `Instance`.
class GeneralAnalyticsSender {
public:
    using Text = std::string_view;

    /// Null until a sender stores itself, and again when that one has gone.
    static inline GeneralAnalyticsSender* Instance = nullptr;

    GeneralAnalyticsSender(const GeneralAnalyticsSender&) = delete;
    virtual ~GeneralAnalyticsSender()
    {
        if (Instance == this)
            Instance = nullptr;
    }

    // The event's name, then its numbers, then its texts.
    virtual void trackEvent(Text) {}
    virtual void trackEvent(Text, int) {}
    virtual void trackEvent(Text, int, int) {}
    virtual void trackEvent(Text, int, int, Text) {}
    virtual void trackEvent(Text, int, int, int, Text = "") {}
    virtual void trackEvent(Text, Text) {}
    virtual void trackEvent(Text, Text, Text) {}
    virtual void trackEvent(Text, int, Text, Text) {}
    virtual void trackEvent(Text, int, int, Text, Text) {}

    // The event's name and its tag, then its numbers, then its texts.
    virtual void trackTagEvent(Text, Text, int, int, Text, Text) {}
    virtual void trackTagEvent(Text, Text, int, int, int, Text, Text) {}
    virtual void trackTagEvent(Text, Text, int, int, int, Text, Text, Text) {}

protected:
    GeneralAnalyticsSender() = default;
};

} // namespace HalvexTools
