#pragma once

#include "drawing/Renderer.h"
#include "platform/Files.h"
#include "platform/Window.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <cmath>
#include <fstream>

namespace quorvan {

// Draws in a window in memory, with pictures made by the test.
class DrawingTest : public testing::Test {
protected:
    using Pixel = Texture::Pixel;

    void SetUp() override {
        Window::OpenInMemory(100, 60);
        list.Clear();
        assets = Files::AssetsFolder();
        folder = std::filesystem::temp_directory_path() / ("quorvan-drawing-" + std::to_string(getpid()));
        std::filesystem::create_directories(folder / "pictures");
    }
    void TearDown() override {
        Files::SetAssetsFolder(assets);
        std::filesystem::remove_all(folder);
        Window::Close();
    }

    // The pixels run row by row from the bottom. Pictures stay loaded, so each test needs its own names.
    void MakePicture(const std::string &name, int width, int height, const std::vector<Pixel> &pixels) {
        Files::SetAssetsFolder(folder);
        // A plain bitmap: the loader goes by what is in the file.
        std::ofstream out(folder / "pictures" / (name + ".png"), std::ios::binary);
        const auto number = [&out](int value, int bytes) {
            for (int i = 0; i < bytes; i++)
                out.put(static_cast<char>(value >> 8 * i));
        };
        out << "BM";
        for (const int value : {54 + width * height * 4, 0, 54, 40, width, height})
            number(value, 4);
        number(1, 2);
        number(32, 2);
        for (int i = 0; i < 6; i++)
            number(0, 4);
        for (const Pixel &pixel : pixels)
            out << static_cast<char>(pixel.b) << static_cast<char>(pixel.g) << static_cast<char>(pixel.r)
                << static_cast<char>(pixel.a);
    }

    Pixel Draw(int x, int y) {
        renderer.Draw(list);
        return Pixel::From(renderer.PixelAt(x, y));
    }

    static constexpr Pixel RED{255, 0, 0, 255}, GREEN{0, 255, 0, 255}, BLUE{0, 0, 255, 255},
        BLACK{0, 0, 0, 255}, WHITE{255, 255, 255, 255}, CLEAR{0, 0, 0, 0};
    static constexpr Colour Red{1, 0, 0, 1}, Green{0, 1, 0, 1};

    Renderer renderer;
    DrawList list;
    std::filesystem::path assets, folder;
};

inline void PrintTo(const Texture::Pixel &pixel, std::ostream *out) {
    *out << int{pixel.r} << ' ' << int{pixel.g} << ' ' << int{pixel.b} << ' ' << int{pixel.a};
}

} // namespace quorvan
