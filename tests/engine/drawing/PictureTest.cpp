/*
 * Writes small pictures to a temporary folder, asks Picture::Find for them and checks the pixels
 * drawn, the log and the count of texture changes. Pictures are looked up by name and stay known,
 * so files must be complete before the first Find, and the log is cleared before the calls whose
 * messages are compared.
 */
#include "engine/drawing/DrawingTest.h"

#include "platform/Log.h"

namespace quorvan {

using PictureTest = DrawingTest;

TEST_F(PictureTest, PartsOfASheetHaveNamesOfTheirOwn) {
    // In the file, red lies at the top left and blue at the bottom right.
    MakePicture(
        "sheet", 4, 4,
        {GREEN, GREEN, BLUE, BLUE, GREEN, GREEN, BLUE, BLUE, RED, RED, CLEAR, CLEAR, RED, RED, CLEAR, CLEAR});
    // Each line holds a name, then x, y, width and height counted from the top left, unlike the
    // pixels above. The stream is a temporary, so the file is closed before anything reads it.
    std::ofstream(folder / "pictures" / "sheet.txt")
        << "red 0 0 2 2\n\nblue 2 2 2 2\nazure 2 2 2 2\nred+ 0 2 2 2\ntoo-far 3 3 2 2\nhalf 1 1\n";
    Log::Clear();
    const Picture &face = Picture::Find("sheet/red+");
    EXPECT_EQ(Picture::Find("sheet/red").Size(), (Vector2{2, 2}));
    list.Image(Picture::Find("sheet/red"), {0, 0, 10, 10});
    list.Image(Picture::Find("sheet/blue"), {20, 0, 10, 10});
    // Drawn five times as large, red must stay pure up to its edges and take in nothing of the
    // clear part beside it.
    for (const int x : {0, 9})
        EXPECT_EQ(Draw(x, 9), RED);
    EXPECT_EQ(Draw(20, 0), BLUE);
    const Picture &azure = Picture::Find("sheet/azure");
    EXPECT_EQ(azure.Name(), "sheet/azure");
    const auto place = [](const Picture &picture) { return picture.CopyFor(2, 2).Area; };
    EXPECT_EQ(place(azure), place(Picture::Find("sheet/blue"))) << "loaded twice";
    // A part named like another with a + at the end is that one's face; blue has no such partner.
    EXPECT_EQ(Picture::Find("sheet/red").Face(), &face);
    EXPECT_EQ(Picture::Find("sheet/blue").Face(), nullptr);
    EXPECT_FALSE(Picture::Exists("sheet/too-far"));
    // The part too-far would end at 3 + 2 = 5 in a sheet of 4, and half lacks its size. The empty
    // line is no error, and many lookups still report each bad line once.
    EXPECT_EQ(Log::Lines(),
              (std::vector<std::string>{"Error: Bad line in pictures/sheet.txt: too-far 3 3 2 2",
                                        "Error: Bad line in pictures/sheet.txt: half 1 1"}));
}

TEST_F(PictureTest, AMissingOneHasAPlaceholderAndOneErrorLine) {
    Log::Clear();
    list.Image(Picture::Find("not/there"), {0, 0, 16, 16});
    Picture::Find("not/there");
    EXPECT_EQ(Log::Lines(), std::vector<std::string>{"Error: Missing picture not/there"});
    EXPECT_NE(Draw(8, 8), BLACK);
}

TEST_F(PictureTest, FetchingAheadChangesNothingButTheWait) {
    MakePicture("fetched", 2, 1, {RED, BLUE});
    Log::Clear();
    // Asking twice does no harm, and a missing picture is reported only once Find wants it.
    for (const char *name : {"fetched", "fetched", "never/there"})
        Picture::FetchAhead(name);
    list.Image(Picture::Find("fetched"), {0, 0, 2, 1});
    EXPECT_EQ(Draw(0, 0), RED);
    EXPECT_EQ(Draw(1, 0), BLUE);
    EXPECT_TRUE(Log::Lines().empty());
    Picture::Find("never/there");
    EXPECT_EQ(Log::Lines(), std::vector<std::string>{"Error: Missing picture never/there"});
}

TEST_F(PictureTest, LargeOnesAreReadAgainAfterNobodySawThem) {
    std::vector<Pixel> pixels(600 * 600, GREEN);
    pixels[0] = RED;
    MakePicture("large", 600, 600, pixels);
    const auto draw = [this] {
        list.Clear();
        list.Image(Picture::Find("large"), {0, 0, 600, 600});
        return Draw(0, 0);
    };
    EXPECT_EQ(draw(), RED);
    const unsigned changes = Texture::Changes();
    // Drawing again at once must not touch any texture, which the unchanged count shows.
    EXPECT_EQ(draw(), RED);
    EXPECT_EQ(Texture::Changes(), changes) << "it was still there";
    list.Clear();
    // Stands for 300 frames in which the picture is not drawn, enough for its memory to be given
    // up.
    for (int frame = 0; frame < 300; frame++)
        Picture::Tidy();
    EXPECT_EQ(draw(), RED);
    EXPECT_GT(Texture::Changes(), changes) << "it took up memory for nothing";
}

TEST_F(PictureTest, WhatWasFetchedFromAfarIsReadInFullWhenSeenFromNear) {
    std::vector<Pixel> pixels(1200 * 1200, GREEN);
    pixels[0] = RED;
    MakePicture("land", 1200, 1200, pixels);
    Picture::FetchAhead("land", Picture::Detail::FromAfar);
    for (const int side : {600, 1200}) {
        list.Clear();
        list.Sprite(Picture::Find("land"), Placement::In({0, 0, float(side), float(side)}));
        EXPECT_EQ(Draw(5, 5), GREEN);
        // At 600, one screen pixel covers four of the picture, one red and three green, so pure
        // red cannot appear. At 1200 it must, which takes the full detail and not just what was
        // fetched from afar.
        EXPECT_EQ(Draw(0, 0) == RED, side == 1200);
    }
}

TEST_F(PictureTest, FineLinesSurviveWhenDrawnSmall) {
    // Every eighth column is white; what is clear is red and must not shine through.
    std::vector<Pixel> pixels;
    for (int i = 0; i < 128 * 128; i++)
        pixels.push_back(i % 8 == 3 ? WHITE : Pixel{255, 0, 0, 0});
    MakePicture("stripes", 128, 128, pixels);
    list.Image(Picture::Find("stripes"), {0, 0, 16, 16});
    for (int x = 1; x < 15; x++) {
        const Pixel pixel = Draw(x, 8);
        // Each screen pixel covers eight columns, one of them white: 255 / 8 is about 32. Red
        // above green would mean that the hidden colour of the clear pixels had leaked in.
        EXPECT_NEAR(pixel.r, 32, 3);
        EXPECT_EQ(pixel.r, pixel.g);
    }
}

} // namespace quorvan
