"""The station of a block's cleaner."""

from rooms.records import pay_spot, placed, stages
from scenery import middle


def build(zone, room):
    zone.add_to_stage("CleanerStations", _record(room))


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
