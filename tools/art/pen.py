"""Common drawing functions for all SVG pictures of the game, so that lines, colours and light are consistent.

The light comes from the upper left: raised parts have a dark wall below, and cast a shadow to the lower right. Only features of
SVG Tiny are used.
"""
from math import cos, pi, radians, sin
from pathlib import Path

ASSETS = Path(__file__).parents[2] / "assets"
INK = "#0b1d31"

PAINTS = {  # name: colour on the lit side, colour on the shaded side, colour of the wall below
    "hull": ("#f4f8fb", "#8fa6bd", "#4b6179"),
    "steel": ("#dfe9f1", "#a3b8cb", "#566c85"),
    "slate": ("#8ea5bb", "#5d7690", "#31465d"),
    "deck": ("#7590aa", "#4c657f", "#2b4058"),
    "iron": ("#6c88a6", "#2a3d55", "#132235"),
    "dark": ("#4a617b", "#2b3e55", "#16263a"),
    "teak": ("#efc389", "#cf9257", "#8a5a30"),
    "red": ("#ff7a55", "#d8392a", "#861f1c"),
    "brass": ("#ffe9a8", "#e5a43c", "#8d5a1c"),
    "glass": ("#aef3ff", "#35a9cf", "#17587a"),
    "white": ("#ffffff", "#dbe6ef", "#7d92a8"),
}


def number(value):
    return f"{value:.1f}".rstrip("0").rstrip(".")


def curve(points, closed=True):
    """A smooth path through all points."""
    count = len(points)
    at = (lambda i: points[i % count]) if closed else (lambda i: points[min(max(i, 0), count - 1)])
    path = "M" + " ".join(map(number, points[0]))
    for i in range(count if closed else count - 1):
        (ax, ay), (bx, by), (cx, cy), (dx, dy) = at(i - 1), at(i), at(i + 1), at(i + 2)
        handles = (bx + (cx - ax) / 6, by + (cy - ay) / 6, cx - (dx - bx) / 6, cy - (dy - by) / 6, cx, cy)
        path += "C" + " ".join(map(number, handles))
    return path + ("Z" if closed else "")


def polygon(*points):
    return "M" + "L".join(f"{number(x)} {number(y)}" for x, y in points) + "Z"


def box(x, y, width, height, radius=3):
    """A rounded rectangle around its centre."""
    left, right, top, bottom = x - width / 2, x + width / 2, y - height / 2, y + height / 2
    r = min(radius, width / 2, height / 2)
    return (f"M{number(left + r)} {number(top)}H{number(right - r)}Q{number(right)} {number(top)} {number(right)} {number(top + r)}"
            f"V{number(bottom - r)}Q{number(right)} {number(bottom)} {number(right - r)} {number(bottom)}"
            f"H{number(left + r)}Q{number(left)} {number(bottom)} {number(left)} {number(bottom - r)}"
            f"V{number(top + r)}Q{number(left)} {number(top)} {number(left + r)} {number(top)}Z")


def disc(x, y, radius):
    return (f"M{number(x - radius)} {number(y)}A{number(radius)} {number(radius)} 0 1 1 {number(x + radius)} {number(y)}"
            f"A{number(radius)} {number(radius)} 0 1 1 {number(x - radius)} {number(y)}Z")


def star(x, y, outer, inner, points=8):
    ring = [(outer if i % 2 == 0 else inner, i * pi / points) for i in range(2 * points)]
    return polygon(*((x + r * cos(a), y + r * sin(a)) for r, a in ring))


class Picture:
    def __init__(self, name, width, height):
        self.name, self.width, self.height, self.lines, self.extra = name, width, height, [], ""
        self.angle = 0

    def tube(self, name, *stops):
        """A gradient that makes a shape look round. Each stop is (position from top to bottom, colour)."""
        self.extra += (f'\n    <linearGradient id="{name}" x1="0" y1="0" x2="0" y2="1">'
                       + "".join(f'<stop offset="{at}" stop-color="{colour}"/>' for at, colour in stops)
                       + "</linearGradient>")

    def shape(self, path, fill, stroke=None, width=2.2, opacity=1, shift=0):
        line = f'<path d="{path}" fill="{fill}"'
        if stroke:
            line += f' stroke="{stroke}" stroke-width="{number(width)}" stroke-linejoin="round" stroke-linecap="round"'
        if opacity < 1:
            line += f' opacity="{opacity}"'
        if shift:
            away = complex(shift, shift) * complex(cos(radians(-self.angle)), sin(radians(-self.angle)))
            line += f' transform="translate({number(away.real)} {number(away.imag)})"'
        self.lines.append(line + "/>")

    def line(self, path, colour=INK, width=1.2, opacity=1):
        self.shape(path, "none", colour, width, opacity)

    def flat(self, path, paint, outline=0):
        self.shape(path, f"url(#{paint})", INK if outline else None, outline)

    def raised(self, path, paint, height=3, outline=1.5):
        """A part that is raised by `height` above its surroundings."""
        self.shape(path, "#04101f", "#04101f", 1, .34, height * 1.7)
        self.shape(path, PAINTS[paint][2], INK, outline, shift=height * .55)
        self.flat(path, paint, outline)

    def turned(self, angle, x, y):
        """Rotates everything drawn until `straight` by `angle` degrees around a point. Shadows keep their direction."""
        self.angle = angle
        self.lines.append(f'<g transform="rotate({angle} {x} {y})">')

    def straight(self):
        self.angle = 0
        self.lines.append("</g>")

    def save(self):
        paints = "".join(
            f'\n    <linearGradient id="{name}" x1="0" y1="0" x2=".25" y2="1">'
            f'<stop offset="0" stop-color="{light}"/><stop offset="1" stop-color="{shade}"/></linearGradient>'
            for name, (light, shade, _) in PAINTS.items() if any(f"url(#{name})" in line for line in self.lines))
        body = "\n  ".join(self.lines)
        (ASSETS / f"{self.name}.svg").write_text(
            f'<svg xmlns="http://www.w3.org/2000/svg" width="{self.width}" height="{self.height}" '
            f'viewBox="0 0 {self.width} {self.height}">\n  <defs>{paints}{self.extra}\n  </defs>\n  {body}\n</svg>\n')
