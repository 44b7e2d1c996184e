#include "GameScreen/DivisionMenuItem.h"

#include "Model/Division.h"
#include "Model/Utilities.h"
#include "platform/Text.h"

namespace quorvan {

namespace {

std::string Exactly(const Division &d) {
    std::string text = Text::N0(d.Strength) + " men";
    if (d.Armour > 0)
        text += ", " + Utilities::CountStr(d.Armour, "tank");
    if (d.Guns > 0)
        text += ", " + Utilities::CountStr(d.Guns, "gun");
    return d.Morale <= 25 ? text + " (morale low)" : text;
}

std::string Band(int count, const std::string &what) {
    for (const int limit : {50, 20, 10})
        if (count > limit)
            return ", " + Text::Plain(limit) + "+ " + what;
    return "";
}

std::string Roughly(const Division &d) {
    const std::string men = d.Strength > 10000   ? "10,000+ men"
                            : d.Strength > 5000  ? "5,000+ men"
                            : d.Strength <= 1000 ? "<1,000 men"
                                                 : "1,000+ men";
    return men + Band(d.Armour, "tanks") + Band(d.Guns, "guns");
}

} // namespace

void DivisionMenuItem::SetDivision(Division *newDvn, float intel, int Team) {
    dvn = newDvn;
    std::string text = "Unknown unit";
    if (intel > Utilities::SCANT_INTEL)
        text = dvn->Name + "\n" +
               (intel > Utilities::EXACT_INTEL   ? Exactly(*dvn)
                : intel > Utilities::ROUGH_INTEL ? Roughly(*dvn)
                                                 : "Unknown strength");
    ShowUnit(*dvn, std::move(text), Team);
}

} // namespace quorvan
