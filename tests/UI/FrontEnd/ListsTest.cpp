#include "../ListCheck.h"
#include "LocalisationManager.h"
#include "MenuTest.h"

#include <utility>

namespace quorvan {
namespace {

TEST_F(MenuTest, EveryListShowsAllThatFits) {
    for (const int language :
         {LocalisationManager::LANGUAGE_ENGLISH, LocalisationManager::LANGUAGE_SPANISH}) {
        LocalisationManager::SELECTED_LANGUAGE = language;
        for (const auto &[width, height] : {std::pair{1280, 720}, {2400, 1080}, {1080, 2400}}) {
            height == 720 ? player.Resize(width, height) : player.TakePhone(width, height);
            OpenMenu();
            const std::string size = std::to_string(width) + "x" + std::to_string(height);
            for (const char *page : {"SandboxButton", "OptionsButton", "CampaignButton"}) {
                player.Tap(page);
                ListCheck(player, size);
                if (page != std::string("CampaignButton"))
                    player.Tap("Back");
            }
            Dropdown *campaigns = player.Find<Dropdown>("CampaignSelectDropdown");
            for (int i = 0; i < static_cast<int>(campaigns->Options().size()); ++i) {
                campaigns->Choose(i);
                player.Frames();
                ListCheck(player, size + " " + campaigns->ChosenText());
            }
            Window::DotsPerInch = 0;
            Window::SetSafeArea({});
        }
    }
    LocalisationManager::SELECTED_LANGUAGE = LocalisationManager::LANGUAGE_ENGLISH;
}

} // namespace
} // namespace quorvan
