"""The caravan's hub and cars. See docs/mine-and-caravan.md."""

from order import HUBS_CAR
from rooms.records import building_effect, link, tooltip_zone
from scenery import middle, model_file, point
from zone import SURROUNDINGS, add_template

MODELS = {
    "CaravanCar_Truck": "truck",
    "CaravanCar_Tank": "tank",
    "CaravanCar_SuppliesTrailer": "supplies",
    "CaravanCar_CargoTrailer": "cargo",
    "CaravanCar_CommunicationCar": "radio",
}
STAGES = 4
# The cars stand 4 m apart, and the warden must never be in two zones at once.
ZONE_RADIUS = 1.65


def build_hub(zone, hub):
    zone.add(
        "CaravanHubs",
        {
            **_place(hub),
            "CaravanCar": _car(zone, zone.plan.rooms[HUBS_CAR]),
            "BuildingProcessVfx": building_effect([0.9, 1, 1.2]),
        },
    )


def build_car(zone, car):
    if car["id"] != HUBS_CAR:
        zone.add("CaravanCars", _car(zone, car))


def _place(room):
    return {
        "ID": room["id"],
        "Position": point(*middle(room["solid"][0])),
        "InteractionTooltipZone": tooltip_zone(room["spots"]["pay"], ZONE_RADIUS),
    }


def _car(zone, car):
    models = {
        f"Stage{stage}/Model": {"ModelView": {"model": model_file(f"vehicles/caravan_{MODELS[car['id']]}_{stage + 1}")}}
        for stage in range(STAGES)
    }
    furniture = {f"Stage{STAGES - 1}/Furniture": zone.furniture_of(car["id"], middle(car["solid"][0]))}
    template = {"base": link("CaravanCar"), "children": models | furniture}
    return {**_place(car), "TemplateLink": add_template(zone.plan, f"{SURROUNDINGS}/Caravan/{car['id']}", template)}
