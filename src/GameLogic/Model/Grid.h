#pragma once

#include <algorithm>
#include <cstddef>
#include <memory>

namespace quorvan {

// A square table with a value for every pair of locations, by their indices: Distance(a, b).
template <class T>
class Grid {
public:
    void Reset(int size, T value = {}) {
        if (size != side) {
            cells = std::make_unique<T[]>(static_cast<std::size_t>(size) * size);
            side = size;
        }
        std::fill_n(cells.get(), static_cast<std::size_t>(size) * size, value);
    }
    int Size() const { return side; }

    T &operator()(int row, int column) { return cells[static_cast<std::size_t>(row) * side + column]; }
    T operator()(int row, int column) const { return cells[static_cast<std::size_t>(row) * side + column]; }

private:
    std::unique_ptr<T[]> cells;
    int side = 0;
};

} // namespace quorvan
