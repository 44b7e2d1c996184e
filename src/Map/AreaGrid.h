#pragma once

#include "platform/Vector.h"

#include <algorithm>
#include <span>
#include <vector>

namespace quorvan {

// Areas of the map by their numbers, sorted into cells, so that a look at one spot doesn't go through all.
class AreaGrid {
public:
    explicit AreaGrid(std::size_t count)
        : areas(count), edges(count), ranges(count), cells(Columns * Columns) {}

    void Clear() {
        std::ranges::fill(ranges, Range());
        for (std::vector<int> &cell : cells)
            cell.clear();
    }
    const Rect &AreaOf(int number) const { return areas[number]; }
    void Put(int number, const Rect &area) {
        areas[number] = area;
        edges[number] = EdgesOf(area);
        const Range range = RangeOf(area);
        if (range == ranges[number])
            return;
        ForCells(ranges[number], [number](std::vector<int> &cell) {
            *std::ranges::find(cell, number) = cell.back();
            cell.pop_back();
        });
        ranges[number] = range;
        ForCells(range, [number](std::vector<int> &cell) { cell.push_back(number); });
    }
    // The numbers of those there, until the next question. One may be named more than once.
    std::span<const int> At(const Rect &area) {
        std::size_t count = 0;
        ForCells(RangeOf(area), [&, wanted = EdgesOf(area)](const std::vector<int> &cell) {
            if (found.size() < count + cell.size())
                found.resize(count + cell.size());
            for (const int number : cell) { // without a branch, since nobody can foretell which lie there
                found[count] = number;
                count += edges[number].Overlap(wanted) ? 1 : 0;
            }
        });
        return std::span(found).first(count);
    }

private:
    struct Range {
        int Left = 0, Right = -1, Bottom = 0, Top = -1;
        bool operator==(const Range &) const = default;
    };
    struct Edges {
        float Left = 0, Bottom = 0, Right = 0, Top = 0;
        bool Overlap(const Edges &other) const {
            return (Left < other.Right) & (other.Left < Right) & (Bottom < other.Top) & (other.Bottom < Top);
        }
    };
    static constexpr int Columns = 32; // the same cell serves places that lie far apart

    static Edges EdgesOf(const Rect &area) { return {area.x, area.y, area.Right(), area.Top()}; }
    static Range RangeOf(const Rect &area) {
        const auto cell = [](float position) {
            constexpr float Size = 64; // pixels
            const float cells = position / Size;
            const int whole = static_cast<int>(cells); // much faster than std::floor
            return whole - (cells < static_cast<float>(whole) ? 1 : 0);
        };
        return {cell(area.x), cell(area.Right()), cell(area.y), cell(area.Top())};
    }
    template <class Do>
    void ForCells(const Range &range, Do act) {
        for (int y = range.Bottom; y <= range.Top; ++y)
            for (int x = range.Left; x <= range.Right; ++x)
                act(cells[(x & (Columns - 1)) + Columns * (y & (Columns - 1))]);
    }

    std::vector<Rect> areas;
    std::vector<Edges> edges; // of the areas
    std::vector<Range> ranges;
    std::vector<std::vector<int>> cells;
    std::vector<int> found;
};

} // namespace quorvan
