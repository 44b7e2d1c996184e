#pragma once

#include <fmt/format.h>

#include <iterator>
#include <string>
#include <vector>

namespace quorvan {

// The diagnostic log. Give the parts of a line one by one, `Log::Info("Turn ", turn)`: they are only put
// together while the log is on.
class Log {
public:
    inline static bool Enabled = true;

    template <class... Parts>
    static void Info(const Parts &...parts) {
        if (Enabled)
            Write("Info: ", parts...);
    }
    template <class... Parts>
    static void Warning(const Parts &...parts) {
        if (Enabled)
            Write("Warning: ", parts...);
    }
    template <class... Parts>
    static void Error(const Parts &...parts) {
        if (Enabled)
            Write("Error: ", parts...);
    }

    // The latest lines, each with its level in front ("Warning: Bad date format "), for tests to read.
    static const std::vector<std::string> &Lines();
    static void Clear();

private:
    template <class... Parts>
    static void Write(const Parts &...parts) {
        std::string line;
        (fmt::format_to(std::back_inserter(line), "{}", parts), ...);
        Add(std::move(line));
    }
    static void Add(std::string line);
};

} // namespace quorvan
