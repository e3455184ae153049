"""The fog over closed ground."""

from scenery import FACING, Scenery, enclosing, middle, model_file, point
from zone import SURROUNDINGS, add_template

RUBBLE = [
    "wild/rubble_crate_1",
    "wild/rubble_barrel_1",
    "wild/rubble_tyre_stack_1",
    "wild/rubble_crate_1",
]
FOG_HEIGHT = 0.9
# Blue, so that white cards stand out against it. Grey clouds look like rocks.
FOG_TINT = "#D6E6FF"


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
    template = _template(rect, place.get("rubble"))
    return {
        "ID": place["fog"],
        "Position": point(*middle(rect)),
        "TemplateLink": add_template(zone.plan, f"{SURROUNDINGS}/Fogs/{place['fog']}", template),
    }


def _template(rect, rubble):
    """Clouds over a rectangle, and a wall around them. `rubble` is the rectangle of what bars the way in, or None."""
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
    scenery.block_player(rect)
    if rubble:
        scenery.block_player(rubble)
        squares = [(x + 0.5, z + 0.5) for x in range(rubble[0], rubble[2]) for z in range(rubble[1], rubble[3])]
        for index, (x, z) in enumerate(squares):
            scenery.put(
                RUBBLE[index % len(RUBBLE)],
                x,
                z,
                FACING["S"] + 9 * (index % 3 - 1),
                0.85,
            )
    return {
        "FogOfDestructibleView": {"stageRenderers": list(clouds)},
        "children": {**clouds, "Wall": scenery.as_object(parent_at=middle(rect))},
    }
