"""The mine. See docs/mine-and-caravan.md."""

from rooms.records import building_effect, placed, rescuable_worker, zone_around
from rooms.shelves import SECONDS_PER_ITEM, provider
from scenery import FACING, middle, point


def build(zone, room):
    rescue = room["rescue"]
    zone.add(
        "Mines",
        {
            "ID": room["id"],
            "Position": point(*middle(room["solid"][0])),
            "Shelf": _cart(room),
            "LinkedProductionStation": station_of(zone.plan),
            "RescuableWorker": rescuable_worker(
                room["rescued"], rescue, (rescue[0], rescue[1] + 1.2), room["spots"]["post"], FACING["N"]
            ),
            "BuildingProcessVfx": building_effect([1.2, 1, 1], wide=True),
            "InteractionTooltipZone": zone_around(room, 3.7),
        },
    )


def station_of(plan):
    """The one that takes the ore."""
    return next(id for id, recipe in plan.numbers["stations"].items() if "mine" in recipe)


def _cart(room):
    """The section "Mine" says how much it holds."""
    id, spot = room["shelf"], room["spots"]["shelf"]
    cart = spot[0], spot[1] + 1.6
    return {
        "ID": id,
        **placed("Shelves/MineCart", cart),
        "ItemsSpawnPosition": point(*cart, 0.9),
        "StageConfigs": [{"Position": point(*cart)}],
        "ItemProvider": provider(id, spot, ["Player"], SECONDS_PER_ITEM),
    }
