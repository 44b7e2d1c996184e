"""What all pictures share: the palette, a canvas drawn at four times its size, and sheets of many parts."""

import math
import pathlib

import cairo
import numpy as np
from PIL import Image

ROOT = pathlib.Path(__file__).resolve().parents[2]
FOLDER = ROOT / "assets" / "pictures"
FINER = 4

PAPER = "#e9dfc4"
PAPER_LIGHT = "#f5eed9"
PAPER_DARK = "#d8cba8"
INK = "#2b2a22"
OLIVE = "#55583a"
OLIVE_DARK = "#3a3d28"
OLIVE_LIGHT = "#7d8058"
BRASS = "#b08d3c"
BRASS_LIGHT = "#dcb961"
AXIS = "#a33327"
ALLIED = "#2f5d86"


def rgb(colour):
    return tuple(int(colour[i:i + 2], 16) / 255 for i in (1, 3, 5))


def mix(colour, other, share):
    return "#" + "".join(f"{round(255 * (a + (b - a) * share)):02x}" for a, b in zip(rgb(colour), rgb(other)))


def light(colour, share=0.25):
    return mix(colour, "#fff6dd", share)


def dark(colour, share=0.3):
    return mix(colour, "#15140f", share)


class Canvas:
    """Coordinates count pixels of the finished picture, from its top left. `pen` is the cairo context."""

    def __init__(self, width, height):
        self.width, self.height = width, height
        self.surface = cairo.ImageSurface(cairo.FORMAT_ARGB32, width * FINER, height * FINER)
        self.pen = cairo.Context(self.surface)
        self.pen.scale(FINER, FINER)
        self.pen.set_line_join(cairo.LINE_JOIN_ROUND)
        self.pen.set_line_cap(cairo.LINE_CAP_ROUND)

    def colour(self, colour, alpha=1):
        self.pen.set_source_rgba(*rgb(colour), alpha)

    def fill(self, colour, alpha=1, keep=False):
        self.colour(colour, alpha)
        (self.pen.fill_preserve if keep else self.pen.fill)()

    def stroke(self, colour, width, alpha=1, keep=False):
        self.colour(colour, alpha)
        self.pen.set_line_width(width)
        (self.pen.stroke_preserve if keep else self.pen.stroke)()

    def box(self, left, top, width, height, colour, alpha=1):
        self.pen.rectangle(left, top, width, height)
        self.fill(colour, alpha)

    def round_box(self, left, top, width, height, radius):
        pen = self.pen
        pen.new_sub_path()
        for x, y, turn in ((left + width - radius, top + radius, -90), (left + width - radius, top + height - radius, 0),
                           (left + radius, top + height - radius, 90), (left + radius, top + radius, 180)):
            pen.arc(x, y, radius, math.radians(turn), math.radians(turn + 90))
        pen.close_path()

    def shape(self, *points):
        self.pen.move_to(*points[0])
        for point in points[1:]:
            self.pen.line_to(*point)
        self.pen.close_path()

    def circle(self, x, y, radius):
        self.pen.new_sub_path()
        self.pen.arc(x, y, radius, 0, 2 * math.pi)

    def star(self, x, y, radius, points=5, inner=0.382, turn=0):
        for i in range(2 * points):
            angle = math.radians(turn - 90) + i * math.pi / points
            r = radius if i % 2 == 0 else radius * inner
            (self.pen.line_to if i else self.pen.move_to)(x + r * math.cos(angle), y + r * math.sin(angle))
        self.pen.close_path()

    def pixels(self):
        """At full size: red, green, blue (multiplied by alpha) and alpha, from 0 to 1."""
        raw = np.ndarray((self.height * FINER, self.width * FINER, 4), np.uint8, self.surface.get_data(),
                         strides=(self.surface.get_stride(), 4, 1))
        return raw[:, :, [2, 1, 0, 3]].astype(np.float32) / 255

    def picture(self, change=None):
        """The finished picture. `change` may rework the fine pixels first."""
        self.surface.flush()
        fine = self.pixels()
        if change:
            fine = change(fine)
        small = fine.reshape(self.height, FINER, self.width, FINER, 4).mean((1, 3))
        alpha = small[:, :, 3:]
        small[:, :, :3] /= np.maximum(alpha, 1e-4)
        return Image.fromarray((small.clip(0, 1) * 255 + 0.5).astype(np.uint8), "RGBA")


def save(name, picture):
    file = FOLDER / f"{name}.png"
    file.parent.mkdir(parents=True, exist_ok=True)
    picture.save(file, optimize=True)


def save_sheet(name, parts, width=1024):
    """Packs the pictures into rows: NAME.png, with NAME.txt that says where each one lies."""
    places, left, top, row = {}, 0, 0, 0
    for part, picture in sorted(parts.items(), key=lambda item: -item[1].height):
        if left + picture.width > width:
            left, top, row = 0, top + row, 0
        places[part] = left, top
        left += picture.width
        row = max(row, picture.height)
    sheet = Image.new("RGBA", (width, top + row))
    for part, picture in parts.items():
        sheet.paste(picture, places[part])
    save(name, sheet)
    lines = (f"{part} {places[part][0]} {places[part][1]} {picture.width} {picture.height}\n" for part, picture in parts.items())
    (FOLDER / f"{name}.txt").write_text("".join(lines), encoding="utf-8")
