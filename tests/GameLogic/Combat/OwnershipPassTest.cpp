#include "GameLogic/Combat/CombatTest.h"

#include "GameLogic/CampaignGame.h"
#include "TurnEngine/SaveFile.h"

using namespace quorvan;

namespace {

class OwnershipPassTest : public CombatTest {
protected:
    OwnershipPassTest() {
        for (int nation = 0; nation < Nations::NATION_COUNT; ++nation)
            Nations::DiplomaticStatus[nation] = Nations::DIPLOMACY_AT_WAR;
    }

    // Troops of the other side march in.
    void Take(Location &place) {
        map.AddDivision(place, place.Team == Teams::AXIS ? Nations::BRITAIN : Nations::GERMANY);
        game.UpdateBaseOwnership();
    }
    int Divisions(const Location &place, int nation) const {
        return static_cast<int>(std::ranges::count_if(map.uman.dvn, [&](const Division *division) {
            return division && division->Location == &place && division->Nationality == nation;
        }));
    }
    // What the players read, joined.
    std::string News() const {
        std::string news;
        for (const NewsEvent &event : map.ui.NewsQueue)
            news += event.Message;
        return news;
    }
};

} // namespace

TEST_F(OwnershipPassTest, APlaceFallsWhenHardlyAnybodyHoldsIt) {
    struct Case {
        int Holders;
        int Invaders;
        bool Falls;
    };
    for (const Case &c :
         {Case{20, 21, true}, {21, 50000, false}, {15, 15, false}, {0, 1, true}, {0, 0, false}})
        for (Location *place : {&map.Berlin, &map.Danzig}) {
            SCOPED_TRACE(place->Name + ": " + std::to_string(c.Invaders) + " against " +
                         std::to_string(c.Holders));
            map.uman.dvn.fill(nullptr);
            OpenReports();
            place->CapturedThisTurn = false;
            const int holder = place->Team = Nations::GetTeam(place->Nationality);
            map.AddDivision(*place, holder == Teams::AXIS ? Nations::GERMANY : Nations::POLAND, c.Holders);
            map.AddDivision(*place, holder == Teams::AXIS ? Nations::POLAND : Nations::GERMANY, c.Invaders);
            game.UpdateBaseOwnership();
            EXPECT_EQ(place->Team != holder, c.Falls);
            EXPECT_EQ(place->CapturedThisTurn, c.Falls);
            EXPECT_EQ(Headlined(*place,
                                (holder == Teams::AXIS ? "Allies capture " : "Axis capture ") + place->Name),
                      c.Falls);
        }
}

TEST_F(OwnershipPassTest, SeaZonesChangeHandsSilently) {
    Squadron &patrol = map.AddSquadron(map.NorthSea, Nations::BRITAIN, "Hurricane Mk. I");
    Take(map.NorthSea);
    EXPECT_EQ(map.NorthSea.Team, Teams::AXIS);
    EXPECT_FALSE(map.NorthSea.CapturedThisTurn);
    EXPECT_TRUE(game.ReportOf(&map.NorthSea).HistoryString.empty());
    EXPECT_EQ(patrol.Location, &map.NorthSea);
}

TEST_F(OwnershipPassTest, SquadronsFleeWithinTheirRange) {
    std::vector<Squadron *> stranded;
    for (int i = 0; i < 200; ++i)
        stranded.push_back(&map.AddSquadron(map.Danzig, Nations::POLAND, "Bf 109E-3")); // 660 km
    Squadron &aboard = map.AddSquadron(map.Danzig, Nations::POLAND, "Bf 109E-3");
    aboard.Carrier = map.AddTaskForce(map.Danzig, Nations::POLAND, "Tribal-Class").Ships[0];
    Squadron &seaplanes = map.AddSquadron(map.Danzig, Nations::POLAND, "Ar 196");
    Take(map.Danzig);

    int escaped = 0;
    for (const Squadron *squadron : stranded) {
        escaped += squadron->Exists;
        EXPECT_EQ(squadron->Location, squadron->Exists ? &map.Warsaw : &map.Danzig); // London is too far
    }
    EXPECT_NEAR(escaped, 60, 20); // three in ten
    EXPECT_EQ(aboard.Location, &map.Danzig);
    EXPECT_FALSE(seaplanes.Exists); // Warsaw has no water
    EXPECT_EQ(TimesLogged(map.Danzig, " rebases to Warsaw to escape Axis forces."), escaped);
    EXPECT_EQ(TimesLogged(map.Danzig, "Squadron destroyed on ground by Axis forces."), 201 - escaped);
    EXPECT_EQ(game.AircraftCasualties[Teams::ALLIED], 20 * (201 - escaped));
    EXPECT_EQ(game.ReportOf(&map.Danzig).TotalAircraftLosses[Teams::ALLIED], 20 * (201 - escaped));
}

TEST_F(OwnershipPassTest, BelgiumSurrendersWithBrussels) {
    Location &brussels = AddPlace("Brussels", Nations::BELGIUM);
    Location &antwerp = AddPlace("Antwerp", Nations::BELGIUM);
    Location &liege = AddPlace("Liege", Nations::BELGIUM);
    Division &army = map.AddDivision(antwerp, Nations::BELGIUM);
    Division &abroad = map.AddDivision(map.London, Nations::BELGIUM);
    map.AddDivision(liege, Nations::BELGIUM);
    map.AddDivision(liege, Nations::BRITAIN);
    map.AddDivision(map.London, Nations::BELGIUM).Exists = false; // lost in battle, not disarmed
    Take(brussels);
    EXPECT_EQ(News(), "Brussels has fallen; Belgian army surrenders."
                      "Belgium has lost 2 divisions, disarmed.");
    EXPECT_EQ(brussels.Nationality, Nations::GERMANY);
    EXPECT_FALSE(army.Exists);
    EXPECT_TRUE(abroad.Exists);
    EXPECT_EQ(antwerp.Team, Teams::AXIS);
    EXPECT_EQ(liege.Team, Teams::ALLIED); // the British there take it back at once
}

TEST_F(OwnershipPassTest, ParisDividesFrance) {
    GameLogic::PlayerNation = {Nations::FRANCE, -1};
    Location &paris = AddPlace("Paris", Nations::FRANCE, -700, -500);
    Location &lyon = AddPlace("Lyon", Nations::FRANCE, -600, -900);
    Location &bordeaux = AddPlace("Bordeaux", Nations::FRANCE, -900, -950, {SeaRegion::REGION_ATLANTIC});
    Location &toulon = AddPlace("Toulon", Nations::FRANCE, -500, -1100, {SeaRegion::REGION_ATLANTIC});
    AddPlace("Dakar", Nations::FRANCE, -900, -3000, {SeaRegion::REGION_ATLANTIC});
    AddPlace("Vichy", Nations::FRANCE, -650, -800);
    Division &garrison = map.AddDivision(lyon, Nations::FRANCE);
    garrison.Type = &DivisionDictionary::DvnType[34];
    std::vector<Division *> army;
    for (int i = 0; i < 40; ++i)
        army.push_back(&map.AddDivision(lyon, Nations::FRANCE, 10000, 50, 100));
    Division &evacuated = map.AddDivision(map.London, Nations::FRANCE);
    TaskForce &fleet = map.AddTaskForce(bordeaux, Nations::FRANCE, "Tribal-Class");
    fleet.Ships[0]->Nationality = Nations::FRANCE;
    // In British waters that the enemy rules.
    map.NorthSea.Team = Teams::AXIS;
    TaskForce &carriers = map.AddTaskForce(map.NorthSea, Nations::FRANCE, "Illustrious-Class");
    Squadron &guests = map.AddSquadron(map.London, Nations::GREECE, "Ju 88A-4");
    std::vector<Squadron *> airForce;
    for (int i = 0; i < 20; ++i)
        airForce.push_back(&map.AddSquadron(paris, Nations::FRANCE, "Bf 109E-3"));
    EXPECT_EQ(game.AddOrder(&fleet, &map.Hamburg, Order::ORDER_BOMBARD), "");
    EXPECT_EQ(game.AddOrder(&guests, &bordeaux, Order::ORDER_CAP), "");
    Nations::DiplomaticStatus[Nations::FREE_FRANCE] = Nations::DIPLOMACY_NEUTRAL;
    Take(paris);

    EXPECT_EQ(GameLogic::PlayerNation[0], Nations::FREE_FRANCE);
    EXPECT_TRUE(Nations::InWar(Nations::FREE_FRANCE));
    EXPECT_EQ(paris.Nationality, Nations::GERMANY);
    EXPECT_EQ(bordeaux.Nationality, Nations::GERMANY);
    EXPECT_EQ(lyon.Nationality, Nations::VICHY_FRANCE);
    EXPECT_EQ(lyon.Team, Teams::AXIS);
    EXPECT_FALSE(garrison.Exists);
    int vichy = 0;
    for (const Division *division : army) {
        if (!division->Exists)
            continue;
        ++vichy;
        EXPECT_EQ(division->Nationality, Nations::VICHY_FRANCE);
        EXPECT_EQ(division->Team, Teams::AXIS);
        EXPECT_TRUE(division->Strength >= 5000 && division->Strength <= 7000) << division->Strength;
        EXPECT_EQ(division->Armour, 0);
    }
    EXPECT_GT(vichy, 14); // six in ten
    EXPECT_LT(vichy, 34);
    EXPECT_EQ(evacuated.Nationality, Nations::FREE_FRANCE);
    EXPECT_EQ(Divisions(map.London, Nations::FREE_FRANCE), 2); // and one raised there
    EXPECT_EQ(fleet.Team, Teams::AXIS);
    EXPECT_EQ(fleet.Ships[0]->Nationality, Nations::VICHY_FRANCE);
    EXPECT_EQ(fleet.Location, &toulon) << "in a port that is bombed, it would enter the war";
    int squadrons = 0;
    for (const Squadron *squadron : airForce)
        if (squadron->Exists) {
            ++squadrons;
            EXPECT_EQ(squadron->Location->Nationality, Nations::VICHY_FRANCE);
        }
    EXPECT_GT(squadrons, 4); // half of them
    EXPECT_EQ(carriers.Nationality, Nations::FREE_FRANCE);
    int aboard = 0;
    for (const Squadron *squadron : map.uman.sqn)
        if (squadron && squadron->InTaskForce(&carriers)) {
            ++aboard;
            EXPECT_EQ(squadron->Nationality, Nations::FREE_FRANCE);
        }
    EXPECT_GT(aboard, 0);

    // What was ordered before draws in neither the new owners nor who only came to see old friends.
    Nations::ResetDiplomacy();
    game.UpdateDiplomacy();
    EXPECT_TRUE(Nations::InWar(Nations::FRANCE));
    EXPECT_FALSE(Nations::InWar(Nations::VICHY_FRANCE));
    EXPECT_FALSE(Nations::InWar(Nations::GREECE));
}

TEST_F(OwnershipPassTest, SovietsTakeEasternPolandUnlessGermansStandThere) {
    Location &bialystok = AddPlace("Bialystok", Nations::POLAND);
    Location &lwow = AddPlace("Lwow", Nations::POLAND);
    Division &polish = map.AddDivision(bialystok, Nations::POLAND);
    map.AddDivision(lwow, Nations::POLAND);
    map.AddDivision(lwow, Nations::GERMANY, 10);
    map.AddSquadron(lwow, Nations::POLAND, "Hurricane Mk. I");
    Squadron &raid = map.AddSquadron(map.Berlin, Nations::GERMANY, "He 111H-3");
    Squadron &strike = map.AddSquadron(map.Berlin, Nations::GERMANY, "He 111H-3");
    Squadron &help = map.AddSquadron(map.London, Nations::BRITAIN, "Blenheim Mk. IV");
    game.AddOrder(&raid, &bialystok, Order::ORDER_RECON);
    game.AddOrder(&strike, &map.Danzig, Order::ORDER_RECON);
    game.AddOrder(&help, &map.Danzig, Order::ORDER_RECON);
    ASSERT_TRUE(raid.Order && strike.Order && help.Order);
    Take(map.Warsaw);

    EXPECT_EQ(News(), "Soviet Union invades and annexes eastern Poland."
                      "Poland has lost 2 divisions and 1 squadron, disarmed.");
    EXPECT_EQ(bialystok.Nationality, Nations::USSR);
    EXPECT_EQ(Divisions(bialystok, Nations::USSR), 1);
    EXPECT_FALSE(polish.Exists);
    EXPECT_EQ(lwow.Nationality, Nations::POLAND);
    EXPECT_EQ(raid.Order, nullptr);
    EXPECT_EQ(help.Order, nullptr);
    EXPECT_NE(strike.Order, nullptr);
}

// When Warsaw falls again, they still disarm who has fled to them, until they are Germany's enemies too.
TEST_F(OwnershipPassTest, SovietsTakeEasternPolandOnce) {
    AddPlace("Bialystok", Nations::POLAND).Team = Teams::AXIS;
    Location &lwow = AddPlace("Lwow", Nations::POLAND);
    Take(map.Warsaw);
    EXPECT_EQ(News(), "Soviet Union invades and annexes eastern Poland.");
    for (const bool keepOut : {true, false}) {
        game.SovietsFightOnlyFinland = keepOut;
        map.ui.NewsQueue.clear();
        map.uman.dvn.fill(nullptr);
        map.AddDivision(lwow, Nations::POLAND);
        map.Warsaw.Team = Teams::ALLIED;
        Take(map.Warsaw);
        EXPECT_EQ(News(), keepOut ? "Poland has lost 1 division, disarmed." : "");
    }
}

TEST_F(OwnershipPassTest, SovietsAnnexNothingWhereGermansHaveTakenAll) {
    Location &bialystok = AddPlace("Bialystok", Nations::POLAND);
    bialystok.Team = Teams::AXIS;
    Take(map.Warsaw);
    EXPECT_EQ(News(), "");
}

// But not of those that the enemy destroys on the ground.
TEST_F(OwnershipPassTest, NationsHearOfDisarmedSquadronsWithoutAnyDivision) {
    Location &brussels = AddPlace("Brussels", Nations::BELGIUM);
    Location &antwerp = AddPlace("Antwerp", Nations::BELGIUM);
    for (int i = 0; i < 20; ++i)
        map.AddSquadron(antwerp, Nations::BRITAIN, "Hurricane Mk. I");
    map.AddSquadron(antwerp, Nations::BELGIUM, "Hurricane Mk. I");
    Take(brussels);
    EXPECT_GT(TimesLogged(antwerp, "Squadron destroyed on ground by Axis forces."), 0);
    EXPECT_EQ(News(), "Brussels has fallen; Belgian army surrenders."
                      "Belgium has lost 1 squadron, disarmed.");
}

TEST_F(OwnershipPassTest, YugoslaviaGoesUnderground) {
    Location &belgrade = AddPlace("Belgrade", Nations::KINGDOM_OF_YUGOSLAVIA);
    Division &army = map.AddDivision(map.Danzig, Nations::KINGDOM_OF_YUGOSLAVIA, 10000, 20, 100);
    Take(belgrade); // the last of its land, so no chance is left
    EXPECT_EQ(belgrade.Nationality, Nations::YUGOSLAVIA_NRA);
    EXPECT_EQ(army.Nationality, Nations::YUGOSLAVIA_NRA);
    EXPECT_EQ(army.Team, Teams::ALLIED);
    EXPECT_TRUE(army.Strength >= 5000 && army.Strength <= 8000) << army.Strength;
    EXPECT_TRUE(army.Guns >= 50 && army.Guns <= 70) << army.Guns;
    EXPECT_EQ(army.Armour, 0);
}

TEST_F(OwnershipPassTest, VichyLosesAfrica) {
    GameLogic::PlayerTeam = {Teams::AXIS, -1};
    GameLogic::PlayerNation = {Nations::VICHY_FRANCE, -1};
    Location &algiers = AddPlace("Algiers", Nations::VICHY_FRANCE);
    Location &lyon = AddPlace("Lyon", Nations::VICHY_FRANCE);
    Location &dakar = AddPlace("Dakar", Nations::VICHY_FRANCE);
    Division &home = map.AddDivision(lyon, Nations::VICHY_FRANCE);
    Division &africa = map.AddDivision(dakar, Nations::VICHY_FRANCE);
    Squadron &pilots = map.AddSquadron(lyon, Nations::VICHY_FRANCE, "Bf 109E-3");
    TaskForce &fleet = map.AddTaskForce(lyon, Nations::VICHY_FRANCE, "Illustrious-Class");
    fleet.Ships[0]->Nationality = Nations::VICHY_FRANCE;
    Take(algiers);
    EXPECT_EQ(GameLogic::PlayerNation[0], Nations::FREE_FRANCE);
    EXPECT_EQ(map.ui.Team, Teams::ALLIED);
    EXPECT_NE(News().find("From now on you play Free France."), std::string::npos);
    EXPECT_EQ(algiers.Nationality, Nations::FREE_FRANCE);
    EXPECT_EQ(lyon.Nationality, Nations::GERMANY);
    EXPECT_FALSE(home.Exists);
    EXPECT_FALSE(pilots.Exists);
    EXPECT_FALSE(fleet.Exists);
    EXPECT_EQ(africa.Nationality, Nations::FREE_FRANCE);
    EXPECT_EQ(dakar.Team, Teams::AXIS);
    game.UpdateBaseOwnership();
    EXPECT_EQ(dakar.Team, Teams::ALLIED);
}

TEST_F(OwnershipPassTest, ItalyChangesSidesWithRome) {
    map.victory.HistoricalWarDeclarations = false; // the armistice doesn't ask
    Location &rome = AddPlace("Rome", Nations::ITALY);
    Location &milan = AddPlace("Milan", Nations::ITALY);
    Location &naples = AddPlace("Naples", Nations::ITALY);
    Location &rhodes = AddPlace("Rhodes", Nations::ITALY);
    naples.Team = Teams::ALLIED;
    Division &loyal = map.AddDivision(milan, Nations::ITALY);
    Division &garrison = map.AddDivision(rhodes, Nations::ITALY, 9000, 10, 50);
    TaskForce &fleet = map.AddTaskForce(milan, Nations::ITALY, "Illustrious-Class");
    ASSERT_GT(std::ranges::count_if(map.uman.sqn, [](const Squadron *s) { return s != nullptr; }), 0);
    Take(rome);

    EXPECT_EQ(rome.Nationality, Nations::KINGDOM_OF_ITALY);
    EXPECT_EQ(Divisions(rome, Nations::KINGDOM_OF_ITALY), 6);
    EXPECT_EQ(loyal.Team, Teams::AXIS);
    EXPECT_EQ(garrison.Team, Teams::ALLIED);
    EXPECT_EQ(garrison.Strength, 9000);
    EXPECT_EQ(News().find("has lost"), std::string::npos) << "it goes on fighting, on one side or the other";
    EXPECT_EQ(rhodes.Team, Teams::ALLIED); // in the same walk
    EXPECT_FALSE(fleet.Exists);
    std::vector<std::string> squadrons;
    for (const Squadron *squadron : map.uman.sqn)
        if (squadron)
            squadrons.push_back(squadron->Name + ": " + squadron->Type->Name);
    EXPECT_EQ(squadrons, (std::vector<std::string>{"10° Gruppo: P-39N Airacobra",
                                                   "28° Gruppo 'Stormo Baltimore': Baltimore Mk. V",
                                                   "20° Gruppo: Spitfire Mk. Vb"}));
}

TEST_F(OwnershipPassTest, RomaniaJoinsTheAllies) {
    GameLogic::PlayerTeam = {Teams::AXIS, -1};
    GameLogic::PlayerNation = {Nations::ROMANIA, -1};
    map.victory.AIAggression = {60, 80};
    game.SeatPlayers();
    Location &bucharest = AddPlace("Bucharest", Nations::ROMANIA);
    Location &ploiesti = AddPlace("Ploiesti", Nations::ROMANIA);
    Location &iasi = AddPlace("Iasi", Nations::ROMANIA);
    Location &constanta = AddPlace("Constanta", Nations::ROMANIA); // behind the front, without a garrison
    Division &army = map.AddDivision(ploiesti, Nations::ROMANIA);
    map.AddDivision(iasi, Nations::ROMANIA);
    map.AddDivision(iasi, Nations::GERMANY);
    std::vector<Squadron *> squadrons;
    for (int i = 0; i < 20; ++i) {
        squadrons.push_back(&map.AddSquadron(iasi, Nations::ROMANIA, "Bf 109E-3"));
        squadrons.push_back(&map.AddSquadron(constanta, Nations::GERMANY, "Bf 109E-3"));
    }
    Squadron &atHome = map.AddSquadron(constanta, Nations::ROMANIA, "Bf 109E-3");
    map.AddTaskForce(constanta, Nations::ROMANIA, "Tribal-Class");
    game.ReportOf(&map.Warsaw).NationInvolved[Nations::ROMANIA] = true;
    Take(bucharest);
    EXPECT_EQ(News(), "King Michael launches coup against Antonescu's dictatorship; Romania joins Allies."
                      "From now on you play Kingdom of Romania."
                      "The Romanian fleet (1 ship) is disarmed and takes no further part in the war.");
    EXPECT_EQ(army.Team, Teams::ALLIED);
    EXPECT_EQ(ploiesti.Team, Teams::ALLIED); // only Romanians there
    EXPECT_EQ(iasi.Team, Teams::AXIS);
    EXPECT_EQ(constanta.Team, Teams::ALLIED);
    EXPECT_FALSE(constanta.CapturedThisTurn); // nobody fought for it
    EXPECT_EQ(atHome.Location, &constanta);
    for (const Squadron *squadron : squadrons)
        EXPECT_TRUE(!squadron->Exists || squadron->Location->Team == squadron->Team);

    // Who plays Romania goes with it.
    EXPECT_EQ(GameLogic::PlayerNation[0], Nations::KINGDOM_OF_ROMANIA);
    EXPECT_EQ(GameLogic::PlayerTeam[0], Teams::ALLIED);
    EXPECT_EQ(map.ui.Team, Teams::ALLIED);
    EXPECT_EQ(map.ui.OtherTeam, Teams::AXIS);
    EXPECT_TRUE(map.ai.team == Teams::AXIS && map.ai.OtherTeam == Teams::ALLIED);
    EXPECT_TRUE(map.fai.team == Teams::ALLIED && map.fai.OtherTeam == Teams::AXIS);
    EXPECT_EQ(map.ai.ScenarioAggression, 60);
    EXPECT_EQ(map.fai.ScenarioAggression, 80);
    EXPECT_TRUE(game.ReportOf(&map.Warsaw).NationInvolved[Nations::KINGDOM_OF_ROMANIA]);
}

TEST_F(OwnershipPassTest, MilitiaRisesWhereHomeIsLeft) {
    struct Case {
        int Nation;
        int Size;
        bool Home;
        bool Conquered;
        int LeastOfTwenty;
        int Type;
    };
    // clang-format off
    for (const Case &c : {Case{Nations::GERMANY, 41, true,  false, 8, 70},
                          Case{Nations::GERMANY, 41, false, false, 0, 70},
                          Case{Nations::GERMANY, 41, true,  true,  0, 70},
                          Case{Nations::BRITAIN, 41, true,  false, 8, 69},
                          Case{Nations::US,      41, true,  false, 4,  7},
                          Case{Nations::USSR,    51, false, false, 4, 13},
                          Case{Nations::USSR,    50, true,  false, 0, 13}}) {
        // clang-format on
        SCOPED_TRACE(Nations::GetName(c.Nation) + " " + std::to_string(c.Size));
        SmallMap fresh;
        Location &lost = fresh.Add("Lost", c.Nation, 0, 0, {});
        lost.Size = c.Size;
        lost.HomeTerritory = c.Home;
        if (c.Conquered)
            lost.Homeland = Nations::FRANCE;
        std::vector<Location *> left;
        for (int i = 0; i < 20; ++i)
            left.push_back(&fresh.Add("Left " + std::to_string(i), c.Nation, 0, 0, {}));
        Location &colony = fresh.Add("Colony", c.Nation, 0, 0, {});
        colony.HomeTerritory = false;
        Location &conquest = fresh.Add("Conquest", c.Nation, 0, 0, {});
        conquest.Homeland = Nations::FRANCE;
        fresh.Prepare();
        fresh.game.OpenReports();
        fresh.AddDivision(lost, lost.Team == Teams::AXIS ? Nations::POLAND : Nations::GERMANY);
        fresh.game.UpdateBaseOwnership();

        int raised = 0;
        for (const Division *division : fresh.uman.dvn)
            if (division && division->Location != &lost) {
                EXPECT_EQ(division->Nationality, c.Nation);
                EXPECT_TRUE((division->Location != &colony && division->Location != &conquest) ||
                            c.Nation == Nations::USSR);
                EXPECT_EQ(division->Type->Name, DivisionDictionary::DvnType[c.Type].Name);
                ++raised;
            }
        int listed = 0;
        for (const AAR &arrivals : fresh.game.LocationReinforcementAAR)
            listed += static_cast<int>(arrivals.InvolvedDivision.size());
        EXPECT_EQ(listed, raised);
        EXPECT_GE(raised, c.LeastOfTwenty);
        EXPECT_EQ(raised > 0, c.LeastOfTwenty > 0);
        EXPECT_EQ(fresh.ui.NewsQueue.size(), c.LeastOfTwenty > 0 ? 1U : 0U);
    }
}

TEST_F(OwnershipPassTest, NobodyMobilisesForLandThatIsLost) {
    map.NorthSea.HomeTerritory = false;
    for (Location *last : {&map.London, &AddPlace("Moscow", Nations::USSR)}) {
        last->Size = 60;
        Take(*last);
    }
    EXPECT_EQ(News(), "");
}

TEST_F(OwnershipPassTest, NobodyEnlistsInTownsThatFallInTheSameTurn) {
    SmallMap fresh;
    std::vector<Location *> towns;
    for (int i = 0; i < 20; ++i)
        towns.push_back(&fresh.Add("Town " + std::to_string(i), Nations::USSR, 0, 0, {}));
    fresh.Prepare();
    fresh.game.OpenReports();
    for (Location *town : towns) {
        town->Size = 51;
        fresh.AddDivision(*town, Nations::GERMANY);
    }
    fresh.game.UpdateBaseOwnership();
    EXPECT_TRUE(std::ranges::none_of(fresh.uman.dvn, [](const Division *division) {
        return division && division->Nationality == Nations::USSR;
    }));
}

// A fleet that left play must not turn up in another one when the game is loaded again.
TEST(Armistice, ItalianShipsStayAway) {
    Random::Seed(1);
    CampaignGame game("Europe1943");
    std::vector<std::string> removed;
    for (const TaskForce *fleet : game.uman.tf)
        if (fleet && fleet->Nationality == Nations::ITALY)
            for (const Ship *ship : fleet->Ships)
                removed.push_back(ship->FullName());
    ASSERT_FALSE(removed.empty());
    Location *rome = game.lman.GetLocation("Rome");
    for (Division *&division : game.uman.dvn)
        if (division && division->Location == rome)
            division = nullptr;
    game.uman.AddDivision(UnitStore::Make<Division>(rome, Nations::BRITAIN));
    game.game.StartTurn(true, true); // nobody else marches on Rome
    game.game.EndTurn();
    ASSERT_EQ(rome->Nationality, Nations::KINGDOM_OF_ITALY);

    GameLogic::NewGame = false;
    GameLogic::LoadFile = SaveFile::SlotPath(GameLogic::SaveSlot);
    ASSERT_TRUE(game.game.LoadEncodedFile());
    for (const TaskForce *fleet : game.uman.tf)
        for (const Ship *ship : fleet ? fleet->Ships : std::vector<Ship *>())
            EXPECT_EQ(std::ranges::count(removed, ship->FullName()), 0)
                << ship->FullName() << " sails in " << fleet->Name;
}
