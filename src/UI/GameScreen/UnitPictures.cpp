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

const Picture *FromFolder(const std::string &folder, int number, int count) {
    return number >= 0 && number < count ? &Picture::Find(folder + "/" + std::to_string(number)) : nullptr;
}

} // namespace

const Picture *UnitPictures::Of(const DivisionType &type) {
    return FromFolder("cards", type.ImageIndex, CARD_COUNT);
}

const Picture *UnitPictures::Of(const AircraftType &type) {
    return FromFolder("aircraft", type.DictionaryIndex, AircraftDictionary::COUNT);
}

const Picture *UnitPictures::Of(const WarshipType &type) {
    return FromFolder("ships", type.DictionaryIndex, ShipDictionary::COUNT);
}

const Picture *UnitPictures::Of(const VehicleType &type) {
    return FromFolder("ground", type.ActionDisplayIndex, LAND_FIGURE_COUNT);
}

} // namespace quorvan
