#!/usr/bin/python3
"""Draws every campaign's places, routes and holders into build/screens/world-KEY.png, to be looked at.

Give the keys of campaigns to draw only those.
"""

import json
import sys

import numpy as np
from PIL import Image, ImageDraw, ImageFont

import campaign_files
import ground
import projection

WIDTH, HEIGHT = 1600, 1150
FONT = "/usr/share/fonts/truetype/noto/NotoSans-Regular.ttf"
AXIS = set(
    "GERMANY ROMANIA HUNGARY FINLAND ITALY JAPAN SLOVAKIA VICHY_FRANCE BULGARIA NATIONALIST_SPAIN CROATIA IRAQ".split()
)
COLOUR = {"AXIS": (190, 40, 30), "ALLIED": (30, 70, 180)}


def holders(campaign, places, names):
    nation = {name: places[name]["Nationality"] for name in names}
    for name, change in campaign.get("Change", {}).items():
        nation[name] = change.get("Nationality", nation[name])
    for key, listed in campaign.get("Nationality", {}).items():
        nation.update({name: key for name in listed})
    team = {name: "AXIS" if nation[name] in AXIS else "ALLIED" for name in names}
    for key, listed in campaign.get("Team", {}).items():
        team.update({name: key for name in listed})
    return nation, team


def routes(campaign, names):
    text = (ground.ROOT / "assets" / "world" / "routes.tsv").read_text(encoding="utf-8")
    pairs = {frozenset(line.split("\t")) for line in text.splitlines()}
    pairs = {pair for pair in pairs if all(name in names for name in pair)}
    pairs |= {frozenset(pair) for pair in campaign.get("Routes", [])}
    return pairs - {frozenset(pair) for pair in campaign.get("NoRoutes", [])}


def draw(key, campaign, places, surface, window=None):
    names = campaign_files.places(campaign, list(places))
    at = {name: (float(places[name]["X"]), float(places[name]["Y"])) for name in names}
    x, y = np.array([p[0] for p in at.values()]), np.array([p[1] for p in at.values()])
    left, right, bottom, top = window or (x.min() - 0.25, x.max() + 0.25, y.min() - 0.2, y.max() + 0.2)
    scale = min(WIDTH / (right - left), HEIGHT / (top - bottom))
    left, top = (left + right) / 2 - WIDTH / scale / 2, (top + bottom) / 2 + HEIGHT / scale / 2
    columns, rows = np.meshgrid(np.arange(0, WIDTH, 2), np.arange(0, HEIGHT, 2))
    latitude, longitude = projection.to_degrees(left + columns / scale, top - rows / scale)
    kind = surface.at(latitude, longitude)
    water = (kind == ground.SEA) | (kind == ground.LAKE)
    image = np.where(water[..., None], (205, 222, 236), (244, 240, 226)).astype(np.uint8)
    image = Image.fromarray(image).resize((WIDTH, HEIGHT))
    pen = ImageDraw.Draw(image)

    def pixel(name):
        return (at[name][0] - left) * scale, (top - at[name][1]) * scale

    _, team = holders(campaign, places, names)
    for a, b in map(tuple, routes(campaign, names)):
        pen.line([pixel(a), pixel(b)], fill=(150, 90, 50) if team[a] == team[b] else (20, 20, 20), width=2)
    settings = campaign["Settings"]
    goals = {
        n: side
        for side in ("Axis", "Allied")
        for kind in ("Mandatory", "Optional")
        for n in settings.get(side + kind, [])
    }
    font = ImageFont.truetype(FONT, 13)
    for name in names:
        px, py = pixel(name)
        size = 4 + int(places[name]["Size"]) / 18
        if name in goals:
            pen.ellipse(
                [px - size - 4, py - size - 4, px + size + 4, py + size + 4],
                outline=COLOUR[goals[name].upper()],
                width=2,
            )
        shape = pen.rectangle if places[name]["Ocean"] else pen.ellipse
        shape([px - size, py - size, px + size, py + size], fill=COLOUR[team[name]], outline="white")
        if places[name]["SupplyType"]:
            pen.ellipse(
                [px - 2, py - 2, px + 2, py + 2], fill="yellow" if places[name]["SupplyType"] == "source" else "white"
            )
        pen.text(
            (px + size + 2, py - 8), name, fill=(20, 20, 20), font=font, stroke_width=2, stroke_fill=(255, 255, 255)
        )
    folder = ground.ROOT / "build" / "screens"
    folder.mkdir(parents=True, exist_ok=True)
    image.save(folder / f"world-{key}.png")


def main():
    places = ground.read_places()
    surface = ground.Surface("world.nc")
    parts = {
        "north-west": (-3.6, 0.4, -1.2, 1.7),
        "north-east": (0.2, 4.2, -0.6, 2.3),
        "south": (-2.2, 2.2, -3.6, -0.2),
        "north": (0.4, 3.2, 1.2, 3.8),
        "east": (1.8, 5.2, -1.8, 0.6),
        "balkans": (-1.2, 1.6, -2.2, 0.2),
        "south-east": (1.2, 6.5, -4.8, -1.2),
        "africa": (0, 7, -9.3, -4),
        "america": (-13.9, -8.5, -4.5, 2),
    }
    for file in campaign_files.files():
        if len(sys.argv) > 1 and file.stem not in sys.argv[1:]:
            continue
        campaign = json.loads(file.read_text(encoding="utf-8"))
        if "Locations" in campaign:
            draw(file.stem, campaign, places, surface)
        else:
            for part, window in parts.items():
                draw(f"{file.stem}-{part}", campaign, places, surface, window)


if __name__ == "__main__":
    main()
