#include "platform/WebRequest.h"

#include "platform/Window.h"

#include <curl/curl.h>
#include <fmt/format.h>

namespace quorvan {

namespace {

constexpr size_t LONGEST_REPLY = size_t{8} << 20; // a mission with every unit has less

} // namespace

struct WebRequest::Exchange {
    CURLM *Session = nullptr;
    CURL *Handle = nullptr;
    curl_slist *Headers = nullptr;
    char Details[CURL_ERROR_SIZE] = "";
    std::string Body;
    std::string Reply;
    std::string Error;
    bool Done = false;

    ~Exchange() { Release(); }

    void Release() {
        if (Session && Handle)
            curl_multi_remove_handle(Session, Handle);
        curl_easy_cleanup(Handle);
        curl_multi_cleanup(Session);
        curl_slist_free_all(Headers);
        Session = nullptr;
        Handle = nullptr;
        Headers = nullptr;
    }

    void Fail(std::string error) {
        Error = std::move(error);
        Done = true;
    }

    static size_t Receive(const char *data, size_t size, size_t count, void *exchange) {
        std::string &reply = static_cast<Exchange *>(exchange)->Reply;
        if (reply.size() + size * count > LONGEST_REPLY)
            return 0;
        reply.append(data, size * count);
        return size * count;
    }

    void Begin(const std::string &address, const std::string &contentType) {
        Session = curl_multi_init();
        Handle = curl_easy_init();
        if (!Session || !Handle)
            return Fail("The network can't be used.");
        Headers = curl_slist_append(Headers, ("Content-Type: " + contentType).c_str());
        // Long texts are sent at once, without asking the server first.
        Headers = curl_slist_append(Headers, "Expect:");
        curl_easy_setopt(Handle, CURLOPT_URL, address.c_str());
        curl_easy_setopt(Handle, CURLOPT_PROTOCOLS_STR, "https");
        curl_easy_setopt(Handle, CURLOPT_SSL_VERIFYPEER, 1L);
        curl_easy_setopt(Handle, CURLOPT_SSL_VERIFYHOST, 2L);
        if (!TrustedCertificates.empty())
            curl_easy_setopt(Handle, CURLOPT_CAINFO, TrustedCertificates.c_str());
        curl_easy_setopt(Handle, CURLOPT_HTTPHEADER, Headers);
        curl_easy_setopt(Handle, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(Body.size()));
        curl_easy_setopt(Handle, CURLOPT_POSTFIELDS, Body.data());
        curl_easy_setopt(Handle, CURLOPT_WRITEFUNCTION, &Receive);
        curl_easy_setopt(Handle, CURLOPT_WRITEDATA, this);
        curl_easy_setopt(Handle, CURLOPT_ERRORBUFFER, Details);
        curl_easy_setopt(Handle, CURLOPT_NOSIGNAL, 1L);
        curl_multi_add_handle(Session, Handle);
        Continue();
    }

    void Continue() {
        int running = 0;
        if (Done)
            return;
        Window::StayAwake(); // it moves on only while it is asked
        if (const CURLMcode code = curl_multi_perform(Session, &running); code != CURLM_OK)
            return Fail(curl_multi_strerror(code));
        int waiting = 0;
        while (const CURLMsg *message = curl_multi_info_read(Session, &waiting))
            if (message->msg == CURLMSG_DONE)
                return Finish(message->data.result);
    }

    void Finish(CURLcode result) {
        long status = 0;
        curl_easy_getinfo(Handle, CURLINFO_RESPONSE_CODE, &status);
        if (result == CURLE_WRITE_ERROR)
            Error = "The server's reply is too long.";
        else if (result != CURLE_OK)
            Error = *Details ? Details : curl_easy_strerror(result);
        else if (status < 200 || status >= 300)
            Error = fmt::format("The server answers with error {}.", status);
        Done = true;
        Release();
    }
};

WebRequest::WebRequest() = default;

WebRequest::~WebRequest() = default;

WebRequest::WebRequest(WebRequest &&) noexcept = default;

WebRequest &WebRequest::operator=(WebRequest &&) noexcept = default;

WebRequest WebRequest::Post(const std::string &address, std::string body, const std::string &contentType) {
    static const CURLcode started = curl_global_init(CURL_GLOBAL_DEFAULT);
    WebRequest request;
    request.exchange = std::make_unique<Exchange>();
    request.exchange->Body = std::move(body);
    if (started == CURLE_OK)
        request.exchange->Begin(address, contentType);
    else
        request.exchange->Fail(curl_easy_strerror(started));
    return request;
}

bool WebRequest::IsDone() const {
    if (exchange)
        exchange->Continue();
    return !exchange || exchange->Done;
}

const std::string &WebRequest::Error() const {
    static const std::string none;
    return exchange ? exchange->Error : none;
}

const std::string &WebRequest::Reply() const {
    static const std::string none;
    return exchange ? exchange->Reply : none;
}

} // namespace quorvan
