#include "Model/WorldMap.h"

#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Nations.h"
#include "Model/Teams.h"
#include "TurnEngine/GameLogic.h"
#include "TurnEngine/VictoryCondition.h"
#include "platform/Files.h"
#include "platform/Log.h"
#include "scene/Fields.h"
#include "scene/Scene.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <charconv>
#include <map>
#include <optional>
#include <set>
#include <unordered_map>
#include <utility>

namespace quorvan {

namespace {

using Json = nlohmann::json;
using Strings = std::vector<std::string>;
using Columns = std::unordered_map<std::string, std::string>; // what is known of a place, by column

constexpr std::string_view TerrainNames[] = {"Jungle",          "Forest",         "Savanna",  "Tundra",
                                             "TemperateIsland", "TropicalIsland", "Farmland", "Urban",
                                             "Desert",          "Swamp",          "Ocean",    "Steppe"};
constexpr std::string_view SupplyNames[] = {"none", "port", "source"};
constexpr std::string_view TeamNames[] = {"AXIS", "ALLIED"};

std::filesystem::path Folder() {
    return Files::AssetsFolder() / "world";
}

Strings Split(std::string_view text, char separator) {
    Strings parts;
    for (std::size_t end = 0; end != std::string_view::npos;
         text.remove_prefix(std::min(end + 1, text.size()))) {
        end = text.find(separator);
        parts.emplace_back(text.substr(0, end));
    }
    return parts;
}

// The rows of a tab-separated file.
std::vector<Strings> ReadTable(std::string_view name) {
    const std::optional<std::string> text = Files::ReadText(Folder() / name);
    if (!text)
        Log::Error("World: ", name, " is missing");
    std::vector<Strings> rows;
    for (std::string &line : Split(text.value_or(""), '\n')) {
        if (line.ends_with('\r'))
            line.pop_back();
        if (!line.empty())
            rows.push_back(Split(line, '\t'));
    }
    return rows;
}

// An entry of the file, or an empty one.
const Json &Part(const Json &file, const char *name) {
    static const Json nothing;
    const auto found = file.find(name);
    return found == file.end() ? nothing : *found;
}

template <std::size_t N>
int Position(const std::string_view (&names)[N], std::string_view name) {
    const auto found = std::find(std::begin(names), std::end(names), name);
    return found == std::end(names) ? -1 : static_cast<int>(found - std::begin(names));
}

SceneObject *FindBelow(const SceneObject &top, std::string_view name) {
    for (SceneObject *child : top.Children())
        if (SceneObject *found = child->Name == name ? child : FindBelow(*child, name))
            return found;
    return nullptr;
}

// Nothing, with an error line, when it can't be read.
Json ReadCampaign(const std::string &key) {
    const std::string text = Files::ReadText(Folder() / "campaigns" / (key + ".json")).value_or("");
    Json file = Json::parse(text, nullptr, false);
    if (!file.is_object())
        Log::Error("World: ", key, ".json is not valid JSON");
    return file;
}

// What a campaign says of all places of the map, whether they take part or not.
class Places {
public:
    Places(std::string key, const Json &file) : key(std::move(key)) {
        ReadPlaces();
        Override(file);
    }

    // Who holds those on land from the start.
    std::vector<WorldMap::Holder> Holders(const Json &file) const {
        const Strings atWar = Names(Part(Part(file, "Settings"), "AtWar"));
        std::vector<WorldMap::Holder> holders;
        for (const auto &[name, place] : places) {
            const auto text = [&place = place](const char *column) {
                const auto found = place.find(column);
                return found == place.end() ? std::string() : found->second;
            };
            if (text("Ocean") == "yes")
                continue;
            const std::string nation = text("Nationality");
            const int side = Position(TeamNames, text("Team"));
            const Vector2 at{static_cast<float>(std::atof(text("X").c_str())),
                             static_cast<float>(std::atof(text("Y").c_str()))};
            holders.push_back({at, std::ranges::find(atWar, nation) == atWar.end() ? Nations::NONE
                                   : side < 0 ? Nations::GetTeam(Nations::Find(nation))
                                              : side});
        }
        return holders;
    }

protected:
    template <class... Parts>
    void Fail(const Parts &...parts) const {
        Log::Error("World: ", key, ": ", parts...);
    }

    Strings Names(const Json &list) const {
        Strings names;
        for (const Json &name : list)
            if (name.is_string())
                names.push_back(name.get<std::string>());
            else
                Fail(name.dump(), " is no name");
        return names;
    }

    int Nation(std::string_view constant) const {
        const int nation = Nations::Find(constant);
        if (nation == Nations::NONE)
            Fail("unknown nation ", constant);
        return nation;
    }

    void ReadPlaces() {
        std::vector<Strings> rows = ReadTable("locations.tsv");
        for (std::size_t i = 1; i < rows.size(); ++i) {
            Columns place;
            for (std::size_t column = 0; column < std::min(rows[i].size(), rows[0].size()); ++column)
                if (!rows[i][column].empty())
                    place[rows[0][column]] = rows[i][column];
            place["Homeland"] = place["Nationality"]; // which campaigns change
            const std::string name = place["Name"];
            order.push_back(name);
            if (!places.emplace(name, std::move(place)).second)
                Fail(name, " stands twice in locations.tsv");
        }
    }

    void Change(const std::string &place, const std::string &column, std::string value) {
        const auto found = places.find(place);
        if (found == places.end())
            return Fail("unknown place ", place);
        found->second[column] = std::move(value);
    }

    // What the campaign says differently about the places.
    void Override(const Json &file) {
        for (const char *column : {"Nationality", "Team"})
            for (const auto &[value, names] : Part(file, column).items())
                for (const std::string &name : Names(names))
                    Change(name, column, value);
        for (const auto &[name, columns] : Part(file, "Change").items())
            for (const auto &[column, value] : columns.items())
                Change(name, column,
                       value.is_string()    ? value.get<std::string>()
                       : value.is_boolean() ? (value.get<bool>() ? "yes" : "no")
                                            : value.dump());
    }

    std::string key;
    Strings order;
    std::unordered_map<std::string, Columns> places; // the whole map
};

// Builds one campaign.
class Building : Places {
public:
    Building(Scene &scene, const std::string &key, const Json &file)
        : Places(key, file), scene(scene), object(*scene.Add(key, false)),
          locations(*object.AddChild("Locations")), backdrops(*object.AddChild("Backdrops", false)) {}

    VictoryCondition *Build(const Json &file, const Strings &alsoThere) {
        AddLocations(file, alsoThere);
        AddRoutes(file);
        return AddSettings(Part(file, "Settings"));
    }

private:
    class SettingsReader;

    void AddLocations(const Json &file, const Strings &alsoThere) {
        const Strings names = file.contains("Locations") ? Names(file["Locations"]) : order;
        const Strings without = Names(Part(file, "Without"));
        const LocationManager *map = scene.Find<LocationManager>(true);
        const SceneObject *form = map ? map->LocationTemplate : nullptr;
        for (const std::string &name : names) {
            const auto place = places.find(name);
            if (place == places.end())
                Fail("unknown place ", name);
            else if (std::find(without.begin(), without.end(), name) == without.end())
                AddLocation(name, place->second, form);
        }
        for (const std::string &name : alsoThere)
            if (const auto place = places.find(name); place != places.end() && !byName.contains(name))
                AddLocation(name, place->second, form);
    }

    void AddLocation(const std::string &name, const Columns &place, const SceneObject *form) {
        SceneObject &spot = form ? *form->Copy(&locations) : *locations.AddChild(name);
        spot.Name = name;
        spot.SetActive(true);
        Location *made = spot.Get<Location>();
        Location &l = made ? *made : *spot.Add<Location>();
        if (!byName.emplace(name, &l).second)
            Fail(name, " takes part twice");

        const auto text = [&](const char *column) {
            const auto found = place.find(column);
            return found == place.end() ? std::string() : found->second;
        };
        const auto flag = [&](const char *column) { return text(column) == "yes"; };
        const auto number = [&]<class T>(const char *column, T &field) {
            const std::string digits = text(column);
            if (digits.empty())
                return;
            const char *end = digits.data() + digits.size();
            if (std::from_chars(digits.data(), end, field).ptr != end)
                Fail(name, ": ", column, " is no number: ", digits);
        };
        const auto choice = [&](const char *column, const auto &names, int otherwise) {
            const std::string word = text(column);
            const int position = word.empty() ? otherwise : Position(names, word);
            if (position < 0)
                Fail(name, ": unknown ", column, " \"", word, "\"");
            return std::max(position, 0);
        };

        Vector3 position;
        number("X", position.x);
        number("Y", position.y);
        spot.SetLocalPosition(position);
        l.Name = name;
        l.Nationality = std::max(Nation(text("Nationality")), 0);
        l.Team = choice("Team", TeamNames, Nations::GetTeam(l.Nationality));
        number("Size", l.Size);
        number("StrategicValue", l.StrategicValue);
        l.HomeTerritory = flag("HomeTerritory");
        l.Homeland = Nations::Find(text("Homeland"));
        l.LandLocked = flag("LandLocked");
        l.Ocean = flag("Ocean");
        l.SeaRegion.clear();
        if (!text("SeaRegion").empty())
            for (const std::string &region : Split(text("SeaRegion"), ','))
                l.SeaRegion.push_back(std::atoi(region.c_str()));
        l.SupplyType = choice("SupplyType", SupplyNames, Location::SUPPLY_NONE);
        l.TerrainTypeID = static_cast<TerrainID>(choice("Terrain", TerrainNames, -1));
        l.TerrainImage = Backdrop(text("Backdrop"));
        l.TerrainImageIndex = -1;
        if (const std::string overlay = text("Overlay"); !overlay.empty()) {
            const SceneObject *overlays = FindBelow(*scene.Root(), "Overlays");
            l.TerrainOverlay = overlays ? overlays->Child(overlay) : nullptr;
        }
        l.RegionType = flag("Desert") ? Location::REGION_DESERT : Location::REGION_STANDARD;
        number("AverageTemperature", l.AverageTemperature);
        number("TemperatureRange", l.TemperatureRange);
        number("AverageWeatherQuality", l.AverageWeatherQuality);
        number("AxisTraffic", l.MerchantTraffic[Teams::AXIS]);
        number("AlliedTraffic", l.MerchantTraffic[Teams::ALLIED]);
        l.Airfields = text("Airfields").empty() ? Strings() : Split(text("Airfields"), ',');
    }

    SceneObject *Backdrop(const std::string &name) {
        SceneObject *known = backdrops.Child(name);
        return known || name.empty() ? known : backdrops.AddChild(name);
    }

    void AddRoutes(const Json &file) {
        std::set<std::pair<std::string, std::string>> closed;
        for (const Json &route : Part(file, "NoRoutes"))
            if (const Strings ends = Names(route); ends.size() == 2) {
                closed.emplace(ends[0], ends[1]);
                closed.emplace(ends[1], ends[0]);
            }
        for (const Strings &ends : ReadTable("routes.tsv"))
            if (ends.size() == 2 && !closed.contains({ends[0], ends[1]}))
                AddRoute(ends);
        for (const Json &route : Part(file, "Routes"))
            AddRoute(Names(route));
    }

    void AddRoute(const Strings &ends) {
        if (ends.size() != 2)
            return Fail("a route needs two places");
        for (const std::string &end : ends)
            if (!places.contains(end))
                return Fail("route to unknown place ", end);
        const auto from = byName.find(ends[0]);
        const auto to = byName.find(ends[1]);
        if (from != byName.end() && to != byName.end())
            from->second->LandRoute.push_back(to->second);
    }

    VictoryCondition *AddSettings(const Json &settings);

    Scene &scene;
    SceneObject &object;
    SceneObject &locations;
    SceneObject &backdrops;
    std::unordered_map<std::string, Location *> byName; // those that take part
};

// Fills the fields of a VictoryCondition from the entries of the same names.
class Building::SettingsReader : public Fields {
public:
    SettingsReader(const Building &building, const Json &settings) : building(building), settings(settings) {}

    void Value(std::string_view name, bool &field) override {
        if (const Json *json = Next(name))
            json->is_boolean() ? void(field = json->get<bool>()) : Wrong(*json);
    }
    void Value(std::string_view name, int &field) override {
        const Json *json = Next(name);
        if (!json)
            return;
        if (json->is_number_integer())
            field = json->get<int>();
        else if (json->is_string()) // a side or a nation
            field = SideOrNation(json->get<std::string>());
        else
            Wrong(*json);
    }
    void Value(std::string_view name, float &field) override {
        if (const Json *json = Next(name))
            json->is_number() ? void(field = json->get<float>()) : Wrong(*json);
    }
    void Value(std::string_view name, std::string &field) override {
        if (const Json *json = Next(name))
            json->is_string() ? void(field = json->get<std::string>()) : Wrong(*json);
    }
    void Value(std::string_view, Vector2 &) override {}
    void Value(std::string_view, Vector3 &) override {}
    void Value(std::string_view, Colour &) override {}
    void Value(std::string_view, Event &) override {}

    void ReportUnknown() const {
        for (const auto &[name, value] : settings.items())
            if (!known.contains(name))
                building.Fail("unknown setting ", name);
    }

protected:
    void Reference(std::string_view name, const ReferenceField &field) override {
        const Json *json = Next(name);
        if (!json)
            return;
        const auto place =
            json->is_string() ? building.byName.find(json->get<std::string>()) : building.byName.end();
        if (place != building.byName.end())
            field.SetObject(place->second->Object());
        else
            building.Fail("objective ", json->dump(), " does not take part");
    }
    std::size_t BeginList(std::string_view name, std::size_t length) override {
        list = Next(name);
        inList = true;
        position = 0;
        return list ? list->size() : length;
    }
    void EndList() override { inList = false; }

private:
    const Json *Next(std::string_view name) {
        if (inList)
            return list && position < list->size() ? &(*list)[position++] : nullptr;
        known.emplace(name);
        const auto found = settings.find(name);
        return found == settings.end() ? nullptr : &*found;
    }
    int SideOrNation(const std::string &name) const {
        const int side = Position(TeamNames, name);
        return side >= 0 ? side : building.Nation(name);
    }
    void Wrong(const Json &json) const { building.Fail("unfit setting ", json.dump()); }

    const Building &building;
    const Json &settings;
    std::set<std::string, std::less<>> known{"AtWar"};
    const Json *list = nullptr;
    std::size_t position = 0;
    bool inList = false;
};

VictoryCondition *Building::AddSettings(const Json &settings) {
    VictoryCondition &campaign = *object.Add<VictoryCondition>();
    SettingsReader reader(*this, settings);
    campaign.Describe(reader);
    reader.ReportUnknown();
    campaign.Game = scene.Find<GameLogic>(true);
    for (const std::string &nation : Names(Part(settings, "AtWar")))
        if (const int id = Nation(nation); id >= 0)
            campaign.Diplomacy[id] = Nations::DIPLOMACY_AT_WAR;
    for (auto *objectives : {&campaign.AxisMandatory, &campaign.AxisOptional, &campaign.AlliedMandatory,
                             &campaign.AlliedOptional})
        std::erase(*objectives, nullptr);
    return &campaign;
}

} // namespace

std::vector<std::string> WorldMap::Campaigns() {
    std::vector<std::string> keys;
    for (const std::filesystem::path &file : Files::List(Folder() / "campaigns"))
        if (file.extension() == ".json")
            keys.push_back(file.stem().string());
    return keys;
}

VictoryCondition *WorldMap::GetCampaign(Scene &scene, std::string_view key,
                                        const std::vector<std::string> &alsoThere) {
    for (VictoryCondition *campaign : scene.FindAll<VictoryCondition>(true))
        if (campaign->Object()->Name == key)
            return campaign;

    // The key may come from a saved game, so it never becomes part of a path unless there is such a campaign.
    const std::vector<std::string> keys = Campaigns();
    const auto known = std::find(keys.begin(), keys.end(), key);
    if (known == keys.end())
        return nullptr;
    const Json file = ReadCampaign(*known);
    return file.is_object() ? Building(scene, *known, file).Build(file, alsoThere) : nullptr;
}

std::vector<WorldMap::Holder> WorldMap::HoldersIn(int year, int month) {
    const auto monthsAway = [year, month](const Json &file) {
        const Json &settings = Part(file, "Settings");
        const auto number = [&settings](const char *name) {
            const Json &value = Part(settings, name);
            return value.is_number_integer() ? value.get<int>() : 0;
        };
        return std::abs((number("StartYear") - year) * 12 + number("StartMonth") - month);
    };
    std::string nearest;
    Json known;
    for (const std::string &key : Campaigns())
        if (key.find("Sandbox") == std::string::npos)
            if (Json file = ReadCampaign(key); file.is_object() && !file.contains("Locations") &&
                                               (nearest.empty() || monthsAway(file) < monthsAway(known))) {
                nearest = key;
                known = std::move(file);
            }
    return Places(nearest, known).Holders(known);
}

} // namespace quorvan
