#!/usr/bin/env python3
"""Draws the pictures of the login and the empty town: draw_sea.py FOLDER (content/restobundle/UI/Sea)

Most are white, so that templates dye them.
"""
import math
import pathlib
import struct
import sys
import zlib

WHITE = (255, 255, 255)


class Picture:
    def __init__(self, width, height, color=WHITE):
        self.width, self.height = width, height
        self.pixels = [[[*color, 0] for _ in range(width)] for _ in range(height)]

    def blend(self, x, y, color, cover):
        pixel = self.pixels[y][x]
        below = pixel[3] * (1 - cover)
        if cover > 0:
            pixel[:] = [(c * cover + p * below) / (cover + below) for c, p in zip(color, pixel)] + [cover + below]

    def shade(self, cover, color=WHITE):
        for y in range(self.height):
            for x in range(self.width):
                self.blend(x, y, color, min(max(cover(x + 0.5, y + 0.5), 0), 1))
        return self

    def polygon(self, points, color=WHITE, lines=4):
        """y counts from the top. Each row of pixels is cut by several lines, which makes the edges smooth."""
        edges = list(zip(points, points[1:] + points[:1]))
        for y in range(self.height):
            covers = {}
            for at in (y + (line + 0.5) / lines for line in range(lines)):
                cuts = sorted(a + (at - b) * (c - a) / (d - b) for (a, b), (c, d) in edges if (b <= at) != (d <= at))
                for left, right in zip(cuts[::2], cuts[1::2]):
                    for x in range(max(int(left), 0), min(int(right) + 1, self.width)):
                        covers[x] = covers.get(x, 0) + (min(right, x + 1) - max(left, x)) / lines
            for x, cover in covers.items():
                self.blend(x, y, color, min(cover, 1))
        return self

    def box(self, x, y, width, height, color):
        return self.polygon([(x, y), (x + width, y), (x + width, y + height), (x, y + height)], color)

    def png(self):
        def chunk(kind, body):
            return struct.pack(">I", len(body)) + kind + body + struct.pack(">I", zlib.crc32(kind + body))

        rows = b"".join(b"\0" + bytes(round(v) for *rgb, a in row for v in (*rgb, a * 255)) for row in self.pixels)
        head = struct.pack(">IIBBBBB", self.width, self.height, 8, 6, 0, 0, 0)
        return b"\x89PNG\r\n\x1a\n" + chunk(b"IHDR", head) + chunk(b"IDAT", zlib.compress(rows, 9)) + chunk(b"IEND", b"")


def bend(start, pull, end, steps=16):
    return [tuple((1 - t) ** 2 * a + 2 * t * (1 - t) * b + t * t * c for a, b, c in zip(start, pull, end))
            for t in (i / steps for i in range(steps + 1))]


def disc(x, y, centre_x, centre_y, radius):
    return radius + 0.5 - math.hypot(x - centre_x, y - centre_y)


def light(color):
    return Picture(24, 24, color).shade(lambda x, y: disc(x, y, 12, 12, 10), color)


def ship():
    picture, wood, dark, cloth = Picture(320, 320), (92, 58, 40), (58, 38, 32), (255, 246, 226)
    for mast, top, width in ((112, 62, 42), (192, 22, 52)):
        picture.box(mast - 2, top, 4, 260 - top, dark)
        picture.polygon([(mast + 2, top), (mast + 36, top + 7), (mast + 2, top + 15)], (214, 72, 56))
        middle = (top + 240) / 2 - 6
        for y0, y1, half in ((top + 22, middle - 4, width * 0.72), (middle + 4, 232, width)):
            left, right, belly = mast - half, mast + half, (y0 + y1) / 2
            picture.polygon(bend((right - 6, y0), (right + 14, belly), (right, y1)) +
                            bend((right, y1), (mast, y1 - 14), (left, y1)) +
                            bend((left, y1), (left + 16, belly), (left + 4, y0)), cloth)
    picture.polygon([(222, 70), (306, 226)] + bend((258, 232), (268, 160), (222, 70)), (240, 226, 200))
    picture.polygon([(258, 246), (318, 224), (318, 228), (262, 254)], dark)
    picture.polygon([(24, 228), (76, 234), (82, 254), (226, 254), (282, 240)] + bend((282, 240), (270, 300), (226, 312)) +
                    bend((72, 312), (34, 290), (24, 228)), wood)
    picture.polygon([(33, 264), (274, 266), (272, 272), (35, 270)], (226, 178, 92))
    for x in range(78, 240, 36):
        picture.box(x, 279, 10, 9, dark)
    return picture


def town():
    picture = Picture(900, 320)
    picture.polygon(bend((0, 320), (170, 90), (420, 130)) + bend((420, 130), (700, 160), (900, 320)), (86, 140, 104))
    walls = [(250, 236, 208), (238, 204, 160), (222, 228, 226), (240, 190, 160), (252, 244, 230)]
    roofs = [(186, 84, 58), (150, 70, 58), (70, 96, 126)]
    houses = [(x, 222 - 10 * (x % 3), 58, 46) for x in range(230, 580, 82)]
    houses += [(x, 290, 62 + x % 5 * 3, 58 + x % 7 * 5) for x in range(120, 700, 83)]
    for i, (x, ground, width, height) in enumerate(houses):
        top = ground - height
        picture.box(x, top, width, height, walls[i % 5])
        picture.polygon([(x - 6, top + 1), (x + width / 2, top - 26), (x + width + 6, top + 1)], roofs[i % 3])
        for window in (0.22, 0.62):
            picture.box(x + width * window, top + 12, 11, 14, (84, 110, 136))
        if ground == 290:
            picture.box(x + width / 2 - 7, ground - 24, 14, 24, (108, 72, 50))
    picture.polygon([(778, 290), (788, 110), (816, 110), (826, 290)], walls[4])
    picture.polygon([(782, 220), (784, 180), (820, 180), (822, 220)], roofs[0])
    picture.box(790, 86, 24, 20, (255, 214, 110)).box(782, 104, 40, 7, roofs[2])
    picture.polygon([(784, 87), (802, 66), (820, 87)], roofs[0])
    return picture.box(30, 290, 850, 30, (150, 140, 126)).box(24, 288, 862, 6, (190, 180, 162))


def cloud(x, y):
    puffs = ((52, 72, 26), (100, 52, 42), (156, 60, 34), (200, 76, 22))
    return min(max(disc(x, y, *puff) for puff in puffs), 92.5 - y)


def sun(x, y):
    return max(disc(x, y, 128, 128, 38), 0.55 * max(1 - math.hypot(x - 128, y - 128) / 128, 0) ** 1.6)


PICTURES = {
    "haze": Picture(2, 256).shade(lambda x, y: (y / 255) ** 1.5),
    "sun": Picture(256, 256).shade(sun),
    "cloud": Picture(240, 100).shade(cloud),
    "wave": Picture(240, 32).shade(lambda x, y: y - 14 - 9 * math.sin(x / 240 * 2 * math.pi)),
    "island": Picture(400, 100).polygon(bend((0, 100), (90, -40), (190, 52)) + bend((190, 52), (280, 10), (400, 100))),
    "tick": Picture(24, 24).polygon([(3, 13), (6, 10), (10, 14), (19, 4), (22, 7), (10, 20)]),
    "ship": ship(),
    "town": town(),
    "UI_xuanfu_icon_zuixin": light((62, 176, 104)),  # open
    "UI_xuanfu_icon_weihu": light((150, 158, 168)),  # looked after
    "UI_xuanfu_icon_huobao": light((236, 150, 40)),  # busy
    "UI_xuanfu_icon_ju": light((214, 66, 54)),  # crowded
}

if __name__ == "__main__":
    if len(sys.argv) < 2:
        sys.exit(__doc__)
    for name, drawn in PICTURES.items():
        (pathlib.Path(sys.argv[1]) / f"{name}.png").write_bytes(drawn.png())
