#include "interface/Theme.h"

#include "platform/Files.h"
#include "platform/Log.h"

#include <nlohmann/json.hpp>

#include <charconv>
#include <map>

namespace quorvan {

namespace {

bool ReadHex(std::string_view text, Colour &colour) {
    if (text.size() != 7 && text.size() != 9)
        return false;
    unsigned value = 0;
    const auto [end, error] = std::from_chars(text.data() + 1, text.data() + text.size(), value, 16);
    if (error != std::errc() || end != text.data() + text.size())
        return false;
    if (text.size() == 7)
        value = value << 8 | 0xff;
    const auto channel = [value](int shift) { return static_cast<float>(value >> shift & 0xff) / 255; };
    colour = {channel(24), channel(16), channel(8), channel(0)};
    return true;
}

struct Entries {
    std::map<std::string, Colour, std::less<>> Colours;
    std::map<std::string, std::string, std::less<>> Fonts;

    Entries() {
        const auto text = Files::ReadText(Files::AssetsFolder() / "scenes" / "theme.json");
        const auto json = nlohmann::json::parse(text.value_or(""), nullptr, false, true);
        if (!json.is_object()) {
            Log::Error("The theme file scenes/theme.json is missing or damaged");
            return;
        }
        const auto colours = json.value("colours", nlohmann::json::object());
        const auto fonts = json.value("fonts", nlohmann::json::object());
        for (const auto &[name, value] : colours.items())
            if (!value.is_string() || !ReadHex(value.get<std::string>(), Colours[name]))
                Log::Error("Theme: the colour ", name, " is not of the form #rrggbb");
        for (const auto &[name, value] : fonts.items())
            if (value.is_string())
                Fonts[name] = value.get<std::string>();
    }
};

const Entries &Loaded() {
    static const Entries entries;
    return entries;
}

} // namespace

bool Theme::FindColour(std::string_view text, Colour &colour) {
    if (text.starts_with('#'))
        return ReadHex(text, colour);
    const auto found = Loaded().Colours.find(text);
    if (found == Loaded().Colours.end())
        return false;
    colour = found->second;
    return true;
}

Colour Theme::NamedColour(std::string_view name) {
    Colour colour = Colour::White;
    if (!FindColour(name, colour))
        Log::Error("Theme: there is no colour ", name);
    return colour;
}

const std::string &Theme::FontFile(std::string_view name) {
    static const std::string none;
    const auto &fonts = Loaded().Fonts;
    auto found = fonts.find(name);
    if (found == fonts.end())
        found = fonts.find("text");
    return found == fonts.end() ? none : found->second;
}

} // namespace quorvan
