"""The parts that the records of many rooms have."""

from scenery import FACING, middle, point

TOOLTIP_ZONE = "templates/Shared/Templates/TooltipInteractionZone.json"


def link(name):
    return f"templates/Prison/Templates/Level/{name}.json"


def placed(name, spot, turn=0):
    return {"Position": point(*spot), "Rotation": turn, "TemplateLink": link(name)}


def drop_template(plan, item):
    return plan.content.read(f"templates/Shared/Templates/Drops/{item}.json")


def pay_spot(room):
    return {"Position": point(*room["spots"]["pay"])}


def stages(spot, *members):
    return [{"Position": point(*spot), **stage} for stage in members]


def tooltip_zone(spot, radius):
    return {"Position": point(*spot), "Radius": radius, "Template": TOOLTIP_ZONE}


def zone_around(room, radius):
    """For a building that arrows point at: from whichever side the warden comes, he ends in it.

    Its own position is the pay spot, where he can stand."""
    (x, z), spot = middle(room["solid"][0]), room["spots"]["pay"]
    return tooltip_zone(spot, radius) | {"Center": point(x - spot[0], z - spot[1])}


def building_effect(scale, wide=False):
    name = "Level1StreetKeyObjectsBuildigProcessStage" + ("_ParkingHub" if wide else "")
    return {"VfxTemplate": f"templates/Shared/VFX/{name}.json", "Scale": scale}


def action_point(id, kind, spot, **rules):
    return {"ID": id, "ActionPointType": kind, **placed("ActionPoint", spot), **rules}


def rescuable_worker(id, rescue_spot, start, work, work_turn):
    """The id is his type and a number: "Nurse_1"."""
    return {
        "ID": id,
        "WorkerType": id.rpartition("_")[0],
        "StartPosition": point(*start),
        "StartRotation": FACING["S"],
        "WorkPosition": point(*work),
        "WorkRotation": work_turn,
        "ActionPoint": action_point(f"{id}_ActionPoint", "RescueWorker", rescue_spot),
    }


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
    return {
        "ID": id,
        "QueueType": kind,
        **placed("Queue", spots[0], turn),
        "QueuePositions": positions,
    }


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


def money_stack(id, x, z):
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
