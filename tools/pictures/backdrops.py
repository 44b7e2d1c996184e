#!/usr/bin/python3
"""Paints the grounds of the battle replay, in summer and in winter, and what stands on them.

A ground is assets/pictures/replay/NAME.jpg, seen at a slant, 120 pixels to a unit of the replay: the land battle
takes place around its middle, and where there is a coast, the sea begins 1.6 units below. Trees and houses are
pictures of their own (replay/scenery), since they stand before and behind the soldiers. Where they stand goes into
assets/scenes/replay-scenery.json.

backdrops.py NAME... paints only these grounds.
"""

import json
import math
import multiprocessing
import sys
from dataclasses import dataclass, field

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
    "inland-city": Ground(PAVED, streets=True, trees=("oak", "bush"), houses=("town-1", "town-2", "town-3", "church"), tree_count=9, house_count=20),
    "steppe": Ground(STEPPE, trees=("bush", "bush", "birch"), houses=("cabin", "haystack"), tree_count=14, house_count=3),
    "desert": Ground(SAND, dunes=True, trees=("rock", "scrub", "rock"), houses=(), tree_count=18),
    "coast": Ground(MEADOWS, CROPS + MEADOWS, "#4f5b35", beach="#cfbd8f", trees=("oak", "bush", "oak"), houses=("farmhouse", "barn")),
    "northern-coast": Ground(NORTH, beach="#a7a28f", trees=("pine", "pine", "rock", "pine"), houses=("cabin",), tree_count=34),
    "desert-coast": Ground(SAND, dunes=True, beach="#dcc796", trees=("palm", "scrub", "rock"), houses=("mud-house",), tree_count=16, house_count=2),
    "swamp": Ground(MARSH, pools=0.36, trees=("reeds", "birch", "reeds", "bush"), houses=("cabin",), tree_count=36, house_count=1),
    "coastal-city": Ground(PAVED, streets=True, beach="#8d8774", trees=("oak", "bush"), houses=("town-1", "town-2", "town-3", "church"), tree_count=8, house_count=18),
    "ocean": Ground(PAVED, sea=True, tree_count=0, house_count=0),
    "jungle": Ground(GREEN, trees=("jungle", "palm", "jungle", "bush"), houses=("cabin",), tree_count=44, house_count=2),
    "southern-coast": Ground(DRY, ("#b5a565", "#a7a067", "#bcae77", "#98985f"), "#857a58", beach="#dacaa0", trees=("olive", "cypress", "olive", "bush"), houses=("white-house", "white-house", "farmhouse")),
    "desert-port": Ground(SAND, streets=True, beach="#b8a57c", trees=("palm", "scrub"), houses=("mud-house", "white-house", "mud-house"), tree_count=12, house_count=17),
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


if __name__ == "__main__":
    names = sys.argv[1:] or list(GROUNDS)
    with multiprocessing.Pool(4) as pool:
        pool.map(save_ground, [(name, winter) for name in names for winter in (False, True)], 1)
