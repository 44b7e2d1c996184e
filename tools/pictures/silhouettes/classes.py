"""The shape of every class of warship. How to read a plan is told in warship.py.

A row serves the class of that name; where two classes share a name, the kind of ship follows it.
"""

from dataclasses import replace

from warship import Ship

# Destroyers and the like: single guns fore and aft, torpedo tubes behind the funnels.
FOUR_GUNS = "1@7 1+@15 h@12-22 tt@29 m4@34 tt@39 f@48 f@57 br6@67 1+@76 1@85"
TWO_FUNNELS = Ship(98.5, 10, FOUR_GUNS, step=62, shields=True)
ONE_FUNNEL = Ship(109, 10.9, "1@7 1+@15 h@12-22 tt@29 m4@35 tt@40 f130@54 br6@66 1+@76 1@85", step=62, shields=True)
OLD_BRITISH = Ship(95, 9, "1@7 1+@15 h@12-20 tt@28 tt@38 m5@33 f130@49 f75@58 br6@67 1+@77 1@86", gun=4, step=63, shields=True)
TWIN_GUNS = Ship(108.7, 10.9, "2+@17 h@12-22 tt@30 m4@36 tt@41 f140@54 br6@66 2+@76 2@85", step=62, shields=True)
TRIBAL = Ship(115, 11.1, "2@8 2+@17 h@14-24 tt@33 m4@38 f110@47 f@57 br6@67 2+@77 2@85", step=62, shields=True)
GERMAN = Ship(119, 11.3, "1@7 1+@15 1+@24< h@12-28 tt@32 m4@38 f120@45 tt@51 f120@58 br7@68 1+@78 1@86", gun=5, step=63, shields=True, rake=0.06)
GERMAN_HEAVY = Ship(127, 12, "1@7 1+@15 1+@24< h@12-28 tt@32 m4@38 f130@45 tt@51 f130@58 br7@68 2@84", gun=5.9, step=63, shields=True, rake=0.06)
ITALIAN = Ship(106.7, 10.2, "2+@14 h@9-26 tt@31 tt@41 m5@23 f170@56 br6@66 2@83", step=60, shields=True, rake=0.04)
ITALIAN_OLD = Ship(93.5, 9.3, "2+@14 h@9-24 tt@29 tt@39 m5@24 f@48 f120@57 br6@67 2@83", step=60, shields=True)
THREE_STACKS = Ship(73, 7.3, "1@8 1@18 tt@28 m4@24 f80@40 f80@49 f80@58 br6@69 1@84", gun=4, step=66, shields=True)
FRENCH_THREE = Ship(106, 9.9, "1@7 1+@15 h@11-20 tt@27 m4@23 f90@38 tt@44 f90@50 f90@58 br7@68 1+@78 1@87", gun=5.1, step=63, shields=True)
FRENCH_FOUR = Ship(130, 11.8, "1@7 1+@14 h@10-20 tt@25 f80@32 f80@38 m4@28 1+@44< tt@49 f80@54 f80@60 br7@69 1+@79 1@87", gun=5.5, step=64,
                   shields=True, rake=0.05)
FANTASQUE = Ship(132.4, 12.4, "1@7 1+@15 h@11-30 1+@25< f130@38 tt@46 m4@34 f130@56 br7@67 1+@77 1@86", gun=5.5, step=62, shields=True, rake=0.05)
SOVIET = Ship(112.8, 10.2, "1@7 1+@15 h@11-22 tt@28 m4@34 f@41 tt@48 f150@57 br7@68 1+@78 1@86", gun=5.1, step=63, shields=True)
NOVIK = Ship(98, 9.3, "1@7 1@15 tt@24 m4@19 f80@34 tt@41 f80@48 f80@56 br6@66 1@84", gun=4, step=64, shields=True)
FLETCHER = Ship(114.8, 12, "1@7 1+@15 h@11-34 1+@26< tt@39 f120@44 tt@51 f120@57 br7@67 1+@77 1@85", gun=5)
MELPOMENE = Ship(80.7, 8, "1@10 h@16-30 tt@28 f130@51 m4@40 br6@66 1@83", gun=3.9, step=61, shields=True)

# Cruisers and battleships.
SOUTHAMPTON = Ship(180, 19, "3@10 3+@18 h@14-30 m7@37 s2@34 f120@42 k@49 f120@56 br8@66 3+@77 3@85", gun=6, step=47, bridge="block", rake=0.07)
LEANDER = Ship(169, 17, "2@10 2+@18 h@14-30 m7@33 s1@38 k@42 f190@53 br7@65 2+@76 2@85", gun=6, step=44, bridge="block")
D_CLASS = Ship(144, 14.2, "1@8 1+@16 h@12-24 m6@27 tt@33 1+@38< f110@48 f110@56 t9@62 1+@68> br@72 1+@79 1@86", gun=6, step=62, shields=True)
ITALIAN_LIGHT = Ship(169, 15.5, "2@9 2+@17 h@13-28 m6@31 s1@35 f120@40 k@48 f120@56 br7@66 2+@77 2@85", gun=6, step=60, bridge="round")
ZARA = Ship(183, 20.6, "2@9 2+@18 h@14-30 m6@33 s2@37 f130@43 s2@49 f130@55 br7@65 2+@77 2@85", gun=8, step=62, bridge="tower")
FRENCH_CRUISER = Ship(194, 20, "2@9 2+@17 h@14-30 m7@30 f120@38 k@46 s1@42 f120@55 t11@63 br@67 2+@78 2@86", gun=8, step=50)
GALISSONNIERE = Ship(179, 17.5, "k@6 3+@18 h@13-30 m6@30 s2@37 f130@41 b@48 f130@56 br7@66 3+@77 3@86", gun=6, step=36, bridge="round", stern=0.8)
QUEEN_ELIZABETH = Ship(196, 31.7, "2@11 2+@20 h@15-32 m9@30 s2@35 k@41 f190@49 s2@55 br6@60 2+@74 2@83", gun=15, second=4.5, step=32, bridge="block")
REVENGE = Ship(189, 31, "2@11 2+@20 h@15-32 m9@31 s1@38 b@42 f190@49 s1@54 t12@58 br@62 2+@74 2@83", gun=15, second=4, step=34, bridge="low")
RICHELIEU = Ship(248, 33, "s3@12 h@9-40 s3@20 m8@30 s2@36 f190@42 b@37 br6@54 4+@68 4@80", gun=15, second=6, step=26, bridge="tower", rake=0.12)
BRETAGNE = Ship(166, 27, "2@10 2+@19 h@15-30 m8@30 f130@37 2+@46< f130@55 t13@62 br@66 2+@76 2@85", gun=13.4, step=24)
CAVOUR = Ship(186, 28, "3@10 2+@19 h@14-34 m8@32 s2@38 f130@44 s2@49 f130@54 s2@59 br6@65 2+@77 3@86", gun=12.6, second=4.7, step=36, bridge="round")
TEXAS = Ship(175, 29, "2@8 2+@16 h@12-28 2@37 t12@31 k@43 f150@51 t12@60 br@64 2+@76 2@84", gun=14, step=40)

# Flight decks, with the island on the near side.
ESCORT_CARRIER = Ship(150, 21, "deck@2-95 isl3@72", gun=4, height=6)
FLEET_CARRIER = Ship(225, 29, "deck@1-98 isl6@56", gun=4.5, height=7)

# Submarines: the tower, the deck gun.
BOAT = Ship(67, 6.2, "sail@52 1@66>", gun=3.5)
ITALIAN_BOAT = Ship(66, 6.7, "sail140@52 1@67>", gun=4)
MONITOR = Ship(62, 10, "1@14 1+@32< h@22-60 f@47 br5@64 1@82", gun=4.7, height=1.4)

CLASSES = {
    "GenericShip": TWO_FUNNELS,
    "Z1": GERMAN, "Z5": GERMAN, "Z17": replace(GERMAN, length=123), "Z23": GERMAN_HEAVY, "Z31": GERMAN_HEAVY,
    "Z35": replace(GERMAN, length=127, beam=12), "ZH1": Ship(106, 10.6, GERMAN.plan.replace("1+@24< ", ""), step=62, shields=True),
    "Omaha": Ship(169, 17, "2@9 1+@18 h@12-30 m6@27 k@33 f90@39 f90@45 f90@52 f90@58 t11@64 br@68 1+@77 2@84", gun=6),
    "Mahan": Ship(104, 10.7, "1@7 1+@15 1+@25< h@12-28 tt@34 f110@44 tt@50 f110@57 br7@68 1+@78 1@86", gun=5, step=62, shields=True),
    "New Orleans": Ship(179, 18.8, "3@11 h@16-30 m7@27 s1@45 k@36 f120@46 s1@52 f120@55 br7@66 3+@77 3@86", gun=8, second=5, step=44, bridge="block"),
    "Northampton": Ship(183, 20, "3@11 h@16-30 t10@27 k@36 s1@44 f120@47 s1@52 f120@57 t12@64 br@68 3+@78 3@86", gun=8, second=5, step=45),
    "Baltimore": Ship(205, 21.6, "k@4 3@14 2+@21 h@18-30 m8@44 s2@36 f130@42 f130@54 s2@59 br8@64 2+@72 3+@78 3@86", gun=8, second=5, bridge="tower"),
    "Atlanta": Ship(165, 16.2, "2@9 2+@15 2++@21 h@12-34 m7@43 f130@44 s2@31 f130@54 br7@62 2++@72 2+@79 2@86", gun=5, second=5),
    "Benson": Ship(106, 11, "1@7 1+@15 1+@24< h@12-30 tt@34 f@44 tt@50 f@57 br7@68 1+@78 1@86", gun=5, step=62),
    "Sims": Ship(106, 11, "1@7 1+@15 1+@24< h@12-30 tt@34 tt@44 f160@56 br7@68 1+@78 1@86", gun=5, step=62),
    "Fletcher": FLETCHER,
    "Allen M. Sumner": replace(FLETCHER, beam=12.5, plan="2+@12 h@9-32 tt@38 f120@44 tt@51 f120@57 br7@67 2+@77 2@85"),
    "Evarts": Ship(88, 10.7, "1+@17 1@9 h@14-60 f130@49 br8@64 1+@76 1@84", gun=3, shields=True),
    "County": Ship(192, 20.8, "2@9 2+@17 h@14-30 m8@28 k@34 f110@42 s2@46 f110@50 f110@58 br8@67 2+@78 2@86", gun=8, rake=0.06, height=5.2),
    "York": Ship(175, 17.7, "2+@14 h@10-30 m8@27 k@35 s1@42 f110@45 f160@56 br8@66 2+@77 2@86", gun=8, step=46, rake=0.08, bridge="block"),
    "King George V": Ship(227, 31.4, "4@13 h@20-36 m9@36 s2@35 s2@41 f150@40 k@48 f150@55 s2@57 br9@63 s2@63 2+@73 4@83", gun=14, second=5.25,
                          bridge="block"),
    "Renown": Ship(242, 27.5, "2@13 h@18-36 t10@34 s2@33 k@40 f150@46 s2@52 f150@54 br8@62 2+@74 2@83", gun=15, second=4.5, step=27, bridge="block"),
    "Hood": Ship(262, 31.7, "2@11 2+@19 h@16-34 t11@32 s1@38 b@38 f150@44 s1@48 f150@53 t14@60 br@63 2+@73 2@81", gun=15, step=24),
    "Nelson": Ship(216, 32.3, "h@10-34 s2@15 s2@22 s2@29 t9@20 f150@32 br8@44 3@57> 3+@69 3@81", gun=16, second=6, bridge="block"),
    "Queen Elizabeth": QUEEN_ELIZABETH, "Revenge": REVENGE,
    "Vanguard": Ship(248, 33, "2@11 2+@20 h@16-34 t10@34 s2@33 s2@39 f150@41 b@46 f150@54 s2@56 br9@62 s2@62 2+@73 2@82", gun=15, second=5.25,
                     bridge="block", stern=0.8),
    "Wyoming": Ship(171, 28.4, "2@7 2+@14 2@27 2+@34 h@11-22 t12@40 f150@50 t12@59 br@63 2+@76 2@84", gun=12, step=40),
    "New York": TEXAS,
    "Nevada": Ship(178, 32.9, "3@9 2+@18 h@14-32 t11@34 s2@38 k@28 f160@46 s2@52 t12@58 br@62 2+@75 3@84", gun=14, second=5, step=42),
    "North Carolina": Ship(222, 33, "k@3 3@15 h@20-60 s2@32 m9@38 s2@39 f140@44 s2@46 f140@53 s2@54 br7@61 3+@73 3@83", gun=16, second=5,
                           bridge="tower"),
    "Bismarck": Ship(251, 36, "2@10 2+@18 h@14-36 m9@32 s2@34 s2@42 k@40 f190@49 s2@51 b@53 br5@61 s2@62 2+@75 2@84", gun=15, second=5.9,
                     bridge="tower"),
    "Scharnhorst": Ship(235, 30, "3@14 h@18-36 t11@33 s2@35 s2@42 k@42 f190@50 s2@53 br5@61 s2@63 3+@75 3@84", gun=11, second=5.9, bridge="tower"),
    "Deutschland": Ship(186, 21.6, "3@17 s1@32 h@22-36 m8@34 s1@37 k@53 f180@47 b@42 s1@52 br5@63 s1@62 3@80", gun=11, second=5.9, step=24,
                        bridge="tower"),
    "Deutschland|BATTLESHIP": Ship(127, 22.2, "2@16 h@24-36 m10@29 s1@37 f120@44 s1@45 f120@54 s1@54 s1@62 br@63 m13@66 2@80", gun=11, second=5.9,
                                   step=22),
    "Admiral Hipper": Ship(205, 21.5, "2@9 2+@17 h@14-36 m9@31 s2@33 k@42 s2@48 f190@50 s2@57 br5@63 2+@76 2@85", gun=8, second=4.1, bridge="tower"),
    "Emden": Ship(155, 14.3, "1@8 1+@16 h@12-26 m6@27 s1@33 f130@42 s1@48 f130@53 br9@64 1+@77 1@85", gun=5.9, second=5.9, step=46, shields=True),
    "Königsberg": Ship(174, 15.3, "3@10 3+@19 h@15-33 m7@31 f120@41 k@48 f120@54 br7@64 3@82", gun=5.9, step=40, bridge="tower"),
    "Leipzig": Ship(177, 16.3, "3@10 3+@19 h@15-33 m7@31 k@39 f190@50 br7@62 3@82", gun=5.9, step=40, bridge="tower"),
    "Graf Zeppelin": Ship(262, 33, "deck@2-97 isl9@62 s2@20 s2@28 s2@80 s2@86", gun=5.9, second=5.9, height=7),
    "Type 39": Ship(102, 10, "1@7 1+@15 1+@24< h@12-28 tt@33 f120@44 tt@50 f120@57 br6@67 1@83", gun=4.1, step=62, shields=True),
    "V1": Ship(71, 7.6, "1@10 tt@28 m4@22 f110@41 f110@53 br6@67 1@82", gun=3.5, step=66, shields=True),
    "S138": Ship(71, 7.6, "1@10 tt@28 m4@22 f110@41 f110@53 br6@67 1@82", gun=3.5, step=66, shields=True),
    "Type 23": Ship(87.7, 8.3, "1@9 1+@17 h@13-23 tt@30 f@42 tt@48 f@55 br6@66 1@82", gun=4.1, step=62, shields=True),
    "Type 24": Ship(92.6, 8.7, "1@9 1+@17 h@13-23 tt@30 f@42 tt@48 f@55 br6@66 1@82", gun=4.1, step=62, shields=True),
    "Type 35": Ship(84.3, 8.6, "1+@12 h@8-22 tt@31 tt@41 f140@54 br6@66", gun=4.1, shields=True),
    "Type 37": Ship(85.2, 8.9, "1+@12 h@8-22 tt@31 tt@41 f140@54 br6@66", gun=4.1, shields=True),
    "F": TWO_FUNNELS,
    "F|DESTROYER_ESCORT": Ship(76, 8.8, "1@10 h@20-32 f@44 f@55 m4@38 br6@67 1@82", gun=4.1, step=60, shields=True),
    "PA": Ship(62.5, 10, "h@24-48 f130@47 br7@64 m9@70 1@84", gun=4.1, step=30, shields=True),
    "Flower": Ship(62.5, 10, "1@24 h@28-48 f130@47 br5@63 m9@70 1+@84", gun=4, step=30, shields=True),
    "E": TWO_FUNNELS, "A": TWO_FUNNELS, "B": TWO_FUNNELS, "C": TWO_FUNNELS, "D": TWO_FUNNELS, "G": TWO_FUNNELS, "H": TWO_FUNNELS, "I": TWO_FUNNELS,
    "C|LIGHT_CRUISER": Ship(137, 13.3, "1@8 1+@16 h@12-24 m6@27 1+@35< f110@48 f110@57 t9@63 br@68 1+@78 1@86", gun=6, step=62, shields=True),
    "O": ONE_FUNNEL, "P": ONE_FUNNEL, "Q": ONE_FUNNEL, "R": ONE_FUNNEL, "S": ONE_FUNNEL, "T": ONE_FUNNEL, "U": ONE_FUNNEL, "V": ONE_FUNNEL,
    "J": TWIN_GUNS, "K": TWIN_GUNS, "N": TWIN_GUNS,
    "L": replace(TWIN_GUNS, length=110, beam=11.3, shields=False), "M": replace(TWIN_GUNS, length=110, beam=11.3, shields=False),
    "Tribal": TRIBAL, "Scott": Ship(101, 9.7, OLD_BRITISH.plan.replace("tt@38", "1+@38<"), step=62, shields=True),
    "W": OLD_BRITISH, "W (SR)": OLD_BRITISH, "W (WAIR)": replace(OLD_BRITISH, plan="2@8 2+@16 h@12-22 m5@33 f130@49 f75@58 br7@67 2+@77 2@86"),
    "W (LR)": replace(OLD_BRITISH, plan="1@7 1+@15 h@12-20 tt@28 m5@33 f130@50 h@54-61 br6@67 1+@77"),
    "Battle": Ship(115, 12.3, "1@14 h@10-32 tt@36 tt@45 m6@33 f150@55 br7@66 2+@77 2@86", gun=4.5, step=60),
    "Black Swan": Ship(91, 11.5, "2+@16 h@12-40 f130@51 m4@42 br7@65 2+@76 2@85", gun=4, step=22, shields=True),
    "Hunt II": Ship(85, 9.6, "2@9 2+@18 h@14-32 tt@33 f130@52 m4@42 br7@65 2@82", gun=4, step=58, shields=True),
    "Erebus": Ship(123, 27, "h@10-44 s1@18 s1@30 f110@42 s1@46 t14@55 br@58 2++@71", gun=15, second=4, stern=0.7, height=2.6),
    "Leander": LEANDER, "Perth": replace(LEANDER, plan=LEANDER.plan.replace("f190@53", "f120@47 f120@56")),
    "Danae": D_CLASS, "Arethusa": Ship(154, 15.5, "2+@15 h@11-30 m7@31 s2@37 k@40 f120@47 f120@56 br7@66 2+@77 2@86", gun=6, step=46, bridge="block"),
    "Southampton": SOUTHAMPTON, "Gloucester": SOUTHAMPTON,
    "Edinburgh": replace(SOUTHAMPTON, length=187, plan="3@9 3+@17 h@13-30 m7@32 f120@37 s2@43 f120@49 k@56 br8@65 3+@77 3@85"),
    "Fiji": replace(SOUTHAMPTON, length=169, rake=0), "Minotaur": replace(SOUTHAMPTON, length=169, rake=0, plan=SOUTHAMPTON.plan.replace("3+@18", "s2@18")),
    "Dido": Ship(156, 15.4, "2@10 2+@18 h@14-30 m7@38 f110@44 b@49 f110@55 br7@63 2++@71 2+@78 2@85", gun=5.25, step=46, rake=0.08),
    "Hawkins": Ship(184, 19.8, "1@7 1+@14 1@22 h@11-28 m7@27 s1@36 f130@44 f130@54 t11@62 br@66 1+@77 1@85", gun=7.5, second=7.5, step=50, shields=True),
    "Illustrious": FLEET_CARRIER, "Implacable": replace(FLEET_CARRIER, length=233),
    "Ark Royal": Ship(244, 29, "deck@0-97 isl5@58 s2@20 s2@30 s2@72 s2@80", second=4.5, height=7.5),
    "Courageous": Ship(240, 27, "deck@1-84 isl6@64 s1@24 s1@40 s1@88", height=7),
    "Eagle": Ship(203, 30, "deck@1-98 isl9@54 s1@18 s1@30 s1@76", second=6, height=7),
    "Unicorn": Ship(195, 27.4, "deck@1-96 isl5@58 s2@16 s2@86", height=8.5),
    "Ranger": Ship(234, 24.4, "deck@1-98 isl4@66 s1@10 s1@90", second=5, height=6.5),
    "Béarn": Ship(182, 27, "deck@1-98 isl5@60 s1@12 s1@26 s1@76 s1@88", second=6.1, height=7),
    "Aquila": Ship(231, 29, "deck@2-97 isl8@58 s1@16 s1@26 s1@76 s1@84", second=5.3, height=6.5),
    "Ruler": ESCORT_CARRIER, "Attacker": ESCORT_CARRIER, "Bogue": ESCORT_CARRIER, "Nairana": replace(ESCORT_CARRIER, length=160),
    "Sangamon": Ship(168, 23, "deck@3-94 isl3@74", height=6), "Casablanca": Ship(156, 20, "deck@2-95 isl3@76", height=6),
    "Commandant Teste": Ship(167, 27, "k@8 k@20 h+@28-46 s1@30 m8@26 f150@53 s1@58 m9@62 br7@68 s1@74 b@80", gun=3.9, height=7, stern=0.8),
    "Navigatori": Ship(107, 10.2, "2+@13 h@9-22 2+@36< tt@28 f@44 m4@32 tt@50 f130@57 br6@67 2@83", step=60, shields=True),
    "Oriani": ITALIAN, "Soldati": ITALIAN, "Maestrale": ITALIAN,
    "Folgore": ITALIAN_OLD, "Turbine": ITALIAN_OLD, "Sauro": ITALIAN_OLD, "Sella": replace(ITALIAN_OLD, length=84.9),
    "Leone": Ship(113, 10.4, "2@8 2+@26< h@18-30 tt@33 m4@29 f@43 2+@50< f@57 br6@67 2@83", step=62, shields=True),
    "Mirabello": Ship(103, 9.7, "2@8 2+@24< h@18-30 tt@33 m4@29 f90@40 f90@48 f90@56 br6@67 2@83", gun=4, step=62, shields=True),
    "Spica": Ship(81.4, 8, "1@9 1+@17 h@13-26 tt@31 tt@40 m4@24 f140@54 br6@66 1@82", gun=3.9, step=61, shields=True),
    "Orsa": Ship(89, 9.7, "1@12 h@18-34 tt@36 f140@52 m4@28 br6@65 1@82", gun=3.9, step=60, shields=True),
    "Ciclone": Ship(88, 9.9, "1@10 h@16-32 tt@36 f140@52 m4@28 br6@65 1@82", gun=3.9, step=60, shields=True),
    "Ariete": Ship(83.5, 8.6, "1@10 h@16-26 tt@31 tt@40 f140@53 m4@25 br6@66 1@82", gun=3.9, step=60, shields=True),
    "Rosolino Pilo": THREE_STACKS, "Giuseppe Sirtori": THREE_STACKS, "La Masa": THREE_STACKS, "Generali": THREE_STACKS,
    "Palestro": replace(THREE_STACKS, length=82, beam=8), "Curtatone": replace(THREE_STACKS, length=84, beam=8),
    "Audace": Ship(87, 8.5, "1@8 1@18 tt@27 m4@23 f@43 f@56 br6@67 1@83", gun=4, step=64, shields=True),
    "Albatros": Ship(70, 6.9, "1@14 h@22-36 f120@50 m4@38 br6@64 1@81", gun=3.9, step=62, shields=True),
    "Eritrea": Ship(97, 13.3, "2@12 h@20-44 m9@32 f140@50 br7@64 m9@70 2@82", gun=4.7, step=30, shields=True),
    "Diana": Ship(114, 11.7, "1@12 h@18-40 f@46 f@55 m4@42 br6@66 1@82", gun=4, step=40, shields=True),
    "Zara": ZARA, "Trento": replace(ZARA, length=197), "Bolzano": replace(ZARA, length=197, plan=ZARA.plan.replace("s2@49", "k@49"), step=40),
    "Capitani Romani": Ship(143, 14.4, "2@10 2+@18 h@14-28 m5@30 tt@34 f120@42 tt@49 f120@56 br7@66 2+@77 2@85", gun=5.3, bridge="round"),
    "Giussano": ITALIAN_LIGHT, "Cadorna": ITALIAN_LIGHT, "Montecuccoli": replace(ITALIAN_LIGHT, length=182, beam=16.6),
    "Duca d'Aosta": replace(ITALIAN_LIGHT, length=187, beam=17.5),
    "Duca degli Abruzzi": Ship(187, 18.9, "3@9 2+@18 h@14-30 m6@33 s2@37 f130@44 k@39 f130@53 s2@58 br6@64 2+@77 3@86", gun=6, step=40, bridge="round"),
    "Littorio": Ship(238, 32.8, "k@4 3++@19 h@13-36 m8@33 s3@32 s1@38 f140@43 s1@45 f140@51 s1@53 br5@60 s3@66 3+@75 3@84", gun=15, second=6, step=24,
                     bridge="round"),
    "Conte di Cavour": CAVOUR, "Andrea Doria": CAVOUR,
    "San Giorgio": Ship(141, 21, "2@14 s2@27 s2@38 h@24-66 f90@35 f90@40 m10@33 b@46 f90@53 f90@58 s2@56 s2@64 m12@64 br@68 2@82", gun=10, second=7.5, step=20),
    "Magdeburg": Ship(139, 13.5, "1@8 1+@18 h@13-24 m8@26 s1@33 f90@38 f90@45 f90@52 f90@59 br@68 m10@66 1@84", gun=5.9, second=5.9, step=60, shields=True),
    "Pillau": Ship(135, 13.6, "1@8 1+@18 h@13-24 m8@26 s1@36 f120@43 f120@55 br@67 m10@65 1+@76 1@84", gun=5.9, second=5.9, step=60, shields=True),
    "Pontone Armato": Ship(46, 18, "2@60> h@14-34 m5@24", gun=15, stern=0.85, height=1.6),
    "Faà di Bruno": Ship(55, 27, "2@58> h@14-32 f@24 m5@30", gun=15, stern=0.85, height=1.6),
    "Kirov": Ship(191, 17.7, "3@10 3+@19 h@15-32 m6@30 s1@35 f130@40 k@48 s1@46 f130@56 br6@65 3+@77 3@86", gun=7.1, step=48, bridge="tower"),
    "Gnevny": SOVIET, "Storozhevoy": SOVIET, "Opytny": replace(SOVIET, length=118, plan="2@9 tt@28 m4@34 f@41 tt@48 f150@57 br7@68 1+@78 2@86"),
    "Leningrad": Ship(127.5, 11.7, "1@7 1+@15 h@11-22 tt@27 m4@32 f130@38 1+@46> tt@51 f130@58 br7@68 1+@78 1@86", gun=5.1, step=63, shields=True),
    "Tashkent": Ship(140, 13.7, "2+@14 h@9-26 tt@29 m4@35 f140@40 tt@48 f140@57 br7@68 2+@78 2@86", gun=5.1, step=62, rake=0.07),
    "Ognevoy": Ship(117, 11, "2+@14 h@9-26 tt@30 f@41 m4@35 tt@48 f150@57 br7@68 2@84", gun=5.1, step=63),
    "Novík": replace(NOVIK, length=102, plan="1@8 1@17 tt@25 m4@21 f75@33 f75@40 tt@46 f75@52 f75@58 br6@67 1@84"),
    "Derzky": NOVIK, "Orfey": NOVIK, "Fidonisy": NOVIK, "Izyaslav": replace(NOVIK, length=107),
    "Gangut": Ship(181, 26.9, "3@11 h@16-26 m7@22 f120@37 3@32< 3@51> f140@59 br8@66 3@84", gun=12, step=70, bridge="tower"),
    "Admiral Nakhimov": Ship(163, 15.7, "1@8 1+@15 h@11-24 m8@25 s1@34 k@31 f120@40 s1@46 f120@49 f120@58 s1@58 br@67 m11@65 1+@77 1@85", gun=5.1, second=5.1,
                             step=62, shields=True),
    "Richelieu": RICHELIEU,
    "Dunkerque": replace(RICHELIEU, length=215, beam=31, gun=13, second=5, plan="s4@11 k@4 h@16-40 m8@32 s2@36 f190@42 br6@54 4+@68 4@80", rake=0),
    "Bretagne": BRETAGNE, "Le Fantasque": FANTASQUE, "Vauquelin": FRENCH_FOUR, "Guépard": FRENCH_FOUR, "Aigle": FRENCH_FOUR,
    "Chacal": replace(FRENCH_FOUR, length=127, gun=5.1, plan="1@7 1+@14 h@10-20 tt@25 m4@28 f80@35 1+@42< tt@48 f80@54 f80@60 br7@69 1+@79 1@87"),
    "L'Adroit": FRENCH_THREE, "Bourrasque": FRENCH_THREE,
    "Mogador": replace(FANTASQUE, length=137.5, beam=12.6, plan="2@8 2+@17 h@12-30 tt@30 f130@39 m4@34 tt@47 f130@56 br7@67 2+@77 2@86"),
    "Le Hardi": Ship(117, 11.1, "2@8 2+@17 h@12-26 tt@30 f120@41 m4@36 tt@48 f130@57 br7@67 2@84", gun=5.1, step=62, shields=True),
    "La Melpomène": MELPOMENE, "Bougainville": Ship(104, 12.7, "1@10 1+@19 h@16-40 k@46 f140@54 m6@38 br6@66 1@83", gun=5.5, step=36, shields=True),
    "La Galissonnière": GALISSONNIERE, "Émile Bertin": replace(GALISSONNIERE, length=177, beam=16, plan=GALISSONNIERE.plan.replace("k@6 3+@18", "3@11 k@34"), stern=0.5),
    "Suffren": FRENCH_CRUISER, "Duquesne": FRENCH_CRUISER,
    "Algérie": Ship(186, 20, "2@9 2+@17 h@14-30 m7@33 s2@37 k@41 f190@50 s2@55 br6@64 2+@77 2@86", gun=8, bridge="tower"),
    "Duguay-Trouin": replace(FRENCH_CRUISER, length=181, beam=17.5, gun=6.1, step=62),
    "Jeanne d'Arc": Ship(170, 17.7, "2@9 2+@17 h+@24-62 m7@30 k@34 f120@42 b@48 f120@55 br8@66 2+@78 2@86", gun=6.1, step=22),
    "Pluton": Ship(152, 15.6, "1@9 1+@17 h@14-34 m7@30 f120@41 b@48 f120@55 br8@66 1+@77 1@85", gun=5.5, step=30, shields=True),
    "Regele Ferdinand": Ship(102, 9.6, "1@7 1+@15 1+@41< h@11-20 tt@27 tt@34 m4@31 f@47 f@57 br6@67 1+@77 1@85", step=62, shields=True),
    "Vifor": Ship(94, 9.5, "1@7 1@16 tt@26 2@36< m4@31 f@46 f@56 br6@67 2@83", step=64, shields=True),
    "Brătianu": MONITOR, "Sava": replace(MONITOR, plan="1@14 h@22-60 f@44 br5@62 2@80"), "Enns": replace(MONITOR, plan="1@14 1+@30< h@22-60 f@46 br5@62 2@80"),
    "Amiral Murgescu": Ship(77, 9.1, "1@10 h@18-40 f130@49 m4@38 br6@64 1@82", gun=4.1, step=36, shields=True),
    "250t": Ship(58, 5.8, "1@12 tt@26 f@42 f@54 m4@34 br5@67 1@82", gun=2.6, step=64, shields=True),
    "Drazki": Ship(38, 4.4, "1@18 tt@32 f120@50 m4@40 br4@66 1@80", gun=2, step=66, shields=True),
    "Căpitan Dumitrescu": Ship(60, 7.2, "1@12 h@20-40 f120@46 m6@36 br5@62 1@81", gun=3.9, step=60, shields=True),
    "Oltul": Ship(45, 7, "h@18-44 f120@46 m6@36 br5@60 1@81", gun=3, step=60, shields=True),
    "Wicher": FRENCH_THREE,
    "Grom": Ship(114, 11.3, "2@8 2+@17 h@12-26 tt@31 tt@41 m4@36 f170@56 br7@67 2+@77 1@86", step=62, shields=True),
    "Gryf": Ship(103, 13.1, "2@9 2+@18 h@13-40 f150@50 m5@40 br7@65 2@83", step=26, shields=True),
    "Aetos": Ship(89, 8.5, "1@8 1@18 tt@27 f75@36 f75@43 f75@51 f75@58 m4@31 br6@67 1@77 1@86", gun=4, step=66, shields=True),
    "Kountouriotis": ITALIAN_OLD, "Vasilefs Georgios": TWO_FUNNELS,
    "Elli": Ship(98, 11.9, "1@10 h@16-30 m7@27 f@42 1@35< f@54 br@67 m9@65 1@83", gun=6, step=60, shields=True),
    "Georgios Averof": Ship(140, 21, "2@14 s2@28 h@24-66 m10@31 f100@37 f100@46 b@42 f100@55 s2@63 t13@62 br@67 2@82", gun=9.2, second=7.5, step=22),
    "Eidsvold": Ship(92, 15.7, "1@14 h@22-66 s1@33 m9@29 f110@43 f110@52 s1@58 m11@64 br@66 1@82", gun=8.2, second=5.9),
    "Tordenskjold": Ship(92, 14.8, "1@14 h@22-66 s1@33 m9@29 f140@48 s1@58 m11@64 br@66 1@82", gun=8.2, second=4.7),
    "Sleipner": Ship(74, 7.8, "1+@14 h@9-24 tt@33 f130@52 m4@40 br6@65 1@82", gun=4, step=60, shields=True),
    "Æger": Ship(74, 7.8, "1+@14 h@9-24 tt@33 f130@52 m4@40 br6@65 1@82", gun=4, step=60, shields=True),
    "Draug": Ship(69, 7.3, "1@10 1@28 tt@20 f70@38 f70@47 f70@56 m4@34 br5@67 1@82", gun=3, step=66, shields=True),
    "Trygg": Ship(53, 5.5, "1@12 tt@26 f@42 f@54 m4@34 br5@67 1@82", gun=3, step=66, shields=True),
    "Ilmarinen": Ship(93, 16.9, "2@17 h@26-66 s2@35 f140@42 br4@54 s2@64 2@80", gun=10, second=4, bridge="round", stern=0.7),

    "Type VIIC": BOAT, "Type IX": Ship(76.8, 6.8, "sail110@51 1@67>", gun=4.1), "Type II": Ship(43, 4.8, "sail90@54"),
    "Type XXI": Ship(76.7, 7.6, "sail200@55"), "Type XVII": Ship(41, 4.2, "sail80@54"), "Vesikko": Ship(41, 4.5, "sail90@54"),
    "Saukko": Ship(32, 4.1, "sail90@52"), "Vetehinen": Ship(63, 6.2, "sail110@52 1@67>", gun=3), "Shchuka": Ship(58, 6.2, "sail120@53 1@66>", gun=2.5),
    "S|SUBMARINE": Ship(77.7, 6.6, "sail120@52 1@66>", gun=4), "K|SUBMARINE": Ship(97.7, 7.4, "1@36< sail130@51 1@66>", gun=4),
    "T|SUBMARINE": Ship(84, 8.1, "sail130@51 1+@63>", gun=4), "U|SUBMARINE": Ship(58, 4.9, "sail100@53 1@67>", gun=3),
    "Surcouf": Ship(110, 9, "h@34-46 sail170@51 2+@64>", gun=8), "Argonaute": Ship(63.4, 5.6, "sail120@52 1@67>", gun=3),
    "Requin": Ship(78, 6.8, "sail130@52 1@67>", gun=4), "Wilk": Ship(78.5, 5.9, "sail120@52 1+@63>", gun=4), "Orzeł": Ship(84, 6.7, "sail130@52 1+@63>", gun=4.1),
    "O 21": Ship(77.7, 6.8, "sail120@52 1@66>", gun=3.5), "Katsonis": Ship(62.5, 5.3, "sail110@52 1+@63>", gun=3.9),
    "Protefs": Ship(68.6, 5.7, "sail110@52 1+@63>", gun=4), "Osvetnik": Ship(66.5, 5.4, "sail120@52 1@67>", gun=3.9),
    "Delfinul": Ship(68, 5.9, "sail130@52 1@67>", gun=4), "Marsuinul": Ship(58, 5.6, "sail110@52 1@67>", gun=4.1), "Rechinul": Ship(66, 6.4, "sail110@52"),
    "I-16": Ship(109, 9.1, "1@36< sail150@51", gun=5.5),
    "Flutto": ITALIAN_BOAT, "Brin": ITALIAN_BOAT, "Acciaio": replace(ITALIAN_BOAT, length=60), "Adua": replace(ITALIAN_BOAT, length=60),
    "Marcello": replace(ITALIAN_BOAT, length=73, plan="1@36< sail150@52 1@67>"), "Marconi": replace(ITALIAN_BOAT, length=76.5),
    "Liuzzi": replace(ITALIAN_BOAT, length=76, plan="1@36< sail150@52 1@67>"), "Ammiraglio Cagni": Ship(88, 7.8, "1@36< sail150@52 1@67>", gun=4),
}
CLASSES |= {"Väinämöinen": CLASSES["Ilmarinen"], "Svetlana": CLASSES["Admiral Nakhimov"]}


def ship_of(entry):
    name = entry.name.replace("’", "'").replace("-Class", "")
    for row in (f"{name}|{entry.kind}", name):
        if row in CLASSES:
            return CLASSES[row]
    for row in sorted(CLASSES, key=len, reverse=True):
        if len(row) > 4 and name.startswith(row):
            return CLASSES[row]
    raise KeyError(f"no shape for {entry.name}")
