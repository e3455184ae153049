"""The workbench and its tool point. NOT BUILT YET: scenery only."""

from rooms.furnishing import leave_stock, shut_doors, stand_on


def build(zone, room):
    stand_on(zone, "stations/workbench_1", room["solid"][0])
    leave_stock(zone, room)
    shut_doors(zone, room, "rooms/hall_door")


def build_tool_point(zone, point):
    stand_on(zone, "stations/tool_point_1", point["solid"][0])
