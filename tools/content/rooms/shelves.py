"""Shelves and trash boxes, and the spots at which goods are taken from them and handed over."""

from rooms.furnishing import back_to_wall
from rooms.records import link, placed
from scenery import FACING, middle, point

# What each need uses up.
GOODS = {
    "ShowerRoom": "ShowerRobe",
    "Canteen": "Pot",
    "Gym": "Towel",
    "FirstAidStation": "Medkit",
}
SECONDS_PER_ITEM = 0.25
# Who only walks past takes nothing: with goods in his hands he can't swing the hammer.
SECONDS_PER_ITEM_FROM_SUPPLY = 0.5
SHELF_HEIGHT = 0.8


def receiver(id, spot, carriers, goods, **rules):
    return {
        "ID": f"{id}_Receiver",
        "Position": point(*spot),
        "IsNeedToShowCircle": "Player" in carriers,
        "Cooldown": SECONDS_PER_ITEM,
        "CarrierTypes": carriers,
        "CarryType": goods,
        **rules,
    }


def needs_room_shelf(zone, room):
    """Only prisoners take from it: the warden would take a booked item on his way to filling it."""
    id, need, spots = room["shelf"], room["need"], room["spots"]
    return {
        **_shelf(zone, id, need, room["solid"][0]),
        "ItemProvider": provider(id, spots["shelf"], ["Prisoner"], 0),
        "ItemReceiverConfig": receiver(id, spots["put"], ["Player", "Worker"], GOODS[need]),
    }


def supply_shelf(zone, id, need, solid, spot):
    """A worker puts back on it what he could not deliver."""
    return {
        **_shelf(zone, id, need, solid),
        "ItemProvider": provider(id, spot, ["Player", "Worker"], SECONDS_PER_ITEM_FROM_SUPPLY),
        "ItemReceiverConfig": receiver(id, spot, ["Worker"], GOODS[need]),
    }


def _shelf(zone, id, need, solid):
    spot, turn = back_to_wall(zone, solid)
    return {
        "ID": id,
        "NeedsTypes": [need],
        **placed(f"Shelves/{need}", spot, turn),
        "ItemsSpawnPosition": point(*spot, SHELF_HEIGHT),
        "StageConfigs": [{"Position": point(*spot), "Capacity": zone.plan.numbers["needs"]["shelf"]}],
    }


def provider(id, spot, carriers, seconds):
    return {
        "ID": f"{id}_Provider",
        "Position": point(*spot),
        "TemplateLink": "templates/Shared/Templates/ItemsProvider.json",
        "TimeToGetItems": seconds,
        "CarrierTypes": carriers,
        "IsNeedToShowCircle": "Player" in carriers,
    }


def trash_box(room):
    """It stands in a south corner, with its spot toward the middle of the room."""
    id, (x, z) = f"{room['id']}_TrashBox", room["spots"]["trash"]
    inward = 1 if x < middle(room["rect"])[0] else -1
    x, z = x + inward * 0.15, z + 0.2
    return {
        "ID": id,
        "Position": point(x, z),
        "PosToTrash": point(x, z, 0.5),
        "Rotation": FACING["S"],
        "TemplateLink": link("TrashBox"),
        "ItemReceiverConfig": receiver(id, (x + inward * 1.1, z + 0.5), ["Player"], "None", InteractOnStop=True),
    }
