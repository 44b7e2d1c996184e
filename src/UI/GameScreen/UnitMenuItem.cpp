#include "GameScreen/UnitMenuItem.h"

#include "GameScreen/UIAudio.h"
#include "GameScreen/UnitPictures.h"
#include "LocalisationManager.h"
#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/Nations.h"
#include "Model/Order.h"
#include "Model/Ship.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/Utilities.h"
#include "drawing/Picture.h"
#include "interface/Image.h"
#include "interface/SceneParts.h"
#include "interface/Toggle.h"
#include "platform/Text.h"
#include "scene/Fields.h"
#include "scene/Scene.h"

#include <algorithm>
#include <array>

namespace quorvan {

namespace {

constexpr Colour Ordered{0.5f, 0.5f, 0.5f, 1};

Image *ImageOf(const SceneObject &item, std::string_view child) {
    const SceneObject *object = item.Child(child);
    return object ? object->Get<Image>() : nullptr;
}

std::string StrengthBar(const Division &d) {
    const float worth = d.Worth();
    std::string bar = "■";
    for (const float limit : {0.25f, 0.7f, 1.3f, 2.2f, 3.2f})
        if (worth >= limit)
            bar += "■";
    return bar;
}

std::string Describe(const Division &d, float intel) {
    if (intel > Utilities::EXACT_INTEL)
        return d.Name + " " + StrengthBar(d) + "\n" + Utilities::GroundStr(&d, intel) + ", " +
               Text::ToLower(Division::GetMoraleString(d.Morale, false)) + " " +
               LocalisationManager::GetString(LocalisationManager::TEXT_MORALE_LC);
    if (intel > Utilities::SCANT_INTEL)
        return d.Name + " \n" + Utilities::GroundStr(&d, intel);
    return "Unknown unit";
}

std::string AircraftLine(const Squadron &s) {
    const AircraftType &type = *s.Type;
    const std::string name = type.ClassName();
    std::string kind = s.Carrier ? "Carrier " + name : name;
    if (type.Seaplane)
        kind = type.Class == AircraftType::RECON ? "Recon Seaplane" : name + " Seaplane";
    return Text::Plain(s.Strength) + "x " + type.Name + " (" + kind + ")";
}

std::string Describe(const Squadron &s, float intel) {
    if (intel > Utilities::EXACT_INTEL) {
        std::string host;
        if (s.Carrier)
            host = " (aboard " + s.Carrier->Name +
                   (s.Carrier->TaskForce ? ", " + s.Carrier->TaskForce->Name : "") + ")";
        return s.Name + host + "\n" + AircraftLine(s);
    }
    if (intel > Utilities::ROUGH_INTEL) {
        return s.Name + "\n" + std::string(UnitMenuItem::StrengthBand(s)) + " " +
               std::string(UnitMenuItem::AircraftWord(s.Type->Class));
    }
    return intel > Utilities::SCANT_INTEL ? s.Name + "\nUnknown strength" : "Unknown unit";
}

// "4x Tribal DD" for ships of one class, "1x CV 3x DD " for others.
std::string Composition(const TaskForce &t) {
    std::array<int, WarshipType::CLASS_COUNT> count{};
    const WarshipType *first = nullptr;
    bool mixed = false;
    for (const Ship *ship : t.Ships) {
        mixed |= first && first != ship->Type;
        first = first ? first : ship->Type;
        if (ship->Type->Class >= 0 && ship->Type->Class < WarshipType::CLASS_COUNT)
            ++count[ship->Type->Class];
    }
    if (!first)
        return "";
    if (!mixed)
        return Text::Plain(t.TotalShipCount()) + "x " + first->Name + " " +
               WarshipType::ClassString(first->Class);
    std::string text;
    for (int c = 0; c < WarshipType::CLASS_COUNT; ++c)
        if (count[c] > 0)
            text += Text::Plain(count[c]) + "x " + WarshipType::ClassString(c) + " ";
    return text;
}

} // namespace

void UnitMenuItem::Describe(Fields &fields) {
    fields("Background", Background);
}

void UnitMenuItem::OnCreate() {
    BackgroundImage = ImageOf(*Object(), "Background");
    FlagImage = ImageOf(*Object(), "Flag");
    TypeImage = ImageOf(*Object(), "Type");
    ua = Scene()->Find<UIAudio>();
    if (Toggle *tick = Object()->Get<Toggle>())
        tick->Changed.Listen([this](const Argument &on) { PlaySelectSound(ArgumentAs<bool>(on)); });
}

void UnitMenuItem::PlaySelectSound(bool sel) {
    if (sel && ua)
        ua->PlaySelectSound();
}

Unit *UnitMenuItem::ShownUnit() const {
    if (dvn)
        return dvn;
    return sqn ? static_cast<Unit *>(sqn) : tf;
}

std::string_view UnitMenuItem::AircraftWord(int aircraftClass) {
    switch (aircraftClass) {
    case AircraftType::FIGHTER:
        return "fighters";
    case AircraftType::DIVE_BOMBER:
        return "dive bombers";
    case AircraftType::LEVEL_BOMBER:
        return "level bombers";
    case AircraftType::TORPEDO_BOMBER:
        return "torpedo bombers";
    case AircraftType::FIGHTER_BOMBER:
        return "fighter bombers";
    case AircraftType::RECON:
        return "recon aircraft";
    default:
        return "aircraft";
    }
}

std::string_view UnitMenuItem::StrengthBand(const Squadron &s) {
    return s.Strength >= 20 ? "20+" : s.Strength >= 10 ? "10+" : s.Strength < 5 ? "1-5" : "5+";
}

std::string UnitMenuItem::TextOf(const TaskForce &t, float intel) {
    const int ships = t.TotalShipCount();
    if (intel > Utilities::EXACT_INTEL)
        return t.Name + "\n" + Composition(t);
    if (intel > Utilities::ROUGH_INTEL)
        return t.Name + "\n" + Utilities::CountStr(ships, "ship");
    if (intel > Utilities::SCANT_INTEL)
        return std::string("Unknown unit\n") + (ships >= 5   ? "5+ ships"
                                                : ships >= 3 ? "3+ ships"
                                                             : "1-2 ships");
    return "Unknown unit";
}

void UnitMenuItem::ShowAgain() {
    if (dvn)
        SetDivision(dvn, known, viewer, inPlaceOfOrder);
    else if (sqn)
        SetSquadron(sqn, known, viewer, inPlaceOfOrder);
    else if (tf)
        SetTaskForce(tf, known, viewer, inPlaceOfOrder);
}

void UnitMenuItem::SetDivision(Division *newDvn, float intel, int Team, const std::string &OrderText) {
    dvn = newDvn;
    sqn = nullptr;
    tf = nullptr;
    ShowType(intel > Utilities::EXACT_INTEL ? UnitPictures::Of(*dvn->Type) : nullptr);
    ShowUnit(*dvn, quorvan::Describe(*dvn, intel), intel, Team, OrderText);
}

void UnitMenuItem::SetSquadron(Squadron *newSqn, float intel, int Team, const std::string &OrderText) {
    dvn = nullptr;
    sqn = newSqn;
    tf = nullptr;
    ShowType(intel > Utilities::EXACT_INTEL ? UnitPictures::Of(*sqn->Type) : nullptr);
    ShowUnit(*sqn, quorvan::Describe(*sqn, intel), intel, Team, OrderText);
}

void UnitMenuItem::SetTaskForce(TaskForce *newTf, float intel, int Team, const std::string &OrderText) {
    dvn = nullptr;
    sqn = nullptr;
    tf = newTf;
    const auto largest =
        std::ranges::max_element(tf->Ships, {}, [](const Ship *s) { return s->Type->Tonnage; });
    ShowType(intel > Utilities::EXACT_INTEL && largest != tf->Ships.end()
                 ? UnitPictures::Of(*(*largest)->Type)
                 : nullptr);
    ShowUnit(*tf, TextOf(*tf, intel), intel, Team, OrderText);
}

void UnitMenuItem::ShowType(const Picture *picture) {
    if (!TypeImage)
        return;
    TypeImage->Picture = picture;
    TypeImage->Visible = picture;
}

void UnitMenuItem::ShowUnit(const Unit &unit, std::string text, float intel, int Team,
                            const std::string &OrderText) {
    known = intel;
    viewer = Team;
    inPlaceOfOrder = OrderText;
    text += "\n";
    const bool own = unit.Team == Team;
    if (!OrderText.empty())
        text += OrderText;
    else if (own && unit.Order)
        text += Order::GetDescription(unit.Order->Type) + Order::GetJoiningWord(unit.Order->Type) +
                unit.Order->Location->Name;
    else if (own)
        text += "No orders";
    if (OrderText.empty())
        for (Image *image : {BackgroundImage, FlagImage, TypeImage})
            if (image)
                image->Tint = own && unit.Order ? Ordered : Colour::White;
    if (const SceneObject *label = Object()->Child("Text"))
        Write(label->Get<Label>(), std::move(text));
    SetupNationality(unit);
}

void UnitMenuItem::SetupNationality(const Unit &u) {
    if (!FlagImage)
        return;
    const bool known = u.Nationality >= 0 && u.Nationality < static_cast<int>(Background.size());
    FlagImage->Picture = known ? Background[u.Nationality] : nullptr;
    FlagImage->Visible = FlagImage->Picture;
}

} // namespace quorvan
