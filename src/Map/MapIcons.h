#pragma once

#include "platform/Vector.h"
#include "scene/Component.h"

#include <array>
#include <span>
#include <vector>

namespace quorvan {

class Camera;
class Canvas;
class Label;
class Location;
class LocationManager;
class SceneObject;

// Lays counters and names out on the map, at every zoom by one rule, as on a table:
// - Counters never lie on those of other places. Where places are too close together, their counters push
//   each other aside. So whatever a side knows of is seen.
// - From near the size of every army is written at its counter, as a part of it.
// - Names take the room that is left beside their counters, those of objectives and big places first. Where
//   there is none, they are left out; only for the names of objectives counters step a little aside.
// - A tap takes what is drawn there: counters, signs and texts belong to their place.
class MapIcons : public Component {
public:
    void Describe(Fields &fields) override;
    void OnAfterFrame() override;

    // To be called when other forces are shown.
    void Refresh() { doneForPixelsPerUnit = 0; }

    Ref<LocationManager> lman;
    Ref<quorvan::Camera> Camera;
    Ref<Canvas> Interface;
    float TextSize = 14;    // interface units
    float FullSizeAt = 2;   // the zoom at which icons have their own size
    float NearUntil = 2.5f; // up to this zoom counters lie side by side, with the size of armies if it fits
    float StrengthsUntil = 1.5f;    // up to this zoom it is always written
    float ObjectivesNamedUntil = 5; // up to this zoom counters make room for the names of objectives

private:
    // Everything that stands at one place, in pixels from the middle of the map.
    struct Stand {
        Location *Place = nullptr;
        bool HasForces = false; // else nothing moves aside: the place's own sign marks it
        bool IsObjective = false;
        float Pixels = 0;              // for a unit of the icon
        Vector2 At;                    // the place
        Vector2 Aside;                 // how far its counters were pushed
        Rect Counters;                 // and signs, in the icon's own units
        std::array<Rect, 2> Strengths; // where the size of its armies is written, in the same units
        Rect Area; // what they take of the map; an objective's name may have its room there too

        void Move(const Vector2 &by);
        Rect OnMap(const Rect &part) const; // from the icon's own units
    };
    class Room;

    Stand ArrangeForces(Location &place) const;
    static bool PushApart(std::span<Stand> stands, float farthest);
    bool MakeRoomForStrengths(std::vector<Stand> &stands);
    void MakeRoomForNames(std::vector<Stand> &stands) const;
    void MoveAside(const Stand &stand, Room &room) const;
    void PlaceName(const Stand &stand, Room &room) const;
    void PlaceStrengths(const Stand &stand, Room &room) const;
    Vector2 Measure(Label &text, const Stand &stand) const; // in pixels, with a margin
    void Take(const Stand &stand, const Rect &area, Room &room) const;

    float doneForPixelsPerUnit = 0;
    float doneForTextScale = 0;
    float strengthsFit = 0;      // the farthest zoom at which the sizes of armies had room
    float strengthsTooClose = 0; // the nearest one at which they had none
};

} // namespace quorvan
