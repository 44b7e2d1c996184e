"""The shape figures of aircraft, in metres. A row serves every type whose name begins with it; the longest row wins."""

from dataclasses import dataclass, replace

INLINE, RADIAL, GLASS, SOLID, JET = "inline", "radial", "glass", "solid", "jet"
ROUND, SQUARE, ELLIPSE, POINT = "round", "square", "ellipse", "point"


@dataclass
class Plane:
    """Distances along the fuselage count from the nose, those along the wing from the middle."""
    span: float
    length: float
    nose: str = INLINE        # of the fuselage
    body: float = 0.9         # greatest width of the fuselage
    wing: tuple = ()          # leading edge at the root, chord at the root, chord at the tip, how far the tip's edge lies back
    tip: str = ROUND
    kink: tuple = ()          # a bend in the wing: distance from the middle, how far the edge lies back there, chord there
    high: bool = False        # the wing lies over the fuselage
    cut: float = 0            # a parasol or upper wing is cut out over the pilot: depth
    lower: tuple = ()         # the lower wing of a biplane: span, chord, how far back it lies
    engines: tuple = ()       # distances from the middle
    engine: str = RADIAL      # kind of those
    reach: float = 1.6        # how far the engines stand before the wing
    engine_size: float = 1.2  # width
    engine_tail: float = 0.3  # how far they reach behind the wing
    prop: float = 3.2         # propeller's width, 0 without
    pusher: bool = False      # the fuselage's propeller is at its back
    tail: tuple = ()          # span and chord of the tailplane
    fins: float = 0           # distance of twin fins from the middle
    fin: float = 0.16         # length of the fin, as a share of the fuselage
    canopy: tuple = ()        # where glass begins and ends; more pairs follow
    turrets: tuple = ()       # where they stand on the back
    booms: tuple = ()         # twin booms: distance from the middle, where they begin
    floats: tuple = ()        # distance from the middle (0: a single one), length, where they begin
    gear: float = 0           # fixed wheels: distance from the middle
    boat: bool = False        # a hull that lands on water
    rotor: float = 0


def fighter(span, length, wing, **more):
    values = dict(tail=(span * 0.32, length * 0.13), canopy=(length * 0.42, length * 0.62), body=span * 0.085, prop=3.1)
    return Plane(span, length, wing=wing, **(values | more))


def biplane(span, length, chord, at, **more):
    values = dict(wing=(at, chord, chord * 0.95, 0), lower=(span * 0.92, chord * 0.9, chord * 0.45), high=True, gear=0.9,
                  cut=chord * 0.22, tail=(span * 0.32, length * 0.14), body=0.85, prop=2.7,
                  canopy=(at + chord * 1.02, at + chord * 1.02 + 0.75))
    return Plane(span, length, **(values | more))


def twin(span, length, wing, engines, **more):
    values = dict(engines=(-engines, engines), tail=(span * 0.3, length * 0.11), body=1.5, nose=GLASS,
                  canopy=(length * 0.2, length * 0.34))
    return Plane(span, length, wing=wing, **(values | more))


def heavy(span, length, wing, inner, outer, **more):
    values = dict(engines=(-outer, -inner, inner, outer), tail=(span * 0.32, length * 0.12), body=2.2, nose=GLASS, prop=3.8,
                  engine_size=1.5, reach=2, canopy=(length * 0.17, length * 0.26))
    return Plane(span, length, wing=wing, **(values | more))


SPITFIRE = fighter(11.23, 9.12, (2.35, 2.55, 0.2, 0), tip=ELLIPSE, canopy=(4.1, 5.5), body=0.85, tail=(3.2, 1.15))
BF_109 = fighter(9.92, 8.95, (2.3, 2.1, 1.05, 0.45), body=0.85, canopy=(3.9, 5.2), tail=(3.0, 1.05), prop=3)
HE_111 = twin(22.6, 16.4, (4.4, 5.2, 0.3, 0), 2.8, tip=ELLIPSE, engine=INLINE, reach=2.4, engine_size=1.2, body=1.8,
              canopy=(0.1, 3.2), turrets=(7.4,), tail=(7.6, 2.2), prop=3.5)
JU_87 = fighter(13.8, 11.1, (2.9, 3.0, 1.5, 0.9), kink=(2.7, 0, 2.9), tip=SQUARE, body=1.1, canopy=(4.1, 7.4), tail=(4.9, 1.4),
                gear=1.95, prop=3.4)
FW_190 = fighter(10.5, 8.95, (2.25, 2.35, 1.25, 0.35), nose=RADIAL, body=1.15, canopy=(3.7, 5.2), tail=(3.65, 1.1), prop=3.3)
YAK = fighter(10, 8.5, (2.4, 2.4, 0.9, 0.55), canopy=(4, 5.7), body=0.85, tail=(3.4, 1.1))
LA_5 = fighter(9.8, 8.67, (2.45, 2.4, 1.0, 0.45), nose=RADIAL, body=1.1, canopy=(4.1, 5.5), tail=(3.4, 1.15))
P_40 = fighter(11.37, 9.9, (2.6, 2.75, 1.1, 0.45), body=0.95, canopy=(4.4, 6.2), tail=(3.9, 1.25), prop=3.3)
P_51 = fighter(11.28, 9.83, (2.75, 2.65, 1.3, 0.55), tip=SQUARE, kink=(1.3, 0.35, 2.3), body=0.9, canopy=(4.5, 6.1),
               tail=(4, 1.2), prop=3.4)
B_17 = heavy(31.6, 22.7, (5.6, 4.9, 2.2, 1.7), 3.9, 8.0, canopy=(3.5, 5.3, 0.1, 0.9), turrets=(6.4, 13.2), tail=(13.1, 3.0), prop=3.5,
             fin=0.3, engine_size=1.5)
B_24 = heavy(33.5, 20.6, (5.7, 4.3, 1.7, 0.9), 3.9, 7.7, high=True, fins=3.9, canopy=(3.1, 4.6, 0.1, 1.2), turrets=(5.2, 19.8),
             tail=(7.8, 2.3), prop=3.5, body=2.3)
IL_2 = fighter(14.6, 11.6, (2.9, 3.2, 1.4, 0.45), body=1.15, canopy=(4.5, 6.1), tail=(4.9, 1.5), prop=3.4, kink=(2.2, 0, 3.1))
BLENHEIM = twin(17.17, 12.98, (4.0, 3.4, 1.3, 0.6), 2.5, engine_size=1.35, body=1.25, canopy=(2.0, 4.4, 0.1, 1.6), turrets=(8.0,),
                tail=(5.6, 1.7), prop=3.2)
PE_2 = twin(17.16, 12.66, (3.4, 3.0, 1.1, 0.75), 2.4, engine=INLINE, engine_size=0.95, fins=2.4, tail=(5.0, 1.5), body=1.1,
            canopy=(2.3, 5, 0.1, 0.9), reach=1.7, engine_tail=0.8, prop=3)
BF_110 = twin(16.25, 12.07, (3.2, 3.3, 1.2, 0.5), 2.25, tip=SQUARE, engine=INLINE, engine_size=0.95, fins=2.1, tail=(4.4, 1.4),
              nose=SOLID, body=1.05, canopy=(2.8, 7.0), reach=2.3, prop=3.2)
DO_17 = twin(18, 15.8, (4.2, 3.9, 1.9, 0.6), 2.6, fins=2.9, tail=(6.3, 1.7), body=1.3, canopy=(0.1, 3.7), engine_size=1.35)
A_20 = twin(18.7, 14.6, (4.2, 3.4, 1.25, 0.6), 2.75, engine_size=1.5, canopy=(2.9, 4.5, 0.1, 1.8), turrets=(7.4,), tail=(6.3, 1.7),
            body=1.2, engine_tail=1.4, prop=3.4, reach=2)
B_25 = twin(20.6, 16.1, (4.6, 3.5, 1.3, 0.5), 2.85, fins=3.3, tail=(7, 1.9), kink=(3.3, 0, 3.1), canopy=(2.9, 4.7, 0.1, 1.9),
            turrets=(6.8,), engine_size=1.5, engine_tail=1.5, body=1.5, prop=3.8)
GLADIATOR = biplane(9.83, 8.36, 1.75, 1.6, nose=RADIAL, body=1.05, lower=(9.83, 1.6, 0.75), canopy=(3.6, 5.0), prop=3.2)
HURRICANE = fighter(12.19, 9.84, (2.45, 2.75, 1.35, 0.55), body=0.95, canopy=(4.2, 5.8), tail=(3.4, 1.3), prop=3.3, kink=(1.7, 0.05, 2.7))
P_47 = fighter(12.42, 11, (2.9, 2.9, 0.6, 0.2), tip=ELLIPSE, nose=RADIAL, body=1.4, canopy=(4.6, 6.4), tail=(4.9, 1.4), prop=3.9)
C_202 = fighter(10.58, 8.85, (2.6, 2.3, 0.95, 0.55), body=0.85, canopy=(4.1, 5.0), tail=(3.2, 1.1))
G_50 = fighter(10.98, 7.8, (2.05, 2.3, 1.1, 0.4), nose=RADIAL, body=1.2, canopy=(3.4, 4.3), tail=(3.3, 1.2))
SM_79 = Plane(21.2, 16.2, nose=RADIAL, body=1.75, wing=(4.3, 4.4, 1.7, 1.2), engines=(-3.3, 3.3), engine_size=1.3, reach=1.8,
              canopy=(3.0, 4.6), turrets=(5.3,), tail=(7.2, 2.1), prop=3.2)
WELLINGTON = twin(26.3, 19.7, (5.2, 4.5, 1.5, 1.0), 3.2, engine_size=1.5, canopy=(3.0, 5.0), turrets=(0.9, 18.9), tail=(9.4, 2.3),
                  body=1.8, prop=3.7, engine_tail=1.0)
HALIFAX = heavy(30.1, 21.8, (5.2, 4.9, 1.8, 1.1), 3.6, 7.5, fins=3.6, engine=INLINE, engine_size=1.1, canopy=(2.9, 4.4, 0.1, 1.7),
                turrets=(10.5, 21.0), tail=(9, 2.4), body=1.8)
MOSQUITO = twin(16.52, 13.57, (3.4, 3.7, 1.1, 0.3), 2.35, tip=POINT, engine=INLINE, engine_size=1.0, nose=SOLID, canopy=(1.9, 3.9),
                body=1.35, tail=(6.3, 1.6), reach=2.2, engine_tail=1.0, prop=3.6)
PZL = fighter(10.72, 7.55, (1.75, 1.55, 1.15, 0.35), kink=(2.3, -0.15, 1.95), high=True, nose=RADIAL, body=0.95, gear=0.95,
              canopy=(3.1, 4.0), tail=(3.4, 1.2), prop=2.7)
POTEZ_63 = twin(16, 11.07, (3.1, 3.2, 1.2, 0.75), 2.35, fins=1.9, tail=(4.2, 1.35), body=1.1, engine_size=1.15, canopy=(2.0, 6.5),
                nose=SOLID, prop=2.9, reach=1.7)
PBY = Plane(31.7, 19.5, nose=SOLID, body=2.6, wing=(4.9, 4.6, 2.6, 0.35), kink=(5, 0, 4.6), high=True, engines=(-2.5, 2.5), engine_size=1.5,
            reach=1.4, tail=(9.3, 2.5), canopy=(2.3, 3.7), turrets=(1.0, 11.7), boat=True, prop=3.6, tip=SQUARE)
SUNDERLAND = heavy(34.4, 26, (6.8, 5.8, 1.7, 1.4), 4.1, 8.1, high=True, nose=SOLID, boat=True, body=3.0, canopy=(2.9, 4.5),
                   turrets=(0.8, 12.5, 25.3), tail=(10.9, 2.8), prop=3.9)
HUDSON = twin(19.96, 13.5, (3.6, 4.3, 1.2, 1.3), 2.9, fins=3.0, tail=(7.3, 1.9), engine_size=1.45, canopy=(1.9, 3.2, 0.1, 1.1),
              turrets=(9.6,), body=1.7, prop=3.3, engine_tail=0.8)
METEOR = twin(13.1, 12.6, (4.2, 3.4, 1.3, 0.7), 2.7, engine=JET, engine_size=1.1, engine_tail=0.6, reach=0.9, prop=0, nose=SOLID,
              canopy=(2.9, 4.7), body=1.15, tail=(4.9, 1.5))
ME_262 = twin(12.6, 10.6, (3.6, 2.7, 1.1, 1.95), 2.1, engine=JET, engine_size=0.95, engine_tail=0.1, reach=1.4, prop=0, nose=SOLID,
              canopy=(3.7, 5.4), body=1.2, tail=(3.8, 1.2), tip=SQUARE)
P_80 = fighter(11.8, 10.5, (4.0, 3.0, 1.1, 0.5), nose=SOLID, prop=0, canopy=(3.0, 4.7), tail=(4.5, 1.3), body=1.25, tip=SQUARE)
YAK_15 = fighter(9.2, 8.7, (2.9, 2.2, 0.95, 0.45), nose=JET, prop=0, body=1.0, canopy=(3.8, 5.4), tail=(3.2, 1.1))
BREGUET_19 = biplane(14.83, 9.6, 2.0, 1.6, lower=(11.4, 1.35, 0.8), canopy=(3.7, 4.5, 5.0, 5.8), prop=3)
HART = biplane(11.35, 8.9, 1.8, 1.75, lower=(9.4, 1.45, 0.75), canopy=(3.7, 4.4, 5.0, 5.7), prop=3.2)
FURY = biplane(9.1, 8.1, 1.55, 1.8, lower=(7.9, 1.25, 0.6), canopy=(3.6, 4.4), prop=3.2)
FIRST_FIGHTER = biplane(8.3, 6, 1.4, 1.0, lower=(8.2, 1.3, 0.5), prop=2.6, body=0.8)
NIEUPORT = biplane(8.2, 5.8, 1.25, 0.95, nose=RADIAL, lower=(7.8, 0.75, 0.6), prop=2.5, body=0.85)
ALBATROS_D = biplane(9.05, 7.33, 1.5, 1.3, lower=(8.7, 0.95, 0.65), tail=(3.2, 1.4), prop=2.7)
TWO_SEATER = biplane(12.8, 8.4, 1.75, 1.5, lower=(12, 1.65, 0.6), canopy=(3.4, 4.1, 4.7, 5.5), prop=2.9)
PUSHER = biplane(8.61, 7.68, 1.5, 1.6, pusher=True, booms=(0.9, 3), body=0.8, nose=SOLID, canopy=(0.7, 1.4), cut=0, tail=(3.1, 1.3))

PLANES = {
    "GenericAircraft": fighter(10.5, 9, (2.4, 2.3, 1.1, 0.4)),
    "Bf 109": BF_109,
    "Bf 109B": replace(BF_109, span=9.87, length=8.55, tip=SQUARE),
    "Bf 109E": replace(BF_109, span=9.87, length=8.64, tip=SQUARE),
    "Bf 109T": replace(BF_109, span=11.08, length=8.76, tip=SQUARE),
    "Hurricane": HURRICANE, "Sea Hurricane": HURRICANE,
    "I-16": fighter(9, 6.04, (1.35, 2.05, 1.1, 0.3), nose=RADIAL, body=1.2, canopy=(2.9, 3.6), tail=(3.1, 1.1), prop=2.8),
    "I-15": biplane(9.75, 6.1, 1.65, 1.05, nose=RADIAL, body=1.05, lower=(7.5, 1.35, 0.5), cut=0.5, canopy=(2.8, 3.5)),
    "I-153": biplane(10, 6.17, 1.65, 1.05, nose=RADIAL, body=1.1, lower=(7.5, 1.35, 0.5), cut=0.6, canopy=(2.8, 3.5), gear=0),
    "Yak-1": YAK, "Yak-7": YAK,
    "Yak-3": replace(YAK, span=9.2, wing=(2.45, 2.35, 0.75, 0.55)),
    "Yak-9": replace(YAK, span=9.74, canopy=(4.1, 5.9)),
    "Yak-15": YAK_15, "Yak-17": replace(YAK_15, length=8.8),
    "LaGG-3": fighter(9.8, 8.81, (2.45, 2.4, 1.0, 0.45), canopy=(4.1, 5.6), tail=(3.4, 1.15), body=0.95),
    "La-5": LA_5, "La-7": replace(LA_5, canopy=(4.1, 5.8)),
    "Ju 87": JU_87,
    "Ju 87G": replace(JU_87, span=15, wing=(2.9, 3.0, 1.1, 1.0), tip=POINT),
    "Bf 110": BF_110,
    "Fw 190": FW_190,
    "Fw 190D": replace(FW_190, length=10.2, nose=INLINE, body=1.0, wing=(3.1, 2.35, 1.25, 0.35), canopy=(4.6, 6.1), prop=3.5),
    "Ju 88": twin(20.08, 14.36, (3.9, 3.9, 1.6, 0.9), 2.75, engine_size=1.35, reach=2.7, canopy=(0.1, 4.9), tail=(8, 2.2), body=1.35,
                  prop=3.6, engine_tail=0.6),
    "He 111": HE_111,
    "IAR 80": fighter(10.52, 8.97, (2.5, 2.5, 1.0, 0.6), nose=RADIAL, body=1.1, canopy=(4.9, 6.3), tail=(3.6, 1.2)),
    "IAR 81": fighter(11, 8.97, (2.5, 2.5, 1.0, 0.6), nose=RADIAL, body=1.1, canopy=(4.9, 6.3), tail=(3.6, 1.2)),
    "He 112": fighter(9.09, 9.22, (2.7, 2.75, 0.4, 0.3), tip=ELLIPSE, canopy=(4.3, 5.7), tail=(3.3, 1.3)),
    "Heja": fighter(11, 7.99, (2.05, 2.55, 0.6, 0.3), tip=ELLIPSE, nose=RADIAL, body=1.25, canopy=(3.4, 5.2), tail=(3.5, 1.2)),
    "IAR 39": biplane(13.1, 9.6, 1.9, 1.9, nose=RADIAL, body=1.15, lower=(9.6, 1.4, 0.9), canopy=(4.1, 7.2), prop=3.2),
    "Pe-2": PE_2, "Pe-3": PE_2,
    "Tu-2": twin(18.86, 13.8, (3.9, 3.6, 1.3, 0.9), 2.7, fins=2.7, tail=(5.6, 1.6), engine_size=1.45, reach=2.1, body=1.3,
                 canopy=(2.4, 5.6, 0.1, 1.2), prop=3.8, engine_tail=1.2),
    "SB 2M": twin(20.33, 12.57, (3.1, 3.5, 1.4, 0.9), 2.6, engine=INLINE, engine_size=1.15, canopy=(2.6, 4.4, 0.1, 1.1), turrets=(7.6,),
                  tail=(5.9, 1.8), body=1.15, reach=1.9),
    "DB-3": twin(21.44, 14.2, (3.7, 4.0, 1.4, 0.9), 2.75, engine_size=1.35, canopy=(2.9, 4.4, 0.1, 0.9), turrets=(7.4,), tail=(6.2, 1.9),
                 body=1.4),
    "Il-4": twin(21.44, 14.8, (4.3, 4.0, 1.4, 0.9), 2.75, engine_size=1.35, canopy=(3.5, 5, 0.1, 2.1), turrets=(8,), tail=(6.2, 1.9), body=1.4),
    "Il-2": IL_2,
    "Il-2M": replace(IL_2, canopy=(4.5, 7.3)),
    "Il-2M3": replace(IL_2, canopy=(4.5, 7.3), wing=(2.9, 3.2, 1.4, 1.25)),
    "Il-10": fighter(13.4, 11.06, (2.9, 2.9, 1.3, 1.0), body=1.1, canopy=(4.3, 6.8), tail=(4.6, 1.4), prop=3.4),
    "Su-2": fighter(14.3, 10.25, (2.3, 2.9, 1.3, 0.7), nose=RADIAL, body=1.25, canopy=(3.3, 6.8), tail=(4.8, 1.5), prop=3.2),
    "P-39": fighter(10.36, 9.2, (2.9, 2.5, 1.15, 0.4), canopy=(3.1, 5.0), tail=(4, 1.2), prop=3.2, body=0.85),
    "P-40": P_40,
    "B-25": B_25,
    "Beaufighter": twin(17.63, 12.7, (3.7, 3.9, 1.6, 0.5), 2.6, engine_size=1.45, reach=2.6, nose=SOLID, canopy=(1.7, 2.9, 7, 7.9), body=1.4,
                        tail=(6.4, 1.8), prop=3.9),
    "Spitfire": SPITFIRE, "Seafire": SPITFIRE,
    "Spitfire Mk. IX": replace(SPITFIRE, length=9.5, wing=(2.7, 2.55, 0.2, 0), canopy=(4.5, 5.9)),
    "Spitfire Mk. VIII": replace(SPITFIRE, length=9.5, wing=(2.7, 2.55, 0.2, 0), canopy=(4.5, 5.9)),
    "Spitfire Mk. XIV": replace(SPITFIRE, length=9.96, wing=(3.1, 2.55, 0.2, 0), canopy=(4.9, 6.4), tail=(3.2, 1.3), prop=3.3),
    "Spitfire Mk. XXI": fighter(11.25, 9.96, (3.1, 2.55, 1.35, 0.35), tip=SQUARE, canopy=(4.9, 6.4), tail=(3.2, 1.3), prop=3.5),
    "P-51": P_51,
    "P-51B": replace(P_51, canopy=(4.5, 5.6)),
    "Mustang": replace(P_51, canopy=(4.5, 5.6)),
    "B-24": B_24,
    "B-17": B_17,
    "B-17D": replace(B_17, length=20.7, wing=(5.4, 4.9, 2.2, 1.7), turrets=(), fin=0.17, tail=(10.4, 2.5)),
    "C.202": C_202, "C.205": C_202,
    "C.200": replace(C_202, length=8.19, nose=RADIAL, body=1.15, wing=(2.1, 2.3, 0.95, 0.55), canopy=(3.5, 4.4)),
    "Wellington": WELLINGTON,
    "Blenheim": BLENHEIM, "Bolingbroke": BLENHEIM,
    "Blenheim Mk. I": replace(BLENHEIM, length=12.1, wing=(3.1, 3.4, 1.3, 0.6), canopy=(0.1, 3.2), turrets=(7.1,)),
    "Blenheim Mk. IV": BLENHEIM,
    "Gladiator": GLADIATOR, "Sea Gladiator": GLADIATOR,
    "G.50": G_50,
    "G.55": fighter(11.85, 9.37, (2.7, 2.5, 1.0, 0.55), canopy=(4.2, 5.4), tail=(3.7, 1.2), prop=3.2),
    "SM.79": SM_79,
    "A-20": A_20, "Boston": A_20, "DB-7": A_20,
    "C-47": twin(29, 19.43, (4.9, 5.2, 1.3, 3.2), 2.85, kink=(3.6, 0.1, 5), engine_size=1.5, reach=1.9, nose=SOLID, canopy=(1.5, 2.8), body=2.5,
                 tail=(8.1, 2.2), prop=3.5),
    "Ju 52": Plane(29.25, 18.9, nose=RADIAL, body=1.8, wing=(5.2, 5.3, 2.0, 2.4), tip=SQUARE, engines=(-4, 4), engine_size=1.3, reach=1.2,
                   canopy=(3.2, 4.6), tail=(9.9, 2.2), prop=3, gear=1.8),
    "M.S.406": fighter(10.62, 8.17, (2.3, 2.45, 0.95, 0.6), canopy=(4.0, 5.2), tail=(3.2, 1.2), prop=3),
    "H75": fighter(11.38, 8.8, (2.1, 2.75, 1.1, 0.45), nose=RADIAL, body=1.15, canopy=(3.7, 5.5), tail=(3.9, 1.25)),
    "LeO 451": twin(22.52, 17.17, (4.8, 4.4, 1.7, 1.1), 3.1, fins=3.0, tail=(6.4, 1.9), engine_size=1.35, body=1.45, canopy=(3.9, 6.0, 0.1, 1.7),
                    turrets=(9.7,)),
    "Fokker D.XXI": fighter(11, 8.2, (2.0, 2.2, 0.9, 0.55), nose=RADIAL, body=1.05, canopy=(3.7, 5.1), tail=(3.4, 1.3), gear=1.3),
    "P-47": P_47,
    "P-47C": replace(P_47, length=10.7, canopy=(4.6, 5.9)),
    "Lancaster": heavy(31.1, 21.1, (5.3, 4.9, 1.8, 0.8), 3.55, 7.35, fins=4.6, engine=INLINE, engine_size=1.05, canopy=(2.3, 4.3),
                       turrets=(0.7, 12.2, 20.5), tail=(10, 2.5), body=1.8, reach=2.6, prop=4),
    "Halifax": HALIFAX,
    "Halifax B.III": replace(HALIFAX, span=31.75, engine=RADIAL, engine_size=1.45),
    "Mosquito": MOSQUITO,
    "PZL P.": PZL, "P.24": PZL,
    "PZL P.7a": replace(PZL, span=10.3, length=7.16),
    "CR.42": biplane(9.7, 8.25, 1.75, 1.5, nose=RADIAL, body=1.1, lower=(6.5, 1.4, 0.8), canopy=(3.6, 4.4), gear=1.0),
    "CR.32": biplane(9.5, 7.45, 1.6, 1.5, lower=(6.4, 1.3, 0.7), canopy=(3.4, 4.2)),
    "Potez 631": POTEZ_63,
    "Potez 633": replace(POTEZ_63, nose=GLASS, canopy=(2.0, 6.5, 0.1, 1.2)),
    "Fokker G.I": Plane(17.16, 10.87, nose=SOLID, body=1.3, wing=(3.1, 3.3, 1.3, 0.7), engines=(-2.4, 2.4), engine_size=1.2, booms=(2.4, 3.4),
                        canopy=(1.9, 3.5, 5.2, 7.2), tail=(5.1, 1.4), fins=2.4, prop=3),
    "D.520": fighter(10.2, 8.76, (2.5, 2.3, 0.9, 0.5), canopy=(4.7, 5.9), tail=(3.3, 1.15), prop=3),
    "Brewster": fighter(10.67, 7.9, (1.8, 2.55, 1.2, 0.4), nose=RADIAL, body=1.35, canopy=(2.9, 5.1), tail=(3.5, 1.25)),
    "Typhoon": fighter(12.67, 9.73, (2.5, 3.0, 1.4, 0.4), body=1.2, canopy=(4.0, 5.5), tail=(3.95, 1.35), prop=4.2, kink=(2.0, 0, 3.0)),
    "Tempest": fighter(12.49, 10.26, (2.8, 3.05, 0.6, 0.1), tip=ELLIPSE, body=1.2, canopy=(4.4, 6.0), tail=(4.4, 1.4), prop=4.2),
    "Do 17": DO_17,
    "Do 17E": replace(DO_17, length=16.2, engine=INLINE, engine_size=1.0, canopy=(3, 5, 0.1, 1.2), body=1.1, wing=(5.0, 3.9, 1.9, 0.6)),
    "Do 17M": replace(DO_17, length=16.1, canopy=(3, 5, 0.1, 1.2), body=1.1, wing=(5.0, 3.9, 1.9, 0.6)),
    "Do 217": twin(19, 17, (4.6, 4.1, 1.7, 0.7), 2.8, fins=3.1, tail=(6.8, 1.8), body=1.5, canopy=(0.1, 4.0), engine_size=1.45, reach=2.2,
                   prop=3.9),
    "Fw 200": heavy(32.85, 23.46, (6.9, 4.8, 1.4, 1.7), 3.6, 7.8, nose=SOLID, canopy=(2.4, 3.7), turrets=(4.9, 12.9), tail=(10, 2.4), body=2.0,
                    engine_size=1.3, prop=3.5),
    "Hs 129": twin(14.2, 9.75, (2.9, 2.8, 1.1, 0.9), 2.2, nose=SOLID, engine_size=1.05, canopy=(1.7, 2.8), body=0.95, tail=(4.6, 1.3), prop=2.6,
                   reach=1.5),
    "Defiant": fighter(11.99, 10.77, (2.8, 2.9, 1.2, 0.55), canopy=(4.2, 5.5), turrets=(6.2,), tail=(4.0, 1.35), body=1.05, prop=3.3),
    "MiG-3": fighter(10.2, 8.25, (2.9, 2.2, 0.85, 0.5), canopy=(4.7, 5.9), tail=(3.2, 1.1), prop=3),
    "Mig-9": fighter(10, 9.75, (3.6, 2.6, 1.2, 0.3), nose=JET, prop=0, body=1.35, canopy=(3.2, 4.8), tail=(4, 1.2)),
    "P-38": Plane(15.85, 11.53, nose=SOLID, body=1.05, wing=(3.2, 2.9, 0.75, 0.6), engines=(-2.45, 2.45), engine=INLINE, engine_size=0.95,
                  booms=(2.45, 3.0), canopy=(2.5, 4.2), tail=(5.6, 1.25), fins=2.45, reach=1.9, prop=3.5),
    "Meteor": METEOR,
    "Meteor F.4": replace(METEOR, span=11.33, tip=SQUARE),
    "Me 262": ME_262,
    "Potez 25": biplane(14.1, 9.1, 2.1, 1.5, lower=(11.0, 1.4, 0.8), canopy=(3.8, 4.6, 5.1, 5.9), prop=3),
    "Su-35": fighter(15.3, 21.9, (7.5, 7.4, 1.9, 5.2), nose=SOLID, prop=0, body=2.2, canopy=(3.6, 6.6), tail=(9.8, 3.3), tip=SQUARE,
                     engines=(-1.25, 1.25), engine=JET, engine_size=1.5, engine_tail=5, reach=-1, kink=(1.9, 1.2, 7.0), fins=2.2, fin=0.2),
    "Firefly": fighter(13.56, 11.46, (2.8, 3.1, 0.7, 0.1), tip=ELLIPSE, body=1.15, canopy=(4.2, 5.6, 6.7, 7.9), tail=(4.9, 1.5), prop=3.9),
    "PZL.23": fighter(13.95, 9.68, (2.3, 3.2, 1.6, 0.4), nose=RADIAL, body=1.3, canopy=(3.4, 6.3), tail=(4.5, 1.5), gear=1.9),
    "He 177": twin(31.44, 22, (6.2, 5.0, 1.5, 1.2), 4.2, engine=INLINE, engine_size=1.8, reach=3.3, body=1.9, canopy=(0.1, 3.0),
                   turrets=(6.2, 13.5, 21.5), tail=(9.6, 2.5), prop=4.5),
    "Ar 234": twin(14.4, 12.64, (4.7, 2.8, 1.2, 0.5), 2.2, engine=JET, engine_size=0.95, reach=1.4, engine_tail=0.2, canopy=(0.1, 1.9), prop=0,
                   body=1.25, tail=(5, 1.3)),
    "Swordfish": biplane(13.87, 10.87, 1.95, 1.9, nose=RADIAL, body=1.15, lower=(13.87, 1.85, 0.45), canopy=(4.0, 4.9, 5.3, 7.1), prop=3.2,
                         tail=(4.4, 1.7)),
    "Martlet": fighter(11.58, 8.76, (2.2, 2.6, 1.25, 0.2), nose=RADIAL, body=1.3, canopy=(3.9, 5.3), tail=(4.2, 1.25), tip=SQUARE),
    "F4F": fighter(11.58, 8.76, (2.2, 2.6, 1.25, 0.2), nose=RADIAL, body=1.3, canopy=(3.9, 5.3), tail=(4.2, 1.25), tip=SQUARE),
    "F6F": fighter(13.06, 10.24, (2.6, 2.95, 1.3, 0.2), nose=RADIAL, body=1.45, canopy=(4.1, 5.6), tail=(5.6, 1.5), tip=SQUARE, prop=4),
    "P-26": fighter(8.5, 7.26, (2.0, 1.95, 0.5, 0.2), tip=ELLIPSE, nose=RADIAL, body=1.1, canopy=(3.6, 4.4), tail=(3.2, 1.2), gear=0.95),
    "Hudson": HUDSON, "Ventura": replace(HUDSON, length=15.8, wing=(4.5, 4.3, 1.2, 1.3), canopy=(2.6, 4.0, 0.1, 1.5), turrets=(10.1,),
                                         engine_size=1.6, prop=3.6),
    "B-26": twin(21.64, 17.75, (5.3, 3.6, 1.5, 0.4), 3.1, engine_size=1.6, reach=2.3, engine_tail=1.4, canopy=(3.1, 4.5, 0.1, 1.5),
                 turrets=(9.6, 17.2), tail=(8.6, 2.1), body=2.0, prop=4.1),
    "PBY": PBY, "Catalina": PBY,
    "Me 163": fighter(9.33, 5.7, (1.9, 2.5, 0.95, 2.0), nose=SOLID, prop=0, body=1.45, canopy=(1.6, 2.9), tail=(0, 0), tip=ROUND),
    "Sea Vampire": Plane(11.58, 9.37, nose=JET, body=1.5, wing=(2.6, 3.1, 1.1, 0.6), booms=(1.75, 4.4), canopy=(1.5, 3.1), tail=(3.6, 1.2), fins=1.75,
                         prop=0, tip=SQUARE),
    "He 162": fighter(7.2, 9.05, (3.5, 2.0, 1.0, 0.2), nose=SOLID, prop=0, body=1.0, canopy=(2.0, 3.4), tail=(2.7, 1.0), fins=1.35, engines=(0,),
                      engine=JET, engine_size=0.8, reach=0.2, engine_tail=1.6),
    "P-80": P_80, "F-80": P_80,
    "F9F": fighter(11.58, 11.35, (4.3, 3.0, 1.4, 0.3), nose=SOLID, prop=0, canopy=(2.8, 4.5), tail=(5, 1.4), body=1.4, tip=ELLIPSE),
    "Hispanio Fury": FURY, "Fury": FURY,
    "Bréguet XIX": BREGUET_19,
    "D.500": fighter(12.09, 7.56, (2.2, 1.9, 0.9, 0.35), canopy=(3.7, 4.4), tail=(3.8, 1.3), gear=1.0, tip=ELLIPSE),
    "He 51": biplane(11, 8.4, 1.7, 1.6, lower=(8.6, 1.4, 0.7), canopy=(3.9, 4.6)),
    "Me 410": twin(16.35, 12.48, (3.3, 3.2, 1.2, 0.75), 2.1, engine=INLINE, engine_size=1.0, canopy=(0.6, 4.8), tail=(5.2, 1.5), body=1.1,
                   reach=2.2, nose=SOLID, prop=3.4),
    "PZL.37": twin(17.93, 12.92, (3.5, 4.1, 1.3, 1.0), 2.55, fins=2.4, tail=(5.3, 1.5), engine_size=1.3, canopy=(2.7, 4.0, 0.1, 1.4),
                   body=1.4, turrets=(7,)),
    "Pe-8": heavy(39.13, 23.59, (6.0, 5.8, 1.4, 1.4), 4.6, 9.0, engine=INLINE, engine_size=1.3, canopy=(3.3, 5.1), turrets=(0.7, 12.2, 22.9),
                  tail=(12.3, 2.9), body=1.9),
    "Re.2002": fighter(11, 8.16, (2.2, 2.6, 0.6, 0.3), tip=ELLIPSE, nose=RADIAL, body=1.2, canopy=(3.6, 5.1), tail=(3.5, 1.2)),
    "Re.2001": fighter(11, 8.36, (2.3, 2.6, 0.6, 0.3), tip=ELLIPSE, canopy=(3.9, 5.3), tail=(3.5, 1.2)),
    "Sunderland": SUNDERLAND,
    "TBF": fighter(16.51, 12.48, (3.0, 3.6, 1.5, 0.55), nose=RADIAL, body=1.6, canopy=(3.8, 6.9), turrets=(7.5,), tail=(6.5, 1.8), prop=4, tip=SQUARE),
    "Hartebeest": HART, "Hart": HART,
    "He 219": twin(18.5, 15.54, (4.3, 3.7, 1.3, 0.8), 2.9, fins=2.7, tail=(5.9, 1.7), engine=INLINE, engine_size=1.25, reach=2.9, nose=SOLID,
                   canopy=(0.9, 3.6), body=1.2, prop=3.6),
    "Do 335": fighter(13.8, 13.85, (4.7, 3.5, 1.4, 1.6), canopy=(4.9, 6.6), tail=(5.5, 1.5), body=1.35, prop=3.5, pusher=True, tip=SQUARE),
    "Avro 504": replace(TWO_SEATER, span=10.97, length=8.97, nose=RADIAL, lower=(10.97, 1.45, 0.6), wing=(1.6, 1.5, 1.45, 0)),
    "Sopwith": replace(FIRST_FIGHTER, nose=RADIAL, body=0.95),
    "Sopwith Snipe": replace(FIRST_FIGHTER, span=9.5, length=6.0, nose=RADIAL, body=1.05, lower=(9.2, 1.4, 0.4)),
    "Sopwith 1B.2": replace(TWO_SEATER, span=10.21, length=7.7, nose=RADIAL, wing=(1.3, 1.65, 1.6, 0), lower=(10.21, 1.6, 0.5)),
    "Nieuport": NIEUPORT,
    "Nieuport 10": replace(NIEUPORT, span=7.9, length=7.0, canopy=(2.2, 2.9, 3.3, 4.0)),
    "Nieuport 11": replace(NIEUPORT, span=7.55, length=5.6),
    "SPAD": replace(FIRST_FIGHTER, span=8.1, length=6.2, body=0.95, lower=(7.9, 1.35, 0.25)),
    "Fokker E": fighter(9.52, 7.2, (1.5, 1.8, 1.6, 0), nose=RADIAL, body=0.9, canopy=(2.8, 3.6), tail=(3.1, 1.1), gear=0.9, tip=SQUARE, prop=2.5),
    "Halberstadt": replace(ALBATROS_D, span=8.8, length=7.3, lower=(7.9, 1.4, 0.5)),
    "Fokker Dr.I": biplane(7.19, 5.77, 1.0, 0.95, nose=RADIAL, lower=(5.8, 1.0, 0.5), body=0.85, canopy=(2.4, 3.1), prop=2.6, tip=SQUARE),
    "Rumpler": replace(TWO_SEATER, span=12.66, length=8.4, lower=(12, 1.3, 0.8)),
    "Albatross D": ALBATROS_D, "Pfalz": replace(ALBATROS_D, span=9.4, length=6.95, lower=(8, 1.2, 0.5)),
    "R.E.8": replace(TWO_SEATER, span=12.98, length=8.5, lower=(9.9, 1.65, 0.6)),
    "Albatross C": replace(TWO_SEATER, span=12.9, length=7.85),
    "DH.4": replace(TWO_SEATER, span=13.21, length=9.35),
    "B.E.2c": replace(TWO_SEATER, span=11.29, length=8.31, wing=(1.5, 1.65, 1.6, 0)),
    "DH.2": PUSHER,
    "F.E.2b": replace(PUSHER, span=14.55, length=9.83, wing=(2.3, 1.7, 1.65, 0), lower=(14.55, 1.65, 0.3), booms=(1.5, 3.8), canopy=(0.5, 1.2, 1.8, 2.5)),
    "Vickers F.B.5": replace(PUSHER, span=11.13, length=8.28, wing=(2.1, 1.7, 1.65, 0), lower=(11.13, 1.65, 0.3), booms=(1.2, 3.8)),
    "Bréguet Bre.4": replace(PUSHER, span=17.6, length=9.9, wing=(2.5, 2.0, 1.9, 0), lower=(14.5, 1.8, 0.3), booms=(1.6, 4.3), body=1.0),
    "MB.152": fighter(10.54, 9.1, (2.2, 2.5, 1.0, 0.5), nose=RADIAL, body=1.2, canopy=(4.1, 5.5), tail=(3.6, 1.2)),
    "Baltimore": twin(18.69, 14.8, (4.1, 3.7, 1.3, 0.7), 2.8, engine_size=1.5, canopy=(2.8, 5.2, 0.1, 1.3), turrets=(8.2,), tail=(6.4, 1.8),
                      body=1.15, prop=3.6),
    "Glenn Martin": twin(18.69, 14.22, (4.0, 3.7, 1.3, 0.7), 2.8, engine_size=1.4, canopy=(2.7, 4.5, 0.1, 1.3), turrets=(8.2,), tail=(6.4, 1.8),
                         body=1.05, prop=3.4),
    "Po-2": biplane(11.4, 8.17, 1.65, 1.55, nose=RADIAL, lower=(10.65, 1.6, 0.7), canopy=(3.3, 4.0, 4.6, 5.4), body=0.8, prop=2.4),
    "Hampden": twin(21.08, 16.33, (3.9, 4.3, 0.9, 1.6), 2.9, tip=POINT, fins=2.5, tail=(6, 1.5), body=1.0, engine_size=1.3, canopy=(2.3, 4.6, 0.1, 1.1),
                    prop=3.4),
    "Battle": fighter(16.46, 12.93, (3.5, 3.7, 1.5, 0.9), canopy=(4.6, 8.0), tail=(5.6, 1.7), body=1.15, prop=3.4),
    "Z.506": Plane(26.5, 19.24, nose=RADIAL, body=1.9, wing=(4.9, 4.5, 1.6, 1.2), engines=(-4.2, 4.2), engine_size=1.35, reach=1.9,
                   canopy=(3.6, 5.2), turrets=(8.5,), tail=(8, 2.2), prop=3.4, floats=(3.4, 12.6, 2.4)),
    "Z.1007": Plane(24.8, 18.35, nose=RADIAL, body=1.6, wing=(4.7, 4.4, 1.5, 1.2), engines=(-3.7, 3.7), engine_size=1.35, reach=2,
                    canopy=(3.3, 5.0), turrets=(8.3,), tail=(7, 2), prop=3.4),
    "Ba.65": fighter(12.1, 9.6, (2.3, 2.8, 1.3, 0.5), nose=RADIAL, body=1.2, canopy=(3.8, 4.8), tail=(4.1, 1.4)),
    "BV 138": Plane(26.94, 19.85, nose=SOLID, body=2.3, wing=(4.6, 3.9, 2.0, 0.3), high=True, engines=(-4.1, 0, 4.1), engine=INLINE, engine_size=1.2,
                    booms=(4.1, 6.0), canopy=(1.9, 3.1), turrets=(0.8,), tail=(8.2, 2), fins=4.1, boat=True, prop=3.6, reach=1.7),
    "SM.82": Plane(29.68, 22.9, nose=RADIAL, body=2.4, wing=(5.5, 5.4, 2.0, 1.7), engines=(-4.2, 4.2), engine_size=1.35, reach=1.7,
                   canopy=(3.6, 5.2), turrets=(8,), tail=(9.6, 2.6), prop=3.3),
    "MB.210": twin(22.8, 18.82, (5.0, 4.1, 2.3, 0.5), 3.1, tip=SQUARE, engine_size=1.4, canopy=(3.6, 5.4), turrets=(0.9, 10.0), tail=(7.8, 2.2),
                   body=1.5),
    "Bre.693": twin(15.37, 9.67, (2.6, 2.9, 1.2, 0.6), 2.2, fins=2.2, tail=(5, 1.3), nose=SOLID, engine_size=1.15, canopy=(1.2, 4.9), body=0.95,
                    prop=2.9, reach=1.8),
    "Barracuda": fighter(14.99, 12.12, (3.0, 3.0, 1.5, 0.3), high=True, canopy=(3.1, 8.0), tail=(5.2, 1.5), body=1.2, prop=3.6, tip=SQUARE),
    "Ju 290": heavy(42, 28.64, (7.3, 6.0, 2.1, 2.4), 4.6, 9.6, fins=5.0, nose=SOLID, canopy=(2.2, 3.9), turrets=(5.7, 15.3, 28.1), tail=(12, 2.7),
                    body=2.4, prop=3.9),
    "Stirling": heavy(30.2, 26.6, (6.3, 5.6, 2.2, 1.1), 3.8, 7.9, canopy=(2.8, 5.1), turrets=(0.9, 13.8, 26.0), tail=(12.4, 3.1), body=2.0, prop=4.1),
    "AH-1": Plane(3.2, 13.6, nose=SOLID, body=1.0, wing=(4.7, 0.9, 0.7, 0.2), canopy=(0.9, 4.0), tail=(2.1, 0.7), prop=0, rotor=13.4, tip=SQUARE),
    "Ar 196": fighter(12.4, 11, (2.6, 2.3, 1.6, 0.3), nose=RADIAL, body=1.15, canopy=(4.2, 6.7), tail=(4.1, 1.5), floats=(1.7, 8.6, 0.8)),
    "Ro.43": biplane(11.57, 9.71, 1.75, 1.7, nose=RADIAL, body=1.0, lower=(9.0, 1.4, 0.5), canopy=(3.6, 5.6), gear=0, floats=(0, 8.3, 0.2)),
    "OS2U": fighter(10.95, 10.31, (2.9, 2.4, 1.4, 0.3), nose=RADIAL, body=1.05, canopy=(3.7, 6.9), tail=(4, 1.4), floats=(0, 8.6, -0.3)),
    "Laté 298": fighter(15.5, 12.56, (3.5, 2.9, 1.7, 0.5), body=1.15, canopy=(4.3, 7.3), tail=(5, 1.7), floats=(1.9, 9.0, 0.9)),
    "Walrus": biplane(13.97, 11.58, 1.95, 3.6, nose=SOLID, boat=True, lower=(13.97, 1.9, 0.1), canopy=(2.0, 3.3), body=1.5, engines=(0,), engine_size=1.1,
                      reach=0.4, engine_tail=0.6, gear=0, tail=(4.6, 1.6), cut=0, pusher=False, prop=0),
    "V-156": fighter(12.8, 10.36, (2.5, 2.9, 1.5, 0.4), nose=RADIAL, body=1.15, canopy=(3.6, 7.1), tail=(4.6, 1.5), prop=3.2),
    "Hs 123": biplane(10.5, 8.33, 1.8, 1.6, nose=RADIAL, body=1.2, lower=(8, 1.35, 0.9), canopy=(3.7, 4.6), gear=1.1),
    "BR.20": twin(21.56, 16.68, (4.6, 4.2, 1.6, 1.0), 3.1, fins=2.9, tail=(6.6, 1.8), engine_size=1.4, canopy=(3.0, 4.7, 0.1, 1.3), turrets=(8.8,),
                  body=1.5),
    "Loire 130": Plane(16, 11.3, nose=SOLID, body=1.5, wing=(3.2, 2.7, 2.0, 0.2), high=True, boat=True, engines=(0,), engine=INLINE, engine_size=0.95,
                       reach=0.6, engine_tail=0.9, canopy=(1.6, 3.0), turrets=(6.8,), tail=(4.6, 1.6), prop=0),
    "Ca.135": twin(18.8, 14.4, (4.1, 3.8, 1.5, 0.9), 2.8, fins=2.9, tail=(6.6, 1.8), engine_size=1.4, canopy=(2.7, 4.3, 0.1, 1.3), turrets=(7.8,),
                   body=1.4),
    "Blériot": biplane(8.84, 7.46, 1.55, 1.6, nose=RADIAL, lower=(8.84, 1.3, 0.6), body=0.95, canopy=(3.5, 4.3)),
    "B-534": biplane(9.4, 8.1, 1.65, 1.7, lower=(8.1, 1.35, 0.6), canopy=(3.6, 4.8), prop=3.1),
    "Fulmar": fighter(14.14, 12.24, (3.1, 3.2, 1.3, 0.6), canopy=(4.7, 8.2), tail=(4.9, 1.6), body=1.1, prop=3.5),
}
PLANES |= {"Li-2": PLANES["C-47"], "Dakota": PLANES["C-47"], "B-71": PLANES["SB 2M"]}


def plane_of(name):
    rows = [row for row in PLANES if name.startswith(row)]
    if not rows:
        raise KeyError(f"no shape for {name}")
    return PLANES[max(rows, key=len)]
