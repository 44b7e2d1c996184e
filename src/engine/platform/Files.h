#pragma once

#include "platform/Date.h"

#include <filesystem>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace quorvan {

// Whole text files, in UTF-8, and the two folders the game knows: what it came with and what the player
// keeps.
class Files {
public:
    // Where saved games, missions and options are kept, for good.
    static const std::filesystem::path &DataFolder();
    // For tests, which must never touch the player's own files.
    static void SetDataFolder(std::filesystem::path folder);
    // Scenes, pictures, sounds, fonts and world data that came with the game.
    static const std::filesystem::path &AssetsFolder();
    static void SetAssetsFolder(std::filesystem::path folder);

    // Nothing when there is no such file or it can't be read.
    static std::optional<std::string> ReadText(const std::filesystem::path &file);
    // The old file stays whole until the new one is complete. False when it could not be written.
    static bool WriteText(const std::filesystem::path &file, std::string_view text);
    // Only if the answer is still yes once no other program writes in the folder.
    static bool WriteTextIf(const std::filesystem::path &file, std::string_view text,
                            const std::function<bool()> &mayWrite);

    static bool Exists(const std::filesystem::path &file);
    // True when the file is gone afterwards.
    static bool Delete(const std::filesystem::path &file);
    static bool Rename(const std::filesystem::path &from, const std::filesystem::path &to);
    static std::optional<Date> CreationTime(const std::filesystem::path &file);
    // The files that lie directly in the folder, with their paths, in the order of their names.
    static std::vector<std::filesystem::path> List(const std::filesystem::path &folder);

    static bool IsLegalInName(char character);
    // With "_" for every character that may not stand in a file's name. Whatever the player typed or the web
    // sent goes through here before it becomes part of a path.
    static std::string LegalName(std::string_view name);
};

} // namespace quorvan
