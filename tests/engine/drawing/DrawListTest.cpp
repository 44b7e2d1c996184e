/*
 * Records shapes in a DrawList, renders them into a window of 100 by 60 pixels and compares chosen
 * pixels with the colours expected there, counting from the bottom left. Every call of Draw
 * renders the whole list again and reads one pixel, so tests that try several cases clear the list
 * between them. Rectangles are given as x, y, width and height, and cover their lower edges but
 * not their upper ones.
 */
#include "engine/drawing/DrawingTest.h"

#include "platform/Log.h"

#include <array>

namespace quorvan {

using DrawListTest = DrawingTest;

// At one height the later shape wins, so white covers red at x = 12. Between heights the order of
// the calls does not matter: green is added after red, yet red at 5 hides green at -1 until red
// ends at x = 30.
TEST_F(DrawListTest, HigherCoversLowerAndLaterCoversEarlier) {
    list.SetHeight(5);
    list.Solid({10, 10, 20, 20}, Red);
    list.SetHeight(-1);
    list.Solid({10, 10, 30, 20}, Green);
    list.SetHeight(5);
    list.Solid({10, 10, 5, 20}, Colour::White);
    EXPECT_EQ(Draw(12, 12), WHITE);
    EXPECT_EQ(Draw(20, 12), RED);
    EXPECT_EQ(Draw(35, 12), GREEN);
    EXPECT_EQ(Draw(40, 12), BLACK);
    EXPECT_EQ(Draw(10, 9), BLACK);
}

TEST_F(DrawListTest, ClipsLieWithinEachOther) {
    list.PushClip({10, 10, 30, 30});
    // The outer clip still limits the inner one: 0 to 20 within 10 to 40 leaves 10 to 20 in both
    // directions.
    list.PushClip({0, 0, 20, 20});
    list.Solid({0, 0, 100, 60}, Red);
    list.Triangle({0, 0}, {100, 0}, {0, 60}, Green);
    EXPECT_FALSE(list.Shows({25, 15, 5, 5}));
    list.PopClip();
    EXPECT_TRUE(list.Shows({25, 15, 5, 5}));
    list.PopClip();
    // Both clips are popped before anything is rendered, so the shapes must have kept the clip
    // that held when they were added.
    const std::pair<Vector2, Pixel> cases[] = {
        {{10, 10}, GREEN}, {{19, 19}, GREEN}, {{9, 10}, BLACK}, {{20, 19}, BLACK}, {{19, 20}, BLACK}};
    for (const auto &[place, expected] : cases)
        EXPECT_EQ(Draw(static_cast<int>(place.x), static_cast<int>(place.y)), expected)
            << place.x << ' ' << place.y;
}

TEST_F(DrawListTest, SpritesTurnMirrorAndTakeATint) {
    // Red to the left of green, twice as wide as high.
    std::vector<Pixel> pixels;
    for (int i = 0; i < 16 * 8; i++)
        pixels.push_back(i % 16 < 8 ? RED : GREEN);
    MakePicture("halves", 16, 8, pixels);
    const Picture &picture = Picture::Find("halves");

    const auto drawn = [&](Placement place, Vector2 offset, const Colour &tint = Colour::White) {
        list.Clear();
        list.Sprite(picture, place, tint);
        return Draw(static_cast<int>(50 + offset.x), static_cast<int>(30 + offset.y));
    };
    // The sprite covers x from 34 to 66, so an offset of 8 to either side hits the middle of one
    // half. A negative width mirrors it.
    EXPECT_EQ(drawn(Placement::Around({50, 30}, {32, 16}), {-8, 0}), RED);
    EXPECT_EQ(drawn(Placement::Around({50, 30}, {-32, 16}), {-8, 0}), GREEN);
    // The turn brings the right half, green, to the top and leaves the sprite 16 wide, from 42 to
    // 58, which is why x = 62 is empty below.
    EXPECT_EQ(drawn(Placement::Around({50, 30}, {32, 16}, 90), {0, 8}), GREEN) << "counter-clockwise";
    EXPECT_EQ(drawn(Placement::Around({50, 30}, {32, 16}, 90), {12, 0}), BLACK);
    // The tint multiplies each channel: 255 * 0.2 = 51. An opacity of 0.2 comes to the same over
    // black, but through blending, which may round differently by one.
    EXPECT_EQ(drawn(Placement::Around({50, 30}, {32, 16}), {8, 0}, {1, 0.2f, 1, 1}), (Pixel{0, 51, 0, 255}));
    EXPECT_NEAR(drawn(Placement::Around({50, 30}, {32, 16}), {8, 0}, {1, 1, 1, 0.2f}).g, 51, 1);
}

TEST_F(DrawListTest, NothingShinesThroughBetweenTiles) {
    MakePicture("tile", 64, 64, std::vector<Pixel>(64 * 64, WHITE));
    const Picture &picture = Picture::Find("tile");
    for (const float size : {7.3f, 20.0f, 41.9f})
        for (const float edge : {50.0f, 50.25f, 50.5f, 50.9f}) {
            list.Clear();
            // Blending both edges by coverage would leave a seam: at 50.25, pixel 50 gets a
            // quarter of one tile and three quarters of the other, and 1 - 0.75 * 0.25 is only
            // 0.81 of white.
            list.Sprite(picture, Placement::In({edge - size, 10, size, 40}), Colour::White, true);
            list.Sprite(picture, Placement::In({edge, 10, size, 40}), Colour::White, true);
            for (int x = 48; x < 53; ++x)
                EXPECT_EQ(Draw(x, 30), WHITE) << x << ", where two of size " << size << " meet at " << edge;
        }
}

// A graphics card draws nothing at all of a batch in which one shape does.
TEST_F(DrawListTest, NothingReachesBeyondItsTexture) {
    const Texture texture(4, 4);
    // The corners overshoot the range 0 to 1 both widely and by about a rounding error. A float
    // can tell 1 + 1e-6f from 1, so even that small excess has to be gone from the shapes.
    list.Polygon(texture, std::array<DrawList::Corner, 5>{{{{-30, 10}, {}, {-0.5f, 0}},
                                                           {{40, 10}, {}, {1 + 1e-6f, 0.5f}},
                                                           {{50, 20}, {}, {0.5f, 2}},
                                                           {{40, 50}, {}, {0.5f, 1 + 1e-6f}},
                                                           {{10, 30}, {}, {-1e-6f, -1e-6f}}}});
    // Without this, an empty list would pass the loop below unchecked.
    EXPECT_FALSE(list.Shapes().empty());
    for (const DrawList::Shape &shape : list.Shapes())
        for (const auto &[position, tint, source] : shape.Corners)
            EXPECT_TRUE(source.x >= 0 && source.x <= 1 && source.y >= 0 && source.y <= 1) << position.x;
}

TEST_F(DrawListTest, PanelsKeepTheirBorder) {
    std::vector<Pixel> pixels;
    for (int i = 0; i < 64; i++)
        pixels.push_back(i % 8 < 2 || i % 8 > 5 || i < 16 || i >= 48 ? RED : GREEN);
    MakePicture("frame", 8, 8, pixels);
    // The border of two picture pixels becomes four on the screen, from 10 to 14 and from 66 to
    // 70, whatever the size of the panel. Plain stretching would make it 60 * 2 / 8 = 15 wide, and
    // x = 14 would be red.
    list.Panel(Picture::Find("frame"), {10, 10, 60, 40}, 2, 2);
    for (const auto &[x, expected] :
         {std::pair{10, RED}, {13, RED}, {14, GREEN}, {65, GREEN}, {66, RED}, {70, BLACK}})
        EXPECT_EQ(Draw(x, 30), expected) << x;
    EXPECT_EQ(Draw(40, 13), RED);
    EXPECT_EQ(Draw(40, 14), GREEN);
}

TEST_F(DrawListTest, MasksCutSpritesByTheirOpacity) {
    MakePicture("ship", 10, 10, std::vector<Pixel>(100, RED));
    // Clear on the left, half clear in the middle, full on the right.
    std::vector<Pixel> shape;
    for (int i = 0; i < 30 * 10; i++)
        shape.push_back({255, 255, 255, static_cast<uint8_t>(i % 30 < 10 ? 0 : i % 30 < 20 ? 128 : 255)});
    MakePicture("water", 30, 10, shape);
    struct Case {
        float Threshold;
        bool Inside;
        const char *Shown;
    };
    // Seen are a place left of the mask and one in each of its thirds.
    const Case cases[] = {{0.7f, true, "...#"},  {0.3f, true, "..##"},  {0, true, "..##"},
                          {-0.1f, true, ".###"}, {0.3f, false, "##.."}, {1, false, "####"}};
    // A place counts as inside where the mask's opacity is greater than the threshold, so 0 still
    // hides the clear third and 1 lets not even the full third count. Half clear is 128 / 255,
    // about 0.5. Beyond the mask's edges nothing is inside, even below zero, hence the dot at the
    // start of ".###".
    for (const auto &[threshold, inside, shown] : cases) {
        list.Clear();
        const DrawList::Mask mask{&Picture::Find("water"), Placement::In({30, 10, 30, 30}), threshold};
        list.MaskedSprite(Picture::Find("ship"), Placement::In({20, 10, 50, 30}), Colour::White, {&mask, 1},
                          inside);
        std::string seen;
        for (const int x : {25, 35, 45, 55})
            seen += Draw(x, 25) == RED ? '#' : '.';
        EXPECT_EQ(seen, shown) << threshold << inside;
    }
}

TEST_F(DrawListTest, LinesAreAsWideAsTheirCurveSays) {
    // Adds up the brightness of a column, so that soft edges count by their share and a line
    // thinner than a pixel can be measured too.
    const auto widthAt = [this](int x) {
        float sum = 0;
        for (int y = 0; y < 60; y++)
            sum += static_cast<float>(Draw(x, y).r) / 255;
        return sum;
    };
    // The doubled first point makes a piece without length or direction, which must neither spoil
    // the line nor make it reach back before x = 10.
    const Vector2 points[] = {{10, 30.3f}, {10, 30.3f}, {90, 30.3f}};
    list.Line(points, 5, Colour::White);
    EXPECT_NEAR(widthAt(50), 5, 0.1f);
    EXPECT_NEAR(widthAt(5), 0, 0.01f);
    list.Clear();
    list.Line(points, 0.5f, Colour::White);
    EXPECT_NEAR(widthAt(50), 0.5f, 0.1f);
    list.Clear();
    // The curve runs over the length of the line, 80 pixels: x = 30 is a quarter of the way, with
    // factor 1, and x = 70 three quarters, with factor 2. Near x = 87 straight interpolation would
    // give about 28.8, so the width has to level off towards its last key to pass.
    list.Line(points, 10, {{{0, 1}, {0.5f, 1}, {1, 3}}}, Colour::White, Colour::White);
    EXPECT_NEAR(widthAt(30), 10, 0.1f);
    EXPECT_NEAR(widthAt(70), 20, 1);
    EXPECT_NEAR(widthAt(87), 30, 1);
}

TEST_F(DrawListTest, WhatIsNoNumberIsNotDrawn) {
    const float nothing = std::nanf("");
    const Vector2 points[] = {{nothing, 1}, {5, 5}, {INFINITY, 7}};
    list.Line(points, 3, Red);
    list.Solid({nothing, 0, 100, 60}, Red);
    list.Sprite(Picture::Find("none"), Placement::Around({50, 30}, {nothing, 10}), Red);
    list.Sprite(Picture::Find("none"), Placement::Around({50, 30}, {0, 0}), Red);
    // The middle of the window lies within both sprites' centres and would lie within the solid if
    // its x were taken as zero.
    EXPECT_EQ(Draw(50, 30), BLACK);
}

TEST_F(DrawListTest, TextStandsOnItsLine) {
    const Font &font = Font::Find("Text");
    for (const float size : {14.0f, 30.0f}) {
        list.Clear();
        const float end = list.Text(font, size, {5, 20}, "HÉg", Colour::White);
        EXPECT_FLOAT_EQ(end, 5 + font.Width("HÉg", size));
        // The bounds start inside out so that the first lit pixel replaces them all. Right and top
        // are exclusive, hence the + 1 below.
        int left = 100, right = 0, bottom = 60, top = 0;
        for (int x = 0; x < 100; x++)
            for (int y = 0; y < 60; y++)
                if (Draw(x, y).r > 0) {
                    left = std::min(left, x);
                    right = std::max(right, x + 1);
                    bottom = std::min(bottom, y);
                    top = std::max(top, y + 1);
                }
        EXPECT_GE(left, 5);
        EXPECT_LE(right, end + 1);
        EXPECT_GT(right, end - size / 4);
        EXPECT_LT(bottom, 20) << "the g reaches below the line";
        EXPECT_GE(bottom, 20 - font.Descent(size));
        // Only the accent of the É reaches this high, as the g is there to reach below the line.
        EXPECT_GT(top, 20 + size * 0.8f);
        EXPECT_LE(top, 20 + font.Ascent(size) + 1);
        // The stem of the H ends exactly on the base line.
        const int stem = left + 1;
        // Column left may be covered only in part by the soft edge of the stem, so the next one is
        // read. Row 20 is the first above the base line.
        EXPECT_EQ(Draw(stem, 19), BLACK);
        EXPECT_GT(Draw(stem, 20).r, 100);
    }
}

TEST_F(DrawListTest, AMissingFontShowsBoxes) {
    Log::Clear();
    const Font &font = Font::Find("nowhere");
    list.Text(font, 20, {10, 10}, "a", Colour::White);
    EXPECT_EQ(Log::Lines(), std::vector<std::string>{"Error: Missing font nowhere"});
    // The box is an outline: its edge is lit and its middle stays empty.
    EXPECT_EQ(Draw(11, 10), WHITE);
    EXPECT_EQ(Draw(15, 15), BLACK);
}

} // namespace quorvan
