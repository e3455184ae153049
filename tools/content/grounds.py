"""Questions that the builders of the prison level ask of the plan."""

import rubble
from furniture import Furniture
from plan import inside, overlap
from scenery import distance_to, enclosing

# Spots where something stands, not somebody.
FURNITURE = ("option", "places", "trash", "drop")


class Grounds:
    def __init__(self, plan):
        self.data = plan.data
        self.areas = plan.areas
        self.rooms = list(plan.rooms.values())
        self.gates = plan.rooms["EntranceGates"]
        self.heaps = rubble.heaps(plan)

        fenced = [
            place["rect"]
            for place in (*self.areas.values(), *self.rooms)
            if place["id"] not in ("Road", "Pavement") and place.get("zone") != "Pavement"
        ]
        # All that lies within the outer fence.
        self.rect = enclosing(fenced)
        self.furniture = Furniture(plan, self)

    def room_at(self, x, z):
        return next(room for room in self.rooms if "doors" in room and inside(room["rect"], (x, z)))

    def spots(self, wanted=lambda name: not name.startswith(FURNITURE)):
        """The spots of all rooms whose names are wanted: unless said, wherever somebody stands."""
        return [
            tuple(point)
            for room in self.rooms
            for name, spot in room["spots"].items()
            if wanted(name)
            for point in (spot if isinstance(spot[0], list) else [spot])
        ]

    def standing_places(self):
        """The spots, and where somebody is rescued or a parcel may lie."""
        points = self.spots() + [room["rescue"] for room in self.rooms if "rescue" in room]
        return points + [*self.data["instant_offers"], *self.data["static_offers"].values()]

    def is_free(self, rect, margin):
        """Whether something may stand there without being in anybody's way."""
        x0, z0, x1, z1 = rect
        grown = [x0 - margin, z0 - margin, x1 + margin, z1 + margin]
        needed = [door for room in self.rooms for door in room.get("doors", [])]
        needed += [area["rubble"] for area in self.areas.values() if "rubble" in area]
        solids = [solid for room in self.rooms for solid in room.get("solid", [])]
        solids += [piece.rect() for heap in self.heaps for piece in heap.pieces]
        solids += self.furniture.solids
        return (
            not any(overlap(grown, part) for part in needed)
            and not any(overlap(rect, solid) for solid in solids)
            and all(distance_to(rect, *point) > margin for point in self.standing_places())
        )
