#pragma once

#include "Engine/Core/Task.h"
#include "Game/Base/Prelude.h"

#include <memory>

namespace Game {

class ProgressReporter;
struct DirIziri;

namespace DirIziriLoader {

/// Takes each section from the remote configuration if that has a text for it, else from the content, and parses them
/// on a worker thread. A remote text that can't be read is logged, and the built-in one is used. A built-in one that is
/// missing or broken fails the load.
Task<std::shared_ptr<DirIziri>> LoadGameAsync(std::shared_ptr<ProgressReporter> progressReporter,
                                              CancellationToken cancellationToken);

/// The built-in sections, at once: for tools, tests, and when the remote ones have failed.
std::shared_ptr<DirIziri> LoadEditor();

} // namespace DirIziriLoader

} // namespace Game
