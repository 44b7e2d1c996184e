#include "drawing/Pixels.h"

#include <SDL_image.h>

#include <algorithm>

namespace quorvan {

using Pixel = Texture::Pixel;

std::optional<Pixels> Pixels::Load(const std::filesystem::path &file) {
    SDL_Surface *surface = IMG_Load(file.c_str());
    if (surface && surface->format->palette) {
        SDL_Surface *full = SDL_ConvertSurfaceFormat(surface, SDL_PIXELFORMAT_RGBA32, 0);
        SDL_FreeSurface(surface);
        surface = full;
    }
    if (!surface)
        return {};
    Pixels pixels{surface->w, surface->h, {}};
    pixels.Data.reserve(static_cast<size_t>(surface->w * surface->h));
    std::vector<Pixel> row(static_cast<size_t>(surface->w));
    for (int y = surface->h - 1; y >= 0; y--) {
        SDL_ConvertPixels(surface->w, 1, surface->format->format,
                          static_cast<uint8_t *>(surface->pixels) + y * surface->pitch, surface->pitch,
                          SDL_PIXELFORMAT_RGBA32, row.data(), surface->w * static_cast<int>(sizeof(Pixel)));
        pixels.Data.insert(pixels.Data.end(), row.begin(), row.end());
    }
    SDL_FreeSurface(surface);
    return pixels;
}

Pixels Pixels::Cut(int left, int top, int width, int height) const {
    Pixels part{width, height, {}};
    part.Data.reserve(static_cast<size_t>(width * height));
    for (int y = Height - top - height; y < Height - top; y++) {
        const auto row = Data.begin() + y * Width + left;
        part.Data.insert(part.Data.end(), row, row + width);
    }
    return part;
}

Pixels Pixels::Halved() const {
    Pixels half{std::max(Width / 2, 1), std::max(Height / 2, 1), {}};
    half.Data.reserve(static_cast<size_t>(half.Width * half.Height));
    for (int y = 0; y < half.Height; y++) {
        const Pixel *low = &Data[static_cast<size_t>(2 * y * Width)];
        const Pixel *high = 2 * y + 1 < Height ? low + Width : low;
        for (int x = 0; x < half.Width; x++) {
            const int left = 2 * x, right = std::min(left + 1, Width - 1);
            const Pixel four[] = {low[left], low[right], high[left], high[right]};
            if ((four[0].a & four[1].a & four[2].a & four[3].a) == 255) {
                const auto mean = [&four](uint8_t Pixel::*colour) {
                    const int sum = four[0].*colour + four[1].*colour + four[2].*colour + four[3].*colour;
                    return static_cast<uint8_t>((sum + 2) / 4);
                };
                half.Data.push_back({mean(&Pixel::r), mean(&Pixel::g), mean(&Pixel::b), 255});
                continue;
            }
            // Clear pixels have a colour too, which must not bleed into the others.
            int r = 0, g = 0, b = 0, a = 0;
            for (const Pixel &pixel : four) {
                r += pixel.r * pixel.a;
                g += pixel.g * pixel.a;
                b += pixel.b * pixel.a;
                a += pixel.a;
            }
            const auto share = [a](int sum) { return static_cast<uint8_t>(a ? (sum + a / 2) / a : 0); };
            half.Data.push_back({share(r), share(g), share(b), static_cast<uint8_t>((a + 2) / 4)});
        }
    }
    return half;
}

// Each new pixel is the mean of the old ones that it covers, some of them only in part.
Pixels Pixels::Shrunk(const Pixel *corner, int rowLength, Vector2 size, int width, int height) {
    const Vector2 step{size.x / static_cast<float>(width), size.y / static_cast<float>(height)};
    const auto overlap = [](int at, float from, float to) {
        const float pixel = static_cast<float>(at);
        return std::min(pixel + 1, to) - std::max(pixel, from);
    };
    Pixels shrunk{width, height, {}};
    for (int i = 0; i < width * height; i++) {
        const Vector2 from = Vector2{static_cast<float>(i % width), static_cast<float>(i / width)} * step;
        const Vector2 to{std::min(from.x + step.x, size.x), std::min(from.y + step.y, size.y)};
        float r = 0, g = 0, b = 0, a = 0;
        for (int y = static_cast<int>(from.y); static_cast<float>(y) < to.y; y++) {
            for (int x = static_cast<int>(from.x); static_cast<float>(x) < to.x; x++) {
                const Pixel &pixel = corner[y * rowLength + x];
                const float weight = overlap(x, from.x, to.x) * overlap(y, from.y, to.y) * pixel.a;
                r += weight * pixel.r;
                g += weight * pixel.g;
                b += weight * pixel.b;
                a += weight;
            }
        }
        const auto share = [a](float sum) { return static_cast<uint8_t>(a > 0 ? sum / a + 0.5f : 0); };
        shrunk.Data.push_back(
            {share(r), share(g), share(b), static_cast<uint8_t>(a / (step.x * step.y) + 0.5f)});
    }
    return shrunk;
}

} // namespace quorvan
