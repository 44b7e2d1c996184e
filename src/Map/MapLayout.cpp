#include "MapLayout.h"

#include "CounterCrowd.h"
#include "TextPlacer.h"
#include "platform/Rects.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <utility>

namespace quorvan {

namespace {

// The zooms for which a view is worked out; between two of them the farther one serves.
constexpr std::array Zooms{0.5f, 0.65f, 0.8f, 0.95f, 1.1f, 1.25f, 1.4f, 1.55f, 1.7f, 1.85f, 2.0f, 2.2f,
                           2.4f, 2.6f,  2.9f, 3.2f,  3.7f, 4.2f,  4.6f, 5.2f,  6.0f, 7.0f,  8.0f};

std::size_t ViewAt(float zoom) {
    const auto found = std::ranges::lower_bound(Zooms, zoom);
    return std::min(static_cast<std::size_t>(found - Zooms.begin()), Zooms.size() - 1);
}

} // namespace

void MapLayout::Show(std::vector<MapStand> newStands, std::vector<MapText> newTexts, float newPixelsAtZoomOne,
                     float newTextScale, const Frame &newFramed, const Neighbourhood::Land &land,
                     float newAfarFrom) {
    if (newStands == stands && newTexts == texts && newPixelsAtZoomOne == pixelsAtZoomOne &&
        newTextScale == textScale && newFramed == framed && newAfarFrom == afarFrom)
        return;
    stands = std::move(newStands);
    texts = std::move(newTexts);
    pixelsAtZoomOne = newPixelsAtZoomOne;
    textScale = newTextScale;
    framed = newFramed;
    afarFrom = newAfarFrom;
    neighbourhood.Show(stands, land);
    views.clear();
}

// Icons shrink less than the land, but from afar they must not cover it all.
float MapLayout::IconScale(float zoom) {
    constexpr float FullSizeAt = 2;
    return std::pow(zoom / FullSizeAt, zoom < FullSizeAt ? 0.5f : 0.35f);
}

MapStand::Range MapLayout::RangeAt(float zoom) const {
    const float seen = Zooms[ViewAt(zoom)];
    return seen <= NearUntil ? MapStand::Near : seen <= afarFrom ? MapStand::Between : MapStand::Afar;
}

const MapLayout::View &MapLayout::At(float zoom) {
    Approach(zoom, static_cast<int>(Zooms.size()));
    return views[ViewAt(zoom)];
}

bool MapLayout::Approach(float zoom, int most) {
    const std::size_t wanted = ViewAt(zoom);
    if (views.size() <= wanted) {
        CounterCrowd crowd(stands, neighbourhood);
        TextPlacer placer(stands, neighbourhood, crowd);
        for (; views.size() <= wanted && most > 0; --most) {
            const View *nearer = views.empty() ? nullptr : &views.back();
            const float seenFrom = Zooms[views.size()];
            views.push_back(Arrange(seenFrom, nearer, crowd, placer));
        }
    }
    return views.size() > wanted;
}

MapLayout::View MapLayout::Arrange(float zoom, const View *nearer, CounterCrowd &crowd,
                                   TextPlacer &placer) const {
    constexpr float Wider = 1.3f; // than planned the first view can become
    constexpr Rect Everything{-1e6f, -1e6f, 2e6f, 2e6f};
    const float mapUnit = pixelsAtZoomOne / zoom;
    crowd.Gather({.Range = RangeAt(zoom),
                  .MapUnit = mapUnit,
                  .Icon = IconScale(zoom) * mapUnit,
                  .TextScale = textScale,
                  .Framed = zoom < Wider * framed.Zoom ? framed.Land * mapUnit : Everything},
                 nearer ? &nearer->Aside : nullptr);
    View view;
    view.Texts.reserve(texts.size());
    for (std::size_t i = 0; i < texts.size(); ++i) {
        const MapText::Spot before = nearer ? nearer->Texts[i] : MapText::Spot{};
        view.Texts.push_back(before.Side == MapStand::Nowhere ? before : placer.Place(texts[i], before));
    }
    HideFewSizes(view);
    view.Aside = crowd.Asides();
    return view;
}

void MapLayout::HideFewSizes(View &view) const {
    constexpr int Most = 3; // of a hundred may be missing
    std::vector<std::size_t> sizes;
    for (std::size_t i = 0; i < texts.size(); ++i)
        if (texts[i].Row != MapStand::Nowhere)
            sizes.push_back(i);
    const auto missing = std::ranges::count_if(
        sizes, [&view](std::size_t i) { return view.Texts[i].Side == MapStand::Nowhere; });
    if (100 * missing > Most * std::ssize(sizes))
        for (const std::size_t i : sizes)
            view.Texts[i].Side = MapStand::Nowhere;
}

Rect MapLayout::AreaOf(const MapText &text, int side, MapStand::Range range, float pixels) const {
    return TextPlacer::AreaOf(text, side, stands[text.Stand].Looks[range], pixels);
}

} // namespace quorvan
