#!/usr/bin/python3
"""Writes the map positions of all places into locations.tsv, from their latitudes and longitudes in coordinates.tsv.

Where places lie closer than their icons are wide, coordinates.tsv moves them apart by up to 20 km.
"""

import ground
import projection


def main():
    degrees = {row["Name"]: row for row in ground.read_table(ground.ROOT / "tools" / "map" / "coordinates.tsv")}
    file = ground.ROOT / "assets" / "world" / "locations.tsv"
    places = ground.read_table(file)
    for place in places:
        where = degrees[place["Name"]]
        x, y = projection.to_map(float(where["Latitude"]), float(where["Longitude"]))
        place["X"], place["Y"] = f"{float(x):.3f}", f"{float(y):.3f}"
    lines = ["\t".join(places[0])] + ["\t".join(place.values()) for place in places]
    file.write_text("\n".join(lines) + "\n", encoding="utf-8")


if __name__ == "__main__":
    main()
