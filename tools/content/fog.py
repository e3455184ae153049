"""The fog over closed ground."""

from scenery import Scenery, enclosing, middle, model_file, point
from zone import SURROUNDINGS, add_template

FOG_HEIGHT = 0.9
# The blue of dusk: darker and cooler than any open ground. White clouds look like snow, grey ones like rocks.
FOG_TINT = "#6679B0"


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


def _record(zone, place):
    rect = enclosing([part["rect"] for part in _with_its_cells(zone, place)])
    template = _template(rect)
    return {
        "ID": place["fog"],
        "Position": point(*middle(rect)),
        "DestructibleObjectsToHide": [
            piece.id for heap in zone.grounds.heaps if heap.place is place for piece in heap.row
        ],
        "TemplateLink": add_template(zone.plan, f"{SURROUNDINGS}/Fogs/{place['fog']}", template),
    }


def _template(rect):
    """Clouds over a rectangle, and a wall around them."""
    x0, z0, x1, z1 = rect
    width, depth = x1 - x0, z1 - z0
    cloud_width, cloud_depth = (12, 4) if depth <= 4 else (6, 8) if width <= 6 else (12, 8)
    count = max(1, round(width / cloud_width))
    clouds = {}
    for index in range(count):
        clouds[f"Cloud{index}"] = {
            "position": point(width * ((index + 0.5) / count - 0.5), 0),
            "rotation": 180 * (index % 2),
            "scale": [
                round(width / count / cloud_width, 3),
                FOG_HEIGHT,
                depth / cloud_depth,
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
