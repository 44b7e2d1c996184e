#include "GameScreen/UnitPictures.h"

#include "AirAndNavy/AircraftDictionary.h"
#include "AirAndNavy/ShipDictionary.h"
#include "Model/AircraftType.h"
#include "Model/DivisionType.h"
#include "Model/VehicleType.h"
#include "Model/WarshipType.h"
#include "drawing/Picture.h"

#include <string>

namespace quorvan {

namespace {

const Picture *FromAtlas(const std::string &atlas, int number, int count) {
    return number >= 0 && number < count ? &Picture::Find(atlas + "/" + std::to_string(number)) : nullptr;
}

} // namespace

void UnitPictures::FetchAhead() {
    for (const char *atlas : {"aircraft", "ships", "ground"})
        Picture::FetchPartsAhead(atlas);
}

const Picture *UnitPictures::Of(const DivisionType &type) {
    return FromAtlas("cards", type.ImageIndex, CARD_COUNT);
}

const Picture *UnitPictures::Of(const AircraftType &type) {
    return FromAtlas("aircraft", type.DictionaryIndex, AircraftDictionary::COUNT);
}

const Picture *UnitPictures::Of(const WarshipType &type) {
    return FromAtlas("ships", type.DictionaryIndex, ShipDictionary::COUNT);
}

const Picture *UnitPictures::Of(const VehicleType &type) {
    return FromAtlas("ground", type.ActionDisplayIndex, LAND_FIGURE_COUNT);
}

} // namespace quorvan
