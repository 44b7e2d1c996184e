#!/usr/bin/python3
"""Draws every class of warship, sailing to the right: assets/pictures/ships.

ships.py NAME... draws only classes whose name begins so, into build/screens/silhouettes-some.png.
"""

import pathlib
import sys

sys.path.append(str(pathlib.Path(__file__).resolve().parents[1]))

import catalogue
import sheets
from classes import ship_of
from warship import Paint, Shipyard

WOOD, STEEL, BLUE_DECK, LINOLEUM = "#bfa577", "#7d827c", "#4f606b", "#8f5f44"

PAINTS = {
    "GERMANY": Paint("#a9aea9", "#b3b8b2", WOOD), "BRITAIN": Paint("#939b9b", "#a1a8a6", "#9a8a68"), "US": Paint("#8b979d", "#97a3a8", BLUE_DECK, "waterline"),
    "ITALY": Paint("#b1b5ad", "#bdc1b8", "#8d8f86", "italian"), "FRANCE": Paint("#98a4ac", "#a6b1b7", WOOD), "USSR": Paint("#83908f", "#919d9b", "#77694f"),
    "JAPAN": Paint("#747b7a", "#80878a", LINOLEUM), "FINLAND": Paint("#8d9687", "#9ba494", WOOD),
}
SAME = {"CANADA": "BRITAIN", "AUSTRALIA": "BRITAIN", "VICHY_FRANCE": "FRANCE", "FREE_FRANCE": "FRANCE"}


def paint_of(entry, ship):
    nation = SAME.get(entry.nation, entry.nation)
    paint = PAINTS.get(nation, Paint("#959c97", "#a3aaa4", "#8f8468"))
    flag = "" if nation == "GENERIC" else entry.nation.lower().replace("_", "-")
    if nation == "BRITAIN":
        flag = "white-ensign"
    marks, deck = paint.marks, paint.deck
    if entry.kind == "SUBMARINE":
        hull = {"GERMANY": "#8b938f", "ITALY": "#8f9a92", "BRITAIN": "#6d7b7d", "US": "#4b565c"}.get(nation, "#7b8583")
        return Paint(hull, hull, "#55554b", "", flag)
    if marks == "italian" and (ship.length < 100 or "CARRIER" in entry.kind):
        marks = ""
    if entry.name.startswith(("Bismarck", "Admiral Hipper", "Scharnhorst")):
        marks = "baltic"
    if nation == "BRITAIN" and (ship.length > 150 or entry.name.startswith(("Tribal", "Q-", "Black Swan"))) and not entry.name.startswith(("Hood", "County")):
        marks = "disruptive"
    if "CARRIER" in entry.kind:
        deck = BLUE_DECK if nation == "US" else "#6e716a"
    elif ship.length < 150 and deck == WOOD:
        deck = STEEL
    return Paint(paint.hull, paint.upper, deck, marks, flag)


def width_of(ship):
    """Large ships get a wider picture, but not in proportion."""
    return 300 * (ship.length / 250) ** 0.42


def draw(entry):
    ship = ship_of(entry)
    return sheets.finished(Shipyard(ship, paint_of(entry, ship), width_of(ship) / ship.length).build().canvas(), rim=0.8)


if __name__ == "__main__":
    wanted = tuple(sys.argv[1:])
    entries = [entry for entry in catalogue.ships() if entry.name.startswith(wanted or ("",))]
    pictures = sheets.draw_all(draw, entries)
    if wanted:
        sheets.preview(pictures, [entry.name for entry in entries], 4)
    else:
        sheets.save("ships", {str(entry.index): picture for entry, picture in zip(entries, pictures)})
