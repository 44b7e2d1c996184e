"""Draws models that are built of upright blocks, seen from abeam and a little from above.

Lengths are metres: x to the right, y away from the viewer, z up. The model is drawn in thin layers from the bottom to
the top, since a higher point can hide a lower one but never the other way round. The light falls from above, so that
the picture may be mirrored.
"""

import math

import cairo

from canvas import FINER, Canvas, dark, light, mix, rgb

LINE = "#1c1b16"


class Block:
    """A column over an outline. Its top may be shifted and have another size. `bands` are painted around its side: from
    and to which height, and the colour. `dazzle` is painted upright: from where, in metres, and the colour; it leans."""

    def __init__(self, outline, bottom, top, side, roof=None, shift=(0, 0), taper=(1, 1), round=False, bands=(), dazzle=(), lean=0,
                 edge=True):
        self.outline, self.bottom, self.top = outline, bottom, top
        self.side, self.roof = side, roof or light(side, 0.3)
        self.dazzle, self.lean = dazzle, lean
        self.shift, self.taper, self.round, self.bands, self.edge = shift, taper, round, bands, edge
        xs, ys = [x for x, _ in outline], [y for _, y in outline]
        self.left, self.right = min(xs), max(xs)
        self.middle = (self.left + self.right) / 2, (min(ys) + max(ys)) / 2
        self.deep = max(ys) - min(ys)

    def points(self, z):
        share = (z - self.bottom) / (self.top - self.bottom) if self.top > self.bottom else 1
        wide, deep = (1 + (grow - 1) * share for grow in self.taper)
        x, y = self.middle
        return [(x + (px - x) * wide + self.shift[0] * share, y + (py - y) * deep + self.shift[1] * share) for px, py in self.outline]


class Slope:
    """A box whose side view is the polygon `profile` of x, z: sloped plates catch more light than upright ones."""

    def __init__(self, profile, near, far, side, slope, roof):
        self.profile, self.near, self.far = profile, near, far
        self.side, self.slope, self.roof = side, slope, roof
        heights = [z for _, z in profile]
        self.bottom, self.top = min(heights), max(heights)
        self.middle = 0, (near + far) / 2

    def span(self, z):
        z = min(max(z, self.bottom), self.top)  # rounding
        crossings = []
        for (ax, az), (bx, bz) in zip(self.profile, self.profile[1:] + self.profile[:1]):
            if min(az, bz) <= z <= max(az, bz):
                crossings += [ax, bx] if az == bz else [ax + (bx - ax) * (z - az) / (bz - az)]
        return min(crossings), max(crossings)


class Model:
    def __init__(self, scale, lift=0.45, stretch=1):
        """`scale` is pixels a metre; `lift` is how much of the depth shows, the sine of the
        viewer's angle; `stretch` makes all a little higher than it is, for small pictures."""
        self.scale, self.deep, self.high = scale, lift, stretch * math.sqrt(1 - lift * lift)
        self.blocks, self.strokes, self.after, self.slopes, self.faces, self.reach = [], [], [], [], [], []

    def block(self, outline, bottom, top, side, roof=None, **more):
        self.blocks.append(Block(outline, bottom, top, side, roof, **more))

    def box(self, x, y, length, width, bottom, top, side, roof=None, **more):
        """Around the middle x, y."""
        a, b = length / 2, width / 2
        self.block([(x - a, y - b), (x + a, y - b), (x + a, y + b), (x - a, y + b)], bottom, top, side, roof, **more)

    def drum(self, x, y, length, width, bottom, top, side, roof=None, **more):
        steps = [math.pi * 2 * i / 24 for i in range(24)]
        self.block([(x + length / 2 * math.cos(a), y + width / 2 * math.sin(a)) for a in steps], bottom, top, side, roof, round=True, **more)

    def line(self, points, colour, width):
        """A rod through points x, y, z; `width` counts metres, but it never gets too thin to see."""
        self.strokes.append((points, colour, width))

    def paint(self, bottom, draw):
        """`draw(pen)` paints on the level surface at that height, in metres."""
        self.after.append((bottom, draw))

    def slope(self, profile, near, far, side, slope=None, roof=None):
        self.slopes.append(Slope(profile, near, far, side, slope or light(side, 0.2), roof or light(side, 0.3)))

    def face(self, y, top, draw):
        """`draw(pen)` paints on an upright wall that faces the viewer, in metres of x and z; `top` is its highest point."""
        self.faces.append((y, top, draw))

    def place(self, x, y, z):
        return x * self.scale, -(y * self.deep + z * self.high) * self.scale

    def extent(self):
        spots = [self.place(x, y, z) for b in self.blocks for z in (b.bottom, b.top) for x, y in b.points(z)]
        spots += [self.place(*point) for points, _, _ in self.strokes for point in points]
        spots += [self.place(x, y, z) for s in self.slopes for x, z in s.profile for y in (s.near, s.far)]
        spots += [self.place(spots[0][0] / self.scale, y, -0.08) for y, _, _ in self.faces]
        spots += [self.place(*point) for point in self.reach]
        xs, ys = zip(*spots)
        return min(xs), min(ys), max(xs), max(ys)

    def canvas(self, margin=4):
        left, top, right, bottom = self.extent()
        canvas = Canvas(math.ceil(right - left) + 2 * margin, math.ceil(bottom - top) + 2 * margin)
        canvas.pen.translate(margin - left, margin - top)
        self.draw(canvas.pen)
        return canvas

    def draw(self, pen):
        """Small things with a height of their own, such as rods, wait for their layer as well."""
        step = 1 / (self.scale * FINER * self.high)
        jobs = []
        for number, block in enumerate(self.blocks):
            layers = max(round((block.top - block.bottom) / step), 1)
            for i in range(layers + 1):
                z = block.bottom + (block.top - block.bottom) * i / layers
                jobs.append((z, 0, -block.middle[1], number, block, i == layers))
        for number, (points, colour, width) in enumerate(self.strokes):
            for start, end in zip(points, points[1:]):
                pieces = max(round(abs(end[2] - start[2]) / step / 3), 1)
                for i in range(pieces):
                    a, b = ([s + (e - s) * share / pieces for s, e in zip(start, end)] for share in (i, i + 1))
                    jobs.append((max(a[2], b[2]) + 0.01, 1, -a[1], number, (a, b, colour, width), False))
        for number, block in enumerate(self.slopes):
            layers = max(round((block.top - block.bottom) / step), 1)
            for i in range(layers + 1):
                z = block.bottom + (block.top - block.bottom) * i / layers
                jobs.append((z, 0, -block.middle[1], 1000 + number, block, i == layers))
        for number, (y, z, draw) in enumerate(self.faces):
            jobs.append((z, 3, -y, number, (y, draw), False))
        for number, (z, draw) in enumerate(self.after):
            jobs.append((z + step / 2, 2, 0, number, draw, False))
        for z, kind, _, _, thing, last in sorted(jobs, key=lambda job: job[:4]):
            if isinstance(thing, Slope):
                self.cut(pen, thing, z, step, last)
            elif kind == 0:
                self.layer(pen, thing, z, last)
            elif kind == 1:
                a, b, colour, width = thing
                pen.move_to(*self.place(*a))
                pen.line_to(*self.place(*b))
                pen.set_source_rgb(*rgb(colour))
                pen.set_line_width(max(width * self.scale, 0.7))
                pen.stroke()
            elif kind == 3:
                self.draw_face(pen, *thing)
            else:
                pen.save()
                pen.translate(0, -z * self.high * self.scale)
                pen.scale(self.scale, -self.scale * self.deep)
                thing(pen)
                pen.restore()

    def draw_face(self, pen, y, draw):
        pen.save()
        pen.translate(0, -y * self.deep * self.scale)
        pen.scale(self.scale, -self.scale * self.high)
        draw(pen)
        pen.restore()

    def layer(self, pen, block, z, last):
        points = block.points(z)
        for x, y in points:
            pen.line_to(*self.place(x, y, z))
        pen.close_path()
        if last:
            pen.set_source_rgb(*rgb(block.roof))
            if block.edge:
                pen.fill_preserve()
                pen.set_source_rgba(*rgb(LINE), 0.5)
                pen.set_line_width(0.35)
                pen.stroke()
            else:
                pen.fill()
            return
        side = block.side
        for bottom, top, colour in block.bands:
            if bottom <= z < top:
                side = colour
        left, right = (x * self.scale for x in (min(p[0] for p in points), max(p[0] for p in points)))
        if block.round and right > left:
            tones = cairo.LinearGradient(left, 0, right, 0)
            for at, colour in ((0, dark(side, 0.5)), (0.28, side), (0.5, light(side, 0.28)), (0.72, side), (1, dark(side, 0.5))):
                tones.add_color_stop_rgb(at, *rgb(colour))
            pen.set_source(tones)
        elif block.dazzle and side == block.side:
            aslant = z * block.lean * self.scale
            tones = cairo.LinearGradient(left, 0, right, 0)
            before = side
            for x, colour in block.dazzle:
                at = (x * self.scale + aslant - left) / (right - left)
                tones.add_color_stop_rgb(at, *rgb(before))
                tones.add_color_stop_rgb(at, *rgb(colour))
                before = colour
            pen.set_source(tones)
        else:
            pen.set_source_rgb(*rgb(side))
        pen.fill()
        if block.edge:
            pen.set_source_rgba(*rgb(LINE), 0.55)
            for x, y in (min(points), max(points)) if block.round else (min(points, key=lambda p: (round(p[0], 1), p[1])), max(points, key=lambda p: (round(p[0], 1), -p[1]))):
                px, py = self.place(x, y, z)
                pen.rectangle(px - 0.2, py - 0.15, 0.4, 0.4)
            pen.fill()
        if z == block.bottom and block.edge:
            for x, y in points:
                pen.line_to(*self.place(x, y, z))
            pen.close_path()
            pen.set_source_rgba(*rgb(LINE), 0.6)
            pen.set_line_width(0.5)
            pen.stroke()

    def cut(self, pen, block, z, step, last):
        left, right = block.span(z)
        x, y = self.place(left, block.far, z)
        wide, deep = (right - left) * self.scale, (block.far - block.near) * self.deep * self.scale
        pen.rectangle(x, y, wide, deep)
        pen.set_source_rgb(*rgb(block.roof if last else block.slope))
        pen.fill()
        if last:
            pen.rectangle(x, y, wide, deep)
            pen.set_source_rgba(*rgb(LINE), 0.5)
            pen.set_line_width(0.5)
            pen.stroke()
            return
        wall = 2 * step * self.high * self.scale
        pen.rectangle(x, y + deep - wall, wide, wall)
        pen.set_source_rgb(*rgb(block.side))
        pen.fill()
