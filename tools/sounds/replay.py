#!/usr/bin/python3
"""Makes the sounds of the battle replay: engines, guns, bombs, and the noise of a battle that goes on and on."""

import pathlib
import wave

import numpy as np

FOLDER = pathlib.Path(__file__).resolve().parents[2] / "assets" / "sounds" / "replay"
RATE = 22050
random = np.random.default_rng(1944)


def times(seconds):
    return np.arange(int(seconds * RATE)) / RATE


def noise(seconds, low, high):
    """Hiss between two pitches."""
    count = int(seconds * RATE)
    spectrum = np.fft.rfft(random.standard_normal(count))
    pitch = np.fft.rfftfreq(count, 1 / RATE)
    spectrum *= 1 / (1 + (pitch / high) ** 4) * (1 - 1 / (1 + (pitch / max(low, 1)) ** 4))
    sound = np.fft.irfft(spectrum, count)
    return sound / np.abs(sound).max()


def tone(pitch):
    """A sine that follows a changing pitch."""
    return np.sin(2 * np.pi * np.cumsum(pitch) / RATE)


def boom(seconds, deep=55, size=1.0):
    time = times(seconds)
    blow = noise(seconds, 60, 2600) * np.exp(-time / (0.07 * size))
    roll = noise(seconds, 25, 420) * np.exp(-time / (0.3 * size)) * 1.5
    thump = tone(deep * (0.6 + np.exp(-time / 0.06))) * np.exp(-time / (0.18 * size))
    return (blow + roll + thump) * np.minimum(time / 0.002, 1)


def shot(seconds=0.12, deep=170):
    time = times(seconds)
    return noise(seconds, 300, 5000) * np.exp(-time / 0.014) + 0.8 * tone(deep + 0 * time) * np.exp(-time / 0.02)


def mixed(length, parts, loops=False):
    """Parts are (start in seconds, loudness, sound). In a loop their ends come out at its beginning."""
    count = int(length * RATE)
    whole = np.zeros(count)
    for start, loud, sound in parts:
        places = np.arange(len(sound)) + int(start * RATE)
        keep = slice(None) if loops else places < count
        np.add.at(whole, places[keep] % count, sound[keep] * loud)
    return whole


def propellers(seconds, pitches, blades):
    """Comes near, passes and goes away, a little lower."""
    time = times(seconds)
    passing = (time / seconds - 0.45) * 9
    bend = 1 - 0.07 * np.tanh(passing)
    near = 1 / (1 + (passing / 2.4) ** 2)
    engine = 0
    for pitch in pitches:
        turns = pitch * bend * (1 + 0.004 * np.sin(2 * np.pi * random.uniform(2, 5) * time))
        engine = engine + sum(tone(turns * step) / step ** 0.9 for step in (1, 2, 3, 4, 6, 8))
    air = noise(seconds, 200, 1800) * (0.6 + 0.4 * tone(pitches[0] * blades / 4 * bend))
    ends = np.minimum(1, np.minimum(time, seconds - time) / 0.35)
    return (engine / len(pitches) + 0.7 * air) * near * ends


def falling(seconds, start, end):
    time = times(seconds)
    return tone(np.linspace(start, end, len(time))) * (time / seconds) ** 1.5


def bomb(deep, size):
    return mixed(1.95, [(0, 0.1, falling(0.88, 1500, 760)), (0.88, 1, boom(1.05, deep, size))])


def rocket():
    time = times(0.5)
    rush = noise(0.5, 400, 4200) * np.exp(-time / 0.22) * np.minimum(time / 0.02, 1)
    return mixed(1.25, [(0, 0.7, rush), (0.5, 1, boom(0.75, 75, 0.6))])


def machine_guns():
    return mixed(0.85, [(i * 0.052 + random.uniform(0, 0.006), random.uniform(0.7, 1), shot()) for i in range(14)])


def naval_guns():
    return mixed(2.4, [(start, loud, boom(1.3, 42, 1.2)) for start, loud in ((0, 1), (0.14, 0.8), (0.85, 0.9), (1.0, 0.7))])


def battle():
    """Rifles, now and then a machine gun."""
    parts = [(random.uniform(0, 4), random.uniform(0.15, 0.9), shot(0.15, random.uniform(120, 210))) for _ in range(46)]
    for start in (0.5, 1.9, 3.1):
        loud = random.uniform(0.3, 0.6)
        parts += [(start + i * 0.075, loud, shot(0.12, 150)) for i in range(7)]
    return mixed(4, parts, True)


def heavy_guns():
    return mixed(4, [(start, loud, boom(1.4, deep, 1.1)) for start, loud, deep in
                     ((0.1, 0.7, 48), (0.95, 0.4, 60), (1.5, 0.9, 42), (2.5, 0.5, 55), (2.75, 0.6, 50), (3.4, 0.35, 62))], True)


def tanks():
    """Whole turns of the engine fit into the loop."""
    time = times(2)
    engine = sum(np.sin(2 * np.pi * pitch * time + phase) * loud for pitch, loud, phase in
                 ((31, 1, 0), (62, 0.9, 1), (93, 0.5, 2), (124, 0.4, 0.5), (43.5, 0.6, 1.5), (87, 0.4, 0.2)))
    clank = [(i * 0.125 + random.uniform(0, 0.02), random.uniform(0.3, 0.7), shot(0.1, random.uniform(500, 900))) for i in range(16)]
    return engine * 0.5 + mixed(2, clank, True) * 0.7


def save(name, sound, loudness):
    sound = np.tanh(sound / np.abs(sound).max() * 1.6) * loudness
    FOLDER.mkdir(parents=True, exist_ok=True)
    with wave.open(str(FOLDER / f"{name}.wav"), "wb") as file:
        file.setnchannels(1)
        file.setsampwidth(2)
        file.setframerate(RATE)
        file.writeframes((sound * 32767).astype("<i2").tobytes())


if __name__ == "__main__":
    save("fighter", propellers(3, [96, 97.5], 3), 0.45)
    save("bomber", propellers(3.4, [62, 63.1, 64.4], 3), 0.5)
    save("machine-guns", machine_guns(), 0.45)
    for number, (deep, size) in enumerate(((52, 1), (60, 0.8), (46, 1.2)), 1):
        save(f"bomb-{number}", bomb(deep, size), 0.6)
    save("rocket", rocket(), 0.5)
    save("explosion", boom(1.9, 44, 1.5), 0.75)
    save("naval-guns", naval_guns(), 0.65)
    save("battle", battle(), 0.45)
    save("heavy-guns", heavy_guns(), 0.55)
    save("tanks", tanks(), 0.4)
