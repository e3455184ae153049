"""What furnishes the prison's rooms and yards and does nothing, from world/furniture.json."""

import math

import models
from files import ContentError, suggest
from plan import TOUCHED, overlap
from scenery import FACING, TALL, around, distance_to, model_file
from walls import CAMERA_PITCH

SOURCE = "world/furniture.json"
# What is lower lies on the floor, and is walked over.
FLAT = 0.1
# Between a piece and a spot or a door, for the one who stands there.
ELBOW_ROOM = 0.45
POLE_WIDTH = 0.15


class Piece:
    def __init__(self, plan, entry):
        file = model_file(entry["model"])
        if not plan.content.exists(file):
            raise ContentError(f"{SOURCE}: There is no '{file}'. {suggest(file, plan.content.list('models/'))}")
        self.model = models.read(entry["model"])
        self.x, self.z = entry["at"]
        self.turn = FACING[entry.get("face", "S")]
        self.scale = entry.get("scale", 1)
        self.height = self.model.height * self.scale
        size = entry.get("foot", (self.model.width * self.scale, self.model.depth * self.scale))
        is_solid = size and self.height > FLAT
        self.solid = around(self.x, self.z, *(size[::-1] if self.turn % 180 else size)) if is_solid else None
        self.poles = [
            around(self.x + east, self.z + north, POLE_WIDTH, POLE_WIDTH) for east, north in entry.get("poles", ())
        ]

    def put(self, scenery):
        clip = "Work" if "Work" in self.model.clips else None
        fades = self.height > TALL and self.solid is not None
        if clip or fades:
            scenery.put_alone(self.model.name, self.x, self.z, self.turn, self.scale, clip, fades)
        else:
            scenery.put(self.model.name, self.x, self.z, self.turn, self.scale)
        if self.solid:
            scenery.block(self.solid)
        for pole in self.poles:
            scenery.block(pole)

    def hides(self, x, z):
        x0, _, x1, z1 = self.solid
        return x0 < x < x1 and 0 < z - z1 < self.height / math.tan(math.radians(CAMERA_PITCH))

    def refuse(self, what):
        raise ContentError(f"{SOURCE}: '{self.model.name}' at [{self.x}, {self.z}] {what}.")


class Furniture:
    def __init__(self, plan, grounds):
        data = plan.content.read(SOURCE)
        self._standing = [Piece(plan, entry) for entries in data["standing"].values() for entry in entries]
        self._brought = {id: [Piece(plan, entry) for entry in entries] for id, entries in data["brought"].items()}
        self._unclaimed = set(self._brought)

        pieces = [piece for group in (self._standing, *self._brought.values()) for piece in group if piece.solid]
        self.solids = [piece.solid for piece in pieces]
        for piece in pieces:
            self._check(piece, grounds)

    def put_standing(self, scenery):
        """What is there from the start."""
        for piece in self._standing:
            piece.put(scenery)

    def put_brought_by(self, id, scenery):
        """What comes when that is built. Returns the scenery."""
        self._unclaimed.discard(id)
        for piece in self._brought.get(id, ()):
            piece.put(scenery)
        return scenery

    def check_all_is_placed(self):
        if self._unclaimed:
            raise ContentError(f"{SOURCE}: '{min(self._unclaimed)}' is nothing that can bring furniture.")

    def _check(self, piece, grounds):
        for spot in grounds.standing_places():
            if distance_to(piece.solid, *spot) < ELBOW_ROOM:
                piece.refuse(f"leaves no room to stand at {list(spot)}")
        for spot in grounds.spots(lambda name: name in TOUCHED + ("pile",)):
            if piece.hides(*spot):
                piece.refuse(f"hides the spot {list(spot)}")

        x0, z0, x1, z1 = piece.solid
        grown = [x0 - ELBOW_ROOM, z0 - ELBOW_ROOM, x1 + ELBOW_ROOM, z1 + ELBOW_ROOM]
        taken = [solid for solid in self.solids if solid is not piece.solid]
        taken += [solid for room in grounds.rooms for solid in room.get("solid", [])]
        # By the time that something is built, the rubble on its ground is gone.
        if piece in self._standing:
            taken += [rubble.rect() for heap in grounds.heaps for rubble in heap.pieces]
        if any(overlap(grown, door) for room in grounds.rooms for door in room.get("doors", [])):
            piece.refuse("stands in a door")
        if any(overlap(piece.solid, rect) for rect in taken):
            piece.refuse("stands in something else")
