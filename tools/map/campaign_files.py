"""Reads and writes the campaign files in the form in which people edit them."""

import json

import ground

WIDTH = 118


def files():
    return sorted((ground.ROOT / "assets" / "world" / "campaigns").glob("*.json"))


def places(campaign, order):
    """Names of the places that take part, in map order."""
    if "Locations" in campaign:
        return list(campaign["Locations"])
    without = set(campaign.get("Without", []))
    return [name for name in order if name not in without]


def _text(value, indent):
    one_line = json.dumps(value, ensure_ascii=False)
    if not isinstance(value, (dict, list)) or not value or (len(indent) > 0 and len(one_line) < 90):
        return one_line
    inner = indent + "    "
    if isinstance(value, dict):
        entries = (
            f"{inner}{json.dumps(key, ensure_ascii=False)}: {_text(entry, inner)}" for key, entry in value.items()
        )
        return "{\n" + ",\n".join(entries) + "\n" + indent + "}"
    lines = [inner]
    for number, entry in enumerate(value):
        word = json.dumps(entry, ensure_ascii=False) + ("," if number < len(value) - 1 else "")
        if len(lines[-1]) + len(word) + 1 > WIDTH:
            lines.append(inner)
        lines[-1] += word if lines[-1] == inner else " " + word
    return "[\n" + "\n".join(lines) + "\n" + indent + "]"


def write(file, campaign):
    file.write_text(_text(campaign, "") + "\n", encoding="utf-8")
