#include "VoronoiRegions.h"

#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Teams.h"
#include "drawing/Material.h"
#include "drawing/Surface.h"
#include "scene/Fields.h"
#include "scene/SceneObject.h"

#include <algorithm>
#include <cstdlib>
#include <map>

namespace quorvan {

namespace {

constexpr Texture::Pixel AxisTint{200, 0, 0, 50};
constexpr Texture::Pixel AlliedTint{0, 50, 200, 50};
constexpr float Margin = 1; // world units around the outermost locations
constexpr float Depth = 0.2f;

bool IsColoured(const Texture::Pixel &pixel) {
    return pixel.a != 0 && pixel.r + pixel.b != 0;
}

// Runs every colour along the sweep's directions and one pixel against them. Lines neither spread nor give
// way.
void Sweep(std::span<Texture::Pixel> pixels, bool columnsUp, bool rowsUp) {
    constexpr int Width = VoronoiRegions::TEXTURE_SIZE_X, Height = VoronoiRegions::TEXTURE_SIZE_Y;
    for (int i = 0; i < Width; ++i) {
        const int x = columnsUp ? i : Width - 1 - i;
        for (int j = 0; j < Height; ++j) {
            const int y = rowsUp ? j : Height - 1 - j;
            const std::size_t here = static_cast<std::size_t>(VoronoiRegions::xyToIndex(x, y));
            const Texture::Pixel colour = pixels[here];
            if (!IsColoured(colour))
                continue;
            const auto spread = [&](bool inside, std::size_t to) {
                if (inside && pixels[to].a == 0)
                    pixels[to] = colour;
            };
            spread(x > 0, here - 1);
            spread(x < Width - 1, here + 1);
            spread(y > 0, here - Width);
            spread(y < Height - 1, here + Width);
        }
    }
}

} // namespace

void VoronoiRegions::Describe(Fields &fields) {
    fields("lman", lman);
}

VoronoiRegions::Pixel VoronoiRegions::PixelAt(const Vector2 &world) const {
    return {static_cast<int>((world.x - lbound) * pixels_per_unit_w),
            static_cast<int>((world.y - bbound) * pixels_per_unit_h)};
}

void VoronoiRegions::Initialise() {
    RegionCount = lman ? static_cast<int>(lman->location.size()) : 0;
    if (RegionCount == 0) {
        Initialized = false;
        return;
    }
    std::vector<Vector2> points;
    for (const Location *location : lman->location)
        points.push_back(location->Object()->Position().XY());
    if (Initialized && points == known)
        return DisplayVoronoiDiagram();
    known = points;
    const auto [left, right] =
        std::minmax_element(points.begin(), points.end(),
                            [](const Vector2 &one, const Vector2 &other) { return one.x < other.x; });
    const auto [bottom, top] =
        std::minmax_element(points.begin(), points.end(),
                            [](const Vector2 &one, const Vector2 &other) { return one.y < other.y; });
    lbound = left->x - Margin;
    bbound = bottom->y - Margin;
    const float width = right->x + Margin - lbound, height = top->y + Margin - bbound;
    pixels_per_unit_w = TEXTURE_SIZE_X / width;
    pixels_per_unit_h = TEXTURE_SIZE_Y / height;
    diagram = VoronoiDiagram(points, {lbound, bbound, width, height});
    Object()->SetLocalPosition({lbound + width * 0.5f, bbound + height * 0.5f, Depth});
    Object()->SetLocalScale({width, height, 1});
    NumberSites();
    MeasureDistances();
    Initialized = true;
    DisplayVoronoiDiagram();
}

// Locations at one position share a site; the first of them gives it its colour.
void VoronoiRegions::NumberSites() {
    std::map<std::pair<float, float>, int> firstAt;
    for (int i = 0; i < RegionCount; ++i) {
        const Vector3 position = lman->location[static_cast<std::size_t>(i)]->Object()->Position();
        firstAt.emplace(std::pair{position.x, position.y}, i);
    }
    for (VoronoiDiagram::Site &site : diagram.Sites)
        site.LocationIndex = firstAt[{site.Position.x, site.Position.y}];
}

void VoronoiRegions::MeasureDistances() {
    std::vector<Pixel> land;
    for (const Location *location : lman->location)
        if (!location->Ocean)
            land.push_back(PixelAt(location->Object()->Position().XY()));
    DistanceToBase.assign(std::size_t{TEXTURE_SIZE_X} * TEXTURE_SIZE_Y, land.empty() ? 0 : INT32_MAX);
    for (int y = 0; y < TEXTURE_SIZE_Y; ++y) {
        int *row = &DistanceToBase[static_cast<std::size_t>(xyToIndex(0, y))];
        for (const Pixel &place : land) {
            const int up = (place.y - y) * (place.y - y) + 1;
            for (int x = 0; x < TEXTURE_SIZE_X; ++x)
                row[x] = std::min(row[x], (place.x - x) * (place.x - x) + up);
        }
    }
}

void VoronoiRegions::DisplayVoronoiDiagram() {
    // A game that was just loaded may have fewer locations; the map style rebuilds the diagram for them.
    if (!Initialized || !lman || RegionCount != static_cast<int>(lman->location.size()))
        return;
    auto texture = std::make_shared<Texture>(TEXTURE_SIZE_X, TEXTURE_SIZE_Y);
    DrawFronts(*texture);
    Seed(*texture);
    Sweep(texture->Pixels(), true, true);
    Sweep(texture->Pixels(), false, false);
    Sweep(texture->Pixels(), false, true);
    Sweep(texture->Pixels(), true, false);
    Fade(*texture);
    texture->Apply();
    if (Surface *surface = Object()->Get<Surface>()) {
        if (surface->Materials.empty())
            surface->Materials.push_back(std::make_shared<Material>());
        surface->Materials.front()->MainTexture = std::move(texture);
    }
}

void VoronoiRegions::DrawFronts(Texture &texture) const {
    const auto owner = [this](std::size_t site) {
        return lman->location[static_cast<std::size_t>(diagram.Sites[site].LocationIndex)]->Team;
    };
    for (const VoronoiDiagram::Edge &edge : diagram.Edges)
        if (edge.ClippedEnds && owner(edge.LeftSite) != owner(edge.RightSite))
            DrawLine(edge.ClippedEnds->first, edge.ClippedEnds->second, texture, Colour::Black, 0);
}

void VoronoiRegions::Seed(Texture &texture) const {
    const auto pixels = texture.Pixels();
    for (const VoronoiDiagram::Site &site : diagram.Sites) {
        const Pixel at = PixelAt(site.Position);
        const int team = lman->location[static_cast<std::size_t>(site.LocationIndex)]->Team;
        Texture::Pixel &pixel = pixels[static_cast<std::size_t>(xyToIndex(at.x, at.y))];
        if (pixel.a == 0 && (team == Teams::AXIS || team == Teams::ALLIED))
            pixel = team == Teams::AXIS ? AxisTint : AlliedTint;
    }
}

// Far from land the shading thins out and ends.
void VoronoiRegions::Fade(Texture &texture) const {
    const float sum = pixels_per_unit_w + pixels_per_unit_h;
    const int near = static_cast<int>(15 * sum), far = static_cast<int>(25 * sum), step = (far - near) / 50;
    const auto pixels = texture.Pixels();
    for (std::size_t i = 0; i < pixels.size(); ++i) {
        if (pixels[i].a == 255)
            pixels[i] = AxisTint;
        const int distance = DistanceToBase[i];
        if (distance > far)
            pixels[i] = {};
        else if (distance > near)
            pixels[i].a = static_cast<uint8_t>(std::max(0, 50 - (step == 0 ? 0 : (distance - near) / step)));
    }
}

void VoronoiRegions::DrawLine(const Vector2 &p0, const Vector2 &p1, Texture &tx, const Colour &c,
                              int offset) const {
    Pixel at = PixelAt(p0);
    const Pixel end = PixelAt(p1);
    const int dx = std::abs(end.x - at.x), dy = std::abs(end.y - at.y);
    const int stepX = at.x < end.x ? 1 : -1, stepY = at.y < end.y ? 1 : -1;
    int error = dx - dy;
    while (true) {
        tx.SetPixel(at.x + offset, at.y + offset, c);
        if (at.x == end.x && at.y == end.y)
            return;
        const int twice = 2 * error;
        if (twice > -dy) {
            error -= dy;
            at.x += stepX;
        }
        if (twice < dx) {
            error += dx;
            at.y += stepY;
        }
    }
}

} // namespace quorvan
