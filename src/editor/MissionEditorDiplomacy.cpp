#include "MissionEditor.h"

#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "interface/Dropdown.h"
#include "interface/SceneParts.h"

namespace quorvan {

void MissionEditor::ShowDiplomacyPopup() {
    ShowWindow(DiplomacyPopup, true);
    SetupNationDropdown(DiplomacyNationDropdown, true, true, true, true, EITHER_TEAM);
    SelectNationToEditDiplomacy();
    SetupDiplomacyList();
}

void MissionEditor::HideDiplomacyPopup() {
    ShowWindow(DiplomacyPopup, false);
}

void MissionEditor::SelectNationToEditDiplomacy() {
    const int nation = GetSelectedDropdownNation(DiplomacyNationDropdown);
    DiplomacyStatusDropdown->SetValue(Nations::DiplomaticStatus[static_cast<std::size_t>(nation)]);
}

void MissionEditor::SetDiplomacyLevel() {
    const int nation = GetSelectedDropdownNation(DiplomacyNationDropdown);
    Nations::DiplomaticStatus[static_cast<std::size_t>(nation)] = DiplomacyStatusDropdown->Value();
    SetupDiplomacyList();
}

// The nations that have units or land in the mission, by their status.
void MissionEditor::SetupDiplomacyList() {
    std::array<bool, Nations::NATION_COUNT> involved{};
    const auto involve = [&involved](int nation) {
        if (Nations::IsNation(nation))
            involved[static_cast<std::size_t>(nation)] = true;
    };
    const auto involveUnits = [&involve](const auto &units) {
        for (const auto *unit : units)
            if (unit)
                involve(unit->Nationality);
    };
    involveUnits(dvn);
    involveUnits(sqn);
    involveUnits(tf);
    for (const Location *place : location)
        if (IsIncluded(*place))
            involve(place->Nationality);

    std::string text = "Status:\n";
    for (int status = 0; status < Nations::DIPLOMACY_STATUS_COUNT; ++status) {
        std::string names;
        for (std::size_t nation = 0; nation < involved.size(); ++nation)
            if (involved[nation] && Nations::DiplomaticStatus[nation] == status)
                names += "    " + Nations::GetName(static_cast<int>(nation)) + "\n";
        if (!names.empty())
            text += GetDiplomacyDescription(status) + names + "\n";
    }
    Write(DiplomacyList, text);
}

std::string MissionEditor::GetDiplomacyDescription(int j) {
    return j == Nations::DIPLOMACY_NEUTRAL ? "Neutral\n" : j == Nations::DIPLOMACY_AT_WAR ? "At War\n" : "";
}

} // namespace quorvan
