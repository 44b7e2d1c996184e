#!/usr/bin/python3
"""Draws every type of aircraft from above, heading up and right: assets/pictures/aircraft.

aircraft.py NAME... draws only types whose name begins so, into build/screens/silhouettes-some.png.
"""

import math
import pathlib
import sys

sys.path.append(str(pathlib.Path(__file__).resolve().parents[1]))

import catalogue
import sheets
from airframe import Airframe
from canvas import Canvas
from liveries import (BANDS, BLACK, BLUE, GREEN, MOTTLE, RED, SPLINTER, SPOTS, WHITE, YELLOW, Livery)
from planes import plane_of

OLIVE_DRAB, SILVER, SEA_BLUE, LINEN = "#62623f", "#b9bdb8", "#34506a", "#cbbd94"

MARKS = {
    "GERMANY": "german", "US": "us", "AUSTRALIA": "australian", "BRITAIN": "british", "DUTCH": "dutch", "USSR": "star", "ROMANIA": "romanian",
    "POLAND": "polish", "HUNGARY": "hungarian", "CANADA": "british", "FINLAND": "finnish", "BELGIUM": "belgian", "ITALY": "italian",
    "KINGDOM_OF_YUGOSLAVIA": "yugoslav", "FRANCE": "french", "SLOVAKIA": "slovak", "SOUTH_AFRICA": "south_african", "NEW_ZEALAND": "british",
    "FREE_FRANCE": "free_french", "VICHY_FRANCE": "french", "NORWAY": "norwegian", "DENMARK": "danish", "GREECE": "greek",
    "BULGARIA": "bulgarian", "SLOVAK_RESISTANCE": "czech", "REPUBLICAN_SPAIN": "", "NATIONALIST_SPAIN": "nationalist",
    "KINGDOM_OF_ITALY": "kingdom_italy", "CROATIA": "croatian", "IRAQ": "iraqi", "YUGOSLAVIA_NRA": "partisan",
    "KINGDOM_OF_ROMANIA": "kingdom_romania", "CZECHOSLOVAKIA": "czech",
}

COMMONWEALTH = "BRITAIN", "CANADA", "AUSTRALIA", "NEW_ZEALAND", "SOUTH_AFRICA"
FIRST_WAR = ("Avro 504", "Sopwith", "Nieuport", "SPAD", "Fokker E", "Fokker Dr", "Halberstadt", "Rumpler", "Albatross", "R.E.8", "DH.",
             "F.E.2", "Bréguet Bre", "Vickers", "B.E.2", "Pfalz")


def first_war(entry):
    central = entry.nation in ("GERMANY", "HUNGARY")
    marks = {"GERMANY": "iron", "HUNGARY": "iron", "BRITAIN": "commonwealth", "US": "south_african"}.get(entry.nation, MARKS[entry.nation])
    if entry.nation == "US":
        marks = "french"
    if entry.name.startswith("Fokker Dr"):
        return Livery("#a63a2c", marks=marks, fin=(0.95, 0.93, 0.85))
    if entry.name.startswith(("Albatross D", "Pfalz")):
        return Livery("#6f7f5e", "#7a5f6e", SPLINTER, marks=marks, nose="#b98f57")
    if central:
        return Livery("#cdbf98", marks=marks, nose="#8d8f88")
    if entry.nation == "BRITAIN":
        return Livery("#8a7a4c" if entry.year > 1915 else LINEN, marks=marks, nose="#8d8f88")
    return Livery("#b7a46a" if entry.year > 1916 else "#c2c2b6", "#7c7a46", BANDS if entry.year > 1916 else "plain", marks=marks)


def german(entry):
    jet_or_night = entry.name.startswith(("He 219", "Me 262", "He 162", "Me 163", "Ar 234", "Do 335"))
    if entry.year < 1938 and entry.kind != "TRANSPORT":
        return Livery("#9aa08c", "#6d7358", SPLINTER)
    if entry.kind == "FIGHTER" or entry.name.startswith(("Fw 190", "Me 410", "Bf 110")) or jet_or_night:
        if entry.name.startswith("He 219"):
            return Livery("#a4a99f", "#767c76", MOTTLE)
        if entry.year >= 1944:
            return Livery("#7d8466", "#5a5f45", SPLINTER)
        if entry.year >= 1941:
            return Livery("#8e948f", "#676d6b", SPLINTER, nose="#d2a93c" if entry.name.startswith("Bf 109") else "")
        return Livery("#7f8a6c", "#59644d", SPLINTER, nose="#d2a93c" if entry.name.startswith("Bf 109") else "")
    if entry.name.startswith(("BV", "Fw 200", "Ar 196", "Ju 290")):
        return Livery("#63706a", "#4c5852", SPLINTER)
    return Livery("#5f6b50", "#475140", SPLINTER, band="#d2a93c" if entry.name in ("Ju 87D-1", "He 111H-6", "Ju 52") else "")


def american(entry):
    marks = "us" if entry.year >= 1943 else "us_early"
    silver = ("P-51D", "B-17G", "B-24J", "P-47D", "P-38L", "P-80", "F-80", "B-24H")
    if entry.name.startswith("F9F") or entry.name.startswith("F6F"):
        return Livery(SEA_BLUE, marks="us")
    if entry.name.startswith("AH-1"):
        return Livery("#595d3c")
    if entry.name.startswith("P-26"):
        return Livery("#5a83a3", marks=marks, tips=YELLOW, fin=(0.87, 0.7, 0.2))
    if entry.naval and "PBY" not in entry.name:
        return Livery("#7b8d97", marks=marks)
    if entry.naval:
        return Livery("#5f7888", marks=marks)
    if entry.name.startswith(silver):
        nose = {"P-51D": RED, "P-47D": BLACK, "P-38L": "", "B-17G": "", "B-24J": ""}.get(entry.name.split()[0], "")
        return Livery(SILVER, marks="us", nose=nose, stripes=entry.name.startswith("P-51D"))
    return Livery(OLIVE_DRAB, marks=marks)


def british(entry):
    marks = MARKS[entry.nation]
    name = entry.name
    if name.startswith(("Hart", "Fury")):
        return Livery("#b9bcb4", marks="commonwealth" if marks == "british" else marks)
    if "Vampire" in name or name.startswith("Meteor F.4"):
        return Livery("#b3b8b5", marks=marks)
    if entry.naval and not name.startswith(("Sunderland", "PBY", "Catalina")):
        return Livery("#6d7a78", "#55605a", BANDS, marks=marks)
    if entry.naval:
        return Livery("#8d9a9c", "#667270", BANDS, marks=marks)
    if entry.kind == "TRANSPORT" or name.startswith(("B-", "Baltimore", "Boston", "Ventura", "P-51")) or "Mustang Mk. III" in name:
        return Livery("#8a7350" if name.startswith("Baltimore") else OLIVE_DRAB, "#bda777" if name.startswith("Baltimore") else "#4f5c40",
                      BANDS, marks=marks)
    desert = entry.nation == "SOUTH_AFRICA" or name.startswith(("P-40", "Spitfire Mk. Vc"))
    if desert:
        return Livery("#c2a873", "#8a6a46", BANDS, marks=marks)
    if entry.kind == "FIGHTER" and entry.year >= 1941 or name.startswith("Mosquito"):
        return Livery("#858f8e", "#56634a", BANDS, marks=marks, band="#b9d0cc",
                      stripes=name.startswith(("Typhoon", "Tempest", "Spitfire Mk. IX", "Mosquito FB Mk. VI")) and entry.year >= 1944)
    return Livery("#806a48", "#4e5b3d", BANDS, marks=marks)


def soviet(entry):
    if entry.name.startswith(("Su-35",)):
        return Livery("#7f93a3", "#5c7083", SPOTS, marks="star")
    if entry.name.startswith(("Mig-9", "Yak-15", "Yak-17")):
        return Livery("#a9b0ad", marks="star")
    if entry.name.startswith(("P-39", "P-40", "B-25", "A-20", "PBY")):
        return Livery(OLIVE_DRAB, marks="star")
    if entry.year >= 1943 and entry.kind == "FIGHTER":
        return Livery("#8c9698", "#626e72", BANDS, marks="star", nose=RED if entry.name.startswith("La") else "")
    if entry.year < 1939 or entry.name.startswith(("Po-2", "DB-3", "Li-2")):
        return Livery("#6f7a4c", marks="star")
    return Livery("#6f8052", "#41463a", BANDS, marks="star")


def italian(entry):
    marks = MARKS[entry.nation]
    white = (0.95, 0.93, 0.85)
    if entry.name.startswith(("Z.506", "Ro.43")):
        return Livery("#a9b1a9", marks=marks, band=WHITE, fin=white)
    if entry.year >= 1941 and entry.kind == "FIGHTER":
        return Livery("#737a52" if "Re." in entry.name else "#bfa36a", "#5c6840", MOTTLE if "Re." not in entry.name else "plain", marks=marks,
                      band=WHITE, fin=white)
    return Livery("#c3a76e", "#5f6d43", SPOTS, marks=marks, band=WHITE, fin=white)


def french(entry):
    marks = MARKS[entry.nation]
    livery = Livery("#8b9290", "#5f6a4c" if entry.year < 1941 else "#6a6248", BANDS, marks=marks)
    if entry.nation == "VICHY_FRANCE":
        livery.nose, livery.fin = "#d2a93c", (0.72, 0.21, 0.17)
    return livery


def livery_of(entry):
    name, nation = entry.name, entry.nation
    if name.startswith(FIRST_WAR):
        return first_war(entry)
    if nation == "GENERIC":
        return Livery("#8b8f82")
    if nation == "GERMANY":
        livery = german(entry)
        livery.marks = "german"
        return livery
    if nation == "US":
        return american(entry)
    if nation == "USSR" or nation == "POLAND" and name.startswith(("La", "Tu")):
        livery = soviet(entry)
        livery.marks = MARKS[nation]
        return livery
    if nation == "ITALY":
        return italian(entry)
    if nation in ("FRANCE", "VICHY_FRANCE") and entry.year < 1943:
        return french(entry)
    if nation in COMMONWEALTH:
        return british(entry)
    marks = MARKS[nation]
    british_types = ("Spitfire", "Hurricane", "Mosquito", "Blenheim", "Wellington", "Baltimore", "Battle", "Gladiator")
    if nation == "REPUBLICAN_SPAIN":
        return Livery("#6b7448", "#8c6f46", SPOTS, band=RED, tips=RED)
    if nation == "NATIONALIST_SPAIN":
        return Livery("#b9a77d", "#66734c", SPOTS, marks=marks, tips=WHITE, fin=(0.95, 0.93, 0.85))
    if nation == "FINLAND":
        return Livery("#6c7a50", "#3d3f35", BANDS, marks=marks, band=YELLOW, tips="")
    if nation == "POLAND" and not name.startswith(british_types):
        return Livery("#6f6f46", marks=marks)
    if nation == "CZECHOSLOVAKIA" and not name.startswith(british_types):
        return Livery("#69734a", marks=marks)
    if nation in ("DENMARK", "DUTCH", "BELGIUM") and not name.startswith("Spitfire"):
        return Livery("#66714b", "#8c7350", BANDS, marks=marks)
    if name.startswith(british_types):
        return Livery("#806a48", "#4e5b3d", BANDS, marks=marks)
    if name.startswith(("P-", "B-2")):
        return Livery(OLIVE_DRAB, marks=marks)
    if nation in ("ROMANIA", "HUNGARY", "CROATIA", "BULGARIA", "SLOVAKIA", "KINGDOM_OF_ROMANIA"):
        return Livery("#7d7a52", "#55603f", SPLINTER, marks=marks, band=YELLOW)
    return Livery("#73794f", "#54603f", BANDS, marks=marks)


def size_of(plane):
    """Large aircraft get a larger picture, but not in proportion."""
    return 118 + 20 * math.log2(max(plane.span, plane.length, plane.rotor) / 9)


def extent(plane):
    """What the aircraft covers once it heads up and right: left, top, right and bottom, in metres."""
    at, root, tip, back = plane.wing
    half, tail, chord = plane.span / 2, *plane.tail
    if plane.tip == "ellipse":
        tip, back = root * 0.1, back + root * 0.4
    points = [(0, -0.2), (0, plane.length)]
    if plane.rotor:
        reach = plane.rotor / 2 * math.sqrt(0.5)
        points += [(x, 5.2 + y) for x in (-reach, reach) for y in (-reach, reach)]
    for side in (-1, 1):
        points += [(side * half, at + back + tip * 0.2), (side * half, at + back + tip * 0.8), (side * half * 0.92, at + back),
                   (side * half * 0.92, at + back + tip), (side * tail / 2, plane.length - chord), (side * tail / 2, plane.length - 0.3),
                   (side * plane.prop / 2, 0)]
        if plane.lower:
            points.append((side * plane.lower[0] / 2, at + plane.lower[1] + plane.lower[2]))
        points += [(x + side * plane.prop / 2, at - plane.reach) for x in plane.engines]
    turned = [((x - y) * math.sqrt(0.5), (x + y) * math.sqrt(0.5)) for x, y in points]
    xs, ys = zip(*turned)
    return min(xs), min(ys), max(xs), max(ys)


def draw(entry):
    plane = plane_of(entry.name)
    left, top, right, bottom = extent(plane)
    side = size_of(plane)
    scale = side / max(right - left, bottom - top)
    margin = 5
    canvas = Canvas(math.ceil((right - left) * scale) + 2 * margin, math.ceil((bottom - top) * scale) + 2 * margin)
    pen = canvas.pen
    pen.translate(margin - left * scale, margin - top * scale)
    pen.rotate(math.pi / 4)
    pen.scale(scale, scale)
    Airframe(pen, plane, livery_of(entry), 0.62 / scale).draw()
    return sheets.finished(canvas)


if __name__ == "__main__":
    wanted = tuple(sys.argv[1:])
    entries = [entry for entry in catalogue.aircraft() if entry.name.startswith(wanted or ("",))]
    pictures = sheets.draw_all(draw, entries)
    if wanted:
        sheets.preview(pictures, [entry.name for entry in entries])
    else:
        sheets.save("aircraft", {str(entry.index): picture for entry, picture in zip(entries, pictures)})
