"""Ways over land between places: how long they are, how much water they cross, and where they run."""

import json

import numpy as np
from scipy import ndimage
from skimage.graph import MCP_Geometric

import countries
import ground
import projection
from frame import Frame

WEST, EAST, SOUTH, NORTH = -13.8, 7.4, -9.6, 4.6  # map units
CELL_KM = 4.0
CELL = CELL_KM / projection.KM_PER_UNIT

WATER_COST = 25.0
CACHE = ground.DATA / "overland.json"


def _terrain():
    """Cost of each cell of the map, and which of them are water, or as good as water: countries that stay closed."""
    file = ground.DATA / "overland.npz"
    if not file.exists():
        columns, rows = int((EAST - WEST) / CELL), int((NORTH - SOUTH) / CELL)
        x, y = np.meshgrid(WEST + (np.arange(columns) + 0.5) * CELL, SOUTH + (np.arange(rows) + 0.5) * CELL)
        latitude, longitude = projection.to_degrees(x, y)
        kind = ground.Surface("world.nc").at(latitude, longitude)
        height = ground.height_in_metres()
        row = np.clip(((90.0 - latitude) * 30).astype(int), 0, height.shape[0] - 1)
        column = np.clip(((longitude + 180.0) * 30).astype(int), 0, height.shape[1] - 1)
        up = np.clip(height[row, column], 0.0, 3000.0)
        water = (kind == ground.SEA) | (kind == ground.LAKE)
        country, number = countries.countries(Frame(WEST, SOUTH, columns, rows, 1.0 / CELL))
        closed = np.isin(country[::-1], [number[name] for name in countries.CLOSED])
        water |= closed
        water |= (country[::-1] == number["Norway"]) & (latitude > 67.0)  # no army marched round the North Cape
        np.savez_compressed(
            file, cost=np.where(water, WATER_COST, 1.0 + up / 900.0).astype(np.float32), water=water, closed=closed
        )
    data = np.load(file)
    return data["cost"], data["water"], data["closed"]


class Overland:
    """Finds ways over land and remembers them, since a way takes a tenth of a second to find."""

    def __init__(self):
        self.cost, self.water, closed = _terrain()
        self.offshore = ndimage.distance_transform_edt(self.water & ~closed) * CELL_KM
        self.abroad = ndimage.distance_transform_edt(closed) * CELL_KM
        self.known = json.loads(CACHE.read_text()) if CACHE.exists() else {}

    def save(self):
        CACHE.write_text(json.dumps(self.known))

    def _cell(self, place):
        return int((place[1] - SOUTH) / CELL), int((place[0] - WEST) / CELL)

    def as_the_crow_flies(self, a, b):
        """How far in km the straight line from a to b leads out to sea, and how far into closed countries."""
        steps = max(2, int(np.hypot(b[0] - a[0], b[1] - a[1]) / CELL))
        line = [
            self._cell((a[0] + (b[0] - a[0]) * i / steps, a[1] + (b[1] - a[1]) * i / steps)) for i in range(steps + 1)
        ]
        return [max(away[row, column] for row, column in line) for away in (self.offshore, self.abroad)]

    def way(self, a, b):
        """Length in km, longest stretch of water in km, and the points of the best way from a to b."""
        a, b = tuple(map(float, a)), tuple(map(float, b))
        key = " ".join(f"{value:.3f}" for value in (min(a, b) + max(a, b)))
        if key not in self.known:
            self.known[key] = self._find(min(a, b), max(a, b))
        return self.known[key]

    def _find(self, a, b):
        start, end = self._cell(a), self._cell(b)
        margin = int(0.6 * np.hypot(start[0] - end[0], start[1] - end[1])) + 25
        top, left = max(min(start[0], end[0]) - margin, 0), max(min(start[1], end[1]) - margin, 0)
        bottom, right = max(start[0], end[0]) + margin, max(start[1], end[1]) + margin
        search = MCP_Geometric(self.cost[top:bottom, left:right])
        search.find_costs([(start[0] - top, start[1] - left)], [(end[0] - top, end[1] - left)])
        path = np.array(search.traceback((end[0] - top, end[1] - left))) + (top, left)
        steps = np.hypot(*np.diff(path, axis=0).T) * CELL_KM
        wet = self.water[path[1:, 0], path[1:, 1]]
        run = longest = 0.0
        for step, is_wet in zip(steps, wet):
            run = run + step if is_wet else 0.0
            longest = max(longest, run)
        points = [[round(WEST + (c + 0.5) * CELL, 3), round(SOUTH + (r + 0.5) * CELL, 3)] for r, c in path[::3]]
        return [round(float(steps.sum())), round(float(longest)), points]
