"""A rectangle of the map that becomes a picture."""

import dataclasses

import numpy as np

import projection


@dataclasses.dataclass(frozen=True)
class Frame:
    left: float  # map units
    bottom: float
    columns: int
    rows: int
    pixels_per_unit: float

    @property
    def top(self):
        return self.bottom + self.rows / self.pixels_per_unit

    def positions(self, first_row=0, last_row=None):
        """Map positions of the middles of the pixels, in rows from the top."""
        last_row = self.rows if last_row is None else last_row
        x = self.left + (np.arange(self.columns) + 0.5) / self.pixels_per_unit
        y = self.top - (np.arange(first_row, last_row) + 0.5) / self.pixels_per_unit
        return np.meshgrid(x, y)

    def to_pixels(self, latitude, longitude):
        x, y = projection.to_map(latitude, longitude)
        return (x - self.left) * self.pixels_per_unit, (self.top - y) * self.pixels_per_unit

    def finer(self, times):
        return Frame(self.left, self.bottom, self.columns * times, self.rows * times, self.pixels_per_unit * times)
