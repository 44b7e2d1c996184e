#!/usr/bin/python3
"""Makes the pictures of the tutorial in assets/pictures/tutorial from screens of the running game.

The test TutorialPicturesTest writes these to build/screens, with the places that the tutorial points at. Run it first
when the game looks different:
    build/dev/tests/test_UI --gtest_filter='*TutorialPictures*'
The texts under the pictures stand in assets/scenes/menu.json.
"""

import pathlib

from PIL import Image, ImageDraw, ImageFont

ROOT = pathlib.Path(__file__).resolve().parents[2]
SCREENS = ROOT / "build" / "screens"
FOLDER = ROOT / "assets" / "pictures" / "tutorial"
FONT = ImageFont.truetype(str(ROOT / "assets" / "fonts" / "Text-Bold.ttf"), 40)
SIGNAL, INK = "#ffc93c", "#1d1f1a"
SHARE = 0.75  # of the screen's size
RING = 54  # around a place on the map


def draw_frame(draw, box, radius):
    left, top, right, bottom = box
    for line, colour, width in ((4, INK, 12), (2, SIGNAL, 8)):
        draw.rounded_rectangle((left - line, top - line, right + line, bottom + line), radius, outline=colour, width=width)


def draw_number(draw, number, x, y):
    draw.ellipse((x - 29, y - 29, x + 29, y + 29), fill=INK)
    draw.ellipse((x - 26, y - 26, x + 26, y + 26), fill=SIGNAL)
    draw.text((x, y), str(number), INK, FONT, "mm")


def mark(screen, places):
    draw = ImageDraw.Draw(screen)
    for number, line in enumerate(places, 1):
        x, y, width, height = map(int, line.split("\t")[1:])
        if width == 0:
            x, y, width, height = x - RING, y - RING, 2 * RING, 2 * RING
        draw_frame(draw, (x, y, x + width, y + height), RING if width == 2 * RING else 12)
        draw_number(draw, number, max(x - 6, 32), y - 6 if y > 40 else y + height + 28)


def main():
    FOLDER.mkdir(parents=True, exist_ok=True)
    for form, ending in (("wide", ""), ("upright", "-upright")):
        for file in sorted(SCREENS.glob(f"lesson-{form}-*.png")):
            screen = Image.open(file).convert("RGB")
            mark(screen, file.with_suffix(".txt").read_text().splitlines())
            size = round(screen.width * SHARE), round(screen.height * SHARE)
            number = file.stem.rsplit("-", 1)[1]
            screen.resize(size, Image.LANCZOS).save(FOLDER / f"{number}{ending}.jpg", quality=82, optimize=True)


main()
