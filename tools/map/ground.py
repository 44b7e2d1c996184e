"""Land, lakes and height of the earth, looked up at map positions.

The raw data lie in build/map, where prepare.sh puts them; see README.md.
"""

import pathlib

import netCDF4
import numpy as np
from PIL import Image

import projection

ROOT = pathlib.Path(__file__).resolve().parents[2]
DATA = ROOT / "build" / "map"

SEA, LAND, LAKE, LAKE_ISLAND = 0, 1, 2, 3

Image.MAX_IMAGE_PIXELS = None


class Surface:
    """Sea, land and lakes on a grid of degrees."""

    def __init__(self, file):
        data = netCDF4.Dataset(DATA / file)
        self.west, self.south = float(data["lon"][0]), float(data["lat"][0])
        self.steps = 1.0 / float(data["lon"][1] - data["lon"][0])
        data["z"].set_auto_mask(False)
        self.kind = np.asarray(data["z"][:]).astype(np.uint8)

    def at(self, latitude, longitude):
        row = np.clip(np.rint((latitude - self.south) * self.steps).astype(int), 0, self.kind.shape[0] - 1)
        column = np.clip(np.rint((longitude - self.west) * self.steps).astype(int), 0, self.kind.shape[1] - 1)
        return self.kind[row, column]


def height_in_metres():
    """Height of the whole earth at 30 points a degree, north at the top; below 0 under the sea."""
    grey = np.asarray(Image.open(DATA / "height.png")).astype(np.float32)
    above = np.clip(grey - 96.0, 0.0, None)
    below = np.clip(96.0 - grey, 0.0, None)
    return (above / 4.7) ** 2.5 - (below / 1.6) ** 2.28


def read_table(path):
    """Rows of a tab-separated file with headings, as dictionaries."""
    lines = path.read_text(encoding="utf-8").splitlines()
    headings = lines[0].split("\t")
    return [dict(zip(headings, line.split("\t"))) for line in lines[1:] if line]


def read_places():
    return {row["Name"]: row for row in read_table(ROOT / "assets" / "world" / "locations.tsv")}
