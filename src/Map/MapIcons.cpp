#include "MapIcons.h"

#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "drawing/Camera.h"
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

// The parts of a side's icon: its army, and the details.
using Side = std::array<std::string_view, 5>;
constexpr Side Allied{"AlliedArmy", "AlliedSupplyOverlay", "AlliedForceStrength", "AlliedAir", "AlliedShip"};
constexpr Side Axis{"JapaneseArmy", "JapaneseSupplyOverlay", "AxisForceStrength", "JapaneseAir",
                    "JapaneseShip"};
constexpr std::size_t FirstDetail = 2;

constexpr float Growth = 0.35f;   // of icons on the map with the zoom; 1 would keep their size on the screen
constexpr float RoomForNames = 4; // interface units around each, the more the farther away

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
    for (const Location *place : lman->location)
        if (place->ForceIconObject)
            ArrangeForces(*place);
    ChooseNames();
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
    for (const Side *side : {&Allied, &Axis})
        for (std::size_t i = 0; i < side->size(); ++i) {
            SceneObject *part = icon.Child((*side)[i]);
            const SceneObject *form = place.ForceIconTemplate->Child((*side)[i]);
            if (!part || !form)
                continue;
            Vector3 position = form->LocalPosition();
            if (both)
                position.x += side == &Allied ? -SideOffset : SideOffset;
            part->SetLocalPosition(position);
            if (i >= FirstDetail)
                for (Graphic *graphic : part->GetAll<Graphic>())
                    graphic->Visible = Camera->Size <= DetailsUntil;
            if (Label *strength = part->Get<Label>())
                SetReadableSize(*strength);
        }
}

void MapIcons::SetReadableSize(Label &label) const {
    const float pixels = std::ceil(TextSize * Interface->Scale());
    label.FontSize = pixels / (label.Object()->Scale().x * Camera->PixelsPerUnit());
}

void MapIcons::ChooseNames() const {
    std::vector<const Location *> places;
    for (const Location *place : lman->location)
        if (place->LabelText)
            places.push_back(place);
    std::ranges::stable_sort(places, std::greater(), [](const Location *place) { return place->Size; });

    const float room = RoomForNames * Interface->Scale() * (Camera->Size / FullSizeAt - 1);
    std::vector<Rect> taken;
    for (const Location *place : places) {
        Label &name = *place->LabelText;
        SetReadableSize(name);
        const Rect text = name.AreaOnScreen(*Camera);
        const Rect area{text.x - room, text.y, text.width + 2 * room, text.height + room};
        name.Visible = std::ranges::none_of(taken, [&](const Rect &other) { return area.Overlaps(other); });
        if (name.Visible)
            taken.push_back(area);
    }
}

} // namespace quorvan
