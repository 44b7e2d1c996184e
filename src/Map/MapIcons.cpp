#include "MapIcons.h"

#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "drawing/Camera.h"
#include "drawing/Picture.h"
#include "drawing/Sprite.h"
#include "interface/Canvas.h"
#include "interface/Label.h"
#include "scene/Fields.h"
#include "scene/SceneObject.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <string_view>
#include <vector>

namespace quorvan {

namespace {

// The parts of a side's icon: its army, and the details, of which the first are the most wanted.
using Side = std::array<std::string_view, 5>;
constexpr Side Allied{"AlliedArmy", "AlliedSupplyOverlay", "AlliedForceStrength", "AlliedAir", "AlliedShip"};
constexpr Side Axis{"JapaneseArmy", "JapaneseSupplyOverlay", "AxisForceStrength", "JapaneseAir",
                    "JapaneseShip"};
constexpr std::size_t FirstDetail = 2;

constexpr float Growth = 0.35f;   // of icons on the map with the zoom; 1 would keep their size on the screen
constexpr float RoomForNames = 4; // interface units around each, the more the farther away
constexpr float BetweenArmies = 0.3f; // of an objective's way to the side, where armies of both sides stand
constexpr float Core = 0.7f;          // of an icon's width and height; less than that may be covered

template <class Find>
bool IsFree(const Rect &area, const Find &taken) {
    return std::ranges::none_of(taken, [&area](const Rect &other) { return area.Overlaps(other); });
}

} // namespace

void MapIcons::Describe(Fields &fields) {
    fields("lman", lman);
    fields("Camera", Camera);
    fields("Interface", Interface);
    fields("TextSize", TextSize);
    fields("FullSizeAt", FullSizeAt);
    fields("DetailsUntil", DetailsUntil);
    fields("SideOffset", SideOffset);
}

void MapIcons::OnAfterFrame() {
    if (!lman || !Camera || !Interface)
        return;
    const float pixels = Camera->PixelsPerUnit(), textScale = Interface->Scale();
    if (pixels == doneForPixelsPerUnit && textScale == doneForTextScale)
        return;
    doneForPixelsPerUnit = pixels;
    doneForTextScale = textScale;
    std::vector<const Location *> places;
    for (const Location *place : lman->location)
        if (place->ForceIconObject) {
            ArrangeForces(*place);
            places.push_back(place);
        }
    std::ranges::stable_sort(places, std::greater(), [](const Location *place) { return place->Size; });
    std::vector<Rect> taken = ChooseNames(places);
    ChooseDetails(places, std::move(taken));
}

// A side that is alone at a place stands on it; two sides stand left and right.
void MapIcons::ArrangeForces(const Location &place) const {
    SceneObject &icon = *place.ForceIconObject;
    const float scale = std::pow(Camera->Size / FullSizeAt, Growth);
    icon.SetLocalScale({scale, scale, 1});

    const auto isPresent = [&icon](const Side &side) {
        return std::ranges::any_of(side, [&icon](std::string_view name) {
            const SceneObject *part = icon.Child(name);
            return part && part->IsActive() && !part->Get<Label>() && !name.ends_with("Overlay");
        });
    };
    const bool both = isPresent(Allied) && isPresent(Axis);
    const auto arrange = [&](std::string_view name, float sideways, float offset) {
        SceneObject *part = icon.Child(name);
        const SceneObject *form = place.ForceIconTemplate->Child(name);
        if (!part || !form)
            return;
        const Vector3 position = form->LocalPosition();
        part->SetLocalPosition(both ? Vector3{position.x * sideways + offset, position.y, position.z}
                                    : position);
        if (Label *strength = part->Get<Label>())
            SetReadableSize(*strength);
    };
    for (const std::string_view name : Allied)
        arrange(name, 1, -SideOffset);
    for (const std::string_view name : Axis)
        arrange(name, 1, SideOffset);
    for (const std::string_view objective : {"AlliedObjective", "AxisObjective"})
        arrange(objective, BetweenArmies, 0);
}

void MapIcons::SetReadableSize(Label &label) const {
    const float pixels = std::ceil(TextSize * Interface->Scale());
    label.FontSize = pixels / (label.Object()->Scale().x * Camera->PixelsPerUnit());
}

std::vector<Rect> MapIcons::ChooseNames(const std::vector<const Location *> &places) const {
    const float room = RoomForNames * Interface->Scale() * std::max(Camera->Size / FullSizeAt - 1, 0.0f);
    std::vector<Rect> taken, shown;
    const auto show = [&](Label &name) {
        const Rect text = name.AreaOnScreen(*Camera);
        const Rect area{text.x - room, text.y, text.width + 2 * room, text.height + room};
        name.Visible = IsFree(area, taken);
        if (name.Visible) {
            taken.push_back(area);
            shown.push_back(text);
        }
        return name.Visible;
    };
    std::vector<const Location *> without;
    for (const Location *place : places) {
        if (!place->LabelText)
            continue;
        Label &name = *place->LabelText;
        const SceneObject *form = place->ForceIconTemplate->Child("Label");
        PlaceName(name, form ? form->LocalPosition() : Vector3{}, 0.5f, 0);
        SetReadableSize(name);
        if (!show(name))
            without.push_back(place);
    }

    // There may still be room beside the icon, where nothing else stands.
    for (const Location *place : places)
        for (const Side *side : {&Allied, &Axis})
            if (const SceneObject *army = place->ForceIconObject->Child(side->front());
                army && army->IsActive())
                if (const Sprite *counter = army->Get<Sprite>())
                    taken.push_back(AreaOf(*counter));
    for (const Location *place : without)
        for (const float side : {1.0f, -1.0f}) {
            PlaceName(*place->LabelText, {side * EdgeOfForces(*place, side), 0, 0}, side > 0 ? 0.0f : 1.0f,
                      0.5f);
            if (show(*place->LabelText))
                break;
        }
    return shown;
}

void MapIcons::PlaceName(Label &name, const Vector3 &position, float alignX, float alignY) {
    name.Object()->SetLocalPosition(position);
    name.AlignX = alignX;
    name.AlignY = alignY;
}

// How far the armies at a place reach to one side, in the icon's own units.
float MapIcons::EdgeOfForces(const Location &place, float direction) const {
    float edge = 0;
    for (const Side *side : {&Allied, &Axis})
        if (const SceneObject *army = place.ForceIconObject->Child(side->front()); army && army->IsActive())
            edge = std::max(edge, direction * army->LocalPosition().x);
    return edge + BesideArmy;
}

// Details have to leave names and armies uncovered, and each other.
void MapIcons::ChooseDetails(const std::vector<const Location *> &places, std::vector<Rect> taken) const {
    const auto show = [this](const Location &place, std::string_view name, auto &&isWanted) {
        const SceneObject *part = place.ForceIconObject->Child(name);
        if (!part || !part->IsActive())
            return;
        for (Graphic *graphic : part->GetAll<Graphic>())
            graphic->Visible = isWanted(AreaOf(*graphic));
    };
    const auto take = [&taken](const Rect &area) {
        taken.push_back(area);
        return true;
    };
    for (const Location *place : places)
        for (const Side *side : {&Allied, &Axis})
            show(*place, side->front(), take);
    const bool near = Camera->Size <= DetailsUntil;
    for (std::size_t i = FirstDetail; i < Allied.size(); ++i)
        for (const Location *place : places)
            for (const Side *side : {&Allied, &Axis})
                show(*place, (*side)[i], [&](const Rect &area) {
                    return near && area.width > 0 && IsFree(area, taken) && take(area);
                });
    for (const Location *place : places) // a flag on the army's corner, as important as the army
        show(*place, "Neutral", [this](const Rect &) { return Camera->Size <= 2 * DetailsUntil; });
}

Rect MapIcons::AreaOf(const Graphic &graphic) const {
    if (const auto *label = dynamic_cast<const Label *>(&graphic))
        return label->AreaOnScreen(*Camera);
    const auto *sprite = dynamic_cast<const Sprite *>(&graphic);
    if (!sprite || !sprite->Picture)
        return {};
    const Vector2 size = sprite->Picture->Size() / sprite->PixelsPerUnit * Core;
    return Sprite::PlaceOnScreen(*sprite->Object(), size, *Camera).Bounds();
}

} // namespace quorvan
