#pragma once

#include "GameScreen.h"
#include "scene/Component.h"

namespace quorvan {

class VoronoiRegions;

// Switches the map between its styles. The object's first three children are the satellite, the traditional
// and the front-line map.
class MapManager : public Component {
public:
    static constexpr int MAP_SATELLITE = 0;
    static constexpr int MAP_TRADITIONAL = 1;
    static constexpr int MAP_FRONTLINE = 2;
    static constexpr int MAP_FRONTLINE_GERMAN = 3;
    static constexpr int MAP_FRONTLINE_RUSSIAN = 4;

    // The two options lie with the rules, which read them too.
    inline static int &MAP_STYLE = GameScreen::MAP_STYLE;
    inline static bool &SHOW_LABELS = GameScreen::SHOW_LABELS;

    void Describe(Fields &fields) override;
    void OnCreate() override { UpdateMapStyle(); }

    void UpdateMapStyle();

    // Begins to load the pictures of the chosen style in the background, before there is a map.
    static void FetchAhead();

private:
    void ColourOverlays() const;
    void ShowOverlays() const;
    void ShowLabels() const;

    Ref<VoronoiRegions> FrontlineShading;
    Ref<SceneObject> NormalOverlay;
    Ref<SceneObject> SCWOverlay;
    Ref<SceneObject> SpainMask;
    Ref<SceneObject> NeutralNeighbours;
    Ref<SceneObject> TraditionalMap;
    Ref<SceneObject> EnglishLabels;
    Ref<SceneObject> GermanLabels;
    Ref<SceneObject> RussianLabels;
};

} // namespace quorvan
