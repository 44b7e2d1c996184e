#pragma once

#include "TemporaryFolder.h"
#include "platform/WebRequest.h"

#include <gtest/gtest.h>

#include <csignal>
#include <cstdlib>
#include <fcntl.h>
#include <string>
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
            execlp("openssl", "openssl", "s_server", "-accept", "0", "-cert", certificate.File().c_str(),
                   "-key", certificate.Key().c_str(), "-ign_eof", nullptr);
            _exit(1);
        }
        close(toServer[0]);
        close(fromServer[1]);
        input = toServer[1];
        output = fromServer[0];
        HearUntil("ACCEPT ");
        HearUntil("\n"); // "ACCEPT [::]:45271": the port that was free
        port = std::atoi(heard.c_str() + heard.rfind(':') + 1);
        EXPECT_GT(port, 0) << heard;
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
    void HearUntil(const std::string &word) {
        char letter;
        while (!heard.ends_with(word) && read(output, &letter, 1) == 1)
            heard += letter;
    }

    int port = 0;
    pid_t process = 0;
    int input = -1;
    int output = -1;
    std::string heard;
};

} // namespace quorvan
