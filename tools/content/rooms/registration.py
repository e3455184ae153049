"""The registration and its desks."""

from rooms.furnishing import S
from rooms.records import (
    action_point,
    link,
    money_stack,
    pay_spot,
    placed,
    queue,
    stages,
    usual_view,
)
from scenery import FACING, enclosing, middle, point

# Above the head of the prisoner and the chart behind him.
PHOTO_INDICATOR_HEIGHT = 2.5


def build(zone, room):
    _furnish(zone.scenery, room)
    zone.add_to_stage("RegistrationRoom", _record(room, zone.rooms_of_kind("desk")))


def _record(room, desks):
    id, centre = room["id"], middle(room["rect"])
    return {
        "ID": id,
        **placed("RegistrationRoom", centre),
        "RegistrationRoomStageConfig": stages(
            centre, {"RegistrationPlaceConfigs": list(map(_desk, desks, room["solid"]))}
        ),
        "StackOfMoneyConfig": money_stack(room["stack"], *room["spots"]["pile"]),
        "CameraViewChanger": usual_view(room),
        "QueueConfigs": [
            queue(
                f"{id}_Queue_1",
                "Registration",
                room["spots"]["queue"],
                FACING["N"],
                "QueueMark",
            )
        ],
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
        corner = {
            "ID": f"{id}_Decor_{stage}",
            **placed(f"PhotoCorner{look}", spots["prisoner"], FACING["S"]),
        }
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


def _furnish(scenery, room):
    x0, z0, x1, z1 = room["rect"]
    scenery.put_solid("rooms/lockers", x1 - 2.7, z1 - 0.5, (1.8, 0.5))
    scenery.put_solid("props/registration_desk", x1 - 1.5, z1 - 2.6, (2, 0.8))
    scenery.put_solid("props/lamp", x1 - 1.4, z1 - 0.55, (0.4, 0.4))
    for x, z in ((x1 - 0.65, z1 - 0.65), (x1 - 0.6, z0 + 0.9), (x0 + 4.5, z0 + 0.7)):
        scenery.put_solid("rooms/house_plant", x, z, (0.5, 0.5), scale=1.2)
    scenery.put_solid("props/bench", x1 - 0.55, z0 + 2.6, (1.7, 0.5), FACING["W"])
    scenery.put_solid("props/bench", x0 + 3.1, z0 + 0.6, (1.7, 0.5))
    scenery.put("rooms/cell_rug_3", x1 - 2.3, z0 + 2.9, S, [1.35, 0.3, 1.35])
    # They stand left and right in turn, so that nobody hides the head before him.
    west, south, east, north = enclosing([spot * 2 for spot in room["spots"]["queue"]])
    scenery.put(
        "rooms/runner",
        *middle([west, south, east, north]),
        scale=[1.2, 1, north - south + 1],
    )
