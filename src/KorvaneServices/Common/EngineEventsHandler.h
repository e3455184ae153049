#pragma once

#include "Engine/Core/Subject.h"
#include "Engine/Core/System.h"

namespace KorvaneServices {

/// Tells the parts of the client that keep something on disk when the application is paused and resumed.
class EngineEventsHandler final : public Engine::System<EngineEventsHandler> {
public:
    /// Gives the live handler. If there is none, a new one that lasts as long as `owner`.
    static EngineEventsHandler& CreateIfRequired(Engine::BaseDisposable& owner);

    EngineEventsHandler();

    Engine::Subject<> AppPause{*this};
    Engine::Subject<> AppResume{*this};
};

} // namespace KorvaneServices
