"""Where the rubble and the props of one expedition lie. See docs/expeditions.md."""

import math
import random
from collections import Counter
from dataclasses import dataclass

import models
from files import ContentError
from rubble import Piece, kinds, size_of
from scenery import FACING, around, distance_to, middle
from walls import CAMERA_PITCH

# The art of each expedition, in the order of the levels.
THEMES = "scrapyard timber bottles tyres laundry meadow cars charred containers rubber heap".split()

# Any level may come up for a player who has no better one.
WAY_HAMMER = 3
GATE_WIDTH = 4
FENCE_DEPTH = 0.6
# What the warden needs beside him to pass.
ELBOW_ROOM = 0.8
HARDER_PIECES = 2
PROPS_A_BELT = 3
TRIES = 400
TUTORIAL_THORNS = "Tutorial_Thorns_Object"


def overlap(a, b, gap=0):
    return a[0] < b[2] + gap and b[0] < a[2] + gap and a[1] < b[3] + gap and b[1] < a[3] + gap


def line(a, b, steps=24):
    return [(a[0] + (b[0] - a[0]) * step / steps, a[1] + (b[1] - a[1]) * step / steps) for step in range(steps + 1)]


def hidden_by(rect, height):
    """The ground that it covers, as the camera sees it."""
    x0, z0, x1, z1 = rect
    return [x0, z0, x1, max(z1, (z0 + z1) / 2 + height / math.tan(math.radians(CAMERA_PITCH)))]


@dataclass
class Belt:
    """A strip across the level, behind a fence with one gate."""

    rect: list
    hammer: int
    harder: bool
    gate: float

    def fences(self):
        x0, z, x1, _ = self.rect
        half = GATE_WIDTH / 2
        return [[x0, z, self.gate - half, z + FENCE_DEPTH], [self.gate + half, z, x1, z + FENCE_DEPTH]]


@dataclass
class Prop:
    model: models.Model
    x: float
    z: float

    def rect(self):
        return around(self.x, self.z, self.model.width, self.model.depth)


class Dump:
    """The same plan always gives the same dump: a saved game knows its pieces by their bits."""

    def __init__(self, plan, number):
        self._plan, self._frame, self._kinds = plan, plan.data["expedition"], kinds(plan)
        level = self._frame["levels"][number - 1]
        self.id, self.theme, self.is_first = level["id"], THEMES[number - 1], number == 1
        self._random = random.Random(self.id)
        self.pieces, self.props = [], []

        self.belts = self._belts(level["hammer"])
        self._way = self._points_of_way()
        self._spots = [around(*self._frame[name], 3.6, 2.4) for name in ("gas", "booster", "part")]
        if self.is_first:
            goods = next(step for step in plan.order if step["kind"] == "expedition")["drops"]
        else:
            goods = plan.numbers["expeditions"]["levels"][number - 2]

        self._grow_thorn_walls()
        stock = self._stock_for(goods)
        self._close_gates(stock)
        self._scatter("Chest", self.belts[-1:])
        self._way += line(self._frame["part"], (self.pieces[-1].x, self.pieces[-1].z))
        self._scatter_harder()
        self._set_up_props()
        for kind in stock:
            self._scatter(kind, [belt for belt in self.belts if self._hammer_of(kind) <= belt.hammer] or self.belts)

    def haul(self, hammer):
        """All the goods that this hammer and the flame get out of it."""
        goods = Counter()
        for piece in self.pieces:
            if self._hammer_of(piece.kind) <= hammer:
                goods.update(self._kinds[piece.kind]["drops"])
        return goods

    def theme_props(self):
        """The largest first."""
        files = self._plan.content.list(f"models/wild/{self.theme}_")
        names = [file.removeprefix("models/").removesuffix(".glb") for file in files]
        found = [models.read(n) for n in names if "_ground" not in n and "_border" not in n]
        return sorted(found, key=lambda model: -model.width * model.height)

    def _hammer_of(self, kind):
        return self._kinds[kind]["hammer"]

    def _between(self, low, high):
        return low + (high - low) * self._random.random()

    def _pick(self, things):
        return things[int(self._random.random() * len(things))]

    # The way

    def _belts(self, hammer):
        """The gates take turns left and right. The first is in view from the start, the last leads to the part."""
        x0, _, x1, _ = self._frame["rect"]
        centre, side, belts = (x0 + x1) / 2, self._pick((-1, 1)), []
        for index, belt in enumerate(self._frame["belts"]):
            offset = 4 if index == 0 else 0 if belt is self._frame["belts"][-1] else self._pick((4, 6))
            rect = [x0, belt["z"][0], x1, belt["z"][1]]
            belts.append(
                Belt(rect, max(hammer + belt["harder"], WAY_HAMMER), belt["harder"] > 0, centre + side * offset)
            )
            side = -side
        return belts

    def _points_of_way(self):
        """Along every line on which the guide path may lead from gate to gate, to the gas station and to the part."""
        gates = [[(belt.gate + dx, belt.rect[1] + FENCE_DEPTH / 2) for dx in (-1.5, 0, 1.5)] for belt in self.belts]
        legs = [*zip(gates, gates[1:]), (gates[-1], [self._frame["part"]])]
        legs += [(gate, [self._frame[spot]]) for gate in gates[:2] for spot in ("gas", "booster")]
        return [point for starts, ends in legs for a in starts for b in ends for point in line(a, b)]

    def _bars_way(self, rect):
        x0, z0, x1, z1 = (edge + margin for edge, margin in zip(rect, (-ELBOW_ROOM,) * 2 + (ELBOW_ROOM,) * 2))
        return any(z0 < z < z1 and x0 < x < x1 for x, z in self._way)

    # The rubble

    def _add(self, kind, x, z, turn=FACING["S"], name=None):
        bit = len(self.pieces)
        piece = Piece(f"{name or f'{self.id}_{kind}'}_{bit}", bit, kind, size_of(self._plan, kind), x, z, turn)
        self.pieces.append(piece)

    def _grow_thorn_walls(self):
        for x0, z0, x1, z1 in self._frame["thorns"]:
            for x in range(x0 + 1, x1, 2):
                self._add("Thorns", x, (z0 + z1) / 2, self._pick((0, 180)))

    def _stock_for(self, goods):
        """Kinds of pieces that hold at least these goods, beside what lies there already. The largest first."""
        stock = []
        for item, amount in goods.items():
            holders = [kind for kind, numbers in self._kinds.items() if list(numbers["drops"]) == [item]]
            if not holders:
                raise ContentError(f"world/numbers.json: {self.id} is to hold {item}, but no rubble drops only that.")
            amount -= self.haul(math.inf)[item]
            while amount > 0:
                stock.append(self._pick(holders))
                amount -= self._kinds[stock[-1]]["drops"][item]
        return sorted(stock, key=lambda kind: -math.prod(size_of(self._plan, kind)[::2]))

    def _close_gates(self, stock):
        for belt in self.belts:
            x, end, z = belt.gate - GATE_WIDTH / 2, belt.gate + GATE_WIDTH / 2, belt.rect[1]
            if self.is_first and belt is self.belts[1]:
                for dx, dz in ((1, 0.5), (3, 0.5), (1, 1.5), (3, 1.5)):
                    self._add("Thorns", x + dx, z + dz, name=TUTORIAL_THORNS)
                continue
            while x < end:
                kind = self._take_soft(stock, end - x)
                width, _, depth = size_of(self._plan, kind)
                # A deep one bulges out to the south, where it lies on no spot.
                self._add(kind, x + round(width) / 2, z + 1 - depth / 2)
                x += round(width)

    def _take_soft(self, stock, room):
        """Out of the stock, if that has anything for a gate."""
        fitting = [
            kind
            for kind in stock
            if self._hammer_of(kind) <= WAY_HAMMER
            and not self._kinds[kind].get("burns")
            and round(size_of(self._plan, kind)[0]) <= room
        ]
        if not fitting:
            return "Crate"
        stock.remove(kind := self._pick(fitting))
        return kind

    def _scatter_harder(self):
        for belt in self.belts:
            kind = max((kind for kind in self._kinds if self._hammer_of(kind) <= belt.hammer), key=self._hammer_of)
            if belt.harder and self._hammer_of(kind) > WAY_HAMMER:
                for _ in range(HARDER_PIECES):
                    self._scatter(kind, [belt])

    def _scatter(self, kind, belts):
        size = size_of(self._plan, kind)
        if self._kinds[kind].get("burns"):
            belts = self.belts[2:]  # the booster's stand comes out only where no thorns are near
        for attempt in range(4 * TRIES):
            # If its own belts are full, any will do.
            belt = self._pick(belts if attempt < 2 * TRIES else self.belts)
            piece = Piece("", 0, kind, size, *self._somewhere_in(belt.rect), round(self._between(165, 195)))
            if self._has_room(piece.rect(), belt) and (
                self._hammer_of(kind) <= WAY_HAMMER or not self._bars_way(piece.rect())
            ):
                return self._add(kind, piece.x, piece.z, piece.turn)
        raise ContentError(f"world/numbers.json: {self.id} has no room for another {kind}.")

    def _somewhere_in(self, rect):
        x0, z0, x1, z1 = rect
        return round(self._between(x0, x1), 1), round(self._between(z0, z1), 1)

    def _has_room(self, rect, belt, gap=0.05):
        x0, z0, x1, z1 = belt.rect
        return (
            x0 <= rect[0]
            and rect[2] <= x1
            and z0 + FENCE_DEPTH + 0.3 <= rect[1]
            and rect[3] <= z1 + 0.5
            and not any(overlap(rect, spot) for spot in self._spots)
            and not any(overlap(rect, piece.rect(), gap) for piece in self.pieces)
            and not any(
                overlap(rect, hidden_by(prop.rect(), prop.model.height / 2), ELBOW_ROOM / 2) for prop in self.props
            )
        )

    # The props

    def _set_up_props(self):
        """Each stands with its back or side to a fence or leaves room to pass, so that none closes off a corner."""
        waiting = self.theme_props()
        for belt in sorted(self.belts[:-1], key=lambda belt: belt.rect[1] - belt.rect[3]):
            placed = []
            for model in waiting:
                if len(placed) < PROPS_A_BELT and self._try_prop(model, belt):
                    placed.append(model)
            waiting = [model for model in waiting if model not in placed]

    def _try_prop(self, model, belt):
        for _ in range(TRIES):
            x, _ = self._somewhere_in(belt.rect)
            prop = Prop(model, x, round(belt.rect[1] + FENCE_DEPTH + 0.31 + model.depth / 2, 2))
            rect = prop.rect()
            covered = hidden_by(rect, model.height)
            if (
                self._has_room(rect, belt, ELBOW_ROOM / 2)
                and rect[3] <= belt.rect[3] - 1
                and not self._bars_way(rect)
                and not any(overlap(covered, spot) for spot in self._spots)
                and not any(distance_to(covered, *middle(piece.rect())) == 0 for piece in self.pieces)
                and not any(overlap(rect, other.rect(), 2 * ELBOW_ROOM) for other in self.props)
            ):
                self.props.append(prop)
                return True
        return False


def dumps(plan):
    return [Dump(plan, number) for number in range(1, len(plan.data["expedition"]["levels"]) + 1)]
