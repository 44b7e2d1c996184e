#!/usr/bin/python3
"""Draws the small pictures of the battle replay: smoke, fire, splashes, bombs, what lies around on a battlefield.

They go into assets/pictures/replay/effects. Puffs are white, so that the game can give them any colour.
"""

import math
import pathlib

import numpy as np
from PIL import Image, ImageFilter

import canvas as c
from canvas import Canvas, save_sheet


def field(width, height):
    """Places from -1 to 1 across the picture, from its top left."""
    y, x = np.mgrid[0:height, 0:width].astype(np.float32)
    return (x + 0.5) / width * 2 - 1, (y + 0.5) / height * 2 - 1


def clouds(width, height, size, seed):
    """Soft noise from 0 to 1 with lumps of about that many pixels."""
    chance = np.random.default_rng(seed)
    total, weight = np.zeros((height, width), np.float32), 0
    while size >= 2:
        cells = chance.random((max(2, round(height / size) + 1), max(2, round(width / size) + 1))).astype(np.float32)
        total += np.asarray(Image.fromarray(cells).resize((width, height), Image.BICUBIC)) * size
        weight += size
        size /= 2
    return (total / weight).clip(0, 1)


def soft(value, low, high):
    share = ((value - low) / (high - low)).clip(0, 1)
    return share * share * (3 - 2 * share)


def painted(colour, alpha):
    """From a colour (or one for each pixel) and the opacity of each pixel."""
    colour = np.broadcast_to(np.asarray(colour, np.float32), (*alpha.shape, 3))
    whole = np.concatenate((colour, alpha[:, :, None]), 2)
    return Image.fromarray((whole.clip(0, 1) * 255 + 0.5).astype(np.uint8), "RGBA")


def ramp(value, *stops):
    """Colours along stops of (value, colour)."""
    places = [place for place, _ in stops]
    return np.stack([np.interp(value, places, [c.rgb(colour)[i] for _, colour in stops]) for i in range(3)], 2)


def puff(size, seed, lumps=0.5):
    """Smoke, lit from the upper left."""
    x, y = field(size, size)
    noise = clouds(size, size, size / 4, seed)
    body = 1 - np.hypot(x, y) + (noise - 0.5) * lumps
    light = 0.86 + 0.14 * soft(-x * 0.5 - y * 0.8 + (noise - 0.5), -0.9, 0.6)
    return painted(light[:, :, None] * np.ones(3, np.float32), soft(body, 0.06, 0.62) * 0.9)


def fire(size, seed):
    x, y = field(size, size)
    body = 1 - np.hypot(x, y * 0.95) + (clouds(size, size, size / 5, seed) - 0.5) * 0.7
    return painted(ramp(body, (0.1, "#8c2f12"), (0.35, "#e0681a"), (0.6, "#ffb63a"), (0.85, "#fff2b8")), soft(body, 0.12, 0.45))


def flash(size):
    """A shot, or the first moment of an explosion."""
    x, y = field(size, size)
    angle, away = np.arctan2(y, x), np.hypot(x, y)
    reach = 0.46 + 0.2 * np.abs(np.cos(angle * 3.5 + 0.4)) ** 3 + 0.3 * np.abs(np.cos(angle * 2 + 0.2)) ** 10
    body = 1 - away / reach
    return painted(ramp(body, (0, "#e8741c"), (0.3, "#ffc04a"), (0.65, "#fffbe6")), soft(body, 0, 0.4))


def streak(width, height, colour, tip=0.75):
    """Flies to the right."""
    x, y = field(width, height)
    along = (x + 1) / 2
    body = soft(along, 0, tip) * (1 - soft(along, 0.93, 1))
    return painted(c.rgb(colour), body * soft(1 - np.abs(y), 0, 0.8))


def fountain(width, height, colours, seed, spread):
    """Earth or water that is thrown up in jets from its foot."""
    chance = np.random.default_rng(seed)
    canvas = Canvas(width, height)
    drops = []
    for _ in range(46):
        lean = chance.normal(0, spread)
        reach = (height - 10) * (1 - min(0.75, abs(lean) * 0.8)) * chance.uniform(0.55, 1)
        for step in range(16):
            far = step / 15
            x = width / 2 + lean * width * 0.5 * far ** 1.5 + chance.normal(0, 0.9)
            drops.append((far, x, height - 6 - reach * far, chance.random()))
    for far, x, y, tone in sorted(drops, reverse=True):
        canvas.circle(x, y, width * 0.062 * (1.25 - far) + 0.5)
        canvas.fill(c.mix(colours[0], colours[1], 0.55 * tone + 0.45 * far), 0.62 - 0.4 * far)
    return canvas.picture().filter(ImageFilter.GaussianBlur(0.7))


def foam(width, height, seed):
    x, y = field(width, height)
    body = 1 - np.hypot(x, y) + (clouds(width, height, height / 3, seed) - 0.5) * 1.1
    return painted((1, 1, 1), soft(body, 0.12, 0.7) * 0.8)


def ring(width, height, seed):
    x, y = field(width, height)
    body = 1 - np.abs(np.hypot(x, y) - 0.72) / 0.24 + (clouds(width, height, height / 3, seed) - 0.5) * 0.9
    return painted((1, 1, 1), soft(body, 0.1, 0.8) * 0.8)


def crater(width, height, seed):
    """Seen at a slant: the far wall is lit, the thrown-out earth lies around."""
    x, y = field(width, height)
    noise = clouds(width, height, height / 4, seed)
    away = np.hypot(x, y) + (noise - 0.5) * 0.3
    earth = painted(ramp(noise, (0.2, "#4a3c28"), (0.8, "#7d6745")), (1 - soft(away, 0.45, 0.98)) * 0.85)
    hole = np.hypot(x * 1.7, (y - 0.06) * 1.9) + (noise - 0.5) * 0.2
    inside = painted(ramp(y, (-0.5, "#2a2218"), (0.45, "#6a5638")), 1 - soft(hole, 0.82, 1))
    earth.alpha_composite(inside)
    return earth


def scorch(width, height, seed):
    x, y = field(width, height)
    body = 1 - np.hypot(x, y) + (clouds(width, height, height / 3, seed) - 0.5) * 0.9
    return painted(c.rgb("#1d1a14"), soft(body, 0, 0.9) * 0.55)


def shade(width, height):
    x, y = field(width, height)
    return painted((0, 0, 0), soft(1 - np.hypot(x, y), 0, 0.55) * 0.38)


# ---- drawn things ----

def bomb():
    """Falls to the right, as particles are turned."""
    canvas = Canvas(30, 12)
    canvas.shape((1, 1), (7, 3.5), (7, 8.5), (1, 11))
    canvas.fill("#33352b")
    canvas.pen.move_to(4, 6)
    canvas.pen.curve_to(10, 0.5, 22, 1, 29, 6)
    canvas.pen.curve_to(22, 11, 10, 11.5, 4, 6)
    canvas.fill("#4b4f3e", keep=True)
    canvas.stroke(c.INK, 1)
    return canvas.picture()


def rocket():
    canvas = Canvas(44, 10)
    canvas.shape((12, 5), (2, 2), (0, 5), (2, 8))
    canvas.fill("#ffd36b")
    canvas.box(12, 3.4, 24, 3.2, "#4b4f3e")
    canvas.shape((36, 3), (43, 5), (36, 7))
    canvas.fill("#33352b")
    return canvas.picture()


def parachute():
    canvas = Canvas(34, 44)
    pen = canvas.pen
    for x in (2, 10, 17, 24, 32):
        pen.move_to(x, 14)
        pen.line_to(17, 32)
    canvas.stroke(c.INK, 0.7, 0.7)
    pen.move_to(1, 15)
    pen.curve_to(2, -4, 32, -4, 33, 15)
    for x in (25, 17, 9, 1):
        pen.curve_to(x + 6, 12, x + 2, 12, x, 15)
    canvas.fill("#e9e4d2", keep=True)
    canvas.stroke(c.INK, 1)
    for x in (9, 17, 25):
        pen.move_to(x, 14)
        pen.line_to(17 + (x - 17) * 0.25, 1.5)
    canvas.stroke("#9d9880", 0.8)
    canvas.circle(17, 33.5, 2.2)
    canvas.fill(c.INK)
    canvas.round_box(15, 35, 4, 7, 1.5)
    canvas.fill("#4a4d38")
    return canvas.picture()


def sandbags():
    canvas = Canvas(96, 34)
    for row, (start, count) in enumerate(((2, 6), (9, 5), (17, 4))):
        for i in range(count):
            canvas.round_box(start + i * 15, 23 - row * 8, 16, 10, 4)
            canvas.fill(c.mix("#a8946a", "#8d7a55", (i * 7 + row * 5) % 4 / 3), keep=True)
            canvas.stroke("#4a3f2a", 0.9)
    return canvas.picture()


def wire():
    canvas = Canvas(110, 30)
    pen = canvas.pen
    for x in (8, 40, 72, 102):
        pen.move_to(x - 5, 28)
        pen.line_to(x + 3, 5)
        pen.move_to(x + 5, 28)
        pen.line_to(x - 3, 5)
    canvas.stroke("#4b3a25", 2)
    for lift in (0, 6, 12):
        pen.move_to(4, 20 - lift)
        for i in range(14):
            x = 4 + i * 7.6
            pen.curve_to(x + 1, 12 - lift, x + 8, 12 - lift, x + 7.6, 20 - lift)
    canvas.stroke("#2f2d28", 0.8, 0.85)
    return canvas.picture()


def fallen():
    """A rifle in the ground that bears a helmet."""
    canvas = Canvas(34, 58)
    x, y = 17, 52
    canvas.pen.save()
    canvas.pen.translate(x, y)
    canvas.pen.scale(14, 4)
    canvas.circle(0, 0, 1)
    canvas.pen.restore()
    canvas.fill("#5d4c33", 0.9)
    canvas.shape((15.6, 52), (16.4, 14), (18.6, 14), (19.2, 52))
    canvas.fill("#6b4a2b", keep=True)
    canvas.stroke(c.INK, 0.9)
    canvas.box(16.6, 30, 1.6, 22, "#3f4043")
    canvas.pen.move_to(5, 17)
    canvas.pen.curve_to(5, 2, 29, 2, 29, 17)
    canvas.pen.curve_to(22, 14, 12, 14, 5, 17)
    canvas.fill("#5c614a", keep=True)
    canvas.stroke(c.INK, 1.1)
    canvas.pen.move_to(9, 11)
    canvas.pen.curve_to(11, 6, 15, 5, 18, 5)
    canvas.stroke("#8d9274", 1.4)
    return canvas.picture()


def wreck():
    """What is left of a gun or a wagon."""
    canvas = Canvas(120, 56)
    pen = canvas.pen
    canvas.shape((10, 50), (18, 38), (44, 33), (70, 38), (104, 42), (112, 51))
    canvas.fill("#2b261e")
    for x, y, radius in ((36, 34, 15), (86, 42, 11)):
        canvas.circle(x, y, radius)
        canvas.stroke("#241f18", 4)
        for spoke in range(8):
            angle = spoke * math.pi / 4 + 0.3
            pen.move_to(x, y)
            pen.line_to(x + radius * math.cos(angle), y + radius * math.sin(angle))
        canvas.stroke("#2f281e", 1.8)
    for start, end, width in (((20, 44), (74, 20), 4.5), ((52, 42), (102, 30), 3.5), ((60, 46), (66, 24), 3)):
        pen.move_to(*start)
        pen.line_to(*end)
        canvas.stroke("#332b20", width)
    return canvas.picture()


# ---- the sea ----

def hull(canvas, left, right, deck, water, colour, bow=14):
    """Heads to the right."""
    pen = canvas.pen
    pen.move_to(left, deck)
    pen.line_to(right, deck - 3)
    pen.curve_to(right - bow * 0.4, deck + 2, right - bow * 0.8, water - 3, right - bow, water)
    pen.line_to(left + 7, water)
    pen.curve_to(left + 2, water - 3, left, deck + 4, left, deck)
    canvas.fill(colour, keep=True)
    canvas.stroke(c.INK, 1.2)
    canvas.box(left + 6, water - 3, right - left - bow - 6, 2.4, "#5e3a2c")


def freighter(colour, funnel):
    canvas = Canvas(216, 74)
    pen = canvas.pen
    for mast, foot in ((52, 44), (158, 44)):
        pen.move_to(mast, foot)
        pen.line_to(mast, 10)
        canvas.stroke("#6b5a3c", 2.4)
        for reach in (-26, 26):
            pen.move_to(mast, 38)
            pen.line_to(mast + reach, 20)
            canvas.stroke("#6b5a3c", 1.5)
            pen.move_to(mast, 12)
            pen.line_to(mast + reach, 20)
            canvas.stroke(c.INK, 0.5, 0.6)
    for x, y, width, height, tone in ((84, 32, 44, 13, "#d9d2bc"), (90, 24, 32, 9, "#e9e3cf"), (96, 18, 20, 7, "#d9d2bc")):
        canvas.box(x, y, width, height, tone)
        pen.rectangle(x, y, width, height)
        canvas.stroke(c.INK, 0.9)
        for window in range(int(width // 8)):
            canvas.box(x + 4 + window * 8, y + height * 0.35, 3, 2.4, "#4a5a60")
    canvas.shape((88, 24), (89, 6), (99, 6), (100, 24))
    canvas.fill(funnel, keep=True)
    canvas.stroke(c.INK, 1)
    canvas.box(89, 5, 10, 4, c.INK)
    for x in (24, 60, 136, 168):
        canvas.box(x, 41, 18, 4, "#8a7350")
    hull(canvas, 5, 211, 44, 66, colour)
    return canvas.picture()


def landing_craft(colour, men):
    canvas = Canvas(112, 46)
    pen = canvas.pen
    for i in range(11):
        x = 25 + i * 6
        canvas.circle(x, 17 + i % 2 * 2, 3.1)
        canvas.fill(men, keep=True)
        canvas.stroke(c.INK, 0.8)
    canvas.box(8, 10, 13, 16, c.light(colour, 0.12))
    pen.rectangle(8, 10, 13, 16)
    canvas.stroke(c.INK, 0.9)
    canvas.shape((4, 22), (92, 20), (104, 10), (108, 12), (99, 38), (8, 38))
    canvas.fill(colour, keep=True)
    canvas.stroke(c.INK, 1.2)
    pen.move_to(92, 20)
    pen.line_to(88, 38)
    canvas.stroke(c.INK, 0.9)
    canvas.box(9, 34.5, 80, 2.4, c.dark(colour, 0.4))
    return canvas.picture()


def waterline(seed, tilt):
    """What the sea has swallowed of a sinking ship: the lower, the sooner."""
    width, height = 128, 64
    x, y = field(width, height)
    depth = y + tilt * x + (clouds(width, height, 16, seed) - 0.5) * 0.3
    return painted((1, 1, 1), 0.78 + 0.19 * soft(depth, -1.3, 1.1))


PARTS = {
    "smoke": puff(96, 3),
    "dust": puff(64, 8, 0.9),
    "flak": puff(56, 5, 0.55),
    "fire": fire(64, 2),
    "flash": flash(64),
    "tracer": streak(40, 6, "#fff0b0"),
    "rain": streak(44, 4, "#dfe8ea", 0.9),
    "snow": foam(10, 10, 1),
    "earth": fountain(80, 88, ("#4c3d29", "#9a835a"), 4, 0.55),
    "splash": fountain(56, 112, ("#b9d0d2", "#ffffff"), 7, 0.3),
    "foam": foam(96, 36, 6),
    "ring": ring(112, 44, 9),
    "crater": crater(112, 62, 1),
    "scorch": scorch(128, 70, 2),
    "shade": shade(96, 30),
    "bomb": bomb(),
    "rocket": rocket(),
    "parachute": parachute(),
    "sandbags": sandbags(),
    "wire": wire(),
    "fallen": fallen(),
    "wreck": wreck(),
    "axis-freighter": freighter("#5d5f57", "#3a3b36"),
    "allied-freighter": freighter("#73603f", "#8c3d2c"),
    "axis-landing": landing_craft("#6f7566", "#565f52"),
    "allied-landing": landing_craft("#7a8a91", "#6c6a4a"),
    "waterline-1": waterline(1, 0),
    "waterline-2": waterline(2, 0.35),
    "waterline-3": waterline(3, -0.35),
}

if __name__ == "__main__":
    save_sheet("replay/effects", PARTS, 512)
