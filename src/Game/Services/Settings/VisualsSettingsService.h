#pragma once

#include "Engine/Core/Subject.h"
#include "Game/Data/Sections/VisualsSettingsContent.h"

namespace Game {

/// Whether outlines are drawn, and which shadows. Nothing is saved: every run begins with what is configured.
class VisualsSettingsService final : public BaseDisposable {
public:
    explicit VisualsSettingsService(const VisualsSettingsContent& content)
        : _outlineEnabled(content.OutlineEnabled), _shadows(content.Shadows)
    {
    }

    bool OutlineEnabled() const { return _outlineEnabled; }
    ShadowMode Shadows() const { return _shadows; }

    void SetOutline(bool isEnabled)
    {
        _outlineEnabled = isEnabled;
        _onOutlineChanged.Emit(isEnabled);
    }

    void SetShadows(ShadowMode mode)
    {
        _shadows = mode;
        _onShadowsChanged.Emit(mode);
    }

    /// These two also tell of a value that is set again.
    const Subject<bool>& OnOutlineChanged() const { return _onOutlineChanged; }
    const Subject<ShadowMode>& OnShadowsChanged() const { return _onShadowsChanged; }

private:
    bool _outlineEnabled;
    ShadowMode _shadows;
    Subject<bool> _onOutlineChanged{*this};
    Subject<ShadowMode> _onShadowsChanged{*this};
};

} // namespace Game
