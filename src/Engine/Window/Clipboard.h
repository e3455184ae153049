#pragma once

#include <string>

/// That of the desktop. A run without a window has one of its own.
namespace Engine::Clipboard {

std::string GetText();
/// Throws if the desktop refuses it.
void SetText(const std::string& text);

} // namespace Engine::Clipboard
