#include "MissionTest.h"
#include "TestServer.h"
#include "interface/TextField.h"
#include "platform/Clipboard.h"

#include <filesystem>

namespace quorvan {
namespace {

namespace fs = std::filesystem;

class SharingTest : public MissionTest {
protected:
    SharingTest() {
        for (const fs::directory_entry &entry : fs::directory_iterator(shipped))
            if (entry.path().filename() != "sharing-service.txt")
                fs::create_symlink(entry.path(), assets / entry.path().filename().string());
        Files::SetAssetsFolder(assets.Path());
        Clipboard::SetText("before");
    }
    ~SharingTest() override { Files::SetAssetsFolder(shipped); }

    void SetAddress(const std::string &address) const {
        Files::WriteText(assets / "sharing-service.txt", "# a comment\n" + address + "/\n");
    }

    // Waits for the request that the menu has just sent, and answers it.
    void Answer(TestServer &server, const std::string &body, const std::string &reply, int status = 200) {
        while (server.Hear().find(body) == std::string::npos)
            player.Frames();
        server.Say("HTTP/1.1 " + std::to_string(status) +
                   " Reply\r\nContent-Length: " + std::to_string(reply.size()) + "\r\n\r\n" + reply);
    }
    void WaitWhile(const std::string &label, const std::string &text) {
        while (player.Text(label) == text) {
            usleep(1000);
            player.Frames();
        }
    }

    void Download(const std::string &code) {
        player.Tap("OpenDownload");
        player.Frames();
        player.Find<TextField>("DownloadCode")->SetText(code);
        player.Tap("DownloadButton");
    }

    TestCertificate certificate;
    TemporaryFolder assets{"assets"};
    fs::path shipped = Files::AssetsFolder();
};

TEST_F(SharingTest, SendsAMissionAndCopiesItsCode) {
    const std::string mission = Mission("Bridge").ToText();
    Keep("a.qvm", mission);
    OpenMenu();
    OpenEditorPanel();
    player.Choose("MissionEditorDropdown", "Bridge");
    player.Tap("UploadButton");
    EXPECT_NE(player.Text("UploadText").find("assets/sharing-service.txt"), std::string::npos);

    struct Case {
        int Status;
        std::string Reply, Shown, Copied;
    };
    const std::vector<Case> cases{
        {500, "A1b2C", "The server answers with error 500.", "before"},
        {200, "full", "The server sent no code for this mission.", "before"},
        {200, "Your code: żółw7", "Your code: żółw7\n(copied to clipboard)", "żółw7"},
    };
    for (const Case &each : cases) {
        TestServer server(certificate);
        SetAddress(server.Address());
        player.Tap("UploadButton");
        EXPECT_EQ(player.Text("UploadText"), "Uploading...");
        Answer(server, mission, each.Reply, each.Status);
        WaitWhile("UploadText", "Uploading...");
        EXPECT_EQ(player.Text("UploadText"), each.Shown);
        EXPECT_EQ(Clipboard::Text(), each.Copied);
        EXPECT_NE(server.Hear().find("POST /submitMissionFile "), std::string::npos) << server.Hear();
    }
    player.Choose("MissionEditorDropdown", "Create New Campaign");
    player.Choose("MissionEditorDropdown", "Bridge");
    EXPECT_EQ(player.Text("UploadText"), "") << "the code of another mission";
}

TEST_F(SharingTest, FetchesAMissionAndPlaysIt) {
    Keep("a.qvm", Mission("Capitals").ToText());
    SaveFile older = Mission("Bridge");
    older.CustomMissionDescription = "An older one.";
    Keep("x.qvm", older.ToText());
    Keep("z.qvm", Mission("Zeeland").ToText());
    OpenMenu();
    player.Tap("CustomMissionsButton");
    player.Choose("CustomMissionDropdown", "Zeeland");
    TestServer server(certificate);
    SetAddress(server.Address());
    Download("A\"b2C");
    EXPECT_EQ(player.Text("DownloadResult"), "Downloading...");
    const std::string mission = Mission("Bridge").ToText();
    Answer(server, R"({ "fileName":"A\"b2C","Game":"Quorvan"})", mission);
    WaitWhile("DownloadResult", "Downloading...");
    EXPECT_NE(server.Hear().find("POST /getMissionFile "), std::string::npos);
    EXPECT_EQ(player.Text("DownloadResult"), "Successfully downloaded Bridge");
    EXPECT_EQ(Files::ReadText(Files::DataFolder() / "download_A\"b2C.qvm"), mission);
    EXPECT_FALSE(player.IsShown("DownloadButton"));

    player.Frames(16); // the second press of a double one on "Download" does not play it
    player.Tap("PlayDownloadedButton");
    EXPECT_FALSE(player.IsShown("DownloadPopup"));
    EXPECT_EQ(player.Text("CustomMissionDescription"), "Hold Bridge.");
}

TEST_F(SharingTest, ADownloadDoesNotMixUpTheListOnTheScreen) {
    Keep("z.qvm", Mission("Zeeland").ToText());
    OpenMenu();
    player.Tap("CustomMissionsButton");
    TestServer server(certificate);
    SetAddress(server.Address());
    Download("A1b2C");
    player.Tap("CloseDownload");
    Answer(server, "A1b2C", Mission("Bridge").ToText());
    WaitWhile("DownloadResult", "Downloading...");
    player.Choose("CustomMissionDropdown", "Zeeland");
    EXPECT_EQ(player.Text("CustomMissionDescription"), "Hold Zeeland.");
}

TEST_F(SharingTest, TheFirstMissionEndsTheWordThatThereIsNone) {
    OpenMenu();
    player.Tap("CustomMissionsButton");
    EXPECT_TRUE(player.IsShown("NoMissionsText"));
    TestServer server(certificate);
    SetAddress(server.Address());
    Download("A1b2C");
    Answer(server, "A1b2C", Mission("Bridge").ToText());
    WaitWhile("DownloadResult", "Downloading...");
    player.Tap("CloseDownload");
    EXPECT_FALSE(player.IsShown("NoMissionsText"));
}

TEST_F(SharingTest, KeepsNothingThatIsNoMission) {
    OpenMenu();
    player.Tap("CustomMissionsButton");
    const std::string kept = Mission("Bridge").ToText();
    Keep("download_A1b2C.qvm", kept);
    for (const std::string reply :
         {"", "<html>", R"({"error": "no such file"})", R"({"Locations": [{"Name")"}) {
        TestServer server(certificate);
        SetAddress(server.Address());
        Download("A1b2C");
        Answer(server, "A1b2C", reply);
        WaitWhile("DownloadResult", "Downloading...");
        EXPECT_EQ(player.Text("DownloadResult"), "Error: Unable to read file") << reply;
        EXPECT_TRUE(player.IsShown("DownloadButton")) << "to try it again";
        EXPECT_FALSE(player.IsShown("PlayDownloadedButton"));
        player.Tap("CloseDownload");
    }
    EXPECT_EQ(Files::ReadText(Files::DataFolder() / "download_A1b2C.qvm"), kept);
}

TEST_F(SharingTest, ChecksTheCodeBeforeItAsks) {
    OpenMenu();
    player.Tap("CustomMissionsButton");
    for (const std::string code : {"", "abcd", "abcdef", "../ab", "abc\U0001F600\U0001F600"}) {
        Download(code);
        EXPECT_EQ(player.Text("DownloadResult"), "Invalid code") << code;
        EXPECT_TRUE(player.IsShown("DownloadButton"));
        player.Tap("CloseDownload");
    }
    Download("żół7 ");
    EXPECT_NE(player.Text("DownloadResult").find("assets/sharing-service.txt"), std::string::npos);
    SetAddress("http://localhost:1");
    player.Tap("DownloadButton");
    WaitWhile("DownloadResult", "Downloading...");
    EXPECT_NE(player.Text("DownloadResult").find("http"), std::string::npos) << "only https will do";
}

} // namespace
} // namespace quorvan
