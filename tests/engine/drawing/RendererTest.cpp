#include "engine/drawing/DrawingTest.h"

namespace quorvan {

using RendererTest = DrawingTest;

TEST_F(RendererTest, DrawsOnlyWhatHasChanged) {
    Texture texture(2, 2);
    const auto draw = [&] {
        list.Clear();
        list.Solid({0, 0, 10, 10}, Red);
        list.Sprite(texture, Placement::In({20, 20, 10, 10}));
        return renderer.Draw(list);
    };
    EXPECT_TRUE(draw());
    EXPECT_FALSE(draw());
    texture.SetPixel(0, 0, Green);
    texture.Apply();
    EXPECT_TRUE(draw());
    EXPECT_FALSE(draw());
    Window::Resize(80, 60);
    EXPECT_TRUE(draw());
    renderer.Background = Green;
    EXPECT_TRUE(draw());
    EXPECT_EQ(Pixel::From(renderer.PixelAt(79, 59)), GREEN);
    EXPECT_EQ(renderer.PixelAt(80, 59), Colour::Clear);
}

TEST_F(RendererTest, TexturesCountFromTheirBottomRow) {
    Texture texture(3, 2);
    texture.SetPixel(0, 0, Red);
    texture.SetPixel(2, 1, Green);
    texture.SetPixel(3, 0, Green);
    texture.SetPixel(0, -1, Green);
    EXPECT_EQ(texture.Pixels()[0], RED);
    EXPECT_EQ(texture.Pixels()[5], GREEN);
    EXPECT_EQ(texture.GetPixel(2, 1), Green);
    EXPECT_EQ(texture.GetPixel(3, 1), Colour::Clear);
    texture.Apply();
    list.Sprite(texture, Placement::In({0, 0, 30, 20}));
    EXPECT_EQ(Draw(2, 2), RED);
    EXPECT_EQ(Draw(27, 17), GREEN);
}

TEST_F(RendererTest, SavesTheFrameAsItLooks) {
    list.Solid({0, 50, 10, 10}, Red);
    renderer.Draw(list);
    ASSERT_TRUE(renderer.SavePng(folder / "pictures" / "saved.png"));
    Files::SetAssetsFolder(folder);
    const Picture &saved = Picture::Find("saved");
    EXPECT_EQ(saved.Size(), (Vector2{100, 60}));
    list.Clear();
    list.Image(saved, {0, 0, 100, 60});
    EXPECT_EQ(Draw(5, 55), RED);
    EXPECT_EQ(Draw(5, 45), BLACK);
    EXPECT_FALSE(renderer.SavePng(folder / "pictures" / "saved.png" / "below-a-file.png"));
}

} // namespace quorvan
