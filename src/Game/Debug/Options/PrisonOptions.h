#pragma once

#include "Game/Debug/Console/DebugOptions.h"

// The small sets of options that act on what is played.
namespace Game {

struct TutorialContent;

class SafeDebuggerOptions final : public IDebugOptions {
public:
    void Describe(OptionList& list) override;

private:
    int _officeSafeMoney = 100;
};

class ToolDebuggerOptions final : public IDebugOptions {
public:
    void Describe(OptionList& list) override;

private:
    int _hammerLevel = 0;
};

class OfferDebuggerOptions final : public IDebugOptions {
public:
    void Describe(OptionList& list) override;
};

class ExpeditionResourceOfferDebuggerOptions final : public IDebugOptions {
public:
    void Describe(OptionList& list) override;
};

/// Skips the main line through the chosen segment. At first that is the last.
class TutorialDebuggerOptions final : public IDebugOptions {
public:
    explicit TutorialDebuggerOptions(const TutorialContent& content);

    void Describe(OptionList& list) override;

private:
    void SkipTutorialWithStep() const;

    std::vector<std::string> _segmentIds;
    int _tutorialIndex = 0;
};

} // namespace Game
