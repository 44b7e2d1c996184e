"""Reads the names that the pictures belong to from the game's own tables."""

import re
from dataclasses import dataclass

from canvas import ROOT

RULES = ROOT / "src" / "GameLogic"


@dataclass
class Entry:
    index: int
    name: str
    nation: str
    kind: str
    year: int = 0
    side: str = ""
    tons: int = 0
    naval: bool = False


def aircraft():
    row = re.compile(r'\s*\{\s*(\d+), "([^"]*)",\s*Nations::(\w+),\s*(\w+),\s*([\w| ]+),\s*(0|date\(\d+, (\d+)\))')
    for line in (RULES / "AirAndNavy" / "AircraftTable.h").read_text(encoding="utf-8").splitlines():
        if found := row.match(line):
            yield Entry(int(found[1]), found[2], found[3], found[4], int(found[7] or 1940), naval=found[5] != "0")


def ships():
    row = re.compile(r'\s*\{\s*(\d+), "([^"]*)",\s*(\w+),\s*(\w+),\s*(\w+),\s*[\d.f]+,\s*(\d+),')
    for line in (RULES / "AirAndNavy" / "ShipTable.h").read_text(encoding="utf-8").splitlines():
        if found := row.match(line):
            yield Entry(int(found[1]), found[2], found[4], found[5], side=found[3], tons=int(found[6]))
