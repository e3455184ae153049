#pragma once

#include "Engine/Core/Owned.h"

namespace App {

/// A small level made of the engine alone, which uses all its systems together: the warden walks where one drags, a man
/// strolls round the furniture, a plate lights up, a button opens a popup and another brings the night. The program
/// `yard` plays it by hand.
Engine::Owned<Engine::BaseDisposable> StartYard();

} // namespace App
