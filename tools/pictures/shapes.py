"""Silhouettes that symbols and cards share, each in a square of 100 by 100, written like the paths of vector pictures."""

import math
import re

PATHS = {
    # Seen from above, flying up.
    "plane": """M50 3 C54 3 56 9 56 17 L56 33 L97 47 L97 57 L57 56 L55 76 L70 85 L70 92 L51 89 L50 95 L49 89 L30 92 L30 85
                L45 76 L43 56 L3 57 L3 47 L44 33 L44 17 C44 9 46 3 50 3 Z""",
    "bomber": """M50 2 C54 2 56 8 56 16 L56 34 L63 36 L63 26 L69 26 L69 38 L98 47 L98 55 L56 54 L55 78 L71 85 L71 92 L50 91
                 L29 92 L29 85 L45 78 L44 54 L2 55 L2 47 L31 38 L31 26 L37 26 L37 36 L44 34 L44 16 C44 8 46 2 50 2 Z""",
    "ship": """M2 58 L98 54 L90 74 L12 74 Z M14 56 L14 50 L30 50 L30 55 Z M6 49 L16 51 L16 53 L6 51 Z M34 56 L34 44 L40 44 L40 32
               L44 32 L44 24 L47 24 L47 12 L49 12 L49 24 L54 24 L54 44 L58 44 L59 34 L67 34 L66 44 L70 44 L70 55 Z
               M74 55 L74 49 L86 49 L86 54 Z M84 48 L95 46 L95 48 L84 51 Z""",
    "merchant": """M3 56 L97 52 L90 74 L12 74 Z M12 55 L12 49 L22 49 L22 54 Z M38 54 L38 40 L42 40 L42 34 L56 34 L56 40 L60 40 L60 53
                   Z M46 32 L46 18 L53 18 L53 32 Z M27 54 L27 24 L29 24 L29 54 Z M72 54 L72 24 L74 24 L74 54 Z
                   M29 28 L38 46 L36 46 L29 32 Z M72 28 L62 46 L64 46 L72 32 Z""",
    "tank": """M6 58 L16 50 L34 50 L38 35 L44 31 L62 31 L67 36 L97 33 L97 38 L68 42 L67 50 L88 50 L95 58 C98 62 96 66 93 69
               L86 76 C84 78 82 78 80 78 L20 78 C18 78 16 78 14 76 L6 67 C3 64 4 60 6 58 Z M48 27 L58 27 L58 31 L48 31 Z""",
    "truck": """M4 34 L60 34 L60 66 L4 66 Z M64 40 L80 40 L85 52 L96 55 L96 68 L64 68 Z M15 74 m-9 0 a9 9 0 1 0 18 0 a9 9 0 1 0 -18 0 Z
                M36 74 m-9 0 a9 9 0 1 0 18 0 a9 9 0 1 0 -18 0 Z M82 74 m-9 0 a9 9 0 1 0 18 0 a9 9 0 1 0 -18 0 Z""",
    # A man with a rifle, marching to the right.
    "soldier": """M44 22 C43 12 48 6 55 6 C62 6 66 11 66 17 L69 20 L64 21 L62 27 C59 30 54 30 51 28 Z
                  M38 32 L58 30 L66 42 L76 46 L74 52 L62 49 L58 45 L58 58 L66 72 L70 92 L77 93 L77 97 L63 97 L58 76 L48 64 L42 78
                  L28 95 L22 92 L33 74 L37 58 L34 44 Z M30 36 L36 34 L34 56 L27 54 Z M78 12 L81 14 L50 60 L46 58 Z""",
    "horse": """M8 42 C12 36 20 36 28 37 L58 37 C64 33 68 24 74 17 L76 9 L81 15 C88 19 93 25 97 32 L94 38 L86 35 L80 34
                C79 42 78 50 74 56 L76 66 L74 92 L68 92 L69 70 L64 60 L62 92 L56 92 L57 62 C48 64 40 62 33 59 L27 70 L30 92 L24 92
                L20 70 L17 92 L11 92 L14 66 C12 58 13 52 13 47 C9 50 8 58 6 64 C3 58 3 48 8 42 Z""",
    "rider": """M44 35 L46 18 L43 11 C43 5 47 2 51 2 C55 2 58 5 58 9 L61 11 L57 13 L56 17 L60 26 L70 28 L69 32 L57 31 L54 28 L54 36
                L62 44 L60 58 L55 58 L56 48 L44 42 Z""",
    "parachute": """M4 42 C6 16 26 4 50 4 C74 4 94 16 96 42 C90 36 80 36 75 42 C69 36 57 36 50 42 C43 36 31 36 25 42 C20 36 10 36 4 42 Z""",
    "lines": """M5 42 L8 42 L48 76 L45 76 Z M26 43 L29 43 L49 74 L47 76 Z M71 43 L74 43 L53 76 L51 74 Z M92 42 L95 42 L55 76 L52 76 Z""",
    "jumper": """M50 66 m-5 0 a5 5 0 1 0 10 0 a5 5 0 1 0 -10 0 Z M44 73 L56 73 L60 82 L56 84 L56 97 L51 97 L50 88 L49 97 L44 97 L44 84
                 L40 82 Z""",
    "bomb": """M50 98 C38 92 34 80 34 66 C34 54 38 44 43 36 L34 26 L34 4 L44 12 L44 4 L56 4 L56 12 L66 4 L66 26 L57 36 C62 44 66 54 66 66
               C66 80 62 92 50 98 Z""",
    "factory": """M4 92 L4 50 L12 50 L15 10 L25 10 L28 50 L32 50 L35 22 L44 22 L47 50 L50 56 L70 44 L70 56 L94 42 L94 92 Z""",
    "anchor": """M50 4 a11 11 0 1 0 0.1 0 Z M50 10 a5 5 0 1 1 -0.1 0 Z M46 25 L54 25 L54 34 L70 34 L70 41 L54 41 L54 82
                 C68 80 77 72 80 62 L72 64 L84 46 L94 66 L87 64 C84 82 68 93 50 97 C32 93 16 82 13 64 L6 66 L16 46 L28 64 L20 62
                 C23 72 32 80 46 82 L46 41 L30 41 L30 34 L46 34 Z""",
    "gun": """M10 62 L30 50 L28 36 L48 30 L50 38 L96 16 L98 22 L54 46 C62 48 66 56 66 64 C66 76 57 84 47 84 C38 84 31 78 29 70 L8 80 L2 74 Z""",
    "burst": """M50 2 L58 28 L78 8 L72 34 L98 32 L76 48 L98 64 L72 64 L80 92 L58 72 L50 98 L42 72 L20 92 L28 64 L2 64 L24 48 L2 32
                L28 34 L22 8 L42 28 Z""",
    "eye": """M2 50 C18 24 34 16 50 16 C66 16 82 24 98 50 C82 76 66 84 50 84 C34 84 18 76 2 50 Z""",
    "shell": """M12 44 L58 44 C74 44 84 47 92 52 C84 57 74 60 58 60 L12 60 Z""",
    "torpedo": """M2 42 L12 42 L16 46 L80 45 C92 45 98 48 98 52 C98 56 92 59 80 59 L16 58 L12 62 L2 62 L6 52 Z""",
    "arrow": """M4 40 L58 40 L58 20 L97 50 L58 80 L58 60 L4 60 Z""",
    # Three crates of supplies.
    "crates": """M27 14 L73 14 L73 48 L27 48 Z M4 53 L48 53 L48 88 L4 88 Z M52 53 L96 53 L96 88 L52 88 Z""",
    "mountains": """M2 86 L30 30 L42 50 L60 14 L98 86 Z""",
}

_TOKEN = re.compile(r"[A-Za-z]|-?\d*\.?\d+")


def trace(pen, name):
    """Puts the silhouette into the pen's path; M, L, C, Z and half circles (m, a) are all that is used."""
    tokens = _TOKEN.findall(PATHS[name])
    i, command = 0, None

    def take(count):
        nonlocal i
        values = [float(token) for token in tokens[i:i + count]]
        i += count
        return values

    while i < len(tokens):
        if tokens[i].isalpha():
            command = tokens[i]
            i += 1
        if command == "M":
            pen.move_to(*take(2))
        elif command == "m":
            pen.rel_move_to(*take(2))
        elif command == "L":
            pen.line_to(*take(2))
        elif command == "C":
            pen.curve_to(*take(6))
        elif command == "a":
            _arc(pen, *take(7))
        elif command == "Z":
            pen.close_path()


def _arc(pen, radius, _, turn, large, sweep, dx, dy):
    """Half circles and nearly whole ones, as the silhouettes use them."""
    x, y = pen.get_current_point()
    chord = math.hypot(dx, dy)
    rise = math.sqrt(max(radius * radius - chord * chord / 4, 0))
    side = 1 if large == sweep else -1
    middle = x + dx / 2 + side * rise * dy / chord, y + dy / 2 - side * rise * dx / chord
    start = math.atan2(y - middle[1], x - middle[0])
    end = math.atan2(y + dy - middle[1], x + dx - middle[0])
    (pen.arc if sweep else pen.arc_negative)(*middle, radius, start, end)


def place(canvas, name, left, top, size, turn=0, flip=False, squeeze=1):
    """Traces the silhouette into a square of the canvas, turned clockwise by degrees."""
    pen = canvas.pen
    pen.save()
    pen.translate(left + size / 2, top + size * squeeze / 2)
    pen.rotate(math.radians(turn))
    pen.scale(-size / 100 if flip else size / 100, size * squeeze / 100)
    pen.translate(-50, -50)
    trace(pen, name)
    pen.restore()
