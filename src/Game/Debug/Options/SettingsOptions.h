#pragma once

#include "Game/Debug/Console/DebugOptions.h"
#include "Lumeno/LumenoLanguage.h"

// The small sets of options that change how the game runs and looks.
namespace Game {

class AuthService;
class VisualsSettingsService;

class TimescaleDebuggerOptions final : public IDebugOptions {
public:
    /// Much beyond it, the game asks the SDK for the time more often than that allows. Far beyond, a frame would never
    /// be done with its physics steps.
    static constexpr float Fastest = 10;

    void Describe(OptionList& list) override;
};

class VisualsDebuggerOptions final : public IDebugOptions {
public:
    explicit VisualsDebuggerOptions(VisualsSettingsService& visuals) : _visuals(visuals) {}

    void Describe(OptionList& list) override;

private:
    VisualsSettingsService& _visuals;
};

/// Changes the language. The fonts follow at the next start.
class FontsCheats final : public IDebugOptions {
public:
    explicit FontsCheats(AuthService& auth);

    void Describe(OptionList& list) override;

private:
    AuthService& _auth;
    Lumeno::LumenoLanguage _currentLanguage;
};

} // namespace Game
