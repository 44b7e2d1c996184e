#include "ShadingStrength.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <utility>

namespace quorvan {

namespace {

// A value that changes slowly, known where the lines of a wide net cross.
class Net {
public:
    Net(const Rect &area, int columns, int rows)
        : corner{area.x, area.y}, step{area.width / static_cast<float>(columns),
                                       area.height / static_cast<float>(rows)},
          width(static_cast<std::size_t>(columns) + 1), values(width * (static_cast<std::size_t>(rows) + 1)) {
    }

    // Around a place the value is 1, and beyond it falls to 0. Both distances are squared.
    void Raise(const Vector2 &place, float full, float end) {
        const float slope = 1 / (end - full);
        for (std::size_t row = 0; row * width < values.size(); ++row) {
            const float up = corner.y + static_cast<float>(row) * step.y - place.y;
            const float most = (end - up * up) * slope;
            if (most <= 0)
                continue;
            float *const there = &values[row * width];
            for (std::size_t i = 0; i < width; ++i) {
                const float across = corner.x + static_cast<float>(i) * step.x - place.x;
                there[i] = std::max(there[i], std::min(most - across * across * slope, 1.0f));
            }
        }
    }

    float At(const Vector2 &place) const {
        const float x = (place.x - corner.x) / step.x, y = (place.y - corner.y) / step.y;
        const auto column = static_cast<std::size_t>(x), row = static_cast<std::size_t>(y);
        const float *low = &values[column + row * width], *high = low + width;
        const float right = x - static_cast<float>(column), up = y - static_cast<float>(row);
        return Mix(Mix(low[0], low[1], right), Mix(high[0], high[1], right), up);
    }

private:
    Vector2 corner;
    Vector2 step;
    std::size_t width;
    std::vector<float> values;
};

} // namespace

ShadingStrength::ShadingStrength(const Rect &area, std::span<const Place> places, float reach,
                                 const Lands &lands, const Lands::Choice &behind)
    : area(area) {
    constexpr float PixelsPerUnit = 40, MostPixels = 512;
    constexpr int NetStep = 4; // pixels
    const float scale = std::min(PixelsPerUnit, MostPixels / std::max(area.width, area.height));
    const int columns = std::max(static_cast<int>(area.width * scale) / NetStep, 1),
              rows = std::max(static_cast<int>(area.height * scale) / NetStep, 1);
    Net near(area, columns, rows), inhabited(area, columns, rows);
    for (const Place &place : places) {
        near.Raise(place.At, 0.6f * reach * reach, reach * reach);
        const float around = place.Around * place.Around;
        inhabited.Raise(place.At, 1.4f * around, 4 * around);
    }

    std::vector<Vector2> points;
    std::ranges::transform(places, std::back_inserter(points), &Place::At);
    const Lands::Choice fought = lands.With(points);
    Lands::Choice coloured = fought;
    for (std::size_t number = 0; number < behind.size(); ++number)
        coloured[number] |= behind[number];
    colours = std::make_shared<Texture>(columns * NetStep, rows * NetStep);
    front = std::make_shared<Texture>(colours->Width(), colours->Height());
    for (std::size_t i = 0; i < colours->Pixels().size(); ++i) {
        const Vector2 at = PositionOf(i);
        const float there = near.At(at) * lands.LandAt(at) * 255;
        const float colour = there > 0 ? there * lands.ShareOf(coloured, at) : 0;
        const float line = colour > 0 ? there * inhabited.At(at) * lands.ShareOf(fought, at) : 0;
        colours->Pixels()[i] = {255, 255, 255, static_cast<uint8_t>(colour + 0.5f)};
        front->Pixels()[i] = {255, 255, 255, static_cast<uint8_t>(line + 0.5f)};
    }
    colours->Apply();
    front->Apply();
}

std::size_t ShadingStrength::PixelAt(const Vector2 &at) const {
    const int column = static_cast<int>((at.x - area.x) / area.width * static_cast<float>(colours->Width())),
              row = static_cast<int>((at.y - area.y) / area.height * static_cast<float>(colours->Height()));
    return static_cast<std::size_t>(std::clamp(column, 0, colours->Width() - 1) +
                                    std::clamp(row, 0, colours->Height() - 1) * colours->Width());
}

Vector2 ShadingStrength::PositionOf(std::size_t pixel) const {
    const int column = static_cast<int>(pixel) % colours->Width(),
              row = static_cast<int>(pixel) / colours->Width();
    return {area.x + (static_cast<float>(column) + 0.5f) * area.width / static_cast<float>(colours->Width()),
            area.y + (static_cast<float>(row) + 0.5f) * area.height / static_cast<float>(colours->Height())};
}

std::shared_ptr<Texture> ShadingStrength::OfTaken(const Territories &land, const std::vector<bool> &isTaken,
                                                  std::span<const Vector2> places) const {
    constexpr float Widest = 0.2f, Share = 0.6f; // map units, and of the way to the nearest place
    const auto width = static_cast<std::size_t>(front->Width());
    std::vector<Texture::Pixel> strength(front->Pixels().begin(), front->Pixels().end());
    for (const Territories::Seam &seam : land.SeamsOf(isTaken)) {
        float soft = Widest;
        for (const Vector2 &place : places)
            soft = std::min(soft, Share * seam.DistanceTo(place));
        const auto [left, right] = std::minmax(seam.From.x, seam.To.x);
        const auto [low, high] = std::minmax(seam.From.y, seam.To.y);
        const std::size_t first = PixelAt({left - soft, low - soft}),
                          last = PixelAt({right + soft, high + soft});
        for (std::size_t row = first / width; row <= last / width; ++row)
            for (std::size_t i = row * width + first % width; i <= row * width + last % width; ++i) {
                const float away = seam.DistanceTo(PositionOf(i)), share = away < soft ? away / soft : 1;
                strength[i].a = std::min(strength[i].a, static_cast<uint8_t>(share * front->Pixels()[i].a));
            }
    }
    return std::make_shared<Texture>(front->Width(), front->Height(), std::move(strength));
}

} // namespace quorvan
