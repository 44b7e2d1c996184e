#pragma once

#include "scene/Component.h"
#include "scene/Event.h"

#include <array>
#include <string>
#include <vector>

namespace quorvan {

class Label;

// The game's interface texts in all its languages, and the language in use. The component fills the table
// when its scene is created and writes the captions of the labels that show one of the texts.
class LocalisationManager : public Component {
public:
    static constexpr int LANGUAGE_ENGLISH = 0;
    static constexpr int LANGUAGE_SPANISH = 1;
    static constexpr int LANGUAGE_COUNT = 2;

    enum TextId {
        TEXT_OBJECTIVES,
        TEXT_END_TURN,
        TEXT_OVERVIEW,
        TEXT_EXIT_TO_MENU,
        TEXT_INFO,
        TEXT_GROUND,
        TEXT_AIR,
        TEXT_SEA,
        TEXT_BASE_SIZE,
        TEXT_DAMAGED,
        TEXT_MEN,
        TEXT_MAN,
        TEXT_TANKS,
        TEXT_TANK,
        TEXT_GUN,
        TEXT_GUNS,
        TEXT_EXPERIENCE,
        TEXT_ENTRENCHMENT,
        TEXT_MORALE,
        TEXT_MORALE_LC,
        TEXT_CONTROLLED_BY,
        TEXT_ABOARD,
        TEXT_SHIPS,
        TEXT_AIRCRAFT,
        TEXT_MOVE,
        TEXT_CAP,
        TEXT_LAND_STRIKE,
        TEXT_NAVAL_STRIKE,
        TEXT_RECON,
        TEXT_STRATEGIC_BOMBING,
        TEXT_REBASE,
        TEXT_BOMBARD,
        TEXT_SPLIT,
        TEXT_MERGE,
        TEXT_MOVE__SEA,
        TEXT_PARADROP,
        TEXT_SEA_TRANSPORT,
        TEXT_ALLIES,
        TEXT_ALLIES__ADJ,
        TEXT_AXIS,
        TEXT_AXIS__ADJ,
        TEXT_TOTAL_ALLIED_CASUALTIES,
        TEXT_TOTAL_AXIS_CASUALTIES,
        TEXT_ALLIED_CASUALTIES_AND_LOSSES,
        TEXT_AXIS_CASUALTIES_AND_LOSSES,
        TEXT_ALLIED_VICTORY,
        TEXT_AXIS_VICTORY,
        TEXT_ALLIES_NEED_TO,
        TEXT_AXIS_NEED_TO,
        TEXT_CAPTURE,
        TEXT_AND,
        TEXT_OR,
        TEXT_PLUS,
        TEXT_AT_LEAST,
        TEXT_OF,
        TEXT_SURVIVE_UNTIL,
        TEXT_CAUSE,
        TEXT_BY,
        TEXT_CURRENT_INDUSTRIAL_CAPACITY,
        TEXT_LOCAL_TERRAIN,
        TEXT_SNOW_COVERED,
        TEXT_WEATHER,
        TEXT_CLEAR,
        TEXT_SCATTERED_CLOUDS,
        TEXT_BROKEN_CLOUDS,
        TEXT_OVERCAST,
        TEXT_RAINING,
        TEXT_SNOWING,
        TEXT_THUNDERSTORM,
        TEXT_BLIZZARD,
        TEXT_TERRIBLE,
        TEXT_VERY_LOW,
        TEXT_LOW,
        TEXT_AVERAGE,
        TEXT_HIGH,
        TEXT_VERY_HIGH,
        TEXT_EXCELLENT,
        TEXT_MODERATE,
        TEXT_MERCHANT_CONVOY_FREQUENCY,
        TEXT_FORCES_PRESENT,
        TEXT_NONE,
        TEXT_GAME_SAVED,
        TEXT_SANDOX_VICTORY_CONDITION,
        TEXT_CANCEL,
        TEXT_CANCEL_2,
        TEXT_END_TURN_QUERY,
        TEXT_FIGHTER,
        TEXT_FIGHTER_BOMBER,
        TEXT_DIVE_BOMBER,
        TEXT_TORPEDO_BOMBER,
        TEXT_LEVEL_BOMBER,
        TEXT_ALLIED_FORCES,
        TEXT_AXIS_FORCES,
        TEXT_CHINESE_SKIRMISH,
        TEXT_ATTACK,
        TEXT_UNIT_RETREATS,
        TEXT_UNITS_RETREAT,
        TEXT_ALLIED_FLEET,
        TEXT_AXIS_FLEET,
        TEXT_ENGAGES,
        TEXT_ALLIED_SUBMARINES,
        TEXT_AXIS_SUBMARINES,
        TEXT_IN,
        TEXT_BOMBARDS,
        TEXT_ALLIED_MERCHANT_CONVOYS,
        TEXT_AXIS_MERCHANT_CONVOYS,
        TEXT_ALLIED_REINFORCEMENTS,
        TEXT_AXIS_REINFORCEMENTS,
        TEXT_ALLIED_AIRCRAFT,
        TEXT_AXIS_AIRCRAFT,
        TEXT_RETREATING,
        TEXT_DEPARTING,
        TEXT_MOVE_TO,
        TEXT_CONVOY_ATTACK,
        TEXT_JANUARY,
        TEXT_FEBRUARY,
        TEXT_MARCH,
        TEXT_APRIL,
        TEXT_MAY,
        TEXT_JUNE,
        TEXT_JULY,
        TEXT_AUGUST,
        TEXT_SEPTEMBER,
        TEXT_OCTOBER,
        TEXT_NOVEMBER,
        TEXT_DECEMBER,
        TEXT_MORE,
        TEXT_ALLIED_CASUALTIES,
        TEXT_AXIS_CASUALTIES,
        TEXT_DAMAGE_ALLIED_INDUSTRY,
        TEXT_DAMAGE_AXIS_INDUSTRY,
        TEXT_AIRCRAFT__C,
        TEXT_AIR_CREW,
        TEXT_WARSHIPS,
        TEXT_SAILORS,
        TEXT_SOLDIERS,
        TEXT_COUNT
    };

    using Row = std::array<std::string, LANGUAGE_COUNT>;

    inline static int SELECTED_LANGUAGE = LANGUAGE_ENGLISH;
    inline static std::string culture;             // for dates: "en-US" or "es-ES"
    inline static std::vector<Row> contents{1000}; // by text id; empty until a scene fills it

    std::vector<Ref<Label>> texts; // by text id: the label that shows the text, or nothing

    // Labels whose text names a caption in braces, as in "Press {End Turn}": the player reads it in his
    // language.
    std::vector<Ref<Label>> sentences;

    // The text in the selected language; "???" for an id that the table does not have.
    static const std::string &GetString(int Type);

    // Fills the table and writes the captions in the selected language.
    void SetLanguage();
    Event LanguageSet; // for whoever writes texts himself

    void OnCreate() override;
    void OnFrame() override;
    void Describe(Fields &fields) override;

private:
    static std::string WithCaptions(std::string sentence);

    std::vector<std::string> wordings; // of the sentences, with their braces
};

} // namespace quorvan
