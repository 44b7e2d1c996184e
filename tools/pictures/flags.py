#!/usr/bin/python3
"""Draws the flags of all nations as they flew from 1936 to 1945. The German side shows the cross of its armed forces."""

import math

import numpy as np

from canvas import FINER, Canvas, save_sheet

WIDTH, HEIGHT = 132, 88

RED, BLUE, GREEN, YELLOW = "#b8312b", "#2b4f8c", "#3d7a4a", "#e6b93c"
NAVY, WHITE, BLACK, ORANGE = "#243a6b", "#f4efe1", "#26241f", "#d9772e"
LIGHT_BLUE, GOLD, PURPLE, FIELD_GREY = "#4a7fb5", "#d9a93a", "#6a3d78", "#8b9184"


def across(canvas, *colours):
    """Stripes from top to bottom; a pair gives a colour and its share."""
    shares = [colour if isinstance(colour, tuple) else (colour, 1) for colour in colours]
    top, unit = 0, HEIGHT / sum(share for _, share in shares)
    for colour, share in shares:
        canvas.box(0, top, WIDTH, share * unit + 0.5, colour)
        top += share * unit


def upright(canvas, *colours):
    for i, colour in enumerate(colours):
        canvas.box(i * WIDTH / len(colours), 0, WIDTH / len(colours) + 0.5, HEIGHT, colour)


def cross(canvas, x, y, width, colour):
    canvas.box(x - width / 2, 0, width, HEIGHT, colour)
    canvas.box(0, y - width / 2, WIDTH, width, colour)


def union(canvas, width, height):
    """The union flag, at the top left."""
    pen = canvas.pen
    pen.save()
    pen.rectangle(0, 0, width, height)
    pen.clip()
    canvas.box(0, 0, width, height, NAVY)
    corners = (0, 0), (width, height), (width, 0), (0, height)
    for colour, thick in ((WHITE, height / 5), (RED, height / 15)):
        for start, end in (corners[:2], corners[2:]):
            if colour == WHITE:
                pen.move_to(*start)
                pen.line_to(*end)
                canvas.stroke(colour, thick)
    # The red saltire is set off from the middle of the white one, clockwise.
    length = math.hypot(width, height)
    for x, y in corners:
        pen.save()
        pen.translate(width / 2, height / 2)
        pen.rotate(math.atan2(y - height / 2, x - width / 2))
        canvas.box(0, 0, length / 2, height / 15, RED)
        pen.restore()
    for colour, thick in ((WHITE, height / 3), (RED, height / 5)):
        canvas.box(width / 2 - thick / 2, 0, thick, height, colour)
        canvas.box(0, height / 2 - thick / 2, width, thick, colour)
    pen.restore()


def shield(canvas, x, y, width, height):
    """A path; x and y are the middle of its top."""
    pen, half = canvas.pen, width / 2
    pen.move_to(x - half, y)
    pen.line_to(x + half, y)
    pen.line_to(x + half, y + height * 0.5)
    pen.curve_to(x + half, y + height * 0.8, x + half * 0.5, y + height * 0.92, x, y + height)
    pen.curve_to(x - half * 0.5, y + height * 0.92, x - half, y + height * 0.8, x - half, y + height * 0.5)
    pen.close_path()


def crown(canvas, x, y, width, colour=GOLD):
    """Stands on y."""
    w, h = width / 2, width * 0.62
    canvas.shape((x - w * 0.75, y), (x - w, y - h * 0.75), (x - w * 0.45, y - h * 0.4), (x, y - h),
                 (x + w * 0.45, y - h * 0.4), (x + w, y - h * 0.75), (x + w * 0.75, y))
    canvas.fill(colour)
    for side in (-1, 0, 1):
        canvas.circle(x + side * w, y - h * (1.02 if side == 0 else 0.8), width * 0.09)
        canvas.fill(colour)


def hammer_and_sickle(canvas, x, y, size, colour=GOLD):
    pen = canvas.pen
    pen.save()
    pen.translate(x, y)
    pen.scale(size / 100, size / 100)
    pen.move_to(-12, -44)
    pen.curve_to(34, -44, 52, 4, 20, 26)
    pen.curve_to(2, 38, -22, 30, -30, 18)
    pen.line_to(-40, 28)
    pen.line_to(-46, 22)
    pen.line_to(-26, 4)
    pen.curve_to(-14, 22, 6, 24, 16, 12)
    pen.curve_to(32, -6, 16, -36, -12, -44)
    pen.close_path()
    canvas.fill(colour)
    pen.rotate(math.radians(45))
    canvas.box(-30, -14, 74, 9, colour)
    pen.rotate(math.radians(90))
    pen.restore()
    pen.save()
    pen.translate(x, y)
    pen.scale(size / 100, size / 100)
    pen.rotate(math.radians(-45))
    canvas.box(-13, -40, 26, 13, colour)
    pen.restore()


def germany(canvas):
    canvas.box(0, 0, WIDTH, HEIGHT, FIELD_GREY)
    x, y = WIDTH / 2, HEIGHT / 2
    for colour, arm, thick in ((WHITE, 36, 28), (BLACK, 36, 14)):
        canvas.box(x - thick / 2, y - arm, thick, 2 * arm, colour)
        canvas.box(x - arm, y - thick / 2, 2 * arm, thick, colour)


def us(canvas):
    across(canvas, *([RED, WHITE] * 6 + [RED]))
    width, height = WIDTH * 0.42, HEIGHT * 7 / 13
    canvas.box(0, 0, width, height, NAVY)
    for row in range(6):
        for column in range(8):
            canvas.star((column + 0.5) * width / 8, (row + 0.5) * height / 6, 2.7)
            canvas.fill(WHITE)


def ensign(canvas, field):
    canvas.box(0, 0, WIDTH, HEIGHT, field)
    union(canvas, WIDTH / 2, HEIGHT / 2)


def australia(canvas):
    ensign(canvas, NAVY)
    canvas.star(WIDTH / 4, HEIGHT * 0.76, 12, 7, 0.45)
    canvas.fill(WHITE)
    for x, y, size in ((0.75, 0.83, 7), (0.625, 0.45, 7), (0.75, 0.17, 7), (0.86, 0.38, 7), (0.8, 0.56, 4)):
        canvas.star(WIDTH * x, HEIGHT * y, size, 7 if size > 5 else 5, 0.45)
        canvas.fill(WHITE)


def new_zealand(canvas):
    ensign(canvas, NAVY)
    for x, y, size in ((0.75, 0.82, 9), (0.61, 0.42, 8), (0.75, 0.18, 8), (0.88, 0.36, 7)):
        canvas.star(WIDTH * x, HEIGHT * y, size)
        canvas.fill(WHITE)
        canvas.star(WIDTH * x, HEIGHT * y, size * 0.66)
        canvas.fill(RED)


def canada(canvas):
    ensign(canvas, RED)
    x, y = WIDTH * 0.75, HEIGHT * 0.24
    shield(canvas, x, y, 34, 46)
    canvas.pen.save()
    canvas.fill(WHITE, keep=True)
    canvas.pen.clip()
    for i, colour in enumerate((RED, "#c9a13a", NAVY, "#3f6ba5")):
        canvas.box(x - 17 + 17 * (i % 2), y + 14 * (i // 2), 17, 14, colour)
    canvas.pen.restore()
    for dx, dy in ((-6, 35), (6, 35), (0, 41)):
        canvas.star(x + dx, y + dy, 5, 5, 0.5)
        canvas.fill(GREEN)
    shield(canvas, x, y, 34, 46)
    canvas.stroke(WHITE, 1.6)


def ussr(canvas):
    canvas.box(0, 0, WIDTH, HEIGHT, RED)
    hammer_and_sickle(canvas, 32, 36, 36)
    canvas.star(33, 13, 7)
    canvas.fill(GOLD)
    canvas.star(33, 13, 4)
    canvas.fill(RED)


def hungary(canvas):
    across(canvas, RED, WHITE, GREEN)
    x, y = WIDTH / 2, HEIGHT * 0.32
    shield(canvas, x, y, 26, 36)
    canvas.pen.save()
    canvas.fill(RED, keep=True)
    canvas.pen.clip()
    for i in range(4):
        canvas.box(x - 13, y + 4 + i * 9, 13, 4.5, WHITE)
    canvas.box(x + 5, y + 6, 3, 20, WHITE)
    canvas.box(x + 2, y + 10, 9, 3, WHITE)
    canvas.box(x + 1, y + 16, 11, 3, WHITE)
    canvas.box(x, y + 25, 13, 12, GREEN)
    canvas.pen.restore()
    shield(canvas, x, y, 26, 36)
    canvas.stroke(GOLD, 1.4)
    crown(canvas, x, y - 1, 20)


def finland(canvas):
    canvas.box(0, 0, WIDTH, HEIGHT, WHITE)
    cross(canvas, WIDTH * 0.37, HEIGHT / 2, 23, "#2d5f9e")


def nordic(canvas, field, outer, inner=None):
    canvas.box(0, 0, WIDTH, HEIGHT, field)
    cross(canvas, WIDTH * 0.37, HEIGHT / 2, 22 if inner else 13, outer)
    if inner:
        cross(canvas, WIDTH * 0.37, HEIGHT / 2, 11, inner)


def italy(canvas, crowned=False):
    upright(canvas, GREEN, WHITE, RED)
    x, y, w, h = WIDTH / 2, HEIGHT * 0.27, 34, 44
    if crowned:
        y += 6
    shield(canvas, x, y, w, h)
    canvas.pen.save()
    canvas.fill(RED, keep=True)
    canvas.pen.clip()
    canvas.box(x - 5, y, 10, h, WHITE)
    canvas.box(x - w, y + 13, 2 * w, 10, WHITE)
    canvas.pen.restore()
    shield(canvas, x, y, w, h)
    canvas.stroke("#2b5a9a", 3)
    if crowned:
        crown(canvas, x, y - 2, 28)


def free_france(canvas):
    upright(canvas, BLUE, WHITE, RED)
    x = WIDTH / 2
    canvas.box(x - 3, 14, 6, 60, RED)
    canvas.box(x - 11, 25, 22, 6, RED)
    canvas.box(x - 16, 38, 32, 6, RED)


def vichy_france(canvas):
    """The flag of its head of state, since the tricolour alone flew on both sides."""
    upright(canvas, BLUE, WHITE, RED)
    x = WIDTH / 2
    canvas.box(x - 2, 18, 4, 54, "#8a6a2a")
    canvas.pen.move_to(x, 24)
    canvas.pen.curve_to(x + 8, 20, x + 14, 18, x + 17, 20)
    canvas.pen.curve_to(x + 19, 30, x + 19, 38, x + 17, 46)
    canvas.pen.curve_to(x + 14, 48, x + 8, 46, x, 42)
    canvas.pen.close_path()
    canvas.fill(RED)
    canvas.pen.move_to(x, 24)
    canvas.pen.curve_to(x - 8, 20, x - 14, 18, x - 17, 20)
    canvas.pen.curve_to(x - 19, 30, x - 19, 38, x - 17, 46)
    canvas.pen.curve_to(x - 14, 48, x - 8, 46, x, 42)
    canvas.pen.close_path()
    canvas.fill(BLUE)
    for i in range(7):
        canvas.star(x - 15 + i * 5, 78 - abs(i - 3) * 0.6, 2.4)
        canvas.fill(GOLD)


def japan(canvas):
    canvas.box(0, 0, WIDTH, HEIGHT, WHITE)
    canvas.circle(WIDTH / 2, HEIGHT / 2, 26)
    canvas.fill(RED)


def republic_of_china(canvas):
    canvas.box(0, 0, WIDTH, HEIGHT, RED)
    width, height = WIDTH / 2, HEIGHT / 2
    canvas.box(0, 0, width, height, NAVY)
    canvas.star(width / 2, height / 2, 18, 12, 0.62)
    canvas.fill(WHITE)
    canvas.circle(width / 2, height / 2, 10.6)
    canvas.fill(NAVY)
    canvas.circle(width / 2, height / 2, 9)
    canvas.fill(WHITE)


def communist_china(canvas):
    canvas.box(0, 0, WIDTH, HEIGHT, RED)
    canvas.star(WIDTH / 2, HEIGHT / 2, 34)
    canvas.fill(GOLD)
    hammer_and_sickle(canvas, WIDTH / 2, HEIGHT / 2 + 2, 26, RED)


def slovakia(canvas):
    across(canvas, WHITE, BLUE, RED)
    x, y = WIDTH * 0.34, HEIGHT * 0.2
    shield(canvas, x, y, 40, 54)
    canvas.pen.save()
    canvas.fill(RED, keep=True)
    canvas.pen.clip()
    for dx, r in ((-12, 11), (12, 11), (0, 15)):
        canvas.circle(x + dx, y + 51, r)
        canvas.fill(BLUE)
    canvas.box(x - 2.5, y + 7, 5, 32, WHITE)
    canvas.box(x - 8, y + 13, 16, 5, WHITE)
    canvas.box(x - 12, y + 22, 24, 5, WHITE)
    canvas.pen.restore()
    shield(canvas, x, y, 40, 54)
    canvas.stroke(WHITE, 2.4)


def south_africa(canvas):
    across(canvas, ORANGE, WHITE, BLUE)
    y, height = HEIGHT / 2 - 9, 18
    canvas.pen.save()
    canvas.pen.translate(WIDTH / 2 - 42, y)
    union(canvas, 27, height)
    canvas.pen.restore()
    for i, colour in enumerate((ORANGE, WHITE, BLUE)):
        canvas.box(WIDTH / 2 - 9 + i * 6, y, 6, height, colour)
    canvas.pen.rectangle(WIDTH / 2 - 9, y, 18, height)
    canvas.stroke("#b9b2a0", 0.6)
    x = WIDTH / 2 + 15
    canvas.box(x, y, 7, height, GREEN)
    for i, colour in enumerate((RED, WHITE, BLUE)):
        canvas.box(x + 7, y + i * 6, 20, 6, colour)


def greece(canvas):
    canvas.box(0, 0, WIDTH, HEIGHT, "#3d74b0")
    cross(canvas, WIDTH / 2, HEIGHT / 2, 17, WHITE)
    crown(canvas, WIDTH / 2, HEIGHT / 2 + 5, 14)


def spain(canvas, x, y, quarters):
    shield(canvas, x, y, 28, 32)
    canvas.pen.save()
    canvas.fill(WHITE, keep=True)
    canvas.pen.clip()
    for i, colour in enumerate(quarters):
        canvas.box(x - 14 + 14 * (i % 2), y + 14 * (i // 2), 14, 14 if i < 2 else 20, colour)
    canvas.pen.restore()
    shield(canvas, x, y, 28, 32)
    canvas.stroke("#8a6a2a", 1.2)


def republican_spain(canvas):
    across(canvas, RED, YELLOW, PURPLE)
    for side in (-1, 1):
        canvas.box(WIDTH / 2 + side * 22 - 2, 30, 4, 30, WHITE)
    spain(canvas, WIDTH / 2, 30, (RED, WHITE, YELLOW, RED))
    canvas.box(WIDTH / 2 - 14, 23, 28, 6, "#a8842e")
    for i in range(4):
        canvas.box(WIDTH / 2 - 14 + i * 8, 19, 4, 5, "#a8842e")


def nationalist_spain(canvas):
    across(canvas, RED, (YELLOW, 2), RED)
    pen, x = canvas.pen, WIDTH / 2
    for side in (-1, 1):
        pen.move_to(x, 20)
        pen.curve_to(x + side * 10, 12, x + side * 26, 14, x + side * 33, 25)
        pen.line_to(x + side * 30, 36)
        pen.line_to(x + side * 30, 46)
        pen.line_to(x + side * 24, 44)
        pen.line_to(x + side * 23, 56)
        pen.line_to(x + side * 16, 54)
        pen.line_to(x + side * 10, 74)
        pen.line_to(x, 76)
        pen.close_path()
        canvas.fill(BLACK)
    canvas.circle(x, 14, 5.5)
    canvas.fill(BLACK)
    canvas.shape((x - 4, 12), (x - 12, 15), (x - 4, 17))
    canvas.fill(GOLD)
    spain(canvas, x, 30, (RED, WHITE, YELLOW, RED))


def brazil(canvas):
    canvas.box(0, 0, WIDTH, HEIGHT, "#3a7d47")
    canvas.shape((WIDTH / 2, 9), (WIDTH - 11, HEIGHT / 2), (WIDTH / 2, HEIGHT - 9), (11, HEIGHT / 2))
    canvas.fill(YELLOW)
    x, y = WIDTH / 2, HEIGHT / 2
    canvas.pen.save()
    canvas.circle(x, y, 21)
    canvas.fill(NAVY, keep=True)
    canvas.pen.clip()
    canvas.circle(x - 8, y + 40, 42)
    canvas.stroke(WHITE, 4.5)
    canvas.pen.restore()
    for dx, dy in ((-12, 6), (-5, 10), (3, 5), (9, 12), (1, 15), (13, 6), (6, -12), (-8, 13)):
        canvas.circle(x + dx, y + dy, 1.1)
        canvas.fill(WHITE)


def ethiopia(canvas):
    """With the lion that carries the cross."""
    across(canvas, GREEN, YELLOW, RED)
    pen, brown = canvas.pen, "#7c4a1e"
    pen.save()
    pen.translate(WIDTH / 2 + 1, HEIGHT / 2 + 2)
    pen.scale(0.62, 0.62)
    pen.move_to(-30, -8)
    pen.curve_to(-18, -14, 10, -12, 28, -10)
    pen.line_to(34, 8)
    pen.line_to(34, 28)
    pen.line_to(26, 28)
    pen.line_to(24, 10)
    pen.line_to(16, 10)
    pen.line_to(10, 28)
    pen.line_to(2, 28)
    pen.line_to(6, 8)
    pen.line_to(-12, 8)
    pen.line_to(-12, 28)
    pen.line_to(-20, 28)
    pen.line_to(-20, 10)
    pen.line_to(-26, 8)
    pen.line_to(-36, 16)
    pen.line_to(-42, 10)
    pen.close_path()
    canvas.fill(brown)
    canvas.circle(-30, -10, 15)
    canvas.fill(brown)
    canvas.circle(-36, -10, 8)
    canvas.fill("#c98f3e")
    crown(canvas, -32, -22, 16, "#a8842e")
    pen.move_to(30, -8)
    pen.curve_to(46, -10, 44, -28, 36, -32)
    canvas.stroke(brown, 4)
    pen.move_to(-16, 10)
    pen.line_to(12, -40)
    canvas.stroke("#a8842e", 3)
    pen.move_to(2, -36)
    pen.line_to(16, -28)
    canvas.stroke("#a8842e", 3)
    pen.restore()


def croatia(canvas):
    across(canvas, RED, WHITE, BLUE)
    x, y, side = WIDTH / 2, HEIGHT * 0.2, 9
    shield(canvas, x, y, 5 * side, 6 * side)
    canvas.pen.save()
    canvas.fill(WHITE, keep=True)
    canvas.pen.clip()
    for i in range(30):
        if i % 2:
            canvas.box(x - 2.5 * side + i % 5 * side, y + i // 5 * side, side, side, RED)
    canvas.pen.restore()
    shield(canvas, x, y, 5 * side, 6 * side)
    canvas.stroke(RED, 1.6)


def iraq(canvas):
    across(canvas, BLACK, WHITE, "#2f6f45")
    canvas.shape((0, 0), (44, 22), (44, 66), (0, 88))
    canvas.fill(RED)
    for y in (33, 55):
        canvas.star(20, y, 8, 7, 0.5)
        canvas.fill(WHITE)


def yugoslav_partisans(canvas):
    across(canvas, BLUE, WHITE, RED)
    canvas.star(WIDTH / 2, HEIGHT / 2 + 3, 31)
    canvas.stroke(GOLD, 4, keep=True)
    canvas.fill(RED)


def kingdom_of_romania(canvas):
    upright(canvas, BLUE, YELLOW, RED)
    x, y = WIDTH / 2, 34
    shield(canvas, x, y, 27, 36)
    canvas.fill("#2b5a9a")
    canvas.shape((x, y + 4), (x + 11, y + 12), (x + 5, y + 18), (x + 7, y + 30), (x, y + 26), (x - 7, y + 30), (x - 5, y + 18),
                 (x - 11, y + 12))
    canvas.fill(GOLD)
    canvas.box(x - 1.5, y + 10, 3, 12, RED)
    canvas.box(x - 4.5, y + 14, 9, 3, RED)
    crown(canvas, x, y - 2, 24, "#a8752a")


def kingdom_of_yugoslavia(canvas):
    across(canvas, BLUE, WHITE, RED)
    x, y = WIDTH / 2, 32
    shield(canvas, x, y, 28, 36)
    canvas.fill(RED)
    pen = canvas.pen
    for side in (-1, 1):
        canvas.shape((x, y + 8), (x + side * 4, y + 4), (x + side * 12, y + 8), (x + side * 11, y + 20), (x + side * 4, y + 24),
                     (x, y + 32))
        canvas.fill(WHITE)
    pen.new_path()
    shield(canvas, x, y, 28, 36)
    canvas.stroke(GOLD, 1.4)
    crown(canvas, x, y - 2, 22)


def czechoslovakia(canvas):
    across(canvas, WHITE, RED)
    canvas.shape((0, 0), (WIDTH / 2, HEIGHT / 2), (0, HEIGHT))
    canvas.fill(BLUE)


FLAGS = {
    "germany": germany,
    "us": us,
    "australia": australia,
    "britain": lambda canvas: union(canvas, WIDTH, HEIGHT),
    "dutch": lambda canvas: across(canvas, RED, WHITE, BLUE),
    "ussr": ussr,
    "romania": lambda canvas: upright(canvas, BLUE, YELLOW, RED),
    "poland": lambda canvas: across(canvas, WHITE, RED),
    "hungary": hungary,
    "canada": canada,
    "finland": finland,
    "belgium": lambda canvas: upright(canvas, BLACK, YELLOW, RED),
    "italy": italy,
    "kingdom-of-yugoslavia": kingdom_of_yugoslavia,
    "france": lambda canvas: upright(canvas, BLUE, WHITE, RED),
    "japan": japan,
    "republic-of-china": republic_of_china,
    "communist-china": communist_china,
    "slovakia": slovakia,
    "south-africa": south_africa,
    "new-zealand": new_zealand,
    "free-france": free_france,
    "vichy-france": vichy_france,
    "norway": lambda canvas: nordic(canvas, RED, WHITE, NAVY),
    "denmark": lambda canvas: nordic(canvas, RED, WHITE),
    "greece": greece,
    "bulgaria": lambda canvas: across(canvas, WHITE, GREEN, RED),
    "slovak-resistance": czechoslovakia,  # which its army fought for
    "republican-spain": republican_spain,
    "nationalist-spain": nationalist_spain,
    "brazil": brazil,
    "kingdom-of-italy": lambda canvas: italy(canvas, crowned=True),
    "ethiopia": ethiopia,
    "croatia": croatia,
    "iraq": iraq,
    "yugoslavia-nra": yugoslav_partisans,
    "kingdom-of-romania": kingdom_of_romania,
    "czechoslovakia": czechoslovakia,
}  # in the order of the nations

def white_ensign(canvas):
    """Of the warships of the Commonwealth."""
    canvas.box(0, 0, WIDTH, HEIGHT, WHITE)
    cross(canvas, WIDTH / 2, HEIGHT / 2, 12, RED)
    union(canvas, WIDTH / 2 - 6, HEIGHT / 2 - 6)


EARLIER = {"imperial-germany": lambda canvas: across(canvas, BLACK, WHITE, RED), "white-ensign": white_ensign}  # never on a list


def cloth(fine):
    """Soft folds, lit from the top left, and a thin dark hem."""
    height, width = fine.shape[:2]
    y, x = np.mgrid[0:height, 0:width].astype(np.float32) / FINER
    folds = 0.075 * np.sin((x + 0.35 * y) * 2 * math.pi / 70 + 0.6) + 0.035 * np.sin((x - 0.2 * y) * 2 * math.pi / 31)
    edge = np.minimum.reduce([x, y, width / FINER - x, height / FINER - y])
    shade = (0.97 + folds) * np.where(edge < 1.5, 0.62, 1)
    fine[:, :, :3] *= shade[:, :, None]
    return fine


def draw(name):
    canvas = Canvas(WIDTH, HEIGHT)
    FLAGS[name](canvas)
    return canvas.picture(cloth)


if __name__ == "__main__":
    save_sheet("flags", {name: draw(name) for name in FLAGS})
