#include "FrontEnd/SharingService.h"

#include "platform/Files.h"
#include "platform/Utf8.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <sstream>

namespace quorvan {

namespace {

constexpr int CodeLength = 5;

// The service counts in UTF-16, where rare characters take two places.
int PlacesOf(char32_t character) {
    return character > 0xFFFF ? 2 : 1;
}

WebRequest Post(std::string_view path, std::string body) {
    return WebRequest::Post(SharingService::Address().append(path), std::move(body), "application/json");
}

} // namespace

std::string SharingService::Address() {
    std::istringstream lines(Files::ReadText(Files::AssetsFolder() / "sharing-service.txt").value_or(""));
    for (std::string line; std::getline(lines, line);) {
        const std::size_t end = line.find_last_not_of(" \t\r/");
        if (end != std::string::npos && !line.starts_with('#'))
            return line.substr(0, end + 1);
    }
    return "";
}

WebRequest SharingService::Submit(std::string mission) {
    return Post("/submitMissionFile", std::move(mission));
}

WebRequest SharingService::Fetch(const std::string &code) {
    using Json = nlohmann::json;
    const std::string name = Json(code).dump(-1, ' ', false, Json::error_handler_t::replace);
    return Post("/getMissionFile", "{ \"fileName\":" + name + ",\"Game\":\"Quorvan\"}");
}

bool SharingService::IsCode(std::string_view text) {
    int length = 0;
    for (std::size_t i = 0; i < text.size();)
        length += PlacesOf(Utf8::Next(text, i));
    return length == CodeLength && std::ranges::all_of(text, Files::IsLegalInName);
}

std::string SharingService::CodeIn(std::string_view reply) {
    std::size_t start = reply.size();
    int length = 0;
    while (start > 0 && length < CodeLength) {
        start = Utf8::Previous(reply, start);
        std::size_t next = start;
        length += PlacesOf(Utf8::Next(reply, next));
    }
    return length < CodeLength ? "" : std::string(reply.substr(start));
}

} // namespace quorvan
