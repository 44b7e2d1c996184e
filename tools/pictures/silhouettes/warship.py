"""Builds one warship from its row in classes.py: hull, guns, bridge, funnels, masts.

The plan of a ship is read from its stern on the left (0) to its bow on the right (100): "2@12 2+@20 h@24-70 f@50 br@62
2+@76 2@84" has four twin turrets, two of which stand one deck higher, a deckhouse, a funnel and a bridge.
"""

import math
import re
from dataclasses import dataclass

from canvas import dark, light, mix
from solid import LINE, Model

TOKEN = re.compile(r"([a-zA-Z]*)(\d*)([+]*)([<>]?)@([\d.]+)(?:-([\d.]+))?")


@dataclass
class Ship:
    length: float          # metres
    beam: float
    plan: str
    gun: float = 4.7       # inches, of the main guns
    second: float = 4      # of those along the sides
    step: float = 0        # where the raised forecastle begins, 0 for a flush deck
    rake: float = 0        # how far funnels and masts lean aft, metres a metre
    bridge: str = "low"    # low, block, tower, round, pagoda
    shields: bool = False  # open guns behind shields instead of turrets
    stern: float = 0.5     # how wide it is
    height: float = 0      # of the deck above the water


@dataclass
class Paint:
    hull: str
    upper: str
    deck: str
    marks: str = ""        # italian, baltic, disruptive, waterline
    flag: str = ""


class Shipyard:
    def __init__(self, ship, paint, scale):
        self.ship, self.paint = ship, paint
        self.model = Model(scale, lift=0.42, stretch=1.9 if "sail" in ship.plan else 1.5)
        self.boat = "sail" in ship.plan
        self.high = ship.height or (1.5 + ship.length * 0.006 if self.boat else 0.9 + ship.length * 0.017)
        self.floor = 2.2 + ship.beam * 0.02  # height of one deck
        self.metal = paint.upper
        self.top = light(paint.upper, 0.22)
        self.fine = 1 / scale

    def x(self, share):
        return self.ship.length * share / 100

    def half(self, share):
        """Half the width of the deck there."""
        t, half = share / 100, self.ship.beam / 2
        if t < 0.25:
            return half * (self.ship.stern + (1 - self.ship.stern) * math.sin(math.pi / 2 * t / 0.25))
        return half if t < 0.5 else half * (1 - ((t - 0.5) / 0.5) ** 2.3)

    def deck_at(self, share):
        return self.high + (self.floor if self.ship.step and share >= self.ship.step else 0)

    def outline(self, start, end, inset=0):
        steps = [start + (end - start) * i / 24 for i in range(25)]
        near = [(self.x(s), -max(self.half(s) - inset, 0)) for s in steps]
        return near + [(x, -y) for x, y in reversed(near)]

    def hull(self):
        ship, paint, model = self.ship, self.paint, self.model
        bands = [(-1, self.high * 0.16, "#3a3733")]
        if paint.marks == "waterline":
            bands.append((self.high * 0.16, self.high, dark(mix(paint.hull, "#2d4a68", 0.65), 0.1)))
        dazzle, lean = self.dazzle()
        more = dict(bands=bands, dazzle=dazzle, lean=lean)
        model.block(self.outline(0, 100), 0, self.high, paint.hull, paint.deck, taper=(1.0, 1.06), shift=(0.6, 0), **more)
        if ship.step:
            model.block(self.outline(ship.step, 100), self.high, self.high + self.floor, paint.hull, paint.deck, taper=(1.01, 1.03),
                        shift=(0.3, 0), dazzle=dazzle, lean=lean, edge=False)
        deck = self.deck_at(100)
        for start, rise in ((84, 0.16), (91, 0.34)):
            model.block(self.outline(start, 100.6), deck, deck + self.floor * rise, paint.hull, paint.deck, dazzle=dazzle, lean=lean, edge=False)

    def dazzle(self):
        length, paint = self.ship.length, self.paint
        if paint.marks == "baltic":
            found = []
            for at in (0.2, 0.5, 0.76):
                wide = length * 0.022
                for i, colour in enumerate(("#26251f", "#efeade", "#26251f", paint.hull)):
                    found.append((length * at + i * wide, colour))
            return found, 1.1
        if paint.marks == "disruptive":
            blue, pale = "#5b7186", light(paint.hull, 0.35)
            return [(length * 0.12, blue), (length * 0.27, paint.hull), (length * 0.44, pale), (length * 0.56, blue), (length * 0.74, paint.hull),
                    (length * 0.88, pale)], -1.2
        return (), 0

    def turret(self, share, guns, raised, back, calibre, y=0, shields=False):
        model = self.model
        deck = self.deck_at(share) + raised * self.floor * (1.12 if calibre > 7 else 1)
        length, width = 2.0 + calibre * 0.86, 1.7 + calibre * 0.42 + 0.32 * guns
        height = 1.3 + calibre * 0.13
        x, way = self.x(share), -1 if back else 1
        if raised:
            model.drum(x, y, width * 0.95, width * 0.95, self.deck_at(share), deck, self.metal, edge=False)
        a, b = length / 2, width / 2
        front, rear = x + way * a * 0.95, x - way * a
        shape = [(rear, y - b * 0.75), (x - way * a * 0.4, y - b), (x + way * a * 0.4, y - b), (front, y - b * 0.6), (front, y + b * 0.6),
                 (x + way * a * 0.4, y + b), (x - way * a * 0.4, y + b), (rear, y + b * 0.75)]
        roof = self.top
        if shields:
            shape = [(x - way * a * 0.2, y - b * 0.8), (front, y - b * 0.7), (front, y + b * 0.7), (x - way * a * 0.2, y + b * 0.8)]
        model.block(shape, deck, deck + height, self.metal, roof, taper=(0.94, 0.9))
        long = calibre * 0.0254 * 42
        for i in range(guns):
            gun = y + (i - (guns - 1) / 2) * width * 0.62 / max(guns - 1, 1)
            z = deck + height * 0.55
            model.line([(front - way * 0.4, gun, z), (front + way * long * 0.8, gun, z + long * 0.06)], dark(self.metal, 0.62),
                       max(calibre * 0.045, 0.24))

    def house(self, start, end, floors, width=0.62, bottom=None):
        deck = self.deck_at((start + end) / 2) if bottom is None else bottom
        middle, length = self.x((start + end) / 2), self.x(end - start)
        wide = 2 * min(self.half(start + 2), self.half(end - 2), self.ship.beam * 0.5) * width
        top = deck + floors * self.floor
        self.model.box(middle, 0, length, wide, deck, top, self.metal, self.top,
                       bands=[(deck + self.floor * 0.45, deck + self.floor * 0.62, dark(self.metal, 0.16))])
        return top

    def low_bridge(self, share):
        """A small one, as on destroyers."""
        deck, wide = self.deck_at(share), self.ship.beam * 0.62
        x, long = self.x(share), max(self.ship.length * 0.055, 5)
        self.model.box(x, 0, long, wide, deck, deck + self.floor, self.metal, self.top)
        self.model.box(x - long * 0.08, 0, long * 0.76, wide * 0.95, deck + self.floor, deck + 2 * self.floor, self.metal, self.top,
                       bands=[(deck + 1.5 * self.floor, deck + 1.8 * self.floor, LINE)])
        self.model.box(x - long * 0.18, 0, long * 0.34, wide * 0.5, deck + 2 * self.floor, deck + 2.7 * self.floor, self.metal, self.top)
        return deck + 2.7 * self.floor

    def block_bridge(self, share):
        """A high square castle."""
        deck, wide = self.deck_at(share), self.ship.beam * 0.56
        x, long = self.x(share), self.ship.length * 0.062
        top = deck
        for floors, length, width in ((2, 1.25, 1.1), (2, 1, 1), (1.2, 0.9, 0.92)):
            self.model.box(x, 0, long * length, wide * width, top, top + floors * self.floor, self.metal, self.top,
                           bands=[(top + (floors - 0.5) * self.floor, top + (floors - 0.2) * self.floor, LINE)])
            top += floors * self.floor
        self.model.drum(x, 0, wide * 0.4, wide * 0.4, top, top + self.floor, self.metal, self.top)
        return top + self.floor

    def tower_bridge(self, share, round=False):
        """A slender tower with a range finder on its top."""
        deck, wide = self.deck_at(share), self.ship.beam * 0.5
        x, long = self.x(share), self.ship.length * 0.055
        make = self.model.drum if round else self.model.box
        self.model.box(x, 0, long * 1.5, wide * 1.15, deck, deck + 1.6 * self.floor, self.metal, self.top)
        top = deck + 1.6 * self.floor
        for floors, share_wide in ((2, 0.9), (1.7, 0.68), (1.2, 0.5)):
            make(x, 0, long * share_wide, wide * share_wide, top, top + floors * self.floor, self.metal, self.top,
                 bands=[(top + (floors - 0.45) * self.floor, top + (floors - 0.2) * self.floor, LINE)])
            top += floors * self.floor
        self.model.box(x, 0, long * 0.34, wide * 0.95, top, top + self.floor * 0.8, self.metal, self.top)
        return top + self.floor * 0.8

    def funnel(self, share, size=1.0):
        deck, rake = self.deck_at(share), self.ship.rake
        big = max(self.ship.beam * 0.19, 2.3) * size
        long = big * (1.55 if self.ship.beam > 14 else 1.3)
        high = self.floor * (3.4 if self.ship.beam > 13 else 2.9)
        self.model.drum(self.x(share), 0, long, big, deck, deck + high, self.metal, LINE, shift=(-rake * high, 0),
                        bands=[(deck + high * 0.86, deck + high, "#33322c")])

    def mast(self, share, high, tripod=False, bottom=None):
        """`high` counts decks."""
        deck = self.deck_at(share) if bottom is None else bottom
        x, top, rake = self.x(share), deck + high * self.floor * 0.78, self.ship.rake
        colour = dark(self.metal, 0.45)
        head = x - rake * (top - deck)
        self.model.line([(x, 0, deck), (head, 0, top)], colour, 0.3)
        if tripod:
            for y in (-1, 1):
                self.model.line([(x - high * 0.45, y * self.ship.beam * 0.16, deck), (head, 0, deck + (top - deck) * 0.72)], colour, 0.4)
            self.model.box(head, 0, self.ship.beam * 0.16, self.ship.beam * 0.2, deck + (top - deck) * 0.7, deck + (top - deck) * 0.8, self.metal,
                           self.top)
        yard = self.ship.beam * 0.16
        self.model.line([(head - yard * 0.5, 0, top * 0.88 + deck * 0.12), (head + yard * 0.5, 0, top * 0.88 + deck * 0.12)], colour, 0.15)

    def tubes(self, share):
        deck, x = self.deck_at(share), self.x(share)
        for y in (-1.1, -0.35, 0.35, 1.1):
            self.model.line([(x - 3.4, y, deck + 1.3), (x + 3.4, y, deck + 1.3)], dark(self.metal, 0.3 if y < 0 else 0.45), 0.62)
        self.model.drum(x, 0, 2.2, 2.6, deck, deck + 1.0, dark(self.metal, 0.25))

    def plane(self, share):
        """An aircraft on its catapult."""
        deck, x = self.deck_at(share) + self.floor * 0.5, self.x(share)
        self.model.box(x, 0, 15, 1.6, deck - self.floor * 0.5, deck, dark(self.metal, 0.35))
        colour = "#c9b36a" if self.paint.marks == "waterline" else "#8b9a90"
        self.model.box(x, 0, 8.5, 1.1, deck, deck + 1.2, colour, taper=(0.9, 0.8))
        self.model.box(x + 1.2, 0, 1.9, 11, deck + 1.2, deck + 1.6, colour)
        self.model.box(x - 3.8, 0, 1.2, 4, deck + 0.9, deck + 1.2, colour)

    def boats(self, share):
        deck, x = self.deck_at(share), self.x(share)
        for y in (-0.72, 0.72):
            self.model.drum(x, y * self.half(share), 7 if self.ship.beam > 12 else 5, 2, deck + self.floor * 0.5, deck + self.floor, "#e3dcc6",
                            "#a58d62")

    def ensign(self):
        """The flag at the stern."""
        import flags
        deck, flag = self.high, self.paint.flag
        if not flag:
            return
        high = max(self.floor * 2.7, 8.5 * self.fine)
        self.model.line([(0.8, 0, deck), (0.3, 0, deck + high)], "#4a3a22", 0.14)
        cloth = max(self.floor * 1.6, 7 * self.fine)

        def draw(pen):
            # Upright, so that it undoes the flattened deck.
            pen.translate(0.4, 0)
            pen.scale(-1, -1 / self.model.deep)
            pen.scale(cloth * 1.5 / flags.WIDTH, cloth / flags.HEIGHT)
            canvas = type("Cloth", (flags.Canvas,), {"__init__": lambda c: None})()
            canvas.pen, canvas.width, canvas.height = pen, flags.WIDTH, flags.HEIGHT
            pen.rectangle(0, 0, flags.WIDTH, flags.HEIGHT)
            pen.clip()
            (flags.FLAGS | flags.EARLIER)[flag](canvas)

        self.model.paint(deck + high, draw)
        self.model.reach.append((0.4 - cloth * 1.5, 0, deck + high))

    def submarine(self):
        """Low in the water: a round hull with a narrow deck on it."""
        model, paint, ship = self.model, self.paint, self.ship
        model.block(self.outline(0, 100), 0, self.high * 0.6, paint.hull, dark(paint.hull, 0.12), taper=(1, 0.72))
        deck = [(x, y * 0.42) for x, y in self.outline(4, 98)]
        model.block(deck, self.high * 0.6, self.high, paint.hull, paint.deck, bands=[(self.high * 0.68, self.high * 0.86, dark(paint.hull, 0.45))])
        wire = dark(paint.hull, 0.55)
        top = self.high + self.floor * 1.6
        model.line([(self.x(97), 0, self.high), (self.x(58), 0, top)], wire, 0.1)
        model.line([(self.x(3), 0, self.high), (self.x(44), 0, top)], wire, 0.1)

    def token_sail(self, at, number, raised, back, end):
        """The tower of a submarine, with its periscopes."""
        model, x, size = self.model, self.x(at), (number or 100) / 100
        long, wide, deck = 5.2 * size ** 0.5 + 1.2, 2.2, self.high
        top = deck + self.floor * 1.25
        model.drum(x - long * 0.55, 0, long * 1.1, wide * 1.25, deck, deck + self.floor * 0.6, self.metal, self.top)
        model.drum(x, 0, long, wide, deck, top, self.metal, dark(self.metal, 0.4), bands=[(top - self.floor * 0.22, top, light(self.metal, 0.2))])
        for shift, high in ((0.1, 1.3), (-0.15, 0.9)):
            model.line([(x + long * shift, 0, top), (x + long * shift, 0, top + self.floor * high)], dark(self.metal, 0.5), 0.25)
        gun = x - long * 0.85
        model.line([(gun, 0, deck + self.floor * 0.6), (gun, 0, deck + self.floor), (gun - 1.6, 0, deck + self.floor * 1.4)], dark(self.metal, 0.6), 0.25)

    def token_deck(self, at, number, raised, back, end):
        """A flight deck on its hangar."""
        ship, model, paint = self.ship, self.model, self.paint
        top = self.high + self.floor * 2.3
        start, stop = self.x(at), self.x(end)
        half = ship.beam * 0.5
        hangar = [(self.x(at + 3), -half * 0.9), (self.x(end - 9), -half * 0.9), (self.x(end - 3), -half * 0.6), (self.x(end - 3), half * 0.6),
                  (self.x(end - 9), half * 0.9), (self.x(at + 3), half * 0.9)]
        dazzle, lean = self.dazzle()
        model.block(hangar, self.high, top, self.metal, dazzle=dazzle, lean=lean,
                    bands=[(self.high + self.floor * 0.9, self.high + self.floor * 1.5, dark(self.metal, 0.35))])
        plate = [(start, -half * 0.8), (start + half, -half * 1.05), (stop - half * 1.6, -half * 1.05), (stop, -half * 0.62), (stop, half * 0.62),
                 (stop - half * 1.6, half * 1.05), (start + half, half * 1.05), (start, half * 0.8)]
        model.block(plate, top, top + 0.9, light(self.metal, 0.1), paint.deck)
        self.flight = top + 0.9

        def lines(pen):
            pen.set_source_rgba(0.96, 0.93, 0.85, 0.85)
            dash = ship.length * 0.035
            pen.set_line_width(0.9)
            pen.set_dash([dash, dash * 0.6])
            pen.move_to(start + half, 0)
            pen.line_to(stop - half * 0.4, 0)
            pen.stroke()
            pen.set_dash([])
            pen.set_source_rgba(0.1, 0.1, 0.08, 0.45)
            pen.set_line_width(0.5)
            for lift in (0.16, 0.52, 0.82):
                pen.rectangle(start + (stop - start) * lift, -half * 0.4, half * 0.95, half * 0.8)
                pen.stroke()

        model.paint(self.flight, lines)
        for i, place in enumerate((0.06, 0.11, 0.17, 0.23, 0.29)):
            self.parked(start + (stop - start) * place + 3, half * (0.5 if i % 2 else -0.15))

    def parked(self, x, y):
        colour, z = light("#6f7d6a", 0.15), self.flight
        self.model.box(x, y, 8.4, 1.2, z, z + 1.5, colour, taper=(0.95, 0.7))
        self.model.box(x + 1, y, 2, 10, z + 0.7, z + 1.1, colour)
        self.model.box(x - 3.6, y, 1.1, 3.8, z + 1, z + 1.3, colour)

    def token_isl(self, at, number, raised, back, end):
        """`number` is its height in decks."""
        model, ship, x = self.model, self.ship, self.x(at)
        y, z, long, wide = -ship.beam * 0.44, self.flight, ship.length * 0.03 + number * 2.6, ship.beam * 0.12 + 0.8
        floors = 1 + number * 0.3
        model.box(x, y, long, wide, z, z + floors * self.floor, self.metal, self.top,
                  bands=[(z + self.floor * 0.4, z + self.floor * 0.6, dark(self.metal, 0.2))])
        top = z + floors * self.floor
        model.box(x + long * 0.24, y, long * 0.36, wide * 1.1, top, top + self.floor, self.metal, self.top,
                  bands=[(top + self.floor * 0.5, top + self.floor * 0.8, LINE)])
        if number > 4:
            model.drum(x - long * 0.2, y, long * 0.34, wide * 0.95, top, top + self.floor * 2, self.metal, LINE, shift=(-self.floor * 0.2, 0),
                       bands=[(top + self.floor * 1.65, top + self.floor * 2, "#33322c")])
        model.line([(x + long * 0.1, y, top), (x + long * 0.1, y, top + self.floor * (1.6 + number * 0.35))], dark(self.metal, 0.45), 0.4)

    def build(self):
        if self.boat:
            self.submarine()
        else:
            self.hull()
            if "deck" not in self.ship.plan and self.paint.marks != "waterline":
                self.portholes()
        for kind, number, raised, way, start, end in TOKEN.findall(self.ship.plan):
            at, raised, number = float(start), len(raised), int(number or 0)
            back = way == "<" or not way and at < 50
            getattr(self, "token_" + (kind or "gun"))(at, number, raised, back, float(end or 0))
        if self.paint.marks == "italian":
            self.model.paint(self.deck_at(100) + self.floor * 0.36, self.stripes)
        self.ensign()
        return self.model

    def stripes(self, pen):
        """Red and white, so that their own aircraft know them."""
        start, end = self.x(90.5), self.x(99.5)
        pen.rectangle(start, -self.ship.beam, end - start, 2 * self.ship.beam)
        pen.clip()
        for x, y in self.outline(90.5, 100, 0.2):
            pen.line_to(x, y)
        pen.close_path()
        pen.clip()
        wide = (end - start) / 5
        for i in range(-3, 9):
            x = start + i * wide
            for a, b in ((x, x + self.ship.beam * 0.3),):
                pen.move_to(a, -self.ship.beam / 2)
                pen.line_to(a + wide, -self.ship.beam / 2)
                pen.line_to(b + wide, self.ship.beam / 2)
                pen.line_to(b, self.ship.beam / 2)
            pen.set_source_rgb(*((0.72, 0.21, 0.17) if i % 2 else (0.95, 0.93, 0.87)))
            pen.fill()

    # What the parts of a plan mean.

    def deck_gun(self, at, back):
        """An open one, as on submarines."""
        x, way, z = self.x(at), -1 if back else 1, self.high
        self.model.drum(x, 0, 1.5, 1.4, z, z + 1.0, dark(self.metal, 0.2), self.metal)
        self.model.line([(x - way * 0.9, 0, z + 1.2), (x + way * 4.6, 0, z + 1.6)], dark(self.metal, 0.6), 0.34)
        self.model.line([(x - way * 0.9, 0, z + 1.25), (x + way * 1.2, 0, z + 1.4)], dark(self.metal, 0.3), 0.7)

    def portholes(self):
        """A row of them, one deck below the main one."""
        count = round(self.ship.length / 4.5)
        for i in range(round(count * 0.12), round(count * 0.9)):
            share = 100 * i / count
            x, y = self.x(share), -self.half(share) * (1 + 0.06 * 0.62)
            self.model.line([(x, y, self.high * 0.62), (x + 0.4, y, self.high * 0.62)], dark(self.paint.hull, 0.5), 0.3)

    def token_gun(self, at, number, raised, back, end):
        if self.boat and number == 1:
            self.deck_gun(at, back)
            return
        self.turret(at, number, raised, back, self.ship.gun, shields=self.ship.shields)

    def token_s(self, at, number, raised, back, end):
        for side in (1, -1):
            self.turret(at, number or 1, raised, back, self.ship.second, side * self.half(at) * 0.74, self.ship.second < 4.5)

    def token_h(self, at, number, raised, back, end):
        self.house(at, end, raised + 1, (number or 62) / 100)

    def token_br(self, at, number, raised, back, end):
        kind = self.ship.bridge
        top = (self.tower_bridge(at, kind == "round") if kind in ("tower", "round") else getattr(self, kind + "_bridge")(at))
        if number:
            self.mast(at - 1.2, number, bottom=top)

    def token_f(self, at, number, raised, back, end):
        self.funnel(at, (number or 100) / 100)

    def token_m(self, at, number, raised, back, end):
        self.mast(at, number or 6)

    def token_t(self, at, number, raised, back, end):
        self.mast(at, number or 8, tripod=True)

    def token_tt(self, at, number, raised, back, end):
        self.tubes(at)

    def token_k(self, at, number, raised, back, end):
        self.plane(at)

    def token_b(self, at, number, raised, back, end):
        self.boats(at)
