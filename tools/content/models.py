"""What the builders of rooms and dumps need to know of a model."""

import json
import struct
from dataclasses import dataclass

from files import AUTHORED
from scenery import model_file


def _description(model):
    data = (AUTHORED / model).read_bytes()
    # After the header of the file and that of its first chunk comes the description.
    (length,) = struct.unpack_from("<I", data, 12)
    return json.loads(data[20 : 20 + length])


def node_offset(model, name):
    """How far a node lies above the model's origin and in front of it. Zeros if the model has no such node."""
    for node in _description(model)["nodes"]:
        if node.get("name") == name:
            _, up, forward = node.get("translation", (0, 0, 0))
            return up, forward
    return 0, 0


@dataclass(frozen=True)
class Model:
    name: str
    width: float
    height: float
    depth: float
    clips: tuple


def read(name):
    """The size is that of a box about its origin. Nodes count as moved, but not as turned."""
    gltf = _description(model_file(name))

    def corners(index, origin):
        node = gltf["nodes"][index]
        origin = [a + b for a, b in zip(origin, node.get("translation", (0, 0, 0)))]
        for part in gltf["meshes"][node["mesh"]]["primitives"] if "mesh" in node else ():
            bounds = gltf["accessors"][part["attributes"]["POSITION"]]
            yield from ([a + b for a, b in zip(origin, bounds[end])] for end in ("min", "max"))
        for child in node.get("children", ()):
            yield from corners(child, origin)

    points = [corner for root in gltf["scenes"][0]["nodes"] for corner in corners(root, (0, 0, 0))]
    x, y, z = (max(abs(point[axis]) for point in points) for axis in range(3))
    return Model(name, 2 * x, y, 2 * z, tuple(clip["name"] for clip in gltf.get("animations", ())))
