#pragma once

#include "GameLogic/SmallMap.h"
#include "GameScreen/InfoWindowManager.h"
#include "GameScreen/StatisticsWindowManager.h"
#include "GameScreen/UIManager.h"
#include "interface/Image.h"
#include "interface/Label.h"

#include <string>

namespace quorvan {

// The small map with the texts of the game screen, but without the screen around them: no step of it runs.
class SmallScreen : public SmallMap {
    SceneObject *hidden = World.Add("Hidden", false);

public:
    UIManager &Screen = Part<UIManager>("UI");
    StatisticsWindowManager &Statistics = Part<StatisticsWindowManager>("Statistics");
    InfoWindowManager &Details = Part<InfoWindowManager>("Details");

    SmallScreen() {
        Screen.Game = Statistics.Game = Details.game = &game;
        Screen.UnitMan = Statistics.uman = &uman;
        Screen.LocMan = Statistics.lman = &lman;
        Statistics.ui = &Screen;
        Statistics.fai = &fai;
        for (Label **label :
             {&Screen.SelectedText, &Screen.AARText, &Screen.OverviewText, &Screen.InfoText,
              &Screen.GroundTabText, &Screen.AirTabText, &Screen.SeaTabText, &Statistics.HeadingText,
              &Statistics.BodyText, &Statistics.AICommsText, &Statistics.EncyclopediaText, &Details.UnitName,
              &Details.DivisionText, &Details.DivisionText2, &Details.SquadronText, &Details.TaskForceText})
            *label = &Part<Label>("Text");
    }

    template <class T>
    T &Part(const std::string &name) {
        return *hidden->AddChild(name)->Add<T>();
    }
};

} // namespace quorvan
