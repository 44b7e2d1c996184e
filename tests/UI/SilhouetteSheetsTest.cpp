#include "AirAndNavy/AircraftDictionary.h"
#include "AirAndNavy/ShipDictionary.h"
#include "GameScreen/UnitPictures.h"
#include "GroundForces/VehicleDictionary.h"
#include "Model/AircraftType.h"
#include "Model/Nations.h"
#include "Model/VehicleType.h"
#include "Model/WarshipType.h"
#include "PictureSheet.h"

#include <gtest/gtest.h>

#include <map>

namespace quorvan {
namespace {

using Entries = std::vector<std::pair<std::string, std::string>>;

// The screens show silhouettes 150 to 300 pixels wide: a missing or tiny one would be a grey box or a blur.
void ExpectUsable(const Picture *picture, const std::string &name) {
    ASSERT_TRUE(picture) << name;
    EXPECT_GE(picture->Width(), 80) << picture->Name() << " " << name;
    EXPECT_LE(picture->Width(), 320) << picture->Name() << " " << name;
    EXPECT_LE(picture->Height(), 200) << picture->Name() << " " << name;
}

template <class Type>
Entries Checked(const Type &types) {
    Entries entries;
    for (const auto &type : types) {
        const Picture *picture = UnitPictures::Of(type);
        ExpectUsable(picture, type.Name);
        if (picture)
            entries.emplace_back(picture->Name(), std::to_string(type.DictionaryIndex) + " " + type.Name +
                                                      ", " + Nations::GetNationality(type.Nationality));
    }
    return entries;
}

TEST(SilhouetteSheetsTest, Aircraft) {
    const Entries entries = Checked(AircraftDictionary::AcType);
    PictureSheet::Write("silhouettes-aircraft-1", {entries.begin(), entries.begin() + 200}, 10, {200, 150});
    PictureSheet::Write("silhouettes-aircraft-2", {entries.begin() + 200, entries.end()}, 10, {200, 150});
}

TEST(SilhouetteSheetsTest, Ships) {
    const Entries entries = Checked(ShipDictionary::ShType);
    PictureSheet::Write("silhouettes-ships-1", {entries.begin(), entries.begin() + 150}, 6, {330, 110});
    PictureSheet::Write("silhouettes-ships-2", {entries.begin() + 150, entries.end()}, 6, {330, 110});
}

TEST(SilhouetteSheetsTest, LandFigures) {
    std::map<int, std::string> names;
    for (const VehicleType &type : VehicleDictionary::Type) {
        ExpectUsable(UnitPictures::Of(type), type.Name);
        names.try_emplace(type.ActionDisplayIndex, type.Name);
    }
    Entries entries;
    for (int i = 0; i < UnitPictures::LAND_FIGURE_COUNT; ++i) {
        const std::string picture = "ground/" + std::to_string(i);
        EXPECT_TRUE(Picture::Exists(picture)) << picture;
        entries.emplace_back(picture, std::to_string(i) + " " + names[i]);
    }
    PictureSheet::Write("silhouettes-ground", entries, 8, {250, 130});
}

} // namespace
} // namespace quorvan
