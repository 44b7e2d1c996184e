#include "GameScreen/LogWindowManager.h"

#include "interface/Label.h"
#include "interface/ScrollView.h"
#include "scene/Fields.h"

namespace quorvan {

void LogWindowManager::Describe(Fields &fields) {
    fields("LogTitle", LogTitle);
    fields("LogText", LogText);
    fields("Scroller", Scroller);
}

void LogWindowManager::SetLog(std::string title, std::string log) {
    if (LogTitle)
        LogTitle->SetText(std::move(title));
    if (LogText)
        LogText->SetText(std::move(log));
}

void LogWindowManager::ResetPosition() {
    if (Scroller)
        Scroller->SetVerticalPosition(1);
}

} // namespace quorvan
