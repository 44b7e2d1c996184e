#include "platform/Files.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <fstream>

using quorvan::Date;
using quorvan::Files;

class FilesTest : public testing::Test {
protected:
    void SetUp() override {
        Files::SetDataFolder(std::filesystem::temp_directory_path() /
                             ("quorvan-files-" + std::to_string(getpid())));
    }
    void TearDown() override { std::filesystem::remove_all(Files::DataFolder()); }
};

TEST_F(FilesTest, ReplacesAWholeFileAndLeavesNoDraft) {
    const auto file = Files::DataFolder() / (std::string(250, 'n') + ".qvm");
    ASSERT_TRUE(Files::WriteText(file, "a long first text"));
    ASSERT_TRUE(Files::WriteText(file, "ő\r\n"));
    EXPECT_EQ(Files::ReadText(file), "ő\r\n");
    EXPECT_EQ(Files::List(Files::DataFolder()), std::vector{file});
    EXPECT_LE(Date::Now().DaysSince(Files::CreationTime(file).value()), 1);
    EXPECT_TRUE(Files::Delete(file));
    EXPECT_FALSE(Files::Exists(file));
}

TEST_F(FilesTest, AFailedWriteKeepsTheOldFile) {
    // A folder in the place of the file can't be replaced, even by the administrator.
    const auto taken = Files::DataFolder() / "taken";
    std::filesystem::create_directories(taken / "inner");
    EXPECT_FALSE(Files::WriteText(taken, "text"));
    EXPECT_TRUE(Files::Exists(taken / "inner"));
    EXPECT_TRUE(Files::List(Files::DataFolder()).empty());
    EXPECT_FALSE(Files::WriteText(Files::DataFolder() / "nowhere" / "file", "text"));
}

TEST_F(FilesTest, WhatIsMissingReadsAsNothing) {
    EXPECT_FALSE(Files::ReadText(Files::DataFolder() / "missing"));
    EXPECT_FALSE(Files::ReadText(Files::DataFolder()));
    EXPECT_FALSE(Files::CreationTime(Files::DataFolder() / "missing"));
    EXPECT_TRUE(Files::List(Files::DataFolder() / "missing").empty());
}

TEST_F(FilesTest, DropsTheMarkThatSomeEditorsPutInFront) {
    const auto file = Files::DataFolder() / "marked";
    std::ofstream(file) << "\xEF\xBB\xBF{}";
    EXPECT_EQ(Files::ReadText(file), "{}");
}

TEST_F(FilesTest, NamesCannotLeaveTheirFolder) {
    EXPECT_EQ(Files::LegalName("../../etc/Día 1"), ".._.._etc_Día 1");
}
