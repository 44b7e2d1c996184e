#include "TestPlayer.h"
#include "platform/Files.h"
#include "platform/Log.h"
#include "scene/Stage.h"

#include <gtest/gtest.h>

namespace quorvan {
namespace {

class SceneLoaderTest : public testing::Test {
protected:
    SceneLoaderTest() { Files::SetAssetsFolder(folder.Path()); }
    ~SceneLoaderTest() override { Files::SetAssetsFolder(shipped); }

    const std::filesystem::path shipped = Files::AssetsFolder();
    TemporaryFolder folder{"scenes"};
    TestPlayer player;
};

// A black window or a crash would tell nobody what is wrong with the installation.
TEST_F(SceneLoaderTest, AFileThatCantBeReadEndsTheGameWithItsName) {
    std::filesystem::create_directories(folder / "scenes");
    const std::string including = R"([{"name": "Menu", "include": "panel.json"}])";
    struct Case {
        std::string Menu, Panel, Broken;
    };
    for (const Case &c : {Case{"", "", "menu.json"},
                          {including, "", "panel.json"},
                          {including, "[{", "panel.json"},
                          {including, R"([{"name": 5}])", "panel.json"},
                          {including, R"([{"name": "A", "Label": {"Tint": 5}}])", "panel.json"},
                          {including, R"([{"name": "A", "Button": {"Clicked": [5]}}])", "panel.json"}}) {
        SCOPED_TRACE(c.Panel);
        for (const auto &[name, text] : {std::pair{"menu.json", c.Menu}, {"panel.json", c.Panel}})
            text.empty() ? Files::Delete(folder / "scenes" / name)
                         : Files::WriteText(folder / "scenes" / name, text);
        Log::Clear();
        Stage::Load("menu");
        EXPECT_FALSE(Stage::Run());
        ASSERT_EQ(Log::Lines().size(), 1U);
        EXPECT_TRUE(Log::Lines()[0].starts_with("Error: Scene file " + c.Broken + ": ")) << Log::Lines()[0];
        Stage::Close();
    }
}

} // namespace
} // namespace quorvan
