#include "Engine/Window/MessageBox.h"

#include "Engine/Core/Log.h"
#include "Engine/Window/Window.h"

#include <SDL.h>

namespace Engine {

void ShowErrorBox(const std::string& title, const std::string& text)
{
    const Window* window = Window::CurrentOrNull();
    if (!window || window->IsOffscreen())
        return;
    if (SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, title.c_str(), text.c_str(), SDL_GL_GetCurrentWindow()) != 0)
        Log::Warning("Can't show a message box: {}", SDL_GetError());
}

} // namespace Engine
