"""Draws infantry, guns with their crews, and wagons. The pen counts metres from the ground up; all head to the right."""

import math
from dataclasses import dataclass

import shapes
from canvas import Canvas, dark, light, mix, rgb

INK, WOOD, IRON, LEATHER, SKIN = "#1c1b16", "#7d5a36", "#45464a", "#5b4126", "#d3a581"


@dataclass
class Uniform:
    coat: str
    hat: str            # its shape
    metal: str          # and colour
    trousers: str = ""
    pack: str = "#7a6a48"
    gun: str = "rifle"  # of the leader


GERMAN = Uniform("#707b68", "german", "#565f52", gun="pistol")
BRITISH = Uniform("#91805a", "british", "#6c6a4a", gun="bren")
SQUADS = {
    0: GERMAN, 65: Uniform("#94845a", "dutch", "#6d6a49"), 66: Uniform("#7f876e", "italian", "#66704f"), 67: Uniform("#8f938c", "german", "#6c716a", gun="drum"),
    78: BRITISH, 1: Uniform("#9c8e5c", "soviet", "#5f6b45", gun="drum"), 5: Uniform("#84805a", "american", "#5d6040", "#8d8258", gun="pistol"),
    6: Uniform("#66624f", "cap", "#54503f", "#7a6c4c", gun="pistol"), 69: Uniform("#6f8074", "dutch", "#5c6a5d"),
}


class Sketch(Canvas):
    def __init__(self, width, height, scale):
        """Width and height in metres."""
        super().__init__(math.ceil(width * scale), math.ceil(height * scale))
        self.pen.translate(0, self.height)
        self.pen.scale(scale, -scale)

    def limb(self, points, width, colour):
        """A round one, lighter along its top."""
        for wide, tone, lift in ((width + 0.045, mix(colour, INK, 0.8), 0), (width, dark(colour, 0.16), 0), (width * 0.5, light(colour, 0.1), width * 0.16)):
            self.pen.move_to(points[0][0], points[0][1] + lift)
            for x, y in points[1:]:
                self.pen.line_to(x, y + lift)
            self.stroke(tone, wide)

    def plate(self, points, colour, width=0.04):
        self.shape(*points)
        self.stroke(mix(colour, INK, 0.8), width)
        self.shape(*points)
        self.fill(colour)

    def oval(self, x, y, wide, high, colour, start=0, end=360):
        pen = self.pen
        for grow, tone in ((0.022, mix(colour, INK, 0.8)), (0, colour)):
            pen.save()
            pen.translate(x, y)
            pen.scale(wide + grow, high + grow)
            pen.new_sub_path()
            pen.arc(0, 0, 1, math.radians(start), math.radians(end))
            pen.close_path()
            pen.restore()
            self.fill(tone)

    def spoked(self, x, radius, tyre=WOOD, spokes=10):
        self.circle(x, radius, radius)
        self.stroke(mix(tyre, INK, 0.75), 0.13)
        for i in range(spokes):
            angle = 2 * math.pi * i / spokes
            self.pen.move_to(x, radius)
            self.pen.line_to(x + radius * math.cos(angle), radius + radius * math.sin(angle))
        self.stroke(dark(tyre, 0.2), 0.045)
        self.circle(x, radius, radius)
        self.stroke(light(tyre, 0.12), 0.065)
        self.circle(x, radius, 0.1)
        self.fill(IRON)


def helmet(sketch, uniform, x, y):
    kind, metal = uniform.hat, uniform.metal
    top = light(metal, 0.14)
    if kind == "british":
        sketch.oval(x, y + 0.045, 0.13, 0.1, top, 0, 180)
        sketch.oval(x, y + 0.045, 0.215, 0.03, metal)
    elif kind == "cap":
        sketch.plate([(x - 0.14, y + 0.03), (x - 0.12, y + 0.13), (x + 0.13, y + 0.15), (x + 0.14, y + 0.04)], metal)
        sketch.star(x + 0.07, y + 0.09, 0.045)
        sketch.fill("#c23a2e")
    else:
        sketch.oval(x, y + 0.02, 0.15, 0.155, top, 0, 180)
        if kind == "german":
            sketch.plate([(x - 0.175, y - 0.07), (x - 0.15, y + 0.06), (x + 0.15, y + 0.06), (x + 0.2, y + 0.01), (x + 0.06, y + 0.015), (x - 0.02, y - 0.045)], metal, 0.03)
        elif kind == "dutch":
            sketch.plate([(x - 0.2, y - 0.06), (x - 0.15, y + 0.05), (x + 0.15, y + 0.05), (x + 0.19, y + 0.01), (x - 0.04, y + 0.01)], metal, 0.03)
        else:
            sketch.plate([(x - 0.165, y - 0.005), (x - 0.15, y + 0.05), (x + 0.15, y + 0.05), (x + (0.2 if kind == "american" else 0.175), y + 0.005)], metal, 0.03)


def weapon(sketch, kind, x, y):
    """In both hands, muzzle to the front."""
    pen = sketch.pen
    long = {"rifle": 0.78, "bren": 0.74, "drum": 0.5, "pistol": 0.42}[kind]
    sketch.plate([(x - 0.3, y - 0.15), (x - 0.31, y - 0.03), (x, y + 0.035), (x + 0.24, y + 0.09), (x + 0.24, y + 0.035), (x - 0.02, y - 0.04)], WOOD, 0.03)
    pen.move_to(x, y + 0.02)
    pen.line_to(x + long, y + 0.02 + long * 0.24)
    sketch.stroke(INK, 0.045)
    if kind == "rifle":
        pen.move_to(x + long, y + 0.02 + long * 0.24)
        pen.line_to(x + long + 0.22, y + 0.06 + long * 0.24)
        sketch.stroke("#b9bcb6", 0.022)
    if kind == "drum":
        sketch.circle(x + 0.16, y - 0.03, 0.075)
        sketch.fill(IRON)
    if kind in ("pistol", "bren"):
        way = -1 if kind == "pistol" else 1
        pen.move_to(x + 0.14, y + 0.05)
        pen.line_to(x + 0.17, y + 0.05 + way * 0.19)
        sketch.stroke(INK, 0.05)


def soldier(sketch, uniform, x, y, gun="rifle", stride=1.0):
    """Running forward, bent over his weapon."""
    pen = sketch.pen
    pen.save()
    pen.translate(x, y)
    coat, trousers = uniform.coat, uniform.trousers or dark(uniform.coat, 0.12)
    boots = dark(LEATHER, 0.35)
    sketch.limb([(0.02, 0.86), (-0.12 * stride, 0.5), (-0.42 * stride, 0.22)], 0.155, dark(trousers, 0.12))
    sketch.limb([(-0.36 * stride, 0.28), (-0.44 * stride, 0.17), (-0.34 * stride, 0.07)], 0.11, boots)
    sketch.limb([(0.22, 1.26), (0.42, 1.06), (0.58, 1.17)], 0.1, dark(coat, 0.18))
    sketch.plate([(-0.21, 1.34), (-0.24, 1.0), (-0.04, 0.96), (0.02, 1.32)], uniform.pack)
    sketch.limb([(0.04, 0.86), (0.3 * stride, 0.62), (0.24 * stride, 0.2)], 0.17, trousers)
    sketch.limb([(0.245 * stride, 0.3), (0.23 * stride, 0.07), (0.36 * stride, 0.055)], 0.115, boots)
    sketch.plate([(-0.12, 0.82), (-0.1, 1.1), (0.0, 1.4), (0.14, 1.45), (0.29, 1.36), (0.25, 1.1), (0.19, 0.8)], coat)
    sketch.shape((-0.02, 1.1), (0.03, 1.38), (0.14, 1.43), (0.13, 1.12))
    sketch.fill(light(coat, 0.2))
    sketch.plate([(-0.11, 0.95), (-0.105, 1.01), (0.23, 1.0), (0.22, 0.94)], LEATHER, 0.01)
    sketch.oval(0.27, 1.53, 0.105, 0.125, SKIN)
    helmet(sketch, uniform, 0.265, 1.57)
    weapon(sketch, gun, 0.33, 1.1)
    sketch.limb([(0.1, 1.32), (0.03, 1.04), (0.3, 1.04)], 0.115, light(coat, 0.06))
    sketch.oval(0.34, 1.05, 0.045, 0.045, SKIN)
    pen.restore()


def squad(uniform):
    sketch = Sketch(3.5, 2.15, 56)
    soldier(sketch, uniform, 0.62, 0.24, "rifle", 0.85)
    soldier(sketch, uniform, 2.25, 0.3, uniform.gun, 1.05)
    soldier(sketch, uniform, 1.4, 0.03, "rifle", 1.0)
    return sketch


def kneeling(sketch, uniform, x, y=0.0):
    pen = sketch.pen
    pen.save()
    pen.translate(x, y)
    trousers = uniform.trousers or dark(uniform.coat, 0.12)
    sketch.limb([(0, 0.5), (-0.1, 0.12), (-0.42, 0.09)], 0.15, dark(trousers, 0.1))
    sketch.limb([(0.02, 0.5), (0.32, 0.5), (0.3, 0.1), (0.42, 0.06)], 0.15, trousers)
    sketch.plate([(-0.13, 0.44), (-0.12, 0.8), (-0.02, 1.04), (0.2, 1.02), (0.21, 0.75), (0.16, 0.44)], uniform.coat)
    sketch.shape((-0.03, 0.72), (0.0, 0.98), (0.1, 1.01), (0.1, 0.74))
    sketch.fill(light(uniform.coat, 0.2))
    sketch.oval(0.2, 1.14, 0.1, 0.12, SKIN)
    helmet(sketch, uniform, 0.195, 1.18)
    sketch.limb([(0.1, 0.94), (0.24, 0.72), (0.55, 0.82)], 0.11, light(uniform.coat, 0.06))
    pen.restore()


def gun(uniform, colour, long, brake, rubber):
    sketch = Sketch(5.0, 2.2, 42)
    pen = sketch.pen
    soldier(sketch, uniform, 0.55, 0.12, "rifle", 0.6)
    sketch.limb([(2.75, 0.62), (1.2, 0.1), (0.95, 0.14)], 0.13, dark(colour, 0.15))
    kneeling(sketch, uniform, 1.75, 0.03)
    end = 2.9 + long
    sketch.limb([(2.25, 1.06), (3.1, 1.13)], 0.2, colour)
    sketch.limb([(2.9, 1.12), (end, 1.12 + long * 0.08)], 0.095, colour)
    if brake:
        sketch.limb([(end - 0.02, 1.12 + long * 0.08), (end + 0.14, 1.13 + long * 0.08)], 0.16, dark(colour, 0.25))
    sketch.plate([(2.72, 0.5), (2.62, 1.42), (2.8, 1.62), (2.9, 1.6), (2.92, 0.5)], light(colour, 0.05))
    sketch.shape((2.68, 1.35), (2.8, 1.58), (2.83, 1.4), (2.79, 0.9))
    sketch.fill(light(colour, 0.28))
    if rubber:
        sketch.circle(2.78, 0.47, 0.47)
        sketch.fill("#26251f")
        for radius, tone in ((0.34, colour), (0.2, dark(colour, 0.25)), (0.08, light(colour, 0.2))):
            sketch.circle(2.78, 0.47, radius)
            sketch.fill(tone)
    else:
        sketch.spoked(2.78, 0.56)
    return sketch


def horse(sketch, x, y, size, colour):
    pen = sketch.pen
    for turn in range(2):
        pen.save()
        pen.translate(x, y + size)
        pen.scale(size / 100, -size / 100)
        shapes.trace(pen, "horse")
        pen.restore()
        if turn == 0:
            sketch.stroke(mix(colour, INK, 0.8), 0.055)
        else:
            sketch.fill(colour)
    pen.save()
    pen.translate(x, y + size)
    pen.scale(size / 100, -size / 100)
    shapes.trace(pen, "horse")
    pen.clip()
    pen.rectangle(0, 54, 100, 60)
    sketch.fill(dark(colour, 0.28))
    pen.rectangle(0, 0, 100, 41)
    sketch.fill(light(colour, 0.16))
    pen.restore()


def wagon(uniform, coats, cloth):
    sketch = Sketch(6.1, 2.7, 36)
    horse(sketch, 3.75, 0.1, 2.15, coats[1])
    horse(sketch, 3.45, -0.02, 2.2, coats[0])
    sketch.limb([(2.4, 0.72), (4.9, 1.02)], 0.07, WOOD)
    sketch.limb([(4.62, 1.15), (4.78, 1.5)], 0.07, LEATHER)
    pen = sketch.pen
    pen.save()
    pen.translate(2.25, 0.62)
    kneeling(sketch, uniform, 0, 0)
    pen.restore()
    sketch.plate([(0.18, 0.68), (0.08, 1.18), (2.62, 1.18), (2.5, 0.68)], WOOD, 0.05)
    pen.move_to(0.14, 0.93)
    pen.line_to(2.55, 0.93)
    sketch.stroke(dark(WOOD, 0.45), 0.035)
    pen.move_to(0.12, 1.18)
    pen.curve_to(0.1, 2.2, 0.5, 2.3, 1.0, 2.28)
    pen.curve_to(1.6, 2.3, 1.95, 2.1, 1.92, 1.18)
    pen.close_path()
    sketch.stroke(mix(cloth, INK, 0.8), 0.06, keep=True)
    sketch.fill(cloth)
    pen.move_to(0.2, 1.7)
    pen.curve_to(0.3, 2.2, 0.6, 2.24, 1.0, 2.23)
    pen.curve_to(1.5, 2.24, 1.8, 2.1, 1.85, 1.7)
    pen.close_path()
    sketch.fill(light(cloth, 0.3))
    for x in (0.72, 1.32):
        pen.move_to(x, 1.2)
        pen.curve_to(x - 0.04, 1.6, x + 0.02, 2.0, x, 2.24)
        sketch.stroke(dark(cloth, 0.4), 0.03)
    sketch.spoked(0.6, 0.5)
    sketch.spoked(2.1, 0.42)
    return sketch


def draw(number):
    if number == 2:
        return gun(GERMAN, "#737b78", 1.75, True, True)
    if number == 3:
        return gun(BRITISH, "#6f7247", 1.35, False, False)
    if number == 62:
        return wagon(GERMAN, ("#7a4f30", "#54382a"), "#a9a58c")
    if number == 61:
        return wagon(BRITISH, ("#5b4030", "#8a6440"), "#b5a675")
    return squad(SQUADS.get(number, GERMAN))
