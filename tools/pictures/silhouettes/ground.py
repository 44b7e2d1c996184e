#!/usr/bin/python3
"""Draws the figures of the land battle, heading to the right: assets/pictures/ground.

ground.py NUMBER... draws only these, into build/screens/silhouettes-some.png.
"""

import math
import pathlib
import random
import sys

sys.path.append(str(pathlib.Path(__file__).resolve().parents[1]))

import cairo

import men
import sheets
from canvas import rgb
from motor import PAINTS, CarBuilder, TankBuilder
from vehicles import CARS, TANKS

COUNT = 89


def patches(pen, paint, model):
    """Camouflage, over all that stands above the tracks."""
    _, second, third, _ = PAINTS[paint]
    left, top, right, bottom = model.extent()
    chance = random.Random(7)
    pen.save()
    pen.set_operator(cairo.OPERATOR_ATOP)
    pen.rectangle(left, top, right - left, (bottom - top) - 0.95 * model.scale)
    pen.clip()
    for colour in filter(None, (second, third)):
        for _ in range(9):
            pen.save()
            pen.translate(left + (right - left) * chance.random(), top + (bottom - top) * chance.random() * 0.75)
            pen.rotate(chance.random() - 0.3)
            pen.scale(model.scale * (0.3 + 0.5 * chance.random()), model.scale * (0.13 + 0.14 * chance.random()))
            pen.arc(0, 0, 1, 0, 2 * math.pi)
            pen.restore()
        pen.set_source_rgba(*rgb(colour), 0.62)
        pen.fill()
    pen.restore()


def draw(number):
    if number not in TANKS and number not in CARS:
        return sheets.finished(men.draw(number))
    shape, paint = TANKS.get(number) or CARS[number]
    scale = 168 * (shape.length / 6) ** 0.5 / shape.length
    builder = (TankBuilder if number in TANKS else CarBuilder)(shape, paint, scale)
    model = builder.build()
    canvas = model.canvas()
    patches(canvas.pen, paint, model)
    for sign in builder.signs:
        model.draw_face(canvas.pen, *sign)
    return sheets.finished(canvas)


if __name__ == "__main__":
    numbers = list(map(int, sys.argv[1:])) or list(range(COUNT))
    pictures = sheets.draw_all(draw, numbers)
    if sys.argv[1:]:
        sheets.preview(pictures, list(map(str, numbers)), 8)
    else:
        sheets.save("ground", {str(number): picture for number, picture in zip(numbers, pictures)})
