#include "MissionEditor.h"

#include "LocalisationManager.h"
#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/Teams.h"
#include "Model/TerrainType.h"
#include "Model/Utilities.h"
#include "interface/Dropdown.h"
#include "interface/SceneParts.h"
#include "platform/Text.h"

#include <algorithm>

namespace quorvan {

namespace {

using Words = LocalisationManager;

constexpr float FullIntel = 100;

// Entries of the lists of objective kinds.
constexpr int NO_OBJECTIVE = 0, OPTIONAL = 1, MANDATORY = 2;

int ObjectiveKind(const Location *place, const std::vector<Location *> &mandatory,
                  const std::vector<Location *> &optional) {
    return std::ranges::count(optional, place)    ? OPTIONAL
           : std::ranges::count(mandatory, place) ? MANDATORY
                                                  : NO_OBJECTIVE;
}

// The place moves to the end of the list that the kind stands for, and leaves the other.
void File(Location *place, int kind, std::vector<Location *> &mandatory, std::vector<Location *> &optional) {
    for (std::vector<Location *> *list : {&mandatory, &optional})
        if (const auto found = std::ranges::find(*list, place); found != list->end())
            list->erase(found);
    if (kind == OPTIONAL)
        optional.push_back(place);
    else if (kind == MANDATORY)
        mandatory.push_back(place);
}

// How many of its optional objectives a side must hold: never all of them, unless there is only one. With
// none required that one would mean nothing, or even victory on the first day.
int HeldToOffered(int required, std::size_t optionals) {
    const int all = static_cast<int>(optionals);
    return all == 0 ? 0 : std::clamp(required, 1, std::max(1, all - 1));
}

void OfferCounts(Dropdown &list, int &required, std::size_t optionals) {
    list.ClearOptions();
    required = HeldToOffered(required, optionals);
    std::vector<std::string> counts;
    for (std::size_t count = 1; count < optionals; ++count)
        counts.push_back(std::to_string(count));
    list.AddOptions(counts);
    list.SetValueSilently(required - 1);
    list.SetInteractive(!counts.empty());
}

void TakeCount(const Dropdown &list, int &required, std::size_t optionals) {
    required = HeldToOffered(optionals > 1 ? list.Value() + 1 : required, optionals);
}

// What one side has at a place.
struct Forces {
    int Divisions = 0, Squadrons = 0, TaskForces = 0;
    int Men = 0, Tanks = 0, Guns = 0, Aircraft = 0, Ships = 0;

    bool Any() const { return Divisions + Squadrons + TaskForces > 0; }

    std::string ToText() const {
        std::string text = Utilities::GroundStr(Men, Tanks, Guns, FullIntel);
        for (const std::string &part :
             {Utilities::AirStr(Aircraft, FullIntel), Utilities::SeaStr(Ships, FullIntel)})
            if (!part.empty())
                text += (text.empty() ? "" : ", ") + part;
        return text.empty() ? Words::GetString(Words::TEXT_NONE) : text;
    }
};

std::string ForcesText(int team, const Forces &forces) {
    return Teams::GetName(team) + " " + Words::GetString(Words::TEXT_FORCES_PRESENT) + ":\n" +
           forces.ToText();
}

std::string PlaceText(const Location &place) {
    std::string text;
    if (!place.Ocean) {
        text += Words::GetString(Words::TEXT_BASE_SIZE) + " " + std::to_string(place.Size);
        if (place.Damage > 0)
            text += " (" + Text::N0(place.Damage) + "% " + Words::GetString(Words::TEXT_DAMAGED) + ")";
        text += " - " + Words::GetString(Words::TEXT_CONTROLLED_BY) + " " + Teams::GetName(place.Team) + "\n";
    }
    text += Words::GetString(Words::TEXT_LOCAL_TERRAIN) + ": " + place.Terrain->Name;
    if (place.SnowCovered && !place.Ocean)
        text += " (" + Words::GetString(Words::TEXT_SNOW_COVERED) + ")";
    return text + "; " + Words::GetString(Words::TEXT_WEATHER) + ": " + place.GetWeatherQualityDescription() +
           ", " + Text::N0(place.Temperature) + "°C\n";
}

} // namespace

void MissionEditor::SetupTabText(const Location *SelectedBase) {
    std::array<Forces, 2> forces;
    if (SelectedBase) {
        const auto isHere = [SelectedBase](const Unit *unit) {
            return unit && unit->Location == SelectedBase;
        };
        for (const Division *d : dvn)
            if (isHere(d)) {
                Forces &side = forces[static_cast<std::size_t>(d->Team)];
                ++side.Divisions;
                side.Men += d->Strength;
                side.Tanks += d->Armour;
                side.Guns += d->Guns;
            }
        for (const Squadron *s : sqn)
            if (isHere(s)) {
                ++forces[static_cast<std::size_t>(s->Team)].Squadrons;
                forces[static_cast<std::size_t>(s->Team)].Aircraft += s->Strength;
            }
        for (const TaskForce *t : tf)
            if (isHere(t)) {
                ++forces[static_cast<std::size_t>(t->Team)].TaskForces;
                forces[static_cast<std::size_t>(t->Team)].Ships += t->TotalShipCount();
            }
        for (std::size_t team = 0; team < forces.size(); ++team) {
            DivisionsAtSelectedLocation[team] = forces[team].Divisions;
            SquadronsAtSelectedLocation[team] = forces[team].Squadrons;
            TaskForcesAtSelectedLocation[team] = forces[team].TaskForces;
        }
    }
    const auto caption = [&forces](Words::TextId id, int Forces::*units) {
        return Words::GetString(id) + (forces[0].*units + forces[1].*units > 0 ? " *" : "");
    };
    Write(GroundTabText, caption(Words::TEXT_GROUND, &Forces::Divisions));
    Write(AirTabText, caption(Words::TEXT_AIR, &Forces::Squadrons));
    Write(SeaTabText, caption(Words::TEXT_SEA, &Forces::TaskForces));

    std::string text = SelectedBase ? PlaceText(*SelectedBase) + "\n" : "";
    if (forces[Teams::AXIS].Any())
        text += ForcesText(Teams::AXIS, forces[Teams::AXIS]) + "\n\n";
    if (forces[Teams::ALLIED].Any())
        text += ForcesText(Teams::ALLIED, forces[Teams::ALLIED]);
    Write(InfoText, text);
}

void MissionEditor::ShowBaseSettings() {
    const Location &place = *SelectedBase;
    BaseSideDropdown->SetValueSilently(place.Team);
    BaseIncludedDropdown->SetValueSilently(IsIncluded(place) ? 0 : 1);
    BaseSupplyDropdown->SetValueSilently(place.SupplyType);
    if (!place.Ocean)
        BaseNationDropdown->SetValueSilently(GetNationIndexInDropdown(BaseNationDropdown, place.Nationality));
    Show(BaseNationDropdown, !place.Ocean);
    Show(BaseNationDropdownLabel, !place.Ocean);
    BaseAlliedObjDropdown->SetValueSilently(ObjectiveKind(&place, AlliedMandatory, AlliedOptional));
    BaseAxisObjDropdown->SetValueSilently(ObjectiveKind(&place, AxisMandatory, AxisOptional));
}

void MissionEditor::UpdateBaseOwnership() {
    if (!SelectedBase)
        return;
    locationEnabled[static_cast<std::size_t>(SelectedBase->LocationManagerIndex)] =
        BaseIncludedDropdown->Value() == 0;
    SelectedBase->Team = BaseSideDropdown->Value();
    SelectedBase->SupplyType = BaseSupplyDropdown->Value();
    if (!SelectedBase->Ocean) // at sea the list is hidden, and shows the nation of another place
        SelectedBase->Nationality = GetSelectedDropdownNation(BaseNationDropdown);
    File(SelectedBase, BaseAlliedObjDropdown->Value(), AlliedMandatory, AlliedOptional);
    File(SelectedBase, BaseAxisObjDropdown->Value(), AxisMandatory, AxisOptional);
    SetupOptionalObjectiveDropdowns();
    SelectedBase->SetupSupplyIcon();
    SelectedBase->SetupDamageIcon();
    SetupTabText(SelectedBase); // stands beside the settings
    UpdateLocations();
}

void MissionEditor::SetupOptionalObjectiveDropdowns() {
    OfferCounts(*AlliedOptionalsRequiredDropdown, AlliedOptionalsRequired, AlliedOptional.size());
    OfferCounts(*AxisOptionalsRequiredDropdown, AxisOptionalsRequired, AxisOptional.size());
}

void MissionEditor::SetOptionalsRequired() {
    TakeCount(*AlliedOptionalsRequiredDropdown, AlliedOptionalsRequired, AlliedOptional.size());
    TakeCount(*AxisOptionalsRequiredDropdown, AxisOptionalsRequired, AxisOptional.size());
}

void MissionEditor::SetAllowNavalMoves() {
    AllowNavalMoves[Teams::ALLIED] = AlliedNavalDropdown->Value() == 0;
    AllowNavalMoves[Teams::AXIS] = AxisNavalDropdown->Value() == 0;
}

int MissionEditor::GuerrillaRateToDropdownValue(float r) {
    return r == 0 ? 0 : r <= 20 ? 1 : r <= 40 ? 2 : r <= 60 ? 3 : 4;
}

} // namespace quorvan
