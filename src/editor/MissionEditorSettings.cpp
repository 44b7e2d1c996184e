#include "MissionEditor.h"

#include "Model/Location.h"
#include "Model/Utilities.h"
#include "TurnEngine/GameLogic.h"
#include "interface/Dropdown.h"
#include "interface/SceneParts.h"
#include "interface/Slider.h"
#include "platform/Log.h"
#include "platform/Random.h"
#include "platform/Text.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace quorvan {

namespace {

constexpr int FirstYearOfMonths = 1900; // month-number 1 is its January
constexpr int Warmest = 7;              // August, as an entry of the list of months

int CountOf(const Dropdown *list) {
    return static_cast<int>(list->Options().size());
}

} // namespace

void MissionEditor::SetupYearOptions(int minYear, int maxYear) {
    std::vector<Dropdown::Option> years;
    for (int year = minYear; year <= maxYear; ++year) {
        Log::Info("Added year ", year);
        years.push_back({std::to_string(year)});
    }
    YearDropdown->SetOptions(years);
    years.push_back({std::to_string(maxYear + 1)});
    VictoryYearDropdown->SetOptions(std::move(years));
    UpdateDate();
}

void MissionEditor::SetTurnLength() {
    Write(TurnLengthText, Utilities::CountStr(Text::ToInt(TurnLengthSlider->Value()), "day"));
}

int MissionEditor::VictoryDate() const {
    return Utilities::DateInt(VictoryMonthDropdown->Value() + 1, MinYear + VictoryYearDropdown->Value());
}

// Everything that follows from the month of the start. The mission ends a month later at the earliest.
void MissionEditor::UpdateDate() {
    const int year = Text::ParseInt(YearDropdown->ChosenText()).value_or(MinYear);
    DateInt = Utilities::DateInt(MonthDropdown->Value() + 1, year);
    GameLogic::DateStatic = DateInt;

    const int next = DateInt + 1, victory = VictoryDate();
    if (victory <= next) {
        VictoryMonthDropdown->SetValue(GetMonthDropdownValueFromDateInt(next, CountOf(VictoryMonthDropdown)));
        VictoryYearDropdown->SetValue(
            GetYearDropdownValueFromDateInt(next, MinYear, CountOf(VictoryYearDropdown)));
    }
    ArrivalDateSlider->SetRange(static_cast<float>(DateInt), static_cast<float>(std::max(next, victory)));
    SetupUnitDropdown();
    UpdateWeather();
}

// A taste of the season for the texts; the mission draws its own weather.
void MissionEditor::UpdateWeather() {
    const float everywhere = Random::Range(-3.0f, 3.0f);
    const float season =
        std::cos(static_cast<float>(MonthDropdown->Value() - Warmest) * std::numbers::pi_v<float> / 6);
    for (Location *place : location) {
        const float here = Random::Range(-2.0f, 2.0f);
        place->Temperature =
            everywhere + (place->AverageTemperature + season * place->TemperatureRange + here);
        place->WeatherQuality = season * 10 + place->AverageWeatherQuality + Random::Range(-35.0f, 35.0f);
        place->SnowCovered = place->Temperature < 0.5f;
    }
}

int MissionEditor::GetMonthDropdownValueFromDateInt(int d, int itemCount) {
    return std::min((d - 1) % 12, itemCount - 1);
}

int MissionEditor::GetYearDropdownValueFromDateInt(int d, int minYear, int itemCount) {
    return std::min((d - 1) / 12 - minYear + FirstYearOfMonths, itemCount - 1);
}

void MissionEditor::ClickYear() {
    Log::Info("Clicked year (", YearClicks, ")");
    ++YearClicks;
}

} // namespace quorvan
