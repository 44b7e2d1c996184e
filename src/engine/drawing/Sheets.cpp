#include "drawing/Sheets.h"

#include <memory>

namespace quorvan {

namespace {

constexpr int SIDE = 1024;
// Left free around a sheet, so that every pixel of a picture has neighbours.
constexpr int MARGIN = 1;

// Pictures of about the same height stand side by side in a row.
struct Row {
    Texture *Sheet;
    int Y;
    int Height;
    int Used;
};

struct Store {
    std::vector<std::unique_ptr<Texture>> Sheets;
    std::vector<Row> Rows;
    // Height used up on the newest sheet.
    int Filled = SIDE;
};

Store &TheStore() {
    static Store store;
    return store;
}

Row &RowFor(Store &store, int width, int height) {
    for (Row &row : store.Rows)
        if (row.Height >= height && row.Height <= height + height / 4 + 4 &&
            row.Used + width <= SIDE - MARGIN)
            return row;
    const int room = std::min(SIDE - 2 * MARGIN, height + height / 8);
    if (store.Filled + room > SIDE - MARGIN) {
        store.Sheets.push_back(std::make_unique<Texture>(SIDE, SIDE));
        store.Filled = MARGIN;
    }
    store.Rows.push_back({store.Sheets.back().get(), store.Filled, room, MARGIN});
    store.Filled += room;
    return store.Rows.back();
}

} // namespace

Picture::Copy Sheets::Add(std::span<const Texture::Pixel> pixels, int width, int height) {
    const Rect whole{0, 0, static_cast<float>(width), static_cast<float>(height)};
    Store &store = TheStore();
    if (IsTooLarge(width, height)) {
        store.Sheets.insert(store.Sheets.begin(), std::make_unique<Texture>(width, height));
        Texture &own = *store.Sheets.front();
        std::copy(pixels.begin(), pixels.end(), own.Pixels().begin());
        own.Apply();
        return {&own, whole};
    }

    Row &row = RowFor(store, width + 2, height + 2);
    for (int y = -1; y <= height; y++) {
        const auto from = pixels.subspan(static_cast<size_t>(std::clamp(y, 0, height - 1) * width),
                                         static_cast<size_t>(width));
        const auto to = row.Sheet->Pixels().subspan(static_cast<size_t>((row.Y + 1 + y) * SIDE + row.Used),
                                                    static_cast<size_t>(width) + 2);
        std::ranges::copy(from, to.begin() + 1);
        to.front() = from.front();
        to.back() = from.back();
        to.front().a = to.back().a = 0;
        if (y < 0 || y == height)
            for (Texture::Pixel &pixel : to)
                pixel.a = 0;
    }
    row.Sheet->Apply(row.Y, row.Y + height + 2);
    const Picture::Copy copy{
        row.Sheet,
        {static_cast<float>(row.Used + 1), static_cast<float>(row.Y + 1), whole.width, whole.height}};
    row.Used += width + 2;
    return copy;
}

const Picture::Copy &Sheets::White() {
    static const Picture::Copy white = [] {
        const std::vector<Texture::Pixel> pixels(16, {255, 255, 255, 255});
        return Add(pixels, 4, 4);
    }();
    return white;
}

} // namespace quorvan
