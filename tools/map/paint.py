"""The looks of the map: from above, and on paper."""

import numpy as np
from PIL import Image
from scipy import ndimage

import ground
import layers
import projection


class Materials:
    """Everything that is the same for both looks of one frame."""

    def __init__(self, frame, surface, river_widths):
        self.frame = frame
        self.km = projection.KM_PER_UNIT / frame.pixels_per_unit
        self.land, self.lake = layers.land_and_lakes(frame, surface)
        self.height = layers.from_world_picture(frame, ground.height_in_metres(), order=1, softness=0.6)
        self.height = layers.calm_lowlands(ndimage.gaussian_filter(self.height, 1.2 / self.km), self.km)
        self.rivers = layers.rivers(frame, river_widths) * (1.0 - self.lake) * self.land
        self.country, self.number = layers.countries_on(frame, self.land)
        self.border = layers.near_border(self.country, self.land + self.lake < 0.5) * self.km
        self.to_coast = ndimage.distance_transform_edt(self.land < 0.5) * self.km


# pale tints, so that neighbours differ
TINTS = {
    "rose": (206, 120, 118),
    "green": (122, 158, 104),
    "yellow": (212, 176, 88),
    "violet": (158, 126, 168),
    "orange": (212, 142, 92),
    "blue": (112, 146, 176),
    "brown": (166, 134, 104),
}
COUNTRY_TINTS = {
    "Germany": "brown",
    "France": "violet",
    "United Kingdom": "rose",
    "Italy": "green",
    "Soviet Union": "rose",
    "Poland": "orange",
    "Romania": "yellow",
    "Yugoslavia": "violet",
    "Hungary": "green",
    "Slovakia": "yellow",
    "Bulgaria": "orange",
    "Greece": "blue",
    "Turkey": "green",
    "Finland": "blue",
    "Sweden": "yellow",
    "Norway": "orange",
    "Denmark": "rose",
    "Netherlands": "orange",
    "Belgium": "yellow",
    "Luxembourg": "rose",
    "Switzerland": "rose",
    "Spain": "yellow",
    "Portugal": "green",
    "Ireland": "green",
    "Estonia": "green",
    "Latvia": "violet",
    "Lithuania": "yellow",
    "Albania": "orange",
    "Iceland": "rose",
    "Syria": "violet",
    "Lebanon": "orange",
    "Palestine": "rose",
    "Jordan": "yellow",
    "Iraq": "orange",
    "Iran": "yellow",
    "Saudi Arabia": "brown",
    "Egypt": "rose",
    "Libya": "green",
    "Tunisia": "violet",
    "Algeria": "blue",
    "Morocco": "violet",
    "Sudan": "yellow",
    "Italian East Africa": "green",
    "Kenya": "rose",
    "Uganda": "orange",
    "Cyprus": "rose",
    "United States of America": "blue",
    "Canada": "rose",
    "Mexico": "green",
    "Cuba": "yellow",
}


def paper(m):
    """A printed map: soft tints by height, borders with a band of colour, rivers, lines of degrees at sea."""
    height = np.where(m.land > 0, np.maximum(m.height, 0.0), 0.0)
    land = layers.ramp(
        height,
        [
            (0, (232, 232, 208)),
            (120, (238, 234, 206)),
            (350, (240, 226, 190)),
            (800, (230, 208, 166)),
            (1500, (214, 186, 144)),
            (2500, (204, 178, 146)),
            (3500, (226, 214, 200)),
        ],
    )
    shade = layers.light(m.height, m.km, 5.0)
    land = land * np.clip(0.58 + 0.6 * shade, 0.0, 1.09)[..., None]

    tint = np.full((256, 3), (176, 160, 140), np.float32)
    for name, colour in COUNTRY_TINTS.items():
        if name in m.number:
            tint[m.number[name]] = TINTS[colour]
    band = np.clip(1.0 - m.border / 22.0, 0.0, 1.0) ** 1.3 * 0.5
    land = layers.mix(land, tint[m.country], band)
    line = np.clip(1.35 - m.border / m.km * 0.9, 0.0, 1.0) * 0.8
    land = layers.mix(land, (110, 60, 56), line)

    depth = np.clip(-m.height, 0.0, 5000.0)
    sea = layers.ramp(
        depth, [(0, (196, 216, 222)), (150, (186, 209, 218)), (1500, (172, 199, 212)), (4500, (160, 189, 205))]
    )
    for distance, strength in ((6.0, 0.5), (13.0, 0.32), (21.0, 0.2)) if m.km < 2.0 else ():
        ring = np.clip(1.0 - np.abs(m.to_coast - distance) / (1.1 * m.km), 0.0, 1.0)
        sea = layers.mix(sea, (128, 165, 186), ring * strength)
    sea = layers.mix(sea, (138, 170, 188), layers.graticule(m.frame, 5.0) * 0.45)

    picture = layers.mix(sea, land, m.land)
    picture = layers.mix(picture, (176, 204, 216), m.lake)
    picture = layers.mix(picture, (92, 136, 166), m.rivers * 0.85)
    coast = 4.0 * np.minimum(m.land, 1.0 - m.land) + 0.6 * (
        ndimage.maximum_filter(m.land, 3) - ndimage.minimum_filter(m.land, 3)
    )
    picture = layers.mix(picture, (58, 88, 108), np.clip(coast * 0.5, 0.0, 0.85))
    return picture


def from_above(m, earth):
    """Land and sea as an airman sees them on a clear day."""
    tint = layers.from_world_picture(m.frame, earth, order=1, softness=0.8)
    land = 255.0 * (tint / 255.0) ** 0.58
    grey = land.mean(axis=-1, keepdims=True)
    land = np.clip(grey + (land - grey) * 1.25, 0.0, 255.0)
    shade = layers.light(m.height, m.km, 7.0)
    land = land * (0.40 + 0.84 * shade)[..., None]

    depth = np.clip(-m.height, 0.0, 5000.0)
    sea = layers.ramp(
        depth, [(0, (46, 92, 112)), (40, (34, 74, 98)), (200, (24, 56, 82)), (2000, (16, 40, 66)), (4500, (11, 30, 54))]
    )
    sea *= (0.75 + 0.36 * layers.light(m.height, m.km, 3.0))[..., None]
    sea = layers.mix(sea, (82, 138, 150), np.exp(-m.to_coast / 7.0) * 0.45)

    picture = layers.mix(sea, land, m.land)
    picture = layers.mix(picture, (30, 62, 84), m.lake)
    picture = layers.mix(picture, (40, 74, 96), m.rivers * 0.6)
    return picture


def load_earth(surface):
    """The earth from space; its seas take the colour of the nearest land, so that no blue runs over the coasts."""
    path = ground.DATA / "node_modules" / "three-globe" / "example" / "img" / "earth-blue-marble.jpg"
    earth = np.asarray(Image.open(path).convert("RGB"))
    rows, columns = earth.shape[:2]
    latitude = 90.0 - (np.arange(rows) + 0.5) * 180.0 / rows
    longitude = (np.arange(columns) + 0.5) * 360.0 / columns - 180.0
    kind = surface.at(*np.meshgrid(latitude, longitude, indexing="ij"))
    water = ndimage.binary_dilation((kind == ground.SEA) | (kind == ground.LAKE))
    nearest = ndimage.distance_transform_edt(water, return_distances=False, return_indices=True)
    return earth[tuple(nearest)]


def to_image(picture):
    return Image.fromarray(np.clip(picture + 0.5, 0, 255).astype(np.uint8))
