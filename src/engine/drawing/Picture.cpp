#include "drawing/Picture.h"

#include "drawing/PictureReader.h"
#include "drawing/Sheets.h"
#include "platform/Log.h"
#include "platform/Memory.h"
#include "platform/Window.h"

#include <algorithm>
#include <map>
#include <memory>

namespace quorvan {

namespace {

using Pixel = Texture::Pixel;

Pixels Placeholder() {
    Pixels pixels{16, 16, {}};
    for (int i = 0; i < 256; i++) {
        const bool edge = i % 16 == 0 || i % 16 == 15 || i < 16 || i >= 240;
        pixels.Data.push_back(edge ? Pixel{110, 110, 110, 255} : Pixel{170, 170, 170, 160});
    }
    return pixels;
}

bool IsLarge(const Pixels &pixels) {
    return Sheets::IsTooLarge(pixels.Width, pixels.Height);
}

} // namespace

// All pictures loaded until now. Small sizes wait here until they are drawn, and then stay on the shared
// sheets. Large ones are held for a moment after they were read, get a texture of their own when they are
// drawn, and lose it when nobody sees them any more; then their file is read again.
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
        if (AllSizes single = reader.Take(name); !single.empty())
            return AddSingle(std::string(name), std::move(single));
        const size_t slash = name.rfind('/');
        return slash == std::string_view::npos ? nullptr
                                               : FindPart(name, PartsOf(name.substr(0, slash)), slash + 1);
    }

    void FetchAhead(std::string_view name, Picture::Detail detail) {
        const auto known = pictures.find(name);
        if (known == pictures.end() || LacksSheets(*known->second))
            reader.FetchAhead(name, detail);
    }

    void FetchPartsAhead(const std::string &file) {
        if (!files.contains(file))
            reader.FetchPartsAhead(file);
    }

    // A copy that is not in memory. While its file is being read, the next smaller one has to do.
    const Picture::Copy &Restore(const Picture &picture, size_t size) {
        if (size >= picture.ownSheets.size())
            return Place(picture, size);
        Pixels *pixels = HeldPixels(picture, size);
        if (!pixels) {
            reader.FetchAhead(picture.name, size == 0 ? Picture::Detail::Full : Picture::Detail::FromAfar);
            const bool wait = Window::IsInMemory(); // whose pictures must not depend on the time
            if (!wait && !reader.IsReady(picture.name))
                return picture.CopyAt(size + 1);
            Hold(picture, reader.Take(picture.name));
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
        reader.Tidy(now);
    }

    void BeginScene() { reader.BeginScene(now); }

    const Picture &AddPlaceholder(std::string_view name) {
        return *Add(std::string(name), InAllSizes(Placeholder()));
    }

private:
    // Seconds until what nobody sees is given back, and what was read but not drawn.
    static constexpr float UNSEEN = 3;
    static constexpr float HELD = 1;

    // Large sizes as they were read, until it is clear which of them are drawn.
    struct HeldSizes {
        AllSizes Sizes;
        float Since = 0;
    };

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
            same = picture = Add(std::string(name), InAllSizes(file.Whole.Cut(left, top, width, height)));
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
        PartsFile &file = files[std::string(name)] = reader.TakeParts(std::string(name));
        for (const std::string &line : file.BadLines)
            Log::Error("Bad line in pictures/", name, ".txt: ", line);
        return file;
    }

    std::map<std::string, std::unique_ptr<Picture>, std::less<>> pictures;
    std::map<std::string, PartsFile, std::less<>> files;
    PictureReader reader;
    std::vector<const Picture *> large;
    std::map<const Picture *, HeldSizes> held;
    std::map<const Picture *, AllSizes> unplaced;
    float now = 0; // seconds of all frames that were drawn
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
    const Pixels pixels = Pixels::Shrunk(corner, rowLength, Size(), screenWidth, screenHeight);
    fitted.push_back(Sheets::Add(pixels.Data, screenWidth, screenHeight));
    return fitted.back();
}

} // namespace quorvan
