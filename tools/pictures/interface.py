#!/usr/bin/python3
"""Draws panels, buttons and the small parts of controls.

Of a panel, the outer quarter on each side is its border; the middle stretches. All sizes here count interface units,
of which a picture has four pixels each, so that it stays sharp on the finest screens.
"""

import cairo
import numpy as np
from PIL import Image

import canvas as c
from canvas import Canvas, save

PIXELS = 4


class Piece(Canvas):
    def __init__(self, side):
        super().__init__(side * PIXELS, side * PIXELS)
        self.side = side
        self.pen.scale(PIXELS, PIXELS)

    def plate(self, inset, radius, *stops):
        """A rounded square with colours from top to bottom."""
        size = self.side - 2 * inset
        self.round_box(inset, inset, size, size, radius)
        shade = cairo.LinearGradient(0, inset, 0, inset + size)
        for place, colour in stops:
            shade.add_color_stop_rgba(place, *c.rgb(colour), 1)
        self.pen.set_source(shade)
        self.pen.fill()

    def rim(self, inset, radius, colour, alpha, width=1):
        """A line inside the edge."""
        size = self.side - 2 * inset - width
        self.round_box(inset + width / 2, inset + width / 2, size, size, max(radius - width / 2, 0.01))
        self.stroke(colour, width, alpha)

    def edge(self, y, colour, alpha, inset, width=1):
        self.box(inset, y, self.side - 2 * inset, width, colour, alpha)


def panel():
    """A sheet of heavy paper with a ruled frame whose corners are cut in steps."""
    piece = Piece(48)
    piece.plate(0, 3, (0, "#2f2c22"), (1, "#201e17"))
    piece.plate(1, 2.4, (0, "#efe6cd"), (0.25, c.PAPER), (0.75, c.PAPER), (1, "#dfd3b3"))
    piece.rim(1, 2.4, "#ffffff", 0.4)
    a, b, d = 4, 8, 48
    piece.shape((b, a), (d - b, a), (d - b, a + 2), (d - a - 2, a + 2), (d - a - 2, b), (d - a, b), (d - a, d - b), (d - a - 2, d - b),
                (d - a - 2, d - a - 2), (d - b, d - a - 2), (d - b, d - a), (b, d - a), (b, d - a - 2), (a + 2, d - a - 2), (a + 2, d - b),
                (a, d - b), (a, b), (a + 2, b), (a + 2, a + 2), (b, a + 2))
    piece.stroke("#8d7440", 0.75, 0.55)
    return piece


def field():
    """A page, a list's entry or a box to choose from: thin card that lies on the panel."""
    piece = Piece(40)
    piece.plate(0, 3, (0, "#8f8362"), (0.75, "#8f8362"), (1, "#6c6247"))
    piece.plate(1, 2.2, (0, "#faf5e5"), (0.2, c.PAPER_LIGHT), (1, "#f2ead2"))
    piece.edge(1.4, "#ffffff", 0.6, 3, 0.8)
    return piece


def button(top, middle, bottom, border):
    piece = Piece(48)
    piece.plate(0, 5, (0, border), (1, border))
    piece.plate(1, 4.2, (0, top), (0.25, middle), (0.75, middle), (1, bottom))
    piece.rim(1, 4.2, "#fff6dd", 0.13)
    piece.edge(1.3, "#fff6dd", 0.35, 5)
    piece.edge(45.6, "#000000", 0.28, 5, 1.2)
    return piece


def box():
    piece = Piece(32)
    piece.plate(0, 4, (0, c.INK), (1, c.INK))
    piece.plate(1.5, 2.8, (0, "#e6dcc0"), (0.25, c.PAPER_LIGHT), (1, "#fbf7ea"))
    piece.edge(1.8, c.INK, 0.22, 4, 1)
    return piece


def down():
    piece = Piece(16)
    piece.shape((2.5, 5), (13.5, 5), (8, 11.5))
    piece.fill(c.OLIVE_DARK)
    return piece


def tick():
    """A stroke of the red pencil would mean the Axis, so it is ink."""
    piece = Piece(16)
    pen = piece.pen
    pen.move_to(2, 8.6)
    pen.curve_to(3.4, 9.4, 5, 11.2, 6.2, 13.8)
    pen.curve_to(8, 9, 11, 4.8, 14.4, 2)
    pen.curve_to(11.6, 5.8, 8.6, 10.6, 7.2, 14.8)
    pen.line_to(5.6, 14.8)
    pen.curve_to(4.6, 12.2, 3.4, 10.4, 1.6, 9.4)
    pen.close_path()
    piece.stroke(c.OLIVE_DARK, 1.3, keep=True)
    piece.fill(c.OLIVE_DARK)
    return piece


def handle():
    """A brass knob."""
    piece = Piece(28)
    piece.circle(14, 14, 13.5)
    piece.fill(c.INK)
    shine = cairo.RadialGradient(10, 9, 1, 14, 14, 13)
    for place, colour in ((0, "#f6e3a6"), (0.35, c.BRASS_LIGHT), (0.8, c.BRASS), (1, "#7d6226")):
        shine.add_color_stop_rgba(place, *c.rgb(colour), 1)
    piece.circle(14, 14, 12)
    piece.pen.set_source(shine)
    piece.pen.fill()
    piece.circle(14, 14, 5.5)
    piece.stroke("#6b5420", 1, 0.7)
    return piece


def bar():
    """The strip above everything, with a brass edge below; stretched to any size."""
    picture = Canvas(4, 200)
    shade = cairo.LinearGradient(0, 0, 0, 200)
    for place, colour in ((0, "#4a4e34"), (0.1, "#40442c"), (0.94, "#2f3220"), (0.945, "#1d1e14"), (0.96, c.BRASS), (0.985, "#7d6226"), (1, "#1d1e14")):
        shade.add_color_stop_rgba(place, *c.rgb(colour), 1)
    picture.pen.rectangle(0, 0, 4, 200)
    picture.pen.set_source(shade)
    picture.pen.fill()
    return picture


def contours(width=1100, height=1200):
    """The back of the map sheet: heights drawn in faint lines on brown paper."""
    random = np.random.default_rng(6)
    y, x = np.mgrid[0:height * 2, 0:width * 2].astype(np.float32) / 2
    land = np.zeros_like(x)
    for size, weight in ((520, 1), (270, 0.5), (130, 0.16)):
        for _ in range(7):
            angle, shift = random.uniform(0, 2 * np.pi, 2)
            land += weight * np.sin((x * np.cos(angle) + y * np.sin(angle)) * 2 * np.pi / size / random.uniform(0.8, 1.3) + shift)
    slope = np.hypot(*np.gradient(land)) + 1e-5
    lines = np.zeros_like(x)
    for step, strength, thick in ((0.42, 0.5, 0.9), (2.1, 0.5, 1.5)):
        away = np.abs((land / step + 0.5) % 1 - 0.5) * step / slope
        lines += strength * np.clip(thick + 0.5 - away, 0, 1)
    lines = lines.reshape(height, 2, width, 2).mean((1, 3))
    grain = random.normal(0, 0.006, (height, width))
    paper, ink = np.array(c.rgb("#d9ccaa")), np.array(c.rgb("#a58a58"))
    shade = paper + (ink - paper) * (lines * 0.34)[:, :, None] + grain[:, :, None]
    return Image.fromarray((shade.clip(0, 1) * 255).astype(np.uint8))


if __name__ == "__main__":
    save("interface/bar", bar().picture())
    contours().save(c.FOLDER / "interface" / "contours.jpg", quality=80)
    for name, piece in {
        "panel": panel(), "field": field(), "box": box(), "down": down(), "tick": tick(), "handle": handle(),
        "button": button("#757a52", c.OLIVE, "#43462d", "#22231a"),
        "brass": button("#efd084", "#d2a649", "#b3862f", "#4d3a17"),
    }.items():
        save(f"interface/{name}", piece.picture())
