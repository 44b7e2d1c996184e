#include "FrontEnd/MenuManager.h"
#include "GameScreen/MusicManager.h"
#include "GameScreen/UIManager.h"
#include "MapManager.h"
#include "interface/ScreenRotationManager.h"
#include "platform/Files.h"
#include "platform/Log.h"
#include "platform/Sound.h"
#include "platform/Text.h"
#include "scene/SoundSource.h"

// The options' file holds one line, "OPTIONS|0|0|3|1|0|0|0|": the chosen positions of the seven drop-downs.

namespace quorvan {

namespace {

constexpr int ON = 0;
constexpr int OFF = 1;

std::vector<std::string> Split(const std::string &text) {
    std::vector<std::string> pieces;
    std::size_t start = 0;
    for (std::size_t bar; (bar = text.find('|', start)) != std::string::npos; start = bar + 1)
        pieces.push_back(text.substr(start, bar - start));
    pieces.push_back(text.substr(start));
    return pieces;
}

} // namespace

std::string MenuManager::OptionsPath() {
    return Files::DataFolder().string() + "/KVA_options.txt";
}

// Older files have fewer pieces; a list whose piece is missing takes its first option, and the end-turn
// confirmation stays as it is.
void MenuManager::LoadOptions() {
    Log::Info("Loading options from ", OptionsPath());
    const std::optional<std::string> text = Files::ReadText(OptionsPath());
    if (!text)
        return Log::Error("Can't read ", OptionsPath());
    const std::vector<std::string> pieces = Split(*text);
    const std::size_t count = pieces.size();
    const auto number = [&](std::size_t piece) {
        return piece < count ? Text::ParseInt(pieces[piece]).value_or(0) : 0;
    };

    CutsceneDropdown->SetValueSilently(number(1));
    UIManager::SHOW_ACTION_DISPLAY = CutsceneDropdown->Value() == ON;
    MusicDropdown->SetValueSilently(number(2));
    MapStyleDropdown->SetValueSilently(number(3));
    MapManager::MAP_STYLE = MapStyleDropdown->Value();
    if (count >= 5) {
        EndTurnConfirmDropdown->SetValueSilently(number(4));
        UIManager::END_TURN_CONFIRMATION = EndTurnConfirmDropdown->Value() == ON;
    }
    ShowLabelDropdown->SetValueSilently(number(5));
    if (count >= 6)
        MapManager::SHOW_LABELS = ShowLabelDropdown->Value() == ON;
    if (count >= 7)
        Log::Info("Set screen rotation to ", number(6));
    ScreenRotationDropdown->SetValueSilently(number(6));
    ScreenRotationManager::SetScreenRotationMode(ScreenRotationDropdown->Value());
    const bool complete = count >= 9; // the last value counts only with the bar behind it
    if (complete)
        Log::Info("Set AI battle reports to ", number(7));
    ShowAIBattleReportsDropdown->SetValueSilently(complete ? number(7) : 0);
    UIManager::SHOW_AI_BATTLE_REPORTS = ShowAIBattleReportsDropdown->Value() == ON;
    SetAudioOnOff();
}

void MenuManager::SaveOptions() {
    Log::Info("Saving options to ", Files::DataFolder().string());
    std::string text = "OPTIONS";
    for (const Dropdown *dropdown :
         {CutsceneDropdown, MusicDropdown, MapStyleDropdown, EndTurnConfirmDropdown, ShowLabelDropdown,
          ScreenRotationDropdown, ShowAIBattleReportsDropdown})
        text += "|" + std::to_string(dropdown->Value());
    if (!Files::WriteText(OptionsPath(), text + "|"))
        Log::Error("Can't write ", OptionsPath());
}

void MenuManager::SetAudioOnOff() {
    const int choice = MusicDropdown->Value();
    MusicManager::MusicEnabled = choice == ON;
    Sound::SetGlobalVolume(choice <= OFF ? 1 : 0);
    if (choice == ON) {
        MusicPlayer->Play();
        Log::Info("Turned music and sound ON");
    } else {
        MusicPlayer->Voice.Pause();
        if (choice == OFF)
            Log::Info("Turned music OFF, sound still ON");
        else
            Log::Info("Turned music OFF (dropdown value ", choice, ")");
    }
    SaveOptions();
}

void MenuManager::SetCutscenesOnOff() {
    UIManager::SHOW_ACTION_DISPLAY = CutsceneDropdown->Value() == ON;
    Log::Info("Turned Cutscenes ", UIManager::SHOW_ACTION_DISPLAY ? "ON" : "OFF");
    SaveOptions();
}

void MenuManager::SetMapStyle() {
    MapManager::MAP_STYLE = MapStyleDropdown->Value();
    SaveOptions();
}

void MenuManager::SetEndTurnConfirmation() {
    UIManager::END_TURN_CONFIRMATION = EndTurnConfirmDropdown->Value() != OFF;
    Log::Info(UIManager::END_TURN_CONFIRMATION ? "ENABLED" : "DISABLED", " end turn confirmation");
    SaveOptions();
}

void MenuManager::SetLabels() {
    MapManager::SHOW_LABELS = ShowLabelDropdown->Value() != OFF;
    Log::Info(MapManager::SHOW_LABELS ? "ENABLED" : "DISABLED", " map labels");
    SaveOptions();
}

void MenuManager::SetAIBattleReports() {
    UIManager::SHOW_AI_BATTLE_REPORTS = ShowAIBattleReportsDropdown->Value() != OFF;
    Log::Info(UIManager::SHOW_AI_BATTLE_REPORTS ? "SHOW" : "SKIP", " AI battle reports");
    SaveOptions();
}

void MenuManager::SetScreenRotation() {
    const int mode = ScreenRotationDropdown->Value();
    ScreenRotationManager::SetScreenRotationMode(mode);
    if (mode == ScreenRotationManager::SCREENROTATIONMODE_DYNAMIC)
        Log::Info("Screen mode set to AUTOROTATE");
    else if (mode == ScreenRotationManager::SCREENROTATIONMODE_PORTRAIT)
        Log::Info("Screen mode set to PORTRAIT");
    else if (mode == ScreenRotationManager::SCREENROTATIONMODE_LANDSCAPE)
        Log::Info("Screen mode set to LANDSCAPE");
    SaveOptions();
}

} // namespace quorvan
