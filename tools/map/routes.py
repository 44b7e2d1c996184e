#!/usr/bin/python3
"""Makes the land routes of the whole map and of every campaign.

Two places are neighbours when no third place lies between them and a way over land joins them without a great detour.
What the campaigns need beside the routes of the whole map, because a place in between is missing, is written into
their own files. route-exceptions.tsv has the last word. Each row names a campaign, + or -, and two places:
* is every campaign, and "way round" takes a route away wherever its ends are joined by way of other places.
"""

import json
import sys

import numpy as np

import campaign_files
import ground
import projection
from overland import Overland

LONGEST_KM = 1150
LONGEST_WATER_KM = 9
DEEPEST_BAY_KM = 45  # a road may run round one, which the line on the map cuts across
DEEPEST_CORNER_KM = 20  # of a closed country, likewise
DETOUR = 1.7
MOST_NEIGHBOURS = 7


def read_exceptions():
    rules = {}
    for row in ground.read_table(ground.ROOT / "tools" / "map" / "route-exceptions.tsv"):
        rules.setdefault(row["Campaign"], []).append((row["Rule"], frozenset((row["From"], row["To"]))))
    return rules


class RouteFinder:
    def __init__(self, places):
        self.overland = Overland()
        self.never, self.way_round = set(), set()
        self.position = {n: np.array([float(p["X"]), float(p["Y"])]) for n, p in places.items() if not p["Ocean"]}

    def km(self, a, b):
        return float(np.hypot(*(self.position[a] - self.position[b]))) * projection.KM_PER_UNIT

    def joined(self, a, b):
        straight = self.km(a, b)
        if straight > LONGEST_KM or frozenset((a, b)) in self.never:
            return False
        bay, corner = self.overland.as_the_crow_flies(self.position[a], self.position[b])
        if bay > DEEPEST_BAY_KM or corner > DEEPEST_CORNER_KM:
            return False
        length, water, _ = self.overland.way(self.position[a], self.position[b])
        return water <= LONGEST_WATER_KM and length <= straight * DETOUR + 40

    def routes(self, names, extra):
        """Pairs of neighbours among the given places; extra are pairs that are joined in any case."""
        names = [n for n in names if n in self.position]
        where = np.array([self.position[n] for n in names])
        apart = np.hypot(*(where[:, None] - where[None]).transpose(2, 0, 1))
        found = {pair for pair in extra if all(n in names for n in pair)}
        for i, a in enumerate(names):
            for j in range(i + 1, len(names)):
                pair = frozenset((a, names[j]))
                if pair in found or pair in self.way_round or apart[i, j] * projection.KM_PER_UNIT > LONGEST_KM:
                    continue
                between = apart[i] ** 2 + apart[j] ** 2 < apart[i, j] ** 2 * 0.985
                if not between.any() and self.joined(a, names[j]):
                    found.add(pair)
        self._connect(names, found)
        self._thin(names, found, extra)
        return found

    def _connect(self, names, found):
        """Joins what belongs to one land but hangs apart, by the shortest way."""
        while True:
            group = self._groups(names, found)
            pairs = [(self.km(a, b), a, b) for i, a in enumerate(names) for b in names[i + 1 :] if group[a] != group[b]]
            for km, a, b in sorted(pairs):
                if km > LONGEST_KM:
                    return
                if self.joined(a, b):
                    found.add(frozenset((a, b)))
                    break
            else:
                return

    @staticmethod
    def _groups(names, found):
        group = {n: n for n in names}

        def root(n):
            while group[n] != n:
                n = group[n]
            return n

        for a, b in map(tuple, found):
            group[root(a)] = root(b)
        return {n: root(n) for n in names}

    def _thin(self, names, found, extra):
        """Takes the longest routes from places that have too many, where there is another way round."""
        for name in names:
            mine = sorted((pair for pair in found if name in pair), key=lambda pair: -self.km(*pair))
            for pair in mine[: max(0, len(mine) - MOST_NEIGHBOURS)]:
                (other,) = pair - {name}
                if pair not in extra and sum(other in p for p in found) > 3:
                    found.discard(pair)


def apply(rules, found, names):
    for rule, pair in rules:
        if rule == "+" and all(n in names for n in pair):
            found.add(pair)
        elif rule == "-":
            found.discard(pair)


def in_order(pairs, order):
    return sorted(
        (sorted(pair, key=order.index) for pair in pairs), key=lambda p: (order.index(p[0]), order.index(p[1]))
    )


def main():
    places = ground.read_places()
    order = list(places)
    rules = read_exceptions()
    always = {pair for rule, pair in rules.get("*", []) if rule == "+"}
    finder = RouteFinder(places)
    finder.never = {pair for rule, pair in rules.get("*", []) if rule == "-"}
    finder.way_round = {pair for _, pair in rules.get("way round", [])}

    world = finder.routes(order, always)
    lines = ["\t".join(pair) for pair in in_order(world, order)]
    (ground.ROOT / "assets" / "world" / "routes.tsv").write_text("\n".join(lines) + "\n", encoding="utf-8")

    for file in campaign_files.files():
        campaign = json.loads(file.read_text(encoding="utf-8"))
        names = campaign_files.places(campaign, order)
        if len(names) == len(order):
            own = set(world)
        else:
            own = finder.routes(names, {pair for pair in world if all(n in names for n in pair)})
        apply(rules.get(file.stem, []), own, names)
        given = {pair for pair in world if all(n in names for n in pair)}
        campaign.pop("Routes", None)
        campaign.pop("NoRoutes", None)
        if own - given:
            campaign["Routes"] = in_order(own - given, order)
        if given - own:
            campaign["NoRoutes"] = in_order(given - own, order)
        campaign_files.write(file, campaign)
        print(f"{file.stem}: {len(names)} places, {len(own)} routes, {len(own - given)} of its own")
    finder.overland.save()


if __name__ == "__main__":
    sys.exit(main())
