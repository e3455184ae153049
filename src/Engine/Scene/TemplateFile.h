#pragma once

#include "Engine/Records/JsonValue.h"

namespace Engine {

/// Reads the file of a template, and works in those that it builds on. In what comes back, no object has a "base" or a
/// "before", nothing is removed by null any more, and children stand under their plain names.
JsonValue ReadTemplateFile(const std::string& path);

/// The place of an object, for errors: "templates/Popup.json: Panel/Title".
std::string PlaceInTemplate(const std::string& file, const std::string& objectPath);
std::string PathOfChild(const std::string& objectPath, const std::string& name);

} // namespace Engine
