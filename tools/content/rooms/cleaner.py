"""The station of a block's cleaner."""

from rooms.records import pay_spot, placed, stages
from rooms.shelves import trash_box
from scenery import middle


def build(zone, room):
    zone.add_to_stage("CleanerStations", _record(room))
    if "trash" in room["spots"]:
        zone.add_to_stage("TrashBoxConfig", trash_box(room))


def _record(station):
    has_a_room = "doors" in station
    return {
        "ID": station["id"],
        **placed("CleanerRoom" if has_a_room else "CleanerStation", middle(station["rect"])),
        "StagesConfigs": stages(
            station["spots"]["rest"],
            {"DisposeOnUpgrade": True},
            {"CreateCleaner": True},
            {},
        ),
        "CurrencyReceiverPlace": pay_spot(station),
    }
