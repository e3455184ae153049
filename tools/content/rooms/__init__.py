"""One module for each kind of room in the plan. It gives the room's zone its records and its scenery."""

from files import ContentError
from rooms import (
    block,
    booster,
    bus_stop,
    car,
    caravan,
    cleaner,
    crew,
    gates,
    mine,
    needs,
    office,
    production,
    radio,
    registration,
    supply,
    workbench,
    workshop,
)

# None for a kind that is built with the room that it lies in.
BUILDERS = {
    "block": block.build,
    "booster": booster.build,
    "busstop": bus_stop.build,
    "car": car.build,
    "caravan": caravan.build_car,
    "cell": None,
    "cleaner": cleaner.build,
    "desk": None,
    "gates": gates.build,
    "hub": caravan.build_hub,
    "mine": mine.build,
    "needs": needs.build,
    "office": office.build,
    "production": production.build_hall,
    "radio": radio.build,
    "registration": registration.build,
    "safe": None,
    "stand": crew.build,
    "station": production.build_station,
    "supply": supply.build,
    "tool": None,
    "unit": None,
    "workbench": workbench.build,
    "workshop": workshop.build,
}


def build(zone):
    for room in zone.rooms:
        try:
            if builder := BUILDERS[room["kind"]]:
                builder(zone, room)
        except KeyError as error:
            raise ContentError(f"world/plan.json: {error} of '{room['id']}' is missing or misspelt.") from error
