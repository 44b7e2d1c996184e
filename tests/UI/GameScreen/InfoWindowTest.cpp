/*
 * Fills the info window with divisions, squadrons and task forces made by hand on a small map, and
 * compares the texts it writes. The helpers of the fixture hand a unit to the window and return
 * what its label then says; for a task force that is one text for each card. Most tests change a
 * field of the unit or its place and ask again, since the texts are written anew with each call.
 * The expected strings thus pin down rounding, plurals, order of lines and which lines are left
 * out.
 */
#include "Model/VehicleType.h"
#include "SmallScreen.h"

#include <gtest/gtest.h>

namespace quorvan {
namespace {

class InfoWindowTest : public testing::Test {
protected:
    // Builds the part of the window that the cards need: a parent called Fleet, the heading moved
    // into it, and a card with a label as the pattern for the others. Fleet has to be added while
    // the heading still hangs on its old parent, because that parent is where Fleet goes.
    InfoWindowTest() {
        InfoWindowManager &details = map.Details;
        details.TaskForceInfoItemParent = details.TaskForceText->Object()->Parent()->AddChild("Fleet");
        details.TaskForceText->Object()->Name = "TaskForceText";
        details.TaskForceText->Object()->SetParent(details.TaskForceInfoItemParent);
        details.TaskForceInfoItemPrefab = map.World.Add("Card", false);
        details.TaskForceInfoItemPrefab->AddChild("TaskForceText")->Add<Label>();
    }

    // The underscore keeps the method from hiding the type Division inside this class; Squadron_
    // has it for the same reason.
    std::string Division_(const Division &division) {
        map.Details.SetUnit(&division);
        return map.Details.DivisionText->Text();
    }
    std::string Squadron_(const Squadron &squadron) {
        map.Details.SetUnit(&squadron);
        return map.Details.SquadronText->Text();
    }
    // The heading lies beside the cards under the same parent, so children are picked by the name
    // of the pattern, in the order in which they hang there.
    std::vector<std::string> Cards(const TaskForce &group) {
        map.Details.SetUnit(&group);
        std::vector<std::string> texts;
        for (const SceneObject *child : map.Details.TaskForceInfoItemParent->Children())
            if (child->Name == "Card")
                texts.push_back(child->Child("TaskForceText")->Get<Label>()->Text());
        return texts;
    }

    SmallScreen map;
};

// Intelligence counts for enemies, and must be above 50: 50 keeps the window shut, 50.5 opens it.
// An own division opens it even at 0.
TEST_F(InfoWindowTest, OpensForEnemiesThatAreWellKnownAndForOwnUnits) {
    map.Screen.InfoWindow = &map.Details;
    map.Screen.Team = Teams::ALLIED;
    Division &enemy = map.AddDivision(map.Berlin, Nations::GERMANY);
    Division &own = map.AddDivision(map.Berlin, Nations::POLAND);
    const auto opens = [this](const Division &division, float intel) {
        // The first entry stays at 500, so an enemy shown at 50 would reveal that the wrong side's
        // knowledge is being read.
        map.Berlin.IntelLevel = {500, intel};
        // Emptied before each try; a name that is there afterwards can only come from this call.
        map.Details.UnitName->SetText("");
        map.Screen.ShowInfo(&division);
        return !map.Details.UnitName->Text().empty();
    };
    EXPECT_FALSE(opens(enemy, 50));
    EXPECT_TRUE(opens(enemy, 50.5f));
    EXPECT_TRUE(opens(own, 0));
}

TEST_F(InfoWindowTest, RatesWhatIsAboveAThreshold) {
    using Window = InfoWindowManager;
    struct Case {
        // A plain function pointer, so the ratings must stay static functions that take one float.
        std::string (*Rate)(float);
        float Value;
        std::string Word;
    };
    // clang-format off
    const Case cases[] = {
        {&Window::GetManeuverRating, 70.5f, "Excellent"}, {&Window::GetManeuverRating, 70, "Good"},
        {&Window::GetManeuverRating, 64, "Average"},      {&Window::GetManeuverRating, 55, "Poor"},
        {&Window::GetManeuverRating, 40, "Very poor"},
        {&Window::GetShipAARating, 201, "Excellent"},     {&Window::GetShipAARating, 200, "Good"},
        {&Window::GetShipAARating, 100, "Average"},       {&Window::GetShipAARating, 50, "Poor"},
        {&Window::GetShipAARating, 30, "Very poor"},
        {&Window::GetShipASWRating, 121, "Excellent"},    {&Window::GetShipASWRating, 120, "Good"},
        {&Window::GetShipASWRating, 80, "Average"},       {&Window::GetShipASWRating, 40, "Poor"},
        {&Window::GetShipASWRating, 0.5f, "Poor"},        {&Window::GetShipASWRating, 0, "No"},
        {&Window::GetAircraftArmamentRating, 16, "Excellent"}, {&Window::GetAircraftArmamentRating, 7, "Poor"},
        {&Window::GetAircraftArmamentRating, 0, "None"},
        {&Window::GetAircraftDefensiveArmamentRating, 16.5f, "Good"},
        {&Window::GetAircraftDefensiveArmamentRating, 5, "Poor"},
    };
    // clang-format on
    for (const Case &example : cases)
        EXPECT_EQ(example.Rate(example.Value), example.Word) << example.Value;
}

TEST_F(InfoWindowTest, DescribesADivision) {
    // Men, tanks and guns, in this order. With no guns the text must have no line for them.
    Division &tanks = map.AddDivision(map.Warsaw, Nations::GERMANY, 12000, 180, 0);
    tanks.Name = "4. Panzer";
    // Cut off, not rounded: 57.9 must read 57%.
    tanks.Entrenchment = 57.9f;
    tanks.Morale = 100;
    // The highest supply that is still Low; the loop further down shows that 1000.5 is Normal.
    tanks.Supply = 1000;
    map.Warsaw.SupplyLineStr = {"Berlin", ""};
    // The vehicle of a division depends on the date of the game, so its name is looked up instead
    // of written into the expected text.
    const std::string panzer = tanks.Type->GetVehicle(GameLogic::DateStatic)->Name;
    EXPECT_EQ(Division_(tanks), "\nGerman ground forces in Warsaw\n"
                                "Local terrain: Farmland\n"
                                "\n"
                                "12,000 men\n"
                                "180 tanks (" +
                                    panzer +
                                    ")\n"
                                    "\n"
                                    "Experience: Hardened (50)\n"
                                    "Entrenchment: 57%\n"
                                    "Equipment modifier: +30%\n"
                                    "Morale: excellent (100)\n"
                                    "\n"
                                    "Supply level: Low\n"
                                    "Supply line: Berlin\n"
                                    "\n");
    EXPECT_EQ(map.Details.UnitName->Text(), "4. Panzer");
    EXPECT_TRUE(map.Details.DivisionText2->Text().starts_with(panzer + "\nSpeed: "));

    // A division at sea is described as aboard transport ships. It has 20 guns but neither men nor
    // tanks, so the line of guns must follow the terrain directly.
    Division &infantry = map.AddDivision(map.NorthSea, Nations::BRITAIN, 0, 0, 20);
    // Exactly zero reads as out of supply, while -1 reads as Low.
    for (const auto &[supply, word] :
         {std::pair{0.0f, "Out of supply"}, {-1.0f, "Low"}, {1000.5f, "Normal"}}) {
        infantry.Supply = supply;
        EXPECT_NE(Division_(infantry).find(std::string("Supply level: ") + word + "\n"), std::string::npos);
    }
    EXPECT_TRUE(Division_(infantry).starts_with("\nBritish ground forces aboard transport ships in North "
                                                "Sea\nLocal terrain: Ocean\n\n20 guns\n\n"));
    // The second text is about the vehicle, so it must be emptied again for a division without
    // tanks.
    EXPECT_EQ(map.Details.DivisionText2->Text(), "");
}

TEST_F(InfoWindowTest, DescribesASquadronAndItsKills) {
    Squadron &fighters = map.AddSquadron(map.Berlin, Nations::GERMANY, "Bf 109E-3", 18);
    fighters.TotalKills = 3;
    // Entered before the fighter, yet listed after it: kills are listed by type and not by the
    // order in which they came. Two make a plural, one does not.
    fighters.TypeKills[AircraftType::LEVEL_BOMBER] = 2;
    fighters.TypeKills[AircraftType::FIGHTER] = 1;
    fighters.ShipKills[WarshipType::DESTROYER] = 1;
    // Rounded to one decimal, with a comma for the thousands: 1,234.6.
    fighters.BombTonnage = 1234.56f;
    EXPECT_EQ(Squadron_(fighters), "German squadron based in Berlin\n"
                                   "Experience: Hardened (50)\n"
                                   "\n"
                                   "Bf 109E-3 (x18)\n"
                                   "Fighter\n"
                                   "Crew: 1\n"
                                   "Maximum speed: 307 knots\n"
                                   "Range: 660 km\n"
                                   "Maximum altitude: 10,500 m\n"
                                   "Maneuverability: Good (66)\n"
                                   "Guns: 2x 20mm cannons, 2x 7.92mm MGs\n"
                                   "Payload: 250 kg bombs\n"
                                   "\n"
                                   "Kills: \n"
                                   "    1 Fighter\n"
                                   "    2 Level Bombers\n"
                                   "    1 Destroyer\n"
                                   "Total bombs dropped: 1,234.6 tons\n");

    TaskForce &carriers = map.AddTaskForce(map.NorthSea, Nations::BRITAIN, "Illustrious-Class");
    Squadron *aboard = nullptr;
    // The squadron came with the carrier, so it is found through the ship it belongs to. Slots can
    // be null.
    for (Squadron *s : map.uman.sqn)
        if (s && s->Carrier == carriers.Ships[0])
            aboard = s;
    // Stops the test here if no squadron was found, because the lines below dereference it.
    ASSERT_TRUE(aboard);
    EXPECT_TRUE(Squadron_(*aboard).starts_with("British carrier squadron aboard " + carriers.Ships[0]->Name +
                                               ", Task Force\nExperience: "));
    // Without a task force the text must end after the ship's name, with no comma left over.
    carriers.Ships[0]->TaskForce = nullptr;
    EXPECT_TRUE(Squadron_(*aboard).starts_with("British carrier squadron aboard " + carriers.Ships[0]->Name +
                                               "\nExperience: "));
}

TEST_F(InfoWindowTest, ATaskForceHasACardForEachShipTheGreatestFirst) {
    const TaskForce &destroyers = map.AddTaskForce(map.London, Nations::BRITAIN, "Tribal-Class", 5);
    EXPECT_EQ(Cards(destroyers).size(), 5U);

    TaskForce &mixed = map.AddTaskForce(map.London, Nations::BRITAIN, "Tribal-Class", 2);
    const TaskForce &battleship = map.AddTaskForce(map.London, Nations::BRITAIN, "King George V-Class");
    // The battleship goes between the two destroyers, so neither the order of the list nor its
    // reverse gives the right answer.
    mixed.Ships.insert(mixed.Ships.begin() + 1, battleship.Ships[0]);
    const std::vector<std::string> cards = Cards(mixed);
    ASSERT_EQ(cards.size(), 3U);
    // Pairs of card and ship: the battleship, second in the list, gets the first card, and the
    // destroyers follow in the order they had.
    for (const auto &[card, ship] : {std::pair{0, 1}, {1, 0}, {2, 2}})
        EXPECT_TRUE(cards[card].starts_with(mixed.Ships[ship]->Name + "\n")) << cards[card];
    EXPECT_EQ(map.Details.TaskForceText->Text(), "British naval group near London");

    map.Details.SetUnit(&map.AddDivision(map.London, Nations::BRITAIN));
    // The cards must be gone once a division is shown; the one child left is the heading.
    EXPECT_EQ(map.Details.TaskForceInfoItemParent->Children().size(), 1U);
}

TEST_F(InfoWindowTest, DescribesAShipItsDamageAndItsKills) {
    TaskForce &group = map.AddTaskForce(map.London, Nations::BRITAIN, "Tribal-Class");
    Ship &ship = *group.Ships[0];
    ship.Experience = 30;
    ship.ShipKills[WarshipType::DESTROYER] = 2;
    ship.MerchantKills = 1;
    ship.MerchantTonnage = 5000;
    EXPECT_EQ(Cards(group)[0], ship.Name + "\n"
                                           "Tribal-Class Destroyer\n"
                                           "Displacement: 1,891 tons\n"
                                           "Maximum speed: 36.5 knots\n"
                                           "8x4.7\" guns,\n   4 torpedo tubes\n"
                                           "Very poor AA, Average ASW\n"
                                           "Condition: Undamaged\n"
                                           "Crew Experience: Trained (30)\n"
                                           "Kills: \n"
                                           "   2 Destroyers\n"
                                           "   1 Merchant Ship (5,000 tons)\n");

    // Takes what stands between "Condition: ", which is 11 characters long, and the line of the
    // crew, so the lines about repairs are included.
    const auto condition = [&] {
        const std::string text = Cards(group)[0];
        const auto from = text.find("Condition: ") + 11;
        return text.substr(from, text.find("\nCrew", from) - from);
    };
    map.London.SupplyType = Location::SUPPLY_PORT;
    map.London.Size = 2;
    ship.Damage = ship.EffectiveHP() / 2;
    // The first 2 is the size of the port set above, so a port of this size mends 1.5 points for
    // each unit of TimeIncrement.
    const float perTurn = 2 * static_cast<float>(map.game.TimeIncrement) * 25 * 0.03f; // as ports repair it
    // Rounded up twice, first to whole turns and then to whole months: 45 days would read as 2
    // months.
    const float days = std::ceil(ship.Damage / perTurn) * static_cast<float>(map.game.DisplayTimeIncrement);
    const std::string months = std::to_string(static_cast<int>(std::ceil(days / 30)));
    EXPECT_EQ(condition(), "50% damaged\nRepairs in progress,\n   " + months + " months remaining");
    // Repairs need a port of some size, held by the ship's own side. Each is taken away in turn,
    // and the line about repairs must vanish while the damage stays.
    map.London.Size = 0;
    EXPECT_EQ(condition(), "50% damaged");
    map.London.Size = 2;
    map.London.Team = Teams::AXIS;
    EXPECT_EQ(condition(), "50% damaged");
    // Without hitpoints there is nothing to take a share of, so the ship must read as undamaged.
    // The value is put back because it belongs to the type, not to this ship.
    const float hitpoints = std::exchange(ship.Type->Hitpoints, 0.0f);
    EXPECT_EQ(condition(), "Undamaged");
    ship.Type->Hitpoints = hitpoints;
}

} // namespace
} // namespace quorvan
