#!/usr/bin/python3
"""Draws the symbols of the map and of the buttons.

Counters of armies, aircraft and ships are white, since the game gives them their owner's colour; what is to stay as
it is drawn lies in a second picture of the same name with a "+".
"""

import math

import canvas as c
from canvas import Canvas, save_sheet
from shapes import place

SHADOW = 0.45


def relief(canvas, path, colour=c.PAPER_LIGHT, depth=1.6):
    """A shape with a soft shadow to its lower right, so that it stands out on any ground."""
    pen = canvas.pen
    for step in (2, 1):
        pen.save()
        pen.translate(depth * step / 2, depth * step / 2)
        path()
        pen.restore()
        canvas.fill(c.INK, SHADOW / step)
    path()
    canvas.fill(colour)


def shape(canvas, name, left, top, size, colour=c.PAPER_LIGHT, **turned):
    relief(canvas, lambda: place(canvas, name, left, top, size, **turned), colour)


# ---- counters ----

def counter(width, height, mark):
    body, face = Canvas(width, height), Canvas(width, height)
    for canvas in (body, face):
        canvas.pen.translate(2, 2)
    w, h = width - 8, height - 8
    body.round_box(2.5, 3.5, w, h, 5)
    body.fill("#000000", 0.35)
    body.round_box(0, 0, w, h, 5)
    body.fill("#232119")
    body.round_box(3, 3, w - 6, h - 6, 3)
    body.fill("#ffffff")
    body.box(3, h * 0.55, w - 6, h * 0.45 - 5, "#000000", 0.1)
    face.round_box(6.5, 6.5, w - 13, h - 13, 1.5)
    face.stroke(c.PAPER_LIGHT, 2.5, 0.9)
    mark(face, w, h)
    return body.picture(), face.picture()


def army(canvas, w, h):
    for start, end in (((8, 8), (w - 8, h - 8)), ((w - 8, 8), (8, h - 8))):
        canvas.pen.move_to(*start)
        canvas.pen.line_to(*end)
        canvas.stroke(c.PAPER_LIGHT, 7)


def sized_army(size, largest=5):
    """One stroke for each step of size, so large that they are counted from afar, where aircraft cover the lower half.

    They begin on the right, since stars and flags of a place reach over the left edge.
    """
    def mark(canvas, w, h):
        width, height, step = 21, 82, 33
        right, top = (w - width + (largest - 1) * step) / 2, 16
        for i in range(size):
            canvas.box(right - i * step, top, width, height, c.PAPER_LIGHT)
    return mark


def question(canvas, w, h):
    pen, x, y = canvas.pen, w / 2, h / 2
    pen.arc(x, y - 15, 15, math.radians(180), math.radians(410))
    pen.line_to(x, y + 8)
    pen.line_to(x, y + 14)
    canvas.stroke(c.PAPER_LIGHT, 9)
    canvas.circle(x, y + 29, 5.5)
    canvas.fill(c.PAPER_LIGHT)


def on_counter(name, size, squeeze=1, turn=0):
    def mark(canvas, w, h):
        place(canvas, name, (w - size) / 2, (h - size * squeeze) / 2, size, squeeze=squeeze, turn=turn)
        canvas.fill(c.PAPER_LIGHT)
    return mark


# ---- marks on the map ----

def place_mark(colour):
    canvas = Canvas(64, 64)
    canvas.circle(33, 34, 28)
    canvas.fill(c.INK, 0.3)
    canvas.circle(32, 32, 28)
    canvas.fill(c.INK)
    canvas.circle(32, 32, 24)
    canvas.fill(c.PAPER_LIGHT)
    canvas.circle(32, 32, 20)
    canvas.fill(colour)
    return canvas.picture()


def sea_mark():
    canvas = Canvas(64, 64)
    canvas.circle(32, 32, 26)
    canvas.fill("#f4f7f3", 0.55)
    canvas.circle(32, 32, 26)
    canvas.stroke(c.ALLIED, 4, 0.8)
    for y in (26, 38):
        canvas.pen.move_to(16, y)
        canvas.pen.curve_to(22, y - 8, 26, y - 8, 32, y)
        canvas.pen.curve_to(38, y + 8, 42, y + 8, 48, y)
        canvas.stroke(c.ALLIED, 4, 0.9)
    return canvas.picture()


def badge(colour, rim=c.PAPER_LIGHT, size=64):
    canvas = Canvas(size, size)
    middle, radius = size / 2, size / 2 - 3
    canvas.circle(middle + 1.5, middle + 2, radius - 1)
    canvas.fill("#000000", 0.35)
    canvas.circle(middle, middle, radius - 1)
    canvas.fill(c.INK)
    canvas.circle(middle, middle, radius - size * 0.045)
    canvas.fill(rim)
    canvas.circle(middle, middle, radius - size * 0.1)
    canvas.fill(colour)
    return canvas


def on_place(name, size):
    """Lies on the mark of a place, so that its owner's colour still shows."""
    canvas = Canvas(64, 64)
    place(canvas, name, (64 - size) / 2, (64 - size) / 2, size)
    canvas.stroke(c.INK, 5, 0.55, keep=True)
    canvas.fill(c.PAPER_LIGHT)
    return canvas.picture()


def supply_warning(colour, ink, crossed):
    """A shell; crossed out when there are none left."""
    canvas = Canvas(72, 64)
    canvas.shape((36, 3), (69, 60), (3, 60))
    canvas.stroke(c.INK, 6, keep=True)
    canvas.fill(colour)
    place(canvas, "shell", 18, 24, 36, turn=-90)
    canvas.fill(ink)
    if crossed:
        canvas.pen.move_to(22, 54)
        canvas.pen.line_to(50, 30)
        canvas.stroke(colour, 9, keep=True)
        canvas.stroke(ink, 4.5)
    return canvas.picture()


def neutral():
    canvas = badge("#d9d4c3")
    canvas.box(20, 16, 3.5, 34, c.INK)
    canvas.pen.move_to(23, 18)
    canvas.pen.curve_to(32, 12, 38, 24, 47, 18)
    canvas.pen.line_to(47, 36)
    canvas.pen.curve_to(38, 42, 32, 30, 23, 36)
    canvas.pen.close_path()
    canvas.stroke(c.INK, 2.4, keep=True)
    canvas.fill("#ffffff")
    return canvas.picture()


def objective(colour):
    canvas = Canvas(64, 64)
    canvas.star(32, 35, 24, inner=0.45)
    canvas.stroke(c.INK, 15, keep=True)
    canvas.stroke(c.PAPER_LIGHT, 10, keep=True)
    canvas.fill(colour)
    return canvas.picture()


def highlight():
    canvas = Canvas(256, 256)
    for radius, width, colour, alpha in ((110, 32, c.INK, 0.25), (110, 23, c.INK, 0.9), (110, 15, c.BRASS_LIGHT, 1)):
        for quarter in range(4):
            start = math.radians(quarter * 90 + 14)
            canvas.pen.new_sub_path()
            canvas.pen.arc(128, 128, radius, start, start + math.radians(62))
            canvas.stroke(colour, width, alpha)
    return canvas.picture()


def laurel():
    """For the winner: two branches around a star."""
    canvas = Canvas(288, 216)
    for side in (-1, 1):
        canvas.pen.save()
        canvas.pen.translate(144, 104)
        canvas.pen.scale(side, 1)
        canvas.pen.arc(0, 0, 78, math.radians(-48), math.radians(84))
        canvas.stroke(c.OLIVE_DARK, 5)
        for step in range(8):
            angle = math.radians(78 - step * 17.5)
            for lean, colour in ((0.62, c.OLIVE), (-0.62, c.OLIVE_LIGHT)):
                canvas.pen.save()
                canvas.pen.translate(78 * math.cos(angle), 78 * math.sin(angle))
                canvas.pen.rotate(angle - math.pi / 2 + lean)
                length = 34 - step * 1.6
                canvas.pen.move_to(0, 0)
                canvas.pen.curve_to(length * 0.3, -length * 0.34, length * 0.8, -length * 0.26, length, 0)
                canvas.pen.curve_to(length * 0.8, length * 0.26, length * 0.3, length * 0.34, 0, 0)
                canvas.pen.close_path()
                canvas.stroke(c.OLIVE_DARK, 2.5, keep=True)
                canvas.fill(colour)
                canvas.pen.restore()
        canvas.pen.restore()
    canvas.star(144, 104, 46, inner=0.45)
    canvas.stroke(c.INK, 9, keep=True)
    canvas.fill(c.BRASS_LIGHT)
    return canvas.picture()


def range_label(colour, *marks):
    canvas = badge(colour, size=96)
    for name, left, top, size in marks:
        place(canvas, name, left, top, size)
        canvas.fill(c.PAPER_LIGHT)
    return canvas.picture()


# ---- buttons ----

def button(draw, width=120, height=80):
    canvas = Canvas(width, height)
    draw(canvas)
    return canvas.picture()


def arrow(canvas, start, end, width=8, colour=c.BRASS_LIGHT, bow=0):
    """A pencilled arrow like those of the orders on the map."""
    pen = canvas.pen
    (x0, y0), (x1, y1) = start, end
    middle = (x0 + x1) / 2 + bow * (y1 - y0), (y0 + y1) / 2 - bow * (x1 - x0)
    angle = math.atan2(y1 - middle[1], x1 - middle[0])
    head = width * 2.3
    tail = x1 - head * 0.8 * math.cos(angle), y1 - head * 0.8 * math.sin(angle)

    def path(grow):
        pen.move_to(x0, y0)
        pen.curve_to(*middle, *middle, *tail)
        pen.set_line_cap(0)
        canvas.stroke(colour if not grow else c.INK, width + grow, 1 if not grow else SHADOW)
        pen.set_line_cap(1)
        points = [(x1 + grow * math.cos(angle), y1 + grow * math.sin(angle))]
        for side in (-1, 1):
            points.append((tail[0] - side * (head * 0.72 + grow) * math.sin(angle), tail[1] + side * (head * 0.72 + grow) * math.cos(angle)))
        canvas.shape(*points)
        canvas.fill(colour if not grow else c.INK, 1 if not grow else SHADOW)

    path(2.4)
    path(0)


def move(canvas):
    shape(canvas, "soldier", 4, 2, 76)
    arrow(canvas, (66, 58), (116, 58), 10)


def paradrop(canvas):
    shape(canvas, "parachute", 22, 0, 76)
    shape(canvas, "lines", 22, 0, 76)
    shape(canvas, "jumper", 18, -2, 84, c.BRASS_LIGHT)


def sea_transport(canvas):
    shape(canvas, "merchant", 0, -8, 88)
    arrow(canvas, (84, 26), (117, 26), 9)
    waves(canvas)


def waves(canvas, top=69):
    pen = canvas.pen
    pen.move_to(4, top)
    for i in range(5):
        pen.rel_curve_to(5, -7, 9, -7, 11, 0)
        pen.rel_curve_to(2, 5, 7, 5, 11, 0)
    canvas.stroke(c.PAPER_LIGHT, 4.5)


def rebase(canvas):
    shape(canvas, "plane", 6, 14, 56, turn=45)
    arrow(canvas, (58, 22), (104, 50), 9, bow=0.3)
    canvas.box(72, 62, 46, 6, c.PAPER_LIGHT)
    canvas.box(72, 71, 46, 4, c.PAPER_LIGHT, 0.6)


def air_patrol(canvas):
    shape(canvas, "plane", 34, 14, 52)
    canvas.pen.save()
    canvas.pen.translate(60, 40)
    canvas.pen.scale(1.45, 1)
    for start in (200, 20):
        canvas.pen.new_sub_path()
        canvas.pen.arc(0, 0, 35, math.radians(start), math.radians(start + 118))
        canvas.stroke(c.BRASS_LIGHT, 5)
    canvas.pen.restore()
    for x, y, turn in ((104, 19, 1), (16, 61, -1)):
        canvas.shape((x + 10 * turn, y + 10 * turn), (x - 9 * turn, y + 4 * turn), (x + 8 * turn, y - 9 * turn))
        canvas.fill(c.BRASS_LIGHT)


def strategic_bombing(canvas):
    shape(canvas, "factory", 48, 8, 70)
    shape(canvas, "bomb", 4, 2, 50, c.BRASS_LIGHT, turn=-30)


def land_strike(canvas):
    shape(canvas, "tank", 40, 8, 78)
    shape(canvas, "bomb", 4, 2, 46, c.BRASS_LIGHT, turn=-35)


def naval_strike(canvas):
    shape(canvas, "ship", 34, -4, 84)
    shape(canvas, "bomb", 2, 2, 44, c.BRASS_LIGHT, turn=-35)
    waves(canvas)


def recon(canvas):
    shape(canvas, "eye", 18, -2, 84)
    canvas.circle(60, 40, 20)
    canvas.fill(c.OLIVE_DARK)
    place(canvas, "plane", 45, 25, 30)
    canvas.fill(c.BRASS_LIGHT)


def sail(canvas):
    shape(canvas, "ship", 0, -6, 86)
    arrow(canvas, (84, 28), (117, 28), 9)
    waves(canvas)


def bombard(canvas):
    shape(canvas, "ship", -4, -4, 80)
    shape(canvas, "burst", 80, 6, 40, c.BRASS_LIGHT)
    waves(canvas)


def convoy_attack(canvas):
    shape(canvas, "merchant", 34, -12, 84)
    relief(canvas, lambda: place(canvas, "torpedo", 0, 40, 56), c.BRASS_LIGHT)


def split(canvas):
    shape(canvas, "ship", 32, 6, 56)
    arrow(canvas, (34, 40), (4, 40), 9)
    arrow(canvas, (86, 40), (116, 40), 9)


def merge(canvas):
    shape(canvas, "ship", 32, 6, 56)
    arrow(canvas, (2, 40), (32, 40), 9)
    arrow(canvas, (118, 40), (88, 40), 9)


def menu(canvas):
    for y in (18, 40, 62):
        relief(canvas, lambda y=y: canvas.round_box(10, y - 6, 60, 11, 3))


def repeat(canvas, colour=c.BRASS_LIGHT):
    for start in (-20, 160):
        canvas.pen.new_sub_path()
        canvas.pen.arc(40, 40, 25, math.radians(start), math.radians(start + 125))
        canvas.stroke(colour, 9)
        end = math.radians(start + 128)
        x, y = 40 + 25 * math.cos(end), 40 + 25 * math.sin(end)
        along, out = (-math.sin(end), math.cos(end)), (math.cos(end), math.sin(end))
        canvas.shape((x + 17 * along[0], y + 17 * along[1]), (x + 14 * out[0], y + 14 * out[1]), (x - 14 * out[0], y - 14 * out[1]))
        canvas.fill(colour)


def no_repeat(canvas):
    repeat(canvas, c.mix(c.PAPER_LIGHT, c.OLIVE, 0.35))
    canvas.pen.move_to(12, 68)
    canvas.pen.line_to(68, 12)
    canvas.stroke(c.OLIVE_DARK, 13, keep=True)
    canvas.stroke("#c9543f", 7)


def symbols():
    parts = {}
    for name, size, mark in (("army", (192, 128), army), ("unknown", (192, 128), question),
                             ("aircraft", (128, 92), on_counter("plane", 62)), ("ship", (128, 92), on_counter("ship", 92, 1)),
                             *((f"army-{size}", (192, 128), sized_army(size)) for size in range(1, 6))):
        parts[name], parts[name + "+"] = counter(*size, mark)
    parts |= {
        "place-axis": place_mark(c.AXIS), "place-allied": place_mark(c.ALLIED), "place-sea": sea_mark(),
        "port": on_place("anchor", 52), "supply-source": on_place("crates", 54), "neutral": neutral(), "highlight": highlight(), "laurel": laurel(),
        "supply-low": supply_warning(c.BRASS_LIGHT, c.INK, False), "supply-none": supply_warning("#c9432f", c.PAPER_LIGHT, True),
        "objective-axis": objective(c.AXIS), "objective-allied": objective(c.ALLIED),
        "range-infantry": range_label(c.OLIVE, ("soldier", 20, 16, 62)),
        "range-tank": range_label(c.OLIVE, ("tank", 16, 10, 64)),
        "range-truck": range_label(c.OLIVE, ("truck", 18, 14, 60)),
        "range-horse": range_label(c.OLIVE, ("horse", 20, 18, 58)),
        "range-sea": range_label(c.ALLIED, ("ship", 14, 10, 68)),
        "range-airborne": range_label(c.AXIS, ("parachute", 20, 18, 56), ("lines", 20, 18, 56), ("jumper", 20, 18, 56)),
        "range-aircraft": range_label(c.AXIS, ("plane", 19, 18, 58)),
    }
    for draw in (move, paradrop, sea_transport, rebase, air_patrol, strategic_bombing, land_strike, naval_strike, recon, sail,
                 bombard, convoy_attack, split, merge):
        parts[draw.__name__.replace("_", "-")] = button(draw)
    for draw in (menu, repeat, no_repeat):
        parts[draw.__name__.replace("_", "-")] = button(draw, 80, 80)
    return parts


if __name__ == "__main__":
    save_sheet("symbols", symbols())
