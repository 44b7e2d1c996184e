#!/usr/bin/python3
"""Makes the game's fonts from those of the package fonts-paratype: make_fonts.py FOLDER-WITH-THE-FONTS

They keep the letters that the game can show, and get the few signs that they lack. Their licence asks for another
name when they are changed. Needs the package fonttools.
"""

import pathlib
import sys

from fontTools.pens.ttGlyphPen import TTGlyphPen
from fontTools.subset import Options, Subsetter
from fontTools.ttLib import TTFont

FOLDER = pathlib.Path(__file__).resolve().parents[2] / "assets" / "fonts"
FONTS = {
    "PTS55F": ("Text", "Regular"), "PTS75F": ("Text-Bold", "Bold"),
    "PTF75F": ("Title", "Bold"), "PTN57F": ("Narrow", "Regular"), "PTN77F": ("Narrow-Bold", "Bold"),
}
# The letters are small for their size and the lines far apart; this brings both to what screens are used to.
UNITS_PER_EM, ASCENT, DESCENT = 950, 890, 245
LETTERS = [*range(0x20, 0x7F), *range(0xA0, 0x180), *range(0x218, 0x21C), *range(0x400, 0x460), 0x490, 0x491, *range(0x2010, 0x203B),
           0x20AC, 0x2116, 0x2122, 0x2212]
# In a square of 1 by 1 that stands on the line; clockwise.
SIGNS = {
    "■": [(0, 0), (0, 1), (1, 1), (1, 0)],
    "▲": [(0, 0), (0.5, 1), (1, 0)],
    "▼": [(0, 1), (1, 1), (0.5, 0)],
    "◀": [(0, 0.5), (1, 1), (1, 0)],
    "▶": [(0, 0), (0, 1), (1, 0.5)],
}


def add_signs(font):
    size = round(font["OS/2"].sCapHeight * 0.94)
    side = round(size * 0.08)
    for sign, points in SIGNS.items():
        pen = TTGlyphPen(None)
        pen.moveTo([round(side + points[0][0] * size), round(points[0][1] * size)])
        for x, y in points[1:]:
            pen.lineTo([round(side + x * size), round(y * size)])
        pen.closePath()
        name = f"uni{ord(sign):04X}"
        font.setGlyphOrder([*font.getGlyphOrder(), name])
        font["glyf"].glyphs[name] = pen.glyph()
        font["glyf"].glyphOrder = font.getGlyphOrder()
        font["hmtx"][name] = size + 2 * side, side
        for table in font["cmap"].tables:
            if table.isUnicode():
                table.cmap[ord(sign)] = name


def make(source, name, style):
    font = TTFont(source)
    options = Options(hinting=False, layout_features=[], legacy_kern=False, notdef_outline=True, name_IDs=["*"])
    subsetter = Subsetter(options)
    subsetter.populate(unicodes=LETTERS)
    subsetter.subset(font)
    add_signs(font)
    font["head"].unitsPerEm = UNITS_PER_EM
    font["hhea"].ascent, font["hhea"].descent, font["hhea"].lineGap = ASCENT, -DESCENT, 0
    family = f"Quorvan {name.split('-')[0]}"
    for record in font["name"].names:
        record.string = {1: family, 2: style, 3: f"{family} {style}", 4: f"{family} {style}", 6: f"Quorvan{name}",
                         16: family, 17: style, 18: family}.get(record.nameID, record.toUnicode())
    font.save(FOLDER / f"{name}.ttf")


if __name__ == "__main__":
    for file, (name, style) in FONTS.items():
        make(next(pathlib.Path(sys.argv[1]).rglob(f"{file}.ttf")), name, style)
