#include "Lands.h"

#include "platform/Files.h"

#include <algorithm>
#include <cmath>
#include <future>

namespace quorvan {

namespace {
constexpr float Left = -13.9f, Bottom = -9.2f, PixelsPerUnit = 40; // of the picture
constexpr int Island = 128; // so much more than its country's is its number

std::future<std::optional<Pixels>> fetched;
} // namespace

void Lands::FetchAhead() {
    if (!fetched.valid())
        fetched =
            std::async(std::launch::async, Pixels::Load, Files::AssetsFolder() / "pictures/map/lands.png");
}

Lands::Lands() {
    FetchAhead();
    picture = fetched.get();
    if (!picture)
        picture = Pixels{1, 1, {{1, 1, 1, 255}}};
}

const Texture::Pixel &Lands::PixelAt(const Vector2 &place, int right, int up) const {
    const int column = static_cast<int>((place.x - Left) * PixelsPerUnit) + right,
              row = static_cast<int>((place.y - Bottom) * PixelsPerUnit) + up;
    return picture->Data[static_cast<std::size_t>(std::clamp(column, 0, picture->Width - 1) +
                                                  std::clamp(row, 0, picture->Height - 1) * picture->Width)];
}

Lands::Choice Lands::With(std::span<const Vector2> places) const {
    Choice lands{};
    for (const Vector2 &place : places)
        lands[static_cast<std::size_t>(PieceAt(place))] = true;
    lands[Nobodys] = false;
    return lands;
}

int Lands::NumberAt(const Vector2 &place) const {
    return PieceAt(place) % Island;
}

int Lands::PieceAt(const Vector2 &place) const {
    return PixelAt(place).r;
}

float Lands::LandAt(const Vector2 &place) const {
    return static_cast<float>(PixelAt(place).a) / 255;
}

float Lands::ShareOf(const Choice &chosen, const Vector2 &place) const {
    constexpr float Half = 0.5f / PixelsPerUnit;
    const Vector2 corner = place - Vector2{Half, Half};
    const float across = (corner.x - Left) * PixelsPerUnit, upwards = (corner.y - Bottom) * PixelsPerUnit;
    const auto share = [&](int right, int up) { return chosen[PixelAt(corner, right, up).r] ? 1.0f : 0.0f; };
    const float right = across - std::floor(across), up = upwards - std::floor(upwards);
    return Mix(Mix(share(0, 0), share(1, 0), right), Mix(share(0, 1), share(1, 1), right), up);
}

int Lands::PieceBeyond(const Vector2 &from, const Vector2 &to) const {
    const int piece = PieceAt(from), steps = static_cast<int>(Distance(from, to) * PixelsPerUnit) + 1;
    for (int i = 1; i <= steps; ++i)
        if (const int there = PieceAt(Mix(from, to, static_cast<float>(i) / static_cast<float>(steps)));
            there != piece)
            return there;
    return piece;
}

bool Lands::IsSeaAt(const Vector2 &place) const {
    constexpr float Sea = 0.4f; // a strait narrower than a pixel leaves some land in it
    return LandAt(place) < Sea;
}

bool Lands::IsSeaBetween(const Vector2 &one, const Vector2 &other) const {
    const int steps = static_cast<int>(Distance(one, other) * PixelsPerUnit) + 1;
    for (int i = 1; i < steps; ++i)
        if (IsSeaAt(Mix(one, other, static_cast<float>(i) / static_cast<float>(steps))))
            return true;
    return false;
}

} // namespace quorvan
