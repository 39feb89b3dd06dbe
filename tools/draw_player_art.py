#!/usr/bin/env python3
"""Draws flags, the frames of names, the medals of rankings, what promoted heroes have, fragments and what festivals hang
up: draw_player_art.py content"""
import math
import pathlib
import sys

from draw_sea import Picture, bend

WIDTH, HEIGHT, SWING = 180, 120, 7
RED, NIGHT, NAVY, TEAL = (196, 58, 48), (38, 42, 56), (30, 88, 150), (32, 148, 142)
GOLD, WHITE = (232, 172, 52), (244, 238, 222)
CLOTHS = {
    "cloth_red": (RED, RED),
    "cloth_night": (NIGHT, NIGHT),
    "cloth_navy": (NAVY, NAVY),
    "cloth_teal": (TEAL, TEAL),
    "cloth_gold": (GOLD, GOLD),
    "cloth_white": (WHITE, WHITE),
    "cloth_stripes": (RED, WHITE),
    "cloth_halves": (NAVY, WHITE),
}
FRAMES = {  # ground, rim, gems
    "nameframe_1": ((112, 78, 46), (206, 170, 112), (206, 170, 112)),
    "nameframe_2": ((24, 74, 112), (126, 212, 236), (236, 250, 255)),
    "nameframe_3": ((40, 96, 62), (142, 206, 112), (255, 214, 92)),
    "nameframe_4": ((128, 34, 46), (250, 154, 120), (255, 226, 160)),
    "nameframe_5": ((58, 46, 108), (172, 146, 250), (120, 236, 255)),
    "nameframe_6": ((92, 60, 16), (255, 214, 92), (226, 62, 62)),
}
FRAGMENTS = {17: (74, 144, 226), 18: (160, 92, 214), 19: (236, 176, 52)}  # of heroes, by their quality


def cloth(name, first, second):
    """Waves from the mast on the left: each column is moved up or down, and lit by its slope."""
    picture = Picture(WIDTH, HEIGHT)
    for x in range(WIDTH):
        phase = x / WIDTH * 2.3 * math.pi
        top = SWING + 2 + SWING * min(x / 40, 1) * math.sin(phase)
        light = 0.9 + 0.16 * math.cos(phase)
        bottom = top + HEIGHT - 2 * SWING - 4
        for y in range(HEIGHT):
            place = (y + 0.5 - top) / (bottom - top)
            is_second = int(place * 6) % 2 if name == "cloth_stripes" else place > 0.5
            cover = min(max(y + 1 - top, 0), 1) * min(max(bottom - y, 0), 1)
            picture.blend(x, y, [min(part * light, 255) for part in (second if is_second else first)], cover)
    return picture


def plate(inset, width=240, height=64, slant=20):
    """How far a point lies inside a plate with pointed ends."""
    def depth(x, y):
        across = min(x, width - x) - abs(y - height / 2) * slant / (height / 2)
        return min(across * 0.85, y, height - y) - inset
    return depth


def frame(ground, rim, gems):
    picture = Picture(240, 64)
    dark = [part * 0.55 for part in ground]
    picture.shade(plate(7), rim).shade(plate(10), dark)
    picture.shade(lambda x, y: min(plate(12)(x, y), 1) * (1 - y / 90), ground)
    for x in (14, 226):
        picture.shade(lambda a, b: 12 - abs(a - x) - abs(b - 32), rim)
        picture.shade(lambda a, b: 8 - abs(a - x) - abs(b - 32), gems)
    return picture


def sparkling(name):
    """The frame as lists show it, which play no effects."""
    ground, rim, gems = FRAMES[name]
    picture = frame(ground, rim, gems)
    for x, y, size in ((34, 10, 9), (70, 55, 6), (122, 8, 7), (168, 56, 8), (204, 12, 10), (18, 52, 6), (226, 54, 6)):
        ray = lambda reach, thin: lambda a, b: reach - abs(a - x) - abs(b - y) - thin * min(abs(a - x), abs(b - y))
        picture.shade(lambda a, b: 0.5 * ray(size, 2)(a, b) / size, gems).shade(ray(size, 5), WHITE)
    return picture


def compass(turn):
    """Its needle shows up at 0."""
    picture = Picture(96, 96)
    for radius, color in ((46, (92, 60, 16)), (43, GOLD), (36, (92, 60, 16)), (34, WHITE)):
        picture.shade(lambda x, y: radius - math.hypot(x - 48, y - 48), color)
    for place in range(8):
        start = 27 if place % 2 else 24
        at = lambda out: (48 + out * math.sin(place * math.pi / 4), 48 - out * math.cos(place * math.pi / 4))
        picture.shade(lambda x, y: 1.6 - far(x, y, at(start), at(32)), NAVY)
    along = lambda out, side: (48 + out * math.sin(turn) + side * math.cos(turn),
                               48 - out * math.cos(turn) + side * math.sin(turn))
    picture.polygon([along(29, 0), along(0, 7), along(0, -7)], RED)
    picture.polygon([along(-29, 0), along(0, 7), along(0, -7)], NAVY)
    return picture.shade(lambda x, y: 4 - math.hypot(x - 48, y - 48), GOLD)


# Strokes on a grid of 10 x 14.
DIGITS = {
    1: [(2, 4), (5, 1), (5, 13), (2, 13), (8, 13)],
    2: [(1, 4), (3, 1), (7, 1), (9, 4), (8, 7), (1, 13), (9, 13)],
    3: [(1, 1), (9, 1), (5, 6), (8, 7), (9, 10), (7, 13), (3, 13), (1, 11)],
}
METALS = {1: (250, 194, 52), 2: (196, 206, 220), 3: (214, 138, 84)}


def far(x, y, a, b):
    """From a stretch of a line."""
    length = (b[0] - a[0]) ** 2 + (b[1] - a[1]) ** 2
    at = min(max(((x - a[0]) * (b[0] - a[0]) + (y - a[1]) * (b[1] - a[1])) / length, 0), 1)
    return math.hypot(x - a[0] - at * (b[0] - a[0]), y - a[1] - at * (b[1] - a[1]))


def medal(place):
    picture, metal = Picture(96, 96), METALS[place]
    for side in (-1, 1):
        picture.polygon([(48 + side * 6, 50), (48 + side * 34, 50), (48 + side * 40, 94), (48 + side * 24, 84),
                         (48 + side * 14, 95)], (198, 62, 52))
    disc = lambda radius: lambda x, y: radius - math.hypot(x - 48, y - 42)
    picture.shade(disc(40), [part * 0.62 for part in metal]).shade(disc(36), metal)
    picture.shade(lambda x, y: min(disc(29)(x, y), 1) * 0.35, WHITE)
    line = [(33 + 3 * x, 21 + 3 * y) for x, y in DIGITS[place]]
    return picture.shade(lambda x, y: 4.4 - min(far(x, y, a, b) for a, b in zip(line, line[1:])), (92, 52, 20))


def garland():
    """Paper lanterns on a line that hangs in two bows."""
    picture, rope = Picture(1240, 72), (126, 84, 52)
    line = [*bend((0, 2), (310, 46), (620, 2), 40), *bend((620, 2), (930, 46), (1240, 2), 40)]
    picture.polygon([*line, *((x, y + 3) for x, y in reversed(line))], rope)
    for i, (x, y) in enumerate(line[4:-4:8]):
        inside = lambda width, height: lambda a, b: 1 - ((a - x) / width) ** 2 - ((b - y - 24) / height) ** 2
        picture.box(x - 1, y, 2, 12, rope)
        picture.shade(lambda a, b: inside(16, 13)(a, b) * 9, (RED, GOLD, TEAL)[i % 3])
        picture.shade(lambda a, b: inside(8, 9)(a, b) * 0.8, (255, 236, 170))
        picture.box(x - 6, y + 10, 12, 4, NIGHT).box(x - 6, y + 35, 12, 4, NIGHT)
    return picture


def star(picture, radius, color):
    middle = picture.width / 2
    corners = [(i * math.pi / 5, radius if i % 2 == 0 else radius * 0.5) for i in range(10)]
    return picture.polygon([(middle + far * math.sin(turn), middle - far * math.cos(turn)) for turn, far in corners],
                           color)


def metal_star(metal):
    picture = star(star(Picture(48, 48), 24, [part * 0.5 for part in metal]), 18, metal)
    return star(picture, 9, [part * 0.4 + 153 for part in metal])


def badge(metal):
    picture = Picture(72, 72)
    for radius, light in ((35, 0.5), (31, 1), (25, 0.75)):
        picture.shade(lambda x, y: radius - math.hypot(x - 36, y - 36), [part * light for part in metal])
    return star(picture, 21, WHITE)


def fragment(color):
    """A piece of a jigsaw, with a knob above and to the right."""
    def inside(x, y):
        far = lambda a, b: math.hypot(x - a, y - b)
        body = max(min(x - 8, 70 - x, y - 26, 88 - y), 15 - far(39, 20), 15 - far(76, 57))
        return min(body, far(14, 57) - 12, far(39, 82) - 12)
    picture = Picture(96, 96).shade(inside, [part * 0.45 for part in color])
    picture.shade(lambda x, y: inside(x, y) - 3.5, color)
    return picture.shade(lambda x, y: min(inside(x, y) - 7, 1) * (70 - y) / 160, WHITE)


def main(content):
    frames = {f"UI_paihang_icon_{place}": medal(place) for place in METALS}
    frames["UI_icon_shengxing"] = metal_star((255, 216, 74))
    for place, grade, name in ((3, 1, "UI_tpng"), (2, 2, "UI_yin"), (1, 3, "UI_jin")):
        frames |= {f"UI_xing{grade}": metal_star(METALS[place]), name: badge(METALS[place])}
    for folder, pictures in (("builtin/Frames", frames),
                             ("UIPicture", {f"item_{i}": fragment(color) for i, color in FRAGMENTS.items()}),
                             ("UIPicture/Flags", {name: cloth(name, *colors) for name, colors in CLOTHS.items()}),
                             ("AltasPage/spring", {"garland": garland()}),
                             ("Atlas/Title", {name: frame(*colors) for name, colors in FRAMES.items()} |
                              {f"{name}_sparkling": sparkling(name) for name in ("nameframe_5", "nameframe_6")} |
                              {f"compass_{i}": compass(i * math.pi / 6) for i in range(12)})):
        target = pathlib.Path(content) / folder
        target.mkdir(parents=True, exist_ok=True)
        for name, picture in pictures.items():
            (target / f"{name}.png").write_bytes(picture.png())


if __name__ == "__main__":
    if len(sys.argv) < 2:
        sys.exit(__doc__)
    main(sys.argv[1])
