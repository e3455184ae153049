"""The places where a parcel may appear."""

import math

from files import ContentError, suggest
from plan import TOUCHED
from scenery import distance_to, point
from triggers import meet

# Who stops on a parcel must not have stopped to pay, to work, to take money or to swing the hammer. In metres, from its
# middle.
CLEAR_OF_PILES = 2
CLEAR_OF_RUBBLE = 2.2


def build(zone):
    """All places belong to the first zone, which is open from the start. The game knows which are under fog."""
    if zone.id != zone.grounds.rooms[0]["zone"]:
        return
    data = zone.plan.data
    places = [(f"InstantOffer_{number}", "Dynamic", spot) for number, spot in enumerate(data["instant_offers"], 1)]
    places += [(id, "Static", spot) for id, spot in data["static_offers"].items()]
    for id, kind, spot in places:
        _check_clear(zone.plan.content, zone.grounds, spot)
        zone.add_to_stage("PlaceForSpawnInstantOffers", {"ID": id, "Type": kind, "Position": point(*spot)})


def _check_clear(content, grounds, place):
    spots = [(name, spot) for name in TOUCHED for spot in grounds.spots(lambda other, name=name: other == name)]
    near = [spot for name, spot in spots if meet(content, "parcel", place, name, spot)]
    near += [spot for spot in grounds.spots(lambda name: name == "pile") if math.dist(place, spot) < CLEAR_OF_PILES]
    if near:
        raise ContentError(f"world/plan.json: The parcel at {place} is too close to the spot {near[0]}.")
    for heap in grounds.heaps:
        if any(distance_to(piece.rect(), *place) < CLEAR_OF_RUBBLE for piece in heap.pieces):
            raise ContentError(f"world/plan.json: The parcel at {place} is too close to rubble.")


def faults(content):
    """Static offers without a place, and items that a parcel could not show."""
    conditions = content.read("sections/InstantOffers.json")["StaticConditions"]
    places = content.read("world/plan.json")["static_offers"]
    for id in conditions:
        if id not in places:
            yield f"sections/InstantOffers.json: '{id}' is none of the plan's static_offers. {suggest(id, places)}"

    static_items = {offer["RewardType"] for offer in conditions.values()}
    for item in content.read("sections/Inventory.json")["Items"]:
        info = item.get("OfferInfo", {})
        if info.get("UseForDynamic") or item["ItemId"] in static_items:
            for member in ("IngameTemplateLink", "IconLink", "OfferNameLocalization"):
                if not info.get(member):
                    yield f"sections/Inventory.json: '{item['ItemId']}' is offered in parcels, and needs OfferInfo.{member}."
