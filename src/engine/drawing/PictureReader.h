#pragma once

#include "drawing/Picture.h"
#include "drawing/Pixels.h"

#include <array>
#include <future>
#include <map>

namespace quorvan {

// A picture at full, half, quarter... size.
using AllSizes = std::vector<Pixels>;

AllSizes InAllSizes(Pixels pixels);

// A file of many pictures. Each is taken out when it is first asked for, until nothing is left.
struct PartsFile {
    using Place = std::array<int, 4>; // left, top, width, height

    Pixels Whole;
    std::map<std::string, Place, std::less<>> Parts;
    std::map<Place, const Picture *> Taken; // several parts may share a place
    std::vector<std::string> BadLines;
};

// Reads the files of pictures. What is asked for ahead is read in the background.
class PictureReader {
public:
    void FetchAhead(std::string_view name, Picture::Detail detail);
    void FetchPartsAhead(const std::string &name);
    bool IsReady(std::string_view name) const; // of what was fetched ahead

    // They wait for what was fetched ahead, and read what was not. Empty when there is no such file.
    AllSizes Take(std::string_view name);
    PartsFile TakeParts(const std::string &name);

    // What a scene has fetched and not taken within some seconds, it will hardly need.
    void BeginScene(float now);
    void Tidy(float now);

private:
    struct Reading {
        std::future<AllSizes> Sizes;
        Picture::Detail Detail;
    };
    using Readings = std::map<std::string, Reading, std::less<>>;

    void Drop(Readings::iterator reading);

    Readings pictures;
    std::map<std::string, std::future<PartsFile>, std::less<>> partsFiles;
    std::vector<std::string> fetchedForScene;
    std::vector<std::future<AllSizes>> unwanted; // they may still be running
    float sceneBegun = 0;
};

} // namespace quorvan
