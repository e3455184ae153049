"""The records of the prison's rooms, from their entries in the plan."""

from scenery import FACING, middle, point

BED_LOOKS = 3
OPTIONS_PER_STAGE = 3
# At full size it would hide the cell behind it.
TELEVISION_SCALE = 0.7
# Above the head of the prisoner and the chart behind him.
PHOTO_INDICATOR_HEIGHT = 2.5

# Across a cell from its middle: a bed's middle, and the lamp on the wall above it.
BED_DEPTH = 1.37
LAMP_DEPTH = 1.7
# The other way: on the street, clear of the door.
SIGN_DEPTH = 2.45


def link(name):
    return f"templates/Prison/Templates/Level/{name}.json"


def placed(name, spot, turn=0):
    return {"Position": point(*spot), "Rotation": turn, "TemplateLink": link(name)}


def pay_spot(room):
    return {"Position": point(*room["spots"]["pay"])}


def stages(spot, *members):
    return [{"Position": point(*spot), **stage} for stage in members]


def action_point(id, kind, spot, **rules):
    return {"ID": id, "ActionPointType": kind, **placed("ActionPoint", spot), **rules}


def queue(id, kind, spots, turn, marker):
    """`spots` begin at the front."""
    ids = ["", *(f"{id}_Position_{number}" for number in range(1, len(spots) + 1)), ""]
    positions = [
        {
            "ID": ids[index + 1],
            "NextPosID": ids[index],
            "PreviousPosID": ids[index + 2],
            "NumberInQueue": index,
            **placed(marker, spot, turn),
        }
        for index, spot in enumerate(spots)
    ]
    return {"ID": id, "QueueType": kind, **placed("Queue", spots[0], turn), "QueuePositions": positions}


def usual_view(room):
    """The camera keeps its view in every room."""
    x0, z0, x1, z1 = room["rect"]
    return {
        "ID": f"{room['id']}_CameraView",
        "Position": point(*middle(room["rect"])),
        "CameraViewType": "Top",
        "ColliderCenter": [0, 1, 0],
        "ColliderSize": [x1 - x0, 2, z1 - z0],
    }


def registration_room(room, desks):
    id, centre = room["id"], middle(room["rect"])
    return {
        "ID": id,
        **placed("RegistrationRoom", centre),
        "RegistrationRoomStageConfig": stages(
            centre, {"RegistrationPlaceConfigs": list(map(_desk, desks, room["solid"]))}
        ),
        "StackOfMoneyConfig": _money_stack(room["stack"], *room["spots"]["pile"]),
        "CameraViewChanger": usual_view(room),
        "QueueConfigs": [queue(f"{id}_Queue_1", "Registration", room["spots"]["queue"], FACING["N"], "QueueMark")],
    }


def _money_stack(id, x, z):
    return {
        "ID": id,
        **placed("StackOfMoney", (x, z)),
        "FirstMoneyPosition": point(x - 0.33, z - 0.42),
        "ItemsScale": 1.5,
        "AnimationType": "Arch",
        "Rows": 3,
        "Cols": 2,
        "MaxCountOfMoney": 72,
        "DistanceBtwFlor": 0.005,
        "DistanceBtwRows": 0.04,
        "DistanceBtwCols": 0.04,
    }


def _desk(desk, solid):
    id, spots, table = desk["id"], desk["spots"], middle(solid)

    def equipment(stage, look):
        camera_id = f"{id}_PhotoCamera_{stage}"
        indicator = {
            "ID": f"{camera_id}_Indicator",
            **placed("PhotoIndicator", (*spots["prisoner"], PHOTO_INDICATOR_HEIGHT)),
        }
        camera = {
            "ID": camera_id,
            "Position": point(*table),
            "Rotation": FACING["N"],
            "PrisonerInteractionPosition": point(*spots["prisoner"]),
            "PhotoCameraIndicatorPosition": point(*table, 2),
            "PhotoCameraTemplateLink": link(f"PhotoCamera{look}"),
            "PhotoFlashTemplateLink": link("PhotoFlash"),
            "ActionPointConfig": action_point(
                f"{camera_id}_ActionPoint",
                "Registration",
                spots["action"],
                IsNeedToIndicator=True,
                ActionPointIndicatorConfig=indicator,
            ),
        }
        corner = {"ID": f"{id}_Decor_{stage}", **placed(f"PhotoCorner{look}", spots["prisoner"], FACING["S"])}
        return {"PhotoCameras": [camera], "Decors": [corner]}

    clerk = {
        "CreateRegistrator": True,
        "RegistratorPosition": point(*spots["action"]),
        "RegistratorRotation": FACING["N"],
    }
    return {
        "ID": id,
        "Position": point(*table),
        "CurrencyReceiverPlace": pay_spot(desk),
        "StageConfigs": stages(
            table,
            {"DisposeOnUpgrade": True},
            {**equipment(1, ""), "DisposeOnUpgrade": True},
            {**equipment(2, "_2"), **clerk},
        ),
    }


def cleaner_station(station):
    has_a_room = "doors" in station
    return {
        "ID": station["id"],
        **placed("CleanerRoom" if has_a_room else "CleanerStation", middle(station["rect"])),
        "StagesConfigs": stages(station["spots"]["rest"], {"DisposeOnUpgrade": True}, {"CreateCleaner": True}, {}),
        "CurrencyReceiverPlace": pay_spot(station),
    }


def cell(room, block_number):
    """Cells on the two sides of a block are mirror images: in both, heads and the television are north, the washroom is south."""
    id, spots = room["id"], room["spots"]
    centre = x, z = middle(room["rect"])
    inward = -1 if room["face"] == "E" else 1

    def south_to_north(*names):
        return sorted((spots[name] for name in names), key=lambda spot: spot[1])

    def bed(number):
        bed_id = f"{id}_CellPlace_{number}"
        beside, dirt = south_to_north("bed1", "bed2")[number - 1], south_to_north("dirt1", "dirt2")[number - 1]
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
                        f"{bed_id}_CleaningPoint_1_ActionPoint", "Cleaning", dirt, KeepProgressOnExit=True
                    ),
                }
            ],
            "LampIndicators": [
                {"ID": f"{bed_id}_Lamp_1", **placed("BedLamp", (x + inward * LAMP_DEPTH, bed_z - 0.6), FACING["S"])}
            ],
        }

    def choice(stage, spot, turn, scale=1):
        options = [{"ID": f"{id}_Stage{stage}_Option_{number}"} for number in range(1, OPTIONS_PER_STAGE + 1)]
        return {
            "OptionConfigs": options,
            "OptionObjectTransform": {"Position": point(*spot), "Rotation": turn, "Scale": scale},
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
            {"CellPlaces": [bed(2)], "NestedItems": decor(rug, (x - inward * 0.2, z), FACING["E"])},
            choice(3, washroom, FACING["S"] + inward * -90),
            choice(4, table, FACING["S"]),
            choice(5, (x, z + abs(spots["option5"][1] - z)), FACING["S"], TELEVISION_SCALE),
        ),
        "Queues": [queue(f"{id}_Queue_1", "Exit", [spots["exit"]], FACING[room["face"]], "QueuePosition")],
        "CurrencyReceiverPlace": pay_spot(room),
        "CameraViewChanger": usual_view(room),
        "CleaningSignConfig": placed("CleaningSign", (x - inward * SIGN_DEPTH, z - 1.4), FACING["S"]),
    }


def gates(room):
    x0, _, x1, z = room["rect"]
    spot = (x0 + x1) / 2, z
    return {
        "ID": room["id"],
        **placed("Gates", spot, FACING["S"]),
        "Stages": stages(spot, {"DisposeOnUpgrade": True}, {}),
        "InteractionTooltipZone": {"Position": point(spot[0], z + 1.5), "Radius": 2,
                                   "Template": "templates/Shared/Templates/TooltipInteractionZone.json"},
    }


def bus_stop(room):
    spot = middle(room["solid"][0])
    return {
        "ID": room["id"],
        **placed("BusStop", spot, FACING["S"]),
        "CurrencyReceiverPlace": pay_spot(room),
        "Stages": stages(spot, {"DisposeOnUpgrade": True}, {}),
    }


def expedition_car(room):
    """NOT BUILT YET: only its place, which is the way to every other level."""
    return {"ID": room["id"], "Position": point(*middle(room["solid"][0])), "TemplateLink": ""}
