#!/usr/bin/python3
"""Paints the map's pictures into assets/pictures/map, in tiles that tiles.txt lists.

Give names of layers (satellite, paper, roads, veils, front, labels) to paint only those.
"""

import re
import sys

import ground
import overlays
import paint
from frame import Frame

FOLDER = ground.ROOT / "assets" / "pictures" / "map"
LIST = FOLDER / "tiles.txt"
LARGEST = 2048

NEAR, FAR = 650.0, 162.5  # pixels in a map unit: 1 and 4 km a pixel


def frame_of(left, right, bottom, top, pixels_per_unit):
    columns, rows = round((right - left) * pixels_per_unit), round((top - bottom) * pixels_per_unit)
    return Frame(left, bottom, columns, rows, pixels_per_unit)


# what is seen from far: the whole map; what is seen from near: Europe, and the coast from Tunis to Suez
WHOLE = frame_of(-13.9, 7.0, -9.2, 4.5, FAR)
EUROPE = frame_of(-3.35, 3.45, -2.3, 3.45, NEAR)
DESERT = frame_of(-2.0, 3.45, -3.65, -2.3, NEAR)

BEYOND = "-23.45 -22.35 40 40 0.2"  # so large that no view ends beside it


def write_tiles(image, frame, name, ending, **options):
    """Cuts a picture into tiles of about equal size and returns their lines for the list."""
    across, down = -(-frame.columns // LARGEST), -(-frame.rows // LARGEST)
    columns = [round(i * frame.columns / across) for i in range(across + 1)]
    rows = [round(i * frame.rows / down) for i in range(down + 1)]
    lines = []
    for row in range(down):
        for column in range(across):
            left, top, right, bottom = columns[column], rows[row], columns[column + 1], rows[row + 1]
            tile = f"{name}-{row * across + column + 1}" if across * down > 1 else name
            image.crop((left, top, right, bottom)).save(FOLDER / f"{tile}.{ending}", **options)
            scale = frame.pixels_per_unit
            lines.append(
                f"{tile} {frame.left + left / scale:.5f} {frame.top - bottom / scale:.5f} "
                f"{(right - left) / scale:.5f} {(bottom - top) / scale:.5f} {scale:g}"
            )
    return lines


def list_tiles(lines):
    """Puts the lines into the list, in place of those of the same layers."""

    def layer(line):
        return re.split("[-/ ]", line)[0]

    painted = {layer(line) for line in lines}
    old = LIST.read_text().splitlines() if LIST.exists() else []
    kept = [line for line in old if line and layer(line) not in painted]
    LIST.write_text("\n".join(sorted(kept + lines)) + "\n")


def paint_looks(which):
    earth = paint.load_earth(ground.Surface("world.nc")) if "satellite" in which else None
    lines = []
    for part, frame, data, widths in (
        ("far", WHOLE, "world.nc", (1.3, 0.8, 0, 0)),
        ("desert", DESERT, "europe.nc", (2.2, 1.6, 1.1, 0.7)),
        ("europe", EUROPE, "europe.nc", (2.2, 1.6, 1.1, 0.7)),
    ):
        materials = paint.Materials(frame, ground.Surface(data), widths)
        if "satellite" in which:
            image = paint.to_image(paint.from_above(materials, earth))
            lines += write_tiles(image, frame, f"satellite-{part}", "jpg", quality=86, subsampling=0, optimize=True)
        if "paper" in which:
            image = paint.to_image(paint.paper(materials))
            lines += write_tiles(image, frame, f"paper-{part}", "jpg", quality=88, subsampling=0, optimize=True)
        print("painted", part, flush=True)
    if "satellite" in which:
        overlays.deep_sea().save(FOLDER / "satellite-beyond.png")
        lines.append(f"satellite-beyond {BEYOND}")
    list_tiles(lines)


def paint_roads():
    lines = []
    for part, frame in (
        ("europe", frame_of(-3.35, 3.45, -2.3, 3.45, NEAR / 2)),
        ("south", frame_of(-4.2, 3.45, -3.7, -2.3, NEAR / 4)),
        ("east", frame_of(3.45, 5.6, -3.7, 1.9, NEAR / 4)),
        ("africa", frame_of(1.4, 5.6, -9.1, -4.4, NEAR / 4)),
        ("america", frame_of(-13.6, -8.6, -1.8, 1.4, NEAR / 4)),
    ):
        lines += write_tiles(overlays.roads(frame), frame, f"roads-{part}", "png", optimize=True)
    list_tiles(lines)


def paint_veils():
    """What lies over the countries that are not in play."""
    europe = frame_of(-3.6, 3.8, -2.4, 3.7, 200.0)
    neighbours = frame_of(-1.8, 2.2, -2.4, 4.3, 200.0)
    spain = frame_of(-3.75, -1.0, -2.2, -0.2, 325.0)
    around = frame_of(-4.6, 0.6, -3.0, 1.0, 200.0)
    whole = frame_of(-13.9, 7.0, -9.2, 4.5, 40.0)
    list_tiles(write_tiles(overlays.veil(europe, overlays.NEUTRAL), europe, "neutral-europe", "png", optimize=True))
    picture = overlays.veil(neighbours, overlays.NEIGHBOURS)
    list_tiles(write_tiles(picture, neighbours, "neighbours-europe", "png", optimize=True))
    list_tiles(write_tiles(overlays.veil(spain, overlays.SPAIN), spain, "spain-near", "png", optimize=True))
    lines = write_tiles(
        overlays.veil_without(around, overlays.SPAIN, around, True), around, "abroad-near", "png", optimize=True
    )
    lines += write_tiles(
        overlays.veil_without(whole, overlays.SPAIN, around, False), whole, "abroad-far", "png", optimize=True
    )
    list_tiles(lines)
    overlays.quiet().save(FOLDER / "quiet-all.png")
    list_tiles([f"quiet-all {BEYOND}"])


def main():
    which = sys.argv[1:] or ["satellite", "paper", "roads", "veils", "front", "labels"]
    FOLDER.mkdir(parents=True, exist_ok=True)
    if {"satellite", "paper"} & set(which):
        paint_looks(which)
    if "roads" in which:
        paint_roads()
    if "veils" in which:
        paint_veils()
    if "front" in which:
        overlays.land_in_play(frame_of(-13.9, 7.0, -9.2, 4.5, 40.0)).save(FOLDER / "lands.png", optimize=True)
    if "labels" in which:
        for language in overlays.LANGUAGES:
            list_tiles(overlays.labels(language, FOLDER))


if __name__ == "__main__":
    main()
