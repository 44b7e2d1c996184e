#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "TurnEngine/GameLogic.h"
#include "TurnEngine/VictoryCondition.h"
#include "platform/Random.h"

#include <cmath>
#include <numbers>

namespace quorvan {

void GameLogic::UpdateWeather() {
    // 1 at the height of summer, -1 in the depth of winter.
    const float months = static_cast<float>(date.DayOfYear()) / 365 * 12;
    const float season = std::cos((months - 7) * std::numbers::pi_v<float> / 6);
    const float everywhere = Random::Range(-3.0f, 3.0f);
    for (Location *location : lman->location) {
        location->Temperature = everywhere +
                                (location->AverageTemperature + season * location->TemperatureRange +
                                 Random::Range(-2.0f, 2.0f)) +
                                victory->TemperatureOffset;
        location->WeatherQuality =
            season * 10 + location->AverageWeatherQuality + Random::Range(-35.0f, 35.0f);
        location->SnowCovered = location->Temperature < 0.5f;
    }
}

} // namespace quorvan
