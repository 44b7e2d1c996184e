"""The soldiers of the cards: head and shoulders, told apart by what they wear."""

import canvas as c
import shapes
from canvas import mix

SKIN = "#d8a57a"
LEATHER = "#5d4226"
SCALE = 1.34
MIDDLE = 204, 90  # of the face on the card


HAIR = "#4a3424", "#6a4c2e", "#2e241c", "#7d5f38", "#3c2c20"


def soldier(card, number, hat, coat, skin=SKIN, beard=None, collar=None, strap="belt", badge=None, cover=None):
    """`collar` is the colour of the patches on it, `badge` that of the hat's badge, `cover` that of the hat itself.

    No two neighbours in the list have quite the same face; the number decides.
    """
    pen = card.pen
    card.hair = HAIR[number % len(HAIR)]
    card.build = number * 3 % 7 / 3 - 1  # from slender to broad
    card.moustache = not beard and number % 5 == 1
    pen.save()
    pen.translate(*MIDDLE)
    pen.scale(SCALE, SCALE)
    body(card, coat, collar, strap)
    pen.save()
    pen.scale(1 + card.build * 0.035, 1 - card.build * 0.012)
    head(card, mix(skin, "#c48a64", number * 2 % 5 / 12), beard)
    pen.restore()
    HATS[hat](card, cover or coat, badge)
    pen.restore()


def body(card, coat, collar, strap):
    pen = card.pen

    def shoulders():
        pen.move_to(-12, 38)
        pen.curve_to(-26, 46, -52, 46, -60, 60)
        pen.curve_to(-66, 72, -68, 84, -68, 96)
        pen.line_to(68, 96)
        pen.curve_to(68, 84, 66, 72, 60, 60)
        pen.curve_to(52, 46, 26, 46, 12, 38)
        pen.close_path()

    card.solid(shoulders, coat, depth=4)
    card.line([(0, 56), (0, 96)], c.dark(coat, 0.45), 1.6)
    for y in (64, 78):
        card.circle(0.2, y, 2.2)
        card.fill(c.BRASS_LIGHT)
    if strap == "webbing":
        for side in (-1, 1):
            card.polygon([(side * 26, 46), (side * 34, 46), (side * 31, 96), (side * 22, 96)], mix(coat, "#c9bd92", 0.5), depth=1, outline=0.8)
    elif strap == "belt":
        card.polygon([(-44, 48), (-37, 46), (26, 96), (16, 96)], LEATHER, depth=1, outline=0.8)
    elif strap == "harness":
        for side in (-1, 1):
            card.polygon([(side * 28, 45), (side * 37, 47), (side * 30, 96), (side * 20, 96)], "#cfc4a0", depth=1, outline=0.8)
        card.polygon([(-32, 76), (32, 76), (32, 84), (-32, 84)], "#cfc4a0", depth=1, outline=0.8)
    elif strap == "blanket":
        card.solid(lambda: roll(card), "#9a8a68", depth=2)
    elif strap == "cartridges":
        for side in (-1, 1):
            card.line([(side * -40, 48), (side * 34, 96)], LEATHER, 9)
            for i in range(9):
                x, y = side * (-36 + i * 8), 50.5 + i * 5.2
                card.line([(x - side * 2, y + 3.4), (x + side * 2, y - 3.4)], c.BRASS_LIGHT, 2.4)
    for side in (-1, 1):
        points = [(0, 56), (side * 15, 38), (side * 24, 47), (side * 11, 61)]
        card.polygon(points, c.light(coat, 0.08), depth=1, outline=0.9)
        if collar:
            card.shape((side * 7, 55.5), (side * 16.5, 45), (side * 20, 48.5), (side * 11, 58))
            card.fill(collar)


def roll(card):
    pen = card.pen
    pen.move_to(-50, 47)
    pen.line_to(-36, 42)
    pen.curve_to(-6, 70, 22, 82, 40, 96)
    pen.line_to(18, 96)
    pen.curve_to(0, 86, -26, 70, -50, 47)
    pen.close_path()


def head(card, skin, beard):
    pen = card.pen
    shadow = mix(skin, "#5a3420", 0.45)
    card.polygon([(-12, 20), (12, 20), (14, 44), (0, 54), (-14, 44)], mix(skin, "#5a3420", 0.3), depth=2, outline=1)
    for side in (-1, 1):
        card.circle(side * 23.5, 1, 4.6)
        card.stroke("#33221a", 2)
        card.circle(side * 23.5, 1, 4.6)
        card.fill(skin if side < 0 else shadow)

    def face():
        pen.move_to(-23, -26)
        pen.curve_to(-24.5, -4, -23, 12, -18, 21)
        pen.curve_to(-13, 30, -7, 35, 0, 35)
        pen.curve_to(7, 35, 13, 30, 18, 21)
        pen.curve_to(23, 12, 24.5, -4, 23, -26)
        pen.close_path()

    face()
    card.stroke("#33221a", 2.6)
    pen.save()
    face()
    pen.clip()
    card.colour(skin)
    pen.paint()
    card.shape((-30, -40), (-20, -40), (-19, 8), (-12, 26), (-30, 30))
    card.fill(c.light(skin, 0.3), 0.8)
    # The side away from the light, along brow, nose and chin.
    pen.move_to(6, -40)
    pen.line_to(5, -8)
    pen.curve_to(8, -2, 9, 4, 9, 9)
    pen.line_to(3, 11)
    pen.curve_to(8, 13, 9, 17, 7, 21)
    pen.curve_to(10, 26, 8, 31, 4, 36)
    pen.line_to(40, 40)
    pen.line_to(40, -40)
    pen.close_path()
    card.fill(shadow, 0.75)
    if beard:
        pen.move_to(-26, 0)
        pen.curve_to(-20, 10, -16, 13, -8, 12)
        pen.curve_to(-3, 9, 3, 9, 8, 12)
        pen.curve_to(16, 13, 20, 10, 26, 0)
        pen.line_to(26, 40)
        pen.line_to(-26, 40)
        pen.close_path()
        card.fill(beard)
    pen.restore()
    pen.new_path()
    dark = "#2c1c14"
    for side in (-1, 1):
        card.line([(side * 4.5, -6), (side * 10, -8), (side * 16, -5.5)], dark, 2.6)
        pen.move_to(side * 5.5, -0.6)
        pen.curve_to(side * 8, -3.4, side * 12, -3.4, side * 14.5, -0.2)
        card.stroke(dark, 1.8)
        card.circle(side * 10, -0.4, 1.9)
        card.fill(dark)
    pen.move_to(-4, 9.6)
    pen.curve_to(-2, 12, 2, 12, 5, 9.6)
    card.stroke(dark, 1.5, 0.8)
    pen.move_to(-7, 19.4)
    pen.curve_to(-3, 20.2, 3, 20.4, 7.5, 19)
    card.stroke("#6a2f20" if not beard else dark, 2.2)
    if card.moustache:
        for side in (-1, 1):
            pen.move_to(0, 13.4)
            pen.curve_to(side * 4, 12.4, side * 8, 13.6, side * 11, 17.6)
            pen.curve_to(side * 7, 17.6, side * 3, 17.2, 0, 16.4)
            pen.close_path()
            card.fill(card.hair)


def shade(card, bottom=-8, strength=0.4):
    """What a rim throws on the forehead."""
    pen = card.pen
    pen.move_to(-23, -26)
    pen.line_to(-23, bottom)
    pen.curve_to(-10, bottom + 3, 10, bottom + 3, 23, bottom)
    pen.line_to(23, -26)
    pen.close_path()
    card.fill("#2c1c14", strength)


def chin_strap(card, colour=LEATHER):
    for side in (-1, 1):
        card.pen.move_to(side * 23.5, -10)
        card.pen.curve_to(side * 22, 14, side * 16, 28, side * 4, 35.5)
        card.stroke(colour, 2.6)


def badge_on(card, badge, x=0, y=-28, size=4.6):
    if not badge:
        return
    if badge.startswith("star"):
        card.star(x, y, size * 1.5)
        card.stroke(c.INK, 1.6, keep=True)
        card.fill(badge[4:] or "#c23a2b")
    else:
        card.circle(x, y, size)
        card.stroke(c.INK, 1.4, keep=True)
        card.fill(badge)


def dome(card, colour, top=-50, half=27, bottom=-10, visor=4, flare=0, strap=True, badge=None):
    """A helmet: `flare` is how far it widens at the ears, `visor` how far its front comes down."""
    pen = card.pen
    shade(card, bottom + visor)
    if strap:
        chin_strap(card)

    def path():
        pen.move_to(-half - flare, bottom + (3 if flare else 0))
        pen.curve_to(-half - flare * 0.4, bottom - 6, -half, bottom - 8, -half, bottom - 12)
        pen.curve_to(-half, top + 8, -half * 0.55, top, 0, top)
        pen.curve_to(half * 0.55, top, half, top + 8, half, bottom - 12)
        pen.curve_to(half, bottom - 8, half + flare * 0.4, bottom - 6, half + flare, bottom + (3 if flare else 0))
        pen.curve_to(half * 0.7, bottom + visor - 3, half * 0.4, bottom + visor - 4, 0, bottom + visor - 4)
        pen.curve_to(-half * 0.4, bottom + visor - 4, -half * 0.7, bottom + visor - 3, -half - flare, bottom + (3 if flare else 0))
        pen.close_path()

    card.solid(path, colour, depth=4)
    pen.move_to(-half * 0.62, top + 16)
    pen.curve_to(-half * 0.5, top + 9, -half * 0.25, top + 6, -half * 0.05, top + 5.5)
    card.stroke("#fff6dd", 2.6, 0.4)
    badge_on(card, badge, y=top + 22)


def german(card, colour, badge):
    dome(card, colour, top=-49, half=27.5, bottom=-9, visor=2, flare=6)


def paratrooper(card, colour, badge):
    """Without the flare: it would catch the lines."""
    dome(card, colour, top=-49, half=28, bottom=-10, visor=2, strap=True)
    for side in (-1, 1):
        card.line([(side * 23, -10), (side * 14, 14), (side * 6, 35)], LEATHER, 3)


def american(card, colour, badge):
    dome(card, colour, top=-51, half=29, bottom=-10, visor=5, flare=1.5)


def netted(card, colour, badge):
    """An airborne helmet under its net."""
    dome(card, colour, top=-50, half=28, bottom=-10, visor=3)
    pen = card.pen
    for i in range(-3, 4):
        pen.move_to(i * 8, -14 + abs(i))
        pen.curve_to(i * 8.4, -30, i * 6.5, -42, i * 4, -48 + abs(i))
        card.stroke("#2f2d22", 1, 0.6)
    for y, half in ((-20, 27), (-29, 26), (-38, 22)):
        pen.move_to(-half, y)
        pen.curve_to(-half / 2, y - 3, half / 2, y - 3, half, y)
        card.stroke("#2f2d22", 1, 0.6)


def soviet(card, colour, badge):
    dome(card, colour, top=-52, half=29, bottom=-10, visor=1, badge=badge or "star#b5382c")


def italian(card, colour, badge):
    dome(card, colour, top=-51, half=28, bottom=-11, visor=2, flare=3, badge=badge)


def polish(card, colour, badge):
    dome(card, colour, top=-50, half=28, bottom=-12, visor=6, flare=2, badge=badge)


def czech(card, colour, badge):
    dome(card, colour, top=-53, half=27.5, bottom=-11, visor=1, flare=1, badge=badge)


def danish(card, colour, badge):
    dome(card, colour, top=-50, half=26, bottom=-8, visor=0, flare=9, badge=badge)


def brimmed(card, colour, top, half, brim, y=-15, strap=True, thick=6):
    pen = card.pen
    shade(card, y + 8)
    if strap:
        chin_strap(card)

    def bowl():
        pen.move_to(-half, y + 2)
        pen.curve_to(-half, top + 6, -half * 0.6, top, 0, top)
        pen.curve_to(half * 0.6, top, half, top + 6, half, y + 2)
        pen.close_path()

    def rim():
        pen.move_to(-brim, y + 3)
        pen.curve_to(-brim * 0.7, y - thick, brim * 0.7, y - thick, brim, y + 3)
        pen.curve_to(brim * 0.6, y + thick, -brim * 0.6, y + thick, -brim, y + 3)
        pen.close_path()

    card.solid(bowl, colour, depth=4)
    card.solid(rim, colour, depth=1.6)


def british(card, colour, badge):
    brimmed(card, colour, top=-43, half=26, brim=42)


def adrian(card, colour, badge):
    """With its comb from front to back."""
    brimmed(card, colour, top=-47, half=26, brim=33, y=-14, thick=5)
    card.polygon([(-3.4, -26), (-3.4, -48), (0, -52), (3.4, -48), (3.4, -26)], colour, depth=1)
    badge_on(card, badge or c.BRASS_LIGHT, y=-25, size=4.4)


def spiked(card, colour, badge):
    dome(card, "#2f2c26", top=-46, half=27, bottom=-12, visor=7, flare=2)
    card.polygon([(-2.6, -45), (0, -68), (2.6, -45)], c.BRASS_LIGHT, depth=1)
    card.circle(0, -45, 5)
    card.fill(c.BRASS)
    card.star(0, -27, 11, 8, 0.6)
    card.stroke(c.INK, 1, keep=True)
    card.fill(c.BRASS_LIGHT)


def peaked(card, colour, badge, band=None):
    pen = card.pen
    shade(card, -8)
    hair(card)

    def crown():
        pen.move_to(-26, -26)
        pen.curve_to(-44, -36, -36, -48, 0, -50)
        pen.curve_to(36, -48, 44, -36, 26, -26)
        pen.close_path()

    def peak():
        pen.move_to(-25, -19)
        pen.curve_to(-14, -24, 14, -24, 25, -19)
        pen.curve_to(16, -9, -16, -9, -25, -19)
        pen.close_path()

    card.solid(crown, colour, depth=3)
    card.polygon([(-26, -29), (26, -29), (25, -18), (-25, -18)], band or c.dark(colour, 0.15), depth=1.5)
    card.solid(peak, "#2b261f", depth=1.5)
    badge_on(card, badge or c.BRASS_LIGHT, y=-27)


def hair(card):
    for side in (-1, 1):
        card.shape((side * 24, -24), (side * 24.5, -4), (side * 20.5, -8), (side * 20, -24))
        card.fill(card.hair)


def field_cap(card, colour, badge):
    """The soft cap of the mountain troops, with its peak and an edelweiss."""
    pen = card.pen
    shade(card, -9)
    hair(card)

    def crown():
        pen.move_to(-26, -16)
        pen.line_to(-27, -34)
        pen.curve_to(-24, -46, 24, -46, 27, -34)
        pen.line_to(26, -16)
        pen.close_path()

    def peak():
        pen.move_to(-24, -18)
        pen.curve_to(-12, -22, 12, -22, 24, -18)
        pen.curve_to(16, -7, -16, -7, -24, -18)
        pen.close_path()

    card.solid(crown, colour, depth=3)
    card.line([(-26, -27), (0, -23), (26, -27)], c.dark(colour, 0.4), 1.5)
    card.solid(peak, colour, depth=1.5)
    badge_on(card, badge or "#f4efe1", x=0, y=-32, size=3.4)


def alpini(card, colour, badge):
    """A felt hat with a feather."""
    card.polygon([(17, -30), (25, -62), (31, -58), (25, -28)], "#2b261f", depth=1)
    brimmed(card, colour, top=-48, half=25, brim=36, y=-17, strap=False)
    card.line([(-25, -21), (25, -21)], "#3a3a2c", 3)
    badge_on(card, badge or c.BRASS_LIGHT, y=-30)


def bersaglieri(card, colour, badge):
    """Cock feathers fall over the right side of the helmet."""
    italian(card, colour, badge)
    for i in range(7):
        card.pen.move_to(20, -34)
        card.pen.curve_to(34 + i * 2, -48 + i * 4, 42 + i, -28 + i * 4, 36 - i * 2, -8 + i * 3)
        card.stroke("#1f2b23" if i % 2 else "#36493b", 4)


def side_cap(card, colour, badge):
    pen = card.pen
    shade(card, -16, 0.25)
    hair(card)

    def path():
        pen.move_to(-25, -17)
        pen.curve_to(-27, -34, -14, -47, 2, -49)
        pen.curve_to(18, -47, 27, -34, 25, -20)
        pen.curve_to(10, -24, -10, -22, -25, -17)
        pen.close_path()

    card.solid(path, colour, depth=3)
    pen.move_to(-25, -20)
    pen.curve_to(-12, -34, 14, -36, 25, -23)
    card.stroke(c.dark(colour, 0.4), 1.6)
    badge_on(card, badge, y=-31)


def tasselled(card, colour, badge):
    side_cap(card, colour, badge)
    card.line([(3, -47), (4, -32)], "#b5382c", 2)
    card.circle(4, -29, 3.6)
    card.fill("#b5382c")


def beret(card, colour, badge):
    pen = card.pen
    hair(card)
    shade(card, -15, 0.25)

    def path():
        pen.move_to(-25, -19)
        pen.curve_to(-26, -40, -8, -49, 12, -46)
        pen.curve_to(34, -43, 46, -28, 38, -17)
        pen.curve_to(34, -12, 28, -16, 25, -20)
        pen.curve_to(10, -25, -10, -24, -25, -19)
        pen.close_path()

    card.solid(path, colour, depth=3.5)
    pen.move_to(-25, -18)
    pen.curve_to(-10, -23, 10, -24, 25, -19)
    card.stroke("#1f1b15", 3)
    badge_on(card, badge or "#d9d4c3", x=-12, y=-31, size=4)


def fur_hat(card, colour, badge):
    """With its flaps over the ears."""
    pen, fur = card.pen, "#8a7358" if not badge or badge != "white" else "#e3e0d6"
    for side in (-1, 1):
        card.solid(lambda side=side: card.shape((side * 20, -26), (side * 31, -26), (side * 31, 6), (side * 24, 14), (side * 21, 2)), fur, depth=2)

    def crown():
        pen.move_to(-25, -30)
        pen.curve_to(-24, -52, 24, -52, 25, -30)
        pen.close_path()

    card.solid(crown, colour, depth=3)
    card.solid(lambda: card.round_box(-28, -37, 56, 20, 9), fur, depth=2.6)
    badge_on(card, "#4f7fb8", y=-28)  # the cockade


def tall_fur(card, colour, badge):
    card.polygon([(-25, -18), (-29, -47), (-12, -52), (12, -52), (29, -47), (25, -18)], "#3a3026", depth=3)
    for x, y in ((-16, -40), (-6, -32), (6, -42), (16, -34), (-14, -26), (10, -26)):
        card.circle(x, y, 3)
        card.stroke("#5c4e40", 1.4)
    badge_on(card, badge, y=-34)


def leather(card, colour, badge):
    """A tank man's padded helmet, with the goggles pushed up."""
    black = "#3a332b"
    dome(card, black, top=-46, half=27, bottom=-14, visor=2, strap=False)
    for side in (-1, 1):
        card.polygon([(side * 20, -20), (side * 29, -20), (side * 28, 10), (side * 20, 16)], black, depth=2)
    for x in (-12, 0, 12):
        card.solid(lambda x=x: card.round_box(x - 4, -46 + abs(x) * 0.35, 8, 22, 4), "#4d453a", depth=1.2, outline=0.8)
    for side in (-1, 1):
        card.solid(lambda side=side: card.round_box(side * 11 - 8.5, -27, 17, 11, 5), "#93a7a4", depth=1.5)
    chin_strap(card, black)


def slouch(card, colour, badge):
    """One side of the brim is pinned up."""
    pen = card.pen
    shade(card, -8)
    chin_strap(card)

    def brim():
        pen.move_to(-47, -12)
        pen.curve_to(-30, -26, 20, -28, 30, -24)
        pen.curve_to(24, -12, -20, -6, -47, -12)
        pen.close_path()

    def crown():
        pen.move_to(-25, -20)
        pen.curve_to(-27, -48, -14, -54, -3, -48)
        pen.curve_to(8, -54, 24, -50, 25, -22)
        pen.close_path()

    card.solid(crown, colour, depth=3.5)
    card.line([(-25, -24), (25, -25)], c.dark(colour, 0.35), 5)
    card.solid(brim, colour, depth=2)
    card.polygon([(18, -22), (24, -52), (36, -46), (32, -20)], colour, depth=2)
    card.star(28, -34, 5.4, 8, 0.6)
    card.fill(badge or c.BRASS_LIGHT)


def pointed(card, colour, badge, band="#b5382c"):
    """A felt hat with four dents."""
    card.pen.save()
    shade(card, -7)
    chin_strap(card)
    card.polygon([(-25, -18), (-22, -40), (-5, -58), (5, -58), (22, -40), (25, -18)], colour, depth=3.5)
    card.line([(-7, -54), (-11, -32)], c.dark(colour, 0.35), 2)
    card.line([(7, -54), (11, -32)], c.dark(colour, 0.35), 2)
    card.pen.restore()
    card.line([(-25, -21), (25, -21)], band, 5)
    pen = card.pen

    def rim():
        pen.move_to(-44, -14)
        pen.curve_to(-30, -22, 30, -22, 44, -14)
        pen.curve_to(28, -7, -28, -7, -44, -14)
        pen.close_path()

    card.solid(rim, colour, depth=1.8)
    badge_on(card, badge or c.BRASS_LIGHT, y=-29, size=4)


def fez(card, colour, badge):
    card.polygon([(-24, -17), (-19, -50), (19, -50), (24, -17)], "#a8342a", depth=3.5)
    card.line([(0, -50), (20, -46), (24, -30)], "#2b261f", 2)
    card.line([(24, -30), (24, -20)], "#2b261f", 5)
    badge_on(card, badge, y=-32)


def turban(card, colour, badge):
    pen, cloth = card.pen, badge or "#c9b27c"

    def path():
        pen.move_to(-26, -12)
        pen.curve_to(-38, -34, -22, -54, 0, -54)
        pen.curve_to(22, -54, 38, -34, 26, -12)
        pen.curve_to(12, -28, -12, -28, -26, -12)
        pen.close_path()

    card.solid(path, cloth, depth=3.5)
    for i in range(4):
        pen.move_to(-29 + i * 2, -20 - i * 7)
        pen.curve_to(-10, -34 - i * 5, 8, -38 - i * 4, 20 + i * 2, -46 + i * 2)
        card.stroke(c.dark(cloth, 0.35), 1.6)
    if badge is None:
        card.polygon([(-8, -25), (0, -36), (8, -25)], "#a8342a", depth=1)


def headcloth(card, colour, badge):
    pen, cloth = card.pen, "#efe6d0"

    def path():
        pen.move_to(-24, -18)
        pen.curve_to(-28, -50, 28, -50, 24, -18)
        pen.line_to(27, 10)
        pen.line_to(40, 50)
        pen.line_to(20, 46)
        pen.line_to(21, -4)
        pen.curve_to(14, -22, -14, -22, -21, -4)
        pen.line_to(-20, 46)
        pen.line_to(-40, 50)
        pen.line_to(-27, 10)
        pen.close_path()

    card.solid(path, cloth, depth=3.5)
    for points in (((-34, 40), (-26, 8)), ((-28, 44), (-23, 10)), ((34, 40), (26, 8)), ((28, 44), (23, 10))):
        card.line(points, badge or "#b5382c", 1.6)
    for y in (-28, -23):
        pen.move_to(-26, y + 3)
        pen.curve_to(-12, y - 4, 12, y - 4, 26, y + 3)
        card.stroke("#23201a", 3)


def hood(card, colour, badge):
    """White, against the snow."""
    pen, white = card.pen, "#e9e9e2"

    def path():
        pen.move_to(-22, 30)
        pen.curve_to(-40, 14, -36, -50, 0, -52)
        pen.curve_to(36, -50, 40, 14, 22, 30)
        pen.curve_to(26, 10, 25, -18, 14, -24)
        pen.curve_to(4, -28, -4, -28, -14, -24)
        pen.curve_to(-25, -18, -26, 10, -22, 30)
        pen.close_path()

    card.solid(path, white, depth=3.5)


def flat_cap(card, colour, badge):
    pen = card.pen
    hair(card)
    shade(card, -9)

    def crown():
        pen.move_to(-27, -20)
        pen.curve_to(-38, -36, -20, -46, 0, -46)
        pen.curve_to(22, -46, 38, -36, 27, -20)
        pen.close_path()

    def peak():
        pen.move_to(-24, -20)
        pen.curve_to(-14, -25, 14, -25, 24, -20)
        pen.curve_to(16, -10, -16, -10, -24, -20)
        pen.close_path()

    card.solid(crown, colour, depth=3.5)
    card.solid(peak, c.dark(colour, 0.15), depth=1.5)
    badge_on(card, badge, y=-30)


def three_horned(card, colour, badge):
    """The lacquered hat of the Civil Guard."""
    card.polygon([(-22, -18), (-20, -42), (20, -42), (22, -18)], "#2a2823", depth=3)
    card.polygon([(-42, -20), (-38, -36), (-16, -28), (0, -30), (16, -28), (38, -36), (42, -20), (22, -14), (-22, -14)], "#34312b", depth=3)
    badge_on(card, badge or c.BRASS_LIGHT, y=-24)


def boat_cap(card, colour, badge):
    """Deeply folded along the top, worn in the Balkans."""
    hair(card)
    shade(card, -16, 0.25)
    card.polygon([(-25, -17), (-22, -45), (-8, -50), (0, -42), (8, -50), (22, -45), (25, -17), (0, -21)], colour, depth=3)
    card.line([(-24, -28), (0, -24), (24, -28)], c.dark(colour, 0.4), 1.6)
    badge_on(card, badge, y=-32)


def kepi(card, colour, badge):
    hair(card)
    shade(card, -8)
    card.polygon([(-25, -18), (-22, -44), (22, -44), (25, -18)], colour, depth=3)
    card.line([(-24, -26), (24, -26)], c.dark(colour, 0.35), 1.6)
    pen = card.pen

    def peak():
        pen.move_to(-24, -19)
        pen.curve_to(-14, -23, 14, -23, 24, -19)
        pen.curve_to(16, -9, -16, -9, -24, -19)
        pen.close_path()

    card.solid(peak, "#2b261f", depth=1.5)
    badge_on(card, badge, y=-34)


def bare(card, colour, badge):
    pen, black = card.pen, "#211a15"

    def path():
        pen.move_to(-25, -8)
        pen.curve_to(-40, -30, -26, -52, 0, -52)
        pen.curve_to(26, -52, 40, -30, 25, -8)
        pen.curve_to(20, -24, -20, -24, -25, -8)
        pen.close_path()

    card.solid(path, black, depth=2.5)
    for x, y in ((-22, -34), (-10, -44), (4, -40), (18, -38), (-14, -30), (10, -30), (24, -26)):
        card.circle(x, y, 2.6)
        card.stroke("#4a3d33", 1.3)


HATS = {name: value for name, value in list(globals().items())
        if callable(value) and getattr(value, "__module__", "") == __name__ and
        name not in ("soldier", "body", "roll", "head", "shade", "chin_strap", "badge_on", "dome", "brimmed", "hair")}
