"""The bus stop."""

from rooms.records import pay_spot, placed, stages
from scenery import FACING, middle


def build(zone, room):
    zone.add("BusStops", _record(room))


def _record(room):
    spot = middle(room["solid"][0])
    return {
        "ID": room["id"],
        **placed("BusStop", spot, FACING["S"]),
        "CurrencyReceiverPlace": pay_spot(room),
        "Stages": stages(spot, {"DisposeOnUpgrade": True}, {}),
    }
