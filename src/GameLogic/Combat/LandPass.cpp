#include "Combat/LandPass.h"

#include "Combat/GroundLosses.h"
#include "LocalisationManager.h"
#include "Model/LocationManager.h"
#include "Model/Order.h"
#include "Model/QJM.h"
#include "Model/Teams.h"
#include "Model/UnitManager.h"
#include "Model/Utilities.h"
#include "TurnEngine/VictoryCondition.h"
#include "Wording.h"
#include "platform/Random.h"
#include "platform/Text.h"

namespace quorvan {

namespace {

constexpr float DEFENDER_BONUS = 1.8f;
constexpr float MEN_PER_POINT_OF_DAMAGE = 2400;
constexpr int BROKEN_MORALE = 25;

// Rows of ForcesPresent behind those of the two sides.
constexpr int NATIONALIST_CHINESE = 2;
constexpr int COMMUNIST_CHINESE = 3;

std::string DaysFought(int days) {
    return std::to_string(days) + (days == 1 ? " day" : " days");
}

} // namespace

void GameLogic::ResolveLand() {
    LandPass(*this).Run();
}

void LandPass::Run() {
    GatherIntelligence();
    CountForces();
    for (Location *location : game.lman->location)
        if (Men(Teams::AXIS, *location) > 0 && Men(Teams::ALLIED, *location) > 0)
            FightBattle(*location);
    for (const Location *location : game.lman->location)
        WriteHeadlines(*location);
    DigIn();
    game.UpdateBaseOwnership();
}

void LandPass::GatherIntelligence() {
    for (const Division *division : game.uman->dvn)
        if (division)
            division->Location->IntelLevel[division->Team] += 30;
}

void LandPass::CountForces() {
    const std::size_t locations = game.lman->location.size();
    for (std::vector<int> &row : game.ForcesPresent)
        row.assign(locations, 0);
    for (std::vector<Force> &row : forces)
        row.assign(locations, {});

    for (Division *division : game.uman->dvn) {
        if (!division)
            continue;
        if (const Order *order = division->Order) {
            division->Entrenchment = 0;
            if (order->Origin != division->Location)
                forces[division->Team][order->Origin->LocationManagerIndex].Gone += division->Strength;
        }
        if (division->Location->Ocean)
            continue;
        const int place = division->Location->LocationManagerIndex;
        const float men = static_cast<float>(division->Strength);
        Force &force = forces[division->Team][place];
        force.Armour += division->Armour;
        force.Guns += division->Guns;
        force.Morale += division->Morale * men;
        force.Experience += division->Experience * men;
        force.Entrenchment += division->Entrenchment * men;
        force.Equipment += Nations::EquipmentFactor(division->Nationality, GameLogic::DateStatic) * men;

        game.ForcesPresent[division->Team][place] += division->Strength;
        if (division->Nationality == Nations::REPUBLIC_OF_CHINA)
            game.ForcesPresent[NATIONALIST_CHINESE][place] += division->Strength;
        if (division->Nationality == Nations::COMMUNIST_CHINA)
            game.ForcesPresent[COMMUNIST_CHINESE][place] += division->Strength;
    }

    divisionsAt = {game.uman->dvn, locations};
    for (std::vector<int> *table : {&losses.Infantry, &losses.Armour, &losses.Guns, &losses.Prisoners})
        table->assign(game.uman->dvn.size(), 0);
}

int LandPass::Men(int team, const Location &location) const {
    return game.ForcesPresent[team][location.LocationManagerIndex];
}

void LandPass::FightBattle(Location &location) {
    ReportStrengths(location);
    Tolls tolls;
    for (int day = 1; day <= game.TimeIncrement; ++day)
        if (!FightDay(location, day, tolls)) {
            Log(location, "The battle concludes.");
            break;
        }
    ReportLosses(location, tolls);
}

// For the reader only: the fighting itself goes by each division's attack value.
void LandPass::ReportStrengths(const Location &location) const {
    const TerrainType &terrain = *location.Terrain;
    const bool snow = location.SnowCovered;
    const int holder = location.Team;
    const std::string attacker = Teams::GetDescriptor(Utilities::OtherTeam(holder));
    const auto change = [](float factor) { return Utilities::PercentChangeStr(factor); };

    Log(location, "Ground combat in " + location.Name + ": " + attacker + " assault");
    Log(location, "Terrain type: " + terrain.Name + (snow ? " (snow covered)" : ""));
    Log(location,
        "Terrain modifiers: \n\tInfantry: " +
            change(snow ? terrain.InfantryEffectiveness_Snow : terrain.InfantryEffectiveness) +
            "\n\tArmour: " + change(snow ? terrain.ArmourEffectiveness_Snow : terrain.ArmourEffectiveness) +
            "\n\tArtillery: " + change(snow ? terrain.GunEffectiveness_Snow : terrain.GunEffectiveness) +
            "\n\tDefences: " + change(snow ? terrain.Defence_Snow : terrain.Defence));

    for (const int team : {Teams::AXIS, Teams::ALLIED}) {
        const Force &force = forces[team][location.LocationManagerIndex];
        const int men = Men(team, location);
        const float count = static_cast<float>(men);
        const float morale = QJM::MoraleFactor(force.Morale / count);
        const float experience = QJM::ExperienceFactor(force.Experience / count);
        const float entrenchment = QJM::EntrenchmentFactor(force.Entrenchment / count);
        const float equipment = force.Equipment / count;
        const float position = team == holder ? DEFENDER_BONUS : 1;
        const std::string name = Teams::GetDescriptor(team);
        Log(location, name + " forces: " + Utilities::GroundStr(men, force.Armour, force.Guns, 100));
        Log(location, name + " combat effectiveness:");
        Log(location, "\tMorale: " + change(morale));
        Log(location, "\tExperience: " + change(experience));
        Log(location, "\tEntrenchment: " + change(entrenchment));
        Log(location, "\tEquipment: " + change(equipment));
        Log(location, team == holder ? "\tDefender: +80%" : "\tAttacker: +0%");
        Log(location, "    Overall: " + change(morale * experience * entrenchment * equipment * position));
    }
    for (const int team : {Teams::AXIS, Teams::ALLIED})
        if (Men(team, location) > QJM::OVERCROWDING_THRESHOLD)
            Log(location, Teams::GetDescriptor(team) +
                              " forces are overcrowded; casualty rate increased by " +
                              change(QJM::OvercrowdingFactor(Men(team, location))));
    Log(location, attacker + " forces begin the attack...");
}

// False when no combat was possible. What the divisions suffered before still counts.
bool LandPass::FightDay(Location &location, int day, Tolls &tolls) {
    const auto present = divisionsAt.At(location);
    for (const Division *division : present)
        for (std::vector<int> *table : {&losses.Infantry, &losses.Armour, &losses.Guns, &losses.Prisoners})
            (*table)[division->Index] = 0;

    const int result = game.Simulate1DayGroundCombat({present.begin(), present.end()}, &location,
                                                     losses.Infantry, losses.Armour, losses.Guns);
    for (Division *division : present)
        if (division->Location == &location) // it has not retreated
            SufferDay(*division, day, tolls);
    return result == 0;
}

void LandPass::SufferDay(Division &division, int day, Tolls &tolls) {
    Location &location = *division.Location;
    AAR &report = game.ReportOf(&location);
    int &infantry = losses.Infantry[division.Index];
    const int armour = losses.Armour[division.Index];
    const int guns = losses.Guns[division.Index];
    Toll &toll = tolls[division.Team];
    toll.Infantry += infantry;
    toll.Armour += armour;
    toll.Guns += guns;
    if (division.Strength <= 0)
        return;

    if (Random::Range(0, 100) <= 29)
        division.AddExperience(1);
    const bool defends = division.Team == location.Team;
    report.AddInvolvedDivision(&division, defends ? ActionDisplayDivision::ROLE_DEFENDING
                                                  : ActionDisplayDivision::ROLE_ATTACKING);
    const bool wipedOut = infantry >= division.Strength;
    if (wipedOut)
        Log(location,
            division.Name + (defends ? " is overrun after " : " is wiped out after ") + DaysFought(day));
    report.AddInvolvedDivisionLosses(&division, infantry, armour, guns);
    if (!wipedOut) {
        division.MoraleLossFromCasualties(infantry, Unit::MORALE_LOSS_COMBAT);
        if (division.Morale < BROKEN_MORALE &&
            division.Morale < static_cast<float>(Random::Range(-5, BROKEN_MORALE)) &&
            division.Nationality != Nations::JAPAN)
            Retreat(division, day, tolls);
    }
    GroundLosses{infantry, armour, guns}.Book(division, game, location, losses.Prisoners[division.Index]);
}

// A division that has had enough falls back. With nowhere to go it surrenders, unless its comrades prevail.
void LandPass::Retreat(Division &division, int day, Tolls &tolls) {
    const Location &battle = *division.Location;
    if (Location *refuge = FindRetreat(division)) {
        Log(battle, division.Name + " retreats to " + refuge->Name);
        division.Location = refuge;
        ++forces[division.Team][battle.LocationManagerIndex].Retreats;
        return;
    }
    Toll &toll = tolls[division.Team];
    const bool starves = division.Supply <= 0;
    if (Prevails(division.Team, battle, starves)) {
        if (!toll.Cornered)
            Log(battle, "Shaken " + Teams::GetDescriptor(division.Team) +
                            " troops have nowhere to retreat, but fight on: their side is the stronger one");
        toll.Cornered = true;
        return;
    }
    int &infantry = losses.Infantry[division.Index];
    const int prisoners = division.Strength - infantry;
    infantry = division.Strength;
    losses.Prisoners[division.Index] = prisoners;
    toll.Prisoners += prisoners;
    Log(battle, division.Name + " surrenders after " + DaysFought(day) + "; " + Text::N0(prisoners) +
                    " men taken prisoner" + (starves ? ", for want of supplies" : ""));
}

Location *LandPass::FindRetreat(const Division &division) const {
    Location *refuge = nullptr;
    for (Location *neighbour : division.Location->LandRoute) {
        if (neighbour->Team != division.Team || Men(Utilities::OtherTeam(division.Team), *neighbour) > 0 ||
            !(Nations::InWar(neighbour->Nationality) || neighbour->Nationality == division.Nationality))
            continue;
        if (Random::Range(0, 100) <= 49 || !refuge)
            refuge = neighbour;
    }
    return refuge;
}

// Whether the side fights better than the enemy or is far more numerous, as the battle stands now. Numbers
// help the starving less, or a surrounded army would stand for months.
bool LandPass::Prevails(int team, const Location &battle, bool starves) const {
    const std::array<Side, 2> sides = SidesIn(battle);
    const Side &own = sides[team];
    const Side &enemy = sides[Utilities::OtherTeam(team)];
    return own.AttackValue > enemy.AttackValue || own.Men > (starves ? 4 : 2) * enemy.Men;
}

std::array<LandPass::Side, 2> LandPass::SidesIn(const Location &battle) const {
    std::array<Side, 2> sides;
    for (const Division *division : divisionsAt.At(battle)) {
        if (division->Location != &battle || !division->Exists)
            continue;
        Side &side = sides[division->Team];
        side.Men += division->Strength;
        side.AttackValue += division->GetAV(GameLogic::DateStatic);
        side.Morale += division->Morale * static_cast<float>(division->Strength);
    }
    return sides;
}

void LandPass::ReportLosses(Location &location, const Tolls &tolls) const {
    for (const int team : {Teams::AXIS, Teams::ALLIED}) {
        const Toll &toll = tolls[team];
        std::string text = Utilities::GroundStr(toll.Infantry, toll.Armour, toll.Guns, 100);
        if (toll.Prisoners >= 1)
            text += (text.empty() ? "" : ". ") + Text::N0(toll.Prisoners) +
                    (toll.Prisoners == 1 ? " man" : " men") + " taken prisoner.";
        Log(location, (team == Teams::AXIS ? "Axis losses in combat: " : "Allied losses in combat: ") + text);
    }
    const int men = tolls[Teams::AXIS].Infantry + tolls[Teams::ALLIED].Infantry;
    const float damage = static_cast<float>(men) / MEN_PER_POINT_OF_DAMAGE;
    location.AddDamage(damage);
    Log(location, "Combat damage to " + location.Name + ": " + Text::N0(damage) + "%");
}

void LandPass::WriteHeadlines(const Location &location) const {
    const auto text = [](int id) { return LocalisationManager::GetString(id); };
    std::vector<std::string> &headlines = game.ReportOf(&location).HistoryString;
    const int place = location.LocationManagerIndex;

    if (Men(Teams::AXIS, location) > 0 && Men(Teams::ALLIED, location) > 0) {
        const std::string axis = text(LocalisationManager::TEXT_AXIS_FORCES);
        const std::string allies = text(LocalisationManager::TEXT_ALLIED_FORCES);
        const std::string attack = " " + text(LocalisationManager::TEXT_ATTACK) + " ";
        headlines.push_back(location.Team == Teams::AXIS ? allies + attack + axis : axis + attack + allies);
    } else if (Men(Teams::AXIS, location) == 0 && game.ForcesPresent[NATIONALIST_CHINESE][place] >= 1 &&
               game.ForcesPresent[COMMUNIST_CHINESE][place] >= 1) {
        headlines.push_back(text(LocalisationManager::TEXT_CHINESE_SKIRMISH));
    }
    for (const int team : {Teams::AXIS, Teams::ALLIED}) {
        const int gone = forces[team][place].Gone;
        if (gone > 0 && Men(Utilities::OtherTeam(team), location) > 0) // before the enemy's eyes
            headlines.push_back(Text::N0(gone) + " " + Teams::GetDescriptor(team) + " " +
                                Wording::Choose({"troops leave", "soldados se marchan"}));
        const int retreats = forces[team][place].Retreats;
        if (retreats >= 1)
            headlines.push_back(std::to_string(retreats) + " " + Teams::GetDescriptor(team) + " " +
                                text(retreats > 1 ? LocalisationManager::TEXT_UNITS_RETREAT
                                                  : LocalisationManager::TEXT_UNIT_RETREATS));
    }
    if (const std::string outlook = Outlook(location); !outlook.empty())
        headlines.push_back(outlook);
}

// Who is near breaking where the battle isn't decided yet.
std::string LandPass::Outlook(const Location &location) const {
    const std::array<Side, 2> sides = SidesIn(location);
    if (location.Ocean || sides[Teams::AXIS].Men <= 0 || sides[Teams::ALLIED].Men <= 0)
        return "";
    const auto moraleOf = [&sides](int team) {
        const float morale = sides[team].Morale / static_cast<float>(sides[team].Men);
        return Teams::GetName(team) + " " + Text::ToLower(Division::GetMoraleString(morale, false));
    };
    return Wording::Choose({"The battle goes on. Morale: ", "La batalla continúa. Ánimo: "}) +
           moraleOf(Teams::AXIS) + ", " + moraleOf(Teams::ALLIED);
}

// Only a division that stays put on its own side's ground digs in.
void LandPass::DigIn() {
    for (Division *division : game.uman->dvn) {
        if (!division)
            continue;
        if (division->Location->Ocean || division->Order || division->Location->Team != division->Team)
            division->Entrenchment = 0;
        else
            division->AddEntrenchment(game.victory->TimeIncrement);
    }
}

void LandPass::Log(const Location &location, const std::string &line) const {
    game.ReportOf(&location).AddLogLine(line, AAR::CATEGORY_GROUNDCOMBAT);
}

} // namespace quorvan
