#pragma once

#include <memory>
#include <string>

namespace quorvan {

/// A text sent to a server and its reply, fetched in the background. Destroying the request calls it off.
class WebRequest {
public:
    /// Only a server whose certificate and name are in order gets the text.
    static WebRequest Post(const std::string &address, std::string body, const std::string &contentType);

    WebRequest();
    ~WebRequest();
    WebRequest(WebRequest &&) noexcept;
    WebRequest &operator=(WebRequest &&) noexcept;

    bool IsDone() const;
    /// Once done: empty when all went well, else what went wrong.
    const std::string &Error() const;
    const std::string &Reply() const;

private:
    struct Exchange;

    std::shared_ptr<Exchange> exchange;
};

} // namespace quorvan
