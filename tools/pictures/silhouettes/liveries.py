"""What aircraft are painted in: their colours by air force, time and use, and the marks on their wings."""

import math
import random
from dataclasses import dataclass

import cairo

from canvas import rgb

PLAIN, BANDS, SPLINTER, MOTTLE, SPOTS = "plain", "bands", "splinter", "mottle", "spots"
RED, BLUE, WHITE, BLACK, YELLOW, GREEN = "#b8352c", "#2c4a86", "#f1ecdd", "#24231e", "#dcae35", "#3c7848"
ORANGE, SKY = "#d5752b", "#6fa3c9"


@dataclass
class Livery:
    base: str
    second: str = ""
    pattern: str = PLAIN
    marks: str = ""
    spinner: tuple = (0.2, 0.2, 0.18)
    fin: tuple = ()
    nose: str = ""        # a painted nose
    band: str = ""        # a band around the rear fuselage
    tips: str = ""        # painted wing tips
    stripes: bool = False  # the black and white ones of 1944

    def paint(self, pen, plane):
        pen.set_source_rgb(*rgb(self.base))
        pen.paint()
        size = max(plane.span, plane.length)
        if self.pattern != PLAIN:
            pen.set_source_rgb(*rgb(self.second))
            PATTERNS[self.pattern](pen, size, plane)
        half = plane.span / 2
        if self.nose:
            pen.set_source_rgb(*rgb(self.nose))
            pen.rectangle(-plane.body, -1, 2 * plane.body, 1 + plane.length * 0.13)
            pen.fill()
        if self.band:
            pen.set_source_rgb(*rgb(self.band))
            pen.rectangle(-plane.body * 0.6, plane.length * 0.66, plane.body * 1.2, plane.length * 0.055)
            pen.fill()
        if self.tips:
            pen.set_source_rgb(*rgb(self.tips))
            for x in (-half, half * 0.84):
                pen.rectangle(x, 0, half * 0.16, plane.length * 0.75)
                pen.fill()
        if self.stripes:
            wide = half * 0.042
            for i in range(5):
                pen.set_source_rgb(*rgb(BLACK if i % 2 else WHITE))
                for x in (half * 0.36 + i * wide, -half * 0.36 - (i + 1) * wide):
                    pen.rectangle(x, 0, wide, plane.length * 0.72)
                    pen.fill()

    def mark(self, frame):
        plane, pen = frame.plane, frame.pen
        if self.marks:
            at, root, tip, back = plane.wing
            share = 0.66 if not plane.engines or plane.span < 20 else 0.74
            x = plane.span / 2 * share
            chord = root + (tip - root) * share if plane.tip != "ellipse" else root * math.sqrt(1 - share * share)
            front = at + back * share if plane.tip != "ellipse" else at + back * share + 0.34 * (root - chord)
            radius = max(chord * 0.36, frame.line * 5.5)
            sides = (-1,) if self.marks == "us" else (-1, 1)
            for side in sides:
                pen.save()
                pen.translate(side * x, front + chord * 0.47)
                pen.scale(radius, radius)
                MARKS[self.marks](pen, side)
                pen.restore()
        frame.fin()


def bands(pen, size, plane):
    step = size * 0.3
    pen.set_line_width(step * 0.46)
    for i in range(-5, 6):
        pen.move_to(-size, i * step + size * 0.95)
        for j in range(9):
            x = -size + j * size / 4
            y = i * step + size * (0.95 - 0.17 * j) + (0.09 if j % 2 else -0.09) * size
            pen.line_to(x, y)
        pen.set_line_join(cairo.LINE_JOIN_ROUND)
        pen.stroke()


def splinter(pen, size, plane):
    for i, (x, y, wide, lean) in enumerate(((-0.5, 0, 0.16, 0.2), (-0.22, 0, 0.13, -0.25), (0.02, 0, 0.17, 0.3), (0.3, 0, 0.15, -0.2))):
        left = x * size
        pen.move_to(left, -1)
        pen.line_to(left + wide * size, -1)
        pen.line_to(left + wide * size + lean * size * 0.4, size * 0.32)
        pen.line_to(left + wide * size - lean * size * 0.3, size * 0.6)
        pen.line_to(left + wide * size * 1.1, size * 1.1)
        pen.line_to(left + wide * size * 0.1, size * 1.1)
        pen.line_to(left - lean * size * 0.45, size * 0.55)
        pen.line_to(left + lean * size * 0.35, size * 0.28)
        pen.close_path()
    pen.fill()


def dots(pen, size, count, low, high, seed):
    chance = random.Random(seed)
    for _ in range(count):
        pen.new_sub_path()
        pen.save()
        pen.translate((chance.random() - 0.5) * size * 1.05, chance.random() * size)
        pen.rotate(chance.random() * 3)
        pen.scale(1, 0.6)
        pen.arc(0, 0, size * (low + (high - low) * chance.random()), 0, 2 * math.pi)
        pen.restore()
    pen.fill()


PATTERNS = {
    BANDS: bands, SPLINTER: splinter,
    MOTTLE: lambda pen, size, plane: dots(pen, size, 170, 0.012, 0.03, 4),
    SPOTS: lambda pen, size, plane: dots(pen, size, 60, 0.02, 0.055, 9),
}


# The marks fill a circle of radius 1; `side` is -1 on the left wing.

def disc(pen, radius, colour):
    pen.new_sub_path()
    pen.arc(0, 0, radius, 0, 2 * math.pi)
    pen.set_source_rgb(*rgb(colour))
    pen.fill()


def rings(*colours):
    def draw(pen, side):
        for i, colour in enumerate(colours):
            disc(pen, 1 - i / len(colours), colour)
    return draw


def star(pen, radius, colour, x=0, y=0):
    for i in range(10):
        angle = math.pi * i / 5 - math.pi / 2
        r = radius if i % 2 == 0 else radius * 0.42
        pen.line_to(x + r * math.cos(angle), y + r * math.sin(angle))
    pen.close_path()
    pen.set_source_rgb(*rgb(colour))
    pen.fill()


def bars(pen, colour, thick, long=1.0, turn=0):
    pen.save()
    pen.rotate(turn)
    for box in ((-thick, -long, 2 * thick, 2 * long), (-long, -thick, 2 * long, 2 * thick)):
        pen.rectangle(*box)
    pen.restore()
    pen.set_source_rgb(*rgb(colour))
    pen.fill()


def square(pen, colour, half=1.0):
    pen.rectangle(-half, -half, 2 * half, 2 * half)
    pen.set_source_rgb(*rgb(colour))
    pen.fill()


def german(pen, side):
    bars(pen, WHITE, 0.46, 1.1)
    bars(pen, BLACK, 0.24, 1.1)


def iron_cross(pen, side):
    for long, colour in ((1.25, WHITE), (1.05, BLACK)):
        for i in range(4):
            pen.save()
            pen.rotate(math.pi / 2 * i)
            pen.move_to(0, 0)
            pen.line_to(0.62 * long, -long)
            pen.line_to(-0.62 * long, -long)
            pen.close_path()
            pen.restore()
        pen.set_source_rgb(*rgb(colour))
        pen.fill()


def red_star(pen, side):
    star(pen, 1.3, WHITE)
    star(pen, 1.05, RED)


def american(pen, side):
    square_bar = lambda half, colour: (pen.rectangle(-2.0 * half, -0.34 * half, 4.0 * half, 0.68 * half),
                                       pen.set_source_rgb(*rgb(colour)), pen.fill())
    square_bar(1.06, BLUE)
    disc(pen, 1.1, BLUE)
    square_bar(0.9, WHITE)
    disc(pen, 0.95, BLUE)
    star(pen, 0.98, WHITE)


def american_early(pen, side):
    disc(pen, 1.1, BLUE)
    star(pen, 1.08, WHITE)


def italian(pen, side):
    disc(pen, 1.05, BLACK)
    disc(pen, 0.9, WHITE)
    for x in (-0.42, 0, 0.42):
        pen.rectangle(x - 0.13, -0.62, 0.26, 1.24)
    pen.set_source_rgb(*rgb(BLACK))
    pen.fill()


def romanian(pen, side):
    bars(pen, YELLOW, 0.52, 1.15)
    bars(pen, BLUE, 0.3, 0.95)
    bars(pen, YELLOW, 0.16, 0.8)
    disc(pen, 0.3, RED)


def hungarian(pen, side):
    square(pen, BLACK, 1.02)
    bars(pen, WHITE, 0.26, 0.82)


def slovak(pen, side):
    bars(pen, WHITE, 0.46, 1.1)
    bars(pen, BLUE, 0.3, 0.95)
    disc(pen, 0.34, RED)


def bulgarian(pen, side):
    square(pen, BLACK, 1.05)
    square(pen, WHITE, 0.92)
    bars(pen, BLACK, 0.16, 1.1, math.pi / 4)


def croatian(pen, side):
    bars(pen, WHITE, 0.55, 1.1)
    bars(pen, BLACK, 0.34, 0.95)
    disc(pen, 0.5, WHITE)
    disc(pen, 0.34, RED)


def polish(pen, side):
    square(pen, WHITE, 1.0)
    for x, y, colour in ((-0.9, -0.9, RED), (0, 0, RED)):
        pen.rectangle(x, y, 0.9, 0.9)
        pen.set_source_rgb(*rgb(colour))
        pen.fill()


def czech(pen, side):
    disc(pen, 1.1, WHITE)
    for i, colour in enumerate((RED, BLUE, WHITE)):
        pen.move_to(0, 0)
        pen.arc(0, 0, 0.95, math.radians(-90 + 120 * i), math.radians(30 + 120 * i))
        pen.close_path()
        pen.set_source_rgb(*rgb(colour))
        pen.fill()


def dutch(pen, side):
    for size, colour in ((1.35, BLACK), (1.05, ORANGE)):
        for i in range(3):
            angle = math.radians(-90 + 120 * i)
            pen.line_to(size * math.cos(angle), size * math.sin(angle) + 0.15)
        pen.close_path()
        pen.set_source_rgb(*rgb(colour))
        pen.fill()


def norwegian(pen, side):
    for i, colour in enumerate((RED, WHITE, BLUE, WHITE, RED)):
        pen.rectangle(-1 + i * 0.4, -1.25, 0.41, 2.5)
        pen.set_source_rgb(*rgb(colour))
        pen.fill()


def yugoslav(pen, side):
    rings(BLUE, BLUE, WHITE, RED)(pen, side)
    bars(pen, WHITE, 0.14, 1)


def partisan(pen, side):
    rings(BLUE, WHITE, WHITE)(pen, side)
    star(pen, 1.0, RED)


def nationalist(pen, side):
    disc(pen, 1, BLACK)
    bars(pen, WHITE, 0.13, 0.85, math.pi / 4)


def free_french(pen, side):
    disc(pen, 1.1, BLUE)
    disc(pen, 0.95, WHITE)
    pen.rectangle(-0.11, -0.8, 0.22, 1.6)
    pen.rectangle(-0.45, -0.45, 0.9, 0.2)
    pen.rectangle(-0.62, 0.0, 1.24, 0.2)
    pen.set_source_rgb(*rgb(RED))
    pen.fill()


def iraqi(pen, side):
    for size, colour in ((1.3, WHITE), (1.0, GREEN)):
        pen.move_to(0, -size)
        pen.line_to(size * 0.95, size * 0.7)
        pen.line_to(-size * 0.95, size * 0.7)
        pen.close_path()
        pen.set_source_rgb(*rgb(colour))
        pen.fill()


MARKS = {
    "german": german, "iron": iron_cross, "star": red_star, "us": american, "us_early": american_early, "italian": italian,
    "romanian": romanian, "hungarian": hungarian, "slovak": slovak, "bulgarian": bulgarian, "croatian": croatian, "polish": polish,
    "czech": czech, "dutch": dutch, "norwegian": norwegian, "yugoslav": yugoslav, "partisan": partisan, "nationalist": nationalist,
    "free_french": free_french, "iraqi": iraqi,
    "british": rings("#4468ab", "#3a5b9c", "#c8402f"), "commonwealth": rings(BLUE, WHITE, RED), "australian": rings(BLUE, WHITE),
    "south_african": rings(BLUE, WHITE, ORANGE), "french": rings(RED, WHITE, BLUE), "belgian": rings(RED, YELLOW, BLACK),
    "danish": rings(RED, WHITE), "greek": rings(BLUE, WHITE, BLUE), "finnish": rings(WHITE, SKY, WHITE),
    "kingdom_italy": rings(GREEN, WHITE, RED), "kingdom_romania": rings(RED, YELLOW, BLUE),
}
