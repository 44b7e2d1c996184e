#!/usr/bin/python3
"""Makes the sounds of the interface: pencil, wooden counters and the desk bell of a staff room.

A struck thing is a few dying tones and a short noise where it was hit.
"""

import pathlib
import wave

import numpy as np

FOLDER = pathlib.Path(__file__).resolve().parents[2] / "assets" / "sounds" / "interface"
RATE = 44100
random = np.random.default_rng(1940)


def struck(seconds, tones, noise=0.0, noise_seconds=0.004, softness=0.0008):
    """Tones are (pitch, loudness, seconds until they are a third as loud)."""
    time = np.arange(int(seconds * RATE)) / RATE
    sound = sum(loud * np.exp(-time / fade) * np.sin(2 * np.pi * pitch * time) for pitch, loud, fade in tones)
    hiss = np.convolve(random.standard_normal(len(time)), np.ones(6) / 6, "same") * 2
    sound = sound + noise * hiss * np.exp(-time / noise_seconds)
    return sound * np.minimum(time / softness, 1)


def mixed(*parts):
    """Parts are (start in seconds, sound)."""
    length = max(int(start * RATE) + len(sound) for start, sound in parts)
    whole = np.zeros(length)
    for start, sound in parts:
        whole[int(start * RATE):int(start * RATE) + len(sound)] += sound
    return whole


def save(name, sound, loudness):
    sound = sound / np.abs(sound).max() * loudness
    fade = min(len(sound), RATE // 100)
    sound[-fade:] *= np.linspace(1, 0, fade)
    FOLDER.mkdir(parents=True, exist_ok=True)
    with wave.open(str(FOLDER / f"{name}.wav"), "wb") as file:
        file.setnchannels(1)
        file.setsampwidth(2)
        file.setframerate(RATE)
        file.writeframes((sound * 32767).astype("<i2").tobytes())


WOOD = [(410, 1, 0.016), (980, 0.5, 0.009), (1730, 0.25, 0.005), (205, 0.5, 0.02)]
KEY = [(1250, 0.5, 0.007), (2600, 0.3, 0.004), (320, 0.8, 0.012)]
PENCIL = [(2100, 0.6, 0.005), (3400, 0.3, 0.003), (900, 0.3, 0.006)]
STAMP = [(95, 1, 0.05), (170, 0.6, 0.03), (340, 0.25, 0.014)]
BELL = [(1568, 1, 0.28), (3150, 0.35, 0.16), (4704, 0.16, 0.08), (1572, 0.6, 0.26)]

if __name__ == "__main__":
    save("click", struck(0.035, PENCIL, 0.5, 0.002), 0.3)
    save("button", mixed((0, struck(0.06, KEY, 0.5, 0.003)), (0.035, struck(0.03, PENCIL, 0.1) * 0.25)), 0.4)
    save("select", mixed((0, struck(0.09, WOOD, 0.25)), (0.048, struck(0.06, WOOD, 0.1) * 0.4)), 0.5)
    save("end-turn", mixed((0, struck(0.2, STAMP, 0.8, 0.006)), (0.13, struck(0.75, BELL, 0.05) * 0.4)), 0.6)
