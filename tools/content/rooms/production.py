"""The halls and the stations. NOT BUILT YET: scenery only."""

from rooms.furnishing import leave_stock, shut_doors, stand_in, stand_on


def build_hall(zone, hall):
    leave_stock(zone, hall)
    shut_doors(zone, hall, "rooms/hall_door")


def build_station(zone, station):
    if "room" in station:
        stand_on(zone, "stations/site_ground", station["solid"][0])
    else:
        stand_in(zone, "stations/site_ground", station)
