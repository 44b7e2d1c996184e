#include "platform/Clipboard.h"

#include <SDL.h>

namespace quorvan {

namespace {

// Serves when there is no window, and so no clipboard of the system.
std::string own;

} // namespace

std::string Clipboard::Text() {
    if (!SDL_WasInit(SDL_INIT_VIDEO))
        return own;
    char *text = SDL_GetClipboardText();
    const std::string copy = text ? text : "";
    SDL_free(text);
    return copy;
}

void Clipboard::SetText(const std::string &text) {
    own = text;
    if (SDL_WasInit(SDL_INIT_VIDEO))
        SDL_SetClipboardText(text.c_str());
}

} // namespace quorvan
