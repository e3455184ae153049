"""Reads the drawn map of one expedition, and knows where the warden can get on it. See docs/expeditions.md."""

import math
from dataclasses import dataclass

from files import ContentError
from scenery import around

# Metres between two signs.
GRID = 2
FENCE_DEPTH = 0.6

FENCE, THORNS = "#", "*"
SOFT_GATE, LESSON_GATE = "+", "T"
HARD_ROWS = {"R": "Rack", "W": "WreckedCar", "K": "Container"}
SOFT_HEAP, HARD_HEAP, THICKET = "o", "x", "%"
PROP, CHEST, GAS, BOOSTER, PART = "P", "C", "G", "B", "!"
SIGNS = {".", FENCE, THORNS, SOFT_GATE, LESSON_GATE, *HARD_ROWS, SOFT_HEAP, HARD_HEAP, THICKET}
SIGNS |= {PROP, CHEST, GAS, BOOSTER, PART}


@dataclass(frozen=True)
class Stretch:
    """A straight line on the map, by its middle."""

    x: float
    z: float
    length: float
    runs_east: bool

    def at(self, along, across=0):
        """The place so far from its middle."""
        return (self.x + along, self.z + across) if self.runs_east else (self.x + across, self.z + along)

    def rect(self, depth):
        return around(self.x, self.z, *((self.length, depth) if self.runs_east else (depth, self.length)))

    def turn(self):
        return 180 if self.runs_east else 90


class DumpMap:
    """All that lies north of the camp, with the north on top. Its middle column leads to the exit."""

    def __init__(self, level, exit_x):
        self._id = level["id"]
        rows = [row[::2] for row in reversed(level["map"])]
        if len({len(row) for row in rows}) != 1:
            self.refuse("has rows of different lengths")
        if unknown := set("".join(rows)) - SIGNS:
            self.refuse(f"has the unknown sign '{min(unknown)}'")

        west, south = exit_x - len(rows[0]) // 2 * GRID, level["camp_depth"]
        self._signs = {
            (west + column * GRID, south + line * GRID): sign
            for line, row in enumerate(rows)
            for column, sign in enumerate(row)
        }
        self.rect = [west, 0, *max(self._signs)]

    def refuse(self, what):
        raise ContentError(f"world/plan.json: The map of {self._id} {what}.")

    def places(self, sign):
        """From south to north."""
        return [place for place, found in self._signs.items() if found == sign]

    def place(self, sign):
        if len(found := self.places(sign)) != 1:
            self.refuse(f"needs one '{sign}', but has {len(found)}")
        return found[0]

    def rows(self, sign):
        """From sign to sign on both sides of it: across the gap in a fence, or else from west to east."""
        return [
            Stretch(x, z, 2 * GRID, not self._signs.get((x, z - GRID)) == FENCE == self._signs.get((x, z + GRID)))
            for x, z in self.places(sign)
        ]

    def fences(self):
        """Without the border."""
        x0, _, x1, z1 = self.rect
        return [link for link, ends in self._links() if ends == {FENCE} and x0 < link.x < x1 and link.z < z1]

    def thorns(self):
        return [link for link, ends in self._links() if THORNS in ends]

    def _links(self):
        """Fences and thorns grow from each of their signs to the next."""
        for (x, z), sign in self._signs.items():
            for dx, dz in ((GRID, 0), (0, GRID)):
                ends = {sign, self._signs.get((x + dx, z + dz))}
                if ends <= {FENCE, THORNS}:
                    yield Stretch(x + dx / 2, z + dz / 2, GRID, dx > 0), ends


def joined(links):
    """Those that continue each other, as one."""
    lines = []
    for link in sorted(links, key=lambda link: (link.runs_east, (link.z, link.x)[:: 1 if link.runs_east else -1])):
        last = lines[-1] if lines else None
        if last and last.runs_east == link.runs_east and last.at(last.length / 2) == link.at(-link.length / 2):
            lines[-1] = Stretch(*last.at(link.length / 2), last.length + link.length, link.runs_east)
        else:
            lines.append(link)
    return lines


class Reach:
    """Where the warden gets from the start, if these obstacles stay."""

    STEP = 0.5
    # Half his width, and a little more.
    RADIUS = 0.5

    def __init__(self, rect, start, obstacles):
        x0, z0, x1, z1 = rect
        free = self._points([x0 + self.RADIUS, z0 + self.RADIUS, x1 - self.RADIUS, z1 - self.RADIUS], 0)
        for obstacle in obstacles:
            free -= self._points(obstacle, self.RADIUS)

        self._reached = set()
        edge = {tuple(round(value / self.STEP) for value in start)}
        while edge:
            self._reached |= edge
            free -= edge
            edge = {near for x, z in edge for near in ((x - 1, z), (x + 1, z), (x, z - 1), (x, z + 1))} & free

    def touches(self, rect):
        return not self._reached.isdisjoint(self._points(rect, self.RADIUS))

    def _points(self, rect, margin):
        x0, z0 = (math.ceil((edge - margin) / self.STEP) for edge in rect[:2])
        x1, z1 = (math.floor((edge + margin) / self.STEP) for edge in rect[2:])
        return {(x, z) for x in range(x0, x1 + 1) for z in range(z0, z1 + 1)}
