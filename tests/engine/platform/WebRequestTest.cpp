#include "platform/WebRequest.h"

#include <gtest/gtest.h>

#include <arpa/inet.h>
#include <csignal>
#include <fcntl.h>
#include <filesystem>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

using quorvan::WebRequest;

namespace {

/// A server on this machine that hears one request and says what the test wants.
class Server {
public:
    explicit Server(const std::filesystem::path &folder) {
        port = FreePort();
        int toServer[2], fromServer[2];
        if (pipe(toServer) != 0 || pipe(fromServer) != 0)
            return;
        process = fork();
        if (process == 0) {
            dup2(toServer[0], 0);
            dup2(fromServer[1], 1);
            dup2(fromServer[1], 2);
            close(toServer[1]);
            close(fromServer[0]);
            execlp("openssl", "openssl", "s_server", "-accept", std::to_string(port).c_str(), "-cert",
                   (folder / "cert.pem").c_str(), "-key", (folder / "key.pem").c_str(), "-ign_eof", nullptr);
            _exit(1);
        }
        close(toServer[0]);
        close(fromServer[1]);
        input = toServer[1];
        output = fromServer[0];
        HearUntil("ACCEPT");
        fcntl(output, F_SETFL, O_NONBLOCK);
    }

    ~Server() {
        kill(process, SIGKILL);
        waitpid(process, nullptr, 0);
        close(input);
        close(output);
    }

    std::string Address(const std::string &host = "localhost") const {
        return "https://" + host + ":" + std::to_string(port) + "/submit";
    }

    void Say(const std::string &text) {
        EXPECT_EQ(write(input, text.data(), text.size()), static_cast<ssize_t>(text.size()));
    }

    const std::string &Hear() {
        char part[4096];
        for (ssize_t size; (size = read(output, part, sizeof part)) > 0;)
            heard.append(part, static_cast<size_t>(size));
        return heard;
    }

private:
    static int FreePort() {
        const int probe = socket(AF_INET, SOCK_STREAM, 0);
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof address;
        bind(probe, reinterpret_cast<sockaddr *>(&address), size);
        getsockname(probe, reinterpret_cast<sockaddr *>(&address), &size);
        close(probe);
        return ntohs(address.sin_port);
    }

    void HearUntil(const std::string &word) {
        char letter;
        while (heard.find(word) == std::string::npos && read(output, &letter, 1) == 1)
            heard += letter;
    }

    int port = 0;
    pid_t process = 0;
    int input = -1;
    int output = -1;
    std::string heard;
};

} // namespace

class WebRequestTest : public testing::Test {
protected:
    static void SetUpTestSuite() {
        folder = std::filesystem::temp_directory_path() / ("quorvan-web-" + std::to_string(getpid()));
        std::filesystem::create_directories(folder);
        const std::string command =
            "openssl req -x509 -newkey ec -pkeyopt ec_paramgen_curve:prime256v1 -nodes "
            "-subj /CN=localhost -addext subjectAltName=DNS:localhost -days 2 -keyout " +
            (folder / "key.pem").string() + " -out " + (folder / "cert.pem").string() + " 2>/dev/null";
        ASSERT_EQ(std::system(command.c_str()), 0);
        std::signal(SIGPIPE, SIG_IGN);
    }
    static void TearDownTestSuite() { std::filesystem::remove_all(folder); }
    void SetUp() override { WebRequest::TrustedCertificates = (folder / "cert.pem").string(); }
    void TearDown() override { WebRequest::TrustedCertificates.clear(); }

    static void Finish(const WebRequest &request) {
        while (!request.IsDone())
            usleep(1000);
    }

    /// Sends the body and answers once all of it has arrived.
    static WebRequest Exchange(Server &server, const std::string &body, const std::string &answer) {
        WebRequest request = WebRequest::Post(server.Address(), body, "application/json");
        while (!request.IsDone() && server.Hear().find(body) == std::string::npos)
            usleep(1000);
        server.Say(answer);
        Finish(request);
        return request;
    }

    inline static std::filesystem::path folder;
};

TEST_F(WebRequestTest, SendsTheTextAsItIsAndReadsTheReply) {
    Server server(folder);
    const std::string body = "{\"Name\":\"Żółw & 100%\"}";
    const WebRequest request = Exchange(server, body, "HTTP/1.1 200 OK\r\nContent-Length: 5\r\n\r\nA1b2C");
    EXPECT_EQ(request.Error(), "");
    EXPECT_EQ(request.Reply(), "A1b2C");
    EXPECT_NE(server.Hear().find("POST /submit HTTP/1.1"), std::string::npos);
    EXPECT_NE(server.Hear().find("Content-Type: application/json\r\n"), std::string::npos);
}

TEST_F(WebRequestTest, AnErrorStatusIsAnError) {
    Server server(folder);
    const WebRequest request = Exchange(server, "{}", "HTTP/1.1 500 Oh\r\nContent-Length: 2\r\n\r\nno");
    EXPECT_EQ(request.Error(), "The server answers with error 500.");
}

TEST_F(WebRequestTest, TellsNothingToAServerItCannotTrust) {
    Server server(folder);
    const WebRequest byNumber = WebRequest::Post(server.Address("127.0.0.1"), "secret", "text/plain");
    Finish(byNumber);
    EXPECT_NE(byNumber.Error(), "") << "the certificate is for another name";
    WebRequest::TrustedCertificates.clear();
    const WebRequest unknown = WebRequest::Post(server.Address(), "secret", "text/plain");
    Finish(unknown);
    EXPECT_NE(unknown.Error(), "") << "nobody vouches for the certificate";
    EXPECT_EQ(server.Hear().find("secret"), std::string::npos);
}

TEST_F(WebRequestTest, OnlyGoesToServersWithCertificates) {
    const WebRequest request = WebRequest::Post("http://localhost:1/submit", "secret", "text/plain");
    Finish(request);
    EXPECT_NE(request.Error().find("http"), std::string::npos) << request.Error();
}

TEST_F(WebRequestTest, CanBeCalledOff) {
    Server server(folder);
    { const WebRequest request = WebRequest::Post(server.Address(), "{}", "text/plain"); }
    EXPECT_TRUE(WebRequest().IsDone());
}
