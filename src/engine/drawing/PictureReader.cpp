#include "drawing/PictureReader.h"

#include "drawing/Sheets.h"
#include "platform/Files.h"

#include <SDL_image.h>

#include <algorithm>
#include <chrono>
#include <semaphore>
#include <sstream>

namespace quorvan {

namespace {

constexpr float WANTED = 3; // seconds after a scene's beginning

// A large picture takes much memory while it is read, so only a few are at a time.
std::counting_semaphore<> readers{4};

std::filesystem::path PathOf(std::string_view name, const char *ending) {
    return Files::AssetsFolder() / "pictures" / (std::string(name) + ending);
}

// Nothing when there is no such file; its ending is not given.
AllSizes LoadSingle(const std::filesystem::path &file) {
    for (const char *ending : {".png", ".jpg"})
        if (auto pixels = Pixels::Load(std::filesystem::path(file) += ending))
            return InAllSizes(std::move(*pixels));
    return {};
}

PartsFile LoadParts(const std::string &name) {
    PartsFile file;
    const auto list = Files::ReadText(PathOf(name, ".txt"));
    auto pixels = list ? Pixels::Load(PathOf(name, ".png")) : std::nullopt;
    if (!pixels)
        return file;
    file.Whole = std::move(*pixels);
    std::istringstream lines(*list);
    for (std::string line; std::getline(lines, line);) {
        std::istringstream fields(line);
        std::string part;
        int left = 0, top = 0, width = 0, height = 0;
        if (!(fields >> part))
            continue;
        fields >> left >> top >> width >> height;
        const bool fits = fields && left >= 0 && top >= 0 && width > 0 && height > 0 &&
                          width <= file.Whole.Width - left && height <= file.Whole.Height - top;
        if (fits)
            file.Parts[part] = {left, top, width, height};
        else
            file.BadLines.push_back(line);
    }
    return file;
}

template <class Work>
std::future<std::invoke_result_t<Work>> InBackground(Work work) {
    IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG); // not to be left to several threads at once
    return std::async(std::launch::async, [work = std::move(work)] {
        readers.acquire();
        auto result = work();
        SDL_TLSCleanup(); // what SDL keeps for a thread that it did not start itself
        readers.release();
        return result;
    });
}

bool IsDone(const std::future<AllSizes> &reading) {
    return reading.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

} // namespace

AllSizes InAllSizes(Pixels pixels) {
    AllSizes sizes{std::move(pixels)};
    while (std::max(sizes.back().Width, sizes.back().Height) > 8)
        sizes.push_back(sizes.back().Halved());
    return sizes;
}

void PictureReader::FetchAhead(std::string_view name, Picture::Detail detail) {
    if (const auto begun = pictures.find(name); begun != pictures.end()) {
        if (begun->second.Detail >= detail)
            return;
        Drop(begun);
    }
    pictures.emplace(name, Reading{InBackground([file = PathOf(name, ""), detail] {
                                       AllSizes sizes = LoadSingle(file);
                                       if (detail == Picture::Detail::FromAfar && !sizes.empty() &&
                                           Sheets::IsTooLarge(sizes.front().Width, sizes.front().Height))
                                           std::vector<Texture::Pixel>().swap(sizes.front().Data);
                                       return sizes;
                                   }),
                                   detail});
}

void PictureReader::FetchPartsAhead(const std::string &name) {
    if (!partsFiles.contains(name))
        partsFiles.emplace(name, InBackground([name] { return LoadParts(name); }));
}

bool PictureReader::IsReady(std::string_view name) const {
    return IsDone(pictures.find(name)->second.Sizes);
}

AllSizes PictureReader::Take(std::string_view name) {
    const auto begun = pictures.find(name);
    return begun == pictures.end() ? LoadSingle(PathOf(name, ""))
                                   : pictures.extract(begun).mapped().Sizes.get();
}

PartsFile PictureReader::TakeParts(const std::string &name) {
    const auto begun = partsFiles.find(name);
    return begun == partsFiles.end() ? LoadParts(name) : partsFiles.extract(begun).mapped().get();
}

void PictureReader::BeginScene(float now) {
    sceneBegun = now;
    fetchedForScene.clear();
    for (const auto &[name, reading] : pictures)
        fetchedForScene.push_back(name);
    for (const auto &[name, reading] : partsFiles)
        fetchedForScene.push_back(name);
}

void PictureReader::Tidy(float now) {
    if (now - sceneBegun > WANTED) {
        for (const std::string &name : fetchedForScene) {
            partsFiles.erase(name);
            if (const auto entry = pictures.find(name); entry != pictures.end())
                Drop(entry);
        }
        fetchedForScene.clear();
    }
    std::erase_if(unwanted, IsDone);
}

void PictureReader::Drop(Readings::iterator reading) {
    unwanted.push_back(std::move(reading->second.Sizes));
    pictures.erase(reading);
}

} // namespace quorvan
