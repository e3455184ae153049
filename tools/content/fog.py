"""The fog over closed ground."""

from files import ContentError
from plan import inside
from scenery import Scenery, enclosing, middle, model_file, point
from zone import SURROUNDINGS, add_template

# Scales of the clouds' height. They hide the ground north of them, so they are tall only where that is fog too,
# or over stacked rubble.
FOG_HEIGHT = 1.1
TALL_FOG_HEIGHT = 1.45
# The violet of dusk, which nothing else on the ground has. White clouds look like snow, grey ones like rocks, and blue
# ones like walls. Toward open ground they end in a light rim.
PAINTS = {"#400000": "#7A70AC", "#900000": "#857BB6", "#FF0000": "#958BC4"}
CLOSED_RIM, OPEN_RIM = "#8D83BD", "#A99FD4"
# How far a cloud reaches into the fog next to it, so that no ground or wall shows between the two.
OVERLAP = 1.2
# The clouds thin out fast at first.
FADE_CURVE = [[0, 0, 2], [1, 1, 0]]
# What reaches above the valleys between the clouds is not drawn, but for the walls toward open ground. The lowest valleys
# lie along the edge, where the barriers of closed blocks stand.
SHROUD_HEIGHT = 1
SHROUD_INSET = 0.2
# The player's ways keep out of this navigation area, which reaches so far beyond the wall. All others walk through it.
FOG_AREA = "Fog"
CLEARANCE = 0.25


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
    """Its own rectangle, and those of the lots without a fog that only it leads to."""
    lots = zone.plan.rooms | zone.plan.areas
    own = enclosing([part["rect"] for part in _with_its_cells(zone, place)])
    return [own, *(lots[id]["rect"] for id in place.get("covers", []))]


def _lifts_at(zone, place):
    """The number of the step."""
    if "after" in place:
        return zone.plan.number_of[place["after"]]
    if "opens" not in place:
        raise ContentError(f"world/plan.json: No step lifts the fog of '{place['id']}'.")
    return place["opens"]


def _outlasting(zone, place):
    """The rectangles of the fogs that are there as long as this one, itself among them."""
    return [
        rect
        for other in (*zone.grounds.areas.values(), *zone.grounds.rooms)
        if _starts_under_fog(zone, other) and _lifts_at(zone, other) >= _lifts_at(zone, place)
        for rect in _covered(zone, other)
    ]


def _foggy_sides(rect, fogs):
    """Whether these fogs lie along all of its west, south, east and north side."""
    x0, z0, x1, z1 = rect
    xs, zs = ([low + (high - low) * share for share in (0.1, 0.5, 0.9)] for low, high in ((x0, x1), (z0, z1)))
    beyond = [(x0 - 1, z) for z in zs], [(x, z0 - 1) for x in xs], [(x1 + 1, z) for z in zs], [(x, z1 + 1) for x in xs]
    return [all(any(inside(fog, spot) for fog in fogs) for spot in side) for side in beyond]


def _grown_into(rect, foggy_sides, fogs):
    grown = [edge + outward * OVERLAP * foggy for edge, outward, foggy in zip(rect, (-1, -1, 1, 1), foggy_sides)]
    _, z0, _, z1 = grown
    for side in (0, 2):
        # Its corner would lie over open ground. The next cloud reaches over the gap from there.
        if not all(any(inside(fog, (grown[side], z)) for fog in fogs) for z in (z0, z1)):
            grown[side] = rect[side]
    return grown


def _painted(foggy_sides, turned):
    """The colours of a cloud's model, as art/wild.py marks them."""
    west, south, east, north = (not foggy for foggy in foggy_sides)
    is_open = (south, west, north, east) if turned else (north, east, south, west)
    rims = {
        f"#FF{255 - 16 * sides:02X}FF": OPEN_RIM
        if any(is_open[side] for side in range(4) if sides >> side & 1)
        else CLOSED_RIM
        for sides in (1, 2, 3, 4, 6, 8, 9, 12)
    }
    return [{"From": sign, "To": colour} for sign, colour in (PAINTS | rims).items()]


def _record(zone, place):
    rects = _covered(zone, place)
    stacks = [(piece.x, piece.z) for heap in zone.grounds.heaps for piece in heap.pieces if piece.y > 0]
    look = place.get("look", middle(rects[0]))
    template = _template(rects, look, _outlasting(zone, place), stacks)
    return {
        "ID": place["fog"],
        "Position": point(*look),
        "DestructibleObjectsToHide": [
            piece.id for heap in zone.grounds.heaps if heap.place is place for piece in heap.row
        ],
        "TemplateLink": add_template(zone.plan, f"{SURROUNDINGS}/Fogs/{place['fog']}", template),
    }


def _template(rects, origin, fogs_beside, stacks):
    """Clouds over the rectangles, and a wall around each."""
    clouds, grounds, scenery = {}, {}, Scenery()
    for rect in rects:
        scenery.block_player(rect, wall=True)
        x0, z0, x1, z1 = rect
        width, depth = x1 - x0, z1 - z0
        grounds[f"Ground{len(grounds)}"] = {
            "position": point((x0 + x1) / 2 - origin[0], (z0 + z1) / 2 - origin[1]),
            "NavGround": {"area": FOG_AREA, "size": [width + 2 * CLEARANCE, 0, depth + 2 * CLEARANCE]},
        }
        size = (12, 4) if depth <= 4 else (6, 8) if width <= 6 else (12, 8)
        count = max(1, round(width / size[0]))
        for index in range(count):
            part = [x0 + width * index / count, z0, x0 + width * (index + 1) / count, z1]
            foggy_sides = _foggy_sides(part, fogs_beside)
            is_tall = foggy_sides[3] or any(inside(part, stack) for stack in stacks)
            height = TALL_FOG_HEIGHT if is_tall else FOG_HEIGHT
            # Also the wall between two fogs lies in a valley.
            hidden = _grown_into(part, foggy_sides, fogs_beside)
            grounds[f"Shroud{len(clouds)}"] = _shroud(hidden, origin)
            cloud = _cloud(size, hidden, height, origin)
            cloud["ModelView"]["colorSwaps"] = _painted(foggy_sides, index % 2)
            clouds[f"Cloud{len(clouds)}"] = cloud | {"rotation": 180 * (index % 2)}
    return {
        "FogOfDestructibleView": {"stageRenderers": list(clouds), "propertyChangeMax": 0, "fadeCurve": FADE_CURVE},
        "children": {**clouds, **grounds, "Wall": scenery.as_object(parent_at=origin)},
    }


def _shroud(rect, origin):
    (x0, z0, x1, z1), (x, z) = rect, middle(rect)
    return {
        "position": point(x - origin[0], z - origin[1]),
        "Shroud": {"size": [x1 - x0 - 2 * SHROUD_INSET, SHROUD_HEIGHT, z1 - z0 - 2 * SHROUD_INSET]},
    }


def _cloud(size, rect, height, origin):
    """The model of that size, stretched over the rectangle."""
    (width, depth), (x0, z0, x1, z1), (x, z) = size, rect, middle(rect)
    return {
        "position": point(x - origin[0], z - origin[1]),
        "scale": point((x1 - x0) / width, (z1 - z0) / depth, height),
        "ModelView": {
            "model": model_file(f"wild/fog_{width}x{depth}"),
            "castsShadow": False,
            "inSurroundings": False,
        },
        "Animator": {"clip": "Drift"},
    }
