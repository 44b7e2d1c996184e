#pragma once

#include "drawing/DrawList.h"

#include <filesystem>
#include <memory>

namespace quorvan {

// Puts a list of shapes on the screen, or into memory when the window has no display.
class Renderer {
public:
    // Draws in the window that is open.
    Renderer();
    ~Renderer();

    // Shown where nothing else is drawn.
    Colour Background = Colour::Black;

    // False when the frame is the same as the last one and nothing was drawn.
    bool Draw(DrawList &list);

    // The frame as it was last drawn, where it is painted in memory; for a window in memory that happens only
    // now. What it shows must still exist.
    Colour PixelAt(int x, int y) const;
    bool SavePng(const std::filesystem::path &file) const;

private:
    struct Screen;

    std::unique_ptr<Screen> screen;
};

} // namespace quorvan
