#pragma once

#include "Model/Nations.h"

#include <span>
#include <string_view>

namespace quorvan {

// The rows in which a campaign's forces are written down, a line a unit. Locations are named as on the
// campaign's map, types by their position in their catalogue. A row that gives no name stands for a random
// unit.
namespace OrdersOfBattle {

// Left open: an experience is then that of the division's type or of the nation's new pilots, an entrenchment
// is drawn.
inline constexpr float Usual = -1;

// The computer never moves the division.
inline constexpr bool AIStatic = true;

// A squadron that keeps its aircraft type for good.
inline constexpr bool NotUpgradeable = false;

struct MonthOfYear {
    int Month = 0;
    int Year = 0;
};

struct DivisionEntry {
    const char *Name = nullptr; // nothing: a random division
    const char *Location = nullptr;
    int Nationality = Nations::GENERIC;
    int Type = -1;    // only random divisions may leave it open
    int Strength = 0; // men
    int Armour = 0;   // tanks
    int Guns = 0;
    float Experience = Usual;
    float Entrenchment = Usual;
    bool AIStatic = false;
};

enum class SquadronKind { ANY, FIGHTER, ATTACKER };

struct SquadronEntry {
    const char *Name = nullptr; // nothing: a random squadron, of an aircraft in service in the given month
    const char *Location = nullptr;
    int Nationality = Nations::GENERIC;
    int Type = -1;
    int Strength = 0; // aircraft
    float Experience = Usual;
    bool Upgradeable = true;
    MonthOfYear InService = {};
    SquadronKind Kind = SquadronKind::ANY;
};

struct ShipEntry {
    const char *Name = nullptr;
    int Class = 0;
};

struct TaskForceEntry {
    const char *Name = nullptr; // nothing: ships in service in the given month, of the composition or of any
    const char *Location = nullptr;
    int Nationality = Nations::GENERIC;
    std::span<const ShipEntry> Ships = {};
    const char *Composition = nullptr;
    MonthOfYear InService = {};
};

struct GroupEntry {
    MonthOfYear Arrival;
    std::span<const DivisionEntry> Divisions = {};
    std::span<const SquadronEntry> Squadrons = {};
    std::span<const TaskForceEntry> TaskForces = {};
    bool InvasionForce = false;
};

inline constexpr int GERMANY = Nations::GERMANY;
inline constexpr int US = Nations::US;
inline constexpr int AUSTRALIA = Nations::AUSTRALIA;
inline constexpr int BRITAIN = Nations::BRITAIN;
inline constexpr int DUTCH = Nations::DUTCH;
inline constexpr int USSR = Nations::USSR;
inline constexpr int ROMANIA = Nations::ROMANIA;
inline constexpr int POLAND = Nations::POLAND;
inline constexpr int HUNGARY = Nations::HUNGARY;
inline constexpr int CANADA = Nations::CANADA;
inline constexpr int FINLAND = Nations::FINLAND;
inline constexpr int BELGIUM = Nations::BELGIUM;
inline constexpr int ITALY = Nations::ITALY;
inline constexpr int KINGDOM_OF_YUGOSLAVIA = Nations::KINGDOM_OF_YUGOSLAVIA;
inline constexpr int FRANCE = Nations::FRANCE;
inline constexpr int JAPAN = Nations::JAPAN;
inline constexpr int SLOVAKIA = Nations::SLOVAKIA;
inline constexpr int SOUTH_AFRICA = Nations::SOUTH_AFRICA;
inline constexpr int NEW_ZEALAND = Nations::NEW_ZEALAND;
inline constexpr int FREE_FRANCE = Nations::FREE_FRANCE;
inline constexpr int VICHY_FRANCE = Nations::VICHY_FRANCE;
inline constexpr int NORWAY = Nations::NORWAY;
inline constexpr int DENMARK = Nations::DENMARK;
inline constexpr int GREECE = Nations::GREECE;
inline constexpr int BULGARIA = Nations::BULGARIA;
inline constexpr int SLOVAK_RESISTANCE = Nations::SLOVAK_RESISTANCE;
inline constexpr int NATIONALIST_SPAIN = Nations::NATIONALIST_SPAIN;
inline constexpr int BRAZIL = Nations::BRAZIL;
inline constexpr int KINGDOM_OF_ITALY = Nations::KINGDOM_OF_ITALY;
inline constexpr int ETHIOPIA = Nations::ETHIOPIA;
inline constexpr int CROATIA = Nations::CROATIA;
inline constexpr int IRAQ = Nations::IRAQ;
inline constexpr int YUGOSLAVIA_NRA = Nations::YUGOSLAVIA_NRA;
inline constexpr int KINGDOM_OF_ROMANIA = Nations::KINGDOM_OF_ROMANIA;

} // namespace OrdersOfBattle

// The historical forces of one campaign. The order of each list counts: units are built in it, and so it
// decides who draws which random number and which ships take a class's names.
struct CampaignOrderOfBattle {
    std::string_view Campaign;
    std::span<const OrdersOfBattle::DivisionEntry> Divisions;
    std::span<const OrdersOfBattle::SquadronEntry> Squadrons;
    std::span<const OrdersOfBattle::TaskForceEntry> TaskForces;
    std::span<const OrdersOfBattle::GroupEntry> Reinforcements; // not in order of arrival

    // All campaigns that have one.
    static std::span<const CampaignOrderOfBattle *const> All();
    // Nothing for a campaign without one.
    static const CampaignOrderOfBattle *Find(std::string_view Campaign);
};

namespace OrdersOfBattle {
extern const CampaignOrderOfBattle Europe1939;
extern const CampaignOrderOfBattle Europe1941;
extern const CampaignOrderOfBattle Europe1942;
extern const CampaignOrderOfBattle Europe1943;
extern const CampaignOrderOfBattle Europe1944;
extern const CampaignOrderOfBattle Italy;
extern const CampaignOrderOfBattle WesternDesert;
extern const CampaignOrderOfBattle ElAlamein;
extern const CampaignOrderOfBattle Norway;
extern const CampaignOrderOfBattle CaseYellow;
extern const CampaignOrderOfBattle Stalingrad;
extern const CampaignOrderOfBattle Kursk;
extern const CampaignOrderOfBattle Barbarossa;
extern const CampaignOrderOfBattle Overlord;
extern const CampaignOrderOfBattle Bagration;
extern const CampaignOrderOfBattle Balkans;
extern const CampaignOrderOfBattle WinterWar;
extern const CampaignOrderOfBattle ContinuationWar;
extern const CampaignOrderOfBattle Ardennes;
extern const CampaignOrderOfBattle SiegfriedLine;
extern const CampaignOrderOfBattle BattleOfBritain;
extern const CampaignOrderOfBattle Poland;
extern const CampaignOrderOfBattle Husky;
extern const CampaignOrderOfBattle SpanishCivilWar;
extern const CampaignOrderOfBattle StrategicAirWar;
extern const CampaignOrderOfBattle EastAfrica;
extern const CampaignOrderOfBattle Downfall;
extern const CampaignOrderOfBattle Syria;
extern const CampaignOrderOfBattle Typhoon;
extern const CampaignOrderOfBattle WesternFront;
} // namespace OrdersOfBattle

} // namespace quorvan
