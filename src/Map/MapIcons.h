#pragma once

#include "platform/Vector.h"
#include "scene/Component.h"

#include <vector>

namespace quorvan {

class Camera;
class Canvas;
class Graphic;
class Label;
class Location;
class LocationManager;

// Keeps the map readable at every zoom: icons shrink less than the land, names keep the size of the
// interface's texts, and where names would overlap, that of the smaller place steps aside or is left out. So
// are details (strengths, aircraft, fleets) that have no room of their own or are seen from afar.
class MapIcons : public Component {
public:
    void Describe(Fields &fields) override;
    void OnAfterFrame() override;

    // To be called when other forces are shown.
    void Refresh() { doneForPixelsPerUnit = 0; }

    Ref<LocationManager> lman;
    Ref<quorvan::Camera> Camera;
    Ref<Canvas> Interface;
    float TextSize = 14;       // interface units
    float FullSizeAt = 2;      // the zoom at which icons have their own size
    float DetailsUntil = 2.5f; // up to this zoom, fleets, aircraft and strengths are shown
    float SideOffset = 0.1f;   // how far the forces of two sides stand from their place
    float BesideArmy = 0.065f; // how far a name beside an army stands from its middle

private:
    void ArrangeForces(const Location &place) const;
    void SetReadableSize(Label &label) const;
    std::vector<Rect> ChooseNames(const std::vector<const Location *> &places) const;
    static void PlaceName(Label &name, const Vector3 &position, float alignX, float alignY);
    float EdgeOfForces(const Location &place, float direction) const;
    void ChooseDetails(const std::vector<const Location *> &places, std::vector<Rect> taken) const;
    Rect AreaOf(const Graphic &graphic) const; // on the screen

    float doneForPixelsPerUnit = 0;
    float doneForTextScale = 0;
};

} // namespace quorvan
