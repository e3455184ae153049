"""Where the rubble and the props of one expedition lie. See docs/expeditions.md."""

import itertools
import math
import random
import statistics
from collections import Counter
from dataclasses import dataclass

import dump_map as signs
import models
from dump_map import FENCE_DEPTH, DumpMap, Reach, joined
from files import ContentError
from rubble import Piece, kinds, size_of
from scenery import FACING, around, distance_to
from walls import CAMERA_PITCH

# Any level may come up for a player who has no better one.
WAY_HAMMER = 3
# What the warden needs beside him to pass.
ELBOW_ROOM = 0.8
# How far a heap spreads at most.
HEAP_RADIUS = 3.5
# Every so many pieces of these kinds lie on another.
STACKED = {"Crate": 3, "ScrapHeap": 4}
# A prop may stand so far beside its sign.
NUDGES = (0, 0), (0, 0.7), (-0.7, 0), (0.7, 0), (0, -0.7)
TRIES = 200
TUTORIAL_THORNS = "Tutorial_Thorns_Object"


def overlap(a, b, gap=0):
    return a[0] < b[2] + gap and b[0] < a[2] + gap and a[1] < b[3] + gap and b[1] < a[3] + gap


def hidden_by(rect, height):
    """The ground that it covers, as the camera sees it."""
    x0, z0, x1, z1 = rect
    return [x0, z0, x1, max(z1, (z0 + z1) / 2 + height / math.tan(math.radians(CAMERA_PITCH)))]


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
        self._sizes = {kind: size_of(plan, kind) for kind in self._kinds}
        level = self._frame["levels"][number - 1]
        self.id, self.theme, self.is_first = level["id"], level["art"], number == 1
        self._random = random.Random(self.id)
        self.pieces, self.props = [], []
        # By the chest that it shuts in.
        self._rows_before = {}

        self._map = DumpMap(level, self._frame["exit"][0])
        self.rect, self.camp_depth, self.fences = self._map.rect, level["camp_depth"], self._map.fences()
        self.gas, self.booster, self.part = (self._map.place(sign) for sign in (signs.GAS, signs.BOOSTER, signs.PART))
        self.walls = [line.rect(FENCE_DEPTH) for line in joined(self.fences)]
        self._spots = [around(*spot, 3.6, 3) for spot in (self.gas, self.booster, self.part)]
        self._gates = []
        if self.is_first:
            goods = next(step for step in plan.order if step["kind"] == "expedition")["drops"]
        else:
            goods = plan.numbers["expeditions"]["levels"][number - 2]

        self._grow_thorns()
        hard_rows = self._lay_hard_rows()
        chests = [self._add("Chest", *place) for place in self._map.places(signs.CHEST)]
        stock = self._stock_for(goods)
        self._close_gates(stock)
        self._set_up_props()
        self._pile_up(stock)
        self._lock(chests, hard_rows)
        self._check()

    def haul(self, hammer):
        """All the goods that this hammer and the flame get out of it."""
        goods = Counter()
        for piece in self.pieces:
            if self._can_break(piece, hammer):
                goods.update(self._kinds[piece.kind]["drops"])
        return goods

    def seconds(self, hammer):
        """To get that haul and walk home. The time between two pieces is what the test player takes."""
        tool, between = self._plan.numbers["hammer"], self._plan.numbers["expeditions"]["seconds_a_piece"]
        damage_a_second = tool["damage"][hammer] * statistics.mean(tool["multipliers"]) / tool["hit_seconds"]
        broken = [piece.kind for piece in self.pieces if self._can_break(piece, hammer)]
        health = sum(self._kinds[kind]["health"] for kind in broken if not self._burns(kind))
        return len(broken) * between + health / damage_a_second

    def theme_props(self):
        """The largest first."""
        files = self._plan.content.list(f"models/wild/{self.theme}_")
        names = [file.removeprefix("models/").removesuffix(".glb") for file in files]
        found = [models.read(n) for n in names if "_ground" not in n and "_border" not in n]
        return sorted(found, key=lambda model: -model.width * model.height)

    def is_bare(self, rect):
        """Nothing that the player must make out lies on this ground."""
        return rect[1] > self.camp_depth and not any(overlap(rect, spot) for spot in self._spots)

    def _can_break(self, piece, hammer):
        needed = (piece, *piece.after, *self._rows_before.get(piece, ()))
        return all(self._kinds[each.kind]["hammer"] <= hammer for each in needed)

    def _burns(self, kind):
        return self._kinds[kind].get("burns", False)

    def _heap_sign(self, kind):
        if self._burns(kind):
            return signs.THICKET
        return signs.SOFT_HEAP if self._kinds[kind]["hammer"] <= WAY_HAMMER else signs.HARD_HEAP

    def _between(self, low, high):
        return low + (high - low) * self._random.random()

    def _pick(self, things):
        return things[int(self._random.random() * len(things))]

    def _add(self, kind, x, z, turn=FACING["S"], name=None):
        bit = len(self.pieces)
        self.pieces.append(Piece(f"{name or f'{self.id}_{kind}'}_{bit}", bit, kind, self._sizes[kind], x, z, turn))
        return self.pieces[-1]

    # What the map draws

    def _grow_thorns(self):
        for link in self._map.thorns():
            self._add("Thorns", link.x, link.z, link.turn() - self._pick((0, 180)))
        for gate in self._map.rows(signs.LESSON_GATE):
            for along, across in itertools.product((-1, 1), (0, 1)):
                self._add("Thorns", *gate.at(along, across), name=TUTORIAL_THORNS)

    def _lay_hard_rows(self):
        return [
            self._lay_row(row, lambda room: kind)
            for sign, kind in signs.HARD_ROWS.items()
            for row in self._map.rows(sign)
        ]

    def _close_gates(self, stock):
        for gate in self._map.rows(signs.SOFT_GATE):
            self._lay_row(gate, lambda room: self._take_soft(stock, room))
            self._gates.append(gate.rect(2 + 2 * ELBOW_ROOM))

    def _lay_row(self, row, next_kind):
        pieces, room = [], row.length
        while room > 0:
            kind = next_kind(room)
            width = round(self._sizes[kind][0])
            pieces.append(self._add(kind, *row.at(row.length / 2 - room + width / 2), row.turn()))
            room -= width
        return pieces

    def _take_soft(self, stock, room):
        """Out of the stock, if that has anything for a gate."""
        fitting = [
            kind for kind in stock if self._heap_sign(kind) == signs.SOFT_HEAP and round(self._sizes[kind][0]) <= room
        ]
        if not fitting:
            return "Crate"
        stock.remove(kind := self._pick(fitting))
        return kind

    def _set_up_props(self):
        """The roomiest places get the largest. None comes twice while another would fit."""
        waiting = self._map.places(signs.PROP)
        for model in self.theme_props() * 2:
            for (x, z), (dx, dz) in itertools.product(waiting, NUDGES):
                if self._suits(prop := Prop(model, x + dx, z + dz)):
                    self.props.append(prop)
                    waiting.remove((x, z))
                    break
        if waiting:
            self._map.refuse(f"has no room for a prop at {waiting[0]}")

    def _suits(self, prop):
        covered = hidden_by(prop.rect(), prop.model.height)
        return self._has_room(prop.rect(), 0.1) and not any(
            overlap(covered, rect)
            for rect in (*self._spots, *(piece.rect() for piece in self.pieces if piece.kind == "Chest"))
        )

    # What the numbers ask for

    def _stock_for(self, goods):
        """Kinds of pieces that hold at least these goods, beside what lies there already."""
        stock = []
        for item, amount in goods.items():
            holders = [kind for kind, numbers in self._kinds.items() if list(numbers["drops"]) == [item]]
            if not holders:
                raise ContentError(f"world/numbers.json: {self.id} is to hold {item}, but no rubble drops only that.")
            amount -= self.haul(min(self._kinds[kind]["hammer"] for kind in holders))[item]
            while amount > 0:
                stock.append(self._pick(holders))
                amount -= self._kinds[stock[-1]]["drops"][item]
        return stock

    def _pile_up(self, stock):
        """The heaps of a sign share its kinds evenly, and like lies with like."""
        for sign in (signs.HARD_HEAP, signs.THICKET, signs.SOFT_HEAP):
            share = sorted((kind for kind in stock if self._heap_sign(kind) == sign), key=self._largest_first)
            heaps = sorted(self._map.places(sign), key=lambda _: self._random.random())
            for index, kind in enumerate(share):
                own = index * len(heaps) // len(share)
                if not any(self._try_heap(kind, heap, index) for heap in heaps[own:] + heaps[:own]):
                    raise ContentError(f"world/numbers.json: {self.id} has no room at a '{sign}' for another {kind}.")

    def _largest_first(self, kind):
        return -math.prod(self._sizes[kind][::2]), kind

    def _try_heap(self, kind, heap, index):
        if kind in STACKED and index % STACKED[kind] == 0 and self._try_on_top(kind, heap):
            return True
        for attempt in range(TRIES):
            radius, angle = HEAP_RADIUS * attempt / TRIES, self._between(0, math.tau)
            x, z = round(heap[0] + radius * math.cos(angle), 1), round(heap[1] + radius * math.sin(angle), 1)
            piece = Piece("", 0, kind, self._sizes[kind], x, z, round(self._between(165, 195)))
            if self._has_room(piece.rect(), 0.05) and not self._is_parted(heap, (x, z)):
                self._add(kind, x, z, piece.turn)
                return True
        return False

    def _try_on_top(self, kind, heap):
        lower = self.pieces[-1]
        if lower.kind != kind or lower.y > 0 or math.dist((lower.x, lower.z), heap) > HEAP_RADIUS:
            return False
        self._add(kind, lower.x, lower.z, lower.turn + self._pick((-22, 22))).put_on(lower)
        return True

    def _is_parted(self, a, b):
        between = [min(a[0], b[0]), min(a[1], b[1]), max(a[0], b[0]), max(a[1], b[1])]
        return any(overlap(between, rect) for rect in (*self.walls, *self._gates))

    def _has_room(self, rect, gap):
        x0, _, x1, z1 = self.rect
        return (
            x0 <= rect[0]
            and rect[2] <= x1
            and rect[3] <= z1
            and self.is_bare(rect)
            and not any(overlap(rect, other, gap) for other in (*self.walls, *self._gates))
            and not any(overlap(rect, hidden_by(prop.rect(), prop.model.height / 2), gap) for prop in self.props)
            and not any(overlap(rect, piece.rect(), gap) for piece in self.pieces if self._is_near(piece, rect))
        )

    @staticmethod
    def _is_near(piece, rect):
        return rect[0] - 3 < piece.x < rect[2] + 3 and rect[1] - 3 < piece.z < rect[3] + 3

    # The way

    def _reach(self, is_in_the_way):
        obstacles = [*self.walls, *(prop.rect() for prop in self.props)]
        obstacles += [piece.rect() for piece in self.pieces if is_in_the_way(piece)]
        return Reach(self.rect, self._frame["start"], obstacles)

    def _is_too_hard(self, piece):
        return not self._can_break(piece, WAY_HAMMER)

    def _lock(self, chests, hard_rows):
        """Notes which chests harder rubble shuts in. Who has got past one piece of it may break the chest."""
        reach = self._reach(self._is_too_hard)
        hammer = self._plan.content.read("sections/ToolsContent.base.json")["HammerContent"]["RadiusForDamaging"]
        for chest in chests:
            if hard_rows and not reach.touches(chest.rect()):
                row = min(hard_rows, key=lambda row: math.dist((row[0].x, row[0].z), (chest.x, chest.z)))
                if any(overlap(piece.rect(), chest.rect(), hammer) for piece in row):
                    self._map.refuse(f"has a chest at {chest.x, chest.z} that can be struck over the rubble before it")
                self._rows_before[chest] = row

    def _check(self):
        without_flame = self._reach(lambda piece: self._is_too_hard(piece) or self._burns(piece.kind))
        for name, spot in (("gas station", self.gas), ("booster", self.booster)):
            if not without_flame.touches(around(*spot, 1, 1)):
                self._map.refuse(f"does not let hammer {WAY_HAMMER} get to the {name} without gas")

        reach = self._reach(self._is_too_hard)
        goals = [("part", around(*self.part, 1, 1))]
        goals += [(piece.id, piece.rect()) for piece in self.pieces if not self._is_too_hard(piece)]
        for name, rect in goals:
            if not reach.touches(rect):
                self._map.refuse(f"does not let hammer {WAY_HAMMER} get to the {name} at {rect}")

        flame = self._plan.content.read("sections/ToolsContent.base.json")["FlamethrowerContent"]
        for thorn in (piece for piece in self.pieces if self._burns(piece.kind)):
            if math.dist((thorn.x, thorn.z), self.booster) <= flame["Booster"]["ThornsCheckRadius"]:
                self._map.refuse("has thorns so near the booster's stand that it would not come out")
            if distance_to(thorn.rect(), *self.gas) < flame["RadiusForFiring"]:
                self._map.refuse("has thorns so near the gas station that he would burn as he fills")


def dumps(plan):
    return [Dump(plan, number) for number in range(1, len(plan.data["expedition"]["levels"]) + 1)]
