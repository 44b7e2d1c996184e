#pragma once

#include "drawing/Texture.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace quorvan {

// A picture from the game's assets. It is loaded when it is first asked for, and stays valid. What is too
// large to share a sheet with others takes up memory only while it is drawn; later it is read again.
class Picture {
public:
    // "flags/germany" is the file pictures/flags/germany.png (or .jpg), or the part "germany" of
    // pictures/flags.png. The parts stand in pictures/flags.txt, one a line: name, left, top, width and
    // height in pixels. A missing picture gives one error line and a plain placeholder.
    static const Picture &Find(std::string_view name);
    static bool Exists(std::string_view name);
    // Begins to read a picture's own file in the background: many large ones are ready much sooner when all
    // are fetched before the first is found. What will be seen from afar first needs no full size until
    // somebody goes near.
    enum class Detail { FromAfar, Full };
    static void FetchAhead(std::string_view name, Detail detail = Detail::Full);
    // The same for a file of parts ("flags").
    static void FetchPartsAhead(const std::string &file);
    // To be called before every frame that is drawn: gives back the memory of what is no longer seen.
    static void Tidy();
    // To be called when a scene has been loaded: what was fetched ahead for it is soon drawn or dropped.
    static void BeginScene();

    const std::string &Name() const { return name; }
    // In pixels of the file.
    int Width() const { return width; }
    int Height() const { return height; }
    Vector2 Size() const { return {static_cast<float>(width), static_cast<float>(height)}; }
    // What a sprite draws over this picture in its own colours, whatever its tint: the part of the same file
    // whose name has a "+" at the end. Mostly there is none.
    const Picture *Face() const { return face; }

    // A copy of the picture at full, half, quarter... size, and where it lies.
    struct Copy {
        const Texture *Sheet = nullptr;
        Rect Area;
    };
    // The smallest copy that still has a pixel for each one on the screen, or nearly so.
    const Copy &CopyFor(float screenWidth, float screenHeight) const;
    // A copy of just this size, for pictures that stand still: they look sharpest. It may be another one
    // when the picture is shown in many sizes, or larger than it is.
    const Copy &CopyOfSize(int screenWidth, int screenHeight) const;

private:
    friend class PictureStore;

    const Copy &CopyAt(size_t size) const;

    std::string name;
    int width = 0;
    int height = 0;
    const Picture *face = nullptr;
    mutable std::vector<Copy> copies; // one without a sheet is not in memory now
    struct OwnSheet {
        std::shared_ptr<quorvan::Texture> Texture;
        float LastDrawn = 0; // seconds
    };
    mutable std::vector<OwnSheet> ownSheets; // of the largest copies
    mutable std::vector<Copy> fitted;
};

} // namespace quorvan
