#pragma once

#include <cstddef>

namespace quorvan {

// A fixed table of unit types that fills itself when it is first read. Catalogues refer to one another
// (a division type needs its vehicles, a vehicle its weapons), so whoever asks first gets the right order.
// An entry's position is its identity: saved games store it.
template <class Record, std::size_t COUNT>
class CatalogueTable {
public:
    // `fill` builds the COUNT records, keeps them for the life of the process and returns the first.
    using Filler = Record *(*)();
    constexpr explicit CatalogueTable(Filler fill) : fill(fill) {}

    Record &operator[](std::size_t position) const { return begin()[position]; }
    Record *begin() const {
        if (first == nullptr)
            first = fill();
        return first;
    }
    Record *end() const { return begin() + COUNT; }
    static constexpr std::size_t size() { return COUNT; }

private:
    Filler fill;
    mutable Record *first = nullptr;
};

} // namespace quorvan
