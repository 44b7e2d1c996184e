#include "platform/Log.h"

#include <cstdio>

namespace quorvan {

namespace {

constexpr size_t MAX_LINES = 10000;

std::vector<std::string> &Kept() {
    static std::vector<std::string> lines;
    return lines;
}

} // namespace

const std::vector<std::string> &Log::Lines() {
    return Kept();
}

void Log::Clear() {
    Kept().clear();
}

void Log::Add(std::string line) {
    std::fprintf(stderr, "%s\n", line.c_str());
    auto &lines = Kept();
    if (lines.size() >= MAX_LINES)
        lines.erase(lines.begin(), lines.begin() + MAX_LINES / 2);
    lines.push_back(std::move(line));
}

} // namespace quorvan
