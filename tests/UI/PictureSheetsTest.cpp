#include "GameComponents.h"
#include "GameScreen/UnitPictures.h"
#include "GroundForces/DivisionDictionary.h"
#include "Model/DivisionType.h"
#include "Model/Nations.h"
#include "TestPlayer.h"
#include "drawing/Picture.h"
#include "interface/Canvas.h"
#include "interface/Image.h"
#include "interface/LayoutRect.h"
#include "platform/Files.h"
#include "scene/Scene.h"

#include <gtest/gtest.h>

#include <map>
#include <set>
#include <sstream>

namespace quorvan {
namespace {

// Writes pictures with their names to build/screens/, large and as small as on a list or the map.
class PictureSheetsTest : public testing::Test {
protected:
    PictureSheetsTest() { RegisterGameComponents(); }

    void WriteSheet(const std::string &file, const std::vector<std::pair<std::string, std::string>> &entries,
                    int columns, Vector2 size) {
        const int rows = (static_cast<int>(entries.size()) + columns - 1) / columns;
        TestPlayer player(columns * static_cast<int>(size.x), rows * static_cast<int>(size.y));
        player.Open("../../tests/UI/picture-sheet");
        player.Find<Canvas>("Sheet")->ReferenceSize.y = static_cast<float>(rows) * size.y;
        const SceneObject *form = player.Find("Entry");
        for (size_t i = 0; i < entries.size(); ++i) {
            SceneObject *entry = form->Copy(form->Parent());
            const float left = static_cast<float>(i % static_cast<size_t>(columns)) * size.x;
            const float top = -static_cast<float>(i / static_cast<size_t>(columns)) * size.y;
            entry->Get<LayoutRect>()->SetOffsetMin({left, top - size.y});
            entry->Get<LayoutRect>()->SetOffsetMax({left + size.x, top});
            for (const char *part : {"Large", "Small"})
                entry->Child(part)->Get<Image>()->Picture = &Picture::Find(entries[i].first);
            entry->Child("Name")->Get<Label>()->SetText(entries[i].second);
            entry->SetActive(true);
        }
        player.Frames(2);
        player.TakePicture(file);
    }

    // The names of the parts in such a list.
    static std::vector<std::string> PartsOf(const std::string &sheet) {
        std::istringstream lines(
            Files::ReadText(Files::AssetsFolder() / "pictures" / (sheet + ".txt")).value_or(""));
        std::vector<std::string> parts;
        for (std::string line; std::getline(lines, line);)
            parts.push_back(line.substr(0, line.find(' ')));
        return parts;
    }
};

TEST_F(PictureSheetsTest, FlagsAndSymbols) {
    for (const auto &[sheet, columns, size] :
         {std::tuple{"flags", 8, Vector2(170, 92)}, {"symbols", 8, {170, 92}}}) {
        std::vector<std::pair<std::string, std::string>> entries;
        for (const std::string &part : PartsOf(sheet))
            entries.emplace_back(std::string(sheet) + "/" + part, part);
        WriteSheet(sheet, entries, columns, size);
    }
}

TEST_F(PictureSheetsTest, EveryKindOfDivisionHasACard) {
    std::map<int, std::string> names;
    for (const DivisionType &type : DivisionDictionary::DvnType)
        names.try_emplace(type.ImageIndex, Nations::GetNationality(type.Nationality) + " " + type.Name);
    std::vector<std::pair<std::string, std::string>> entries;
    for (int i = 0; i < UnitPictures::CARD_COUNT; ++i) {
        const std::string picture = "cards/" + std::to_string(i);
        EXPECT_TRUE(Picture::Exists(picture)) << picture;
        entries.emplace_back(picture, std::to_string(i) + " " + names[i]);
    }
    WriteSheet("cards", entries, 9, {200, 116});
}

// A scene that names a picture or sound which nobody has made would show grey boxes or stay silent.
TEST_F(PictureSheetsTest, ScenesNameOnlyWhatExists) {
    std::set<std::string> names;
    for (const auto &file : std::filesystem::directory_iterator(Files::AssetsFolder() / "scenes")) {
        std::istringstream text(Files::ReadText(file.path()).value_or(""));
        for (std::string part; std::getline(text, part, '"');)
            if (part.starts_with("symbols/") || part.starts_with("flags/") || part.starts_with("interface/"))
                names.insert(part);
    }
    EXPECT_GT(names.size(), 80u);
    for (const std::string &one : names)
        EXPECT_TRUE(Picture::Exists(one) || Files::Exists(Files::AssetsFolder() / "sounds" / (one + ".wav")))
            << one;
}

} // namespace
} // namespace quorvan
