#include "GameScreen/UnitPictures.h"
#include "GroundForces/DivisionDictionary.h"
#include "Model/DivisionType.h"
#include "Model/Nations.h"
#include "PictureSheet.h"
#include "drawing/Picture.h"
#include "platform/Files.h"

#include <gtest/gtest.h>

#include <map>
#include <set>
#include <sstream>

namespace quorvan {
namespace {

class PictureSheetsTest : public testing::Test {
protected:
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
        PictureSheet::Write(sheet, entries, columns, size);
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
    PictureSheet::Write("cards", entries, 9, {200, 116});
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
