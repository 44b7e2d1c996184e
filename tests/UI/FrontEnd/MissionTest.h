#pragma once

#include "MenuTest.h"
#include "Model/Nations.h"
#include "Model/Teams.h"
#include "TurnEngine/SaveFile.h"

namespace quorvan {

// The menu, with missions in its data folder.
class MissionTest : public MenuTest {
protected:
    static SaveFile Mission(const std::string &name) {
        SaveFile mission;
        mission.CustomMission = true;
        mission.CustomMissionName = name;
        mission.CustomMissionDescription = "Hold " + name + ".";
        mission.CampaignName = "Europe1942";
        mission.Date = "06/01/1941 00:00:00";
        mission.DateModified = "03/09/2024 21:05:07";
        mission.Locations.resize(2);
        mission.Locations[0].Nationality = Nations::BRITAIN;
        mission.Locations[0].Team = Teams::ALLIED;
        mission.Locations[1].Nationality = Nations::GENERIC;
        return mission;
    }
    static void Keep(const std::string &file, const std::string &text) {
        ASSERT_TRUE(Files::WriteText(Files::DataFolder() / file, text));
    }
    void OpenEditorPanel() {
        menu->ShowMissionEditorPanel();
        player.Frames();
    }
    static std::vector<std::string> OptionsOf(const Dropdown &list) {
        std::vector<std::string> texts;
        for (const Dropdown::Option &option : list.Options())
            texts.push_back(option.Text);
        return texts;
    }
};

} // namespace quorvan
