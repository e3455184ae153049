"""The rubble that bars the prison's streets and rooms, from world/rubble.json. `Piece` serves any level."""

import math
from collections import Counter
from dataclasses import dataclass, field

from files import ContentError, suggest
from scenery import FACING, SOLID_HEIGHT, around, distance_to, middle, point

SOURCE = "world/rubble.json"
# From the middle of a pay spot to its edge.
PAY_SPOT_REACH = 0.6


def template_of(kind):
    return f"templates/Shared/DestructibleObjects/{kind}.json"


def kinds(plan):
    return {rubble["kind"]: rubble for rubble in plan.numbers["rubble"]}


def size_of(plan, kind):
    """Width, height and depth of its box."""
    if kind not in kinds(plan):
        raise ContentError(f"There is no rubble of the kind '{kind}'. {suggest(kind, kinds(plan))}")
    return plan.content.read(template_of(kind))["BoxCollider"]["size"]


@dataclass(eq=False)
class Piece:
    id: str
    bit: int
    kind: str
    size: list
    x: float
    z: float
    turn: float = FACING["S"]
    y: float = 0
    # The pieces that must go before it.
    after: list = field(default_factory=list)

    def put_on(self, lower):
        self.y = lower.y + lower.size[1]
        lower.after.append(self)

    def extents(self):
        """Half the size of its turned box, along the axes of the world."""
        width, height, depth = self.size
        cos, sin = (abs(f(math.radians(self.turn))) for f in (math.cos, math.sin))
        return (
            (width * cos + depth * sin) / 2,
            height / 2,
            (width * sin + depth * cos) / 2,
        )

    def rect(self):
        x, _, z = self.extents()
        return around(self.x, self.z, 2 * x, 2 * z)

    def record(self):
        """A `DestructibleObjectConfig`."""
        return {
            "ID": self.id,
            "TemplateLink": template_of(self.kind),
            "OriginalObjectID": self.kind,
            "Position": point(self.x, self.z, self.y),
            "Rotation": self.turn,
            "ObjectsDestroyedConditionInfo": [piece.bit for piece in self.after],
            "BoundsExtents": [round(half, 3) for half in self.extents()],
            "BitIndex": self.bit,
        }


class Heap:
    """All the rubble of one `clear` step. A street's has a row, which closes it and must go before the rest."""

    def __init__(self, plan, step):
        self._plan, self.step = plan, step
        self.place = plan.rooms.get(step["at"]) or plan.areas[step["at"]]
        self.zone = self.place.get("zone", step["at"])
        self.pieces, self.row = [], []

    def add(self, bit, entry):
        piece = Piece(
            f"{prefix_of(self.step)}_{len(self.pieces) + 1}",
            bit,
            entry["kind"],
            size_of(self._plan, entry["kind"]),
            *entry["at"],
            entry.get("turn", FACING["S"]),
        )
        if entry.get("on top"):
            below = [p for p in self.pieces if [p.x, p.z] == entry["at"]]
            # The hammer reaches no third.
            if len(below) != 1:
                self._refuse(f"must lie on exactly one piece at {entry['at']}")
            piece.put_on(below[0])
        self.pieces.append(piece)
        if entry.get("row"):
            self.row.append(piece)

    def finish(self):
        for piece in self.pieces:
            if piece not in self.row:
                piece.after += self.row
        if bool(self.row) != ("rubble" in self.place):
            self._refuse("must have a row exactly if it closes a street")
        self._keep_clear_of_pay_spots()

        numbers, hammer = kinds(self._plan), self._hammer_by_then()
        held = Counter()
        for piece in self.pieces:
            held.update(numbers[piece.kind]["drops"])
            if (needed := numbers[piece.kind]["hammer"]) > hammer:
                self._refuse(f"has a {piece.kind}, which needs hammer {needed}, but the player has only {hammer}")
        for item, amount in self.step["drops"].items():
            if held[item] < amount:
                self._refuse(f"holds {held[item]} {item}, but the plan wants {amount}")

    def path_blocker(self):
        x0, z0, x1, z1 = rect = self.place["rubble"]
        bounds = {
            "center": point(*middle(rect), SOLID_HEIGHT / 2),
            "size": point(x1 - x0, z1 - z0, SOLID_HEIGHT),
        }
        return {
            "Position": point(*middle(rect)),
            "Obstacles": [{"ObstacleBounds": bounds}],
            "Condition": {
                "$type": "PathBlockerConditionDestructibleObjectsConfig",
                "DestructibleObjectsIds": [piece.id for piece in self.row],
            },
        }

    def _keep_clear_of_pay_spots(self):
        """Else the hammer would ring at the row whenever he pays in the block before it."""
        reach = self._plan.content.read("sections/ToolsContent.base.json")["HammerContent"]["RadiusForDamaging"]
        for room in self._plan.rooms.values():
            if room["kind"] in ("cell", "cleaner") and room.get("opens", math.inf) < self.step["n"]:
                gaps = (distance_to(piece.rect(), *room["spots"]["pay"]) for piece in self.row)
                if round(min(gaps, default=math.inf) - PAY_SPOT_REACH, 2) < reach:
                    self._refuse(f"can be struck from the pay spot of '{room['id']}'")

    def _hammer_by_then(self):
        plan = self._plan
        return max(
            (
                step["stage"]
                for step in plan.order
                if step["kind"] == "build"
                and plan.rooms[step["at"]]["kind"] == "tool"
                and plan.number_of.get(plan.last_segment(step), step["n"]) < self.step["n"]
            ),
            default=0,
        )

    def _refuse(self, what):
        raise ContentError(f"{SOURCE}: The rubble of '{self.step['quest']}' {what}.")


def prefix_of(step):
    """What the ids of a step's pieces begin with. The id of its quest follows from that."""
    return f"Tutorial_{step['quest'].removeprefix('clear_')}_Object"


def heaps(plan):
    found = {step["quest"]: Heap(plan, step) for step in plan.order if step["kind"] == "clear"}
    for bit, entry in enumerate(plan.content.read(SOURCE)["pieces"]):
        if entry["step"] not in found:
            raise ContentError(f"{SOURCE}: '{entry['step']}' is no step that clears. {suggest(entry['step'], found)}")
        found[entry["step"]].add(bit, entry)
    for heap in found.values():
        heap.finish()
    return list(found.values())


def build(zone):
    for heap in zone.grounds.heaps:
        if heap.zone != zone.id:
            continue
        # In a stage that is paid for, it would lock the pay spot.
        if zone.stage_count() > 1:
            raise ContentError(f"{SOURCE}: '{zone.id}' has several stages, and so can't hold rubble.")
        for piece in heap.pieces:
            zone.add_to_stage("DestructibleObjectConfigs", piece.record())
        if heap.row:
            zone.add("PathBlockers", heap.path_blocker())
