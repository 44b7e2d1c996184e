#include "platform/Files.h"

#include "platform/Log.h"

#include <SDL.h>
#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <fstream>

namespace quorvan {

namespace fs = std::filesystem;

namespace {

// A short name of its own: the file's may already be as long as a name can be.
constexpr std::string_view Draft = ".quorvan-draft";
// Where the machine offers no folder for the player's files. Nothing can be read or written below it.
constexpr std::string_view NoFolder = "/dev/null/nowhere";

fs::path dataFolder;
fs::path assetsFolder;

fs::path Owned(char *path) {
    const fs::path copy = path ? path : "";
    SDL_free(path);
    return copy;
}

// Several programs may save at the same moment, and all write the folder's one draft. A program that ends
// lets go of the folder, however it ends.
class FolderLock {
public:
    explicit FolderLock(const fs::path &folder)
        : handle(open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC)) {
        while (flock(handle, LOCK_EX) != 0 && errno == EINTR)
            ;
    }
    FolderLock(const FolderLock &) = delete;
    ~FolderLock() { close(handle); }

private:
    int handle;
};

bool WriteAll(int file, std::string_view text) {
    while (!text.empty()) {
        const ssize_t written = write(file, text.data(), text.size());
        if (written < 0 && errno == EINTR)
            continue;
        if (written <= 0)
            return false;
        text.remove_prefix(static_cast<size_t>(written));
    }
    return fsync(file) == 0;
}

} // namespace

const fs::path &Files::DataFolder() {
    if (dataFolder.empty()) {
        dataFolder = Owned(SDL_GetPrefPath("", "Quorvan"));
        if (dataFolder.empty()) {
            Log::Error("Nothing can be saved: ", SDL_GetError());
            dataFolder = NoFolder;
        }
        const FolderLock lock(dataFolder);
        Delete(dataFolder / Draft); // of a program that ended while it saved
    }
    return dataFolder;
}

void Files::SetDataFolder(fs::path folder) {
    std::error_code error;
    fs::create_directories(folder, error);
    dataFolder = std::move(folder);
}

const fs::path &Files::AssetsFolder() {
    if (!assetsFolder.empty())
        return assetsFolder;
    // Beside the program once it is installed, else where it was built.
    assetsFolder = Owned(SDL_GetBasePath()) / "assets";
    if (!Exists(assetsFolder))
        assetsFolder = QUORVAN_ASSETS;
    return assetsFolder;
}

void Files::SetAssetsFolder(fs::path folder) {
    assetsFolder = std::move(folder);
}

std::optional<std::string> Files::ReadText(const fs::path &file) {
    std::error_code error;
    if (!fs::is_regular_file(file, error))
        return {};
    std::ifstream stream(file, std::ios::binary);
    if (!stream)
        return {};
    const auto size = fs::file_size(file, error);
    if (error)
        return {};
    std::string text(size, '\0'); // read at once: a saved game weighs megabytes
    if (!stream.read(text.data(), static_cast<std::streamsize>(size)))
        return {};
    if (text.starts_with("\xEF\xBB\xBF"))
        text.erase(0, 3);
    return text;
}

bool Files::WriteText(const fs::path &file, std::string_view text) {
    return WriteTextIf(file, text, [] { return true; });
}

bool Files::WriteTextIf(const fs::path &file, std::string_view text, const std::function<bool()> &mayWrite) {
    const FolderLock lock(file.parent_path());
    if (!mayWrite())
        return false;
    const fs::path draft = file.parent_path() / Draft;
    const int handle = open(draft.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0644);
    if (handle < 0)
        return false;
    const bool written = WriteAll(handle, text);
    if (close(handle) == 0 && written && Rename(draft, file))
        return true;
    Delete(draft);
    return false;
}

bool Files::Exists(const fs::path &file) {
    std::error_code error;
    return fs::exists(file, error);
}

bool Files::Delete(const fs::path &file) {
    std::error_code error;
    fs::remove(file, error);
    return !error;
}

bool Files::Rename(const fs::path &from, const fs::path &to) {
    std::error_code error;
    fs::rename(from, to, error);
    return !error;
}

std::optional<Date> Files::CreationTime(const fs::path &file) {
    struct statx status {};
    if (statx(AT_FDCWD, file.c_str(), 0, STATX_BTIME | STATX_MTIME, &status) != 0)
        return {};
    const bool known = status.stx_mask & STATX_BTIME;
    return Date::FromSystemTime(known ? status.stx_btime.tv_sec : status.stx_mtime.tv_sec);
}

std::vector<fs::path> Files::List(const fs::path &folder) {
    std::vector<fs::path> files;
    std::error_code error;
    for (fs::directory_iterator entry(folder, error), end; !error && entry != end; entry.increment(error)) {
        std::error_code unreadable;
        if (entry->is_regular_file(unreadable))
            files.push_back(entry->path());
    }
    std::sort(files.begin(), files.end());
    return files;
}

bool Files::IsLegalInName(char character) {
    return character != '/' && character != '\0';
}

std::string Files::LegalName(std::string_view name) {
    std::string legal(name);
    std::replace_if(
        legal.begin(), legal.end(), [](char character) { return !IsLegalInName(character); }, '_');
    return legal;
}

} // namespace quorvan
