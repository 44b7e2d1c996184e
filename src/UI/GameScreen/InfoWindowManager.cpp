#include "GameScreen/InfoWindowManager.h"

#include "GameScreen/TypeTexts.h"
#include "GameScreen/UnitPictures.h"
#include "LocalisationManager.h"
#include "Model/Division.h"
#include "Model/DivisionType.h"
#include "Model/Location.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/TerrainType.h"
#include "Model/UnitManager.h"
#include "Model/Utilities.h"
#include "Model/VehicleType.h"
#include "TurnEngine/GameLogic.h"
#include "interface/Image.h"
#include "interface/SceneParts.h"
#include "interface/ScrollView.h"
#include "platform/Text.h"
#include "scene/Fields.h"

#include <array>

namespace quorvan {

namespace {

using Words = LocalisationManager;

constexpr std::string_view CardText = "TaskForceText";

// The word of the first threshold that the value exceeds.
std::string Rating(float value, const std::array<float, 4> &above,
                   const std::array<std::string_view, 5> &words) {
    std::size_t i = 0;
    while (i < above.size() && !(value > above[i]))
        ++i;
    return std::string(words[i]);
}

// An element without a picture is not seen at all.
void SetPicture(Image *image, const Picture *picture) {
    if (!image)
        return;
    image->Picture = picture;
    image->KeepAspect = true;
    Show(image, picture);
}

std::string PlaceName(const Location *place) {
    return place ? place->Name : "";
}

std::string SupplyWord(float supply) {
    constexpr float Low = 1000;
    return supply == 0 ? "Out of supply" : supply <= Low ? "Low" : "Normal";
}

std::string DivisionDescription(const Division &division, const VehicleType *tanks, int date) {
    const Location *place = division.Location;
    std::string text = "\n" + Nations::GetNationality(division.Nationality) + " ground forces";
    if (place) {
        text += (place->Ocean ? " aboard transport ships in " : " in ") + place->Name;
        if (place->Terrain)
            text += "\nLocal terrain: " + place->Terrain->Name;
    }
    text += "\n\n";

    if (division.Strength > 0)
        text += Text::N0(division.Strength) + " " +
                Words::GetString(division.Strength == 1 ? Words::TEXT_MAN : Words::TEXT_MEN) + "\n";
    if (division.Armour > 0)
        text += Text::N0(division.Armour) + " " +
                Words::GetString(division.Armour == 1 ? Words::TEXT_TANK : Words::TEXT_TANKS) +
                (tanks ? " (" + tanks->Name + ")" : "") + "\n";
    if (division.Guns > 0)
        text += Text::N0(division.Guns) + " " +
                Words::GetString(division.Guns == 1 ? Words::TEXT_GUN : Words::TEXT_GUNS) + "\n";

    const float equipment = (Nations::EquipmentFactor(division.Nationality, date) - 1) * 100;
    text += "\n" + Words::GetString(Words::TEXT_EXPERIENCE) + ": " + division.GetExperienceString() + "\n" +
            Words::GetString(Words::TEXT_ENTRENCHMENT) + ": " +
            Text::Plain(Text::ToInt(division.Entrenchment)) + "%\n" +
            "Equipment modifier: " + (equipment < 0 ? "" : "+") + Text::N0(equipment) + "%\n" +
            Words::GetString(Words::TEXT_MORALE) + ": " + division.GetMoraleString() + "\n\n";

    if (division.Type->InfiniteSupply)
        return text + "This unit does not require supply lines.\n\n";
    text += "Supply level: " + SupplyWord(division.Supply) + "\n";
    if (place)
        text += "Supply line: " + place->SupplyLineStr[static_cast<std::size_t>(division.Team)] + "\n";
    return text + "\n";
}

// One line a class of victims. The word for the class is asked for only where there are any.
template <std::size_t N>
std::string KillLines(const std::array<int, N> &kills, std::string (*className)(int)) {
    std::string text;
    for (std::size_t c = 0; c < N; ++c)
        if (kills[c] > 0)
            text += "    " + Text::N0(kills[c]) + " " + className(static_cast<int>(c)) +
                    (kills[c] == 1 ? "" : "s") + "\n";
    return text;
}

std::string SquadronDescription(const Squadron &squadron) {
    const AircraftType &type = *squadron.Type;
    std::string text = Nations::GetNationality(squadron.Nationality);
    if (const Ship *carrier = squadron.Carrier) {
        text += (type.Seaplane ? " seaplane" : " carrier") + (" squadron aboard " + carrier->Name);
        if (carrier->TaskForce)
            text += ", " + carrier->TaskForce->Name;
    } else {
        text += " squadron";
        if (squadron.Location)
            text += " based in " + squadron.Location->Name;
    }
    text += "\nExperience: " + Squadron::GetExperienceString(squadron.Experience, true) + "\n\n" + type.Name +
            " (x" + Text::Plain(squadron.Strength) + ")\n" + type.ClassName() +
            (type.Seaplane ? " (Seaplane)" : "") + "\n" + TypeTexts::Aircraft(type);

    if (squadron.TotalKills > 0 || squadron.TotalShipKills > 0)
        text += "Kills: \n" + KillLines(squadron.TypeKills, &AircraftType::ClassName) +
                KillLines(squadron.ShipKills, &WarshipType::FullClassString);
    if (squadron.BombTonnage > 0)
        text += "Total bombs dropped: " + Text::N1(squadron.BombTonnage) + " tons\n";
    return text;
}

std::string ConditionText(const Ship &ship, const TaskForce &group) {
    if (ship.Damage <= 0 || ship.EffectiveHP() <= 0)
        return "Condition: Undamaged";
    std::string text = "Condition: " + Text::F0(ship.Damage / ship.EffectiveHP() * 100) + "% damaged";
    const Location *port = group.Location;
    if (port && port->Team == group.Team && port->SupplyType > Location::SUPPLY_NONE)
        if (const int months = GameLogic::GameLogicStatic->MonthsToRepair(ship, *port); months > 0)
            text += "\nRepairs in progress,\n   " + Utilities::CountStr(months, "month") + " remaining";
    return text;
}

std::string ShipKillsText(const Ship &ship) {
    if (ship.TotalKills() <= 0 && ship.MerchantKills <= 0 && ship.FlakKills <= 0)
        return "";
    std::string text = "Kills: \n   ";
    for (std::size_t c = 0; c < ship.ShipKills.size(); ++c)
        if (const int kills = ship.ShipKills[c]; kills > 0)
            text += Text::Plain(kills) + " " + WarshipType::FullClassString(static_cast<int>(c)) +
                    (kills > 1 ? "s" : "") + "\n   ";
    if (ship.MerchantKills > 0)
        text += Utilities::CountStr(ship.MerchantKills, "Merchant Ship") + " (" +
                Text::N0(ship.MerchantTonnage) + " tons)\n";
    if (ship.FlakKills > 0)
        text += Text::Plain(ship.FlakKills) + " Aircraft\n";
    return text;
}

std::string ShipDescription(const Ship &ship, const TaskForce &group) {
    return ship.Name + "\n" + ship.Type->Name + " " + WarshipType::FullClassString(ship.Type->Class) + "\n" +
           TypeTexts::Warship(*ship.Type, ",\n   ") + ConditionText(ship, group) +
           "\nCrew Experience: " + Squadron::GetExperienceString(ship.Experience, true) + "\n" +
           ShipKillsText(ship);
}

} // namespace

void InfoWindowManager::Describe(Fields &fields) {
    fields("DivisionImageParent", DivisionImageParent);
    fields("SquadronImageParent", SquadronImageParent);
    fields("DivisionTankImageParent", DivisionTankImageParent);
    fields("DivisionText", DivisionText);
    fields("DivisionText2", DivisionText2);
    fields("SquadronText", SquadronText);
    fields("TaskForceText", TaskForceText);
    fields("UnitName", UnitName);
    fields("TaskForceInfoItemPrefab", TaskForceInfoItemPrefab);
    fields("TaskForceInfoItemParent", TaskForceInfoItemParent);
    fields("SquadronInfoItemParent", SquadronInfoItemParent);
    fields("DivisionInfoItemParent", DivisionInfoItemParent);
    fields("Scroller", Scroller);
    fields("game", game);
}

void InfoWindowManager::ShowAgain() {
    if (unit)
        SetUnit(unit);
}

void InfoWindowManager::SetUnit(const Unit *u) {
    unit = u;
    Hide(DivisionInfoItemParent, SquadronInfoItemParent, TaskForceInfoItemParent);
    if (TaskForceInfoItemParent) {
        const auto children = TaskForceInfoItemParent->Children();
        for (SceneObject *child : std::vector(children.begin(), children.end()))
            if (child->Name != CardText)
                child->Destroy();
    }
    Write(UnitName, u->Name);
    // Units know their kind by the table in which they are registered.
    const auto slot = static_cast<std::size_t>(u->Index);
    const UnitManager &units = *game->uman;
    if (slot < units.dvn.size() && units.dvn[slot] == u)
        ShowDivision(*units.dvn[slot]);
    else if (slot < units.sqn.size() && units.sqn[slot] == u)
        ShowSquadron(*units.sqn[slot]);
    else if (slot < units.tf.size() && units.tf[slot] == u)
        ShowTaskForce(*units.tf[slot]);
    if (Scroller)
        Scroller->SetVerticalPosition(1);
}

void InfoWindowManager::ShowPanel(SceneObject *panel) {
    Show(panel);
    if (Scroller)
        Scroller->SetContent(panel);
}

void InfoWindowManager::ShowDivision(const Division &division) {
    const int date = game->GetDateInt();
    const VehicleType *tanks = division.Type->GetVehicle(date);
    Write(DivisionText, DivisionDescription(division, tanks, date));
    SetPicture(DivisionImageParent, UnitPictures::Of(*division.Type));
    const bool armoured = division.Armour >= 1 && tanks;
    SetPicture(DivisionTankImageParent, armoured ? UnitPictures::Of(*tanks) : nullptr);
    Write(DivisionText2, armoured ? tanks->Name + "\n" + TypeTexts::Vehicle(*tanks) : "");
    ShowPanel(DivisionInfoItemParent);
}

void InfoWindowManager::ShowSquadron(const Squadron &squadron) {
    Write(SquadronText, SquadronDescription(squadron));
    SetPicture(SquadronImageParent, UnitPictures::Of(*squadron.Type));
    ShowPanel(SquadronInfoItemParent);
}

void InfoWindowManager::ShowTaskForce(const TaskForce &group) {
    Write(TaskForceText,
          Nations::GetNationality(group.Nationality) + " naval group near " + PlaceName(group.Location));
    for (int c = 0; c < WarshipType::CLASS_COUNT; ++c)
        for (const Ship *ship : group.Ships)
            if (ship->Type->Class == c)
                AddCard(*ship, group);
    ShowPanel(TaskForceInfoItemParent);
}

void InfoWindowManager::AddCard(const Ship &ship, const TaskForce &group) {
    if (!TaskForceInfoItemPrefab || !TaskForceInfoItemParent)
        return;
    SceneObject *card = TaskForceInfoItemPrefab->Copy(TaskForceInfoItemParent);
    card->SetActive(true);
    if (const SceneObject *text = card->Child(CardText))
        Write(text->Get<Label>(), ShipDescription(ship, group));
    const SceneObject *holder = card->Child("ImageHolder");
    if (const SceneObject *image = holder ? holder->Child("TaskForceImage") : nullptr)
        SetPicture(image->Get<Image>(), UnitPictures::Of(*ship.Type));
}

std::string InfoWindowManager::GetManeuverRating(float m) {
    return Rating(m, {70, 64, 55, 40}, {"Excellent", "Good", "Average", "Poor", "Very poor"});
}

std::string InfoWindowManager::GetShipAARating(float f) {
    return Rating(f, {200, 100, 50, 30}, {"Excellent", "Good", "Average", "Poor", "Very poor"});
}

std::string InfoWindowManager::GetShipASWRating(float f) {
    return Rating(f, {120, 80, 40, 0}, {"Excellent", "Good", "Average", "Poor", "No"});
}

std::string InfoWindowManager::GetAircraftArmamentRating(float f) {
    return Rating(f, {15, 10, 7, 0}, {"Excellent", "Good", "Average", "Poor", "None"});
}

std::string InfoWindowManager::GetAircraftDefensiveArmamentRating(float f) {
    return Rating(f, {25, 16, 5, 0}, {"Excellent", "Good", "Average", "Poor", "None"});
}

} // namespace quorvan
