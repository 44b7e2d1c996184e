"""Builds tanks and cars from their rows in vehicles.py."""

import math

import cairo

from canvas import dark, light, mix, rgb
from liveries import MARKS
from solid import LINE, Model
from vehicles import BIG, BOX, CAST, OVERLAP, PAIRS, ROUND, SLOPED

RUBBER, STEEL = "#2b2a26", "#4b4840"

# Body, a second and a third colour for patches, and the mark on the side.
PAINTS = {
    "grey": ("#6e7677", "", "", "german"), "yellow": ("#b79c63", "#6b7447", "", "german"), "ambush": ("#b79c63", "#5f6c41", "#7d4a34", "german"),
    "green": ("#6d7749", "", "", "german"), "soviet": ("#5f7044", "", "", "star"), "us": ("#686a44", "", "", "us_early"), "olive": ("#686a44", "", "", ""), "romanian": ("#6d7749", "", "", "romanian"),
    "finnish": ("#66724a", "#8d8a74", "#4d4436", "finnish"),
    "british": ("#6f6a46", "#4c4f3a", "", ""), "desert": ("#c3a974", "#7d7f6a", "", ""), "sand": ("#c0a56c", "#6c7748", "", "italian_tank"),
    "french": ("#7a8051", "#a98a55", "#5d4a36", "french"), "polish": ("#7d8055", "#8d7048", "#b6a36d", ""), "brown": ("#7c7050", "", "", ""),
    "hungarian": ("#6d7749", "#a8904f", "#7a5a3c", "hungarian"), "czech": ("#707b4e", "#8c7347", "", ""),
}


class Motor:
    def __init__(self, shape, paint, scale):
        self.shape, self.model = shape, Model(scale, lift=0.2)
        self.body, self.second, self.third, self.mark = PAINTS[paint]
        self.signs = []  # painted over the camouflage
        self.near, self.far = -shape.width / 2, shape.width / 2
        self.side, self.slope, self.roof = dark(self.body, 0.12), light(self.body, 0.12), light(self.body, 0.3)

    def disc(self, pen, x, z, radius, colour):
        pen.new_sub_path()
        pen.arc(x, z, radius, 0, 2 * math.pi)
        pen.set_source_rgb(*rgb(colour))
        pen.fill()

    def wheel(self, pen, x, z, radius, tyre=0.2, hub=None):
        self.disc(pen, x, z, radius, RUBBER)
        self.disc(pen, x, z, radius * (1 - tyre), hub or self.side)
        self.disc(pen, x, z, radius * 0.62, dark(self.side, 0.22))
        self.disc(pen, x, z, radius * 0.26, light(self.side, 0.2))

    def solid(self, profile, near=None, far=None, colour=None):
        colour = colour or self.body
        self.model.slope(profile, self.near if near is None else near, self.far if far is None else far, dark(colour, 0.12), light(colour, 0.12),
                         light(colour, 0.3))

    def sign(self, x, y, z, radius):
        if self.mark not in MARKS:
            return

        def draw(pen):
            pen.translate(x, z)
            pen.scale(radius, -radius)
            MARKS[self.mark](pen, 1)

        self.signs.append((y, draw))

    def barrel(self, x, y, z, length, thick, brake=False, colour=None):
        colour = colour or self.body
        end = x + length
        rise = length * 0.03
        for width, tone, lift in ((thick * 1.25, dark(colour, 0.55), 0), (thick * 0.6, light(colour, 0.08), thick * 0.22)):
            self.model.line([(x - 0.2, y, z + lift), (end, y, z + rise + lift)], tone, width)
        self.model.line([(x - 0.1, y, z), (x + length * 0.18, y, z + rise * 0.2)], dark(colour, 0.3), thick * 1.9)
        if brake:
            self.model.line([(end - 0.05, y, z + rise), (end + 0.22, y, z + rise)], dark(colour, 0.5), thick * 2)

    def turret(self, bottom):
        tank = self.shape
        at, length, width, height = tank.turret
        x, top = at * tank.length, bottom + height
        a, b = length / 2, width / 2
        roof = dark(self.body, 0.6) if tank.open_top else self.roof
        model, grow = self.model, {ROUND: (0.96, 0.96), BOX: (0.95, 0.92), CAST: (0.72, 0.7), SLOPED: (0.8, 0.76)}[tank.shape]
        if tank.shape == CAST and not tank.open_top:  # rounded: steep below, flat above
            edge = bottom + height * 0.6
            model.drum(x, 0, length, width, bottom, edge, self.body, roof, taper=(0.93, 0.93), edge=False)
            model.drum(x, 0, length * 0.93, width * 0.93, edge, top, self.body, roof, taper=(0.72, 0.72))
        elif tank.shape in (ROUND, CAST):
            model.drum(x, 0, length, width, bottom, top, self.body, roof, taper=grow)
        else:
            cut = 0.55 if tank.shape == SLOPED else 0.9
            model.block([(x - a, -b * 0.8), (x - a * cut, -b), (x + a * cut, -b), (x + a, -b * 0.6), (x + a, b * 0.6), (x + a * cut, b), (x - a * cut, b), (x - a, b * 0.8)],
                        bottom, top, self.side, roof, taper=grow)
        if tank.cupola:
            model.drum(x - a * 0.3, b * 0.1, 0.72, 0.72, top, top + tank.cupola * 0.55, dark(self.body, 0.1), light(self.body, 0.2))
        length, thick = tank.gun
        if length:
            front = x + a * (0.9 if tank.shape in (ROUND, CAST) else 1) * (1 + grow[0]) / 2
            middle = bottom + height * 0.5
            if getattr(tank, "twin", False):
                for y in (-0.2, 0.2):
                    self.barrel(front, y, middle, length, thick)
            else:
                self.barrel(front, 0, middle, length, thick, getattr(tank, "brake", False))
        return x, top


class TankBuilder(Motor):
    def tracks(self, pen):
        tank = self.shape
        length, high = tank.length, tank.track
        radius = high * 0.36
        line = [(radius * 1.05, high - radius), (length - radius * 1.05, high - radius)]
        first, last = length * 0.17, length * 0.83
        pen.new_path()
        pen.arc(*line[0], radius, math.radians(90), math.radians(235))
        pen.line_to(first, 0)
        pen.line_to(last, 0)
        pen.arc(*line[1], radius, math.radians(-55), math.radians(90))
        pen.close_path()
        pen.set_source_rgb(*rgb("#1f1e1a"))
        pen.fill_preserve()
        pen.set_source_rgb(*rgb(STEEL))
        pen.set_line_width(0.13)
        pen.stroke_preserve()
        pen.set_dash([0.07, 0.09])
        pen.set_source_rgb(*rgb("#8a8474"))
        pen.set_line_width(0.05)
        pen.stroke()
        pen.set_dash([])
        for x, z in line:
            self.wheel(pen, x, z, radius * 0.82, 0.12)
        count, style = tank.wheels, tank.suspension
        room = last - first
        size = {BIG: room / (count - 1) * 0.49, OVERLAP: high * 0.42, PAIRS: room / (count - 1) * 0.46}.get(style, room / (count - 1) * 0.44)
        size = min(size, high * 0.46)
        if style != BIG and style != OVERLAP:
            for i in range(3):
                self.wheel(pen, length * (0.32 + 0.18 * i), high - 0.14, 0.11, 0.3)
        order = list(range(1, count, 2)) + list(range(0, count, 2)) if style == OVERLAP else range(count)
        for i in order:
            x = first + room * i / (count - 1)
            self.wheel(pen, x, size + 0.03, size, 0.2 if style != OVERLAP else 0.12)
        if style == PAIRS:
            for i in range(0, count - 1, 2):
                x = first + room * (i + 0.5) / (count - 1)
                pen.move_to(x - 0.16, size + 0.05)
                pen.line_to(x, size * 2 + 0.18)
                pen.line_to(x + 0.16, size + 0.05)
                pen.set_source_rgb(*rgb(self.side))
                pen.fill()

    def round_tracks(self, pen):
        """Tracks that run around the whole hull."""
        tank = self.shape
        for x, z in self.profile:
            pen.line_to(x, max(z - 0.12, 0.12))
        pen.line_to(tank.length * 0.8, 0.1)
        pen.line_to(tank.length * 0.2, 0.1)
        pen.close_path()
        pen.set_line_join(cairo.LINE_JOIN_ROUND)
        pen.set_source_rgb(*rgb(self.side))
        pen.fill_preserve()
        pen.set_source_rgb(*rgb(STEEL))
        pen.set_line_width(0.26)
        pen.stroke_preserve()
        pen.set_dash([0.09, 0.1])
        pen.set_source_rgb(*rgb("#8a8474"))
        pen.set_line_width(0.1)
        pen.stroke()
        pen.set_dash([])
        for i in range(tank.wheels):
            x = tank.length * (0.2 + 0.6 * i / max(tank.wheels - 1, 1))
            self.wheel(pen, x, 0.3, min(tank.length * 0.28 / tank.wheels, 0.3), 0.2)
        pen.move_to(tank.length * 0.18, 0.62)
        pen.line_to(tank.length * 0.82, 0.62)
        pen.set_source_rgb(*rgb(dark(self.side, 0.35)))
        pen.set_line_width(0.05)
        pen.stroke()

    def build(self):
        tank, model = self.shape, self.model
        self.profile = profile = [(x * tank.length, z) for x, z in tank.hull]
        high = max(z for _, z in profile)
        belly = 0.5 if tank.rhomboid else tank.track
        model.slope([(tank.length * 0.12, 0.25), (tank.length * 0.88, 0.25), (tank.length * 0.97, belly), (tank.length * 0.03, belly)],
                    self.near + 0.1, self.far, "#1f1e1a", dark(self.body, 0.35))
        if tank.rhomboid:
            self.solid(profile, self.near + 0.45, self.far - 0.45)
            model.slope([(x, z - 0.05) for x, z in profile], self.far - 0.45, self.far, STEEL, STEEL, STEEL)
            model.slope([(x, z - 0.05) for x, z in profile], self.near, self.near + 0.45, STEEL, STEEL, STEEL)
            model.face(self.near, high + 0.01, self.round_tracks)
        else:
            model.face(self.near, tank.track, self.tracks)
            model.slope([(0, tank.track - 0.02), (0, tank.track + 0.08), (tank.length, tank.track + 0.08), (tank.length, tank.track - 0.02)],
                        self.near, self.far, self.side, self.slope, self.roof)
            self.solid(profile, self.near + 0.12, self.far - 0.12)
            self.fittings(high)
        if tank.skirts:
            plate = [(tank.length * x, z) for x, z in ((0.03, tank.track * 0.5), (0.03, tank.track * 1.35), (0.9, tank.track * 1.35), (0.96, tank.track * 0.5))]
            model.slope(plate, self.near - 0.18, self.near - 0.1, self.side, self.slope, self.roof)
            self.model.face(self.near - 0.18, tank.track * 1.36, self.seams)
        if tank.sponson and tank.rhomboid:
            model.face(self.near - 0.6, high + 0.02, self.sponson)
        elif tank.sponson:
            at, z, length = tank.sponson
            x = at * tank.length
            model.drum(x, self.near + 0.2, 1.3, 1.0, z - 0.4, z + 0.45, self.body, self.roof, taper=(0.85, 0.85))
            self.barrel(x + 0.45, self.near, z, length, 0.16)
        if tank.hull_gun:
            at, z, length, thick = tank.hull_gun
            self.barrel(at * tank.length, -0.1, z, length, thick, tank.brake and not tank.gun[0] or tank.brake and not tank.turret)
        if tank.turret:
            x, top = self.turret(high)
            self.sign(x - 0.15, -tank.turret[2] / 2, high + tank.turret[3] * 0.45, 0.2)
        else:
            self.sign(tank.length * 0.4, self.near + 0.12, tank.track + (high - tank.track) * 0.55, 0.2)
        return model

    def sponson(self, pen):
        """A box with a gun that juts out over the track."""
        at, z, length = self.shape.sponson
        x = at * self.shape.length
        for points, colour in (([(-0.9, -0.5), (-0.9, 0.45), (0.6, 0.45), (0.85, 0.2), (0.85, -0.5)], self.side),
                               ([(-0.9, 0.45), (-0.75, 0.7), (0.5, 0.7), (0.6, 0.45)], self.roof), ([(0.6, 0.45), (0.5, 0.7), (0.85, 0.2)], self.slope)):
            for px, pz in points:
                pen.line_to(x + px, z + pz)
            pen.close_path()
            pen.set_source_rgb(*rgb(colour))
            pen.fill_preserve()
            pen.set_source_rgba(*rgb(LINE), 0.6)
            pen.set_line_width(0.04)
            pen.stroke()
        for width, colour in ((0.24, dark(self.body, 0.6)), (0.1, light(self.body, 0.15))):
            pen.move_to(x + 0.75, z - 0.05)
            pen.line_to(x + 0.75 + length, z)
            pen.set_source_rgb(*rgb(colour))
            pen.set_line_width(width)
            pen.stroke()

    def fittings(self, high):
        """What hangs on a hull: slits, tools, a box, and the grilles over the engine."""
        tank, model, length = self.shape, self.model, self.shape.length
        flat = [x for x, z in self.profile if z > high - 0.06]
        start, stop = min(flat), max(flat)
        ink = dark(self.side, 0.55)

        def side(pen):
            pen.set_source_rgb(*rgb(ink))
            pen.rectangle(stop - 0.45, high - 0.3, 0.3, 0.07)
            pen.fill()
            pen.set_line_width(0.045)
            pen.move_to(start + 0.35, high - 0.16)
            pen.line_to(start + 1.15, high - 0.16)
            pen.set_source_rgb(*rgb("#8a6a42"))
            pen.stroke()
            pen.rectangle(start + 1.15, high - 0.21, 0.2, 0.1)
            pen.set_source_rgb(*rgb(ink))
            pen.fill()
            pen.set_source_rgba(*rgb(LINE), 0.35)
            pen.set_line_width(0.03)
            pen.move_to(start + (stop - start) * 0.52, high - 0.02)
            pen.line_to(start + (stop - start) * 0.52, tank.track + 0.1)
            pen.stroke()

        def grille(pen):
            rear = start + 0.15
            room = (tank.turret[0] * length - tank.turret[1] / 2 - rear if tank.turret else (stop - start) * 0.4) - 0.2
            pen.set_source_rgba(*rgb(LINE), 0.5)
            pen.set_line_width(0.055)
            for i in range(max(int(room / 0.17), 0)):
                pen.move_to(rear + i * 0.17, self.near + 0.55)
                pen.line_to(rear + i * 0.17, self.far - 0.55)
                pen.stroke()

        model.face(self.near + 0.12, high - 0.02, side)
        model.paint(high, grille)
        if not tank.skirts and length > 4.4:
            box = dark(self.body, 0.04)
            model.box(length * 0.12, self.near + 0.25, length * 0.12, 0.4, tank.track + 0.08, tank.track + 0.38, dark(box, 0.1), light(box, 0.2))

    def seams(self, pen):
        for i in range(1, 6):
            x = self.shape.length * (0.03 + 0.15 * i)
            pen.move_to(x, self.shape.track * 0.5)
            pen.line_to(x, self.shape.track * 1.35)
            pen.set_source_rgb(*rgb(dark(self.side, 0.4)))
            pen.set_line_width(0.035)
            pen.stroke()


class CarBuilder(Motor):
    def build(self):
        car, model = self.shape, self.model
        at = lambda profile: [(x * car.length, z) for x, z in profile]
        model.slope(at(((0.04, 0.5), (0.04, 0.9), (0.97, 0.9), (0.97, 0.5))), self.near + 0.25, self.far - 0.25, "#24231e", "#24231e", "#24231e")
        for share in car.wheels:
            model.face(self.far - 0.3, car.radius * 2, lambda pen, x=share * car.length: self.disc(pen, x, car.radius, car.radius, RUBBER))
            model.face(self.near, car.radius * 2, lambda pen, x=share * car.length: self.wheel(pen, x, car.radius, car.radius, 0.32))
        hull = at(car.hull)
        self.solid(hull)
        high = max(z for _, z in hull)
        if car.cab:
            self.cab(at(car.cab))
        if car.load == "canvas":
            self.canvas_roof(high)
        if car.load == "rockets":
            self.rockets(high)
        for share in car.wheels:
            model.face(self.near - 0.01, car.radius * 2 + 0.12, lambda pen, x=share * car.length: self.mudguard(pen, x))
        if car.turret:
            car.open_top, car.cupola = False, 0
            x, _ = self.turret(high)
            self.sign(x, -car.turret[2] / 2, high + car.turret[3] * 0.45, 0.18)
        return model

    def mudguard(self, pen, x):
        radius = self.shape.radius
        self.wheel(pen, x, radius, radius, 0.32)
        pen.new_sub_path()
        pen.arc(x, radius, radius * 1.13, math.radians(15), math.radians(165))
        pen.set_source_rgb(*rgb(dark(self.body, 0.25)))
        pen.set_line_width(0.09)
        pen.stroke()

    def cab(self, profile):
        self.solid(profile, self.near + 0.1, self.far - 0.1)
        left, top = profile[1]
        right = profile[2][0]

        def window(pen):
            pen.rectangle(left + (right - left) * 0.3, top - 0.62, (right - left) * 0.6, 0.42)
            pen.set_source_rgb(*rgb("#5d7580"))
            pen.fill_preserve()
            pen.set_source_rgb(*rgb(LINE))
            pen.set_line_width(0.04)
            pen.stroke()
            pen.rectangle(left + (right - left) * 0.22, profile[0][1] + 0.15, (right - left) * 0.74, top - profile[0][1] - 0.3)
            pen.set_source_rgba(*rgb(LINE), 0.5)
            pen.stroke()

        self.model.face(self.near + 0.1, top - 0.1, window)

    def canvas_roof(self, bottom):
        car = self.shape
        end = car.hull[2][0] * car.length
        cloth = mix(self.body, "#a89a70", 0.55)
        self.solid([(0.05, bottom), (0.05, bottom + 0.5), (end - 0.08, bottom + 0.5), (end - 0.08, bottom)], self.near, self.far, self.body)
        top = bottom + 1.45
        self.model.slope([(0.08, bottom + 0.5), (0.05, top - 0.1), (0.2, top), (end - 0.25, top), (end - 0.1, top - 0.1), (end - 0.12, bottom + 0.5)], self.near + 0.04,
                         self.far - 0.04, dark(cloth, 0.08), light(cloth, 0.1), light(cloth, 0.25))

        def folds(pen):
            for i in range(1, 5):
                x = end * i / 5
                pen.move_to(x, bottom + 0.55)
                pen.curve_to(x + 0.04, bottom + 0.9, x - 0.04, top - 0.3, x, top - 0.02)
                pen.set_source_rgba(*rgb(LINE), 0.4)
                pen.set_line_width(0.05)
                pen.stroke()

        self.model.face(self.near + 0.04, top - 0.01, folds)
        self.sign(end * 0.5, self.near + 0.03, bottom + 0.95, 0.26)

    def rockets(self, bottom):
        end = self.shape.hull[2][0] * self.shape.length
        for i in range(6):
            y = self.near + 0.25 + i * (self.shape.width - 0.5) / 5
            start, stop = (0.1, y, bottom + 0.35), (end + 0.7, y, bottom + 1.75)
            self.model.line([start, stop], dark(self.body, 0.45), 0.1)
            self.model.line([(x + 0.1, y, z + 0.16) for x, y, z in (start, stop)], "#59654c" if i % 2 else "#8d967a", 0.15)
            self.model.line([(stop[0] + 0.05, y, stop[2] + 0.15), (stop[0] + 0.4, y, stop[2] + 0.29)], "#a9a48f", 0.14)
        self.model.line([(end * 0.5, self.near + 0.3, bottom), (end * 0.5, self.near + 0.3, bottom + 1.0)], dark(self.body, 0.4), 0.12)
