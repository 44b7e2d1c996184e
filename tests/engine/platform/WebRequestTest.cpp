#include "TestServer.h"

#include <thread>

namespace quorvan {
namespace {

class WebRequestTest : public testing::Test {
protected:
    static void Finish(const WebRequest &request) {
        while (!request.IsDone())
            usleep(1000);
    }

    // Sends the body and answers once all of it has arrived.
    static WebRequest Exchange(TestServer &server, const std::string &body, const std::string &answer) {
        WebRequest request = WebRequest::Post(server.Address() + "/submit", body, "application/json");
        while (!request.IsDone() && server.Hear().find(body) == std::string::npos)
            usleep(1000);
        server.Say(answer);
        Finish(request);
        return request;
    }

    TestCertificate certificate;
};

TEST_F(WebRequestTest, SendsTheTextAsItIsAndReadsTheReply) {
    TestServer server(certificate);
    const std::string body = "{\"Name\":\"Żółw & 100%\"}";
    const WebRequest request = Exchange(server, body, "HTTP/1.1 200 OK\r\nContent-Length: 5\r\n\r\nA1b2C");
    EXPECT_EQ(request.Error(), "");
    EXPECT_EQ(request.Reply(), "A1b2C");
    EXPECT_NE(server.Hear().find("POST /submit HTTP/1.1"), std::string::npos);
    EXPECT_NE(server.Hear().find("Content-Type: application/json\r\n"), std::string::npos);
}

TEST_F(WebRequestTest, AnErrorStatusIsAnError) {
    TestServer server(certificate);
    const WebRequest request = Exchange(server, "{}", "HTTP/1.1 500 Oh\r\nContent-Length: 2\r\n\r\nno");
    EXPECT_EQ(request.Error(), "The server answers with error 500.");
}

TEST_F(WebRequestTest, AReplyIsNoLongerThanAMissionCanBe) {
    TestServer server(certificate);
    const std::string tooLong((size_t{8} << 20) + 1, 'x');
    const WebRequest request = WebRequest::Post(server.Address(), "{}", "text/plain");
    std::thread speaker([&] { server.Say("HTTP/1.1 200 OK\r\nContent-Length: 8388609\r\n\r\n" + tooLong); });
    Finish(request);
    speaker.join();
    EXPECT_EQ(request.Error(), "The server's reply is too long.");
}

TEST_F(WebRequestTest, TellsNothingToAServerItCannotTrust) {
    TestServer server(certificate);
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
    TestServer server(certificate);
    { const WebRequest request = WebRequest::Post(server.Address(), "{}", "text/plain"); }
    EXPECT_TRUE(WebRequest().IsDone());
}

} // namespace
} // namespace quorvan
