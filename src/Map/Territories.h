#pragma once

#include "platform/Vector.h"

#include <array>
#include <span>
#include <vector>

namespace quorvan {

// Divides the map among places: land belongs to whoever holds the nearest. Where the land of two teams meets,
// the border between them is smoothed into one line.
class Territories {
public:
    static constexpr int Nobody = -1;

    struct Territory {
        Vector2 Place;
        std::size_t Number = 0; // of the place, among those given
        int Team = Nobody;
        std::vector<Vector2> Outline; // counter-clockwise

        bool Contains(const Vector2 &point) const;
    };
    // Between two territories of different teams.
    struct Border {
        struct Point {
            Vector2 At;
            Vector2 Way; // of the line there
        };
        int Left = Nobody; // team
        int Right = Nobody;
        std::array<std::size_t, 2> Places{}; // their numbers, the left one first
        std::vector<Point> Line;
    };
    // A straight side between two territories of one team.
    struct Seam {
        Vector2 From;
        Vector2 To;

        float DistanceTo(const Vector2 &point) const;
    };

    Territories() = default;
    Territories(std::span<const Vector2> places, const Rect &area);

    // The teams that hold the places, in their order.
    void SetOwners(std::span<const int> teams);
    int TeamAt(const Vector2 &point) const;
    int NearestTo(const Vector2 &point) const; // the territory around the nearest place

    std::vector<Seam> SeamsOf(const std::vector<bool> &some) const; // between some territories and all others

    const std::vector<Territory> &All() const { return territories; }
    const std::vector<Border> &Borders() const { return borders; }

private:
    // A territory's side, from one corner to that where the next side begins.
    struct Side {
        int Corner = 0;
        int Beyond = Nobody; // the neighbour, if any
        int Border = Nobody;
    };
    // A point of the borders, which draws nearer to the two beside it.
    struct Knot {
        Vector2 Home;
        Vector2 At;
        float Hold = 0;  // how firmly it stays at home
        float Reach = 0; // how far from there it is drawn back at last
        std::array<int, 2> Beside{Nobody, Nobody};
        int Ways = 0; // more than two lead on from where three teams meet, and one from the map's edge
    };

    int CornerAt(const Vector2 &point);
    void FindWays();
    const Side &After(std::size_t territory, std::size_t side) const;
    void AddBorder(std::size_t territory, std::size_t side);
    int AddKnot(const Vector2 &at, const Vector2 &place);
    void Link(int one, int other);
    Vector2 At(int corner) const; // once the borders are smooth
    void Smooth();
    void Reattach(std::size_t territory, std::size_t side);
    void DrawBorder(std::size_t border);
    void DrawOutline(std::size_t territory);
    bool IsFolded(std::size_t territory) const;
    void DrawOutlines();

    std::vector<Vector2> corners;
    std::vector<std::vector<Side>> sides; // of the territories
    std::vector<std::vector<int>> ways;   // from each corner to those around it; none at the map's edge
    std::vector<Territory> territories;
    std::vector<int> owners; // teams, as they were given

    std::vector<Knot> knots;
    std::vector<int> knotOf;              // of the corners
    std::vector<Vector2> moved;           // how far each corner is from its place
    std::vector<std::vector<int>> chains; // the knots of each border
    std::vector<Border> borders;
    mutable int lastAsked = 0; // questions are mostly about the same neighbourhood
};

} // namespace quorvan
