#pragma once

#include "Engine/Core/Completion.h"
#include "Engine/Scene/Template.h"
#include "Game/Services/Screens/UIRoots.h"
#include "Game/Services/Screens/UiPopup.h"

namespace Game {

/// A popup that stands above the loading screen, where `UIService` opens nothing. It goes with this.
template <std::derived_from<UiPopup> Popup>
class PopupWithoutMode {
public:
    PopupWithoutMode(const UIRoots& uiRoots, const AssetLink<Template>& look)
        : _popup(Instantiate<Popup>(*_showing, look, uiRoots.SystemRoot()))
    {
        _popup->OnClose().Subscribe(*_showing, [closed = _closed] { closed.Complete(); });
    }

    Popup* operator->() const { return _popup.Get(); }

    /// Done when it has closed.
    Task<> Closed() const { return _closed.GetTask(); }

private:
    Owned<BaseDisposable> _showing = Make<BaseDisposable>();
    Ref<Popup> _popup;
    Completion<> _closed;
};

} // namespace Game
