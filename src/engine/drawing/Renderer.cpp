#include "drawing/Renderer.h"

#include "drawing/Painter.h"
#include "platform/Log.h"
#include "platform/Window.h"

#include <SDL.h>
#include <SDL_image.h>

#include <cstring>
#include <utility>

namespace quorvan {

namespace {

// The painter's rows start at the bottom, SDL's at the top.
SDL_Surface *ToSurface(std::span<const Texture::Pixel> pixels, int width, int height) {
    SDL_Surface *surface = SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGBA32);
    if (!surface)
        return nullptr;
    const auto rowSize = static_cast<size_t>(width);
    for (int y = 0; y < height; y++)
        std::memcpy(static_cast<uint8_t *>(surface->pixels) + y * surface->pitch,
                    pixels.data() + static_cast<size_t>(height - 1 - y) * rowSize,
                    rowSize * sizeof(Texture::Pixel));
    return surface;
}

} // namespace

struct Renderer::Screen {
    // Nothing without a graphics card; then the frame is painted in memory.
    SDL_Renderer *Card = nullptr;
    int Width = 0;
    int Height = 0;
    std::vector<Texture::Pixel> Frame;
    bool Painted = false;
    std::vector<SDL_Vertex> Vertices;
    std::vector<int> Indices;

    // What the last frame was made of.
    std::vector<DrawList::Shape> Shown;
    unsigned TextureChanges = 0;
    unsigned WindowChanges = 0;
    Colour Background;

    ~Screen() { CloseCard(); }

    void OpenCard() {
        if (Window::IsInMemory())
            return;
        auto *window = static_cast<SDL_Window *>(Window::Handle());
        SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
        SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
        Card = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED | SDL_RENDERER_PRESENTVSYNC);
        Texture::currentScreen++;
    }

    void CloseCard() {
        if (Card)
            SDL_DestroyRenderer(Card);
        Card = nullptr;
        Texture::currentScreen++;
    }

    bool IsSame(std::span<const DrawList::Shape> shapes, const Colour &background) const {
        return TextureChanges == Texture::Changes() && WindowChanges == Window::Changes() &&
               Background == background && shapes.size() == Shown.size() &&
               (shapes.empty() || std::memcmp(shapes.data(), Shown.data(), shapes.size_bytes()) == 0);
    }

    void Remember(std::span<const DrawList::Shape> shapes, const Colour &background) {
        Shown.assign(shapes.begin(), shapes.end());
        TextureChanges = Texture::Changes();
        WindowChanges = Window::Changes();
        Background = background;
    }

    void Paint() {
        if (std::exchange(Painted, true) || Card)
            return;
        Frame.assign(static_cast<size_t>(Width) * static_cast<size_t>(Height),
                     Texture::Pixel::From(Background.WithOpacity(1)));
        Painter painter(Frame, Width, Height);
        for (const DrawList::Shape &shape : Shown)
            painter.Draw(shape);
    }

    void ShowFrame() {
        auto *window = static_cast<SDL_Window *>(Window::Handle());
        SDL_Surface *target = SDL_GetWindowSurface(window);
        SDL_Surface *surface = ToSurface(Frame, Width, Height);
        if (target && surface) {
            SDL_SetSurfaceBlendMode(surface, SDL_BLENDMODE_NONE);
            SDL_BlitSurface(surface, nullptr, target, nullptr);
            SDL_UpdateWindowSurface(window);
        }
        SDL_FreeSurface(surface);
    }

    // Nothing when the texture can't be shown.
    SDL_Texture *Upload(Texture &texture) {
        if (texture.IsLost())
            return nullptr;
        if (!texture.uploaded || texture.uploadedTo != Texture::currentScreen) {
            SDL_Texture *made = SDL_CreateTexture(Card, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC,
                                                  texture.width, texture.height);
            if (!made)
                return nullptr;
            SDL_SetTextureBlendMode(made, SDL_BLENDMODE_BLEND);
            texture.uploaded = made;
            texture.uploadedTo = Texture::currentScreen;
            texture.firstChanged = 0;
            texture.endChanged = texture.height;
        }
        auto *uploaded = static_cast<SDL_Texture *>(texture.uploaded);
        if (texture.firstChanged < texture.endChanged) {
            const SDL_Rect rows{0, texture.firstChanged, texture.width,
                                texture.endChanged - texture.firstChanged};
            SDL_UpdateTexture(uploaded, &rows, texture.pixels.data() + rows.y * rows.w,
                              rows.w * static_cast<int>(sizeof(Texture::Pixel)));
            texture.firstChanged = texture.endChanged = 0;
            if (texture.leftToCard)
                std::vector<Texture::Pixel>().swap(texture.pixels);
        }
        return uploaded;
    }

    // One call for all shapes in a row that share a texture.
    void DrawRun(std::span<const DrawList::Shape> shapes) {
        // Only what the card holds of it is new: the texture itself stays as it is.
        SDL_Texture *texture = Upload(const_cast<Texture &>(*shapes.front().Sheet));
        if (!texture)
            return;
        Vertices.clear();
        Indices.clear();
        for (const DrawList::Shape &shape : shapes) {
            const int first = static_cast<int>(Vertices.size());
            for (const auto &[position, tint, source] : shape.Corners)
                Vertices.push_back({{position.x, static_cast<float>(Height) - position.y},
                                    {tint.r, tint.g, tint.b, tint.a},
                                    {source.x, source.y}});
            for (const int corner : {0, 1, 2, 0, 2, 3})
                Indices.push_back(first + corner);
        }
        if (SDL_RenderGeometry(Card, texture, Vertices.data(), static_cast<int>(Vertices.size()),
                               Indices.data(), static_cast<int>(Indices.size())) != 0)
            Log::Error("Can't draw: ", SDL_GetError());
    }

    void DrawOnCard(std::span<const DrawList::Shape> shapes) {
        const Texture::Pixel background = Texture::Pixel::From(Background);
        SDL_SetRenderDrawColor(Card, background.r, background.g, background.b, 255);
        SDL_RenderClear(Card);
        for (size_t first = 0; first < shapes.size();) {
            size_t end = first + 1;
            while (end < shapes.size() && shapes[end].Sheet == shapes[first].Sheet)
                end++;
            DrawRun(shapes.subspan(first, end - first));
            first = end;
        }
        SDL_RenderPresent(Card);
    }
};

Renderer::Renderer() : screen(std::make_unique<Screen>()) {
    screen->OpenCard();
}

Renderer::~Renderer() = default;

bool Renderer::Draw(DrawList &list) {
    const auto shapes = list.Shapes();
    if (screen->IsSame(shapes, Background))
        return false;
    if (Window::TakeCardLoss() && screen->Card) {
        screen->CloseCard();
        screen->OpenCard();
    }
    screen->Remember(shapes, Background);
    screen->Width = Window::Width();
    screen->Height = Window::Height();
    screen->Painted = false;
    if (screen->Card) {
        screen->DrawOnCard(shapes);
    } else if (!Window::IsInMemory()) {
        screen->Paint();
        screen->ShowFrame();
    }
    return true;
}

Colour Renderer::PixelAt(int x, int y) const {
    screen->Paint();
    if (x < 0 || y < 0 || x >= screen->Width || y >= screen->Height || screen->Frame.empty())
        return Colour::Clear;
    const auto index = static_cast<size_t>(y) * static_cast<size_t>(screen->Width) + static_cast<size_t>(x);
    const Texture::Pixel pixel = screen->Frame[index];
    return Colour::FromBytes(pixel.r, pixel.g, pixel.b, pixel.a);
}

bool Renderer::SavePng(const std::filesystem::path &file) const {
    screen->Paint();
    if (screen->Frame.empty())
        return false;
    std::error_code error;
    std::filesystem::create_directories(file.parent_path(), error);
    SDL_Surface *surface = ToSurface(screen->Frame, screen->Width, screen->Height);
    const bool saved = surface && IMG_SavePNG(surface, file.c_str()) == 0;
    SDL_FreeSurface(surface);
    if (!saved)
        Log::Error("Can't write ", file.string());
    return saved;
}

} // namespace quorvan
