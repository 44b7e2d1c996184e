"""Draws staff maps: the painted map with the land of both sides, the front between them, thrusts and towns."""

import csv
import functools
import itertools
import json
import math
import pathlib

import numpy as np
from PIL import Image, ImageChops, ImageDraw, ImageFilter, ImageFont

ROOT = pathlib.Path(__file__).resolve().parents[2]
MAP = ROOT / "assets" / "pictures" / "map"
FOLDER = ROOT / "assets" / "pictures" / "campaigns"
FONTS = ROOT / "assets" / "fonts"
AXIS_NATIONS = set("GERMANY ROMANIA HUNGARY FINLAND ITALY JAPAN SLOVAKIA VICHY_FRANCE BULGARIA NATIONALIST_SPAIN CROATIA "
                   "IRAQ".split())
COLOUR = {"AXIS": (163, 51, 39), "ALLIED": (47, 93, 134)}
GLASS = {"AXIS": (0.95, 0.75, 0.66), "ALLIED": (0.76, 0.86, 0.88)}  # what of red, green and blue the tint lets through
INK = (43, 42, 34)
PAINTED = np.array([(-13.8, -9.1), (6.9, 4.4)])  # the corners of the map
BENDS = 0.07, -0.07, 0.15, -0.15, 0.24, -0.24  # of an arrow, as shares of its length
FINER = 2  # everything is drawn at twice its size and made smaller in the end
COARSE = 4 * FINER


class Window:
    """A piece of the map that becomes a picture; positions in map units."""

    def __init__(self, middle, width, size):
        self.size = size[0] * FINER, size[1] * FINER
        self.scale = self.size[0] / width
        self.left = middle[0] - width / 2
        self.top = middle[1] + self.size[1] / self.scale / 2

    def pixel(self, position):
        return (position[0] - self.left) * self.scale, (self.top - position[1]) * self.scale


@functools.cache
def read_places():
    with open(ROOT / "assets" / "world" / "locations.tsv", encoding="utf-8") as file:
        return {row["Name"]: row for row in csv.DictReader(file, delimiter="\t", quoting=csv.QUOTE_NONE)}


def position(name):
    return float(read_places()[name]["X"]), float(read_places()[name]["Y"])


def read_campaign(key):
    return json.loads((ROOT / "assets" / "world" / "campaigns" / f"{key}.json").read_text(encoding="utf-8"))


def holders(campaign):
    """Who holds each place on land at the start: a side, or "" while its nation is neutral."""
    places = read_places()
    names = campaign.get("Locations") or [name for name in places if name not in campaign.get("Without", [])]
    nation = {name: campaign.get("Change", {}).get(name, {}).get("Nationality", places[name]["Nationality"]) for name in names}
    for key, listed in campaign.get("Nationality", {}).items():
        nation.update({name: key for name in listed if name in nation})
    side = {name: "AXIS" if nation[name] in AXIS_NATIONS else "ALLIED" for name in names}
    for key, listed in campaign.get("Team", {}).items():
        side.update({name: key for name in listed if name in side})
    at_war = set(campaign["Settings"]["AtWar"])
    return {name: side[name] if nation[name] in at_war else "" for name in names if not places[name]["Ocean"]}


def paint_ground(window):
    picture = Image.new("RGB", window.size, (163, 190, 205))
    for part in "far", "desert", "europe":
        for line in (MAP / "tiles.txt").read_text().splitlines():
            name, *numbers = line.split()
            if not name.startswith(f"paper-{part}"):
                continue
            x, y, width, height, _ = map(float, numbers)
            left, top = window.pixel((x, y + height))
            right, bottom = window.pixel((x + width, y))
            if right < 0 or bottom < 0 or left > window.size[0] or top > window.size[1]:
                continue
            tile = Image.open(MAP / f"{name}.jpg")
            across, down = tile.width / (right - left), tile.height / (bottom - top)
            seen = max(0, left), max(0, top), min(window.size[0], right), min(window.size[1], bottom)
            box = [(seen[0] - left) * across, (seen[1] - top) * down, (seen[2] - left) * across, (seen[3] - top) * down]
            corner, end = (math.floor(seen[0]), math.floor(seen[1])), (math.ceil(seen[2]), math.ceil(seen[3]))
            size = end[0] - corner[0], end[1] - corner[1]
            if min(size) > 0 and box[2] - box[0] >= 1 and box[3] - box[1] >= 1:
                picture.paste(tile.resize(size, Image.Resampling.BICUBIC, box=box), corner)
    return picture


def veils(key):
    """Layers over the countries that take no part in a campaign, as the game shows them."""
    if key == "SpanishCivilWar":
        return ["abroad-near"]
    return ["neutral-europe", "spain-near"] + ["neighbours-europe"] * (key in ("Poland", "WinterWar", "ContinuationWar"))


def closed(window, key):
    """Where these countries lie, as shares of each pixel."""
    cover = Image.new("L", window.size)
    for line in (MAP / "tiles.txt").read_text().splitlines():
        name, *numbers = line.split()
        if name not in veils(key):
            continue
        x, y, width, height, _ = map(float, numbers)
        veil = Image.open(MAP / f"{name}.png").convert("RGBA").getchannel("A")
        veil = veil.point(lambda a: min(255, a * 1.4))
        across, down = veil.width / width, veil.height / height
        left, right = window.left, window.left + window.size[0] / window.scale
        top, bottom = window.top, window.top - window.size[1] / window.scale
        box = (left - x) * across, (y + height - top) * down, (right - x) * across, (y + height - bottom) * down
        part = veil.transform(window.size, Image.Transform.EXTENT, box, Image.Resampling.BILINEAR)
        cover = ImageChops.lighter(cover, part)
    return np.asarray(cover, dtype=np.float32) / 255


def mask(values, size, blur):
    image = Image.fromarray((values * 255).astype(np.uint8)).resize(size, Image.Resampling.BICUBIC)
    return np.asarray(image.filter(ImageFilter.GaussianBlur(blur)), dtype=np.float32) / 255


def tint_sides(picture, window, sides, key=""):
    """Colours the land around the places by who holds them, and draws the front where both meet."""
    step = 8 * FINER
    columns, rows = window.size[0] // step, window.size[1] // step
    x = window.left + (np.arange(columns) + 0.5) * step / window.scale
    y = window.top - (np.arange(rows) + 0.5) * step / window.scale
    x, y = np.meshgrid(x, y)
    names = list(sides)
    at = np.array([position(name) for name in names])
    distance = np.hypot(x[..., None] - at[:, 0], y[..., None] - at[:, 1])
    nearest = distance.argmin(axis=-1)
    held = np.array([sides[name] for name in names])[nearest]
    reach = window.size[0] / window.scale * 0.09
    near = np.clip(2 - distance.min(axis=-1) / reach, 0, 1)

    pixels = np.asarray(picture, dtype=np.float32)
    open_land = 1 - closed(window, key)
    land = mask(pixels[..., 0] > pixels[..., 2] - 6, window.size, FINER) * open_land
    share = {side: mask((held == side) * near, window.size, 7 * FINER) for side in COLOUR}
    for side, glass in GLASS.items():
        strength = (np.clip(share[side] * 1.6 - 0.3, 0, 1) * land)[..., None]
        pixels = pixels * (1 - strength + np.array(glass, dtype=np.float32) * strength)
    # the front: where both sides are equally strong, but not along a neutral border
    both = np.minimum(share["AXIS"], share["ALLIED"])
    contest = np.abs(share["AXIS"] - share["ALLIED"])
    slope = np.hypot(*np.gradient(share["AXIS"] - share["ALLIED"])) + 1e-6
    line = np.clip(1.6 * FINER + 0.5 - contest / slope, 0, 1) * (both > 0.12) * land * (mask(open_land, window.size, 9 * FINER) > 0.8)
    pixels = pixels * (1 - line[..., None] * 0.85) + np.array(INK, dtype=np.float32) * line[..., None] * 0.85
    return Image.fromarray(pixels.clip(0, 255).astype(np.uint8))


def arrow_shape(start, end, width, bend):
    """The outline of a thrust from one town to the next: thin at its start, broad before its head, and curved."""
    length = math.dist(start, end)
    along = (end[0] - start[0]) / length, (end[1] - start[1]) / length
    width = min(width, length / 4)
    gap = 0.6 * width
    start = start[0] + along[0] * gap, start[1] + along[1] * gap
    length -= 2 * gap
    across = -along[1], along[0]

    def at(t, aside):
        curve = 4 * bend * length * t * (1 - t)
        return (start[0] + along[0] * length * t + across[0] * (curve + aside),
                start[1] + along[1] * length * t + across[1] * (curve + aside))

    head = min(0.45, 2.0 * width / length)
    steps = [i / 24 * (1 - head) for i in range(25)]
    grown = [width * (0.35 + 0.65 * t / (1 - head)) / 2 for t in steps]
    left = [at(t, half) for t, half in zip(steps, grown)]
    right = [at(t, -half) for t, half in zip(steps, grown)]
    return left + [at(1 - head, width * 1.15), at(1, 0), at(1 - head, -width * 1.15)] + right[::-1]


def cover(window, shape):
    """Where an arrow lies, with a little room around it; each point stands for a square of the picture."""
    picture = Image.new("1", (window.size[0] // COARSE, window.size[1] // COARSE))
    outline = [(x / COARSE, y / COARSE) for x, y in shape]
    ImageDraw.Draw(picture).polygon(outline, fill=1)
    ImageDraw.Draw(picture).line([*outline, outline[0]], fill=1, width=3)
    return np.asarray(picture)


def lay_arrows(window, thrusts, width):
    """The outlines of all thrusts. Each bends to whichever side keeps it clear of the others."""
    ways = []
    for _, start, end in thrusts:
        start, end = window.pixel(position(start)), window.pixel(position(end))
        ways.append([arrow_shape(start, end, width * FINER, bend) for bend in BENDS])
    covers = [[cover(window, shape) for shape in shapes] for shapes in ways]

    @functools.cache
    def meet(one, other):
        return (covers[one[0]][one[1]] & covers[other[0]][other[1]]).any()

    for bends in sorted(itertools.product(range(len(BENDS)), repeat=len(thrusts)), key=sum):
        if not any(meet(*pair) for pair in itertools.combinations(enumerate(bends), 2)):
            return [shapes[bend] for shapes, bend in zip(ways, bends)]
    raise ValueError(f"These arrows can't but cover each other: {thrusts}")


def draw_arrows(picture, window, thrusts, width):
    """Answers with what they cover."""
    shapes = lay_arrows(window, thrusts, width)
    for (side, *_), shape in zip(thrusts, shapes):
        shadow = Image.new("L", window.size, 0)
        ImageDraw.Draw(shadow).polygon([(x + 3 * FINER, y + 4 * FINER) for x, y in shape], fill=120)
        picture.paste(INK, mask=shadow.filter(ImageFilter.GaussianBlur(3 * FINER)))
        body = Image.new("L", window.size, 0)
        ImageDraw.Draw(body).polygon(shape, fill=225)
        picture.paste(COLOUR[side], mask=body)
        ImageDraw.Draw(picture).line([*shape, shape[0]], fill=(250, 243, 224), width=2 * FINER, joint="curve")
    return np.logical_or.reduce([cover(window, shape) for shape in shapes])


def away_from(thrusts):
    """On which side of its town a name stands free of the arrows."""
    left = set()
    for _, start, end in thrusts:
        left.add(start if position(start)[0] < position(end)[0] else end)
    return left


def draw_towns(picture, window, sides, names, goals, thrusts, arrows):
    """Dots for all places and these names, and those of the other goals as long as they have room beside the arrows."""
    size = 34
    pen = ImageDraw.Draw(picture)
    for name in sides:
        x, y = window.pixel(position(name))
        radius = (4.5 if name in goals else 2.5) * FINER * size / 22
        pen.ellipse([x - radius, y - radius, x + radius, y + radius], fill=(250, 243, 224), outline=INK, width=FINER)
    font = ImageFont.truetype(str(FONTS / "Text-Bold.ttf"), round(size * FINER))
    gap, high = 8 * FINER, size * FINER
    taken = []

    def is_free(left, top, right, bottom):
        inside = left > 0 and top > 0 and right < window.size[0] and bottom < window.size[1]
        return inside and not any(left < b[2] and b[0] < right and top < b[3] and b[1] < bottom for b in taken)

    def hides_arrow(left, top, right, bottom):
        return arrows[int(top / COARSE):int(bottom / COARSE) + 1, int(left / COARSE):int(right / COARSE) + 1].any()

    leftward = away_from(thrusts)
    for name in dict.fromkeys([*names, *goals]):
        x, y = window.pixel(position(name))
        width = pen.textlength(name, font=font)
        beside = [(x + gap, y - high * 0.6), (x - gap - width, y - high * 0.6)]
        if name in leftward:
            beside.reverse()
        boxes = [(left - gap, top - gap / 2, left + width + gap, top + high + gap / 2)
                 for left, top in (*beside, (x - width / 2, y - high * 1.6), (x - width / 2, y + high * 0.5))]
        box = min((box for box in boxes if is_free(*box)), key=lambda box: hides_arrow(*box), default=None)
        if box and (name in names or not hides_arrow(*box)):
            taken.append(box)
            pen.text((box[0] + gap, box[1] + gap / 2), name, font=font, fill=INK, stroke_width=3 * FINER,
                     stroke_fill=(250, 243, 224))


def darken_edges(picture, strength):
    width, height = picture.size
    x, y = np.meshgrid(np.linspace(-1, 1, width), np.linspace(-1, 1, height))
    light = 1 - strength * np.clip(np.hypot(x, y) - 0.55, 0, 1) ** 1.5
    return Image.fromarray((np.asarray(picture) * light[..., None]).clip(0, 255).astype(np.uint8))


def under_lamp(picture):
    """Warm light on the middle of the table, night around it."""
    width, height = picture.size
    x, y = np.meshgrid(np.linspace(-1, 1, width), np.linspace(-1, 1, height))
    light = 0.12 + 0.86 * np.exp(-1.5 * ((x - 0.25) ** 2 + (y * 0.9) ** 2))
    pixels = np.asarray(picture, dtype=np.float32) / 255
    grey = pixels.mean(axis=-1, keepdims=True)
    pixels = (0.72 * pixels + 0.28 * grey) ** 1.2 * light[..., None] * np.array([1.04, 0.98, 0.86], dtype=np.float32)
    return Image.fromarray((pixels * 255).clip(0, 255).astype(np.uint8))


def read_arrows(text):
    return [(side, *places.split(" > ")) for side, places in (part.split(" ", 1) for part in text.split("; "))]


def frame_of(names, size):
    at = np.array([position(name) for name in names])
    low, high = at.min(axis=0), at.max(axis=0)
    width = max(high[0] - low[0], (high[1] - low[1]) * size[0] / size[1], 0.8) * 1.35
    half = np.array([width, width * size[1] / size[0]]) / 2
    middle = np.clip((low + high) / 2, PAINTED[0] + half, PAINTED[1] - half)
    return Window(middle, width, size)


def save(picture, name, quality):
    FOLDER.mkdir(parents=True, exist_ok=True)
    picture = picture.resize((picture.width // FINER, picture.height // FINER), Image.Resampling.LANCZOS)
    picture.save(FOLDER / f"{name}.jpg", quality=quality, optimize=True)


def draw_campaign(key, arrows):
    campaign = read_campaign(key)
    settings = campaign["Settings"]
    sides = holders(campaign)
    thrusts = read_arrows(arrows)
    goals = [name for part in ("AxisMandatory", "AlliedMandatory", "AxisOptional", "AlliedOptional")
             for name in settings.get(part, [])]
    must = settings.get("AxisMandatory", []) + settings.get("AlliedMandatory", [])
    ends = [name for _, *places in thrusts for name in places]
    for name, size in (key, (1200, 860)), (f"{key}-broad", (1200, 570)):
        window = frame_of(ends + goals, size)
        picture = tint_sides(paint_ground(window), window, sides, key)
        arrows = draw_arrows(picture, window, thrusts, 24)
        draw_towns(picture, window, sides, must + ends, goals, thrusts, arrows)
        save(darken_edges(picture, 0.5), name, 80)


def draw_menu():
    """Europe at the turn of the war, as it lies on the staff's table."""
    sides = holders(read_campaign("Europe1942"))
    thrusts = read_arrows("AXIS Kharkov > Stalingrad; AXIS Zaporizhia > Grozny; ALLIED Moscow > Smolensk; ALLIED Bristol > Cherbourg; "
                          "ALLIED Algiers > Tunis; AXIS Benghazi > El Alamein; ALLIED Malta > Palermo")
    for name, middle, width, size in (("menu", (-0.35, -0.35), 6.6, (1920, 1080)), ("menu-upright", (0.1, -0.2), 3.6, (1080, 1920))):
        window = Window(middle, width, size)
        picture = tint_sides(paint_ground(window), window, sides)
        draw_arrows(picture, window, thrusts, 26)
        save(under_lamp(picture), name, 84)
