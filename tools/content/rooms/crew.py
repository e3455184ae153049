"""The stands of the crews."""

from scenery import FACING, middle, point

# How far from a stand its tooltip opens.
REACH = 0.8


def build(zone, stand):
    zone.add("GroupWorkersStands", record(stand))


def record(stand):
    """The crew's `StandTemplate` is put on the action spot, where its quest leads."""
    x0, z0, x1, z1 = stand["rect"]
    return {
        "ID": stand["id"],
        "GroupWorkerId": stand["group"],
        "StandTransform": {"Position": point(*stand["spots"]["action"]), "Rotation": FACING[stand["face"]]},
        "TriggerColliderTransform": {"Position": point(*middle(stand["rect"]))},
        "TriggerColliderCenter": [0, 1, 0],
        "TriggerColliderSize": [x1 - x0 + 2 * REACH, 2, z1 - z0 + 2 * REACH],
    }
