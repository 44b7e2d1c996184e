"""Land that hangs together: what an army can reach without leaving its country or crossing the sea."""

import numpy as np
from PIL import Image, ImageDraw
from scipy import ndimage

import countries
import ground

NEARBY = 0.15  # map units
FINER = 4  # than the frame, to tell straits

# Islands that a strait narrower still parts from their country: a place there, and the strait in latitude and
# longitude. Their number is their country's and so much more.
ISLANDS = {"Catania": [(38.45, 15.75), (38.26, 15.66), (38.15, 15.61), (37.85, 15.5)]}
ISLAND = 128

# Places that campaigns give to another country than the land around them, and how far they have land of their own.
APART = {"Kosice": 0.1}  # map units


def _pieces(country):
    """Numbers from 1 on for each piece of a country; 0 is sea."""
    pieces = np.zeros(country.shape, np.int32)
    for number, where in enumerate(ndimage.find_objects(country), start=1):
        if where:
            found, _ = ndimage.label(country[where] == number)
            pieces[where] += np.where(found > 0, found + pieces.max(), 0)
    return pieces


def _set_apart(pieces, at, land):
    """Makes the land around a pixel a piece of its own, as far as it hangs together. Returns both pieces."""
    old, new = pieces[at], pieces.max() + 1
    parts, _ = ndimage.label(land & (pieces == old))
    pieces[parts == parts[at]] = new
    return old, new


def _all_but(strait, frame):
    x, y = frame.to_pixels(*np.array(strait).T)
    land = Image.new("L", (frame.columns, frame.rows), 1)
    ImageDraw.Draw(land).line(list(zip(x, y)), fill=0, width=2)
    return np.asarray(land) > 0


def _around(at, reach, frame):
    rows, columns = np.ogrid[: frame.rows, : frame.columns]
    return np.hypot(rows - at[0], columns - at[1]) < reach * frame.pixels_per_unit


def _nearest(empty):
    return tuple(ndimage.distance_transform_edt(empty, return_distances=False, return_indices=True))


def lands(frame):
    """Image of numbers for a frame: each piece of a country that has a place on the map has its own.

    Small islands belong to such land of their country nearby. All other land has 0, and the sea takes the number of the
    nearest coast.
    """
    fine = frame.finer(FINER)
    country, _ = countries.countries(fine)
    pieces = _pieces(country)
    at = {
        name: (
            int((fine.top - float(place["Y"])) * fine.pixels_per_unit),
            int((float(place["X"]) - fine.left) * fine.pixels_per_unit),
        )
        for name, place in ground.read_places().items()
        if place["Ocean"] != "yes"
    }
    islands_of = [_set_apart(pieces, at[name], _all_but(strait, fine)) for name, strait in ISLANDS.items()]
    for name, reach in APART.items():
        _set_apart(pieces, at[name], _around(at[name], reach, fine))
    coast = _nearest(pieces == 0)
    at_coast = pieces[coast]
    held = {(row // FINER, column // FINER): at_coast[row, column] for row, column in at.values()}
    number = np.zeros(pieces.max() + 1, np.uint8)
    number[sorted(set(held.values()))] = np.arange(1, len(set(held.values())) + 1)
    for mainland, island in islands_of:
        number[island] = number[mainland] + ISLAND
    known = number[pieces]
    for index, where in enumerate(ndimage.find_objects(country), start=1):
        if not where:
            continue
        mine = country[where] == index
        if not (mine & (known[where] > 0)).any():
            continue
        away, nearest = ndimage.distance_transform_edt(~(mine & (known[where] > 0)), return_indices=True)
        islands = np.where(mine & (known[where] == 0), pieces[where], 0)
        for island in np.unique(islands[islands > 0]):
            row, column = ndimage.minimum_position(away, islands, island)
            if away[row, column] < NEARBY * fine.pixels_per_unit:
                number[island] = known[where][nearest[0][row, column], nearest[1][row, column]]
    middle = slice(FINER // 2, None, FINER)
    result = number[at_coast[middle, middle]]
    for at, piece in held.items():  # however small its island
        result[at] = number[piece]
    return result
