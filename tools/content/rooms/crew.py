"""The stands of the crews. NOT BUILT YET: scenery only."""

from rooms.furnishing import stand_in

MODELS = {
    "1_ExpeditionStand_1": "rooms/expedition_stand_1",
    "1_CleanersStand_1": "rooms/cleaners_stand_1",
}


def build(zone, stand):
    stand_in(zone, MODELS[stand["id"]], stand)
