"""Shower, canteen, gym and first aid."""

from models import node_offset
from rooms.furnishing import S, hang_sign, holds_rubble, shut_doors
from rooms.records import (
    money_stack,
    pay_spot,
    placed,
    queue,
    rescuable_worker,
    stages,
    usual_view,
)
from rooms.shelves import GOODS, needs_room_shelf, receiver
from scenery import FACING, Scenery, middle, point
from zone import SURROUNDINGS, add_template

# The sign of each kind of room, and its places in turn: their template, and their `NeedsPlaceType`.
NEEDS = {
    "ShowerRoom": ("shower", [("Shower", "Default")]),
    "Canteen": ("canteen", [("CanteenSeat", "Default")]),
    "Gym": ("gym", [(kind, kind) for kind in ("Bench", "Boards", "Hoop", "Bar")]),
    "FirstAidStation": ("aid", [("AidChair", "Default")]),
}
FIRST_PLACES = 3
BUILDING_EFFECT = "templates/Shared/VFX/Level1StreetKeyObjectsBuildigProcessStage.json"


def build(zone, room):
    hang_sign(zone, room, NEEDS[room["need"]][0])
    zone.add("NeedsRooms", _record(zone, room))


def _record(zone, room):
    id, centre, spots = room["id"], middle(room["rect"]), room["spots"]
    room_stages = _stages(zone, room)
    record = {
        "ID": id,
        "Position": point(*centre),
        "TemplateLink": _template(zone, room, len(room_stages)),
        "NeedsRoomType": room["need"],
        "NeedsRoomStageConfigs": room_stages,
        "CurrencyReceiverPlace": pay_spot(room),
        "CameraViewChanger": usual_view(room),
        "StackOfMoneyConfig": money_stack(room["stack"], *spots["pile"]),
    }
    if _steps_at(zone, room, "build"):
        record["BuildingProcessVfx"] = {"VfxTemplate": BUILDING_EFFECT, "Scale": 1.4}
        record["InteractionTooltipZone"] = {
            "Position": point(*spots["pay"]),
            "Radius": 2,
            "Template": "templates/Shared/Templates/TooltipInteractionZone.json",
        }
    for step in _steps_at(zone, room, "rescue"):
        record["RescuableWorker"] = rescuable_worker(
            step["quest"].removeprefix("save_"),
            room["rescue"],
            spots["wait"],
            spots["work"],
            FACING["W"],
        )
    return record


def _steps_at(zone, room, kind):
    return [step for step in zone.plan.order if step["kind"] == kind and step["at"] == room["id"]]


def _stages(zone, room):
    """All but the first stay: a stage that goes does not count when prisoners ask how long the queue is."""
    spots = room["spots"]
    places = [_place(zone, room, *each) for each in enumerate(spots["places"])]

    def line_up(number, name):
        id = f"{room['id']}_Queue_{number}"
        return [queue(id, "NeedsRoom", spots[name], FACING["N"], "QueueMark")]

    members = [
        {"DisposeOnUpgrade": True},
        {
            "Places": places[:FIRST_PLACES],
            "Queues": line_up(1, "queue"),
            "Shelves": [needs_room_shelf(zone, room)],
        },
    ]
    if "queue2" in spots:
        members.append({"Places": places[FIRST_PLACES:], "Queues": line_up(2, "queue2")})
    return stages(middle(room["rect"]), *members)


def _place(zone, room, index, spot):
    """All look south, at the camera."""
    kinds = NEEDS[room["need"]][1]
    name, kind = kinds[index % len(kinds)]
    id, (x, z) = f"{room['id']}_Place_{index + 1}", spot
    record = placed(f"NeedsPlaces/{name}", spot, S)
    up, forward = node_offset(_model_of(zone, record["TemplateLink"]), "person")
    return {
        "ID": id,
        "NeedsPlaceType": kind,
        **record,
        "PrisonerPosition": point(x, z - forward, up),
        "PrisonerRotation": S,
        "ItemReceiverConfig": receiver(id, (x, z - forward), ["Prisoner"], GOODS[room["need"]]),
    }


def _model_of(zone, template):
    return zone.plan.content.read(template)["children"]["Model"]["ModelView"]["model"]


def _leave_building_stock(zone, room, scenery):
    """Behind its shut doors, a room that is yet to be built shows what it will be made of."""
    if holds_rubble(zone, room):
        return
    x0, z0, x1, z1 = room["rect"]
    scenery.put("stations/site_scaffold", x0 + 1.7, z1 - 1, S)
    scenery.put("stations/site_planks", x1 - 1.5, z1 - 2, 160)
    scenery.put("stations/site_cement", x1 - 1.4, z0 + 2.6, S)
    scenery.put("stations/site_planks", x0 + 1.2, z0 + 3, 100)
    scenery.put("stations/site_cone", x0 + 2.4, z1 - 3)


def _template(zone, room, stage_count):
    x0, z0, x1, z1 = room["rect"]
    site = Scenery()
    shut_doors(zone, room, "rooms/room_door", site)
    _leave_building_stock(zone, room, site)

    stage_views = {f"Stage{index}": {} for index in range(stage_count)}
    stage_views["Stage0"] = {
        "NeedsRoomStageView": {},
        "children": {
            "Site": site.as_object(middle(room["rect"])),
            "BuildingVfxSpawnPoint": {"position": [0, 0, -1]},
        },
    }
    stage_views["Stage1"] = {"children": {"Furniture": zone.furniture_of(room["id"], middle(room["rect"]))}}
    template = {"StagedView": {}, "children": stage_views}
    if "rescue" in room:
        template["PlayerTriggerable"] = {"triggerCollider": "Inside"}
        template["children"]["Inside"] = {
            "layer": "PlayerTriggerable",
            "BoxCollider": {
                "isTrigger": True,
                "center": [0, 1, 0],
                "size": [x1 - x0 - 1, 2, z1 - z0 - 1],
            },
        }
    return add_template(zone.plan, f"{SURROUNDINGS}/Rooms/{room['id']}", template)
