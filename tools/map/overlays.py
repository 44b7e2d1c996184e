"""What lies over the painted map: roads, veils over countries that are not in play, and the names of seas and lands."""

import re

import numpy as np
from PIL import Image, ImageDraw, ImageFont
from scipy import ndimage

import countries
import ground
import lands
import layers
import projection
from overland import Overland

NEUTRAL = [name for name in countries.CLOSED if name != "Iran"]
SPAIN = ["Spain", "Andorra"]
# at peace in 1939, and without a place in the small campaigns of that year
NEIGHBOURS = (
    "Norway Denmark Estonia Latvia Lithuania Netherlands Belgium Luxembourg "
    "Italy Albania Yugoslavia Romania Bulgaria Greece"
).split()
VEIL = (170, 162, 144)
VEIL_STRENGTH = 0.72

LANGUAGES = ("English", "German", "Russian")
FONTS = "/usr/share/fonts/truetype/noto/NotoSerif-"
INK = {
    "ocean": ("Italic", (52, 92, 122), 0.55),
    "sea": ("Italic", (46, 86, 116), 0.68),
    "country": ("Regular", (84, 58, 48), 0.50),
    "region": ("Italic", (96, 72, 58), 0.66),
}
LETTER_HEIGHT = 26.0  # pixels, whatever size the name has on the map
SHEET_WIDTH = 2040


def _white(coverage):
    pixels = np.full(coverage.shape + (2,), 255, np.uint8)
    pixels[..., 1] = np.clip(coverage * 255.0 + 0.5, 0, 255)
    return Image.fromarray(pixels, "LA")


def roads(frame):
    """Roads and railways along the land routes, white on clear, so that each look of the map can give them a colour."""
    overland = Overland()
    places = ground.read_places()
    times = 3
    image = Image.new("L", (frame.columns * times, frame.rows * times))
    pen = ImageDraw.Draw(image)
    scale = frame.pixels_per_unit * times
    for line in (ground.ROOT / "assets" / "world" / "routes.tsv").read_text(encoding="utf-8").splitlines():
        ends = [np.array([float(places[name]["X"]), float(places[name]["Y"])]) for name in line.split("\t")]
        points = np.array(overland.way(*ends)[2])
        start, end = sorted(map(tuple, ends))
        points = np.concatenate(([start], points[1:-1], [end]))
        points = ndimage.gaussian_filter1d(np.repeat(points, 3, axis=0), 4.0, axis=0, mode="nearest")
        points = np.concatenate(([start], points, [end]))
        main = min(int(places[name]["Size"]) for name in line.split("\t")) >= 30
        width = (1.5 if main else 1.0) * times * (1.0 if frame.pixels_per_unit > 200 else 0.8)
        x, y = (points[:, 0] - frame.left) * scale, (frame.top - points[:, 1]) * scale
        pen.line(list(zip(x, y)), fill=255, width=round(width), joint="curve")
    overland.save()
    return _white(np.asarray(image.resize((frame.columns, frame.rows), Image.Resampling.BOX)) / 255.0)


def _cover(frame, names, surface="world.nc"):
    land, lake = layers.land_and_lakes(frame, ground.Surface(surface), 2)
    country, number = layers.countries_on(frame, land)
    return np.isin(country, [number[name] for name in names]), np.clip(land + lake, 0.0, 1.0)


def _coloured(coverage):
    """One colour in 256 strengths, which makes a small file."""
    picture = Image.fromarray(np.clip(coverage * VEIL_STRENGTH * 255.0 + 0.5, 0, 255).astype(np.uint8), "P")
    picture.putpalette(VEIL * 256)
    picture.info["transparency"] = bytes(range(256))
    return picture


def veil(frame, names):
    inside, land = _cover(frame, names)
    return _coloured(ndimage.gaussian_filter(inside.astype(np.float32), 0.6) * land)


def veil_without(frame, names, near, inner):
    """Veils all but some countries. Two pictures share the work, one of the frame near, and fade into each other."""
    inside, land = _cover(frame, names)
    coverage = ndimage.gaussian_filter((~inside).astype(np.float32), 0.6) * land
    x, y = frame.positions()
    right = near.left + near.columns / near.pixels_per_unit
    share = np.clip(np.minimum.reduce([x - near.left, right - x, y - near.bottom, near.top - y]) / 0.5, 0.0, 1.0)
    return _coloured(coverage * (share if inner else 1.0 - share))


def land_in_play(frame):
    """Where a side can hold land: the opacity is land, the grey its number, see lands.py."""
    _, land = _cover(frame, [])
    coverage = (ndimage.gaussian_filter(land, 0.6) * 255.0 + 0.5).astype(np.uint8)
    return Image.fromarray(np.stack((lands.lands(frame), coverage), axis=-1), "LA")


def deep_sea():
    """What lies beyond the edges of the map as it looks from the air."""
    return Image.new("RGB", (8, 8), (16, 40, 65))


def quiet():
    """A sheet of thin paper that lies over the whole map where the front line is to stand out."""
    return Image.new("RGBA", (8, 8), (238, 233, 222, 120))


def _write(text, size, width, kind):
    """One name as a picture of its own, twice as large as it will be, its letters set apart to fill the width.

    Returns also the pixels in a map unit: a name too long for its width gets smaller letters.
    """
    style, colour, strength = INK[kind]
    height = LETTER_HEIGHT * 2
    font = ImageFont.truetype(f"{FONTS}{style}.ttf", round(height * 1.38))
    letters = [font.getlength(letter) for letter in text]
    scale = max(height / size, sum(letters) / width)
    gap = min((width * scale - sum(letters)) / max(1, len(text) - 1), 2.2 * height)
    top, bottom = font.getbbox("ÄЙgД")[1], font.getbbox("ÄЙgД")[3]
    mask = Image.new("L", (round(sum(letters) + gap * (len(text) - 1)) + 16, bottom - top + 8))
    pen = ImageDraw.Draw(mask)
    x = 8.0
    for letter, advance in zip(text, letters):
        pen.text((x, 4 - top), letter, fill=round(255 * strength), font=font)
        x += advance + gap
    return mask, colour, scale / 2


def _east(latitude, longitude):
    """Which way east points on the map, in degrees from the right, to the left positive."""
    x, y = projection.to_map(np.array([latitude, latitude]), np.array([longitude - 0.2, longitude + 0.2]))
    return float(np.degrees(np.arctan2(y[1] - y[0], x[1] - x[0])))


def labels(language, folder):
    """Writes all names in one language on one sheet, and returns their lines for the list of tiles."""
    drawn = []
    for row in ground.read_table(ground.ROOT / "tools" / "map" / "labels.tsv"):
        latitude, longitude = float(row["Latitude"]), float(row["Longitude"])
        mask, colour, scale = _write(row[language], float(row["Size"]), float(row["Width"]), row["Kind"])
        mask = mask.rotate(_east(latitude, longitude) + float(row["Turn"]), Image.Resampling.BICUBIC, expand=True)
        mask = mask.resize((-(-mask.width // 2), -(-mask.height // 2)), Image.Resampling.BOX)
        picture = Image.new("RGBA", mask.size, colour)
        picture.putalpha(mask)
        x, y = projection.to_map(latitude, longitude)
        drawn.append((re.sub("[^a-z]+", "-", row["English"].lower()), picture, float(x), float(y), scale))

    parts, lines, used = [], [], {}
    left = top = height = 0
    places = {}
    for name, picture, x, y, scale in sorted(drawn, key=lambda label: -label[1].height):
        used[name] = used.get(name, 0) + 1
        name = name if used[name] == 1 else f"{name}-{used[name]}"
        if left + picture.width > SHEET_WIDTH:
            left, top, height = 0, top + height + 2, 0
        places[name] = (left, top, picture)
        parts.append(f"{name} {left} {top} {picture.width} {picture.height}")
        width, tall = picture.width / scale, picture.height / scale
        lines.append(
            f"{language.lower()}/{name} {x - width / 2:.5f} {y - tall / 2:.5f} {width:.5f} {tall:.5f} {scale:.2f}"
        )
        left, height = left + picture.width + 2, max(height, picture.height)
    sheet = Image.new("RGBA", (SHEET_WIDTH, top + height))
    for left, top, picture in places.values():
        sheet.paste(picture, (left, top))
    sheet.save(folder / f"{language.lower()}.png", optimize=True)
    (folder / f"{language.lower()}.txt").write_text("\n".join(parts) + "\n")
    return lines
