"""The one projection of the map: latitude and longitude to map units of 650 km.

Europe, Africa and the near East are seen from above the middle of Europe: distances from there are true in every
direction, and within Europe all distances are true to one or two per cent. Seen so, America would stand on its head,
so it is drawn from above its own coast and set down at its true distance from Britain. The two views flow into each
other in the middle of the Atlantic, where hardly anything but sea is bent by it.
"""

import numpy as np
from scipy.spatial import cKDTree

EARTH_RADIUS_KM = 6371.0
KM_PER_UNIT = 650.0

EUROPE = (50.0, 18.0)  # latitude and longitude of the middle
AMERICA = (38.0, -75.0)
AMERICA_AT = (-10.7, 0.0)  # map position of the middle of that view
AMERICA_TILT = np.radians(28.0)  # north points so far to the right there, as on any map of both shores
SEAM = (-62.0, -20.0)  # longitudes between which one view turns into the other


def _seen_from(middle, latitude, longitude):
    lat, lat0 = np.radians(latitude), np.radians(middle[0])
    lon = np.radians(longitude - middle[1])
    east = np.cos(lat) * np.sin(lon)
    north = np.cos(lat0) * np.sin(lat) - np.sin(lat0) * np.cos(lat) * np.cos(lon)
    up = np.sin(lat0) * np.sin(lat) + np.cos(lat0) * np.cos(lat) * np.cos(lon)
    across = np.hypot(east, north)
    stretch = np.where(across > 1e-9, np.arctan2(across, up) / np.maximum(across, 1e-9), 1.0)
    scale = stretch * EARTH_RADIUS_KM / KM_PER_UNIT
    return east * scale, north * scale


def to_map(latitude, longitude):
    """Map position (x, y) of places given in degrees; takes numbers or arrays."""
    latitude, longitude = np.asarray(latitude, dtype=float), np.asarray(longitude, dtype=float)
    x, y = _seen_from(EUROPE, latitude, longitude)
    t = np.clip((longitude - SEAM[0]) / (SEAM[1] - SEAM[0]), 0.0, 1.0)
    europe = t * t * (3.0 - 2.0 * t)
    right, up = _seen_from(AMERICA, latitude, longitude)
    west_x = right * np.cos(AMERICA_TILT) + up * np.sin(AMERICA_TILT)
    west_y = up * np.cos(AMERICA_TILT) - right * np.sin(AMERICA_TILT)
    return (
        x * europe + (west_x + AMERICA_AT[0]) * (1.0 - europe),
        y * europe + (west_y + AMERICA_AT[1]) * (1.0 - europe),
    )


def _europe_to_degrees(x, y):
    arc = np.hypot(x, y) * KM_PER_UNIT / EARTH_RADIUS_KM
    bearing = np.arctan2(x, y)
    lat0 = np.radians(EUROPE[0])
    sine = np.cos(arc) * np.sin(lat0) + np.sin(arc) * np.cos(lat0) * np.cos(bearing)
    lon = np.arctan2(np.sin(bearing) * np.sin(arc) * np.cos(lat0), np.cos(arc) - np.sin(lat0) * sine)
    return np.degrees(np.arcsin(np.clip(sine, -1.0, 1.0))), np.degrees(lon) + EUROPE[1]


def to_degrees(x, y):
    """Latitude and longitude of map positions: the way back."""
    x, y = np.atleast_1d(np.asarray(x, dtype=float)), np.atleast_1d(np.asarray(y, dtype=float))
    latitude, longitude = _europe_to_degrees(x, y)
    west = (longitude < SEAM[1]) | (x < -6.0)
    if west.any():
        latitude[west], longitude[west] = _search(x[west], y[west])
    return latitude, longitude


def _search(x, y):
    """Newton's method, from the nearest of a net of known points."""
    net = np.meshgrid(np.arange(-24.0, 84.0), np.arange(-112.0, 12.0))
    latitude, longitude = net[0].ravel(), net[1].ravel()
    nearest = cKDTree(np.column_stack(to_map(latitude, longitude))).query(np.column_stack((x, y)))[1]
    latitude, longitude = latitude[nearest], longitude[nearest]
    step = 1e-4
    for _ in range(8):
        px, py = to_map(latitude, longitude)
        ax, ay = to_map(latitude + step, longitude)
        ox, oy = to_map(latitude, longitude + step)
        a, b, c, d = (ax - px) / step, (ox - px) / step, (ay - py) / step, (oy - py) / step
        determinant = a * d - b * c
        determinant = np.where(np.abs(determinant) < 1e-7, 1e-7, determinant)
        latitude = latitude + np.clip((d * (x - px) - b * (y - py)) / determinant, -2.0, 2.0)
        longitude = longitude + np.clip((a * (y - py) - c * (x - px)) / determinant, -2.0, 2.0)
    return latitude, longitude
