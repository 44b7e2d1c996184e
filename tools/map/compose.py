#!/usr/bin/python3
"""Puts the tiles of some layers together as the game would show them: compose.py LEFT RIGHT BOTTOM TOP LAYER... FILE

The picture is 1400 pixels wide. Layers are the beginnings of tile names, from the lowest up, such as paper-far.
"""

import sys

from PIL import Image

from make_map import FOLDER, LIST


def open_tile(name):
    if "/" not in name:
        return Image.open(next(file for file in FOLDER.glob(f"{name}.*") if file.suffix != ".txt")).convert("RGBA")
    sheet, part = name.split("/")
    for line in (FOLDER / f"{sheet}.txt").read_text().splitlines():
        if line.split()[0] == part:
            x, y, width, height = map(int, line.split()[1:])
            return Image.open(FOLDER / f"{sheet}.png").convert("RGBA").crop((x, y, x + width, y + height))
    raise KeyError(name)


def main():
    left, right, bottom, top = map(float, sys.argv[1:5])
    scale = 1400 / (right - left)
    picture = Image.new("RGBA", (1400, round((top - bottom) * scale)), (20, 40, 66, 255))
    for layer in sys.argv[5:-1]:
        for line in LIST.read_text().splitlines():
            name, *numbers = line.split()
            x, y, width, height, _ = map(float, numbers)
            if not name.startswith(layer) or x > right or y > top or x + width < left or y + height < bottom:
                continue
            tile = open_tile(name)
            size = max(1, round(width * scale)), max(1, round(height * scale))
            tile = tile.resize(size, Image.Resampling.LANCZOS)
            picture.alpha_composite(
                tile,
                (max(0, round((x - left) * scale)), max(0, round((top - y - height) * scale))),
                (max(0, -round((x - left) * scale)), max(0, -round((top - y - height) * scale))),
            )
    picture.convert("RGB").save(sys.argv[-1])


if __name__ == "__main__":
    main()
