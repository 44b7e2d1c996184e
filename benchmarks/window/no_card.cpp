// A graphics card that takes everything and shows nothing. What remains is the game's own work and memory,
// without those of a driver.

#include <SDL.h>

namespace {

alignas(16) char nothing[256];

} // namespace

extern "C" {

SDL_Renderer *SDL_CreateRenderer(SDL_Window *, int, Uint32) {
    return reinterpret_cast<SDL_Renderer *>(nothing);
}

SDL_Texture *SDL_CreateTexture(SDL_Renderer *, Uint32, int, int, int) {
    return reinterpret_cast<SDL_Texture *>(nothing);
}

int SDL_UpdateTexture(SDL_Texture *, const SDL_Rect *, const void *, int) {
    return 0;
}

int SDL_RenderClear(SDL_Renderer *) {
    return 0;
}

int SDL_RenderGeometry(SDL_Renderer *, SDL_Texture *, const SDL_Vertex *, int, const int *, int) {
    return 0;
}

void SDL_RenderPresent(SDL_Renderer *) {}
}
