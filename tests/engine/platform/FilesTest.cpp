#include "platform/Files.h"

#include "TemporaryFolder.h"

#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdlib>
#include <fstream>

using quorvan::Date;
using quorvan::Files;

class FilesTest : public testing::Test {
protected:
    void SetUp() override { Files::SetDataFolder(folder.Path()); }

    // The folder that a program finds which starts where the player's files lie below this one.
    static const std::filesystem::path &FolderBelow(const char *home) {
        const char *before = std::getenv("XDG_DATA_HOME");
        const std::string kept = before ? before : "";
        setenv("XDG_DATA_HOME", home, true);
        Files::SetDataFolder({});
        const std::filesystem::path &found = Files::DataFolder();
        before ? setenv("XDG_DATA_HOME", kept.c_str(), true) : unsetenv("XDG_DATA_HOME");
        return found;
    }

    quorvan::TemporaryFolder folder{"files"};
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

// Two games that end their turn at the same moment, and more.
TEST_F(FilesTest, SeveralProgramsSaveAtOnce) {
    std::vector<pid_t> programs;
    for (char name = 'a'; name < 'f'; ++name) {
        programs.push_back(fork());
        if (programs.back() != 0)
            continue;
        const std::string text(100000, name);
        int lost = 0;
        for (int save = 0; save < 40; ++save)
            lost += !Files::WriteText(folder / std::string(1, name), text) ||
                    Files::ReadText(folder / std::string(1, name)) != text;
        _exit(lost);
    }
    for (const pid_t program : programs) {
        int status = 0;
        waitpid(program, &status, 0);
        EXPECT_EQ(status, 0);
    }
    EXPECT_EQ(std::distance(std::filesystem::directory_iterator(folder.Path()), {}), 5);
}

TEST_F(FilesTest, TheNextStartTidiesUpAfterAProgramThatEndedWhileItSaved) {
    const std::filesystem::path own = FolderBelow(folder.Path().c_str());
    std::ofstream(own / ".quorvan-draft") << "half a ga";
    EXPECT_EQ(FolderBelow(folder.Path().c_str()), own);
    EXPECT_TRUE(std::filesystem::is_empty(own));
}

// It must not land wherever the program happens to have been started.
TEST_F(FilesTest, WithoutAFolderOfThePlayersNothingIsSaved) {
    std::ofstream(folder / "file") << "in the way";
    const std::filesystem::path none = FolderBelow((folder / "file").c_str());
    EXPECT_TRUE(none.is_absolute());
    EXPECT_FALSE(Files::WriteText(none / "game", "text"));
    EXPECT_FALSE(Files::WriteText(none.string() + "/game", "text"));
    EXPECT_TRUE(Files::List(none).empty());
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
