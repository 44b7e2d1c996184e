#include "drawing/Picture.h"

#include "drawing/Sheets.h"
#include "platform/Files.h"
#include "platform/Log.h"
#include "platform/Memory.h"
#include "platform/Window.h"

#include <SDL_image.h>

#include <algorithm>
#include <array>
#include <chrono>
#include <cmath>
#include <future>
#include <map>
#include <memory>
#include <optional>
#include <sstream>

namespace quorvan {

namespace {

using Pixel = Texture::Pixel;

// Rows from the bottom, like a texture's.
struct Pixels {
    int Width = 0;
    int Height = 0;
    std::vector<Pixel> Data;

    Pixel At(int x, int y) const { return Data[static_cast<size_t>(y * Width + x)]; }
};

std::optional<Pixels> LoadFile(const std::filesystem::path &file) {
    SDL_Surface *loaded = IMG_Load(file.c_str());
    if (!loaded)
        return {};
    SDL_Surface *surface = SDL_ConvertSurfaceFormat(loaded, SDL_PIXELFORMAT_RGBA32, 0);
    SDL_FreeSurface(loaded);
    if (!surface)
        return {};
    Pixels pixels{surface->w, surface->h, {}};
    pixels.Data.reserve(static_cast<size_t>(surface->w * surface->h));
    for (int y = surface->h - 1; y >= 0; y--) {
        const auto *row =
            reinterpret_cast<const Pixel *>(static_cast<uint8_t *>(surface->pixels) + y * surface->pitch);
        pixels.Data.insert(pixels.Data.end(), row, row + surface->w);
    }
    SDL_FreeSurface(surface);
    return pixels;
}

// The area is given as in the file, from the top left.
Pixels Cut(const Pixels &from, int left, int top, int width, int height) {
    Pixels part{width, height, {}};
    part.Data.reserve(static_cast<size_t>(width * height));
    for (int y = from.Height - top - height; y < from.Height - top; y++) {
        const auto row = from.Data.begin() + y * from.Width + left;
        part.Data.insert(part.Data.end(), row, row + width);
    }
    return part;
}

Pixels Halved(const Pixels &from) {
    Pixels half{std::max(from.Width / 2, 1), std::max(from.Height / 2, 1), {}};
    half.Data.reserve(static_cast<size_t>(half.Width * half.Height));
    for (int y = 0; y < half.Height; y++) {
        for (int x = 0; x < half.Width; x++) {
            // Clear pixels have a colour too, which must not bleed into the others.
            int r = 0, g = 0, b = 0, a = 0;
            for (int i = 0; i < 4; i++) {
                const Pixel pixel = from.At(std::min(2 * x + i % 2, from.Width - 1),
                                            std::min(2 * y + i / 2, from.Height - 1));
                r += pixel.r * pixel.a;
                g += pixel.g * pixel.a;
                b += pixel.b * pixel.a;
                a += pixel.a;
            }
            const auto share = [a](int sum) { return static_cast<uint8_t>(a ? (sum + a / 2) / a : 0); };
            half.Data.push_back({share(r), share(g), share(b), static_cast<uint8_t>((a + 2) / 4)});
        }
    }
    return half;
}

// Each new pixel is the mean of the old ones that it covers, some of them only in part.
Pixels Shrunk(const Texture &sheet, const Rect &area, int width, int height) {
    const Vector2 step{area.width / static_cast<float>(width), area.height / static_cast<float>(height)};
    const auto overlap = [](int at, float from, float to) {
        const float pixel = static_cast<float>(at);
        return std::min(pixel + 1, to) - std::max(pixel, from);
    };
    Pixels shrunk{width, height, {}};
    for (int i = 0; i < width * height; i++) {
        const Vector2 from = Vector2{static_cast<float>(i % width), static_cast<float>(i / width)} * step;
        const Vector2 to{std::min(from.x + step.x, area.width), std::min(from.y + step.y, area.height)};
        float r = 0, g = 0, b = 0, a = 0;
        for (int y = static_cast<int>(from.y); static_cast<float>(y) < to.y; y++) {
            for (int x = static_cast<int>(from.x); static_cast<float>(x) < to.x; x++) {
                const int left = static_cast<int>(area.x), bottom = static_cast<int>(area.y);
                const Pixel pixel =
                    sheet.Pixels()[static_cast<size_t>((bottom + y) * sheet.Width() + left + x)];
                const float weight = overlap(x, from.x, to.x) * overlap(y, from.y, to.y) * pixel.a;
                r += weight * pixel.r;
                g += weight * pixel.g;
                b += weight * pixel.b;
                a += weight;
            }
        }
        const auto share = [a](float sum) { return static_cast<uint8_t>(a > 0 ? sum / a + 0.5f : 0); };
        shrunk.Data.push_back(
            {share(r), share(g), share(b), static_cast<uint8_t>(a / (step.x * step.y) + 0.5f)});
    }
    return shrunk;
}

Pixels Placeholder() {
    Pixels pixels{16, 16, {}};
    for (int i = 0; i < 256; i++) {
        const bool edge = i % 16 == 0 || i % 16 == 15 || i < 16 || i >= 240;
        pixels.Data.push_back(edge ? Pixel{110, 110, 110, 255} : Pixel{170, 170, 170, 160});
    }
    return pixels;
}

std::filesystem::path PathOf(std::string_view name, const char *ending) {
    return Files::AssetsFolder() / "pictures" / (std::string(name) + ending);
}

// A picture at full, half, quarter... size.
using AllSizes = std::vector<Pixels>;

bool IsLarge(const Pixels &pixels) {
    return std::max(pixels.Width, pixels.Height) > Sheets::LARGEST;
}

AllSizes InAllSizes(Pixels pixels) {
    AllSizes sizes{std::move(pixels)};
    while (std::max(sizes.back().Width, sizes.back().Height) > 8)
        sizes.push_back(Halved(sizes.back()));
    return sizes;
}

// Nothing when there is no such file; its ending is not given.
AllSizes LoadSingle(const std::filesystem::path &file) {
    for (const char *ending : {".png", ".jpg"})
        if (auto pixels = LoadFile(std::filesystem::path(file) += ending))
            return InAllSizes(std::move(*pixels));
    return {};
}

// A file of many pictures. Each is taken out when it is first asked for, until nothing is left.
struct PartsFile {
    using Place = std::array<int, 4>; // left, top, width, height

    Pixels Whole;
    std::map<std::string, Place, std::less<>> Parts;
    std::map<Place, const Picture *> Taken; // several parts may share a place
    std::vector<std::string> BadLines;
};

PartsFile LoadParts(const std::string &name) {
    PartsFile file;
    const auto list = Files::ReadText(PathOf(name, ".txt"));
    auto pixels = list ? LoadFile(PathOf(name, ".png")) : std::nullopt;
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

} // namespace

// All pictures loaded until now.
class PictureStore {
public:
    PictureStore() { Memory::ReturnLargeBlocks(); }

    static PictureStore &The() {
        static PictureStore store;
        return store;
    }

    const Picture *Find(std::string_view name) {
        if (const auto known = pictures.find(name); known != pictures.end())
            return known->second.get();
        const auto begun = fetched.find(name);
        AllSizes single = begun != fetched.end() ? begun->second.get() : LoadSingle(PathOf(name, ""));
        if (begun != fetched.end())
            fetched.erase(begun);
        if (!single.empty())
            return AddSingle(std::string(name), std::move(single));
        const size_t slash = name.rfind('/');
        return slash == std::string_view::npos ? nullptr
                                               : FindPart(name, PartsOf(name.substr(0, slash)), slash + 1);
    }

    void FetchAhead(std::string_view name) {
        const auto known = pictures.find(name);
        if (fetched.contains(name) || (known != pictures.end() && !LacksSheets(*known->second)))
            return;
        IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG); // not to be left to several threads at once
        fetched.emplace(name, std::async(std::launch::async, [file = PathOf(name, "")] {
                            AllSizes sizes = LoadSingle(file);
                            SDL_TLSCleanup(); // what SDL keeps for a thread that it did not start itself
                            return sizes;
                        }));
    }

    void FetchPartsAhead(const std::string &file) {
        if (files.contains(file) || fetchedFiles.contains(file))
            return;
        IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG);
        fetchedFiles.emplace(file, std::async(std::launch::async, [file] {
                                 PartsFile parts = LoadParts(file);
                                 SDL_TLSCleanup();
                                 return parts;
                             }));
    }

    // A copy that is not in memory. While its file is being read, the next smaller one has to do.
    const Picture::Copy &Restore(const Picture &picture, size_t size) {
        auto read = readAgain.find(&picture);
        if (read == readAgain.end()) {
            FetchAhead(picture.name);
            const auto begun = fetched.find(picture.name);
            const bool wait = Window::IsInMemory(); // whose pictures must not depend on the time
            if (!wait && begun->second.wait_for(std::chrono::seconds(0)) != std::future_status::ready)
                return picture.CopyAt(size + 1);
            read = KeepForNow(picture, begun->second.get());
            fetched.erase(begun);
        }
        if (size >= read->second.Sizes.size()) // the file has changed or gone
            return picture.CopyAt(size + 1);
        Pixels &pixels = read->second.Sizes[size];
        if (pixels.Data.empty())
            return picture.CopyAt(size + 1);
        auto texture = std::make_shared<Texture>(pixels.Width, pixels.Height, std::move(pixels.Data));
        picture.copies[size].Sheet = texture.get();
        picture.ownSheets[size] = {std::move(texture), frame};
        return picture.copies[size];
    }

    unsigned Frame() const { return frame; }

    void Tidy() {
        if (++frame % UNSEEN_FRAMES != 0)
            return;
        for (const Picture *picture : large)
            for (size_t i = 0; i < picture->ownSheets.size(); i++)
                if (frame - picture->ownSheets[i].LastDrawn > UNSEEN_FRAMES) {
                    picture->ownSheets[i].Texture.reset();
                    picture->copies[i].Sheet = nullptr;
                }
        const auto isOld = [this](const auto &read) { return frame - read.second.Since > UNSEEN_FRAMES; };
        if (std::erase_if(readAgain, isOld) > 0)
            Memory::ReturnFreeBlocks(); // reading pictures leaves many
        for (const std::string &name : fetchedForScene)
            if (const auto entry = fetched.find(name); entry != fetched.end()) {
                unwanted.push_back(std::move(entry->second)); // it may still be running
                fetched.erase(entry);
            }
        fetchedForScene.clear();
        std::erase_if(unwanted, IsReady);
    }

    void BeginScene() {
        fetchedForScene.clear();
        for (const auto &[name, reading] : fetched)
            fetchedForScene.push_back(name);
    }

    const Picture &AddPlaceholder(std::string_view name) {
        return *Add(std::string(name), InAllSizes(Placeholder()));
    }

private:
    static constexpr unsigned UNSEEN_FRAMES = 90;

    // Large sizes as they were read, until it is clear which of them are drawn.
    struct ReadSizes {
        AllSizes Sizes;
        unsigned Since = 0; // frame
    };

    static bool IsReady(const std::future<AllSizes> &reading) {
        return reading.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
    }

    std::map<const Picture *, ReadSizes>::iterator KeepForNow(const Picture &picture, AllSizes sizes) {
        std::erase_if(sizes, [](const Pixels &pixels) { return !IsLarge(pixels); });
        return readAgain.insert_or_assign(&picture, ReadSizes{std::move(sizes), frame}).first;
    }

    bool LacksSheets(const Picture &picture) const {
        return !readAgain.contains(&picture) &&
               std::ranges::any_of(picture.copies, [](const Picture::Copy &copy) { return !copy.Sheet; });
    }

    Picture *AddSingle(const std::string &name, AllSizes sizes) {
        const auto small = std::ranges::find_if_not(sizes, IsLarge);
        if (small == sizes.begin())
            return Add(name, sizes);
        Picture *picture = Add(name, {small, sizes.end()});
        picture->width = sizes.front().Width;
        picture->height = sizes.front().Height;
        const auto count = static_cast<size_t>(small - sizes.begin());
        picture->ownSheets.resize(count);
        std::vector<Picture::Copy> absent;
        for (size_t i = 0; i < count; i++)
            absent.push_back(
                {nullptr, {0, 0, static_cast<float>(sizes[i].Width), static_cast<float>(sizes[i].Height)}});
        picture->copies.insert(picture->copies.begin(), absent.begin(), absent.end());
        large.push_back(picture);
        KeepForNow(*picture, std::move(sizes));
        return picture;
    }

    Picture *Add(const std::string &name, const AllSizes &sizes) {
        auto picture = std::make_unique<Picture>();
        picture->name = name;
        picture->width = sizes.front().Width;
        picture->height = sizes.front().Height;
        for (const Pixels &pixels : sizes)
            picture->copies.push_back(Sheets::Add(pixels.Data, pixels.Width, pixels.Height));
        return (pictures[name] = std::move(picture)).get();
    }

    const Picture *FindPart(std::string_view name, PartsFile &file, size_t start) {
        if (const auto known = pictures.find(name); known != pictures.end())
            return known->second.get();
        const auto found = file.Parts.find(name.substr(start));
        if (found == file.Parts.end())
            return nullptr;
        const Picture *&same = file.Taken[found->second];
        Picture *picture = nullptr;
        if (same) {
            picture = AddCopy(std::string(name), *same);
        } else {
            const auto &[left, top, width, height] = found->second;
            same = picture = Add(std::string(name), InAllSizes(Cut(file.Whole, left, top, width, height)));
        }
        file.Parts.erase(found);
        picture->face = FindPart(std::string(name) + "+", file, start);
        if (file.Parts.empty())
            file.Whole = {};
        return picture;
    }

    Picture *AddCopy(const std::string &name, const Picture &other) {
        auto picture = std::make_unique<Picture>(other);
        picture->name = name;
        return (pictures[name] = std::move(picture)).get();
    }

    PartsFile &PartsOf(std::string_view name) {
        const auto known = files.find(name);
        if (known != files.end())
            return known->second;
        const auto begun = fetchedFiles.find(name);
        PartsFile &file = files[std::string(name)] =
            begun != fetchedFiles.end() ? begun->second.get() : LoadParts(std::string(name));
        if (begun != fetchedFiles.end())
            fetchedFiles.erase(begun);
        for (const std::string &line : file.BadLines)
            Log::Error("Bad line in pictures/", name, ".txt: ", line);
        return file;
    }

    std::map<std::string, std::unique_ptr<Picture>, std::less<>> pictures;
    std::map<std::string, PartsFile, std::less<>> files;
    std::map<std::string, std::future<AllSizes>, std::less<>> fetched;
    std::map<std::string, std::future<PartsFile>, std::less<>> fetchedFiles;
    std::vector<std::string> fetchedForScene; // what the scene does not draw soon, it will hardly need
    std::vector<std::future<AllSizes>> unwanted;
    std::vector<const Picture *> large;
    std::map<const Picture *, ReadSizes> readAgain;
    unsigned frame = 0;
};

const Picture &Picture::Find(std::string_view name) {
    if (const Picture *picture = PictureStore::The().Find(name))
        return *picture;
    Log::Error("Missing picture ", name);
    return PictureStore::The().AddPlaceholder(name);
}

void Picture::FetchAhead(std::string_view name) {
    PictureStore::The().FetchAhead(name);
}

void Picture::FetchPartsAhead(const std::string &file) {
    PictureStore::The().FetchPartsAhead(file);
}

void Picture::Tidy() {
    PictureStore::The().Tidy();
}

void Picture::BeginScene() {
    PictureStore::The().BeginScene();
}

const Picture::Copy &Picture::CopyAt(size_t size) const {
    if (!copies[size].Sheet)
        return PictureStore::The().Restore(*this, size);
    if (size < ownSheets.size())
        ownSheets[size].LastDrawn = PictureStore::The().Frame();
    return copies[size];
}

bool Picture::Exists(std::string_view name) {
    return PictureStore::The().Find(name) != nullptr;
}

const Picture::Copy &Picture::CopyFor(float screenWidth, float screenHeight) const {
    constexpr float NEARLY = 0.75f;
    size_t best = 0;
    while (best + 1 < copies.size() && copies[best + 1].Area.width >= screenWidth * NEARLY &&
           copies[best + 1].Area.height >= screenHeight * NEARLY)
        best++;
    return CopyAt(best);
}

const Picture::Copy &Picture::CopyOfSize(int screenWidth, int screenHeight) const {
    constexpr int LARGEST = 512;
    constexpr size_t MOST = 16;
    const bool smaller = screenWidth <= width && screenHeight <= height;
    const bool same = screenWidth == width && screenHeight == height;
    if (!smaller || same || std::max(screenWidth, screenHeight) > LARGEST ||
        std::min(screenWidth, screenHeight) < 1)
        return CopyFor(static_cast<float>(screenWidth), static_cast<float>(screenHeight));
    const Vector2 size{static_cast<float>(screenWidth), static_cast<float>(screenHeight)};
    for (const Copy &copy : fitted)
        if (copy.Area.Size() == size)
            return copy;
    if (fitted.size() >= MOST)
        return CopyFor(size.x, size.y);
    const Copy &full = CopyAt(0);
    if (full.Area.Size() != Size())
        return full; // for as long as its file is being read
    // Pointers to copies last only while a shape is recorded, so the list may move.
    const Pixels pixels = Shrunk(*full.Sheet, full.Area, screenWidth, screenHeight);
    fitted.push_back(Sheets::Add(pixels.Data, screenWidth, screenHeight));
    return fitted.back();
}

} // namespace quorvan
