#include "MissionEditor.h"

#include "MapCameraController.h"
#include "MapIcons.h"
#include "MapManager.h"
#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/Teams.h"
#include "Model/Utilities.h"
#include "VoronoiRegions.h"
#include "Wording.h"
#include "interface/Dropdown.h"
#include "interface/Label.h"
#include "interface/SceneParts.h"
#include "interface/Slider.h"
#include "platform/Log.h"
#include "platform/Text.h"
#include "scene/Scene.h"

#include <algorithm>
#include <cmath>
#include <span>

namespace quorvan {

namespace {

constexpr int PlayersColours = -1;
constexpr Colour LeftOut{0.75f, 0.73f, 0.66f, 1}; // the names of places that do not take part

using Counts = std::vector<std::array<int, 2>>; // by place and team

template <class Table>
Counts CountUnits(const Table &units, std::size_t places) {
    Counts counts(places);
    for (const auto *unit : units)
        if (unit)
            ++counts[static_cast<std::size_t>(unit->Location->LocationManagerIndex)]
                    [static_cast<std::size_t>(unit->Team)];
    return counts;
}

bool IsObjective(const Location &place, const std::vector<Location *> &mandatory,
                 const std::vector<Location *> &optional) {
    return std::ranges::count(mandatory, &place) + std::ranges::count(optional, &place) > 0;
}

// What becomes of a nation's land in a year's occupation. Others stay with their own side.
struct Fate {
    int Nation;
    int Team;
    int Nationality; // whose land it is from then on
};
// A place that its nation's fate does not fit. KEPT leaves a value as it is.
constexpr int KEPT = -1;
struct Exception {
    std::string_view Place;
    int Team;
    int Nationality = KEPT;
};

constexpr int AXIS = Teams::AXIS, ALLIED = Teams::ALLIED;
using N = Nations;

// clang-format off
constexpr Fate Fates1939[]{
    {N::KINGDOM_OF_ITALY, AXIS, KEPT}, {N::ETHIOPIA, AXIS, KEPT}, {N::KINGDOM_OF_ROMANIA, AXIS, KEPT},
    {N::CROATIA, ALLIED, KEPT}, {N::IRAQ, ALLIED, KEPT},
    {N::FREE_FRANCE, ALLIED, N::FRANCE}, {N::VICHY_FRANCE, ALLIED, N::FRANCE},
};
constexpr Exception Exceptions1939[]{{"Vilnia", KEPT, N::POLAND}, {"Mareth", ALLIED, N::FRANCE}};

constexpr Fate Fates1941[]{
    {N::POLAND, AXIS, KEPT}, {N::FRANCE, AXIS, N::VICHY_FRANCE}, {N::BELGIUM, AXIS, KEPT}, {N::DENMARK, AXIS, KEPT},
    {N::DUTCH, AXIS, KEPT}, {N::NORWAY, AXIS, KEPT}, {N::KINGDOM_OF_ITALY, AXIS, KEPT}, {N::ETHIOPIA, AXIS, KEPT},
    {N::KINGDOM_OF_ROMANIA, AXIS, KEPT}, {N::CROATIA, ALLIED, KEPT}, {N::IRAQ, ALLIED, KEPT},
};
constexpr Exception Exceptions1941[]{
    {"Salmi", AXIS}, {"Korpiselka", AXIS}, {"Lupasalmi", AXIS}, {"Repola", AXIS},
    {"Vilnia", KEPT, N::USSR}, {"Mareth", AXIS, N::GERMANY},
};

constexpr Fate Fates1942[]{
    {N::POLAND, AXIS, KEPT}, {N::FRANCE, AXIS, N::VICHY_FRANCE}, {N::BELGIUM, AXIS, KEPT}, {N::DENMARK, AXIS, KEPT},
    {N::DUTCH, AXIS, KEPT}, {N::NORWAY, AXIS, KEPT}, {N::YUGOSLAVIA_NRA, AXIS, KEPT},
    {N::KINGDOM_OF_YUGOSLAVIA, AXIS, KEPT}, {N::GREECE, AXIS, KEPT}, {N::KINGDOM_OF_ITALY, AXIS, KEPT},
    {N::KINGDOM_OF_ROMANIA, AXIS, KEPT}, {N::IRAQ, ALLIED, KEPT},
};
constexpr Exception Exceptions1942[]{
    {"Maleme", AXIS}, {"Salmi", AXIS}, {"Korpiselka", AXIS}, {"Lupasalmi", AXIS}, {"Repola", AXIS},
    {"Beirut", ALLIED}, {"Damascus", ALLIED}, {"Seba Biyar", ALLIED}, {"Palmyra", ALLIED}, {"Deir el-Zor", ALLIED},
    {"Homs", ALLIED}, {"Aleppo", ALLIED}, {"Raqqa", ALLIED},
    {"Chernivtsi", AXIS}, {"Chisinau", AXIS}, {"Odessa", AXIS}, {"Sevastopol", AXIS}, {"Perekop", AXIS},
    {"Krivoy Rog", AXIS}, {"Uman", AXIS}, {"Kerch", AXIS}, {"Zaporizhia", AXIS}, {"Stalino", AXIS},
    {"Dnipropetrovsk", AXIS}, {"Poltava", AXIS}, {"Sumy", AXIS}, {"Kiev", AXIS}, {"Cherkasy", AXIS},
    {"Vinnytsia", AXIS}, {"Zhytomyr", AXIS}, {"Slutsk", AXIS}, {"Gomel", AXIS}, {"Chernihiv", AXIS},
    {"Mogilev", AXIS}, {"Minsk", AXIS}, {"Vitebsk", AXIS}, {"Daugavpils", AXIS}, {"Kharkov", AXIS}, {"Kursk", AXIS},
    {"Oryol", AXIS}, {"Smolensk", AXIS}, {"Bryansk", AXIS}, {"Rzhev", AXIS},
    {"Vilnia", AXIS, N::USSR},
    {"Kaunas", AXIS}, {"Memel", AXIS}, {"Courland", AXIS}, {"Riga", AXIS}, {"Tapa", AXIS}, {"Tallinn", AXIS},
    {"Pskov", AXIS}, {"Luga", AXIS}, {"Novgorod", AXIS}, {"Kholm", AXIS}, {"Medvezhygorsk", AXIS},
    {"Petrozavodsk", AXIS}, {"Mariupol", AXIS},
    {"Agordat", ALLIED}, {"Assab", ALLIED}, {"Massawa", ALLIED}, {"Galkayo", ALLIED}, {"Mogadishu", ALLIED},
    {"Kismayo", ALLIED},
    {"Mareth", AXIS, N::GERMANY},
};
// clang-format on

void Occupy(Location &place, int team, int nationality) {
    if (team != KEPT)
        place.Team = team;
    if (nationality != KEPT)
        place.Nationality = nationality;
}

void SetOccupations(const MissionEditor &editor, std::span<const Fate> fates,
                    std::span<const Exception> exceptions) {
    for (Location *place : editor.location) {
        place->Team = Nations::GetTeam(place->Nationality);
        const auto fate = std::ranges::find(fates, place->Nationality, &Fate::Nation);
        if (fate != fates.end())
            Occupy(*place, fate->Team, fate->Nationality);
    }
    for (const Exception &exception : exceptions)
        if (Location *place = editor.GetLocationByName(exception.Place))
            Occupy(*place, exception.Team, exception.Nationality);
        else
            Log::Error("The occupations name the unknown place ", exception.Place);
}

} // namespace

// The map as the player likes it, with the camera on the places that take part.
void MissionEditor::ShowMap() {
    if (auto *map = Scene()->Find<MapManager>())
        map->UpdateMapStyle();
    FrontLine = Scene()->Find<VoronoiRegions>();
    if (!MapCameraControl)
        return;
    Vector2 lowest{1e9f, 1e9f}, highest{-1e9f, -1e9f};
    for (std::size_t i = 0; i < location.size(); ++i)
        if (locationEnabled[i]) {
            const Vector3 at = location[i]->Object()->Position();
            lowest = {std::min(lowest.x, at.x), std::min(lowest.y, at.y)};
            highest = {std::max(highest.x, at.x), std::max(highest.y, at.y)};
        }
    if (lowest.x > highest.x)
        return;
    const Vector2 middle = (lowest + highest) / 2, extent = highest - lowest;
    MapCameraControl->Object()->SetPosition({middle.x, middle.y, MapCameraControl->DefaultPosition.z});
    MapCameraControl->SetZoomLevel(std::max(extent.x, extent.y) * 0.6f);
}

Location *MissionEditor::GetLocationByName(std::string_view name) const {
    const auto found = std::ranges::find(location, name, &Location::Name);
    return found == location.end() ? nullptr : *found;
}

bool MissionEditor::IsIncluded(const Location &place) const {
    return locationEnabled[static_cast<std::size_t>(place.LocationManagerIndex)];
}

float MissionEditor::ShowMapRadius() {
    const float v = MapRadiusSlider->Value();
    const float radius = v * v / 1000;
    Write(MapRadiusText, Text::N0(radius) + " km");
    return radius;
}

void MissionEditor::UpdateMapBounds() {
    const float radius = ShowMapRadius();
    for (std::size_t i = 0; i < location.size(); ++i) {
        locationEnabled[i] = Utilities::CalculateDistanceBetween(MapCentre, location[i]) < radius;
        location[i]->Temperature = location[i]->AverageTemperature;
    }
    UpdateLocations();
}

// A mission's file tells which places take part, but not how they were chosen. The circle that comes nearest
// to them stands for that, so that the slider goes on from there.
void MissionEditor::FitMapBounds() {
    constexpr float Beyond = 20; // km, around the farthest place of all
    std::ptrdiff_t fewestWrong = std::ssize(location);
    float best = 0;
    for (Location *centre : location) {
        std::vector<std::pair<float, bool>> places; // how far away, and whether it takes part
        for (const Location *place : location)
            places.emplace_back(Utilities::CalculateDistanceBetween(centre, place), IsIncluded(*place));
        std::ranges::sort(places);
        std::ptrdiff_t wrong = std::ranges::count(locationEnabled, true);
        for (std::size_t i = 0; i < places.size(); ++i) {
            wrong += places[i].second ? -1 : 1;
            if (wrong >= fewestWrong)
                continue;
            fewestWrong = wrong;
            MapCentre = centre;
            const float next = i + 1 < places.size() ? places[i + 1].first : places[i].first + Beyond;
            best = (places[i].first + next) / 2;
        }
    }
    MapRadiusSlider->SetValueSilently(std::sqrt(best * 1000));
    ShowMapRadius();
}

void MissionEditor::UpdateLocations() {
    const Counts divisions = CountUnits(dvn, location.size());
    const Counts squadrons = CountUnits(sqn, location.size());
    const Counts taskForces = CountUnits(tf, location.size());
    int included = 0;
    for (std::size_t i = 0; i < location.size(); ++i) {
        Location &place = *location[i];
        if (locationEnabled[i]) {
            locationIndexInCampaign[i] = included++;
            place.SetTeamIcon(place.Team);
            place.SetLandForcesPresent(divisions[i][ALLIED], divisions[i][AXIS], PlayersColours);
            place.SetAirForcesPresent(squadrons[i][ALLIED] > 0, squadrons[i][AXIS] > 0, PlayersColours);
            place.SetNavalForcesPresent(taskForces[i][ALLIED] > 0, taskForces[i][AXIS] > 0, PlayersColours);
        } else {
            locationIndexInCampaign[i] = -1;
            for (SceneObject *icon : place.icon)
                icon->SetActive(false);
            place.SetLandForcesPresent(0, 0, PlayersColours);
            place.SetAirForcesPresent(false, false, PlayersColours);
            place.SetNavalForcesPresent(false, false, PlayersColours);
        }
        place.SetAlliedObjective(IsObjective(place, AlliedMandatory, AlliedOptional));
        place.SetAxisObjective(IsObjective(place, AxisMandatory, AxisOptional));
        if (place.LabelText)
            place.LabelText->Tint = locationEnabled[i] ? Colour::White : LeftOut;
        place.SetupForceIconType(Location::SUPPLYLEVEL_OK, Location::SUPPLYLEVEL_OK, false, ALLIED,
                                 locationEnabled[i]);
    }
    if (Icons)
        Icons->Refresh();
    if (FrontLine)
        FrontLine->DisplayVoronoiDiagram();
}

// What the player changes from here on are owners that he has chosen himself.
void MissionEditor::KnowOwners() {
    givenOwners.clear();
    for (const Location *place : location)
        givenOwners.emplace_back(place->Team, place->Nationality);
}

bool MissionEditor::IsOwnerChosen(const Location *place) const {
    return givenOwners[static_cast<std::size_t>(place->LocationManagerIndex)] !=
           Owner(place->Team, place->Nationality);
}

void MissionEditor::ReplaceOwners(const std::vector<Location *> &places, std::function<void()> replace) {
    if (std::ranges::none_of(places, [this](const Location *place) { return IsOwnerChosen(place); }))
        return replace();
    Ask(Wording::Choose(
            {"Your own choice of owners will be lost.", "Se perderá tu propia elección de dueños."}),
        Wording::Choose({"Replace them", "Reemplazarlos"}), std::move(replace));
}

void MissionEditor::BulkSetOccupied(int team) {
    const int nation = GetSelectedDropdownNation(BulkSetNationDropdown);
    std::vector<Location *> land = location;
    std::erase_if(land, [nation](const Location *place) { return place->Nationality != nation; });
    const auto held = static_cast<std::size_t>(std::ranges::count(land, team, &Location::Team));
    const bool isDivided = held > 0 && held < land.size();
    const auto give = [this, land, team] {
        for (Location *place : land)
            place->Team = team;
        UpdateLocations();
    };
    isDivided ? ReplaceOwners(land, give) : give(); // else the other button brings all of it back
}

void MissionEditor::BulkSetAlliedOccupied() {
    BulkSetOccupied(ALLIED);
}

void MissionEditor::BulkSetAxisOccupied() {
    BulkSetOccupied(AXIS);
}

void MissionEditor::ReplaceAllOwners(const std::function<void()> &replace) {
    ReplaceOwners(location, [this, replace] {
        replace();
        KnowOwners();
        UpdateLocations();
    });
}

void MissionEditor::Set1939Occupations() {
    ReplaceAllOwners([this] { SetOccupations(*this, Fates1939, Exceptions1939); });
}

void MissionEditor::Set1941Occupations() {
    ReplaceAllOwners([this] { SetOccupations(*this, Fates1941, Exceptions1941); });
}

void MissionEditor::Set1942Occupations() {
    ReplaceAllOwners([this] { SetOccupations(*this, Fates1942, Exceptions1942); });
}

} // namespace quorvan
