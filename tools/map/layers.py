"""What the pictures of the map are painted from: coverage of land, height, light, rivers, countries, colours."""

import numpy as np
from PIL import Image, ImageDraw
from scipy import ndimage

import countries
import ground
import projection


def land_and_lakes(frame, surface, samples=3):
    """How much of each pixel is land, and how much is lake: 0 to 1."""
    land = np.zeros((frame.rows, frame.columns), np.float32)
    lake = np.zeros_like(land)
    fine = frame.finer(samples)
    for row in range(0, frame.rows, 200):
        last = min(row + 200, frame.rows)
        latitude, longitude = projection.to_degrees(*fine.positions(row * samples, last * samples))
        kind = surface.at(latitude, longitude)
        shape = (last - row, samples, frame.columns, samples)
        land[row:last] = ((kind == ground.LAND) | (kind == ground.LAKE_ISLAND)).reshape(shape).mean(axis=(1, 3))
        lake[row:last] = (kind == ground.LAKE).reshape(shape).mean(axis=(1, 3))
    return land, lake


def from_world_picture(frame, picture, order=1, softness=0.0):
    """A picture of the whole earth, north at the top, laid into the frame."""
    rows, columns = picture.shape[:2]
    planes = picture.reshape(rows, columns, -1).astype(np.float32)
    if softness:
        planes = ndimage.gaussian_filter(planes, (softness, softness, 0), mode=("nearest", "wrap", "nearest"))
    result = np.empty((frame.rows, frame.columns, planes.shape[2]), np.float32)
    for row in range(0, frame.rows, 400):
        last = min(row + 400, frame.rows)
        latitude, longitude = projection.to_degrees(*frame.positions(row, last))
        at = [(90.0 - latitude) * rows / 180.0 - 0.5, (longitude + 180.0) * columns / 360.0 - 0.5]
        for plane in range(planes.shape[2]):
            result[row:last, :, plane] = ndimage.map_coordinates(planes[..., plane], at, order=order, mode="nearest")
    return result[..., 0] if picture.ndim == 2 else result


def light(height, km_per_pixel, steepness):
    """Light from the north-west on the hills: 0 is dark, 1 full, level ground about 0.7."""
    south, east = np.gradient(height, km_per_pixel * 1000.0)
    east, south = east * steepness, south * steepness
    sun = np.array([-0.5, -0.5, 0.7071])
    return np.clip((-east * sun[0] - south * sun[1] + sun[2]) / np.sqrt(1.0 + east**2 + south**2), 0.0, 1.0)


def rivers(frame, widths):
    """Coverage of rivers; widths in pixels by size, 1 to 4, 0 for none."""
    times = 3
    fine = frame.finer(times)
    image = Image.new("L", (fine.columns, fine.rows))
    pen = ImageDraw.Draw(image)
    for size in range(len(widths), 0, -1):
        if not widths[size - 1]:
            continue
        text = (ground.DATA / f"rivers-{size}.txt").read_text()
        for part in text.split(">")[1:]:
            points = np.array([line.split() for line in part.splitlines()[1:]], dtype=float)
            if len(points) < 2:
                continue
            x, y = fine.to_pixels(points[:, 1], (points[:, 0] + 180.0) % 360.0 - 180.0)
            if x.max() < 0 or x.min() > fine.columns or y.max() < 0 or y.min() > fine.rows:
                continue
            pen.line(list(zip(x, y)), fill=255, width=max(1, round(widths[size - 1] * times)), joint="curve")
    small = image.resize((frame.columns, frame.rows), Image.Resampling.BOX)
    return np.asarray(small).astype(np.float32) / 255.0


def countries_on(frame, land):
    """Numbers of the countries of 1939 on all pixels, sea and coast taking those of the nearest land."""
    image, number = countries.countries(frame)
    nearest = ndimage.distance_transform_edt(image == 0, return_distances=False, return_indices=True)
    return image[tuple(nearest)], number


def near_border(country, sea):
    """Distance in pixels to the nearest border on land; borders at sea don't count."""
    edge = np.zeros(country.shape, bool)
    edge[:, 1:] |= country[:, 1:] != country[:, :-1]
    edge[1:] |= country[1:] != country[:-1]
    return ndimage.distance_transform_edt(~(edge & ~sea))


def calm_lowlands(height, km_per_pixel):
    """Smooths the plains, where the data are coarser than the ground."""
    smooth = ndimage.gaussian_filter(height, 6.0 / km_per_pixel)
    hills = np.clip((smooth - 120.0) / 380.0, 0.0, 1.0)
    return smooth * (1.0 - hills) + height * hills


def mix(below, above, share):
    """Lays a colour or a picture over another."""
    share = share[..., None] if share.ndim == 2 else share
    return below * (1.0 - share) + np.asarray(above, np.float32) * share


def ramp(value, stops):
    """Colours by value: stops are (value, (red, green, blue))."""
    places = [stop[0] for stop in stops]
    return np.stack([np.interp(value, places, [stop[1][i] for stop in stops]) for i in range(3)], axis=-1).astype(
        np.float32
    )


def graticule(frame, every):
    """Coverage of the lines of latitude and longitude, one pixel wide."""
    latitude, longitude = projection.to_degrees(*frame.positions())
    lines = np.zeros(latitude.shape, np.float32)
    for degrees in (latitude, longitude):
        step = np.hypot(*np.gradient(degrees))
        off = np.abs((degrees / every + 0.5) % 1.0 - 0.5) * every
        lines = np.maximum(lines, np.clip(1.2 - off / np.maximum(step, 1e-9), 0.0, 1.0))
    return lines
