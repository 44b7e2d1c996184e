#pragma once

#include "AreaGrid.h"
#include "MapStand.h"
#include "Neighbourhood.h"

#include <array>
#include <span>
#include <utility>
#include <vector>

namespace quorvan {

// Counters push each other aside where they would cover each other, at one zoom. They never go far, stay on
// their team's land and keep the order of their places. Texts that were written beside them go with them.
class CounterCrowd {
public:
    static constexpr float Farthest = 2.9f; // that a counter ever goes from its place, in its widths

    // From where the map is seen.
    struct Zoom {
        MapStand::Range Range = MapStand::Near;
        float MapUnit = 0;   // in pixels
        float Icon = 0;      // pixels for a unit of the icons
        float TextScale = 1; // pixels for an interface unit
        Rect Framed;         // that no counter leaves, in pixels
    };
    // In pixels, as seen from the place of its counters.
    struct Written {
        Rect Area;
        MapText::Over Lies = MapText::Over::Nothing;
    };

    CounterCrowd(const std::vector<MapStand> &stands, Neighbourhood &neighbourhood);

    // Where counters stood at the nearer zoom, in units of the icon, they mostly stand well here too.
    void Gather(const Zoom &newZoom, const std::vector<Vector2> *nearer);
    std::vector<Vector2> Asides() const; // in units of the icon

    const Zoom &SeenFrom() const { return zoom; }
    Vector2 HomeOf(int number) const { return bodies[number].Home; }
    Vector2 AsideOf(int number) const { return asides[number]; }
    Vector2 PlaceOf(int number) const { return bodies[number].Home + asides[number]; }

    bool HasWritten(int number, const Rect &area) const; // something beside these counters, there
    bool HasRoomFor(int number, const Written &text);    // without anybody making way
    float InTheWay(int number, const Rect &area);        // in pixels
    void Write(int number, const Written &text);         // others respect it from now on
    // Pushes the others aside, but no farther than the room, in widths of a counter. Else all stays as it
    // was.
    bool MakeRoomFor(int number, const Written &text, float room);

private:
    static constexpr float Least = 0.05f; // pixels, that are worth a move
    // What moves together.
    struct Body {
        Vector2 Home;
        Rect Counters;
        std::array<Written, 3> Texts;
        std::size_t TextCount = 0;
        Rect All;
        std::size_t FirstBorder = 0, BorderCount = 0; // that it can reach
        float Free = 0;                               // so far there is none
        bool IsWaiting = false;
        bool IsAtHome = false; // surely on its own side of the front
        int Pushes = 0;        // since it was last at rest

        std::span<const Written> AllTexts() const { return {Texts.data(), TextCount}; }
    };

    const MapStand::Look &LookOf(int number) const { return stands[number].Looks[zoom.Range]; }
    float Widths(float count) const { return count * MapStand::CounterWidth * zoom.Icon; }

    bool PushApart(std::size_t patience, bool mustSucceed);
    bool Part(int one, int other, const Vector2 &way);
    Vector2 Conflict(int number, int otherNumber) const;
    bool MayBeInDisorder(int one, int other, float away) const;
    Vector2 Disorder(int one, int other) const;
    Vector2 Move(int number, const Vector2 &by);
    void Wait(int number);

    void FindBorders(int number);
    Vector2 Inside(int number, Vector2 aside) const;
    bool IsAcross(int number);
    bool SendHome();

    bool CoversCounters(const Rect &area, int number) const;
    bool Disturbs(const Written &text, const Rect &area, int number) const;

    const std::vector<MapStand> &stands;
    Neighbourhood &neighbourhood;
    Zoom zoom;
    std::vector<Body> bodies;
    std::vector<Vector2> asides;                // how far each was pushed
    std::vector<Neighbourhood::Border> borders; // of all bodies, in pixels
    AreaGrid grid;
    float farthest = 0;                         // that a counter may go from its place now, in pixels
    std::size_t mostMoved = 0;                  // counters that may step aside for a text now
    std::vector<int> waiting;                   // to be looked at, since something moved there
    std::vector<std::pair<int, Vector2>> moves; // who stood where before
};

} // namespace quorvan
