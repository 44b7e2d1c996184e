"""The countries of 1 September 1939 as an image of numbers.

They are the countries of today, put together as they were, with the areas that belonged elsewhere cut out and handed
over. Coasts and borders that have not moved are as exact as the data of today.
"""

import json

import numpy as np
from PIL import Image, ImageDraw

import ground

# country of 1939: countries of today that belonged to it
UNITED = {
    "Germany": ["Germany", "Austria", "Czechia"],
    "Soviet Union": [
        "Russia",
        "Belarus",
        "Ukraine",
        "Georgia",
        "Armenia",
        "Azerbaijan",
        "Kazakhstan",
        "Baikonur",
        "Uzbekistan",
        "Turkmenistan",
        "Tajikistan",
        "Kyrgyzstan",
    ],
    "Yugoslavia": ["Slovenia", "Croatia", "Bosnia and Herz.", "Serbia", "Kosovo", "Montenegro", "Macedonia"],
    "Romania": ["Romania", "Moldova"],
    "Finland": ["Finland", "Åland"],
    "Denmark": ["Denmark", "Faeroe Is."],
    "United Kingdom": ["United Kingdom", "Isle of Man", "Jersey", "Guernsey", "Gibraltar", "Malta"],
    "Cyprus": ["Cyprus", "N. Cyprus", "Akrotiri", "Dhekelia", "Cyprus U.N. Buffer Zone"],
    "Italy": ["Italy", "San Marino", "Vatican"],
    "France": ["France", "Monaco"],
    "Palestine": ["Israel", "Palestine"],
    "Italian East Africa": ["Ethiopia", "Eritrea", "Somalia"],
    "Sudan": ["Sudan", "S. Sudan"],
    "French West Africa": [
        "Mauritania",
        "Mali",
        "Senegal",
        "Guinea",
        "Côte d'Ivoire",
        "Burkina Faso",
        "Niger",
        "Benin",
    ],
    "French Equatorial Africa": ["Chad", "Central African Rep.", "Congo", "Gabon"],
    "Spanish Sahara": ["W. Sahara"],
    "Belgian Congo": ["Dem. Rep. Congo", "Rwanda", "Burundi"],
    "India": ["India", "Pakistan", "Bangladesh"],
    "Trucial States": ["United Arab Emirates", "Qatar", "Bahrain", "Oman"],
}

# neutral to the end: no army crosses them
CLOSED = ["Sweden", "Switzerland", "Liechtenstein", "Ireland", "Portugal", "Turkey", "Iran"]

# Areas that changed hands since: (whose in 1939, whose today, outline in latitude and longitude). Where an outline
# runs outside the country of today it may be rough.
MOVED = [
    # Pomerania, the east of Brandenburg, Silesia
    (
        "Germany",
        ["Poland"],
        [
            (55.2, 18.0),
            (54.83, 18.05),
            (54.7, 17.93),
            (54.5, 17.88),
            (54.35, 17.70),
            (54.1, 17.72),
            (53.95, 17.45),
            (53.78, 17.42),
            (53.6, 17.42),
            (53.48, 17.2),
            (53.3, 17.15),
            (53.17, 17.0),
            (53.05, 16.85),
            (53.0, 16.55),
            (52.92, 16.25),
            (52.83, 15.95),
            (52.65, 15.85),
            (52.5, 15.78),
            (52.3, 15.75),
            (52.18, 15.85),
            (52.05, 15.95),
            (51.95, 16.1),
            (51.87, 16.35),
            (51.72, 16.45),
            (51.65, 16.65),
            (51.58, 16.95),
            (51.57, 17.25),
            (51.54, 17.55),
            (51.42, 17.72),
            (51.25, 17.85),
            (51.15, 18.05),
            (51.12, 18.25),
            (51.05, 18.45),
            (50.93, 18.55),
            (50.75, 18.6),
            (50.6, 18.65),
            (50.48, 18.75),
            (50.4, 18.95),
            (50.31, 18.95),
            (50.25, 18.78),
            (50.18, 18.6),
            (50.08, 18.4),
            (49.98, 18.33),
            (49.88, 18.38),
            (49.7, 18.2),
            (50.0, 14.0),
            (55.2, 13.9),
        ],
    ),
    # Danzig and the south of East Prussia
    (
        "Germany",
        ["Poland"],
        [
            (54.6, 18.75),
            (54.46, 18.54),
            (54.3, 18.35),
            (54.15, 18.45),
            (54.05, 18.75),
            (53.9, 18.85),
            (53.72, 18.85),
            (53.6, 19.05),
            (53.52, 19.35),
            (53.47, 19.6),
            (53.38, 19.8),
            (53.36, 20.05),
            (53.25, 20.35),
            (53.2, 20.6),
            (53.3, 20.95),
            (53.4, 21.35),
            (53.48, 21.7),
            (53.57, 22.1),
            (53.7, 22.35),
            (53.87, 22.55),
            (54.05, 22.72),
            (54.36, 22.8),
            (54.8, 22.0),
            (54.8, 19.0),
        ],
    ),
    ("Germany", ["Russia"], [(55.6, 19.0), (55.6, 23.2), (54.2, 23.2), (54.2, 19.0)]),
    # Memelland
    (
        "Germany",
        ["Lithuania"],
        [
            (56.0, 20.7),
            (55.93, 21.08),
            (55.87, 21.32),
            (55.72, 21.45),
            (55.55, 21.55),
            (55.4, 21.65),
            (55.27, 21.95),
            (55.22, 22.3),
            (55.1, 22.6),
            (54.9, 22.6),
            (55.0, 20.7),
        ],
    ),
    # eastern Poland
    (
        "Poland",
        ["Belarus", "Ukraine"],
        [
            (55.95, 26.5),
            (55.8, 27.55),
            (55.5, 27.85),
            (55.15, 27.72),
            (54.95, 27.82),
            (54.75, 27.6),
            (54.45, 27.5),
            (54.2, 27.15),
            (53.95, 26.95),
            (53.7, 26.98),
            (53.45, 26.9),
            (53.2, 27.02),
            (52.95, 27.15),
            (52.75, 27.2),
            (52.5, 27.3),
            (52.2, 27.55),
            (51.85, 27.7),
            (51.55, 27.4),
            (51.3, 27.55),
            (50.95, 27.3),
            (50.6, 27.2),
            (50.35, 26.75),
            (50.1, 26.55),
            (49.9, 26.3),
            (49.5, 26.17),
            (49.1, 26.22),
            (48.8, 26.3),
            (48.55, 26.42),
            (48.6, 25.9),
            (48.5, 25.75),
            (48.35, 25.3),
            (48.1, 25.05),
            (47.9, 24.85),
            (47.93, 24.6),
            (48.1, 24.45),
            (48.3, 24.15),
            (48.45, 23.8),
            (48.62, 23.4),
            (48.75, 23.1),
            (48.95, 22.88),
            (49.1, 22.5),
            (49.5, 21.5),
            (53.0, 22.0),
            (54.1, 23.0),
        ],
    ),
    (
        "Poland",
        ["Lithuania"],
        [
            (53.8, 23.4),
            (54.02, 23.75),
            (54.12, 24.05),
            (54.3, 24.35),
            (54.5, 24.65),
            (54.68, 24.82),
            (54.88, 24.95),
            (55.0, 25.15),
            (55.15, 25.5),
            (55.28, 25.85),
            (55.45, 26.2),
            (55.66, 26.35),
            (55.75, 26.7),
            (55.0, 27.2),
            (53.8, 26.0),
        ],
    ),
    # Hungary after Munich and the end of Czechoslovakia
    (
        "Hungary",
        ["Slovakia"],
        [
            (47.7, 17.0),
            (48.02, 17.4),
            (48.12, 17.75),
            (48.2, 18.15),
            (48.25, 18.7),
            (48.2, 19.05),
            (48.38, 19.4),
            (48.42, 19.8),
            (48.55, 20.1),
            (48.68, 20.45),
            (48.78, 20.85),
            (48.83, 21.25),
            (48.65, 21.55),
            (48.58, 21.9),
            (48.8, 22.1),
            (49.05, 22.3),
            (49.15, 22.65),
            (48.3, 22.6),
            (47.5, 19.5),
        ],
    ),
    (
        "Hungary",
        ["Ukraine"],
        [
            (47.85, 24.95),
            (47.93, 24.6),
            (48.1, 24.45),
            (48.3, 24.15),
            (48.45, 23.8),
            (48.62, 23.4),
            (48.75, 23.1),
            (48.95, 22.88),
            (49.12, 22.5),
            (48.5, 22.0),
            (47.7, 23.0),
        ],
    ),
    # northern Bukovina and the south of Bessarabia
    (
        "Romania",
        ["Ukraine"],
        [
            (47.6, 24.8),
            (47.9, 24.85),
            (48.1, 25.05),
            (48.35, 25.3),
            (48.5, 25.75),
            (48.6, 25.9),
            (48.55, 26.42),
            (48.5, 26.7),
            (48.45, 27.3),
            (48.4, 27.7),
            (48.0, 27.5),
            (47.8, 25.5),
        ],
    ),
    (
        "Romania",
        ["Ukraine"],
        [
            (47.05, 29.5),
            (46.85, 29.72),
            (46.65, 29.97),
            (46.48, 30.17),
            (46.35, 30.3),
            (46.1, 30.48),
            (45.9, 30.6),
            (45.0, 30.0),
            (45.0, 28.0),
            (46.2, 28.0),
        ],
    ),
    # southern Dobruja
    (
        "Romania",
        ["Bulgaria"],
        [
            (44.25, 26.3),
            (43.95, 26.35),
            (43.78, 26.75),
            (43.65, 27.15),
            (43.5, 27.6),
            (43.38, 28.1),
            (43.3, 28.9),
            (44.3, 28.9),
        ],
    ),
    # Istria, Trieste, Fiume and Zara
    (
        "Italy",
        ["Slovenia", "Croatia"],
        [
            (46.55, 13.3),
            (46.47, 13.72),
            (46.3, 13.85),
            (46.15, 14.05),
            (45.98, 14.15),
            (45.8, 14.3),
            (45.62, 14.45),
            (45.45, 14.45),
            (45.3, 14.46),
            (45.0, 14.55),
            (44.4, 14.55),
            (44.4, 13.0),
            (46.0, 13.0),
        ],
    ),
    ("Italy", ["Croatia"], [(44.19, 15.17), (44.19, 15.3), (44.07, 15.3), (44.07, 15.17)]),
    # the Dodecanese
    ("Italy", ["Greece"], [(37.5, 26.4), (37.5, 27.4), (36.5, 28.4), (35.6, 28.4), (35.3, 27.0), (36.4, 26.2)]),
    # Karelia, Salla and Petsamo
    (
        "Finland",
        ["Russia"],
        [
            (60.0, 29.75),
            (60.17, 29.95),
            (60.3, 30.25),
            (60.45, 30.55),
            (60.6, 30.7),
            (60.9, 31.6),
            (61.15, 32.0),
            (61.45, 32.45),
            (61.75, 32.3),
            (62.1, 32.05),
            (62.45, 31.75),
            (62.9, 31.6),
            (63.1, 31.2),
            (62.0, 28.5),
            (60.3, 27.0),
        ],
    ),
    (
        "Finland",
        ["Russia"],
        [
            (65.85, 29.6),
            (66.1, 30.15),
            (66.5, 30.5),
            (66.95, 30.85),
            (67.3, 30.5),
            (67.65, 30.05),
            (67.8, 29.0),
            (66.5, 28.0),
        ],
    ),
    (
        "Finland",
        ["Russia"],
        [
            (68.4, 28.2),
            (68.55, 28.9),
            (68.9, 29.9),
            (69.1, 30.85),
            (69.35, 31.55),
            (69.6, 31.9),
            (69.9, 32.1),
            (70.2, 31.5),
            (69.8, 30.0),
            (69.0, 28.4),
        ],
    ),
]


def _weathered(points, rounds=5):
    """Breaks straight lines up, since no border but one in the desert is straight."""
    chance = np.random.default_rng(1939)
    points = np.array(points, dtype=float)
    for _ in range(rounds):
        ahead = np.roll(points, -1, axis=0)
        along = ahead - points
        aside = np.column_stack((-along[:, 1], along[:, 0] / 2.0)) * chance.uniform(-0.13, 0.13, (len(points), 1))
        points = np.column_stack((points, (points + ahead) / 2.0 + aside)).reshape(-1, 2)
    return points


def _outlines():
    """(name, rings of (latitude, longitude)) of the countries of today."""
    data = json.loads((ground.DATA / "node_modules" / "world-atlas" / "countries-10m.json").read_text(encoding="utf-8"))
    scale, shift = data["transform"]["scale"], data["transform"]["translate"]
    arcs = [np.cumsum(np.array(arc), axis=0) * scale + shift for arc in data["arcs"]]

    def ring(numbers):
        parts = [arcs[n] if n >= 0 else arcs[~n][::-1] for n in numbers]
        return np.concatenate([parts[0]] + [part[1:] for part in parts[1:]])[:, ::-1]

    for shape in data["objects"]["countries"]["geometries"]:
        polygons = shape.get("arcs", [])
        polygons = [polygons] if shape["type"] == "Polygon" else polygons
        yield shape["properties"]["name"], [ring(polygon[0]) for polygon in polygons]


def countries(frame):
    """Image of numbers for a frame, and the number of each country of 1939; 0 is sea."""
    owner = {part: name for name, parts in UNITED.items() for part in parts}
    today, number = {}, {}
    image = Image.new("I", (frame.columns, frame.rows))
    pen = ImageDraw.Draw(image)
    shapes = sorted(_outlines(), key=lambda shape: -max(np.ptp(r[:, 0]) * np.ptp(r[:, 1]) for r in shape[1]))
    for index, (name, rings) in enumerate(shapes, start=1):
        today[name] = index
        for points in rings:
            points = points[(points[:, 0] > -25) & (points[:, 0] < 84) & (points[:, 1] > -128) & (points[:, 1] < 110)]
            if len(points) < 3:
                continue
            x, y = frame.to_pixels(points[:, 0], points[:, 1])
            if x.max() > 0 and x.min() < frame.columns and y.max() > 0 and y.min() < frame.rows:
                pen.polygon(list(zip(x, y)), fill=index)
    old = np.asarray(image).astype(np.uint16)
    new = np.zeros(old.max() + 300, np.uint8)
    for name, index in today.items():
        new[index] = number.setdefault(owner.get(name, name), len(number) + 1)
    result = new[old]
    for holder, losers, outline in MOVED:
        x, y = frame.to_pixels(*_weathered(outline).T)
        area = Image.new("L", (frame.columns, frame.rows))
        ImageDraw.Draw(area).polygon(list(zip(x, y)), fill=1)
        inside = np.asarray(area) > 0
        result[inside & np.isin(old, [today[loser] for loser in losers])] = number[holder]
    return result, number
