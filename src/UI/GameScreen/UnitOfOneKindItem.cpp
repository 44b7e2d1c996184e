#include "GameScreen/UnitOfOneKindItem.h"

#include "Model/Nations.h"
#include "Model/Unit.h"
#include "drawing/Picture.h"
#include "interface/Image.h"
#include "interface/SceneParts.h"
#include "scene/Fields.h"

namespace quorvan {

void UnitOfOneKindItem::Describe(Fields &fields) {
    fields("USBackground", USBackground);
    fields("AustralianBackground", AustralianBackground);
    fields("BritishBackground", BritishBackground);
    fields("DEIBackground", DEIBackground);
    fields("GermanyBackground", GermanyBackground);
    fields("USSRBackground", USSRBackground);
}

void UnitOfOneKindItem::OnCreate() {
    const auto image = [this](std::string_view child) {
        const SceneObject *object = Object()->Child(child);
        return object ? object->Get<Image>() : nullptr;
    };
    BackgroundImage = image("Background");
    FlagImage = image("Flag");
}

void UnitOfOneKindItem::ShowUnit(const Unit &unit, std::string text, int Team) {
    const bool ordered = unit.Order && unit.Team == Team;
    for (Image *image : {BackgroundImage, FlagImage})
        if (image)
            image->Tint = ordered ? Colour{0.5f, 0.5f, 0.5f, 1} : Colour::White;
    if (const SceneObject *label = Object()->Child("Text"))
        Write(label->Get<Label>(), std::move(text));
    if (FlagImage)
        FlagImage->Picture = FlagOf(unit.Nationality);
}

const Picture *UnitOfOneKindItem::FlagOf(int nationality) const {
    switch (nationality) {
    case Nations::GERMANY:
        return GermanyBackground;
    case Nations::AUSTRALIA:
        return AustralianBackground;
    case Nations::BRITAIN:
        return BritishBackground;
    case Nations::DUTCH:
        return DEIBackground;
    case Nations::USSR:
        return USSRBackground;
    default:
        return USBackground;
    }
}

} // namespace quorvan
