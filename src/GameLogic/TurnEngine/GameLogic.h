#pragma once

#include "Model/AAR.h"
#include "Model/Nations.h"
#include "Model/Order.h"
#include "Model/Utilities.h"
#include "TurnEngine/SaveFile.h"
#include "platform/Date.h"
#include "scene/Component.h"

#include <array>
#include <cstddef>
#include <deque>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace quorvan {

class AI;
class Division;
class GameScreen;
class Location;
class LocationManager;
class Ship;
class Squadron;
class TaskForce;
class Unit;
class UnitManager;
class VictoryCondition;

// The running game: its calendar, its orders, the reports of the last turn, industry, casualties and the
// result. StartTurn prepares a turn for the players, EndTurn resolves it.
class GameLogic : public Component {
public:
    using PerTeam = std::array<int, 2>;

    static constexpr int MAX_ORDERS = 5000;
    static constexpr float RANGE_FACTOR = 0.7f; // share of an aircraft's range that a mission may use
    static constexpr int INTEL_LINE_COUNT = 10;
    static constexpr int SMALLEST_DIVISION = 20; // men; at this strength it ceases to exist
    static constexpr int NUCLEAR_STRIKES_PER_MONTH = 2;
    static constexpr int NUCLEAR_START_DATE = Utilities::DateInt(8, 1945);
    static constexpr float MAX_SUPPLY = 2000;
    static constexpr std::array<std::string_view, 4> CriticalCities{"Tokyo", "Osaka", "Nagasaki", "Sendai"};

    // What the menu hands to the game scene.
    inline static bool NewGame = true; // set Campaign up afresh; otherwise load LoadFile
    inline static std::string Campaign = "Downfall";
    inline static std::array<int, 2> PlayerTeam{1, -1};
    inline static std::array<int, 2> PlayerNation{-1, -1}; // a nation, a coalition, or -1 for the whole side
    inline static int PlayerCount = 1;
    inline static int SaveSlot = 0;
    inline static int Difficulty = 2;
    inline static std::string LoadFile;
    inline static bool LoadFailed = false; // for the menu, which then tells the player

    inline static GameLogic *GameLogicStatic =
        nullptr;                              // the scene's instance, for rules that hold no reference
    inline static int DateStatic = -1;        // month-number of date
    inline static bool SpainInvolved = false; // a loaded map shows Spain

    static void ResetStatics(); // back to the values at program start

    // Calendar.
    int month = 10;
    int year = 1941;
    Date date;
    int TimeIncrement = 2;        // combat intensity of a turn
    int DisplayTimeIncrement = 2; // days a turn
    int TurnNumber = 0;           // turns ended since the scene began

    // Wired in the scene.
    GameScreen *ui = nullptr;
    UnitManager *uman = nullptr;
    LocationManager *lman = nullptr;
    AI *ai = nullptr;  // plays the side that no player plays
    AI *fai = nullptr; // plays the rest of the player's side when he commands one nation
    SceneObject *TutorialCanvas = nullptr;
    VictoryCondition *victory = nullptr; // of the running campaign

    bool isCustomMission = false;
    std::string MissionName;
    bool AIEnabled = true;
    bool AIGo = false;
    bool FriendlyAI = false;
    bool FullIntel = false;
    bool CampaignsCleared = false;
    // A player has given or taken back orders, split or merged fleets, or ended his turn since the last
    // autosave. Whatever else he can change must set it too: what is not saved soon may be lost.
    bool HasNewOrders = false;
    bool SaveFailed = false; // the last autosave could not be written
    bool SlotTaken = false;  // because the slot holds what another window has played, and no other is free

    // The orders of all sides for this turn. A free slot holds nothing.
    std::array<Order *, MAX_ORDERS> order{};

    // The reports of the last turn, by Location::LocationManagerIndex; empty before the first end of turn.
    std::vector<AAR> LocationAAR;
    std::vector<AAR> LocationReinforcementAAR;
    std::array<std::string, INTEL_LINE_COUNT> IntelLines;
    std::array<std::string, 2> UpgradeString; // by team: the squadrons that got better aircraft

    // Industry.
    PerTeam IndustryScore{0, 240};
    PerTeam SavedIndustryPoints{};
    PerTeam IndustryDamage{}; // this turn
    PerTeam IndustryDamageTotal{};
    bool DynamicIndustry = false;

    // In a turn that was left in its middle and loaded again: whose turn it was. The orders of all sides are
    // then in place, and StartTurn changes none. Otherwise -1.
    int ResumedPlayer = -1;

    int victor = -1; // the winning team, -1 while undecided, -2 when play goes on after a victory

    PerTeam LastAttack{}; // the turn in which the computer's troops last attacked

    PerTeam TotalCasualties{};
    PerTeam GroundCasualties{};
    PerTeam TankCasualties{};
    PerTeam AircrewCasualties{};
    PerTeam AircraftCasualties{};
    PerTeam SailorCasualties{};
    PerTeam ShipCasualties{};
    PerTeam PoWCasualties{};
    PerTeam NuclearWeaponsUsed{}; // strikes suffered this turn on critical cities

    // Men at each location when the last land pass began: both sides, then the two Chinese armies.
    std::array<std::vector<int>, 4> ForcesPresent;

    std::array<bool, Nations::NATION_COUNT> DiplomaticRequestsMade{};
    bool SovietsFightOnlyFinland = true; // so far; else the end of the Winter War brings them no peace

    GameLogic();
    GameLogic(const GameLogic &) = delete;
    ~GameLogic() override;
    void OnCreate() override;
    void OnFrame() override;
    void Describe(Fields &fields) override;

    // The turn.
    void StartTurn(bool SkipAI, bool SkipFAI);
    void EndTurn();
    void OpenReports(); // an empty one for each place
    void ClearOrders();
    void AdvanceTime();
    int CalculateDateInt(int offset) const; // month-number so many days from now
    int GetDateInt() const { return DateStatic; }
    int GetDateInt(int offset) const { return CalculateDateInt(offset); }
    static bool DateInWindow(int targetDate, int startDate, int endDate);
    int GetLocationIndex(const Location *l) const;
    void SetFullIntel();
    void RemoveEmptyUnits();

    // Orders. AddOrder answers with a refusal for the player, or "" when the order stands.
    std::string AddOrder(Unit *u, Location *b, int type);
    void DeleteOrder(Order *o);
    // Puts an order of the turn that is over back into the table: its review shows where the unit came from.
    void RecallOrder(Unit *u, Location *from, Location *b, int type);
    std::vector<const Order *> StandingOrders() const; // those that are given again in the next turn
    int OrderSlotsInUse() const { return static_cast<int>(slotsUsed); } // the rest of the table is free

    // Set-up, saving and loading. Both ways into a game answer false, and change nothing, when there is no
    // such campaign or the file is unfit to play; the menu has then been called back.
    bool SetCampaign(const std::string &CampaignName,
                     const std::vector<std::string> *LocationsInCampaign = nullptr);
    // Whether there is such a campaign, with any of the places.
    bool CanPlay(const std::string &CampaignName, const std::vector<std::string> *LocationsInCampaign) const;
    void ClearOtherCampaigns();
    // With the reports of the turn that is over; or in the middle of one, with the player whose turn it is.
    void SaveGame(int activePlayer = -1);
    void SeizeSlot(); // for the next autosave, which replaces whatever the slot holds
    bool LoadEncodedFile();

    // Upkeep.
    void AddReinforcements();
    void CalculateIndustryScores();
    void UpdateWeather();
    void UpdateSupplyLines(bool SubtractSupplyUsage);
    float RepairsPerTurn(const Location &port) const;                 // points of damage, on every ship there
    int MonthsToRepair(const Ship &ship, const Location &port) const; // 0 where there is no yard

    // Diplomacy.
    void UpdateDiplomacy();
    void RunHistoricalEvents();
    bool SetDiplomacyLevel(int nation, int level);
    bool IsNationInvolved(int n) const;
    int DefenderOf(const Location &place) const; // against whom an attack there is an act of war, or NONE
    bool BreaksPeace(const Unit &unit, const Location &target, int type) const; // with such an order
    void PostNews(const std::string &text); // dated today, for the news window
    void RequestAllyToJoin(int Requestor, int Ally, std::string_view Request, std::string_view AIAction);

    void CheckVictoryConditions();

    // Intelligence.
    void ResetIntelLevels();
    void WatchHeldGround(); // a side knows all of what it holds, and a little of what lies next to it
    void GenerateIntelligence();
    int AddIntelLine(const std::string &l);
    static std::string GetRandomIntelSource();
    std::string GetIntelligenceString() const; // "" when there are no reports

    // The air pass.
    void ResolveAir();
    PerTeam AirCombat(Squadron *Attacker, int AttackerStrength, float AttackerHandicap,
                      float AttackerRetreatThreshold, Squadron *Defender, int DefenderStrength,
                      float DefenderHandicap, float DefenderRetreatThreshold, int AARcat);
    void AddAirLosses(Squadron *sqn, int losses);

    // The sea pass.
    void ResolveSea();
    void AddSeaLoss(TaskForce *tf, Ship *ship);

    // The land pass. The loss tables are indexed by Unit::Index.
    void ResolveLand();
    int Simulate1DayGroundCombat(const std::vector<Division *> &DivisionsAtLocation, Location *loc,
                                 std::vector<int> &InfantryLosses, std::vector<int> &ArmourLosses,
                                 std::vector<int> &GunLosses);
    void AddGroundLosses(Division *dvn, int inf, int armour, int guns, int PoWs);
    void UpdateBaseOwnership();

    // A location's two reports of this turn.
    AAR &ReportOf(const Location *location);
    AAR &ReinforcementReportOf(const Location *location);
    // Lists a unit as destroyed at the location, in a report that whoever commanded it gets to see.
    void ReportDestroyed(const Unit &unit, const Location *location);
    // Lists a newcomer among the reinforcements of its place.
    void ReportArrival(const Division &division);
    void ReportArrival(Squadron &squadron);
    void ReportArrival(const TaskForce &taskForce);
    // Whether the task force stands in its slot of the registry: not removed, not still to come.
    bool IsInPlay(const TaskForce *t) const;

    void SeatPlayers();     // again when a player's nation has changed sides
    void BriefCommanders(); // again when the seats or the campaign's settings have changed

private:
    std::string RefuseOrder(const Unit *u, const Location *b, int type) const;
    std::string RefuseStrikeOrMarch(const Unit *u, const Location *b, int type);
    size_t FreeSlot();
    Order &EnterOrder(Unit *u, Location *b, int type);

    void ApplyCampaignSettings();
    bool WriteToSlot(const std::string &text);
    bool WriteToFreeSlot(const std::string &text);

    void RememberOwners();
    void SpreadIntelligence();
    void RehomeCarrierSquadrons();

    GameMark mark{GameMark::NewNumber()};
    std::optional<GameMark> slotMark; // of the slot when this game last read or wrote it
    std::deque<Order> ordersGiven;    // since the table was last cleared; holds the orders
    size_t firstFree = 0;             // no slot before this one is free
    size_t slotsUsed = 0;             // slots from here on are free
};

} // namespace quorvan
