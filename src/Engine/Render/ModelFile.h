#pragma once

#include "Engine/Render/Model.h"

namespace Engine {

/// From the bytes of a binary glTF file with vertex colours. glTF is right-handed, so all is mirrored in x, which makes
/// the model look as it does in other programs. Throws, naming the file, for whatever is wrong with it.
Model ReadModelFile(std::string_view bytes, std::string_view name);

} // namespace Engine
