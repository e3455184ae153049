"""The fog over closed ground."""

from plan import inside
from scenery import Scenery, enclosing, middle, model_file, point
from zone import SURROUNDINGS, add_template

FOG_HEIGHT = 1
# The blue of dusk: darker and cooler than any open ground. White clouds look like snow, grey ones like rocks.
FOG_TINT = "#7084BC"
# How far a cloud reaches into the fog next to it, so that no ground or wall shows between the two.
OVERLAP = 1.2


def build(zone):
    for place in (zone.grounds.areas.get(zone.id, {}), *zone.rooms):
        if _starts_under_fog(zone, place):
            zone.add("FogOfDestructibleConfigs", _record(zone, place))


def _with_its_cells(zone, place):
    return [place] + [room for room in zone.grounds.rooms if room.get("block") == place["id"]]


def _starts_under_fog(zone, place):
    """Where the first chapter plays, it has lifted before the player sees anything."""
    return "fog" in place and not any(
        zone.plan.order[part["opens"] - 1]["chapter"] == 1 for part in _with_its_cells(zone, place) if "opens" in part
    )


def _covered(zone, place):
    return enclosing([part["rect"] for part in _with_its_cells(zone, place)])


def _lifts_at(zone, place):
    """The number of the step."""
    return zone.plan.number_of.get(place.get("after"), place.get("opens", 0))


def _outlasting(zone, place):
    """The rectangles of the fogs that are there as long as this one, itself among them."""
    return [
        _covered(zone, other)
        for other in (*zone.grounds.areas.values(), *zone.grounds.rooms)
        if _starts_under_fog(zone, other) and _lifts_at(zone, other) >= _lifts_at(zone, place)
    ]


def _grown_into(rect, fogs):
    """Each side that has these fogs along all of it moves out."""
    x0, z0, x1, z1 = rect
    xs, zs = ([low + (high - low) * share for share in (0.1, 0.5, 0.9)] for low, high in ((x0, x1), (z0, z1)))

    def reach(beyond):
        return OVERLAP if all(any(inside(fog, spot) for fog in fogs) for spot in beyond) else 0

    return [
        x0 - reach((x0 - 1, z) for z in zs),
        z0 - reach((x, z0 - 1) for x in xs),
        x1 + reach((x1 + 1, z) for z in zs),
        z1 + reach((x, z1 + 1) for x in xs),
    ]


def _record(zone, place):
    rect = _covered(zone, place)
    template = _template(rect, _outlasting(zone, place))
    return {
        "ID": place["fog"],
        "Position": point(*middle(rect)),
        "DestructibleObjectsToHide": [
            piece.id for heap in zone.grounds.heaps if heap.place is place for piece in heap.row
        ],
        "TemplateLink": add_template(zone.plan, f"{SURROUNDINGS}/Fogs/{place['fog']}", template),
    }


def _template(rect, fogs_beside):
    """Clouds over a rectangle, and a wall around them."""
    x0, z0, x1, z1 = rect
    width, depth = x1 - x0, z1 - z0
    cloud_width, cloud_depth = (12, 4) if depth <= 4 else (6, 8) if width <= 6 else (12, 8)
    count = max(1, round(width / cloud_width))
    clouds = {}
    for index in range(count):
        part = [x0 + width * index / count, z0, x0 + width * (index + 1) / count, z1]
        west, south, east, north = _grown_into(part, fogs_beside)
        clouds[f"Cloud{index}"] = {
            "position": point((west + east - x0 - x1) / 2, (south + north - z0 - z1) / 2),
            "rotation": 180 * (index % 2),
            "scale": [
                round((east - west) / cloud_width, 3),
                FOG_HEIGHT,
                round((north - south) / cloud_depth, 3),
            ],
            "ModelView": {
                "model": model_file(f"wild/fog_{cloud_width}x{cloud_depth}"),
                "tint": FOG_TINT,
                "castsShadow": False,
                "inSurroundings": False,
            },
        }

    scenery = Scenery()
    scenery.block_player(rect, wall=True)
    return {
        "FogOfDestructibleView": {"stageRenderers": list(clouds)},
        "children": {**clouds, "Wall": scenery.as_object(parent_at=middle(rect))},
    }
