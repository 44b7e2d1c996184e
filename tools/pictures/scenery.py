"""The land behind the soldiers of the cards, and what they bring along."""

import math

import canvas as c
import shapes
from canvas import mix

WIDTH, HEIGHT, GROUND = 300, 200, 150

# sky above, sky at the horizon, far land, near land
LANDS = {
    "plain": ("#8fa9ab", "#ead9b0", "#a3a06f", "#7f7f4c"),
    "hills": ("#93aaa6", "#ecdcb6", "#8c9670", "#747a48"),
    "forest": ("#8b9f98", "#dfd3ac", "#5c6b4c", "#4f5836"),
    "snow": ("#8d9dab", "#dfdfd8", "#b3bcc0", "#e4e4dc"),
    "desert": ("#a9b7ac", "#f1ddab", "#d9b679", "#c99c5d"),
    "mountains": ("#7f9cb0", "#e8dcc0", "#8b96a0", "#6f7a4e"),
    "city": ("#9a9c94", "#e3c99c", "#8a8170", "#75694f"),
    "coast": ("#86a6b0", "#ead9b4", "#6d97a3", "#b9a572"),
    "savanna": ("#a3b3a0", "#f0d49c", "#bb9a57", "#a3803f"),
    "dusk": ("#5b6273", "#d98e56", "#5a5346", "#47422f"),
}


def ridge(card, points, colour):
    """A skyline through the heights, from the left edge to the right one."""
    pen, step = card.pen, WIDTH / (len(points) - 1)
    pen.move_to(0, HEIGHT)
    pen.line_to(0, points[0])
    for i, (a, b) in enumerate(zip(points, points[1:])):
        pen.curve_to((i + 0.5) * step, a, (i + 0.5) * step, b, (i + 1) * step, b)
    pen.line_to(WIDTH, HEIGHT)
    pen.close_path()
    card.fill(colour)


def tree(card, x, foot, height, colour):
    for i in range(3):
        top, width = foot - height + i * height * 0.24, height * (0.16 + 0.07 * i)
        card.shape((x, top), (x + width, top + height * 0.42), (x - width, top + height * 0.42))
        card.fill(colour)
    card.box(x - 1.5, foot - height * 0.15, 3, height * 0.15, "#3d3524")


def ground(card, name):
    above, below, far, near = LANDS[name]
    bands = 7
    for i in range(bands):
        card.box(0, i * GROUND / bands, WIDTH, GROUND / bands + 1, mix(above, below, i / (bands - 1)))
    for x, y, width in ((108, 34, 60), (242, 62, 64), (60, 94, 44)):
        for dx, radius in ((0, 0.1), (0.2, 0.18), (0.44, 0.23), (0.68, 0.15), (0.86, 0.09)):
            card.pen.new_sub_path()
            card.pen.arc(x + dx * width, y, radius * width, math.pi, 0)
            card.pen.close_path()
        card.fill(mix(above, c.light(below, 0.4), 0.62))
    globals().get(f"_{name}", _plain)(card, far, near)


def _plain(card, far, near):
    ridge(card, (132, 126, 130, 124, 131), mix(far, "#c9c3a0", 0.4))
    ridge(card, (140, 143, 137, 141, 138), far)
    ridge(card, (152, 148, 154, 150, 156), near)


def _hills(card, far, near):
    ridge(card, (118, 98, 120, 102, 124), mix(far, "#c9cdb4", 0.5))
    ridge(card, (128, 134, 112, 132, 118), far)
    ridge(card, (150, 144, 156, 148, 152), near)


def _forest(card, far, near):
    ridge(card, (112, 104, 110, 100, 108), mix(far, "#b3b89c", 0.45))
    for i in range(24):
        tree(card, 4 + i * 13, 146 + i * 7 % 5, 46 + i * 17 % 22, mix(far, near, i * 5 % 7 / 7))
    ridge(card, (150, 146, 152, 148, 153), near)


def _snow(card, far, near):
    ridge(card, (120, 112, 122, 110, 118), far)
    for i in range(16):
        tree(card, 6 + i * 20, 142 + i * 7 % 5, 34 + i * 17 % 22, mix("#5e6f6c", "#8d9a9b", i * 5 % 7 / 7))
    ridge(card, (146, 142, 149, 143, 148), near)


def _desert(card, far, near):
    ridge(card, (126, 118, 130, 120, 128), mix(far, "#e9cf98", 0.5))
    ridge(card, (140, 128, 143, 134, 140), far)
    ridge(card, (154, 150, 144, 155, 149), near)


def _mountains(card, far, near):
    for x, top, width, shade in ((20, 62, 70, 0.45), (128, 36, 92, 0.2), (262, 48, 84, 0.3), (75, 82, 58, 0)):
        foot, colour = 150, mix(far, "#d5dade", shade)
        card.shape((x, top), (x + width, foot), (x - width, foot))
        card.fill(mix(colour, "#3a4450", 0.3))
        card.shape((x, top), (x + width * 0.1, foot), (x - width, foot))
        card.fill(colour)
        snow = (foot - top) * 0.34
        slope = width / (foot - top)
        card.shape((x, top), (x + snow * slope, top + snow), (x + snow * slope * 0.4, top + snow * 0.72), (x, top + snow * 1.1),
                   (x - snow * slope * 0.45, top + snow * 0.75), (x - snow * slope, top + snow))
        card.fill("#eef0ec")
    ridge(card, (142, 134, 146, 138, 142), mix(far, near, 0.6))
    ridge(card, (152, 149, 155, 150, 154), near)


def _city(card, far, near):
    for i in range(15):
        left, top = i * 21 - 4, 78 + i * 37 % 43
        colour = mix(far, "#cfc3a2", 0.35 if i % 2 else 0.1)
        card.shape((left, 152), (left, top + 8), (left + 7, top), (left + 12, top + 9), (left + 19, top + 3), (left + 19, 152))
        card.fill(colour)
        for window in range(6):
            card.box(left + 4 + window % 2 * 8, top + 16 + window // 2 * 14, 4, 7, mix(colour, "#2b261c", 0.5))
    ridge(card, (148, 152, 146, 153, 149), near)


def _coast(card, far, near):
    card.box(0, 112, WIDTH, 60, far)
    for y in (118, 126, 136):
        for x in range(y % 17, WIDTH, 34):
            card.line([(x, y), (x + 13, y)], c.light(far, 0.45), 1.4)
    ridge(card, (142, 150, 146, 152, 140), near)


def _savanna(card, far, near):
    ridge(card, (130, 120, 128, 118, 130), mix(far, "#d9bd83", 0.5))
    ridge(card, (146, 142, 148, 141, 147), far)
    for x, foot, size in ((36, 150, 1), (128, 145, 0.7), (286, 148, 0.8)):
        card.line([(x, foot), (x + 3 * size, foot - 30 * size)], "#4c3d24", 3 * size)
        card.pen.save()
        card.pen.translate(x + 3 * size, foot - 34 * size)
        card.pen.scale(30 * size, 8 * size)
        card.circle(0, 0, 1)
        card.pen.restore()
        card.fill("#6a6f3c")
    ridge(card, (154, 150, 156, 151, 155), near)


def _dusk(card, far, near):
    ridge(card, (124, 116, 126, 112, 122), far)
    ridge(card, (150, 146, 153, 147, 152), near)


# ---- what they fight with: in the left half, on the ground ----

def figure(card, name, left, top, size, colour, **turned):
    card.solid(lambda: shapes.place(card, name, left, top, size, **turned), colour, depth=size / 45, outline=1)


def column(card, coat):
    for i, (x, size) in enumerate(((16, 52), (50, 60), (88, 70))):
        figure(card, "soldier", x, 172 - size, size, mix(c.dark(coat, 0.25), "#b9b08c", 0.3 - i * 0.15))


def skiers(card, coat):
    for x, size in ((24, 56), (74, 70)):
        card.line([(x + size * 0.1, 173), (x + size * 0.95, 173)], "#5c4a2c", 2.4)
        card.line([(x + size * 0.8, 172), (x + size * 0.66, 172 - size * 0.62)], "#5c4a2c", 1.6)
        figure(card, "soldier", x, 172 - size, size, "#d9dcd6")


def truck(card, coat):
    figure(card, "truck", 14, 76, 116, mix(coat, c.OLIVE, 0.4))


def riders(card, coat):
    for x, size, horse in ((8, 74, "#5e4126"), (62, 88, "#7a5530")):
        top = 178 - size
        figure(card, "horse", x, top, size, horse)
        figure(card, "rider", x + size * 0.0, top - size * 0.08, size, c.dark(coat, 0.1))


def gun(card, coat):
    figure(card, "gun", 20, 78, 108, mix(coat, "#5a6050", 0.5))
    card.circle(70, 150, 21)
    card.stroke(c.INK, 5)
    for i in range(8):
        angle = i * math.pi / 4
        card.line([(70, 150), (70 + 20 * math.cos(angle), 150 + 20 * math.sin(angle))], "#4a3d28", 2.4)


def flak(card, coat):
    card.polygon([(30, 172), (52, 150), (78, 150), (104, 172)], mix(coat, "#5a6050", 0.5))
    card.polygon([(54, 152), (50, 132), (80, 126), (82, 152)], mix(coat, "#5a6050", 0.3))
    card.polygon([(60, 138), (114, 58), (120, 62), (74, 146)], mix(coat, "#4b5044", 0.6), depth=2)


def bunker(card, coat):
    card.polygon([(8, 176), (18, 134), (40, 122), (108, 122), (130, 134), (142, 176)], "#a39a84")
    card.box(34, 142, 80, 11, "#25231c")
    card.line([(70, 148), (22, 144)], "#3b3a31", 4)


def parachutes(card, coat):
    figure(card, "bomber", 92, 14, 46, "#5f6658", turn=60)
    for x, y, size in ((18, 72, 46), (66, 96, 58), (112, 62, 38)):
        figure(card, "parachute", x, y, size, "#efe9d6")
        shapes.place(card, "lines", x, y, size)
        card.fill("#4a4638")
        shapes.place(card, "jumper", x, y, size)
        card.fill(c.dark(coat, 0.4))


def trees(card, coat):
    for x, height in ((22, 92), (52, 116), (88, 100), (122, 124), (268, 110), (292, 130)):
        tree(card, x, 172, height, mix("#39452c", "#59663e", x % 5 / 5))


def campfire(card, coat):
    for side in (-1, 1):
        card.line([(84 - side * 18, 172), (84 + side * 14, 162)], "#4a3620", 5)
    for size, colour in ((1, "#c9542e"), (0.62, "#e8b24a")):
        card.pen.move_to(84 - 13 * size, 164)
        card.pen.curve_to(84 - 16 * size, 164 - 18 * size, 84, 164 - 20 * size, 82, 164 - 40 * size)
        card.pen.curve_to(84 + 16 * size, 164 - 24 * size, 84 + 16 * size, 164 - 14 * size, 84 + 13 * size, 164)
        card.pen.close_path()
        card.fill(colour)


def boats(card, coat):
    for x, y, size in ((12, 92, 66), (72, 102, 84)):
        card.polygon([(x, y + size * 0.42), (x + size * 0.16, y + size * 0.6), (x + size * 0.86, y + size * 0.6),
                      (x + size, y + size * 0.36), (x + size * 0.8, y + size * 0.42)], "#6f7775", depth=2)
        for i in range(5):
            card.circle(x + size * (0.26 + i * 0.12), y + size * 0.38, size * 0.05)
            card.fill(c.dark(coat, 0.35))


def flames(card, coat):
    for i, (size, colour) in enumerate(((1, "#c9542e"), (0.68, "#e8a23f"), (0.36, "#f6dd8c"))):
        card.pen.move_to(36, 118)
        card.pen.curve_to(26, 118 - 22 * size, 14, 118 - 26 * size, 2, 122 - 34 * size)
        card.pen.line_to(2, 118 + 20 * size)
        card.pen.curve_to(14, 118 + 16 * size, 26, 118 + 10 * size, 36, 118)
        card.fill(colour)


# hull, turret and gun from the side; 100 wide, standing on 0, turned to the left edge of the card
TANKS = {
    "light": dict(hull=[(4, -14), (16, -26), (78, -26), (94, -16), (90, -8), (10, -8)], turret=[(36, -26), (38, -41), (58, -42), (64, -26)],
                  gun=(-37, 16, 3), wheels=5, track=(4, 94, 13)),
    "cruiser": dict(hull=[(0, -16), (14, -28), (86, -28), (98, -17), (94, -8), (6, -8)], turret=[(30, -28), (33, -42), (44, -48), (62, -48), (72, -40), (72, -28)],
                    gun=(-38, 4, 4), wheels=5, track=(0, 98, 15)),
    "sloped": dict(hull=[(0, -15), (18, -30), (80, -30), (98, -17), (94, -8), (6, -8)], turret=[(28, -30), (33, -44), (46, -49), (60, -49), (68, -40), (66, -30)],
                   gun=(-39, -12, 4.4), wheels=5, track=(0, 98, 16)),
    "boxy": dict(hull=[(2, -14), (8, -30), (90, -32), (98, -18), (94, -8), (6, -8)], turret=[(32, -31), (34, -46), (42, -50), (66, -50), (70, -44), (70, -31)],
                 gun=(-40, -4, 4), wheels=7, track=(0, 98, 14)),
    "tall": dict(hull=[(4, -14), (12, -32), (26, -38), (86, -38), (94, -26), (96, -12), (92, -8), (8, -8)], turret=[(32, -38), (35, -52), (46, -57), (62, -56), (70, -48), (69, -38)],
                 gun=(-47, 4, 4), wheels=6, track=(2, 98, 16)),
    "heavy": dict(hull=[(0, -14), (6, -32), (96, -34), (100, -18), (96, -8), (4, -8)], turret=[(30, -33), (30, -50), (38, -55), (70, -55), (76, -48), (74, -33)],
                  gun=(-44, -26, 5.4), wheels=8, track=(-2, 102, 18)),
    "lozenge": dict(hull=[(0, -30), (20, -44), (88, -36), (102, -12), (90, 0), (26, 0)], turret=[(40, -32), (42, -20), (62, -20), (62, -32)],
                    gun=(-26, 30, 4), wheels=0, track=(0, 0, 0)),
}


def tank(model):
    def draw(card, coat):
        form, size, foot = TANKS[model], 1.36, 175
        left = max(18, 12 - form["gun"][1] * size)
        colour = mix(coat, "#5d6248", 0.45)
        pen = card.pen
        pen.save()
        pen.translate(left, foot)
        pen.scale(size, size)
        height, muzzle, thick = form["gun"]
        card.polygon([(44, height - thick / 2), (44, height + thick / 2), (muzzle, height + thick / 2), (muzzle, height - thick / 2)],
                     c.dark(colour, 0.15), depth=1, outline=0.9)
        card.polygon(form["turret"], colour, depth=2, outline=0.9)
        card.polygon(form["hull"], colour, depth=2.4, outline=0.9)
        start, end, high = form["track"]
        if form["wheels"]:
            card.solid(lambda: card.round_box(start, -high, end - start, high, high / 2), "#454337", depth=1, outline=0.9)
            count = form["wheels"]
            radius = min((end - start - 10) / count / 2 - 0.4, high / 2 - 1.6)
            for i in range(count):
                x = start + 5 + (end - start - 10) * (i + 0.5) / count
                card.circle(x, -high / 2, radius)
                card.fill(c.light(colour, 0.1))
                card.circle(x, -high / 2, radius * 0.4)
                card.fill("#2f2d25")
        pen.restore()
    return draw


GEAR = {name: globals()[name] for name in ("column", "skiers", "truck", "riders", "gun", "flak", "bunker", "parachutes", "trees", "campfire", "boats", "flames")}
GEAR |= {name: tank(name) for name in TANKS}
