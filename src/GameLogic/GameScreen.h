#pragma once

#include "Model/BaseSelector.h"
#include "Model/OrderArrowEntity.h"
#include "TurnEngine/NewsEvent.h"
#include "platform/Vector.h"
#include "scene/Component.h"

#include <array>
#include <deque>
#include <string>
#include <string_view>
#include <vector>

namespace quorvan {

class Order;

// All that the rules know of the screen. The real one shows the map; a plain GameScreen shows nothing, and
// rules run on it just as well.
class GameScreen : public Component, public BaseSelector {
public:
    // Map options, kept for all scenes.
    static constexpr int MAP_FRONTLINE = 2;
    inline static int MAP_STYLE = 3;
    inline static bool SHOW_LABELS = true;
    inline static bool MissionEditorEnabled = false; // the scene runs the mission editor instead of a game
    inline static std::string MissionSaveFileString; // what the editor opens; empty for a new mission

    // The month's name in the selected language; "" outside 1 to 12.
    static std::string MonthNumberToText(int m);

    int Team = 1; // whose player is at the screen
    int OtherTeam = 0;
    int ActivePlayer = 0;               // that player's number
    int ReviewIndex = 0;                // the location whose battle is shown; below 0 on other pages
    std::array<bool, 2> RepeatOrders{}; // by player: his standing orders are given again every turn
    // Axis and Allied forces of players, then those of the computer on the player's side.
    std::array<Colour, 4> TeamColour{};
    // How a player left the screen. He finds the map and his selection so when he comes back to the game, or
    // when another has played meanwhile.
    struct View {
        Rect Land; // that he saw; empty for the whole theatre
        Location *Selected = nullptr;
        int Tab = 0;
    };
    std::array<View, 2> Views; // by player
    // What the map tells of the forces at a place.
    struct Forces {
        std::array<int, 2> Men{}; // by team
        std::array<int, 2> Squadrons{};
        std::array<int, 2> TaskForces{};
        std::array<int, 2> Supply{};    // the worst level of the team's divisions
        std::array<int, 2> Unknown{};   // 1 for a team that knows nothing of the other's here
        std::array<int, 3> Commanded{}; // 1 if the player at the screen leads any on land, in the air, at sea
    };
    std::vector<Forces> ForcesBefore;         // by place, as they were seen before the battles under review
    int TutorialIndex = 0;                    // the step that the tutorial has come to
    std::deque<NewsEvent> NewsQueue;          // shown one by one
    std::size_t NewsRead = 0;                 // items of it that are kept for the other player alone
    std::vector<OrderArrowEntity> OrderArrow; // the pool of arrows; a silent screen has none

    // Shows an order that has just been given. Only a march has a path, from place to place.
    virtual void DrawOrder(Order & /*o*/, const std::vector<Location *> & /*path*/) {}
    virtual void PostAlert(std::string_view /*Message*/) {}
    virtual void UpdateUnitIcons() {}
    void SelectBase(Location *) override {}

    // Where the map camera starts and returns to.
    virtual void SetMapCamera(const Vector3 & /*position*/, float /*zoom*/) {}
    // Called when there is no game to play after all.
    virtual void ReturnToMenu() {}
    // Takes the shading of the front line off the map.
    virtual void HideFrontLine() {}
};

} // namespace quorvan
