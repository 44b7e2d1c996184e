#pragma once

#include <memory>
#include <string>

namespace quorvan {

// A text sent to a server, and its reply. Nothing waits for it: whoever wants the reply asks once a frame
// whether it is done, which also moves the exchange on. Destroying the request calls it off.
class WebRequest {
public:
    // Only an https server whose certificate and name are in order gets the text.
    static WebRequest Post(const std::string &address, std::string body, const std::string &contentType);
    // A file of certificates to trust instead of the system's, where the system has none.
    inline static std::string TrustedCertificates;

    WebRequest();
    ~WebRequest();
    WebRequest(WebRequest &&) noexcept;
    WebRequest &operator=(WebRequest &&) noexcept;

    bool IsDone() const;
    // Once done: empty when all went well, else what went wrong, in words for the player.
    const std::string &Error() const;
    const std::string &Reply() const;

private:
    struct Exchange;

    std::unique_ptr<Exchange> exchange;
};

} // namespace quorvan
