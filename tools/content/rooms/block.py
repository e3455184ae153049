"""A block and its cells."""

from rooms.furnishing import S
from rooms.records import action_point, pay_spot, placed, queue, stages, usual_view
from scenery import FACING, Scenery, around, middle, point

BED_LOOKS = 3
OPTIONS_PER_STAGE = 3
# At full size it would hide the cell behind it.
TELEVISION_SCALE = 0.7
# Across a cell from its middle: a bed's middle, and the lamp beside its pillow.
BED_DEPTH = 1.37
LAMP_DEPTH = 0.7
# The other way: just inside the door, where its badge lies over no spot of the street.
SIGN_DEPTH = 1.45
# From the entrance of a block to its lanterns, which keep some room from every spot and door.
LANTERN_SPREAD = 5.3
LANTERN_DEPTH = 3.55
LANTERN_ROOM = 0.7
# Of the ground north of it.
LANTERN_HIDES = 0.8


def build(zone, block):
    if "pay" in block["spots"]:
        zone.begin_closed(_closed(block), pay_spot(block))
    zone.furnish_last_stage(_open(zone, block))
    for room in zone.rooms_of_kind("cell"):
        zone.add("Cells", _cell(room, ord(block["name"]) - ord("A") + 1))


def _closed(block):
    """A building site, shut at both ends."""
    scenery = Scenery()
    x, z = middle(block["rect"])
    for door in block["doors"]:
        door_x, door_z = middle(door)
        inward = 0.3 if door_z < z else -0.3
        for dx in (-0.9, 0.9):
            scenery.put_solid("stations/site_barrier", door_x + dx, door_z + inward, (2, 0.5), wall=True)
    scenery.put("stations/site_planks", x - 0.7, z - 1.4, 100)
    scenery.put("stations/site_cement", x + 0.7, z + 0.6, S)
    scenery.put("stations/site_cone", x + 1, z - 2.2)
    scenery.put("stations/site_cone", x - 0.9, z + 2)
    return scenery


def _open(zone, block):
    """Its letter lies on the street before it, and lanterns stand across that. Any earlier they would show in the fog."""
    scenery = Scenery()
    x, z = middle(block["doors"][0])
    scenery.put(f"rooms/block_sign_{block['name'].lower()}", x, z - 1.3, S)
    for dx in (-LANTERN_SPREAD, LANTERN_SPREAD):
        foot = x + dx, z - LANTERN_DEPTH
        covered = around(foot[0], foot[1] + LANTERN_HIDES / 2, 0.4, 0.4 + LANTERN_HIDES)
        # On the inner side stands that of its neighbour.
        if x * dx >= 0 and zone.grounds.is_free(covered, LANTERN_ROOM):
            scenery.put_solid("rooms/lantern", *foot, (0.4, 0.4))
    return scenery


def _cell(room, block_number):
    """Cells on the two sides of a block are mirror images: in both, heads and the television are north, the washroom is south."""
    id, spots = room["id"], room["spots"]
    centre = x, z = middle(room["rect"])
    inward = -1 if room["face"] == "E" else 1

    def south_to_north(*names):
        return sorted((spots[name] for name in names), key=lambda spot: spot[1])

    def bed(number):
        bed_id = f"{id}_CellPlace_{number}"
        beside, dirt = (
            south_to_north("bed1", "bed2")[number - 1],
            south_to_north("dirt1", "dirt2")[number - 1],
        )
        look = 1 + (block_number - 1) * BED_LOOKS // 11
        bed_z = z + (beside[1] - z) * 0.92
        return {
            "ID": bed_id,
            **placed(f"Bed_{number}_{look}", (x + inward * BED_DEPTH, bed_z), FACING["S"]),
            "PrisonerInteractionPosition": point(*beside),
            "PrisonerInteractionRotation": FACING["S"],
            "CleaningPoints": [
                {
                    "ID": f"{bed_id}_CleaningPoint_1",
                    **placed("Dirt", dirt, 130 * number),
                    "InteractionPosition": point(*dirt),
                    "ActionPointConfig": action_point(
                        f"{bed_id}_CleaningPoint_1_ActionPoint",
                        "Cleaning",
                        dirt,
                        KeepProgressOnExit=True,
                    ),
                }
            ],
            "LampIndicators": [
                {
                    "ID": f"{bed_id}_Lamp_1",
                    **placed("BedLamp", (x + inward * LAMP_DEPTH, bed_z + 0.65), FACING["S"]),
                }
            ],
        }

    def choice(stage, spot, turn, scale=1):
        options = [{"ID": f"{id}_Stage{stage}_Option_{number}"} for number in range(1, OPTIONS_PER_STAGE + 1)]
        return {
            "OptionConfigs": options,
            "OptionObjectTransform": {
                "Position": point(*spot),
                "Rotation": turn,
                "Scale": scale,
            },
        }

    def decor(name, spot, turn):
        return [{"ID": f"{id}_{name}", **placed(name, spot, turn)}]

    washroom, table = south_to_north("option3", "option4")
    rug = ("CellRug_1", "CellRug_2", "CellRug_3")[(block_number + int(id[-1])) % 3]
    return {
        "ID": id,
        **placed("Cell", centre, FACING[room["face"]] - FACING["S"]),
        "CellStages": stages(
            centre,
            {"DisposeOnUpgrade": True},
            {"CellPlaces": [bed(1)]},
            {
                "CellPlaces": [bed(2)],
                "NestedItems": decor(rug, (x - inward * 0.2, z), FACING["E"]),
            },
            choice(3, washroom, FACING["S"] + inward * -90),
            choice(4, table, FACING["S"]),
            choice(5, (x, z + abs(spots["option5"][1] - z)), FACING["S"], TELEVISION_SCALE),
        ),
        "Queues": [
            queue(
                f"{id}_Queue_1",
                "Exit",
                [spots["exit"]],
                FACING[room["face"]],
                "QueuePosition",
            )
        ],
        "CurrencyReceiverPlace": pay_spot(room),
        "CameraViewChanger": usual_view(room),
        "CleaningSignConfig": placed("CleaningSign", (x - inward * SIGN_DEPTH, z - 0.55), FACING["S"]),
    }
