#!/usr/bin/env python3
"""Writes the game's music: scores.txt -> MIDI -> assets/sounds/music/*.ogg.

Needs the packages fluidsynth, fluid-soundfont-gm and vorbis-tools. Run it by hand; the results are committed.
"""
import pathlib
import random
import struct
import subprocess
import tempfile

HERE = pathlib.Path(__file__).parent
SOUNDS = HERE.parents[1] / "assets" / "sounds" / "music"
FONT = "/usr/share/sounds/sf2/FluidR3_GM.sf2"
TICKS = 480  # a beat
STEPS = {"C": 0, "D": 2, "E": 4, "F": 5, "G": 7, "A": 9, "B": 11}
CHORDS = {"": (0, 4, 7), "m": (0, 3, 7), "7": (0, 4, 7, 10), "dim": (0, 3, 6), "sus": (0, 5, 7)}

# Instruments of the General MIDI set: strings, horns, trumpet, clarinet, oboe, choir, cello, harp, piano...
VOICES = {"strings": 48, "slow": 49, "horn": 60, "trumpet": 56, "clarinet": 71, "oboe": 68, "choir": 52,
          "cello": 42, "harp": 46, "piano": 0, "bass": 43, "trombone": 57, "flute": 73, "accordion": 21,
          "pizzicato": 45, "timpani": 47}


def pitch(name):
    """A4 -> 69, Bb3 -> 58"""
    step = STEPS[name[0]]
    rest = name[1:]
    while rest and rest[0] in "#b":
        step += 1 if rest[0] == "#" else -1
        rest = rest[1:]
    return step + 12 * (int(rest) + 1)


def chord(name):
    root = name[:2] if len(name) > 1 and name[1] in "#b" else name[:1]
    return pitch(root + "3"), CHORDS[name[len(root):]]


class Score:
    def __init__(self, beats_a_minute, beats_a_bar):
        self.tempo = beats_a_minute
        self.bar = beats_a_bar
        self.events = []  # (tick, status bytes)
        self.channels = {}

    def channel(self, voice, pan=64):
        if voice not in self.channels:
            number = len(self.channels) + (1 if len(self.channels) >= 9 else 0)
            self.channels[voice] = number
            self.events += [(0, bytes([0xC0 | number, VOICES[voice]])), (0, bytes([0xB0 | number, 10, pan])),
                            (0, bytes([0xB0 | number, 91, 80]))]
        return self.channels[voice]

    def note(self, voice, beat, length, key, loud, pan=64):
        channel = 9 if voice == "drum" else self.channel(voice, pan)
        late = random.randint(0, 10)
        loud = max(1, min(127, loud + random.randint(-5, 5)))
        start = int(beat * TICKS) + late
        self.events += [(start, bytes([0x90 | channel, key, loud])),
                        (start + int(length * TICKS * 0.96), bytes([0x80 | channel, key, 0]))]

    def write(self, path):
        data = struct.pack(">BBB", 0xFF, 0x51, 3) + (60000000 // self.tempo).to_bytes(3, "big")
        track, before = b"\0" + data, 0
        for tick, event in sorted(self.events, key=lambda entry: (entry[0], entry[1][0] & 0xF0 != 0x80)):
            track += variable(tick - before) + event
            before = tick
        track += variable(TICKS * 2) + b"\xFF\x2F\0"
        path.write_bytes(b"MThd" + struct.pack(">IHHH", 6, 0, 1, TICKS) + b"MTrk" + struct.pack(">I", len(track)) +
                         track)


def variable(number):
    out = [number & 0x7F]
    while number := number >> 7:
        out.append(number & 0x7F | 0x80)
    return bytes(reversed(out))


def play_tune(score, voice, tune, start, loud, shift=0, pan=64):
    """A tune is notes with their beats: "A4:1.5 B4:0.5 r:2"."""
    beat = start
    for entry in tune.split():
        name, length = entry.split(":")
        if name != "r":
            score.note(voice, beat, float(length), pitch(name) + shift, loud, pan)
        beat += float(length)
    return beat


def accompany(score, style, bar, name, loud):
    """One bar of harmony in the manner of the style."""
    root, steps = chord(name)
    start, beats = bar * score.bar, score.bar
    if "pad" in style:
        for step in steps:
            score.note("slow", start, beats, root + step, loud, 50)
        score.note("cello", start, beats, root - 12, loud + 4, 80)
    if "pulse" in style:
        for beat in range(beats * 2):
            score.note("strings", start + beat / 2, 0.4, root + steps[beat % len(steps)], loud + (8 if beat == 0 else 0), 44)
    if "harp" in style:
        for beat in range(beats * 2):
            score.note("harp", start + beat / 2, 1, root + 12 + (list(steps) + [12])[beat % (len(steps) + 1)], loud, 90)
    if "pluck" in style:
        for beat in range(beats):
            for step in steps if beat % 2 else (-12,):
                score.note("pizzicato", start + beat, 0.5, root + step, loud + 6, 70)
    if "bass" in style:
        score.note("bass", start, beats / 2, root - 12, loud + 10)
        score.note("bass", start + beats / 2, beats / 2, root - 12 + 7, loud + 4)
    if "snare" in style:
        for beat, length in ((0, 0), (1, 0), (1.5, 0), (2, 0), (3, 0), (3.25, 0), (3.5, 0), (3.75, 0)):
            if beat < beats:
                score.note("drum", start + beat, 0.2, 38, 34 + (14 if beat == 0 else 0))
    if "timpani" in style:
        score.note("timpani", start, 1, root - 12, 70)
        if beats > 3:
            score.note("timpani", start + 3, 0.5, root - 5, 52)


def read_scores(text):
    """Pieces stand one after the other: a head line, chords, tunes by letter, then the sections in order."""
    for block in text.split("\n\n"):
        lines = [line for line in block.splitlines() if line and not line.startswith("#")]
        if not lines:
            continue
        name, tempo, bar = lines[0].split()
        entries = [line.split("|", 1) for line in lines[1:]]
        yield (name, int(tempo), int(bar),
               {key.strip(): value for key, value in entries if len(key.strip()) <= 2},
               [value for key, value in entries if key.strip() == "play"])


def main():
    SOUNDS.mkdir(parents=True, exist_ok=True)
    for name, tempo, bar, parts, sections in read_scores((HERE / "scores.txt").read_text()):
        random.seed(name)
        score = Score(tempo, bar)
        at = 0
        for section in sections:
            harmony, style, loud, *tunes = section.split()
            chords = parts[harmony].split()
            for index, chord_name in enumerate(chords):
                accompany(score, style.split("+"), at + index, chord_name, int(loud))
            for tune in tunes:
                letter, voice, *shift = tune.split("/")
                play_tune(score, voice, parts[letter], at * bar, int(loud) + 26, int(shift[0]) if shift else 0)
            at += len(chords)
        with tempfile.TemporaryDirectory() as folder:
            midi, wave = pathlib.Path(folder, "a.mid"), pathlib.Path(folder, "a.wav")
            score.write(midi)
            subprocess.run(["fluidsynth", "-ni", "-g", "1.2", "-r", "44100", "-F", wave, FONT, midi], check=True,
                           stdout=subprocess.DEVNULL, stderr=subprocess.DEVNULL)
            subprocess.run(["oggenc", "-Q", "-q", "2", "--resample", "32000", "-o", SOUNDS / f"{name}.ogg", wave],
                           check=True)
        print(name, f"{at * bar * 60 / tempo:.0f} s")


main()
