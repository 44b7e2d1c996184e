#include "AirAndNavy/AircraftDictionary.h"
#include "AirAndNavy/ShipDictionary.h"
#include "GameScreen/StatisticsWindowManager.h"
#include "GameScreen/TypeTexts.h"
#include "GameScreen/UnitPictures.h"
#include "GroundForces/VehicleDictionary.h"
#include "Model/Division.h"
#include "Model/DivisionType.h"
#include "Model/Ship.h"
#include "Model/Squadron.h"
#include "Model/UnitManager.h"
#include "Model/VehicleType.h"
#include "TurnEngine/GameLogic.h"
#include "interface/Image.h"
#include "interface/SceneParts.h"
#include "platform/Log.h"
#include "platform/Text.h"

#include <algorithm>

namespace quorvan {

namespace {

std::string AircraftPage(const AircraftType &type) {
    return type.Name + " - " + Nations::GetNationality(type.Nationality) + " " + type.ClassName() + "\n" +
           (type.Seaplane ? "Seaplane\n"
            : type.Naval  ? "Carrier-based"
                          : "Land-based") +
           "\n" + TypeTexts::Aircraft(type);
}

std::string ShipPage(const WarshipType &type) {
    int listed = 0, lost = 0;
    for (const Ship *ship : UnitManager::Ships)
        if (ship && ship->Type->DictionaryIndex == type.DictionaryIndex) {
            ++listed;
            lost += ship->IsSunk();
        }
    const int inClass = std::max(listed, static_cast<int>(type.ShipNames.size()));
    return type.Name + " - " + Nations::GetNationality(type.Nationality) + " " +
           WarshipType::FullClassString(type.Class) + "\n" + TypeTexts::Warship(type, ", ") +
           Text::N0(inClass) + (inClass == 1 ? " ship" : " ships") + " in class, of which " + Text::N0(lost) +
           (lost == 1 ? " has" : " have") + " been lost in action.\n";
}

} // namespace

void StatisticsWindowManager::ShowEncyclopedia() {
    OpenPage(ENCYCLOPEDIA, "Encyclopedia", "");
    Show(EncyclopediaObject);
    SetEncyclopediaMode(ENCYCLOPEDIA_AIRCRAFT);
}

void StatisticsWindowManager::SetEncyclopediaMode(int m) {
    DisplayMode = m;
    PressOne(CatalogueButtons, m);
    DisplayIndex = -1;
    EncyclopediaNext();
}

// Goes on to the next entry that is in use, around the end of the catalogue if need be.
void StatisticsWindowManager::Browse(int step) {
    const int count = DisplayMode == ENCYCLOPEDIA_AIRCRAFT ? AircraftDictionary::COUNT
                      : DisplayMode == ENCYCLOPEDIA_SHIPS  ? ShipDictionary::COUNT
                                                           : VehicleDictionary::COUNT;
    for (int tried = 0; tried < count; ++tried) {
        DisplayIndex += step;
        if (DisplayIndex >= count)
            DisplayIndex = 0;
        else if (DisplayIndex < 0)
            DisplayIndex = count - 1;
        const auto position = static_cast<std::size_t>(DisplayIndex);
        const bool used = DisplayMode == ENCYCLOPEDIA_AIRCRAFT
                              ? AircraftInUse(AircraftDictionary::AcType[position])
                          : DisplayMode == ENCYCLOPEDIA_SHIPS ? ShipInUse(ShipDictionary::ShType[position])
                                                              : TankInUse(VehicleDictionary::Type[position]);
        if (used)
            return UpdateDisplay();
    }
    Log::Error("Failed to find ", step > 0 ? "next" : "previous", " unit! Showing unit 1");
    ShowNullEncyclopedia();
}

bool StatisticsWindowManager::AircraftInUse(const AircraftType &a) const {
    return std::ranges::any_of(
        uman->sqn, [&a](const Squadron *s) { return s && s->Type->DictionaryIndex == a.DictionaryIndex; });
}

bool StatisticsWindowManager::ShipInUse(const WarshipType &s) const {
    return std::ranges::any_of(UnitManager::Ships, [&s](const Ship *ship) {
        return ship && ship->Type->DictionaryIndex == s.DictionaryIndex;
    });
}

// Visits the divisions that drive the vehicle now, until the visitor answers true.
template <class Visitor>
bool StatisticsWindowManager::VisitArmour(const VehicleType &vehicle, Visitor visit) const {
    return std::ranges::any_of(uman->dvn, [&](const Division *d) {
        return d && (d->Armour > 0 || d->Type->MaxArmour > 0) &&
               d->Type->GetVehicle(GameLogic::DateStatic) == &vehicle && visit(*d);
    });
}

bool StatisticsWindowManager::TankInUse(const VehicleType &s) const {
    return VisitArmour(s, [](const Division &) { return true; });
}

std::string StatisticsWindowManager::TankUsers(const VehicleType &vehicle) const {
    std::vector<std::string> names;
    VisitArmour(vehicle, [&names](const Division &d) {
        const std::string name = Nations::GetName(d.Nationality);
        if (!name.empty() && std::ranges::find(names, name) == names.end())
            names.push_back(name);
        return false;
    });
    std::string text;
    for (const std::string &name : names)
        text += (text.empty() ? " - used by " : ", ") + name;
    return text;
}

void StatisticsWindowManager::UpdateDisplay() {
    const auto position = static_cast<std::size_t>(DisplayIndex);
    if (DisplayMode == ENCYCLOPEDIA_AIRCRAFT) {
        const AircraftType &type = AircraftDictionary::AcType[position];
        Log::Info("Displaying AcType ", DisplayIndex, " - ", type.Name);
        ShowEntry(UnitPictures::Of(type), false, AircraftPage(type));
    } else if (DisplayMode == ENCYCLOPEDIA_SHIPS) {
        const WarshipType &type = ShipDictionary::ShType[position];
        ShowEntry(UnitPictures::Of(type), true, ShipPage(type));
    } else if (DisplayMode == ENCYCLOPEDIA_TANKS) {
        const VehicleType &type = VehicleDictionary::Type[position];
        ShowEntry(UnitPictures::Of(type), false,
                  type.Name + TankUsers(type) + "\n" + TypeTexts::Vehicle(type));
    }
}

void StatisticsWindowManager::ShowEntry(const Picture *picture, bool mirrored, std::string text) {
    if (EncyclopediaImage) {
        EncyclopediaImage->Picture = picture;
        EncyclopediaImage->KeepAspect = true;
        EncyclopediaImage->Visible = picture;
        EncyclopediaImage->Object()->SetLocalScale({mirrored ? -1.0f : 1.0f, 1, 1});
    }
    WritePage(EncyclopediaText, std::move(text));
}

void StatisticsWindowManager::ShowNullEncyclopedia() {
    if (EncyclopediaImage)
        EncyclopediaImage->Visible = false;
    constexpr std::array Kinds{"aircraft", "warships", "tanks"};
    if (DisplayMode >= 0 && DisplayMode < static_cast<int>(Kinds.size()))
        WritePage(EncyclopediaText, std::string("No ") + Kinds[static_cast<std::size_t>(DisplayMode)] +
                                        " present in this campaign");
}

} // namespace quorvan
