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
#include <semaphore>
#include <sstream>

namespace quorvan {

namespace {

using Pixel = Texture::Pixel;

// Rows from the bottom, like a texture's.
struct Pixels {
    int Width = 0;
    int Height = 0;
    std::vector<Pixel> Data;
};

std::optional<Pixels> LoadFile(const std::filesystem::path &file) {
    SDL_Surface *surface = IMG_Load(file.c_str());
    if (surface && surface->format->palette) {
        SDL_Surface *full = SDL_ConvertSurfaceFormat(surface, SDL_PIXELFORMAT_RGBA32, 0);
        SDL_FreeSurface(surface);
        surface = full;
    }
    if (!surface)
        return {};
    Pixels pixels{surface->w, surface->h, {}};
    pixels.Data.reserve(static_cast<size_t>(surface->w * surface->h));
    std::vector<Pixel> row(static_cast<size_t>(surface->w));
    for (int y = surface->h - 1; y >= 0; y--) {
        SDL_ConvertPixels(surface->w, 1, surface->format->format,
                          static_cast<uint8_t *>(surface->pixels) + y * surface->pitch, surface->pitch,
                          SDL_PIXELFORMAT_RGBA32, row.data(), surface->w * static_cast<int>(sizeof(Pixel)));
        pixels.Data.insert(pixels.Data.end(), row.begin(), row.end());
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
        const Pixel *low = &from.Data[static_cast<size_t>(2 * y * from.Width)];
        const Pixel *high = 2 * y + 1 < from.Height ? low + from.Width : low;
        for (int x = 0; x < half.Width; x++) {
            const int left = 2 * x, right = std::min(left + 1, from.Width - 1);
            const Pixel four[] = {low[left], low[right], high[left], high[right]};
            if ((four[0].a & four[1].a & four[2].a & four[3].a) == 255) {
                const auto mean = [&four](uint8_t Pixel::*colour) {
                    const int sum = four[0].*colour + four[1].*colour + four[2].*colour + four[3].*colour;
                    return static_cast<uint8_t>((sum + 2) / 4);
                };
                half.Data.push_back({mean(&Pixel::r), mean(&Pixel::g), mean(&Pixel::b), 255});
                continue;
            }
            // Clear pixels have a colour too, which must not bleed into the others.
            int r = 0, g = 0, b = 0, a = 0;
            for (const Pixel &pixel : four) {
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
Pixels Shrunk(const Pixel *corner, int rowLength, Vector2 size, int width, int height) {
    const Vector2 step{size.x / static_cast<float>(width), size.y / static_cast<float>(height)};
    const auto overlap = [](int at, float from, float to) {
        const float pixel = static_cast<float>(at);
        return std::min(pixel + 1, to) - std::max(pixel, from);
    };
    Pixels shrunk{width, height, {}};
    for (int i = 0; i < width * height; i++) {
        const Vector2 from = Vector2{static_cast<float>(i % width), static_cast<float>(i / width)} * step;
        const Vector2 to{std::min(from.x + step.x, size.x), std::min(from.y + step.y, size.y)};
        float r = 0, g = 0, b = 0, a = 0;
        for (int y = static_cast<int>(from.y); static_cast<float>(y) < to.y; y++) {
            for (int x = static_cast<int>(from.x); static_cast<float>(x) < to.x; x++) {
                const Pixel &pixel = corner[y * rowLength + x];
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
        AllSizes single = begun != fetched.end() ? begun->second.Sizes.get() : LoadSingle(PathOf(name, ""));
        if (begun != fetched.end())
            fetched.erase(begun);
        if (!single.empty())
            return AddSingle(std::string(name), std::move(single));
        const size_t slash = name.rfind('/');
        return slash == std::string_view::npos ? nullptr
                                               : FindPart(name, PartsOf(name.substr(0, slash)), slash + 1);
    }

    void FetchAhead(std::string_view name, Picture::Detail detail) {
        const auto known = pictures.find(name);
        if (known == pictures.end() || LacksSheets(*known->second))
            Read(name, detail);
    }

    void FetchPartsAhead(const std::string &file) {
        if (files.contains(file) || fetchedFiles.contains(file))
            return;
        fetchedFiles.emplace(file, InBackground([file] { return LoadParts(file); }));
    }

    // A copy that is not in memory. While its file is being read, the next smaller one has to do.
    const Picture::Copy &Restore(const Picture &picture, size_t size) {
        if (size >= picture.ownSheets.size())
            return Place(picture, size);
        Pixels *pixels = HeldPixels(picture, size);
        if (!pixels) {
            Read(picture.name, size == 0 ? Picture::Detail::Full : Picture::Detail::FromAfar);
            const auto begun = fetched.find(picture.name);
            const bool wait = Window::IsInMemory(); // whose pictures must not depend on the time
            if (!wait && !IsReady(begun->second.Sizes))
                return picture.CopyAt(size + 1);
            Hold(picture, begun->second.Sizes.get());
            fetched.erase(begun);
            pixels = HeldPixels(picture, size);
            if (!pixels) // the file has changed or gone
                return picture.CopyAt(size + 1);
        }
        auto texture = std::make_shared<Texture>(pixels->Width, pixels->Height, std::move(pixels->Data));
        texture->LeaveToCard();
        picture.copies[size].Sheet = texture.get();
        picture.ownSheets[size] = {std::move(texture), now};
        return picture.copies[size];
    }

    // The full size of a small picture that was not drawn so yet, or nothing.
    const Pixels *Unplaced(const Picture &picture) const {
        const auto &sizes = unplaced.at(&picture);
        return picture.ownSheets.empty() && !sizes.front().Data.empty() ? &sizes.front() : nullptr;
    }

    float Now() const { return now; }

    void Tidy() {
        now += Window::FrameTime();
        for (const Picture *picture : large)
            for (size_t i = 0; i < picture->ownSheets.size(); i++)
                if (const auto &[texture, lastDrawn] = picture->ownSheets[i];
                    texture && (now - lastDrawn > UNSEEN || texture->IsLost())) {
                    picture->copies[i].Sheet = nullptr;
                    picture->ownSheets[i].Texture.reset();
                }
        if (std::erase_if(held, [this](const auto &read) { return now - read.second.Since > HELD; }) > 0)
            Memory::ReturnFreeBlocks(); // reading pictures leaves many
        if (now - sceneBegun > UNSEEN) {
            for (const std::string &name : fetchedForScene) {
                fetchedFiles.erase(name);
                if (const auto entry = fetched.find(name); entry != fetched.end())
                    Drop(entry);
            }
            fetchedForScene.clear();
        }
        std::erase_if(unwanted, IsReady);
    }

    void BeginScene() {
        sceneBegun = now;
        fetchedForScene.clear();
        for (const auto &[name, reading] : fetched)
            fetchedForScene.push_back(name);
        for (const auto &[name, reading] : fetchedFiles)
            fetchedForScene.push_back(name);
    }

    const Picture &AddPlaceholder(std::string_view name) {
        return *Add(std::string(name), InAllSizes(Placeholder()));
    }

private:
    // Seconds until what nobody sees is given back, and what was read but not drawn.
    static constexpr float UNSEEN = 3;
    static constexpr float HELD = 1;
    // A large picture takes much memory while it is read, so only a few are at a time.
    inline static std::counting_semaphore<> readers{4};

    struct Reading {
        std::future<AllSizes> Sizes;
        Picture::Detail Detail;
    };
    using Readings = std::map<std::string, Reading, std::less<>>;

    // Large sizes as they were read, until it is clear which of them are drawn.
    struct HeldSizes {
        AllSizes Sizes;
        float Since = 0;
    };

    static bool IsReady(const std::future<AllSizes> &reading) {
        return reading.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
    }

    template <class Work>
    static std::future<std::invoke_result_t<Work>> InBackground(Work work) {
        IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG); // not to be left to several threads at once
        return std::async(std::launch::async, [work = std::move(work)] {
            readers.acquire();
            auto result = work();
            SDL_TLSCleanup(); // what SDL keeps for a thread that it did not start itself
            readers.release();
            return result;
        });
    }

    void Read(std::string_view name, Picture::Detail detail) {
        if (const auto begun = fetched.find(name); begun != fetched.end()) {
            if (begun->second.Detail >= detail)
                return;
            Drop(begun);
        }
        fetched.emplace(name, Reading{InBackground([file = PathOf(name, ""), detail] {
                                          AllSizes sizes = LoadSingle(file);
                                          if (detail == Picture::Detail::FromAfar && !sizes.empty() &&
                                              IsLarge(sizes.front()))
                                              std::vector<Pixel>().swap(sizes.front().Data);
                                          return sizes;
                                      }),
                                      detail});
    }

    void Drop(Readings::iterator reading) {
        unwanted.push_back(std::move(reading->second.Sizes)); // it may still be running
        fetched.erase(reading);
    }

    void Hold(const Picture &picture, AllSizes sizes) {
        std::erase_if(sizes, [](const Pixels &pixels) { return !IsLarge(pixels); });
        held.insert_or_assign(&picture, HeldSizes{std::move(sizes), now});
    }

    Pixels *HeldPixels(const Picture &picture, size_t size) {
        const auto read = held.find(&picture);
        const bool there =
            read != held.end() && size < read->second.Sizes.size() && !read->second.Sizes[size].Data.empty();
        return there ? &read->second.Sizes[size] : nullptr;
    }

    bool LacksSheets(const Picture &picture) const {
        return !held.contains(&picture) &&
               std::ranges::any_of(picture.ownSheets, [](const auto &sheet) { return !sheet.Texture; });
    }

    static Picture::Copy Absent(const Pixels &pixels) {
        return {nullptr, {0, 0, static_cast<float>(pixels.Width), static_cast<float>(pixels.Height)}};
    }

    // Small sizes come to the shared sheets when they are first drawn: most never are.
    const Picture::Copy &Place(const Picture &picture, size_t size) {
        Pixels &pixels = unplaced.at(&picture)[size - picture.ownSheets.size()];
        picture.copies[size] = Sheets::Add(pixels.Data, pixels.Width, pixels.Height);
        pixels = {};
        return picture.copies[size];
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
        for (size_t i = count; i-- > 0;)
            picture->copies.insert(picture->copies.begin(), Absent(sizes[i]));
        large.push_back(picture);
        Hold(*picture, std::move(sizes));
        return picture;
    }

    Picture *Add(const std::string &name, AllSizes sizes) {
        auto picture = std::make_unique<Picture>();
        picture->name = name;
        picture->width = sizes.front().Width;
        picture->height = sizes.front().Height;
        for (const Pixels &pixels : sizes)
            picture->copies.push_back(Absent(pixels));
        unplaced.emplace(picture.get(), std::move(sizes));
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
            for (size_t i = 0; i < same->copies.size(); i++)
                same->CopyAt(i); // the copy has only what is on the sheets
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
    Readings fetched;
    std::map<std::string, std::future<PartsFile>, std::less<>> fetchedFiles;
    std::vector<std::string> fetchedForScene; // what the scene does not draw soon, it will hardly need
    std::vector<std::future<AllSizes>> unwanted;
    std::vector<const Picture *> large;
    std::map<const Picture *, HeldSizes> held;
    std::map<const Picture *, AllSizes> unplaced;
    float now = 0; // seconds of all frames that were drawn
    float sceneBegun = 0;
};

const Picture &Picture::Find(std::string_view name) {
    if (const Picture *picture = PictureStore::The().Find(name))
        return *picture;
    Log::Error("Missing picture ", name);
    return PictureStore::The().AddPlaceholder(name);
}

void Picture::FetchAhead(std::string_view name, Detail detail) {
    PictureStore::The().FetchAhead(name, detail);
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
        ownSheets[size].LastDrawn = PictureStore::The().Now();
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
    const Pixels *unplaced = copies[0].Sheet ? nullptr : PictureStore::The().Unplaced(*this);
    const Pixel *corner = unplaced ? unplaced->Data.data() : nullptr;
    int rowLength = width;
    if (!unplaced) {
        const Copy &full = CopyAt(0);
        if (full.Area.Size() != Size() || full.Sheet->Pixels().empty())
            return CopyFor(size.x, size.y); // for as long as its file is being read, or the card alone has it
        rowLength = full.Sheet->Width();
        corner = &full.Sheet->Pixels()[static_cast<size_t>(static_cast<int>(full.Area.y) * rowLength +
                                                           static_cast<int>(full.Area.x))];
    }
    // Pointers to copies last only while a shape is recorded, so the list may move.
    const Pixels pixels = Shrunk(corner, rowLength, Size(), screenWidth, screenHeight);
    fitted.push_back(Sheets::Add(pixels.Data, screenWidth, screenHeight));
    return fitted.back();
}

} // namespace quorvan
