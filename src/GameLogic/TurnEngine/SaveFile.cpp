#include "TurnEngine/SaveFile.h"

#include "platform/Files.h"
#include "platform/Log.h"
#include "platform/Text.h"
#include "platform/Utf8.h"

#include <fmt/format.h>
#include <nlohmann/json.hpp>

#include <algorithm>
#include <climits>
#include <cmath>
#include <iterator>
#include <random>
#include <utility>

namespace quorvan {

namespace {

// Reals are kept in single precision, so that a game that is loaded and saved again gives the same text.
using Json = nlohmann::basic_json<std::map, std::vector, std::string, bool, int64_t, uint64_t, float>;

// Places whose names older versions spelt wrongly.
constexpr std::pair<std::string_view, std::string_view> Respelt[] = {
    {"Banja Luca", "Banja Luka"}, {"Clemont-Ferrand", "Clermont-Ferrand"}, {"Pecz", "Pecs"}};

// The keys of every record, in the order in which they are written. Keys that were added later stand last and
// are left out while they hold their default, so that older versions can read the file.
template <class Record>
struct Keys;

template <>
struct Keys<LocationSave> {
    static void Visit(auto &record, auto &key) {
        key("Name", record.Name);
        key("Team", record.Team);
        key("Index", record.Index);
        key("IntelLevel0", record.IntelLevel0);
        key("IntelLevel1", record.IntelLevel1);
        key("Nationality", record.Nationality);
        key("Damage", record.Damage);
        key("Infrastructure", record.Infrastructure);
        key("SupplyType", record.SupplyType);
        key.Later("Temperature", record.Temperature);
        key.Later("WeatherQuality", record.WeatherQuality);
        key.Later("SnowCovered", record.SnowCovered);
        key.Later("StrategicValue", record.StrategicValue);
        key.Later("TakenFrom", record.TakenFrom);
    }
};

template <>
struct Keys<DivisionSave> {
    static void Visit(auto &record, auto &key) {
        key("ID", record.ID);
        key("Name", record.Name);
        key("LocationIndex", record.LocationIndex);
        key("Nationality", record.Nationality);
        key("TypeIndex", record.TypeIndex);
        key("Strength", record.Strength);
        key("Armour", record.Armour);
        key("Guns", record.Guns);
        key("Experience", record.Experience);
        key("Entrenchment", record.Entrenchment);
        key("TotalCasualties", record.TotalCasualties);
        key("AIStatic", record.AIStatic);
        key("Morale", record.Morale);
        key("Supply", record.Supply);
        key("ArrivalDate", record.ArrivalDate);
        key("ArrivalMessage", record.ArrivalMessage);
        key.Later("InvasionForce", record.InvasionForce);
    }
};

template <>
struct Keys<SquadronSave> {
    static void Visit(auto &record, auto &key) {
        key("ID", record.ID);
        key("Name", record.Name);
        key("LocationIndex", record.LocationIndex);
        key("Nationality", record.Nationality);
        key("TypeIndex", record.TypeIndex);
        key("Strength", record.Strength);
        key("CarrierIndex", record.CarrierIndex);
        key("Experience", record.Experience);
        key("AircraftTypeCount", record.AircraftTypeCount);
        key("TotalKills", record.TotalKills);
        key("TypeKills", record.TypeKills);
        key("ShipTypeCount", record.ShipTypeCount);
        key("TotalShipKills", record.TotalShipKills);
        key("ShipKills", record.ShipKills);
        key("MerchantKills", record.MerchantKills);
        key("MerchantTonnage", record.MerchantTonnage);
        key("BombTonnage", record.BombTonnage);
        key("ArrivalDate", record.ArrivalDate);
        key("ArrivalMessage", record.ArrivalMessage);
        key.Later("Upgradeable", record.Upgradeable);
    }
};

template <>
struct Keys<TaskforceSave> {
    static void Visit(auto &record, auto &key) {
        key("ID", record.ID);
        key("Name", record.Name);
        key("LocationIndex", record.LocationIndex);
        key("Nationality", record.Nationality);
        key("Type", record.Type);
        key("ArrivalDate", record.ArrivalDate);
        key("ArrivalMessage", record.ArrivalMessage);
    }
};

template <>
struct Keys<ShipSave> {
    static void Visit(auto &record, auto &key) {
        key("TypeIndex", record.TypeIndex);
        key("Name", record.Name);
        key("TaskforceIndex", record.TaskforceIndex);
        key("Damage", record.Damage);
        key("Experience", record.Experience);
        key("ShipTypeCount", record.ShipTypeCount);
        key("ShipKills", record.ShipKills);
        key("FlakKills", record.FlakKills);
        key("MerchantKills", record.MerchantKills);
        key("MerchantTonnage", record.MerchantTonnage);
        key("ShipIndex", record.ShipIndex);
    }
};

template <>
struct Keys<OrderSave> {
    static void Visit(auto &record, auto &key) {
        key("Type", record.Type);
        key("ID", record.ID);
        key("LocationIndex", record.LocationIndex);
        key.Later("OriginIndex", record.OriginIndex);
        key.Later("TurnedFrom", record.TurnedFrom);
    }
};

template <>
struct Keys<ViewSave> {
    static void Visit(auto &record, auto &key) {
        key("X", record.X);
        key("Y", record.Y);
        key("Width", record.Width);
        key("Height", record.Height);
        key("LocationIndex", record.LocationIndex);
        key("Tab", record.Tab);
    }
};

template <>
struct Keys<LossSave> {
    static void Visit(auto &record, auto &key) {
        key("Team", record.Team);
        key("TypeIndex", record.TypeIndex);
        key("Count", record.Count);
    }
};

template <>
struct Keys<DivisionRoleSave> {
    static void Visit(auto &record, auto &key) {
        key("TypeIndex", record.TypeIndex);
        key("ID", record.ID);
        key("Role", record.Role);
        key("Team", record.Team);
        key("Nationality", record.Nationality);
        key("Strength", record.Strength);
        key("Armour", record.Armour);
        key("Guns", record.Guns);
        key("Entrenchment", record.Entrenchment);
        key("MenLost", record.MenLost);
        key("ArmourLost", record.ArmourLost);
        key("GunsLost", record.GunsLost);
    }
};

template <>
struct Keys<SquadronRoleSave> {
    static void Visit(auto &record, auto &key) {
        key("TypeIndex", record.TypeIndex);
        key("ID", record.ID);
        key("Role", record.Role);
        key("Team", record.Team);
        key("Fate", record.Fate);
        key("Strength", record.Strength);
        key("MerchantAttack", record.MerchantAttack);
    }
};

template <>
struct Keys<TaskforceRoleSave> {
    static void Visit(auto &record, auto &key) {
        key("ID", record.ID);
        key("Team", record.Team);
        key("Attack", record.Attack);
        key("Bombard", record.Bombard);
        key("MerchantAttack", record.MerchantAttack);
        key("Sunk", record.Sunk);
    }
};

template <>
struct Keys<ReportSave> {
    static void Visit(auto &record, auto &key) {
        key("LocationIndex", record.LocationIndex);
        key("Interesting", record.Interesting);
        key("DefendingTeam", record.DefendingTeam);
        key("Temperature", record.Temperature);
        key("Weather", record.Weather);
        key.Later("Men", record.Men);
        key.Later("Prisoners", record.Prisoners);
        key.Later("Armour", record.Armour);
        key.Later("Guns", record.Guns);
        key.Later("Merchants", record.Merchants);
        key.Later("MerchantTonnage", record.MerchantTonnage);
        key.Later("IndustryDamage", record.IndustryDamage);
        key.Later("Aircraft", record.Aircraft);
        key.Later("Warships", record.Warships);
        key.Later("UnitsDestroyed", record.UnitsDestroyed);
        key.Later("Headlines", record.Headlines);
        key("Log", record.Log);
        key.Later("Nations", record.Nations);
        key.Later("Divisions", record.Divisions);
        key.Later("Squadrons", record.Squadrons);
        key.Later("Taskforces", record.Taskforces);
    }
};

template <>
struct Keys<ForcesSave> {
    static void Visit(auto &record, auto &key) {
        key("LocationIndex", record.LocationIndex);
        key.Later("Men", record.Men);
        key.Later("Squadrons", record.Squadrons);
        key.Later("Taskforces", record.Taskforces);
        key.Later("Supply", record.Supply);
        key.Later("Unknown", record.Unknown);
        key.Later("Commanded", record.Commanded);
    }
};

template <>
struct Keys<SaveFile> {
    static void Visit(auto &record, auto &key) {
        key("CustomMissionName", record.CustomMissionName);
        key("CustomMissionDescription", record.CustomMissionDescription);
        key("CustomMission", record.CustomMission);
        key("Game", record.Game);
        key("Version", record.Version);
        key("Sandbox", record.Sandbox);
        key("CampaignName", record.CampaignName);
        key("Difficulty", record.Difficulty);
        key("PlayerTeam", record.PlayerTeam);
        key("PlayerNation", record.PlayerNation);
        key("PlayerTeam2", record.PlayerTeam2);
        key("PlayerNation2", record.PlayerNation2);
        key("VictoryState", record.VictoryState);
        key("Naval", record.Naval);
        key("RandomizedReinforcements", record.RandomizedReinforcements);
        key("NuclearWeapons", record.NuclearWeapons);
        key("HistoricalEvents", record.HistoricalEvents);
        key("AlliedAIAggression", record.AlliedAIAggression);
        key("AxisAIAggression", record.AxisAIAggression);
        key("DisplayTimeIncrement", record.DisplayTimeIncrement);
        key("TimeIncrement", record.TimeIncrement);
        key("VictoryTimeout", record.VictoryTimeout);
        key("TimeoutTeam", record.TimeoutTeam);
        key("AxisBaseIndustry", record.AxisBaseIndustry);
        key("AlliedBaseIndustry", record.AlliedBaseIndustry);
        key("AxisTerritoryVictory", record.AxisTerritoryVictory);
        key("AlliedTerritoryVictory", record.AlliedTerritoryVictory);
        key("AxisMandatory", record.AxisMandatory);
        key("AxisOptional", record.AxisOptional);
        key("AxisOptionalsRequired", record.AxisOptionalsRequired);
        key("AlliedMandatory", record.AlliedMandatory);
        key("AlliedOptional", record.AlliedOptional);
        key("AlliedOptionalsRequired", record.AlliedOptionalsRequired);
        key("AlliedCasualtyTarget", record.AlliedCasualtyTarget);
        key("AxisCasualtyTarget", record.AxisCasualtyTarget);
        key("AlliedIndustryTarget", record.AlliedIndustryTarget);
        key("AxisIndustryTarget", record.AxisIndustryTarget);
        key("AxisNavalMoves", record.AxisNavalMoves);
        key("AlliedNavalMoves", record.AlliedNavalMoves);
        key("PartisanLevel", record.PartisanLevel);
        key("Date", record.Date);
        key("DateModified", record.DateModified);
        key("LocationCount", record.LocationCount);
        key("Locations", record.Locations);
        key("Divisions", record.Divisions);
        key("Squadrons", record.Squadrons);
        key("Taskforces", record.Taskforces);
        key("Ships", record.Ships);
        key("IndustryScore", record.IndustryScore);
        key("SavedIndustryPoints", record.SavedIndustryPoints);
        key("SandboxIndustry", record.SandboxIndustry);
        key("IndustryDamageTotal", record.IndustryDamageTotal);
        key("CasualtiesTotal", record.CasualtiesTotal);
        key("CasualtiesGround", record.CasualtiesGround);
        key("CasualtiesTanks", record.CasualtiesTanks);
        key("CasualtiesAircrew", record.CasualtiesAircrew);
        key("CasualtiesAircraft", record.CasualtiesAircraft);
        key("CasualtiesSailor", record.CasualtiesSailor);
        key("CasualtiesShips", record.CasualtiesShips);
        key("CasualtiesPOWs", record.CasualtiesPOWs);
        key("IntelLines", record.IntelLines);
        key("Diplomacy", record.Diplomacy);
        key.Later("IdleTurns", record.IdleTurns);
        key.Later("RepeatOrders", record.RepeatOrders);
        key.Later("StandingOrders", record.StandingOrders);
        key.Later("DiplomaticRequests", record.DiplomaticRequests);
        key.Later("Victor", record.Victor);
        key.Later("News", record.News);
        key.Later("NewsTeams", record.NewsTeams);
        key.Later("NewsRead", record.NewsRead);
        key.Later("ActivePlayer", record.ActivePlayer);
        key.Later("Orders", record.Orders);
        key.Later("ReviewIndex", record.ReviewIndex);
        key.Later("Reports", record.Reports);
        key.Later("Arrivals", record.Arrivals);
        key.Later("ForcesBefore", record.ForcesBefore);
        key.Later("Upgrades", record.Upgrades);
        key.Later("IndustryDamage", record.IndustryDamage);
        key.Later("Views", record.Views);
        key.Later("Tutorial", record.Tutorial);
        key.Later("GameNumber", record.GameNumber);
        key.Later("Step", record.Step);
        key.Later("SovietsFightOnlyFinland", record.SovietsFightOnlyFinland);
        key.Later("OutsideLocations", record.OutsideLocations);
        key.Later("OutsideDivisions", record.OutsideDivisions);
        key.Later("OutsideSquadrons", record.OutsideSquadrons);
        key.Later("OutsideTaskforces", record.OutsideTaskforces);
        key.Later("OutsideShips", record.OutsideShips);
    }
};

// Writes a record as compact JSON text.
class Writer {
public:
    std::string Out;

    template <class T>
    void operator()(std::string_view name, const T &value) {
        using namespace std::string_view_literals;
        Out.append(Out.back() == '{' ? "\""sv : ",\""sv).append(name).append("\":"sv);
        Write(name, value);
    }

    template <class T>
    void Later(std::string_view name, const std::optional<T> &value) {
        if (value)
            (*this)(name, *value);
    }
    void Later(std::string_view name, bool value) {
        if (!value)
            (*this)(name, value);
    }
    void Later(std::string_view name, int value) {
        if (value != -1)
            (*this)(name, value);
    }
    void Later(std::string_view name, const std::string &value) {
        if (!value.empty())
            (*this)(name, value);
    }
    template <class T>
    void Later(std::string_view name, const std::vector<T> &list) {
        if (!list.empty())
            (*this)(name, list);
    }

    template <class Record>
    void Write(std::string_view, const Record &record) {
        Out += '{';
        Keys<Record>::Visit(record, *this);
        Out += '}';
    }

private:
    void Write(std::string_view, bool value) { Out += value ? "true" : "false"; }
    void Write(std::string_view, int value) {
        const fmt::format_int digits(value);
        Out.append(digits.data(), digits.size());
    }
    void Write(std::string_view name, float value) {
        // A number that is none would make the whole file unreadable.
        if (!std::isfinite(value)) {
            Log::Error("Saved game: ", name, " is not a number, 0 written");
            value = 0;
        }
        Out += Text::Plain(value);
    }
    void Write(std::string_view, const std::string &text) {
        const auto isPlain = [](char c) { return c >= ' ' && c <= '~' && c != '"' && c != '\\'; };
        Out += '"';
        for (size_t i = 0; i < text.size();) {
            const size_t start = i;
            while (i < text.size() && isPlain(text[i]))
                ++i;
            Out.append(text, start, i - start);
            if (i < text.size())
                WriteSpecial(Utf8::Next(text, i)); // which mends damaged ones
        }
        Out += '"';
    }
    void WriteSpecial(char32_t character) {
        if (character == '\n')
            Out += "\\n";
        else if (character == '\t')
            Out += "\\t";
        else if (character < ' ')
            fmt::format_to(std::back_inserter(Out), "\\u{:04x}", static_cast<uint32_t>(character));
        else {
            if (character == '"' || character == '\\')
                Out += '\\';
            Utf8::Append(Out, character);
        }
    }
    template <class T>
    void Write(std::string_view name, const std::vector<T> &list) {
        Out += '[';
        for (const T &entry : list) {
            if (Out.back() != '[')
                Out += ',';
            Write(name, entry);
        }
        Out += ']';
    }
};

// Fills a record from a JSON object. What is missing or of the wrong kind keeps the record's default.
class Reader {
public:
    explicit Reader(const Json &object) : object(object) {}

    template <class T>
    void operator()(std::string_view name, T &value) {
        const auto found = object.find(name);
        if (found != object.end())
            Read(*found, value);
    }

    template <class T>
    void Later(std::string_view name, std::optional<T> &value) {
        const auto found = object.find(name);
        if (found != object.end() && (std::is_same_v<T, bool> ? found->is_boolean() : found->is_number()))
            Read(*found, value.emplace());
    }
    void Later(std::string_view name, auto &value) { (*this)(name, value); }

private:
    static void Read(const Json &json, bool &value) {
        if (json.is_boolean())
            value = json.get<bool>();
    }
    static void Read(const Json &json, int &value) {
        if (json.is_number_unsigned())
            value = static_cast<int>(std::min<uint64_t>(json.get<uint64_t>(), INT_MAX));
        else if (json.is_number_integer())
            value = static_cast<int>(std::clamp<int64_t>(json.get<int64_t>(), INT_MIN, INT_MAX));
        else if (json.is_number())
            value = Text::ToInt(json.get<float>());
    }
    static void Read(const Json &json, float &value) {
        if (json.is_number())
            value = json.get<float>();
    }
    static void Read(const Json &json, std::string &value) {
        if (json.is_string())
            value = json.get_ref<const std::string &>();
        for (const auto &[before, now] : Respelt)
            if (value == before)
                value = now;
    }
    template <class T>
    static void Read(const Json &json, std::vector<T> &list) {
        if (std::is_same_v<T, std::string> && json.is_string()) // before it became a list
            Read(json, list.emplace_back());
        if (!json.is_array())
            return;
        constexpr size_t Most = 20000; // more than any game holds; a stranger's file may list millions
        list.assign(std::min(json.size(), Most), T());
        for (size_t i = 0; i < list.size(); ++i)
            Read(json[i], list[i]);
    }
    template <class Record>
    static void Read(const Json &json, Record &record) {
        if (!json.is_object())
            return;
        Reader reader(json);
        Keys<Record>::Visit(record, reader);
    }

    const Json &object;
};

// A mission's name stands in lists and on buttons, whoever wrote it: one line that fits there.
std::string Headline(std::string_view name) {
    constexpr int LONGEST = 80; // as long as the mission editor lets it be
    std::string line;
    size_t index = 0;
    for (int length = 0; length < LONGEST && index < name.size(); ++length) {
        const char32_t character = Utf8::Next(name, index);
        Utf8::Append(line, std::max(character, U' '));
    }
    return line;
}

std::optional<SaveFile> FromJson(const Json &json) {
    if (!json.is_object())
        return std::nullopt;
    SaveFile file;
    Reader reader(json);
    Keys<SaveFile>::Visit(file, reader);
    file.CustomMissionName = Headline(file.CustomMissionName);
    const auto locations = json.find("Locations");
    file.HasLocations = locations != json.end() && locations->is_array();
    return file;
}

} // namespace

int GameMark::NewNumber() {
    return static_cast<int>(std::random_device{}() / 2);
}

std::optional<SaveFile> SaveFile::FromText(std::string_view text) {
    return FromJson(Json::parse(text, nullptr, false));
}

std::optional<SaveFile> SaveFile::OutlineFromText(std::string_view text) {
    const auto keep = [](int depth, Json::parse_event_t event, const Json &) {
        return depth < 2 || event != Json::parse_event_t::object_start;
    };
    return FromJson(Json::parse(text, keep, false));
}

GameMark SaveFile::MarkIn(std::string_view text) {
    // No text that a file quotes holds such a key: its quotation marks have a "\\" before them.
    const auto numberAt = [text](size_t key, int otherwise) {
        if (key == std::string_view::npos)
            return otherwise;
        const std::string_view value = text.substr(text.find(':', key) + 1);
        return Text::ParseInt(value.substr(0, value.find_first_of(",}"))).value_or(otherwise);
    };
    constexpr int MOST_STEPS = 1000000000;
    // Between the version and the rest lie megabytes: each is looked for from its own end.
    return {numberAt(text.rfind("\"GameNumber\":"), -1),
            std::clamp(numberAt(text.rfind("\"Step\":"), 0), 0, MOST_STEPS),
            numberAt(text.find("\"Version\":"), 0) > LATEST_VERSION};
}

quorvan::Date SaveFile::Day() const {
    const auto day = quorvan::Date::Parse(Date);
    if (!day)
        Log::Warning("Bad date format ", Date);
    return day.value_or(quorvan::Date(1950, 1, 1));
}

std::string SaveFile::ToText() const {
    Writer writer;
    writer.Out.reserve(1 << 22); // enough for the largest war, so that the text never has to move
    writer.Write("", *this);
    return std::move(writer.Out);
}

std::string SaveFile::SlotPath(int slot) {
    return (Files::DataFolder() / ("KVA_savefile" + std::to_string(slot) + ".txt")).string();
}

} // namespace quorvan
