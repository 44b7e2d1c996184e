#pragma once

#include "scene/Component.h"

#include <string>
#include <vector>

namespace quorvan {

class AI;
class AircraftType;
class GameLogic;
class Image;
class Label;
class LocationManager;
class Picture;
class Squadron;
class UIManager;
class UnitManager;
class VehicleType;
class WarshipType;

// The window with intelligence reports, records, diplomacy and the encyclopedia. A page is written when it is
// opened; all share the heading and the body, and some have a panel of their own.
//     StatisticsWindowManager.cpp  turning pages, intelligence, diplomacy
//     UnitRecords.cpp              the best units of the war
//     Encyclopedia.cpp             the encyclopedia
class StatisticsWindowManager : public Component {
public:
    static constexpr int ENCYCLOPEDIA_AIRCRAFT = 0;
    static constexpr int ENCYCLOPEDIA_SHIPS = 1;
    static constexpr int ENCYCLOPEDIA_TANKS = 2;

    GameLogic *Game = nullptr;
    UIManager *ui = nullptr;
    UnitManager *uman = nullptr;
    LocationManager *lman = nullptr;
    AI *fai = nullptr; // commands the rest of the player's side
    Label *HeadingText = nullptr;
    Label *BodyText = nullptr;
    SceneObject *EncyclopediaObject = nullptr;
    Image *EncyclopediaImage = nullptr;
    Label *EncyclopediaText = nullptr;
    SceneObject *AIAssistantObject = nullptr;
    SceneObject *AICommsObject = nullptr; // a second text area
    Label *AICommsText = nullptr;
    SceneObject *AICommsButton = nullptr;
    std::vector<Image *> PageButtons;      // in the order of Page
    std::vector<Image *> CatalogueButtons; // in the order of the encyclopedia's modes
    int DisplayMode = ENCYCLOPEDIA_AIRCRAFT;
    int DisplayIndex = 0; // in the catalogue of the mode; -1 before the first entry

    void Describe(Fields &fields) override;
    void OnCreate() override { Initialise(); }
    void Initialise();

    void Open(); // at the page that has something to tell
    void ShowIntelligence();
    void ShowStatistics();
    void ShowDiplomacy();
    void ShowAIAssistant();
    void ShowAIComms(); // what the friendly computer thinks
    void ShowAgain();   // the open page, in another language
    static std::string DescribeSqn(const Squadron &s);

    // The encyclopedia shows the types that take part in the running game, on either side.
    void ShowEncyclopedia();
    void SetEncyclopediaMode(int m);
    void EncyclopediaNext() { Browse(1); }
    void EncyclopediaPrevious() { Browse(-1); }
    void UpdateDisplay();
    void ShowNullEncyclopedia();
    bool AircraftInUse(const AircraftType &a) const;
    bool ShipInUse(const WarshipType &s) const;
    bool TankInUse(const VehicleType &s) const;

private:
    void DeactivateAll();
    bool HasReports() const;
    enum Page { INTELLIGENCE, STATISTICS, DIPLOMACY, ENCYCLOPEDIA, ASSISTANT, WITHOUT_BUTTON };
    Page openPage = INTELLIGENCE;
    void OpenPage(Page page, std::string heading, std::string body);
    static void PressOne(const std::vector<Image *> &buttons, int open);
    void ShowSecondText(std::string text);
    std::string DateText() const;
    std::string Commander() const;
    std::string IndustryText() const;

    void Browse(int step);
    void ShowEntry(const Picture *picture, bool mirrored, std::string text);
    template <class Visitor>
    bool VisitArmour(const VehicleType &vehicle, Visitor visit) const;
    std::string TankUsers(const VehicleType &vehicle) const;
};

} // namespace quorvan
