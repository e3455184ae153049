"""The workbench, and the tool point that its second stage brings. They face each other across their room."""

from plan import inside
from rooms.records import link, pay_spot, stages
from scenery import FACING, middle, model_file, point
from walls import THICKNESS
from zone import SURROUNDINGS, add_template

# From which level of the hammer on each look of the tool point stands.
LOOKS_FROM = (0, 3, 6, 10)
TOOLTIP_RADIUS = 2.2
# Between the warden's head and the quest card.
TOOLTIP_HEIGHT = 1.5


def build(zone, room):
    (tool_point,) = (other for other in zone.rooms_of_kind("tool") if inside(room["rect"], middle(other["rect"])))
    hammers = zone.plan.content.read("sections/ToolsContent.base.json")["HammerContent"]["Levels"]
    x, z = middle(room["solid"][0])
    x += THICKNESS / 2
    point_x, point_z = middle(tool_point["solid"][0])
    point_x -= THICKNESS / 2

    template = {
        "base": link("Workbench"),
        "children": {
            "Stage1/ToolPoint": {
                "position": point(point_x - x, point_z - z),
                "children": {f"Stage{level}": _look(level, hammers) for level in range(len(hammers))},
            }
        },
    }
    points = [_tool_point(tool_point, (point_x, point_z), len(hammers))]
    zone.add(
        "WorkbenchConfigs",
        {
            "ID": room["id"],
            "Position": point(x, z),
            "TemplateLink": add_template(zone.plan, f"{SURROUNDINGS}/Workbenches/{room['id']}", template),
            "WorkbenchStages": stages((x, z), {"DisposeOnUpgrade": True}, {"ToolsUpgradePoints": points}),
            "CurrencyReceiverPlace": pay_spot(room),
        },
    )


def _tool_point(room, spot, levels):
    return {
        "ID": room["id"],
        "Position": point(*spot, TOOLTIP_HEIGHT),
        "Rotation": FACING["W"],
        "StageConfigs": stages(spot, *[{"DisposeOnUpgrade": True}] * levels),
        "InteractionTooltipZone": {
            **pay_spot(room),
            "Radius": TOOLTIP_RADIUS,
            "Template": "templates/Shared/Templates/TooltipInteractionZone.json",
        },
    }


def _look(level, hammers):
    """The hammer to come turns above the anvil."""
    look = sum(level >= first for first in LOOKS_FROM)
    coming = hammers[min(level + 1, len(hammers) - 1)]
    return {
        "active": False,
        "ModelView": {"model": model_file(f"stations/tool_point_{look}")},
        "Animator": {"clip": "Work"},
        "children": {
            "turntable": {"children": {"tool": {"children": {"Hammer": {"base": coming["TemplateLink"], "scale": 1}}}}}
        },
    }
