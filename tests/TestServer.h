#pragma once

#include "TemporaryFolder.h"
#include "platform/WebRequest.h"

#include <gtest/gtest.h>

#include <arpa/inet.h>
#include <csignal>
#include <cstdlib>
#include <fcntl.h>
#include <string>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

namespace quorvan {

// A certificate for "localhost". Web requests trust it as long as it lives.
class TestCertificate {
public:
    TestCertificate() {
        const std::string command =
            "openssl req -x509 -newkey ec -pkeyopt ec_paramgen_curve:prime256v1 -nodes "
            "-subj /CN=localhost -addext subjectAltName=DNS:localhost -days 2 -keyout " +
            Key() + " -out " + File() + " 2>/dev/null";
        EXPECT_EQ(std::system(command.c_str()), 0);
        std::signal(SIGPIPE, SIG_IGN);
        WebRequest::TrustedCertificates = File();
    }
    TestCertificate(const TestCertificate &) = delete;
    ~TestCertificate() { WebRequest::TrustedCertificates.clear(); }

    std::string File() const { return folder / "cert.pem"; }
    std::string Key() const { return folder / "key.pem"; }

private:
    TemporaryFolder folder{"certificate"};
};

// A server on this machine that hears one request and says what the test wants.
class TestServer {
public:
    explicit TestServer(const TestCertificate &certificate) {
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
                   certificate.File().c_str(), "-key", certificate.Key().c_str(), "-ign_eof", nullptr);
            _exit(1);
        }
        close(toServer[0]);
        close(fromServer[1]);
        input = toServer[1];
        output = fromServer[0];
        HearUntil("ACCEPT");
        fcntl(output, F_SETFL, O_NONBLOCK);
    }

    ~TestServer() {
        kill(process, SIGKILL);
        waitpid(process, nullptr, 0);
        close(input);
        close(output);
    }

    std::string Address(const std::string &host = "localhost") const {
        return "https://" + host + ":" + std::to_string(port);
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

} // namespace quorvan
