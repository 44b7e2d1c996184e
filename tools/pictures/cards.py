#!/usr/bin/python3
"""Draws a card for every kind of division: its soldier, what he fights with, his country and his flag.

One light falls from the top left, and every form is painted in a few flat tones, like a poster of the time.
cards.py NUMBER... draws only these.
"""

import sys

import cairo

import canvas as c
import flags
import headgear
import scenery
from canvas import FOLDER, Canvas, mix
from cards_list import CARDS

WIDTH, HEIGHT = 300, 200


class Card(Canvas):
    def solid(self, path, colour, depth=3.5, outline=1.4, rim=0.3, shade=0.36):
        """A form that is lighter at its upper left edge and darker at its lower right one."""
        pen = self.pen
        if outline:
            path()
            self.stroke(mix(colour, "#15140f", 0.75), outline * 2)
        pen.save()
        path()
        pen.clip()
        self.colour(c.light(colour, rim))
        pen.paint()
        pen.translate(depth * 0.7, depth * 0.7)
        path()
        self.fill(colour)
        pen.translate(-depth * 2.2, -depth * 1.9)
        path()
        pen.rectangle(-2000, -2000, 4000, 4000)
        pen.set_fill_rule(cairo.FILL_RULE_EVEN_ODD)
        self.fill(mix(colour, "#15140f", shade))
        pen.set_fill_rule(cairo.FILL_RULE_WINDING)
        pen.restore()

    def polygon(self, points, colour, **tones):
        self.solid(lambda: self.shape(*points), colour, **tones)

    def line(self, points, colour, width):
        self.pen.move_to(*points[0])
        for point in points[1:]:
            self.pen.line_to(*point)
        self.stroke(colour, width)


def flag(card, name, left=14, top=12, width=72):
    pen, scale = card.pen, width / flags.WIDTH
    card.line([(left - 3, top - 6), (left - 3, 176)], "#4a3a22", 3.4)
    card.line([(left - 3.8, top - 6), (left - 3.8, 176)], c.BRASS, 1.2)
    card.circle(left - 3, top - 7, 3)
    card.fill(c.BRASS_LIGHT)
    pen.save()
    pen.translate(left, top)
    pen.scale(scale, scale)

    def cloth():
        pen.move_to(0, 0)
        pen.curve_to(44, -9, 88, 9, 132, -2)
        pen.line_to(132, 86)
        pen.curve_to(88, 97, 44, 79, 0, 88)
        pen.close_path()

    cloth()
    card.stroke(c.INK, 4)
    cloth()
    pen.clip()
    pen.translate(0, -3)
    pen.scale(1, 94 / 88)
    (flags.FLAGS | flags.EARLIER)[name](card)
    for left_edge, right_edge, colour, alpha in ((26, 62, "#15140f", 0.16), (96, 132, "#15140f", 0.16), (62, 84, "#fff6dd", 0.14)):
        pen.move_to(left_edge, -10)
        pen.line_to(right_edge, -10)
        pen.line_to(right_edge - 8, 110)
        pen.line_to(left_edge - 8, 110)
        pen.close_path()
        card.fill(colour, alpha)
    pen.restore()


def frame(card):
    card.pen.rectangle(0, 0, WIDTH, HEIGHT)
    card.stroke(c.INK, 5)
    card.pen.rectangle(4, 4, WIDTH - 8, HEIGHT - 8)
    card.stroke(c.PAPER_LIGHT, 3)


def draw(number):
    nation, scene, gear, hat, coat, *more = CARDS[number]
    card = Card(WIDTH, HEIGHT)
    scenery.ground(card, scene)
    for one in gear.split():
        scenery.GEAR[one](card, coat)
    if nation:
        flag(card, nation)
    headgear.soldier(card, number, hat, coat, **(more[0] if more else {}))
    frame(card)
    return card.picture()


if __name__ == "__main__":
    (FOLDER / "cards").mkdir(exist_ok=True)
    for number in map(int, sys.argv[1:] or range(len(CARDS))):
        # A few dozen tones are all there is on a card.
        draw(number).convert("RGB").quantize(160, dither=0).save(FOLDER / "cards" / f"{number}.png", optimize=True)
