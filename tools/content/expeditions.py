"""The levels of the expeditions. See docs/expeditions.md."""

import itertools
import math

import models
from dump import dumps, hidden_by
from files import ContentError
from plan import EXPEDITION_COAL_STATION
from rooms import crew
from rooms.production import station_record
from scenery import FACING, TALL, Scenery, ambient, around, point
from walls import tiles
from zone import ZONE, add_template

S = FACING["S"]
# Low enough that the rubble behind a fence is seen.
FENCE_HEIGHT = 1.1
EXIT_WIDTH = 4
# Beyond the border, as far as the camera sees in a wide window: to the sides, south and north.
SURROUNDINGS = 28, 10, 26


def build(plan):
    return {dump.id: _level(plan, dump, number) for number, dump in enumerate(dumps(plan), 1)}


def _level(plan, dump, number):
    picture = f"sprites/ui/{dump.id}.png"
    if not plan.content.exists(picture):
        raise ContentError(f"The map has no picture of {dump.id}. art/ui/pictures.py makes '{picture}'.")
    frame = plan.data["expedition"]
    template = {"base": ZONE, "children": {"Scenery": _scenery(plan, dump).as_object()}}
    zone = {
        "ID": f"{dump.id}_Zone",
        "TemplateLink": add_template(plan, f"Expedition/{number}/Zone", template),
        "ZoneStages": [
            {"Position": point(*frame["start"]), "DestructibleObjectConfigs": [piece.record() for piece in dump.pieces]}
        ],
        "ItemPickups": [{"ID": "Expedition_Part", "Position": point(*dump.part)}],
        "GasStations": [_gas_station(*dump.gas)],
        "BoosterPlaces": [
            {
                "ID": "Expedition_FlamethrowerBooster",
                "BoosterPlaceType": "Flamethrower",
                "InGamePointType": "Dynamic",
                "Position": point(*dump.booster),
                "Rotation": S,
            }
        ],
    }
    if dump.is_first:
        zone["FlamethrowerPickups"] = [{"ID": "Expedition_Flamethrower", "Position": point(*frame["flamethrower"])}]
    else:
        zone["ProductionStations"] = [_coal_station(plan, *frame["coal"])]
        zone["GroupWorkersStands"] = [_stand(*frame["stand"])]
        zone["ExpeditionWorkersBoxes"] = [_box(*frame["box"])]
    return {
        "Id": dump.id,
        "LoadLabels": [f"Load_{dump.id}"],
        "Zones": [zone],
        "Ambients": [ambient("Dump", dump.rect)],
        "PlayerStartPosition": point(*frame["start"]),
        "PlayerTutorialStartPosition": point(*frame["start"]),
        "ExitPosition": point(*frame["exit"]),
    }


def _ring(id, kind, x, z, template="ActionPoint"):
    return {
        "ID": f"{id}_ActionPoint",
        "ActionPointType": kind,
        "Position": point(x, z),
        "TemplateLink": f"templates/Shared/Templates/{template}.json",
        "KeepOnComplete": True,
    }


def _gas_station(x, z):
    """Pump and ring share the place."""
    id = "Expedition_GasStation"
    return {
        "ID": id,
        "TemplateLink": "templates/Expedition/Templates/GasStation.json",
        "Position": point(x, z + 0.85),
        "ActionPointConfig": _ring(id, "GasStation", x, z - 0.5, "GasStationActionPoint"),
    }


def _stand(x, z):
    """The spot is that of its booth."""
    return crew.record(
        {
            "id": "Expedition_Stand",
            "group": "Expedition",
            "face": "S",
            "rect": [x - 2, z - 3, x + 2, z + 1],
            "spots": {"action": (x, z - 2.2)},
        }
    )


def _box(x, z):
    id = "Expedition_WorkersBox"
    return {
        "ID": id,
        "TransformConfig": {"Position": point(x, z)},
        "ActionPointConfig": _ring(id, "ExpeditionsBox", x, z - 1.6, "WorkersBoxActionPoint"),
    }


def _coal_station(plan, x, z):
    """The same ids in every level, so that what is left in it is there the next time."""
    id = EXPEDITION_COAL_STATION
    room = {
        "id": id,
        "pattern": "station",
        "face": "S",
        "rect": around(x, z, *plan.data["patterns"]["station"]["size"]),
        "input": f"{id}_ItemsAccum_1",
        "stack": f"{id}_MoneyStack_1",
    }
    record = station_record(plan, plan.place(room), plan.numbers["stations"]["Level_StationCoal_1"])
    record["Stages"][1]["SpawnVfxOnUpgrade"] = False
    # Beyond the coal, out of the warden's way to it.
    waiting = [{"Position": point(x + 3.4 + 1.1 * place, z), "Rotation": FACING["W"]} for place in range(3)]
    return record | {"ExpeditionWorkersProduction": {"StationWaitPoints": waiting}}


def _scenery(plan, dump):
    frame = plan.data["expedition"]
    scenery = Scenery()
    scenery.lay_ground(dump.rect)
    _pave(scenery, dump)
    _enclose(scenery, dump, frame)
    for prop in dump.props:
        _put(scenery, prop.model, prop.x, prop.z, fades=prop.model.height > TALL)
        scenery.block(prop.rect())
    _surround(scenery, dump, frame)
    return scenery


def _put(scenery, model, x, z, fades=False):
    if model.clips or fades:
        scenery.put_alone(model.name, x, z, clip=next(iter(model.clips), None), fades=fades)
    else:
        scenery.put(model.name, x, z, S)


def _pave(scenery, dump):
    x0, z0, x1, z1 = dump.rect
    side, south, north = SURROUNDINGS
    for x, z in tiles([x0 - side, z0 - south, x1 + side, z1 + north]):
        # Irregular, but the same at every build.
        noise = int(math.sin(x * 12.9898 + z * 78.233) * 43758.5453)
        is_special = noise % 11 == 0 and dump.is_bare(around(x, z, 2, 2))
        scenery.put(f"wild/{dump.theme}_ground{'_2' if is_special else ''}", x, z, noise // 11 % 4 * 90)


def _enclose(scenery, dump, frame):
    x0, z0, x1, z1 = dump.rect
    border = models.read(f"wild/{dump.theme}_border")
    low = [1, round(min(FENCE_HEIGHT / border.height, 1), 2), round(min(0.8 / border.depth, 1), 2)]
    for x in range(x0 + 1, x1, 2):
        scenery.put(border.name, x, z1 + 0.5, S)
        if abs(x - frame["exit"][0]) > EXIT_WIDTH / 2:
            scenery.put(border.name, x, z0 - 0.5, S, low)
    for z in range(z0 + 1, z1, 2):
        for x in (x0 - 0.5, x1 + 0.5):
            scenery.put(border.name, x, z, FACING["E"])
    for side in (
        [x0 - 1, z0 - 1, x1 + 1, z0],
        [x0 - 1, z1, x1 + 1, z1 + 1],
        [x0 - 1, z0, x0, z1],
        [x1, z0, x1 + 1, z1],
    ):
        scenery.block_player(side)

    for wall in dump.walls:
        scenery.block(wall, wall=True)
    for fence in dump.fences:
        scenery.put(border.name, fence.x, fence.z, fence.turn(), low)


def _surround(scenery, dump, frame):
    """The theme's props again: beside the exit, and all round beyond the border, where they hide nothing."""
    x0, z0, x1, z1 = dump.rect
    props = dump.theme_props()
    supply = itertools.cycle(props)

    x = x0 - 4
    while x < x1 + 4:
        model = next(supply)
        _put(scenery, model, x + model.width / 2, z1 + 1.6 + model.depth / 2)
        x += model.width + 0.8

    for edge, outward in ((x0, -1), (x1, 1)):
        z = z0 - 1
        while z < z1 - 2:
            model = next(supply)
            _put(scenery, model, edge + outward * (1.4 + model.width / 2), z + model.depth / 2)
            z += model.depth + 2.2

    for outward in (-1, 1):
        distance = EXIT_WIDTH / 2 + 0.8
        for model in props[(outward + 1) // 2 :: 2]:
            depth = hidden_by(around(0, 0, model.width, model.depth), model.height)[3]
            _put(scenery, model, frame["exit"][0] + outward * (distance + model.width / 2), z0 - 1.2 - depth * 0.7)
            distance += model.width + 0.7
