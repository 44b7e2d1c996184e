#!/usr/bin/python3
"""Paints the grounds of the battle replay, in summer and in winter, and what stands on them.

A ground is assets/pictures/replay/NAME.jpg, seen at a slant, 120 pixels to a unit of the replay: the land battle
takes place around its middle, and where there is a coast, the sea begins 1.6 units below. Trees and houses are
pictures of their own (replay/scenery), since they stand before and behind the soldiers. Where they stand goes into
assets/scenes/scenery.

backdrops.py NAME... paints only these grounds.
"""

import math
import multiprocessing
import sys
from dataclasses import dataclass

import cairo
import numpy as np
from PIL import Image

import canvas as c
from canvas import Canvas, mix, save_sheet
from effects import clouds, ramp, soft

UNIT = 120
LEFT, TOP, RIGHT, BOTTOM = -4, 4, 4, -6
WIDTH, HEIGHT = (RIGHT - LEFT) * UNIT, (TOP - BOTTOM) * UNIT
SHORE = -1.62

MEADOWS = ("#8d9160", "#9a9a68", "#83895a", "#a39f6c")
CROPS = ("#b5a565", "#c2b071", "#a89a5c", "#8a7a52", "#9aa065")
DRY = ("#b3a873", "#a89c69", "#bdb17b", "#9f9562")
STEPPE = ("#b0a26a", "#a99b63", "#b8aa72", "#a4985f")
SAND = ("#d2b986", "#cdb27d", "#d8c190", "#c8ab75")
PAVED = ("#a39b86", "#9a927e", "#aaa28d", "#938b78")
MARSH = ("#7f8457", "#757d55", "#8b8a5c", "#6d7650")
GREEN = ("#6d7d48", "#647343", "#788650", "#5c6c40")
NORTH = ("#7d8560", "#888c69", "#747c59", "#92936f")
TOWN = ("town-1", "town-2", "town-3") * 4 + ("church",)


@dataclass
class Ground:
    tones: tuple
    fields: tuple = ()              # crops
    hedges: str = ""
    streets: bool = False
    pools: float = 0                # share of water in the land
    dunes: bool = False
    beach: str = ""                 # its colour, where the sea begins
    sea: bool = False               # nothing else
    trees: tuple = ()
    houses: tuple = ()
    tree_count: int = 26
    house_count: int = 4


GROUNDS = {
    "farmland": Ground(MEADOWS, CROPS + MEADOWS, "#4f5b35", trees=("oak", "oak", "poplar", "bush"), houses=("farmhouse", "barn", "haystack")),
    "eastern-farmland": Ground(DRY, CROPS + DRY[:2], "", trees=("birch", "pine", "birch", "bush"), houses=("cabin", "barn", "haystack")),
    "inland-city": Ground(PAVED, streets=True, trees=("oak", "bush"), houses=TOWN, tree_count=9, house_count=110),
    "steppe": Ground(STEPPE, trees=("bush", "bush", "birch"), houses=("cabin", "haystack"), tree_count=14, house_count=3),
    "desert": Ground(SAND, dunes=True, trees=("rock", "scrub", "rock"), houses=(), tree_count=18),
    "coast": Ground(MEADOWS, CROPS + MEADOWS, "#4f5b35", beach="#cfbd8f", trees=("oak", "bush", "oak"), houses=("farmhouse", "barn")),
    "northern-coast": Ground(NORTH, beach="#a7a28f", trees=("pine", "pine", "rock", "pine"), houses=("cabin",), tree_count=34),
    "desert-coast": Ground(SAND, dunes=True, beach="#dcc796", trees=("palm", "scrub", "rock"), houses=("mud-house",), tree_count=16, house_count=2),
    "swamp": Ground(MARSH, pools=0.36, trees=("reeds", "birch", "reeds", "bush"), houses=("cabin",), tree_count=36, house_count=1),
    "coastal-city": Ground(PAVED, streets=True, beach="#8d8774", trees=("oak", "bush"), houses=TOWN, tree_count=8, house_count=90),
    "ocean": Ground(PAVED, sea=True, tree_count=0, house_count=0),
    "jungle": Ground(GREEN, trees=("jungle", "palm", "jungle", "bush"), houses=("cabin",), tree_count=44, house_count=2),
    "southern-coast": Ground(DRY, ("#b5a565", "#a7a067", "#bcae77", "#98985f"), "#857a58", beach="#dacaa0", trees=("olive", "cypress", "olive", "bush"), houses=("white-house", "white-house", "farmhouse")),
    "desert-port": Ground(SAND, streets=True, beach="#b8a57c", trees=("palm", "scrub"), houses=("mud-house", "white-house", "mud-house"), tree_count=12, house_count=80),
    "jungle-coast": Ground(GREEN, beach="#dccb9c", trees=("jungle", "palm", "palm", "bush"), houses=("cabin",), tree_count=38, house_count=2),
}


# ---- the ground ----

def places():
    """Where each pixel lies in the replay."""
    y, x = np.mgrid[0:HEIGHT, 0:WIDTH].astype(np.float32)
    return LEFT + (x + 0.5) / UNIT, TOP - (y + 0.5) / UNIT


def over(picture, colour, alpha):
    return picture + (np.asarray(colour, np.float32) - picture) * alpha[:, :, None]


def snowed(colour, share):
    return mix(colour, "#e7e8e4", share)


class Plan:
    """Fields and streets, drawn on the level ground and then seen at a slant."""

    def __init__(self, seed):
        self.surface = cairo.ImageSurface(cairo.FORMAT_ARGB32, WIDTH * 2, HEIGHT * 2)
        self.pen = cairo.Context(self.surface)
        self.pen.scale(2 * UNIT, -2 * UNIT)
        self.pen.translate(-LEFT, -TOP)
        self.pen.transform(cairo.Matrix(1, 0.13, 0.42, 0.6, 0, 0))
        self.pen.set_line_cap(cairo.LINE_CAP_ROUND)
        self.chance = np.random.default_rng(seed)

    def line(self, points, colour, width, alpha=1.0):
        self.pen.move_to(*points[0])
        for point in points[1:]:
            self.pen.line_to(*point)
        self.pen.set_source_rgba(*c.rgb(colour), alpha)
        self.pen.set_line_width(width)
        self.pen.stroke()

    def fields(self, colours, hedge, winter):
        """A net of crooked fields, each with its furrows."""
        pen, chance = self.pen, self.chance
        step = 1.45
        across, along = range(-6, 8), range(-10, 10)
        knots = {(i, j): (i * step + chance.uniform(-0.3, 0.3), j * step + chance.uniform(-0.3, 0.3)) for i in range(-6, 9) for j in range(-10, 11)}
        for i in across:
            for j in along:
                corners = [knots[i, j], knots[i + 1, j], knots[i + 1, j + 1], knots[i, j + 1]]
                colour = colours[chance.integers(len(colours))]
                if winter:
                    colour = snowed(colour, 0.72)
                pen.save()
                pen.move_to(*corners[0])
                for corner in corners[1:]:
                    pen.line_to(*corner)
                pen.close_path()
                pen.set_source_rgba(*c.rgb(colour), 0.92)
                pen.fill_preserve()
                pen.clip()
                if chance.random() < 0.6:
                    lengthwise = chance.random() < 0.5
                    x, y = corners[0]
                    for k in range(-8, 40):
                        shift = k * 0.055
                        ends = ((x - 1, y + shift), (x + 3, y + shift + 0.1)) if lengthwise else ((x + shift, y - 1), (x + shift + 0.1, y + 3))
                        self.line(ends, c.dark(colour, 0.28), 0.016, 0.4)
                pen.restore()
        if hedge:
            colour = snowed(hedge, 0.35) if winter else hedge
            for (i, j), knot in knots.items():
                for other in ((i + 1, j), (i, j + 1)):
                    if other in knots and chance.random() < 0.75:
                        self.line((knot, knots[other]), c.dark(colour, 0.3), 0.075, 0.55)
                        self.line((knot, knots[other]), colour, 0.05, 0.9)

    def streets(self, paving, winter):
        for width, colour, alpha in ((0.62, c.dark(paving, 0.22), 0.75), (0.5, c.light(paving, 0.24), 0.9)):
            if winter:
                colour = snowed(colour, 0.6)
            for i in range(-4, 5):
                self.line(((i * 2.3 + 0.4, -14), (i * 2.3 + 0.4, 14)), colour, width, alpha)
                self.line(((-14, i * 2.6 - 0.2), (14, i * 2.6 - 0.2)), colour, width, alpha)

    def track(self, colour):
        points = [(x / 4, 0.25 * math.sin(x / 6) - 0.5) for x in range(-40, 41)]
        self.line(points, colour, 0.26, 0.85)
        for side in (-0.06, 0.06):
            self.line([(x, y + side) for x, y in points], c.dark(colour, 0.25), 0.035, 0.6)

    def laid_on(self, picture):
        self.surface.flush()
        raw = np.ndarray((HEIGHT * 2, WIDTH * 2, 4), np.uint8, self.surface.get_data())
        small = raw.reshape(HEIGHT, 2, WIDTH, 2, 4).mean((1, 3), dtype=np.float32) / 255
        return picture * (1 - small[:, :, 3:]) + small[:, :, 2::-1]


def sea(x, y, seed, winter):
    """Long low waves, that grow towards the viewer."""
    waves = np.asarray(Image.fromarray(clouds(WIDTH // 4, HEIGHT, 9, seed)).resize((WIDTH, HEIGHT), Image.BICUBIC))
    swell = clouds(WIDTH, HEIGHT, 260, seed + 1)
    deep, bright = ("#6f8990", "#9fb2b4") if winter else ("#6d939b", "#a3bfc0")
    colour = ramp(0.55 * waves + 0.5 * swell, (0.25, deep), (0.85, bright))
    crests = soft(waves, 0.66, 0.8) * soft(swell, 0.35, 0.7)
    return over(colour, c.rgb("#dbe6e3"), crests * 0.42)


def paint(name, winter):
    ground = GROUNDS[name]
    seed = 7 + 10 * list(GROUNDS).index(name)
    x, y = places()
    water = sea(x, y, 900, winter)
    if ground.sea:
        return water
    tones = [snowed(tone, 0.8) for tone in ground.tones] if winter else ground.tones
    lumps = clouds(WIDTH, HEIGHT, 170, seed)
    picture = ramp(lumps, *((0.2 + 0.2 * i, tone) for i, tone in enumerate(tones)))
    if ground.dunes:
        ridges = np.sin((y * 1.9 + x * 0.35 + (lumps - 0.5) * 7) * 2.6)
        picture = over(picture, c.rgb(c.light(tones[0], 0.4)), soft(ridges, 0.2, 1) * 0.5)
        picture = over(picture, c.rgb(c.dark(tones[3], 0.3)), soft(-ridges, 0.3, 1) * 0.3)

    plan = Plan(seed)
    if ground.fields:
        plan.fields(ground.fields, ground.hedges, winter)
    if ground.streets:
        plan.streets(ground.tones[0], winter)
    else:
        track = c.light("#a8966b" if ground.tones is not SAND else "#c2a574", 0.1)
        plan.track(snowed(track, 0.5) if winter else track)
    picture = plan.laid_on(picture)

    if ground.pools:
        wet = soft(clouds(WIDTH, HEIGHT, 110, seed + 3), 0.5 + 0.2 * (1 - ground.pools), 0.56 + 0.2 * (1 - ground.pools))
        wet *= soft(np.hypot((x / 1.7), (y + 0.1) / 0.9), 0.75, 1.2)
        rim = soft(wet, 0, 0.5) - soft(wet, 0.5, 1)
        picture = over(picture, c.rgb("#cfd6d4" if winter else "#74888a"), wet * 0.85)
        picture = over(picture, c.rgb("#4c5236"), rim * 0.35)

    grain = clouds(WIDTH, HEIGHT, 7, seed + 5) - 0.5
    patches = clouds(WIDTH, HEIGHT, 60, seed + 6) - 0.5
    picture = picture * (1 + grain[:, :, None] * 0.2 + patches[:, :, None] * 0.14)

    if ground.beach:
        shore = SHORE + 0.22 * (clouds(WIDTH, HEIGHT, 240, seed + 7) - 0.5) + 0.07 * (clouds(WIDTH, HEIGHT, 50, seed + 8) - 0.5)
        off = shore - y     # how far out at sea
        beach = c.rgb(snowed(ground.beach, 0.5) if winter else ground.beach)
        picture = over(picture, np.array(beach) * (1 + grain * 0.12)[:, :, None], soft(off, -0.32, -0.2))
        shallow = over(water, c.rgb("#b9cdc2"), (1 - soft(off, 0, 0.55)) * 0.55)
        picture = over(picture, c.rgb("#8d8362"), (soft(off, -0.06, 0) - soft(off, 0, 0.04)) * 0.35)
        picture = picture + (shallow - picture) * soft(off, -0.015, 0.02)[:, :, None]
        surf = clouds(WIDTH, HEIGHT, 26, seed + 9)
        for out in (0.025, 0.13, 0.25):
            line = 1 - np.abs(off - out - 0.05 * (surf - 0.5)) / 0.022
            picture = over(picture, (0.95, 0.97, 0.95), line.clip(0, 1) * (0.75 - out * 1.6) * soft(surf, 0.25, 0.6))
    return picture


def save_ground(job):
    name, winter = job
    picture = (paint(name, winter).clip(0, 1) * 255 + 0.5).astype(np.uint8)
    folder = c.FOLDER / "replay"
    folder.mkdir(exist_ok=True)
    Image.fromarray(picture).save(folder / f"{name}{'-snow' if winter else ''}.jpg", quality=72, optimize=True)


# ---- what stands on it ----

FOOT = 9        # room for the shadow below a piece


class Piece(Canvas):
    """Drawn from its foot, which is the middle of its lower edge. In winter snow lies on all that is turned up."""

    def __init__(self, width, height, winter):
        super().__init__(width + 12, height + FOOT)
        self.winter = winter
        self.pen.translate(width / 2 + 2, height)

    def leaf(self, colour):
        return snowed(colour, 0.62) if self.winter else colour

    def roof(self, colour):
        return snowed(colour, 0.86) if self.winter else colour

    def shade(self, wide, high=0.22):
        pen = self.pen
        pen.save()
        pen.translate(wide * 0.18, -1)
        pen.scale(wide / 2, wide / 2 * high)
        self.circle(0, 0, 1)
        pen.restore()
        self.fill("#1c1c14", 0.28)

    def blob(self, x, y, wide, high, colour, seed=0, edge=0.5):
        """A lump of leaves."""
        chance = np.random.default_rng(seed)
        pen = self.pen
        points = 11
        radii = chance.uniform(0.84, 1.08, points)
        for i in range(points + 1):
            angle = 2 * math.pi * i / points
            spot = x + wide / 2 * radii[i % points] * math.cos(angle), y + high / 2 * radii[i % points] * math.sin(angle)
            if i == 0:
                pen.move_to(*spot)
            else:
                middle = angle - math.pi / points
                bulge = 1.16
                pen.curve_to(*(2 * (x + wide / 2 * bulge * math.cos(middle), y + high / 2 * bulge * math.sin(middle))), *spot)
        self.fill(colour, keep=True)
        self.stroke(c.dark(colour, 0.55), 1.1, edge)

    def trunk(self, height, width, colour="#5b4a33"):
        self.shape((-width / 2, 0), (-width / 3, -height), (width / 3, -height), (width / 2, 0))
        self.fill(colour)


def crowned(canvas, colour, lumps, seed):
    """Darker below and behind, lit from the upper left."""
    for i, (x, y, wide, high, tone) in enumerate(lumps):
        shade = c.dark(colour, -tone) if tone < 0 else c.light(colour, tone)
        canvas.blob(x, y, wide, high, shade, seed + i)


def oak(winter, seed=1):
    canvas = Piece(78, 78, winter)
    canvas.shade(64)
    canvas.trunk(30, 8)
    crowned(canvas, canvas.leaf("#66753f"), ((2, -34, 62, 42, -0.28), (-12, -42, 36, 30, 0), (14, -44, 34, 28, -0.08), (-4, -55, 36, 26, 0.14)), seed)
    return canvas.picture()


def birch(winter):
    canvas = Piece(50, 92, winter)
    canvas.shade(40)
    canvas.trunk(60, 5, "#cfcabb")
    for y in (-10, -22, -33, -44):
        canvas.box(-2, y, 3, 1.6, "#3d3a33")
    crowned(canvas, canvas.leaf("#8d9550"), ((2, -48, 38, 44, -0.2), (-6, -58, 26, 32, 0.05), (5, -70, 22, 26, 0.16)), 20)
    return canvas.picture()


def poplar(winter):
    canvas = Piece(34, 112, winter)
    canvas.shade(28)
    canvas.trunk(22, 5)
    crowned(canvas, canvas.leaf("#5f7040"), ((0, -58, 24, 88, -0.22), (-3, -64, 14, 70, 0.08)), 30)
    return canvas.picture()


def cypress(winter):
    canvas = Piece(26, 100, winter)
    canvas.shade(22)
    canvas.trunk(12, 4)
    crowned(canvas, canvas.leaf("#47583a"), ((0, -50, 18, 88, -0.2), (-2, -54, 9, 70, 0.1)), 33)
    return canvas.picture()


def pine(winter):
    canvas = Piece(56, 100, winter)
    canvas.shade(44)
    canvas.trunk(16, 6)
    for i in range(4):
        foot, wide, top = -12 - i * 17, 25 - i * 5, -44 - i * 17
        colour = c.light("#46583c", 0.05 * i)
        canvas.shape((0, top), (wide, foot), (wide * 0.4, foot + 4), (-wide * 0.3, foot + 4), (-wide, foot))
        canvas.fill(colour, keep=True)
        canvas.stroke(c.dark(colour, 0.5), 1, 0.6)
        canvas.shape((0, top), (-wide * 0.1, foot), (-wide, foot))
        canvas.fill(canvas.roof(c.light(colour, 0.18)))
    return canvas.picture()


def palm(winter):
    canvas = Piece(78, 96, winter)
    pen = canvas.pen
    canvas.shade(46, 0.16)
    pen.move_to(-3, 0)
    pen.curve_to(-2, -28, 2, -48, 8, -66)
    pen.line_to(11, -65)
    pen.curve_to(6, -46, 3, -26, 3, 0)
    canvas.fill("#8a7048")
    for i, (x, y) in enumerate(((-26, -58), (-18, -80), (4, -88), (28, -82), (38, -62), (30, -48), (-12, -46))):
        pen.move_to(9, -66)
        pen.curve_to(9 + (x - 9) * 0.4, -76 + (y + 66) * 0.4, x, y - 8, x, y)
        pen.curve_to(x - 4, y - 2, 9 + (x - 9) * 0.5, -68 + (y + 66) * 0.5, 9, -63)
        canvas.fill(canvas.leaf(("#66783d", "#7b8a4a")[i % 2]), keep=True)
        canvas.stroke("#33401f", 0.7, 0.6)
    return canvas.picture()


def olive(winter):
    canvas = Piece(62, 54, winter)
    canvas.shade(52)
    canvas.trunk(20, 9, "#6d5c44")
    crowned(canvas, canvas.leaf("#868e65"), ((2, -26, 52, 28, -0.26), (-9, -32, 28, 20, 0.02), (10, -34, 26, 18, 0.1)), 40)
    return canvas.picture()


def jungle(winter):
    canvas = Piece(96, 104, winter)
    canvas.shade(80)
    canvas.trunk(56, 7, "#55482f")
    crowned(canvas, canvas.leaf("#4f6a35"), ((0, -28, 84, 46, -0.34), (-18, -44, 46, 38, -0.12), (18, -50, 50, 36, -0.05), (-4, -72, 58, 36, 0.06), (4, -84, 36, 22, 0.18)), 50)
    return canvas.picture()


def bush(winter):
    canvas = Piece(46, 32, winter)
    canvas.shade(40)
    crowned(canvas, canvas.leaf("#6c7a46"), ((0, -11, 38, 18, -0.22), (-6, -15, 22, 14, 0.08), (9, -14, 16, 11, 0)), 60)
    return canvas.picture()


def scrub(winter):
    canvas = Piece(40, 24, winter)
    canvas.shade(32)
    for i in range(13):
        angle = math.radians(200 + i * 11.5)
        canvas.pen.move_to(0, 0)
        canvas.pen.line_to((13 + i * 7 % 6) * math.cos(angle), (15 + i * 5 % 4) * math.sin(angle))
    canvas.stroke(canvas.leaf("#8a7f4d"), 1.6)
    return canvas.picture()


def reeds(winter):
    canvas = Piece(50, 42, winter)
    for i in range(19):
        x = -20 + i * 2.2
        top = -20 - i * 7 % 17
        canvas.pen.move_to(x, 0)
        canvas.pen.line_to(x + (i % 5 - 2) * 1.6, top)
        canvas.stroke(canvas.leaf(("#7c8148", "#8f8d55", "#6a7140")[i % 3]), 1.7)
        if i % 4 == 1:
            canvas.box(x + (i % 5 - 2) * 1.6 - 1.2, top - 4, 2.4, 8, "#5a4228")
    return canvas.picture()


def rock(winter):
    canvas = Piece(54, 34, winter)
    canvas.shade(48)
    canvas.shape((-23, 0), (-19, -13), (-6, -24), (8, -20), (20, -9), (23, 0))
    canvas.fill("#8b8069", keep=True)
    canvas.stroke("#4a4336", 1.1)
    canvas.shape((-19, -13), (-6, -24), (8, -20), (2, -12), (-10, -9))
    canvas.fill(canvas.roof("#a99d83"))
    return canvas.picture()


def haystack(winter):
    canvas = Piece(46, 38, winter)
    canvas.shade(42)
    canvas.pen.move_to(-17, 0)
    canvas.pen.curve_to(-19, -18, -8, -28, 0, -31)
    canvas.pen.curve_to(8, -28, 19, -18, 17, 0)
    canvas.pen.close_path()
    canvas.fill(canvas.roof("#c2a65a"), keep=True)
    canvas.stroke("#6b5628", 1.1)
    for x in (-9, -3, 4, 10):
        canvas.pen.move_to(x * 0.4, -27)
        canvas.pen.line_to(x, -3)
    canvas.stroke("#8d7438", 0.9, 0.7)
    return canvas.picture()


def house(winter, wide, high, wall, roof, rise=0.5, floors=1, flat=False, chimney=True, door=True):
    """Its long side in front, the gable to the right."""
    depth = wide * 0.3
    lift = depth * 0.42
    top = high * rise if not flat else 0
    canvas = Piece(round(wide + depth) + 14, round(high + top + lift) + 16, winter)
    canvas.pen.translate(-depth / 2, 0)
    canvas.shade(wide + depth, 0.16)
    left, right = -wide / 2, wide / 2
    side = c.dark(wall, 0.24)
    edge = c.dark(wall, 0.62)

    def face(points, colour):
        canvas.shape(*points)
        canvas.fill(colour, keep=True)
        canvas.stroke(edge, 1)

    if flat:
        face(((left, -high), (left + depth, -high - lift), (right + depth, -high - lift), (right, -high)), canvas.roof(c.light(roof, 0.1)))
        face(((right, 0), (right, -high), (right + depth, -high - lift), (right + depth, -lift)), side)
    else:
        ridge = -high - top - lift / 2
        face(((right, 0), (right, -high), (right + depth / 2, ridge), (right + depth, -high - lift), (right + depth, -lift)), side)
        if chimney:
            canvas.box(left + wide * 0.25, ridge - 7, 7, 14, "#7d5a48")
        face(((left - 3, -high + 3), (left + depth / 2 - 3, ridge), (right + depth / 2 + 1, ridge), (right + 2, -high + 3)), canvas.roof(roof))
        if not winter:
            for row in (0.3, 0.55, 0.8):
                shift = depth / 2 * (1 - row)
                y = ridge + (-high + 3 - ridge) * row
                canvas.pen.move_to(left + shift, y)
                canvas.pen.line_to(right + shift, y)
            canvas.stroke(c.dark(roof, 0.4), 0.8, 0.45)
    face(((left, 0), (left, -high + (0 if flat else 3)), (right, -high + (0 if flat else 3)), (right, 0)), wall)
    count = max(2, round(wide / 19))
    storey = high / floors
    for floor in range(floors):
        for i in range(count):
            x = left + wide * (i + 0.5) / count
            y = -storey * (floor + 0.72)
            if floor == 0 and door and i == count // 2:
                canvas.box(x - 4, -storey * 0.62, 8, storey * 0.62, "#5c4630")
            else:
                canvas.box(x - 3.4, y, 6.8, storey * 0.36, "#3f4648")
                canvas.pen.rectangle(x - 3.4, y, 6.8, storey * 0.36)
                canvas.stroke(c.light(wall, 0.5), 0.9)
    return canvas.picture()


def church(winter):
    nave = house(winter, 78, 34, "#cfc3a4", "#9a5a41", 0.75, chimney=False)
    canvas = Piece(nave.width + 22, nave.height + 62 - FOOT, winter)
    canvas.pen.translate(-canvas.width / 2 + 26, 0)
    canvas.shade(34)
    canvas.shape((-13, 0), (-13, -84), (11, -84), (11, 0))
    canvas.fill("#d8ccae", keep=True)
    canvas.stroke("#574d3a", 1)
    canvas.shape((11, 0), (11, -84), (19, -88), (19, -4))
    canvas.fill("#a89c80", keep=True)
    canvas.stroke("#574d3a", 1)
    canvas.shape((-15, -83), (2, -118), (21, -88), (11, -83))
    canvas.fill(canvas.roof("#6d6f6a"), keep=True)
    canvas.stroke("#3a3c38", 1)
    canvas.box(-5, -76, 7, 14, "#3f4648")
    canvas.box(-5, -48, 7, 12, "#3f4648")
    tower = canvas.picture()
    tower.alpha_composite(nave, (34, 62))
    return tower


PIECES = {
    "oak": oak, "birch": birch, "poplar": poplar, "cypress": cypress, "pine": pine, "palm": palm, "olive": olive, "jungle": jungle, "bush": bush,
    "scrub": scrub, "reeds": reeds, "rock": rock, "haystack": haystack, "church": church,
    "farmhouse": lambda winter: house(winter, 74, 27, "#d9ceb0", "#a45f42"),
    "barn": lambda winter: house(winter, 84, 26, "#8d6f4c", "#6f5a40", 0.7, chimney=False),
    "cabin": lambda winter: house(winter, 52, 20, "#8a6d48", "#776a4b", 0.75),
    "town-1": lambda winter: house(winter, 66, 58, "#cdbf9d", "#8f553f", 0.28, 3),
    "town-2": lambda winter: house(winter, 50, 70, "#b9a689", "#5f615a", 0.32, 4),
    "town-3": lambda winter: house(winter, 82, 48, "#a7785a", "#7d4a39", 0.3, 2),
    "white-house": lambda winter: house(winter, 60, 34, "#ece5d2", "#b3714c", 0.25, 2, chimney=False),
    "mud-house": lambda winter: house(winter, 58, 28, "#cba878", "#d6b98a", flat=True),
}
PIXELS = 300    # of a piece in a unit


def scenery(name, sizes):
    """Places from the back to the front, none where the armies meet."""
    ground = GROUNDS[name]
    chance = np.random.default_rng(50 + list(GROUNDS).index(name))
    taken, found = [], []
    low = SHORE + 0.22 if ground.beach else -3.2

    def put(kinds, count, room, spots):
        while count > 0 and spots > 0:
            spots -= 1
            kind = kinds[chance.integers(len(kinds))]
            wide = sizes[kind][0] / PIXELS
            if ground.streets and kind not in ("oak", "bush", "palm", "scrub"):
                u = 2.3 * chance.integers(-5, 5) + 0.4 + chance.choice((0.55, 0.95, 1.35, 1.75))
                v = 2.6 * chance.integers(-5, 6) - 0.2 + chance.choice((0.5, 1.25, 2.0))
                x, y = u + 0.42 * v, 0.13 * u + 0.6 * v
            else:
                x, y = chance.uniform(LEFT, RIGHT), chance.uniform(low, TOP - 0.1)
            high = sizes[kind][1] / PIXELS
            battle = (x / 2.1) ** 2 + ((y + 0.06 + (0 if y > 0 else high * 0.8)) / 0.82) ** 2 < 1
            if battle or not low < y < TOP or abs(x) > RIGHT:
                continue
            if any(abs(x - ox) < (wide + ow) * room and abs(y - oy) < 0.2 for ox, oy, ow in taken):
                continue
            taken.append((x, y, wide))
            found.append((y, x, kind))
            count -= 1

    put(ground.houses, ground.house_count * 2 if ground.houses else 0, 0.46, 9000)
    put(ground.trees, ground.tree_count * 3 if ground.trees else 0, 0.3, 4000)
    return [f'        {{"position": [{x:.2f}, {y + (sizes[kind][1] / 2 - FOOT) / PIXELS:.2f}, {(y + 0.1) / 10:.3f}], "like": "Piece", '
            f'"Sprite": {{"Picture": "replay/scenery/{kind}"}}}}' for y, x, kind in sorted(found, reverse=True)]


def save_scenery():
    parts = {kind + ("-snow" if winter else ""): draw(winter) for kind, draw in PIECES.items() for winter in (False, True)}
    save_sheet("replay/scenery", parts, 1024)
    sizes = {kind: parts[kind].size for kind in PIECES}
    folder = c.ROOT / "assets" / "scenes" / "scenery"
    folder.mkdir(exist_ok=True)
    for name in GROUNDS:
        pieces = ",\n".join(scenery(name, sizes))
        form = f'{{"Piece": {{"Sprite": {{"PixelsPerUnit": {PIXELS}}}}}}}'
        (folder / f"{name}.json").write_text(f'{{\n    "templates": {form},\n    "objects": [\n{pieces}\n    ]\n}}\n', encoding="utf-8")


if __name__ == "__main__":
    names = sys.argv[1:] or list(GROUNDS)
    save_scenery()
    with multiprocessing.Pool(4) as pool:
        pool.map(save_ground, [(name, winter) for name in names for winter in (False, True)], 1)
