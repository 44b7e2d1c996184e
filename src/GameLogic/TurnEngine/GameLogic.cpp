#include "TurnEngine/GameLogic.h"

#include "GameScreen.h"
#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/UnitManager.h"
#include "Model/Utilities.h"
#include "Opponent/AI.h"
#include "TurnEngine/VictoryCondition.h"
#include "platform/Log.h"
#include "scene/Fields.h"

#include <algorithm>

namespace quorvan {

GameLogic::GameLogic() = default;

GameLogic::~GameLogic() {
    if (GameLogicStatic == this)
        GameLogicStatic = nullptr;
}

void GameLogic::OnCreate() {
    GameLogicStatic = this;
}

void GameLogic::OnFrame() {
    if (!AIGo)
        return;
    AIGo = false;
    ai->CalculateAIOrders();
}

void GameLogic::Describe(Fields &fields) {
    fields("ui", ui);
    fields("uman", uman);
    fields("lman", lman);
    fields("ai", ai);
    fields("fai", fai);
    fields("TutorialCanvas", TutorialCanvas);
    fields("AIGo", AIGo);
    fields("FullIntel", FullIntel);
}

void GameLogic::ResetStatics() {
    NewGame = true;
    Campaign = "Downfall";
    PlayerTeam = {1, -1};
    PlayerNation = {-1, -1};
    PlayerCount = 1;
    SaveSlot = 0;
    Difficulty = 2;
    LoadFile.clear();
    LoadFailed = false;
    DateStatic = -1;
    SpainInvolved = false;
}

void GameLogic::StartTurn(bool SkipAI, bool SkipFAI) {
    if (ResumedPlayer >= 0)
        return;
    ClearOrders();
    lman->CalculateAccessibility();
    if (AIEnabled && !SkipAI)
        ai->CalculateAIOrders();
    if (FriendlyAI && !SkipFAI)
        fai->CalculateAIOrders();
    if (FullIntel)
        SetFullIntel();
    for (Location *location : lman->location)
        location->CapturedThisTurn = false;
    HasNewOrders = false; // the computer's don't count
}

void GameLogic::EndTurn() {
    Log::Info("======== End turn ===========");
    ResumedPlayer = -1;
    RememberOwners();
    AdvanceTime();
    OpenReports();
    SpreadIntelligence();
    NuclearWeaponsUsed = {};
    IndustryDamage = {};

    ResolveAir();
    ResolveSea();
    ResolveLand();
    RemoveEmptyUnits();

    AddReinforcements();
    UpdateDiplomacy();
    if (victory->HistoricalWarDeclarations)
        RunHistoricalEvents();
    CheckVictoryConditions();
    GenerateIntelligence();
    ++TurnNumber;
    HasNewOrders = true; // who ends his turn has played on, even without any
    SaveGame();
}

void GameLogic::RememberOwners() {
    for (Location *location : lman->location) {
        location->OriginalTeam = location->Team;
        location->OriginalNationality = location->Nationality;
        location->OriginalDefender = DefenderOf(*location);
    }
    const auto remember = [](const auto &units) {
        for (Unit *unit : units)
            if (unit)
                unit->OriginalNationality = unit->Nationality;
    };
    remember(uman->dvn);
    remember(uman->sqn);
    remember(uman->tf);
}

void GameLogic::OpenReports() {
    LocationAAR.clear();
    LocationReinforcementAAR.clear();
    LocationAAR.reserve(lman->location.size());
    LocationReinforcementAAR.resize(lman->location.size());
    for (const Location *location : lman->location) {
        AAR &report = LocationAAR.emplace_back(location);
        report.DefendingTeam = location->Team;
        report.Temperature = location->Temperature;
        report.Weather = location->WeatherQuality;
    }
    UpgradeString = {};
}

AAR &GameLogic::ReportOf(const Location *location) {
    return LocationAAR[static_cast<size_t>(location->LocationManagerIndex)];
}

AAR &GameLogic::ReinforcementReportOf(const Location *location) {
    return LocationReinforcementAAR[static_cast<size_t>(location->LocationManagerIndex)];
}

void GameLogic::ReportDestroyed(const Unit &unit, const Location *location) {
    AAR &report = ReportOf(location);
    report.AddDestroyedUnit(unit.Name, unit.Team);
    report.Interesting = report.NationInvolved[static_cast<size_t>(unit.Nationality)] = true;
}

void GameLogic::AdvanceTime() {
    date = date.AddDays(DisplayTimeIncrement);
    DateStatic = CalculateDateInt(0);
}

int GameLogic::CalculateDateInt(int offset) const {
    const Date day = date.AddDays(offset);
    return Utilities::DateInt(day.Month(), day.Year());
}

bool GameLogic::DateInWindow(int targetDate, int startDate, int endDate) {
    return startDate < targetDate && targetDate <= endDate;
}

int GameLogic::GetLocationIndex(const Location *l) const {
    const auto found = std::find(lman->location.begin(), lman->location.end(), l);
    return found == lman->location.end() ? -1 : static_cast<int>(found - lman->location.begin());
}

} // namespace quorvan
