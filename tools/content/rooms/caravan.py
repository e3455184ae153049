"""The caravan's hub and cars. NOT BUILT YET: scenery only."""

from rooms.furnishing import stand_in

MODELS = {
    "CaravanCar_Truck": "vehicles/caravan_truck_1",
    "CaravanCar_Tank": "vehicles/caravan_tank_1",
    "CaravanCar_SuppliesTrailer": "vehicles/caravan_supplies_1",
    "CaravanCar_CargoTrailer": "vehicles/caravan_cargo_1",
    "CaravanCar_CommunicationCar": "vehicles/caravan_radio_1",
}


def build_hub(zone, hub):
    pass


def build_car(zone, car):
    stand_in(zone, MODELS[car["id"]], car)
