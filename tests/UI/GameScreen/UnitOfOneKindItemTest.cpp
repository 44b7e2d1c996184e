#include "AirAndNavy/AircraftDictionary.h"
#include "AirAndNavy/ShipDictionary.h"
#include "GameScreen/DivisionMenuItem.h"
#include "GameScreen/SquadronMenuItem.h"
#include "GameScreen/TaskForceMenuItem.h"
#include "GroundForces/DivisionDictionary.h"
#include "Model/Order.h"
#include "Model/Ship.h"
#include "SmallScreen.h"
#include "drawing/Picture.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace quorvan {
namespace {

class UnitOfOneKindItemTest : public testing::Test {
protected:
    template <class Item>
    Item &Make() {
        item = map.World.Add("Item");
        item->AddChild("Background")->Add<Image>();
        item->AddChild("Flag")->Add<Image>();
        item->AddChild("Text")->Add<Label>();
        return *item->Add<Item>();
    }
    std::string Text() const { return item->Child("Text")->Get<Label>()->Text(); }
    bool IsGrey() const {
        const Colour grey{0.5f, 0.5f, 0.5f, 1};
        return item->Child("Background")->Get<Image>()->Tint == grey &&
               item->Child("Flag")->Get<Image>()->Tint == grey;
    }

    SmallScreen map;
    SceneObject *item = nullptr;
};

TEST_F(UnitOfOneKindItemTest, ADivisionIsDescribedAsWellAsItIsKnown) {
    struct Case {
        int Men, Tanks, Guns;
        float Morale, Intel;
        std::string Text;
    };
    // clang-format off
    const std::vector<Case> cases{
        {12000,  0,  40, 20,    51, "A\n12,000 men, 40 guns (morale low)"},
        { 1000, 90,   0, 25.5f, 51, "A\n1,000 men, 90 tanks"},
        {10001, 51,  50, 20,    50, "A\n10,000+ men, 50+ tanks, 20+ guns"},
        {10000, 11,  10, 90,    50, "A\n5,000+ men, 10+ tanks"},
        { 5000,  0,   0, 90,    26, "A\n1,000+ men"},
        { 1000,  0,   0, 90,    26, "A\n<1,000 men"},
        { 1000,  0,   0, 90,    25, "A\nUnknown strength"},
        { 1000,  0,   0, 90,     5, "Unknown unit"},
    };
    // clang-format on
    auto &entry = Make<DivisionMenuItem>();
    Division d("A", &map.Berlin, Nations::GERMANY, &DivisionDictionary::DvnType[9], 1, 0, 0, 50, 0.0f, false);
    for (const Case &each : cases) {
        d.Strength = each.Men;
        d.Armour = each.Tanks;
        d.Guns = each.Guns;
        d.Morale = each.Morale;
        entry.SetDivision(&d, each.Intel, Teams::ALLIED);
        EXPECT_EQ(Text(), each.Text);
    }
}

TEST_F(UnitOfOneKindItemTest, SquadronsAndFleetsToo) {
    const auto kind = [](int wanted) {
        return &*std::ranges::find_if(AircraftDictionary::AcType, [wanted](const AircraftType &type) {
            return type.Class == wanted && !type.Seaplane;
        });
    };
    auto &entry = Make<SquadronMenuItem>();
    const AircraftType *fighter = kind(AircraftType::FIGHTER);
    Squadron s("No. 1", &map.London, Nations::BRITAIN, fighter, 12, 20, false);
    const auto text = [&](float intel) {
        entry.SetSquadron(&s, intel, Teams::AXIS);
        return Text();
    };
    EXPECT_EQ(text(51), "No. 1\n12x " + fighter->Name + " (Fighter)");
    EXPECT_EQ(text(50), "No. 1\n10+ fighters");
    EXPECT_EQ(text(25), "No. 1\nUnknown strength");
    EXPECT_EQ(text(5), "Unknown unit");
    s.Type = kind(AircraftType::FIGHTER_BOMBER);
    EXPECT_EQ(text(50), "No. 1\n10+ ");
    s.Type = fighter;
    Ship carrier(&ShipDictionary::ShType[1], nullptr);
    carrier.Name = "Ark Royal";
    s.Carrier = &carrier;
    EXPECT_EQ(text(51), "No. 1 - Ark Royal\n12x " + fighter->Name + " (Carrier Fighter)");

    TaskForce t(&map.London, Nations::BRITAIN);
    t.Name = "Force K";
    t.Ships = {&carrier};
    Make<TaskForceMenuItem>().SetTaskForce(&t, 40, Teams::AXIS);
    EXPECT_EQ(Text(), "Force K\n1 ship");
}

TEST_F(UnitOfOneKindItemTest, ShowsFlagsAndOwnOrders) {
    auto &entry = Make<DivisionMenuItem>();
    entry.USBackground = &Picture::Find("flags/us");
    entry.GermanyBackground = &Picture::Find("flags/germany");
    Division d("A", &map.Berlin, Nations::GERMANY, &DivisionDictionary::DvnType[9], 1, 0, 0, 50, 0.0f, false);
    Order order(&d, &map.Warsaw, Order::ORDER_MOVE_GROUND);
    d.Order = &order;
    entry.SetDivision(&d, 50, Teams::AXIS);
    EXPECT_TRUE(IsGrey());
    EXPECT_EQ(entry.FlagImage->Picture, entry.GermanyBackground);
    entry.SetDivision(&d, 50, Teams::ALLIED);
    EXPECT_FALSE(IsGrey()) << "the enemy's orders are his own";
    d.Order = nullptr;
    d.Nationality = Nations::ITALY;
    entry.SetDivision(&d, 50, Teams::AXIS);
    EXPECT_FALSE(IsGrey());
    EXPECT_EQ(entry.FlagImage->Picture, entry.USBackground) << "it has no Italian flag";
}

} // namespace
} // namespace quorvan
