#!/usr/bin/python3
"""Makes what the menu shows of the campaigns: two maps of each in assets/pictures/campaigns, the two pictures behind the
menu, and the descriptions in assets/scenes/menu-campaigns.json.

Run it after a campaign's settings or the map have changed. Give campaign keys, or "menu", to draw only those pictures;
"texts" draws none.
"""

import datetime
import json
import pathlib
import re
import sys

import pictures

ROOT = pathlib.Path(__file__).resolve().parents[2]
TEXTS = pathlib.Path(__file__).with_name("campaigns.txt")
SCENE = ROOT / "assets" / "scenes" / "menu-campaigns.json"
SIDES = "AXIS", "ALLIED"


def read_texts():
    """The campaigns' texts by key, in the order of the file."""
    campaigns = {}
    for block in TEXTS.read_text().split("\n== ")[1:]:
        key, *lines = block.strip().splitlines()
        campaigns[key] = dict(line.split(": ", 1) for line in lines)
    return campaigns


def display_names():
    table = (ROOT / "src" / "UI" / "FrontEnd" / "CampaignTable.h").read_text()
    return {key: (name, axis, allies) for name, key, axis, allies in
            re.findall(r'\{"([^"]*)", "([^"]*)", "[^"]*", "([^"]*)", "([^"]*)"\}', table)}


def first_day(month_number):
    return datetime.date(1900 + (month_number - 1) // 12, (month_number - 1) % 12 + 1, 1)


def written(date):
    return f"{date.day} {date:%B %Y}"


def listed(names, last):
    return f" {last} ".join([", ".join(names[:-1]), names[-1]] if len(names) > 1 else names)


def how_long(settings, places):
    start = datetime.date(settings["StartYear"], settings["StartMonth"], 1)
    start += datetime.timedelta(settings.get("StartOffsetDays", 0))
    days = settings["DisplayTimeIncrement"]
    turns = -(-(first_day(settings["VictoryTimeout"]) - start).days // days)
    minutes = turns * (1 + places / 50)  # as far as one can tell: large maps take longer to look over
    length = "An hour or less" if minutes <= 60 else "An evening" if minutes <= 150 else "Several evenings"
    return f"Begins on {written(start)}. {length}: at most {turns} turns of {days} day{'s' if days > 1 else ''}."


def ways_to_win(settings, side, enemy):
    """What the rules ask of a side, in whole sentences."""
    prefix = {"AXIS": "Axis", "ALLIED": "Allied"}[side]
    ways = []
    if settings.get(f"{prefix}TerritoryVictory", True):
        must, may = settings.get(f"{prefix}Mandatory", []), settings.get(f"{prefix}Optional", [])
        count = settings.get(f"{prefix}OptionalsRequired", 1) if may else 0
        if count == len(may):
            must, may, count = must + may, [], 0
        some = "" if not count else listed(may, "or") if count == 1 else f"{count} of {listed(may, 'and')}"
        if must or some:
            ways.append("hold " + (f"{listed(must, 'and')}, and {some}" if must and some else listed(must, "and") or some))
    if settings.get(f"{prefix}CasualtyTarget", 0) > 0:
        ways.append(f"cost the {enemy} {settings[f'{prefix}CasualtyTarget']:,} men")
    if settings.get(f"{prefix}IndustryTarget", 0) > 0:
        ways.append(f"do {settings[f'{prefix}IndustryTarget']:,} points of damage to the industry of the {enemy}")
    if settings["TimeoutTeam"] == side:
        ways.append(f"keep the {enemy} from winning until {written(first_day(settings['VictoryTimeout']))}")
    return "To win, " + "; or ".join(ways) + "."


def description(key, texts, names):
    name, axis, allies = names
    campaign = pictures.read_campaign(key)
    settings = campaign["Settings"]

    def side(which, title, enemy, colour):
        return [
            {"name": f"{title}Title", "like": "CampaignSide", "Label": {"Text": title, "Tint": colour}},
            {"name": f"{title}Task", "like": "CampaignText", "Label": {"Text": texts["axis" if which == "AXIS" else "allies"]}},
            {"name": f"{title}Goal", "like": "CampaignText", "Label": {"Text": ways_to_win(settings, which, enemy), "Font": "bold"}},
        ]

    return {
        "name": name,
        "like": "CampaignDescription",
        "children": [
            {"name": "Map", "LatePicture": {"Picture": f"campaigns/{key}", "Broad": f"campaigns/{key}-broad"}},
            {"name": "Story", "children": [{"name": "Page", "children": [
                {"name": "Length", "like": "CampaignText", "Label": {"Text": how_long(settings, len(pictures.holders(campaign))), "Tint": "inkSoft"}},
                {"name": "About", "like": "CampaignText", "Label": {"Text": texts["about"]}},
                *side("AXIS", axis, allies, "axis"),
                *side("ALLIED", allies, axis, "allied"),
            ]}]},
        ],
    }


def write_scene(campaigns):
    names = display_names()
    entries = [json.dumps(description(key, texts, names[key]), ensure_ascii=False, indent=4)
               for key, texts in campaigns.items()]
    SCENE.write_text("[\n" + ",\n".join(entries) + "\n]\n")


def main():
    campaigns = read_texts()
    write_scene(campaigns)
    wanted = sys.argv[1:]
    if wanted == ["texts"]:
        return
    for key, texts in campaigns.items():
        if not wanted or key in wanted:
            pictures.draw_campaign(key, texts["arrows"])
    if not wanted or "menu" in wanted:
        pictures.draw_menu()


if __name__ == "__main__":
    main()
