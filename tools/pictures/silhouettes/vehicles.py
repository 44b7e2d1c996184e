"""The shape figures of tanks, armoured cars and trucks, in metres; x counts from the rear."""

from dataclasses import dataclass, replace

BIG, SMALL, PAIRS, OVERLAP = "big", "small", "pairs", "overlap"
ROUND, BOX, CAST, SLOPED = "round", "box", "cast", "sloped"


@dataclass
class Tank:
    length: float
    width: float
    hull: tuple            # side view above the tracks: x as a share of the length, z
    wheels: int = 5
    suspension: str = SMALL
    track: float = 0.85    # height of the track
    turret: tuple = ()     # middle as a share of the length, length, width, height
    shape: str = CAST
    gun: tuple = (2, 0.12)  # length before the turret, thickness
    brake: bool = False    # a muzzle brake
    cupola: float = 0.5    # height of the commander's, 0 without
    hull_gun: tuple = ()   # of assault guns: where it leaves the hull, its height, length, thickness
    skirts: bool = False
    rhomboid: bool = False
    open_top: bool = False
    twin: bool = False     # machine guns instead of a gun
    sponson: tuple = ()    # a gun in the side of the hull: where, its height, length


def boxy(length, width, low, high, step=0.3, nose=0.9, **more):
    """Upright plates, with a driver's front set back from the nose."""
    return Tank(length, width, ((0, low), (0.02, high), (1 - step, high), (1 - step + 0.02, low + (high - low) * 0.35), (0.985, low)), **more)


def sloped(length, width, low, high, front=0.28, rear=0.1, **more):
    return Tank(length, width, ((0, low), (rear, high), (1 - front, high), (1, low)), **more)


def casemate(length, width, low, deck, high, start, end, **more):
    """An assault gun: a fixed fighting room over the whole width, no turret."""
    return Tank(length, width, ((0, low), (0.02, deck), (start, deck), (start + 0.03, high), (end - 0.05, high), (end + 0.04, (low + high) / 2), (0.985, low)), **more)


PANZER_III = boxy(5.5, 2.95, 0.95, 1.75, 0.2, wheels=6, turret=(0.56, 2.1, 1.9, 0.75), shape=SLOPED, gun=(1.9, 0.12))
PANZER_IV = boxy(5.9, 2.88, 1.0, 1.85, 0.2, wheels=8, turret=(0.56, 2.2, 2.0, 0.8), shape=SLOPED, gun=(2.6, 0.16), brake=True)
SHERMAN = sloped(5.9, 2.62, 1.05, 1.95, 0.26, 0.04, wheels=6, suspension=PAIRS, turret=(0.54, 2.3, 2.1, 0.85), gun=(1.9, 0.15), cupola=0.25)
T_34 = sloped(6.1, 3.0, 0.95, 1.62, 0.3, 0.17, wheels=5, suspension=BIG, turret=(0.62, 2.2, 1.9, 0.78), gun=(1.7, 0.16), cupola=0)
M13 = boxy(4.9, 2.2, 0.9, 1.6, 0.3, wheels=8, suspension=PAIRS, turret=(0.52, 1.7, 1.7, 0.7), shape=BOX, gun=(1.1, 0.12), cupola=0)
BT = sloped(5.6, 2.4, 0.95, 1.45, 0.32, 0.05, wheels=4, suspension=BIG, turret=(0.6, 1.8, 1.6, 0.8), shape=ROUND, gun=(1.2, 0.1), cupola=0)
KV = boxy(6.75, 3.3, 1.1, 1.75, 0.22, wheels=6, turret=(0.56, 2.7, 2.1, 1.0), gun=(1.9, 0.17), cupola=0)
TIGER = boxy(6.3, 3.55, 1.1, 1.85, 0.2, wheels=8, suspension=OVERLAP, track=1.0, turret=(0.5, 2.7, 2.3, 0.85), shape=ROUND, gun=(3.4, 0.2), brake=True)
T_26 = boxy(4.6, 2.4, 0.85, 1.45, 0.3, wheels=8, suspension=PAIRS, turret=(0.56, 1.7, 1.5, 0.8), shape=ROUND, gun=(1.2, 0.1), cupola=0)
STUART = boxy(4.5, 2.4, 1.0, 1.75, 0.28, wheels=4, suspension=PAIRS, turret=(0.52, 1.6, 1.5, 0.7), shape=BOX, gun=(1.1, 0.1), cupola=0.25)
R_35 = sloped(4.0, 1.9, 0.85, 1.5, 0.34, 0.12, wheels=5, turret=(0.56, 1.4, 1.3, 0.75), gun=(0.5, 0.13), cupola=0.25)
STUG = casemate(5.5, 2.95, 0.95, 1.45, 2.0, 0.3, 0.72, wheels=6, hull_gun=(0.72, 1.7, 2.6, 0.17))
LT_35 = boxy(4.9, 2.1, 0.9, 1.55, 0.26, wheels=8, suspension=PAIRS, turret=(0.56, 1.6, 1.5, 0.7), shape=ROUND, gun=(1.2, 0.1))

TANKS = {
    10: (STUART, "olive"), 11: (PANZER_III, "grey"), 12: (replace(M13, length=4.7, hull_gun=(0.74, 1.35, 1.0, 0.1), gun=(0.5, 0.06)), "sand"),
    13: (boxy(4.8, 2.2, 0.85, 1.45, 0.26, wheels=5, suspension=BIG, track=0.75, turret=(0.55, 1.7, 1.5, 0.6), shape=SLOPED, gun=(1.1, 0.08), cupola=0.2), "grey"),
    14: (PANZER_IV, "yellow"), 15: (TIGER, "yellow"), 16: (replace(STUG, brake=True), "yellow"), 17: (SHERMAN, "us"), 18: (T_34, "soviet"),
    19: (replace(T_34, turret=(0.62, 2.8, 2.2, 0.9), gun=(3.0, 0.18), cupola=0.25), "soviet"),
    20: (Tank(6.37, 2.46, ((0.02, 0.4), (0.0, 1.1), (0.1, 1.65), (0.84, 1.65), (1, 1.1), (0.96, 0.5)), wheels=12, track=1.55, turret=(0.6, 1.5, 1.4, 0.75),
              gun=(0.9, 0.1), cupola=0.25, hull_gun=(0.9, 1.25, 0.8, 0.2), rhomboid=True), "french"),
    21: (Tank(7.4, 3.25, ((0.04, 0.6), (0.02, 1.2), (0.1, 1.5), (0.8, 1.55), (0.88, 1.3), (0.97, 1.2)), wheels=11, track=1.35,
              turret=(0.6, 2.3, 2.1, 0.9), shape=BOX, gun=(1.7, 0.13), cupola=0.2, rhomboid=True), "british"),
    22: (sloped(6.9, 3.4, 1.05, 1.85, 0.26, 0.09, wheels=8, suspension=OVERLAP, track=1.0, turret=(0.52, 2.7, 2.2, 0.85), shape=SLOPED, gun=(3.9, 0.17), brake=True), "yellow"),
    23: (T_26, "soviet"),
    24: (sloped(7.4, 3.75, 1.15, 1.95, 0.24, 0.07, wheels=9, suspension=OVERLAP, track=1.05, turret=(0.53, 3.6, 2.2, 0.9), shape=SLOPED, gun=(4.0, 0.2), brake=True), "yellow"),
    25: (boxy(6.0, 2.77, 0.95, 1.4, 0.26, wheels=5, suspension=BIG, turret=(0.55, 2.3, 2.0, 0.8), shape=SLOPED, gun=(1.9, 0.12), cupola=0), "desert"),
    26: (boxy(5.4, 2.6, 0.95, 1.5, 0.26, wheels=6, turret=(0.55, 1.8, 1.7, 0.75), gun=(1.1, 0.1), cupola=0), "british"),
    27: (boxy(6.35, 2.9, 1.0, 1.55, 0.2, wheels=5, suspension=BIG, turret=(0.55, 2.3, 2.1, 0.85), shape=BOX, gun=(2.2, 0.14), brake=True, cupola=0.2), "british"),
    28: (replace(SHERMAN, gun=(3.7, 0.15), brake=True, turret=(0.52, 2.9, 2.1, 0.85)), "british"),
    30: (R_35, "french"), 31: (sloped(6.8, 3.1, 1.05, 1.7, 0.22, 0.08, wheels=6, turret=(0.6, 3.0, 2.2, 0.9), gun=(4.0, 0.21), brake=True, cupola=0.25), "soviet"),
    32: (BT, "soviet"), 33: (M13, "sand"), 35: (KV, "soviet"),
    36: (replace(SHERMAN, turret=(0.53, 2.4, 2.1, 0.75), shape=SLOPED, gun=(2.5, 0.14), cupola=0, open_top=True), "us"),
    37: (boxy(5.0, 2.7, 0.85, 1.3, 0.45, wheels=6, turret=(0.26, 2.2, 2.4, 0.8), shape=SLOPED, gun=(0, 0), cupola=0, open_top=True, hull_gun=(0.46, 1.7, 2.2, 0.13), brake=True), "soviet"),
    38: (boxy(6.3, 3.5, 1.05, 1.65, 0.26, wheels=6, track=0.95, turret=(0.58, 2.9, 2.3, 0.9), gun=(3.2, 0.2), brake=True, cupola=0.3), "us"),
    39: (casemate(6.8, 3.1, 1.1, 1.6, 2.4, 0.46, 0.86, wheels=6, hull_gun=(0.86, 1.9, 3.2, 0.2), brake=True), "soviet"),
    40: (R_35, "romanian"), 42: (sloped(3.2, 1.4, 0.6, 1.25, 0.4, 0.25, wheels=6, track=0.6, hull_gun=(0.62, 1.0, 0.5, 0.05)), "sand"),
    41: (boxy(5.64, 2.72, 1.05, 2.0, 0.28, wheels=6, suspension=PAIRS, turret=(0.5, 1.5, 1.5, 0.7), gun=(1.1, 0.1), cupola=0.45, sponson=(0.72, 1.55, 1.3)), "desert"),
    43: (boxy(4.0, 2.05, 0.8, 1.25, 0.34, wheels=5, track=0.7, turret=(0.56, 1.3, 1.3, 0.5), shape=SLOPED, gun=(0.5, 0.05), cupola=0, twin=True), "grey"),
    44: (replace(PANZER_IV, skirts=True), "yellow"),
    45: (boxy(4.6, 2.4, 0.9, 1.5, 0.28, wheels=8, suspension=PAIRS, turret=(0.56, 1.7, 1.6, 0.8), shape=BOX, gun=(1.2, 0.1), cupola=0.15), "polish"),
    47: (boxy(3.65, 1.8, 0.7, 1.1, 0.3, wheels=4, suspension=PAIRS, track=0.65, turret=(0.4, 1.5, 1.6, 0.7), shape=SLOPED, gun=(0.9, 0.1), cupola=0, open_top=True), "polish"),
    48: (replace(SHERMAN, turret=(0.54, 2.7, 2.2, 0.88), gun=(2.6, 0.15), brake=True, cupola=0.3), "us"), 49: (SHERMAN, "british"),
    50: (replace(PANZER_IV, gun=(0.9, 0.2), brake=False), "grey"),
    51: (casemate(4.9, 2.2, 0.9, 1.45, 1.9, 0.3, 0.74, wheels=8, suspension=PAIRS, hull_gun=(0.74, 1.6, 1.1, 0.18), brake=True), "sand"),
    52: (replace(M13, length=4.7, hull_gun=(0.74, 1.35, 1.0, 0.1), gun=(0.5, 0.06)), "desert"), 53: (BT, "finnish"),
    54: (Tank(4.9, 2.6, ((0.0, 0.8), (0.24, 1.75), (0.62, 1.75), (1, 0.8)), wheels=4, suspension=BIG, track=0.8, hull_gun=(0.8, 1.3, 2.2, 0.15)), "ambush"),
    55: (replace(STUG, hull_gun=(0.72, 1.7, 1.0, 0.2)), "grey"),
    56: (sloped(5.4, 2.1, 0.95, 1.6, 0.26, 0.2, wheels=9, turret=(0.6, 1.7, 1.4, 0.8), gun=(0.9, 0.1), cupola=0.25), "french"),
    59: (Tank(8.0, 2.8, ((0.08, 0.5), (0.0, 1.0), (0.2, 1.9), (0.76, 2.4), (1, 1.7), (0.9, 0.6)), wheels=0, track=2.4, rhomboid=True, turret=(0.72, 1.0, 1.8, 0.4),
              shape=BOX, gun=(0, 0), cupola=0, sponson=(0.55, 1.15, 1.4)), "brown"),
    60: (Tank(4.1, 1.7, ((0.03, 0.4), (0.0, 0.75), (0.12, 1.15), (0.7, 1.3), (0.92, 1.3), (1, 0.9), (0.94, 0.4)), wheels=9, track=1.0, turret=(0.5, 1.3, 1.2, 0.7), shape=BOX, gun=(0.5, 0.12), cupola=0.25,
              rhomboid=True), "french"),
    63: (Tank(6.9, 3.3, ((0, 1.05), (0.04, 1.75), (0.22, 1.8), (0.28, 2.55), (0.6, 2.55), (1, 1.05)), wheels=8, suspension=OVERLAP, track=1.0,
              hull_gun=(0.8, 1.85, 4.2, 0.2), brake=True), "ambush"),
    64: (replace(SHERMAN, turret=(0.54, 2.7, 2.2, 0.88), gun=(2.6, 0.15), cupola=0.3), "soviet"),
    68: (boxy(4.6, 2.15, 0.9, 1.55, 0.26, wheels=4, suspension=BIG, turret=(0.56, 1.6, 1.6, 0.7), shape=ROUND, gun=(1.3, 0.1), cupola=0.25), "grey"),
    70: (PANZER_IV, "romanian"),
    71: (sloped(7.5, 3.4, 1.05, 1.75, 0.22, 0.06, wheels=6, suspension=PAIRS, track=1.0, turret=(0.54, 3.0, 2.4, 0.95), gun=(3.4, 0.17), brake=True, cupola=0.3, skirts=True), "british"),
    72: (sloped(6.9, 3.15, 1.0, 1.65, 0.3, 0.08, wheels=6, turret=(0.6, 3.1, 2.6, 0.75), gun=(3.8, 0.21), brake=True, cupola=0), "soviet"),
    73: (LT_35, "romanian"),
    74: (boxy(5.55, 2.4, 0.95, 1.65, 0.22, wheels=8, suspension=PAIRS, turret=(0.56, 2.1, 1.9, 0.8), shape=SLOPED, gun=(1.4, 0.13), cupola=0.3), "hungarian"),
    75: (sloped(4.1, 2.3, 0.85, 1.3, 0.3, 0.1, wheels=4, suspension=BIG, turret=(0.56, 1.6, 1.5, 0.7), shape=BOX, gun=(1.0, 0.1), cupola=0), "british"),
    77: (boxy(4.8, 2.2, 0.95, 1.6, 0.3, wheels=12, turret=(0.56, 1.5, 1.4, 0.8), gun=(0.8, 0.1), cupola=0.25), "french"),
    79: (replace(SHERMAN, turret=(0.53, 3.0, 2.3, 0.85), gun=(3.2, 0.19), cupola=0, open_top=True, brake=True), "us"),
    81: (boxy(4.75, 2.1, 0.85, 1.35, 0.28, wheels=4, suspension=BIG, turret=(0.55, 1.7, 1.5, 0.65), shape=SLOPED, gun=(1.0, 0.08), cupola=0.15), "hungarian"),
    82: (casemate(5.55, 2.9, 0.95, 1.4, 1.95, 0.28, 0.78, wheels=8, suspension=PAIRS, hull_gun=(0.78, 1.6, 1.3, 0.22)), "hungarian"),
    83: (replace(STUART, turret=(0.5, 1.6, 1.5, 0.75), cupola=0.35), "us"),
    84: (boxy(5.8, 2.5, 0.9, 1.45, 0.28, wheels=6, turret=(0.55, 1.9, 1.7, 0.85), shape=BOX, gun=(1.1, 0.1), cupola=0.2), "desert"),
    85: (TIGER, "ambush"), 86: (replace(T_26, gun=(0.8, 0.16)), "soviet"), 87: (replace(T_34, hull_gun=(0.88, 1.25, 0.6, 0.12)), "soviet"),
    88: (LT_35, "czech"),
}


@dataclass
class Car:
    length: float
    width: float
    hull: tuple            # side view
    wheels: tuple          # where they stand, as shares of the length
    radius: float = 0.5
    turret: tuple = ()
    shape: str = SLOPED
    gun: tuple = (0.9, 0.08)
    load: str = ""         # canvas, rockets
    cab: tuple = ()        # side view of the driver's house


CARS = {
    29: (Car(4.6, 2.0, ((0.0, 0.8), (0.06, 1.5), (0.62, 1.6), (0.7, 1.25), (1, 1.1), (1, 0.75)), (0.16, 0.8), 0.52, (0.46, 1.6, 1.5, 0.7)), "desert"),
    34: (Car(5.2, 1.9, ((0.0, 0.85), (0.06, 1.35), (0.2, 1.65), (0.66, 1.65), (0.78, 1.25), (1, 1.1), (1, 0.8)), (0.2, 0.8), 0.56, (0.46, 1.5, 1.4, 0.7)), "sand"),
    76: (Car(4.65, 2.0, ((0.0, 0.75), (0.0, 1.3), (0.36, 1.75), (0.64, 1.75), (0.7, 1.25), (1, 1.15), (1, 0.75)), (0.12, 0.32, 0.83), 0.46, (0.26, 1.6, 1.6, 0.75), ROUND,
             (1.1, 0.09)), "soviet"),
    57: (Car(6.0, 2.2, ((0, 0.95), (0, 1.15), (0.6, 1.15), (0.6, 0.95)), (0.2, 0.85), 0.5, load="canvas",
             cab=((0.63, 0.8), (0.63, 2.05), (0.77, 2.1), (0.81, 1.5), (0.99, 1.4), (1, 0.75))), "grey"),
    58: (Car(6.5, 2.2, ((0, 1.0), (0, 1.2), (0.6, 1.2), (0.6, 1.0)), (0.14, 0.32, 0.85), 0.5, load="canvas",
             cab=((0.63, 0.85), (0.63, 2.1), (0.76, 2.15), (0.79, 1.5), (0.98, 1.4), (1, 0.8))), "us"),
    80: (Car(5.6, 2.1, ((0, 0.95), (0, 1.15), (0.66, 1.15), (0.66, 0.95)), (0.2, 0.84), 0.5, load="canvas",
             cab=((0.68, 0.8), (0.68, 2.1), (0.86, 2.1), (0.89, 1.45), (1, 1.35), (1, 0.75))), "british"),
    46: (Car(6.4, 2.3, ((0, 1.0), (0, 1.2), (0.6, 1.2), (0.6, 1.0)), (0.14, 0.32, 0.85), 0.5, load="rockets",
             cab=((0.63, 0.85), (0.63, 2.1), (0.76, 2.15), (0.79, 1.5), (0.98, 1.4), (1, 0.8))), "soviet"),
}
