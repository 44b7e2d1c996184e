#include "scene/SceneLoader.h"

#include "interface/Theme.h"
#include "platform/Files.h"
#include "platform/Log.h"
#include "scene/Fields.h"
#include "scene/Scene.h"

#include <nlohmann/json.hpp>

#include <fmt/format.h>

#include <map>
#include <set>
#include <stdexcept>
#include <unordered_map>

namespace quorvan {

namespace {

using Json = nlohmann::ordered_json;

// What a template gives, with the object's own entries over it. Children of the same name are merged too.
void Overlay(Json &base, const Json &own) {
    for (const auto &[key, value] : own.items()) {
        if (key == "children" && base.contains(key)) {
            Json &children = base[key];
            for (const Json &child : value) {
                const auto same = std::find_if(children.begin(), children.end(), [&](const Json &other) {
                    return other.value("name", "") == child.value("name", "") && child.contains("name");
                });
                if (same == children.end())
                    children.push_back(child);
                else
                    Overlay(*same, child);
            }
        } else if (value.is_object() && base.contains(key) && base[key].is_object()) {
            Overlay(base[key], value);
        } else {
            base[key] = value;
        }
    }
}

// Loads one scene file with all that it includes: first every object and component, then their fields, so
// that references may point forward.
class Loading {
public:
    explicit Loading(SceneObject &top) { IndexNames(top); }

    // What keeps the file from being read, if anything does: one line that names it or one that it includes.
    std::string Load(SceneObject &parent, const std::string &file) {
        try {
            File(parent, file);
            for (const Waiting &waiting : components)
                FillFields(waiting);
            return "";
        } catch (const std::exception &error) {
            return fmt::format("Scene file {}: {}", fileName, error.what());
        }
    }

private:
    struct Waiting {
        Component *Part;
        Json Values;
        std::string FileName;
    };

    class FieldReader;

    void File(SceneObject &parent, const std::string &file) {
        const std::string before = std::exchange(fileName, file);
        const auto text = Files::ReadText(Files::AssetsFolder() / "scenes" / file);
        if (!text)
            throw std::runtime_error("the file is missing");
        const Json json = Json::parse(*text, nullptr, true, true);
        if (json.is_array())
            Objects(parent, json);
        else
            Contents(parent, json);
        fileName = before;
    }

    void Fail(const std::string &object, const std::string &what) const {
        Log::Error("Scene file ", fileName, ": ", object, object.empty() ? "" : ": ", what);
    }

    void Contents(SceneObject &parent, const Json &json) {
        for (const auto &[key, value] : json.items()) {
            if (key == "include")
                for (const Json &file : value)
                    File(parent, file.get<std::string>());
            else if (key == "templates")
                for (const auto &[name, form] : value.items())
                    templates[name] = Resolved(form);
            else if (key == "objects")
                Objects(parent, value);
            else
                Fail("", fmt::format("unknown entry \"{}\"", key));
        }
    }

    void Objects(SceneObject &parent, const Json &list) {
        for (const Json &entry : list)
            Build(parent, Resolved(entry));
    }

    Json Resolved(const Json &own) const {
        if (!own.contains("like"))
            return own;
        const std::string name = own["like"].get<std::string>();
        const auto found = templates.find(name);
        if (found == templates.end()) {
            Fail(own.value("name", ""), fmt::format("unknown template \"{}\"", name));
            return own;
        }
        Json merged = found->second;
        Overlay(merged, own);
        merged.erase("like");
        return merged;
    }

    void Build(SceneObject &parent, const Json &json) {
        SceneObject &object = *parent.AddChild(json.value("name", ""), json.value("active", true));
        byName[object.Name].push_back(&object);
        for (const auto &[key, value] : json.items()) {
            if (key == "name" || key == "active")
                continue;
            if (key == "tag")
                object.Tag = value.get<std::string>();
            else if (key == "position")
                object.SetLocalPosition(Three(value, 0));
            else if (key == "scale")
                object.SetLocalScale(Three(value, 1));
            else if (key == "rotation")
                object.SetLocalRotation(value.get<float>());
            else if (key == "include")
                File(object, value.get<std::string>());
            else if (key == "children")
                Objects(object, value);
            else if (value.is_array())
                for (const Json &one : value) // several components of one type
                    AddComponent(object, key, one);
            else
                AddComponent(object, key, value);
        }
    }

    void AddComponent(SceneObject &object, const std::string &typeName, const Json &values) {
        const ComponentType *type = ComponentType::Find(typeName);
        if (!type)
            return Fail(object.Name, fmt::format("unknown component \"{}\"", typeName));
        components.push_back({object.Add(*type), values, fileName});
    }

    static Vector3 Three(const Json &json, float rest) {
        if (json.is_number())
            return {json.get<float>(), json.get<float>(), rest == 0 ? 0 : json.get<float>()};
        return {json.at(0).get<float>(), json.at(1).get<float>(),
                json.size() > 2 ? json.at(2).get<float>() : rest};
    }

    void IndexNames(SceneObject &object) {
        byName[object.Name].push_back(&object);
        for (SceneObject *child : object.Children())
            IndexNames(*child);
    }

    static int SharedDepth(const SceneObject *one, const SceneObject *other) {
        std::vector<const SceneObject *> path;
        for (; one; one = one->Parent())
            path.push_back(one);
        std::vector<const SceneObject *> second;
        for (; other; other = other->Parent())
            second.push_back(other);
        int depth = 0;
        while (depth < static_cast<int>(std::min(path.size(), second.size())) &&
               path[path.size() - 1 - depth] == second[second.size() - 1 - depth])
            ++depth;
        return depth;
    }

    // Offers the objects of a name to the field, those nearest to the asking one first. "Panel/Title" names
    // an object together with its parent.
    bool Wire(const SceneObject &from, const std::string &path,
              const std::function<bool(SceneObject *)> &take) {
        const auto slash = path.rfind('/');
        const std::string name = slash == std::string::npos ? path : path.substr(slash + 1);
        const std::string above = slash == std::string::npos ? "" : path.substr(0, slash);
        const auto found = byName.find(name);
        if (found == byName.end())
            return false;
        std::vector<std::pair<int, SceneObject *>> near;
        for (SceneObject *object : found->second)
            if (above.empty() || (object->Parent() && object->Parent()->Name == above))
                near.emplace_back(-SharedDepth(&from, object), object);
        std::stable_sort(near.begin(), near.end(),
                         [](const auto &one, const auto &other) { return one.first < other.first; });
        return std::any_of(near.begin(), near.end(), [&](const auto &entry) { return take(entry.second); });
    }

    Component *FindComponent(const SceneObject &from, const std::string &typeName) const {
        const ComponentType *type = ComponentType::Find(typeName);
        Component *best = nullptr;
        int depth = -1;
        for (const Waiting &waiting : components)
            if (type && &waiting.Part->Type() == type && SharedDepth(&from, waiting.Part->Object()) > depth) {
                best = waiting.Part;
                depth = SharedDepth(&from, best->Object());
            }
        return best;
    }

    void FillFields(const Waiting &waiting);

    std::string fileName;
    std::map<std::string, Json> templates;
    std::unordered_map<std::string, std::vector<SceneObject *>> byName;
    std::vector<Waiting> components;
};

// Reads the fields of one component from its entry in the file.
class Loading::FieldReader : public Fields {
public:
    FieldReader(Loading &whole, const Waiting &from) : loading(whole), waiting(from) {
        levels.push_back({&from.Values, 0});
    }

    void Value(std::string_view name, bool &field) override { Read(name, field, &Json::is_boolean); }
    void Value(std::string_view name, int &field) override { Read(name, field, &Json::is_number); }
    void Value(std::string_view name, float &field) override { Read(name, field, &Json::is_number); }
    void Value(std::string_view name, std::string &field) override { Read(name, field, &Json::is_string); }
    void Value(std::string_view name, Vector2 &field) override {
        if (const Json *json = Next(name)) {
            const Vector3 three = Three(*json, 0);
            field = {three.x, three.y};
        }
    }
    void Value(std::string_view name, Vector3 &field) override {
        if (const Json *json = Next(name))
            field = Three(*json, 0);
    }
    void Value(std::string_view name, Colour &field) override {
        const Json *json = Next(name);
        if (json && !Theme::FindColour(json->get<std::string>(), field))
            Fail(fmt::format("unknown colour \"{}\"", json->get<std::string>()));
    }
    void Value(std::string_view name, Event &field) override {
        const Json *json = Next(name);
        if (!json)
            return;
        for (const Json &entry : json->is_array() ? *json : Json::array({*json}))
            AddAction(field, entry);
    }

    void ReportUnknownFields() const {
        for (const auto &[key, value] : waiting.Values.items())
            if (!known.contains(key))
                Fail(fmt::format("unknown field \"{}\"", key));
    }

protected:
    void Reference(std::string_view name, const ReferenceField &field) override {
        const Json *json = Next(name);
        if (!json || json->is_null())
            return;
        const std::string target = json->get<std::string>();
        if (!loading.Wire(*waiting.Part->Object(), target, field.SetObject))
            Fail(fmt::format("\"{}\" refers to \"{}\", which is missing", name, target));
    }
    std::size_t BeginList(std::string_view name, std::size_t length) override {
        const Json *json = Next(name);
        levels.push_back({json, 0});
        return json ? json->size() : length;
    }
    void EndList() override { levels.pop_back(); }

private:
    struct Level {
        const Json *Values;
        std::size_t Position; // in a list
    };

    template <class T>
    void Read(std::string_view name, T &field, bool (Json::*right)() const noexcept) {
        const Json *json = Next(name);
        if (!json)
            return;
        if ((json->*right)())
            field = json->template get<T>();
        else
            Fail(fmt::format("the value of \"{}\" has the wrong type", name));
    }

    const Json *Next(std::string_view name) {
        Level &level = levels.back();
        if (levels.size() > 1)
            return level.Values && level.Position < level.Values->size() ? &(*level.Values)[level.Position++]
                                                                         : nullptr;
        known.emplace(name);
        const auto found = level.Values->find(name);
        return found == level.Values->end() ? nullptr : &*found;
    }

    // "Component.Operation", or {"call": ..., "with": value, "on": object}, {"show": object}, {"hide":
    // object}.
    void AddAction(Event &event, const Json &entry) {
        const SceneObject &from = *waiting.Part->Object();
        Action action;
        if (entry.is_object() && !entry.contains("call")) {
            const bool show = entry.contains("show");
            action.What = show ? Action::Kind::Show : Action::Kind::Hide;
            const std::string name = entry.value(show ? "show" : "hide", "");
            if (!loading.Wire(from, name, [&](SceneObject *object) { return action.Shown = object, true; }))
                return Fail(fmt::format("shows or hides \"{}\", which is missing", name));
            event.Actions.push_back(action);
            return;
        }
        const std::string call = entry.is_string() ? entry.get<std::string>() : entry.value("call", "");
        const auto dot = call.find('.');
        const std::string type = call.substr(0, dot);
        action.Operation = dot == std::string::npos ? "" : call.substr(dot + 1);
        if (entry.is_object() && entry.contains("with"))
            action.With = ToArgument(entry["with"]);
        if (entry.is_object() && entry.contains("on")) {
            loading.Wire(from, entry["on"].get<std::string>(), [&](SceneObject *object) {
                for (const auto &component : object->Components())
                    if (component->Type().Name == type)
                        action.Target = component.get();
                return static_cast<bool>(action.Target);
            });
        } else {
            action.Target = loading.FindComponent(from, type);
        }
        if (!action.Target || !FindOperation(*action.Target, action.Operation))
            return Fail(fmt::format("calls \"{}\", which is missing", call));
        event.Actions.push_back(action);
    }

    static Argument ToArgument(const Json &json) {
        if (json.is_boolean())
            return json.get<bool>();
        if (json.is_number_integer())
            return json.get<int>();
        if (json.is_number())
            return json.get<float>();
        return json.get<std::string>();
    }

    void Fail(const std::string &what) const {
        loading.Fail(waiting.Part->Object()->Name, waiting.Part->Type().Name + ": " + what);
    }

    Loading &loading;
    const Waiting &waiting;
    std::vector<Level> levels;
    std::set<std::string, std::less<>> known;
};

void Loading::FillFields(const Waiting &waiting) {
    fileName = waiting.FileName;
    FieldReader reader(*this, waiting);
    waiting.Part->Describe(reader);
    reader.ReportUnknownFields();
}

} // namespace

std::string SceneLoader::Load(Scene &scene, std::string_view name) {
    return Loading(*scene.Root()).Load(*scene.Root(), std::string(name) + ".json");
}

void SceneLoader::LoadUnder(SceneObject &parent, std::string_view file) {
    const std::string problem = Loading(*parent.Scene()->Root()).Load(parent, std::string(file));
    if (problem.empty())
        return;
    Log::Error(problem);
    parent.DestroyChildren(); // half of them may be unfinished
}

} // namespace quorvan
