/*
 * Builds the icon of a location from a template and keeps it in step with the holder, the size,
 * the supply and the forces there. Initialise copies the template, and FindIconParts stores
 * pointers to the parts of the copy, which the setters then show, hide, tint or scale. The setters
 * for land, air and naval forces show what is really there; SetupForceIconType follows them, since
 * HideForces must cover up their result when the player does not know the place.
 */
#include "GameScreen.h"
#include "Model/Location.h"
#include "Model/Teams.h"
#include "TurnEngine/SandboxManager.h"
#include "drawing/Picture.h"
#include "drawing/Sprite.h"
#include "interface/Label.h"
#include "interface/SceneParts.h"
#include "platform/Log.h"
#include "scene/SceneObject.h"

#include <algorithm>
#include <string_view>

namespace quorvan {

// How a location shows itself on the map. Every part of the icon may be missing: a map without pictures plays
// just as well.
namespace {

constexpr int SEA_ICON = 2;
// The indices run from 0 to 14. The table below has 16 names because Steppe and InlandRural share
// index 3.
constexpr int BACKDROP_COUNT = 15;

struct Backdrop {
    std::string_view Name;
    int Index;
};

constexpr Backdrop Backdrops[] = {
    {"Farmland", 0},      {"EasternFarmland", 1},     {"InlandCity", 2},
    {"Steppe", 3},        {"InlandRural", 3},         {"Desert", 4},
    {"RuralCoast", 5},    {"NorthernCoast", 6},       {"DesertCoast", 7},
    {"InlandSwamp", 8},   {"CoastalCity", 9},         {"Ocean", 10},
    {"InlandJungle", 11}, {"MediterraneanCoast", 12}, {"DesertCoastCity", 13},
    {"JungleCoast", 14},
};

// Like the helpers below, this does nothing for a missing part, so callers need not check. A null
// picture is passed on and leaves the sprite without one.
void SetPicture(Sprite *sprite, const Picture *picture) {
    if (sprite)
        sprite->Picture = picture;
}

void SetTint(Sprite *sprite, const Colour &colour) {
    if (sprite)
        sprite->Tint = colour;
}

void SetText(Label *label, std::string text) {
    if (label)
        label->SetText(std::move(text));
}

void SetUniformScale(SceneObject *object, float scale) {
    if (object)
        object->SetLocalScale({scale, scale, scale});
}

} // namespace

void Location::Initialise(GameScreen *uiman, UnitManager *uman) {
    TransformCached = Object()->Position();
    FindBackdrop();

    SupplyThroughput = {};
    InterdictionPower = {};
    SupplyLineStr = {};
    SupplyLine = {};
    Terrain = TerrainDictionary::GetTerrainType(TerrainTypeID);
    RoadQuality = 60;
    ui = uiman;
    this->uman = uman;

    // Without a template the list of icons stays empty and the part pointers stay null, which the
    // setters below can cope with.
    if (ForceIconTemplate) {
        ForceIconObject = ForceIconTemplate->Copy(Object());
        ForceIconObject->SetActive(true);
        FindIconParts();
    }
    // These need the parts that FindIconParts has stored; called before it, they would leave the
    // new icon unscaled and the wrong team's picture showing.
    SetTeamIcon(Team);
    SetupSupplyIcon();
    SetSize(Size);
    // Without a screen, as in the mission editor, the colours keep their defaults.
    if (ui) {
        AxisPlayerColor = ui->TeamColour[0];
        AlliedPlayerColor = ui->TeamColour[1];
        AxisAIColor = ui->TeamColour[2];
        AlliedAIColor = ui->TeamColour[3];
    }
}

// Settles the backdrop's index. A valid index that is already set wins over the name, and one of
// -1 is looked up, so a picture named Desert gives 4.
void Location::FindBackdrop() {
    if (!TerrainImage) {
        Log::Error(Name, " has null terrain image");
    } else if (TerrainImageIndex == -1) {
        const auto found =
            std::find_if(std::begin(Backdrops), std::end(Backdrops),
                         [this](const Backdrop &backdrop) { return backdrop.Name == TerrainImage->Name; });
        if (found != std::end(Backdrops))
            TerrainImageIndex = found->Index;
        else
            Log::Error(Name, " has unrecognisable terrain image");
    } else if (TerrainImageIndex < 0 || TerrainImageIndex >= BACKDROP_COUNT) {
        Log::Error(Name, " has terrain image ", TerrainImageIndex, ", which does not exist");
    }
    // A missing picture with no index, an unknown name and a number out of range all end as 0, so
    // that the index lies within 0 to 14 from here on.
    if (TerrainImageIndex < 0 || TerrainImageIndex >= BACKDROP_COUNT)
        TerrainImageIndex = 0;
}

void Location::FindIconParts() {
    // Collects the names of absent parts, so that one log line at the end reports them together.
    std::string missing;
    const auto find = [&](std::string_view name) {
        SceneObject *part = ForceIconObject->Child(name);
        if (!part)
            missing.append(missing.empty() ? "" : ", ").append(name);
        return part;
    };
    // Takes the component's type from the pointer it is given: a Label pointer makes it look for a
    // Label. When the part is absent the pointer becomes null, which the helpers above skip.
    const auto findPart = [&](std::string_view name, auto *&component) {
        SceneObject *part = find(name);
        component =
            part ? part->Get<std::remove_pointer_t<std::remove_reference_t<decltype(component)>>>() : nullptr;
        return part;
    };

    if (SceneObject *label = findPart("Label", LabelText)) {
        label->SetActive(GameScreen::SHOW_LABELS);
        // With labels switched off the pointer is dropped too, so the name is neither set nor
        // tinted.
        if (!GameScreen::SHOW_LABELS)
            LabelText = nullptr;
        if (LabelText) {
            LabelText->SetText(Name);
            LabelText->Tint = Colour::White;
        }
    }

    icon.clear();
    iconRenderer.clear();
    if (const SceneObject *icons = find("Icon"))
        icon.assign(icons->Children().begin(), icons->Children().end());
    // Keeps the same order as icon, one entry for each picture.
    for (SceneObject *one : icon)
        iconRenderer.push_back(one->Get<Sprite>());
    if (icon.size() <= 1)
        Log::Error("No location icons for ", Name);

    AlliedObjectiveObject = find("AlliedObjective");
    JapaneseObjectiveObject = find("AxisObjective");
    // Both markers stay hidden until SetAlliedObjective or SetAxisObjective shows them.
    Show(AlliedObjectiveObject, false);
    Show(JapaneseObjectiveObject, false);
    AlliedArmyObject = findPart("AlliedArmy", AlliedArmySpriteComponent);
    JapaneseArmyObject = findPart("JapaneseArmy", AxisArmySpriteComponent);
    AlliedAirObject = findPart("AlliedAir", AlliedAirSpriteComponent);
    JapaneseAirObject = findPart("JapaneseAir", AxisAirSpriteComponent);
    AlliedNavyObject = findPart("AlliedShip", AlliedNavySpriteComponent);
    JapaneseNavyObject = findPart("JapaneseShip", AxisNavySpriteComponent);
    findPart("AlliedForceStrength", AlliedStrengthText);
    findPart("AxisForceStrength", AxisStrengthText);
    NeutralObject = find("Neutral");
    AlliedSupplyOverlayObject = findPart("AlliedSupplyOverlay", AlliedSupplyOverlaySpriteComponent);
    JapaneseSupplyOverlayObject = findPart("JapaneseSupplyOverlay", AxisSupplyOverlaySpriteComponent);
    if (!missing.empty())
        Log::Error("Error at ", Object()->Name, ": its icon has no ", missing);
}

// A sea zone never changes team here, and an invalid team is logged and leaves the old one in
// place. The pictures are refreshed in each case.
void Location::SetTeamIcon(int newTeam) {
    if (!Ocean && newTeam != Teams::AXIS && newTeam != Teams::ALLIED)
        Log::Error(Name, " cannot belong to team ", newTeam);
    else if (!Ocean)
        Team = newTeam;
    // While the players have still to read about a capture, this picks the former holder's picture
    // although Team has already changed. Once IsToReview is cleared, another call is needed to
    // show the new one.
    const std::size_t shown = Ocean ? SEA_ICON : TeamShown();
    for (std::size_t i = 0; i < icon.size(); ++i)
        icon[i]->SetActive(i == shown);
}

// Adds the symbol on the first call if the scene has none and reuses it afterwards. A location
// without supply keeps the symbol but with no picture, so a repeated call can follow a change of
// SupplyType.
void Location::SetupSupplyIcon() {
    if (!PortSymbol)
        PortSymbol = Object()->Child("PortSymbol");
    if (!PortSymbol) {
        PortSymbol = Object()->AddChild("PortSymbol");
        PortSymbol->Add<Sprite>()->SortingOrder = 20000;
    }
    SetPicture(PortSymbol->Get<Sprite>(), SupplyType == SUPPLY_PORT     ? PortSprite
                                          : SupplyType == SUPPLY_SOURCE ? SourceSprite
                                                                        : nullptr);
}

void Location::SetSize(int s) {
    if (!Ocean)
        Size = s;
    // Grows evenly from 0.07 at size 0 to 0.18 at size 100; a size of 50 gives 0.125. A sea zone
    // ignores the size passed in.
    const float scale = Ocean ? 0.14f : static_cast<float>(s) * 0.11f / 100 + 0.07f;
    for (SceneObject *one : icon)
        SetUniformScale(one, scale);
    if (Ocean)
        return;
    SetUniformScale(AlliedObjectiveObject, 10 * scale);
    SetUniformScale(JapaneseObjectiveObject, 10 * scale);
}

// In sandbox mode the marker stays hidden whatever is passed; the same holds for the Axis.
void Location::SetAlliedObjective(bool isObjective) {
    Show(AlliedObjectiveObject, isObjective && !SandboxManager::SandboxEnabled);
}

void Location::SetAxisObjective(bool isObjective) {
    Show(JapaneseObjectiveObject, isObjective && !SandboxManager::SandboxEnabled);
}

// Each bound belongs to the lower mark: 5000 men are still X, 5001 are XX. Zero gives an empty
// text, which clears an earlier mark.
std::string Location::NatoStrengthMarkings(int qty) {
    return qty > 100000  ? "XXXXX"
           : qty > 50000 ? "XXXX"
           : qty > 20000 ? "XXX"
           : qty > 5000  ? "XX"
           : qty > 0     ? "X"
                         : "";
}

void Location::SetLandForcesPresent(int AlliedArmy, int JapaneseArmy, int FriendlyAI) {
    Show(AlliedArmyObject, AlliedArmy > 0);
    Show(JapaneseArmyObject, JapaneseArmy > 0);
    SetText(AlliedStrengthText, NatoStrengthMarkings(AlliedArmy));
    SetText(AxisStrengthText, NatoStrengthMarkings(JapaneseArmy));
    ColourForces(AlliedArmySpriteComponent, AxisArmySpriteComponent, FriendlyAI);
}

void Location::SetAirForcesPresent(bool AlliedAir, bool JapaneseAir, int FriendlyAI) {
    Show(AlliedAirObject, AlliedAir);
    Show(JapaneseAirObject, JapaneseAir);
    ColourForces(AlliedAirSpriteComponent, AxisAirSpriteComponent, FriendlyAI);
}

void Location::SetNavalForcesPresent(bool AlliedNavy, bool JapaneseNavy, int FriendlyAI) {
    Show(AlliedNavyObject, AlliedNavy);
    Show(JapaneseNavyObject, JapaneseNavy);
    ColourForces(AlliedNavySpriteComponent, AxisNavySpriteComponent, FriendlyAI);
}

// With -1 neither comparison holds, so both sides get their player colours.
void Location::ColourForces(Sprite *allied, Sprite *axis, int friendlyAI) const {
    SetTint(allied, friendlyAI == Teams::ALLIED ? AlliedAIColor : AlliedPlayerColor);
    SetTint(axis, friendlyAI == Teams::AXIS ? AxisAIColor : AxisPlayerColor);
}

void Location::SetupForceIconType(int AlliedSupply, int JapaneseSupply, bool Unknown, int PlayerTeam,
                                  bool InWar) {
    Show(NeutralObject, !InWar);
    // Puts the normal army picture back, since an earlier HideForces may have left the unknown one
    // there.
    SetPicture(AlliedArmySpriteComponent, ArmySprite);
    SetPicture(AxisArmySpriteComponent, ArmySprite);

    // Any level other than OK and NONE counts as low. OK gives a null picture, which clears the
    // overlay.
    const auto overlay = [this](int level) {
        return level == SUPPLYLEVEL_OK     ? nullptr
               : level == SUPPLYLEVEL_NONE ? NoSupplySprite
                                           : LowSupplySprite;
    };
    SetPicture(AlliedSupplyOverlaySpriteComponent, overlay(AlliedSupply));
    SetPicture(AxisSupplyOverlaySpriteComponent, overlay(JapaneseSupply));
    // Must stay last, because it overwrites the pictures and overlays set above for the side the
    // player is not on.
    if (Unknown)
        HideForces(PlayerTeam == Teams::AXIS ? Teams::ALLIED : Teams::AXIS);
}

// An unknown place always shows an army, whether there is one or not.
void Location::HideForces(int team) {
    const bool hidesAllies = team == Teams::ALLIED;
    // Both overlays go, not just that of the hidden team.
    SetPicture(AlliedSupplyOverlaySpriteComponent, nullptr);
    SetPicture(AxisSupplyOverlaySpriteComponent, nullptr);
    SetPicture(hidesAllies ? AlliedArmySpriteComponent : AxisArmySpriteComponent,
               hidesAllies ? AlliedUnknownSprite : AxisUnknownSprite);
    Show(hidesAllies ? AlliedArmyObject : JapaneseArmyObject, true);
    Show(hidesAllies ? AlliedAirObject : JapaneseAirObject, false);
    Show(hidesAllies ? AlliedNavyObject : JapaneseNavyObject, false);
    // The strength mark set by SetLandForcesPresent would otherwise give away the real numbers.
    SetText(hidesAllies ? AlliedStrengthText : AxisStrengthText, "");
}

void Location::SetIconColour(const Colour &c) {
    // Sea zones stay white whatever colour is asked for.
    for (Sprite *sprite : iconRenderer)
        SetTint(sprite, Ocean ? Colour::White : c);
}

} // namespace quorvan
