#include "MapManager.h"

#include "Lands.h"
#include "MapTiles.h"
#include "TurnEngine/GameLogic.h"
#include "VoronoiRegions.h"
#include "drawing/Picture.h"
#include "drawing/Sprite.h"
#include "interface/Label.h"
#include "interface/SceneParts.h"
#include "interface/Theme.h"
#include "scene/Fields.h"
#include "scene/Scene.h"

namespace quorvan {

namespace {

constexpr Colour RoadOnSatelliteMap{0.64f, 0.5f, 0.37f, 1};
constexpr Colour RoadOnPaper{0.3f, 0.1f, 0.1f, 0.6f};
constexpr Colour VeilOnSatelliteMap{0.45f, 0.46f, 0.5f, 0.85f}; // a shadow: no land there is as dark

} // namespace

void MapManager::Describe(Fields &fields) {
    fields("FrontlineShading", FrontlineShading);
    fields("NormalOverlay", NormalOverlay);
    fields("SCWOverlay", SCWOverlay);
    fields("SpainMask", SpainMask);
    fields("NeutralNeighbours", NeutralNeighbours);
    fields("TraditionalMap", TraditionalMap);
    fields("EnglishLabels", EnglishLabels);
    fields("GermanLabels", GermanLabels);
    fields("RussianLabels", RussianLabels);
}

void MapManager::UpdateMapStyle() {
    const auto maps = Object()->Children();
    for (SceneObject *map : maps)
        map->SetActive(false);
    const bool plain = MAP_STYLE == MAP_SATELLITE || MAP_STYLE == MAP_TRADITIONAL;
    const std::size_t shown = static_cast<std::size_t>(plain ? MAP_STYLE : MAP_FRONTLINE);
    if (shown < maps.size())
        maps[shown]->SetActive(true);
    ShowOverlays();
    ColourOverlays();
    if (FrontlineShading) {
        FrontlineShading->Object()->SetActive(MAP_STYLE > MAP_TRADITIONAL);
        if (MAP_STYLE > MAP_TRADITIONAL) {
            Show(TraditionalMap, true);
            FrontlineShading->Initialise();
        }
    }
    ShowLabels();
}

void MapManager::FetchAhead() {
    MapTiles::FetchAhead(MAP_STYLE == MAP_SATELLITE ? "satellite" : "paper");
    MapTiles::FetchAhead("roads");
    if (MAP_STYLE > MAP_TRADITIONAL)
        Lands::FetchAhead();
    if (MAP_STYLE != MAP_SATELLITE)
        MapTiles::FetchAhead(MAP_STYLE == MAP_FRONTLINE_GERMAN    ? "german"
                             : MAP_STYLE == MAP_FRONTLINE_RUSSIAN ? "russian"
                                                                  : "english");
    for (const char *file : {"symbols", "flags", "replay/effects", "replay/scenery"})
        Picture::FetchPartsAhead(file);
    Picture::FetchAhead("interface/contours");
}

void MapManager::ColourOverlays() const {
    const bool satellite = MAP_STYLE < MAP_TRADITIONAL;
    for (Sprite *tile : Scene()->FindAll<Sprite>())
        if (tile->Object()->Tag == "Road")
            tile->Tint = satellite ? RoadOnSatelliteMap : RoadOnPaper;
        else if (tile->Object()->Tag == "Veil")
            tile->Tint = satellite ? VeilOnSatelliteMap : Colour::White;
    if (!satellite)
        return;
    // On dark ground the sizes of armies can't be read in the colours of their sides.
    for (Label *text : Scene()->FindAll<Label>(true))
        if (text->Object()->Tag == "ArmySize") {
            text->Tint = Theme::NamedColour("paperLight");
            text->Outline = Theme::NamedColour("ink");
        }
}

void MapManager::ShowOverlays() const {
    if (GameScreen::MissionEditorEnabled) // there every country can take part
        return;
    const bool spanish = GameLogic::Campaign == "SpanishCivilWar";
    Show(NormalOverlay, !spanish);
    Show(SCWOverlay, spanish);
    // These campaigns have no places in the countries around, which take no part.
    Show(NeutralNeighbours, GameLogic::Campaign == "Poland" || GameLogic::Campaign == "WinterWar" ||
                                GameLogic::Campaign == "ContinuationWar");
    Show(SpainMask, !spanish && !GameLogic::SpainInvolved);
}

void MapManager::ShowLabels() const {
    if (MAP_STYLE < MAP_TRADITIONAL || MAP_STYLE > MAP_FRONTLINE_RUSSIAN)
        return;
    Show(EnglishLabels, MAP_STYLE <= MAP_FRONTLINE);
    Show(GermanLabels, MAP_STYLE == MAP_FRONTLINE_GERMAN);
    Show(RussianLabels, MAP_STYLE == MAP_FRONTLINE_RUSSIAN);
}

} // namespace quorvan
