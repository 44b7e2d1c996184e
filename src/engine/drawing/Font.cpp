#include "drawing/Font.h"

#include "drawing/Sheets.h"
#include "platform/Files.h"
#include "platform/Log.h"
#include "platform/Utf8.h"

#include <SDL_ttf.h>

#include <array>
#include <cmath>
#include <map>
#include <optional>
#include <string>
#include <unordered_map>

namespace quorvan {

namespace {

constexpr int SMALLEST = 4;
constexpr int LARGEST = 256;

int WholeSize(float size) {
    return std::isnan(size) ? SMALLEST
                            : static_cast<int>(std::round(std::clamp<float>(size, SMALLEST, LARGEST)));
}

} // namespace

struct Font::Face {
    struct Size {
        float LineHeight = 0;
        float Ascent = 0;
        float Descent = 0;
        // Most texts hold nothing else, so these are found without a search.
        std::array<std::optional<Glyph>, 256> Common;
        std::unordered_map<char32_t, Glyph> Rare;
    };

    TTF_Font *File = nullptr;
    int FileSize = 0;
    std::array<std::unique_ptr<Size>, LARGEST + 1> Sizes;

    ~Face() {
        if (File && TTF_WasInit())
            TTF_CloseFont(File);
    }

    void SetSize(int size) {
        if (FileSize != size)
            TTF_SetFontSize(File, size);
        FileSize = size;
    }

    Size &At(int whole) {
        std::unique_ptr<Size> &size = Sizes[static_cast<size_t>(whole)];
        if (size)
            return *size;
        size = std::make_unique<Size>();
        size->LineHeight = static_cast<float>(whole) * 1.2f;
        size->Ascent = static_cast<float>(whole) * 0.9f;
        size->Descent = static_cast<float>(whole) * 0.3f;
        if (File) {
            SetSize(whole);
            size->LineHeight = static_cast<float>(TTF_FontLineSkip(File));
            size->Ascent = static_cast<float>(TTF_FontAscent(File));
            size->Descent = static_cast<float>(-TTF_FontDescent(File));
        }
        return *size;
    }

    Glyph Load(char32_t character, int size) {
        if (!File)
            return Box(size);
        SetSize(size);
        Glyph glyph;
        int left = 0, right = 0, bottom = 0, top = 0, advance = 0;
        if (character < ' ' ||
            TTF_GlyphMetrics32(File, character, &left, &right, &bottom, &top, &advance) != 0)
            return glyph;
        glyph.Advance = static_cast<float>(advance);
        if (right <= left || top <= bottom)
            return glyph;
        if (SDL_Surface *surface = TTF_RenderGlyph32_Blended(File, character, {255, 255, 255, 255})) {
            Cut(glyph, *surface, std::min(left, 0));
            SDL_FreeSurface(surface);
        }
        return glyph;
    }

    // The drawn letter stands in the middle of a surface as high as a line.
    void Cut(Glyph &glyph, const SDL_Surface &surface, int penToLeft) {
        const auto opacity = [&surface](int x, int y) {
            const auto *row = static_cast<const uint8_t *>(surface.pixels) + y * surface.pitch;
            return static_cast<uint8_t>(reinterpret_cast<const uint32_t *>(row)[x] >> 24);
        };
        int left = surface.w, right = 0, top = surface.h, bottom = 0;
        for (int y = 0; y < surface.h; y++) {
            for (int x = 0; x < surface.w; x++) {
                if (opacity(x, y) == 0)
                    continue;
                left = std::min(left, x);
                right = std::max(right, x + 1);
                top = std::min(top, y);
                bottom = std::max(bottom, y + 1);
            }
        }
        if (right <= left)
            return;
        std::vector<Texture::Pixel> pixels;
        for (int y = bottom - 1; y >= top; y--)
            for (int x = left; x < right; x++)
                pixels.push_back({255, 255, 255, opacity(x, y)});
        glyph.Image = Sheets::Add(pixels, right - left, bottom - top);
        glyph.Offset = {static_cast<float>(left + penToLeft),
                        static_cast<float>(TTF_FontAscent(File) - bottom)};
    }

    static Glyph Box(int size) {
        const int width = size / 2, height = size * 2 / 3;
        std::vector<Texture::Pixel> pixels;
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++) {
                const bool edge = x == 0 || y == 0 || x == width - 1 || y == height - 1;
                pixels.push_back({255, 255, 255, static_cast<uint8_t>(edge ? 255 : 0)});
            }
        return {Sheets::Add(pixels, width, height), {1, 0}, static_cast<float>(width + 2)};
    }
};

Font::Font(std::string_view name) : face(std::make_unique<Face>()) {
    if (!TTF_WasInit())
        TTF_Init();
    const auto file = Files::AssetsFolder() / "fonts" / (std::string(name) + ".ttf");
    face->File = TTF_OpenFont(file.c_str(), SMALLEST);
    if (face->File)
        TTF_SetFontHinting(face->File, TTF_HINTING_LIGHT);
    else
        Log::Error("Missing font ", name);
}

Font::~Font() = default;

const Font &Font::Find(std::string_view name) {
    static std::map<std::string, std::unique_ptr<Font>, std::less<>> fonts;
    const auto known = fonts.find(name);
    if (known != fonts.end())
        return *known->second;
    return *(fonts[std::string(name)] = std::unique_ptr<Font>(new Font(name)));
}

float Font::LineHeight(float size) const {
    return face->At(WholeSize(size)).LineHeight;
}

float Font::Ascent(float size) const {
    return face->At(WholeSize(size)).Ascent;
}

float Font::Descent(float size) const {
    return face->At(WholeSize(size)).Descent;
}

const Font::Glyph &Font::GetGlyph(char32_t character, float size) const {
    const int whole = WholeSize(size);
    Face::Size &glyphs = face->At(whole);
    if (character < glyphs.Common.size()) {
        std::optional<Glyph> &common = glyphs.Common[character];
        return common ? *common : common.emplace(face->Load(character, whole));
    }
    const auto known = glyphs.Rare.find(character);
    if (known != glyphs.Rare.end())
        return known->second;
    return glyphs.Rare.emplace(character, face->Load(character, whole)).first->second;
}

float Font::Advance(char32_t character, float size) const {
    return GetGlyph(character, size).Advance;
}

float Font::Width(std::string_view text, float size) const {
    float width = 0;
    for (size_t i = 0; i < text.size();)
        width += Advance(Utf8::Next(text, i), size);
    return width;
}

} // namespace quorvan
