"""Draws one aircraft from above. The pen counts metres: x from the middle to the right, y from the nose backwards.

The light falls straight from above, so that the picture may be turned on the screen.
"""

import math

import cairo

import planes as p

SHADE, SHINE, LINE = (0.08, 0.08, 0.06), (1, 0.97, 0.87), (0.11, 0.11, 0.09)
GLASS = ((0.36, 0.46, 0.50), (0.70, 0.80, 0.82))


def smooth(pen, points):
    """A closed curve through the points."""
    count = len(points)
    pen.move_to(*points[0])
    for i in range(count):
        before, start, end, after = (points[(i + step) % count] for step in (-1, 0, 1, 2))
        pen.curve_to(start[0] + (end[0] - before[0]) / 6, start[1] + (end[1] - before[1]) / 6,
                     end[0] - (after[0] - start[0]) / 6, end[1] - (after[1] - start[1]) / 6, *end)
    pen.close_path()


def body_path(pen, profile, width, x=0, top=0, length=1, squeeze=1):
    """From pairs: how far along, and the share of the width there."""
    right = [(x + width / 2 * share * squeeze, top + length * at) for at, share in profile]
    left = [(2 * x - px, py) for px, py in reversed(right)]
    smooth(pen, right + left)


# How wide a fuselage is along its length.
BODIES = {
    p.INLINE: ((0, 0.10), (0.025, 0.34), (0.08, 0.62), (0.2, 0.86), (0.38, 1), (0.55, 0.88), (0.75, 0.52), (0.93, 0.2), (1, 0.04)),
    p.RADIAL: ((0.02, 0.8), (0.028, 0.97), (0.05, 1.06), (0.12, 1.1), (0.2, 1.06), (0.24, 0.94), (0.4, 0.88), (0.56, 0.76), (0.75, 0.47), (0.93, 0.2), (1, 0.04)),
    p.GLASS: ((0, 0.2), (0.012, 0.5), (0.05, 0.8), (0.12, 0.96), (0.3, 1), (0.5, 0.95), (0.7, 0.7), (0.9, 0.34), (1, 0.08)),
    p.SOLID: ((0, 0.12), (0.02, 0.36), (0.07, 0.62), (0.16, 0.86), (0.32, 1), (0.5, 0.95), (0.72, 0.62), (0.92, 0.24), (1, 0.05)),
    p.JET: ((0, 0.55), (0.015, 0.72), (0.08, 0.86), (0.3, 1), (0.5, 0.94), (0.75, 0.6), (0.93, 0.28), (1, 0.1)),
}
SHORT_BODY = ((0, 0.3), (0.03, 0.62), (0.15, 0.95), (0.4, 1), (0.7, 0.85), (0.93, 0.4), (1, 0.15))
BOAT = ((0, 0.16), (0.02, 0.48), (0.08, 0.82), (0.2, 1), (0.42, 0.96), (0.6, 0.62), (0.8, 0.34), (1, 0.08))
NACELLES = {
    p.INLINE: ((0, 0.2), (0.06, 0.52), (0.2, 0.86), (0.45, 1), (0.75, 0.75), (1, 0.1)),
    p.RADIAL: ((0, 0.72), (0.04, 0.95), (0.2, 1), (0.5, 0.9), (0.8, 0.62), (1, 0.08)),
    p.JET: ((0, 0.66), (0.05, 0.84), (0.3, 1), (0.7, 0.86), (1, 0.5)),
}
FLOAT = ((0, 0.15), (0.06, 0.7), (0.25, 1), (0.55, 0.95), (0.8, 0.6), (1, 0.1))


def wing_path(pen, span, at, root, tip, back, kind, kink=(), cut=0):
    """Both halves in one go."""
    half = span / 2
    if kind == p.ELLIPSE:
        steps = [math.sin(math.pi / 2 * i / 14) for i in range(15)]
        chords = [root * max(math.sqrt(1 - s * s), 0.02) for s in steps]
        # The front edge is the straighter one.
        right = [(half * s, at + back * s + 0.34 * (root - c)) for s, c in zip(steps, chords)]
        right += [(half * s, at + back * s + 0.34 * (root - c) + c) for s, c in reversed(list(zip(steps, chords)))]
        pen.move_to(*right[0])
        for point in right[1:] + [(-x, y) for x, y in reversed(right)]:
            pen.line_to(*point)
        pen.close_path()
        return
    front = [(0, at)] + ([(kink[0], at + kink[1])] if kink else [])
    rear = [(0, at + root)] + ([(kink[0], at + kink[1] + kink[2])] if kink else [])
    end = front[-1][0], rear[-1][1] - front[-1][1], front[-1][1]
    radius = {p.ROUND: 0.55, p.SQUARE: 0.12, p.POINT: 0.95}[kind] * min(tip * 1.1, half * 0.25)
    share = (half - radius - end[0]) / (half - end[0])
    start = end[2] + (at + back - end[2]) * share
    stop = rear[-1][1] + (at + back + tip - rear[-1][1]) * share
    middle = at + back + tip * (0.42 if kind != p.POINT else 0.6)
    soft = 0.3 if kind != p.POINT else 0.8
    right = front + [(half - radius, start)]
    pen.move_to(0, at + cut)
    if cut:
        pen.curve_to(root * 0.35, at + cut, root * 0.35, at, root * 0.6, at)
    for point in right[1:]:
        pen.line_to(*point)
    pen.curve_to(half - radius * soft, start + (at + back - start), half, at + back + tip * 0.12, half, middle)
    pen.curve_to(half, at + back + tip * 0.9, half - radius * soft, at + back + tip, half - radius, stop)
    for point in reversed(rear):
        pen.line_to(*point)
    for point in [(-x, y) for x, y in rear[1:]] + [(radius - half, stop)]:
        pen.line_to(*point)
    pen.curve_to(radius * soft - half, at + back + tip, -half, at + back + tip * 0.9, -half, middle)
    pen.curve_to(-half, at + back + tip * 0.12, radius * soft - half, at + back, radius - half, start)
    for point in reversed([(-x, y) for x, y in front[1:]]):
        pen.line_to(*point)
    if cut:
        pen.line_to(-root * 0.6, at)
        pen.curve_to(-root * 0.35, at, -root * 0.35, at + cut, 0, at + cut)
    pen.close_path()


class Airframe:
    def __init__(self, pen, plane, livery, line):
        """`line` is the width of a fine line, in metres."""
        self.pen, self.plane, self.livery, self.line = pen, plane, livery, line

    def paint(self, path, rim=True):
        """Fills the path with the livery's colours."""
        pen = self.pen
        pen.save()
        path()
        pen.clip()
        self.livery.paint(pen, self.plane)
        pen.restore()
        if rim:
            path()
            self.stroke(LINE, 0.85, 1)

    def stroke(self, colour, alpha, width):
        self.pen.set_source_rgba(*colour, alpha)
        self.pen.set_line_width(self.line * width)
        self.pen.stroke()

    def tone(self, path, colour, alpha):
        self.pen.save()
        path()
        self.pen.clip()
        self.pen.set_source_rgba(*colour, alpha)
        self.pen.paint()
        self.pen.restore()

    def tube(self, profile, width, x=0, top=0, length=1, only=None):
        """A round body: dark at its edges, light along its ridge."""
        pen = self.pen
        path = lambda squeeze=1: body_path(pen, profile, width, x, top, length, squeeze)
        self.paint(path, rim=False)
        pen.save()
        path()
        pen.clip()
        pen.set_source_rgba(*SHADE, 0.42)
        pen.paint()
        pen.restore()
        pen.save()
        path(0.7)
        pen.clip()
        self.livery.paint(pen, self.plane)
        pen.restore()
        self.tone(lambda: path(0.3), SHINE, 0.30)
        path()
        self.stroke(LINE, 0.9, 1)

    def surface(self, span, at, root, tip, back, kind, kink=(), cut=0, flap=0.26, ribs=True):
        """A wing: its front edge catches the light, its flaps lie in the shade."""
        pen = self.pen
        path = lambda: wing_path(pen, span, at, root, tip, back, kind, kink, cut)
        self.paint(path, rim=False)
        pen.save()
        path()
        pen.clip()
        pen.translate(0, root * 0.13)
        path()
        pen.rectangle(-50, -50, 100, 100)
        pen.set_fill_rule(cairo.FILL_RULE_EVEN_ODD)
        pen.set_source_rgba(*SHINE, 0.34)
        pen.fill()
        pen.translate(0, -root * (0.13 + flap))
        path()
        pen.rectangle(-50, -50, 100, 100)
        pen.set_source_rgba(*SHADE, 0.24)
        pen.fill()
        pen.set_fill_rule(cairo.FILL_RULE_WINDING)
        if ribs:
            path()
            self.stroke(LINE, 0.35, 0.7)
        pen.restore()
        path()
        self.stroke(LINE, 0.9, 1)

    def glass(self, start, end, width):
        pen = self.pen
        path = lambda squeeze=1: body_path(pen, ((0, 0.45), (0.12, 0.85), (0.4, 1), (0.75, 0.85), (1, 0.25)), width, 0, start,
                                           end - start, squeeze)
        path()
        pen.set_source_rgb(*GLASS[0])
        pen.fill()
        self.tone(lambda: path(0.5), GLASS[1], 0.9)
        pen.save()
        path()
        pen.clip()
        panes = max(round((end - start) / 0.75), 2)
        for i in range(1, panes):
            y = start + (end - start) * i / panes
            pen.move_to(-width, y)
            pen.line_to(width, y)
            self.stroke(LINE, 0.7, 0.7)
        pen.restore()
        path()
        self.stroke(LINE, 0.9, 0.8)

    def opening(self, x, y, radius):
        """The open front of a cowling, where the cylinders are."""
        self.pen.save()
        self.pen.translate(x, y)
        self.pen.scale(radius, max(radius * 0.3, self.line * 1.2))
        self.pen.arc(0, 0, 1, 0, 2 * math.pi)
        self.pen.restore()
        self.pen.set_source_rgba(*LINE, 0.85)
        self.pen.fill()

    def propeller(self, x, y, width):
        """Turning, seen from above: a thin grey veil, and the spinner."""
        pen = self.pen
        pen.save()
        pen.translate(x, y)
        pen.scale(width / 2, max(width * 0.035, self.line * 1.1))
        pen.arc(0, 0, 1, 0, 2 * math.pi)
        pen.restore()
        pen.set_source_rgba(0.15, 0.15, 0.13, 0.62)
        pen.fill()
        pen.arc(x, y, max(width * 0.07, self.line * 1.4), 0, 2 * math.pi)
        pen.set_source_rgb(*self.livery.spinner)
        pen.fill()

    def engine(self, x, over_wing):
        plane = self.plane
        at, root, tip, back = plane.wing
        share = min(abs(x) / (plane.span / 2), 1)
        front = at + (plane.kink[1] if plane.kink and abs(x) <= plane.kink[0] + 0.5 else back * share) - plane.reach
        chord = root + (tip - root) * share
        length = plane.reach + chord * (1 if plane.engine != p.INLINE else 0.9) + plane.engine_tail
        self.tube(NACELLES[plane.engine], plane.engine_size, x, front, length)
        if plane.engine == p.RADIAL:
            self.opening(x, front + 0.02, plane.engine_size * 0.38)
            ring = front + plane.engine_size * 0.75
            self.pen.move_to(x - plane.engine_size * 0.46, ring)
            self.pen.line_to(x + plane.engine_size * 0.46, ring)
            self.stroke(LINE, 0.6, 0.8)
        if plane.engine == p.JET:
            self.pen.save()
            self.pen.translate(x, front + 0.05)
            self.pen.scale(plane.engine_size * 0.34, plane.engine_size * 0.13)
            self.pen.arc(0, 0, 1, 0, 2 * math.pi)
            self.pen.restore()
            self.pen.set_source_rgb(*LINE)
            self.pen.fill()
        elif plane.prop or plane.boat:
            self.propeller(x, front, plane.prop or 3)

    def draw(self):
        plane, pen = self.plane, self.pen
        at, root, tip, back = plane.wing
        if plane.floats:
            apart, length, start = plane.floats
            for x in sorted({-apart, apart}):
                self.tube(FLOAT, 0.95 if apart else 1.05, x, start, length)
        if plane.gear:
            for x in (-plane.gear, plane.gear):
                front = at + (plane.kink[1] if plane.kink else 0) - 0.42
                self.tube(((0, 0.5), (0.2, 1), (0.7, 0.9), (1, 0.3)), 0.42, x, front, 1.5)
        if plane.lower:
            span, chord, step = plane.lower
            self.surface(span, at + step, chord, chord * 0.95, 0, plane.tip)
            self.tone(lambda: wing_path(pen, span, at + step, chord, chord * 0.95, 0, plane.tip), SHADE, 0.3)
            for x in (-span * 0.33, span * 0.33):
                pen.move_to(x, at + root * 0.8)
                pen.line_to(x * 0.97, at + step + chord * 0.92)
                self.stroke(SHINE, 0.85, 1.2)
        if not plane.high:
            self.wing()
        self.tailplane()
        for x in sorted({-plane.booms[0], plane.booms[0]}) if plane.booms else ():
            if plane.pusher:
                pen.move_to(x, plane.booms[1])
                pen.line_to(x * 0.35, plane.length - 0.5)
                self.stroke(LINE, 1, 2.2)
            else:
                self.tube(BODIES[p.SOLID], 0.95, x, plane.booms[1], plane.length - plane.booms[1])
        if plane.high:
            self.fuselage()
            for x in plane.engines:
                if not plane.boat:
                    self.engine(x, False)
            self.wing()
            if plane.boat:
                for x in plane.engines:
                    self.engine(x, True)
        else:
            for x in plane.engines:
                self.engine(x, True) if abs(x) > 0.1 else None
            self.fuselage()
            for x in plane.engines:
                if abs(x) < 0.1:
                    self.engine(x, True)
        self.livery.mark(self)
        if plane.rotor:
            self.rotor()

    def wing(self):
        plane = self.plane
        self.surface(plane.span, *plane.wing, plane.tip, plane.kink, plane.cut)
        if not plane.high:
            self.pen.save()
            wing_path(self.pen, plane.span, *plane.wing, plane.tip, plane.kink)
            self.pen.clip()
            self.tone(lambda: body_path(self.pen, BODIES[plane.nose], plane.body * 1.1 + self.line * 5, 0, 0, plane.length), SHADE, 0.3)
            self.pen.restore()

    def fuselage(self):
        plane = self.plane
        length = plane.length
        if plane.booms:
            length = plane.wing[0] + plane.wing[1] * (1.0 if plane.pusher else 1.25)
        profile = BOAT if plane.boat and not plane.booms else SHORT_BODY if plane.booms else BODIES[plane.nose]
        self.tube(profile, plane.body, 0, 0, length)
        pen = self.pen
        if plane.nose == p.RADIAL:
            self.opening(0, length * 0.028, plane.body * 0.42)
            for share in (0.62,):
                y = plane.body * share + length * 0.03
                pen.move_to(-plane.body * 0.46, y)
                pen.line_to(plane.body * 0.46, y)
                self.stroke(LINE, 0.55, 0.8)
        glass = plane.canopy
        for start, end in zip(glass[::2], glass[1::2]):
            nose = start < 0.3
            self.glass(start, end, plane.body * (0.78 if nose else 0.62))
        for y in plane.turrets:
            radius = min(max(plane.body * 0.28, 0.42), 0.62)
            pen.arc(0, y, radius, 0, 2 * math.pi)
            pen.set_source_rgb(*GLASS[0])
            pen.fill()
            pen.arc(0, y, radius * 0.5, 0, 2 * math.pi)
            pen.set_source_rgb(*GLASS[1])
            pen.fill()
            pen.arc(0, y, radius, 0, 2 * math.pi)
            self.stroke(LINE, 0.9, 0.8)
            for x in (-0.14, 0.14):
                pen.move_to(x, y)
                pen.line_to(x, y + (1.5 if y > 2 else -1.2))
                self.stroke(LINE, 1, 0.9)
        if not plane.engines or plane.nose in (p.RADIAL, p.INLINE):
            if plane.prop:
                self.propeller(0, length + 0.05 if plane.pusher else 0.02, plane.prop)
                if plane.pusher and plane.nose == p.INLINE:
                    self.propeller(0, 0.02, plane.prop)

    def tailplane(self):
        plane, pen = self.plane, self.pen
        span, chord = plane.tail
        if not span:
            pass
        elif plane.booms and not plane.pusher:
            self.surface(span, plane.length - chord * 1.15, chord, chord * 0.9, 0, p.SQUARE, flap=0.4)
        else:
            self.surface(span, plane.length - chord * 1.25, chord, chord * 0.55, chord * 0.28, plane.tip, flap=0.4)
        if plane.fins:
            for x in (-plane.fins, plane.fins):
                self.tube(((0, 0.2), (0.25, 1), (0.6, 0.9), (1, 0.15)), max(0.26, self.line * 3), x, plane.length - chord * 1.45, chord * 1.6)

    def fin(self):
        """The single fin, a sharp ridge. It comes last, over the markings."""
        plane, pen = self.plane, self.pen
        if plane.fins or plane.booms:
            return
        start = plane.length * (1 - plane.fin)
        thick = max(0.2, self.line * 2.6)
        pen.move_to(0, start)
        pen.line_to(thick / 2, plane.length - 0.5)
        pen.line_to(0, plane.length + 0.1)
        pen.line_to(-thick / 2, plane.length - 0.5)
        pen.close_path()
        pen.set_source_rgb(*(self.livery.fin or SHINE))
        pen.fill_preserve()
        self.stroke(LINE, 0.9, 0.8)

    def rotor(self):
        pen, plane = self.pen, self.plane
        pen.arc(0, 5.2, plane.rotor / 2, 0, 2 * math.pi)
        pen.set_source_rgba(0.2, 0.2, 0.18, 0.16)
        pen.fill()
        pen.save()
        pen.translate(0, 5.2)
        pen.rotate(0.5)
        pen.rectangle(-plane.rotor / 2, -0.3, plane.rotor, 0.6)
        pen.restore()
        pen.set_source_rgb(0.2, 0.2, 0.18)
        pen.fill()
