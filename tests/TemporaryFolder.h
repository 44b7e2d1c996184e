#pragma once

#include <filesystem>
#include <string>
#include <unistd.h>

namespace quorvan {

// A folder of this test program's own, empty at first and gone at the end. Several programs run side by side.
class TemporaryFolder {
public:
    explicit TemporaryFolder(const std::string &purpose)
        : path(std::filesystem::temp_directory_path() /
               ("quorvan-" + purpose + "-" + std::to_string(getpid()))) {
        std::filesystem::remove_all(path);
        std::filesystem::create_directories(path);
    }
    TemporaryFolder(const TemporaryFolder &) = delete;
    ~TemporaryFolder() { std::filesystem::remove_all(path); }

    const std::filesystem::path &Path() const { return path; }
    std::filesystem::path operator/(const std::string &name) const { return path / name; }

private:
    std::filesystem::path path;
};

} // namespace quorvan
