"""The levels of the expeditions."""

from scenery import FACING, Scenery, ambient, point
from walls import tiles
from zone import ZONE, add_template

# The art of each expedition, in the order of the levels.
THEMES = "scrapyard timber bottles tyres laundry meadow cars charred containers rubber heap".split()


def build(plan):
    themed = zip(plan.data["expedition"]["levels"], THEMES, strict=True)
    return {level["id"]: _level(plan, level["id"], number, theme) for number, (level, theme) in enumerate(themed, 1)}


def _level(plan, id, number, theme):
    """The bare frame: ground within a border."""
    frame = plan.data["expedition"]
    x0, z0, x1, z1 = rect = frame["rect"]
    scenery = Scenery()
    scenery.lay_ground(rect)
    for x, z in tiles([x0 - 6, z0 - 10, x1 + 6, z1 + 14]):
        scenery.put(f"wild/{theme}_ground", x, z, (x * 7 + z * 3) // 2 % 4 * 90)
    for x in range(x0 + 1, x1, 2):
        for z in (z0 - 0.5, z1 + 0.5):
            scenery.put(f"wild/{theme}_border", x, z, FACING["S"])
    for z in range(z0 + 1, z1, 2):
        for x in (x0 - 0.5, x1 + 0.5):
            scenery.put(f"wild/{theme}_border", x, z, FACING["E"])
    for border in (
        [x0 - 1, z0 - 1, x1 + 1, z0],
        [x0 - 1, z1, x1 + 1, z1 + 1],
        [x0 - 1, z0, x0, z1],
        [x1, z0, x1 + 1, z1],
    ):
        scenery.block_player(border)

    template = add_template(
        plan,
        f"Expedition/{number}/Zone",
        {"base": ZONE, "children": {"Scenery": scenery.as_object()}},
    )
    return {
        "Id": id,
        "LoadLabels": [f"Load_{id}"],
        "Zones": [
            {
                "ID": f"{id}_Zone",
                "TemplateLink": template,
                "ZoneStages": [{"Position": point(*frame["start"])}],
            }
        ],
        "Ambients": [ambient("Dump", rect)],
        "PlayerStartPosition": point(*frame["start"]),
        "PlayerTutorialStartPosition": point(*frame["start"]),
        "ExitPosition": point(*frame["exit"]),
    }
