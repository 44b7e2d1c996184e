"""Land that hangs together: what an army can reach without leaving its country or crossing the sea."""

import numpy as np
from scipy import ndimage

import countries
import ground

NEARBY = 0.15  # map units
FINER = 4  # than the frame, to tell straits


def _pieces(country):
    """Numbers from 1 on for each piece of a country; 0 is sea."""
    pieces = np.zeros(country.shape, np.int32)
    for number, where in enumerate(ndimage.find_objects(country), start=1):
        if where:
            found, _ = ndimage.label(country[where] == number)
            pieces[where] += np.where(found > 0, found + pieces.max(), 0)
    return pieces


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
    coast = _nearest(pieces == 0)
    at_coast = pieces[coast]
    held = {}
    for place in ground.read_places().values():
        if place["Ocean"] != "yes":
            column = int((float(place["X"]) - fine.left) * fine.pixels_per_unit)
            row = int((fine.top - float(place["Y"])) * fine.pixels_per_unit)
            held[row // FINER, column // FINER] = at_coast[row, column]
    number = np.zeros(pieces.max() + 1, np.uint8)
    number[sorted(set(held.values()))] = np.arange(1, len(set(held.values())) + 1)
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
