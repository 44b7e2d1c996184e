"""Finishing touches that all silhouettes share, and how they are stored."""

import multiprocessing

import numpy as np
from PIL import Image, ImageDraw, ImageFilter, ImageFont

from canvas import FINER, FOLDER, ROOT

RIM = np.array((0.961, 0.933, 0.851), np.float32)


def finished(canvas, rim=1.1):
    """The picture with a light outline, cut to what is drawn."""
    def outline(fine):
        alpha = Image.fromarray((fine[:, :, 3] > 0.75).astype(np.uint8) * 255)
        wide = alpha
        for _ in range(round(rim * FINER / 2)):
            wide = wide.filter(ImageFilter.MaxFilter(3))
        wide = wide.filter(ImageFilter.GaussianBlur(FINER * 0.45))
        under = np.asarray(wide, np.float32)[:, :, None] / 255 * 0.85
        top = fine[:, :, 3:]
        return np.concatenate((fine[:, :, :3] + RIM * under * (1 - top), top + under * (1 - top)), 2)

    picture = canvas.picture(outline)
    return picture.crop(picture.getchannel("A").point(lambda a: 255 if a > 8 else 0).getbbox())


def draw_all(draw, entries):
    with multiprocessing.Pool(4) as pool:
        return pool.map(draw, entries, 4)


def preview(pictures, names, columns=7, ground="#55583a"):
    file = ROOT / "build" / "screens" / "silhouettes-some.png"
    file.parent.mkdir(parents=True, exist_ok=True)
    wide = max(picture.width for picture in pictures) + 8
    high = max(picture.height for picture in pictures) + 20
    rows = -(-len(pictures) // columns)
    sheet = Image.new("RGB", (wide * min(columns, len(pictures)), high * rows), ground)
    text = ImageDraw.Draw(sheet)
    font = ImageFont.truetype(str(ROOT / "assets" / "fonts" / "DejaVuSansCondensed.ttf"), 12)
    for i, (picture, name) in enumerate(zip(pictures, names)):
        left, top = i % columns * wide, i // columns * high
        sheet.paste(picture, (left + (wide - picture.width) // 2, top + (high - 16 - picture.height) // 2), picture)
        text.text((left + 4, top + high - 16), name, "#f5eed9", font)
    sheet.save(file)


def lean(picture):
    """Fewer shades, which no one sees, make a much smaller file."""
    pixels = np.asarray(picture).astype(np.int32)
    colour = np.minimum((pixels[:, :, :3] + 4) // 8 * 8, 255)
    alpha = np.minimum((pixels[:, :, 3:] + 8) // 17 * 17, 255)
    return Image.fromarray(np.where(alpha > 0, np.concatenate((colour, alpha), 2), 0).astype(np.uint8), "RGBA")


def save(folder, pictures):
    """A file for each one, so that the game reads and keeps only what it shows."""
    (FOLDER / folder).mkdir(exist_ok=True)
    for name, picture in pictures.items():
        lean(picture).save(FOLDER / folder / f"{name}.png", optimize=True)
    print(f"{folder}: {len(pictures)} pictures")
