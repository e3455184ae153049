"""What the builders of rooms need to know of a model."""

import json
import struct

from files import AUTHORED


def node_offset(model, name):
    """How far a node lies above the model's origin and in front of it. Zeros if the model has no such node."""
    data = (AUTHORED / model).read_bytes()
    # After the header of the file and that of its first chunk comes the description.
    (length,) = struct.unpack_from("<I", data, 12)
    for node in json.loads(data[20 : 20 + length])["nodes"]:
        if node.get("name") == name:
            _, up, forward = node.get("translation", (0, 0, 0))
            return up, forward
    return 0, 0
