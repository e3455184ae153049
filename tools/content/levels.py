"""The levels, from the floor plan: their records, and the templates of what stands in them. See docs/world.md."""

import expeditions
import fog
import instant_offers
import rooms
import rubble
from environment import Environment
from files import ContentError
from grounds import Grounds
from plan import PRISON, TOUCHED
from scenery import FACING, ambient, point
from zone import SURROUNDINGS, Zone, add_template


def build(plan):
    """By each level's id its record, in the form of `LevelConfig`. It is written to levels/<id>.json."""
    return {PRISON: Prison(plan).record(), **expeditions.build(plan)}


class Prison:
    def __init__(self, plan):
        self._plan = plan
        self._grounds = Grounds(plan)
        self._environment = Environment(self._grounds, self._grounds.spots(lambda name: name in TOUCHED + ("pile",)))
        if hidden := self._environment.walls.hidden_spots():
            raise ContentError(f"world/plan.json: Even a low wall hides the spots {hidden}. Move them north.")

    def record(self):
        data, grounds = self._plan.data, self._grounds
        zone_ids = [room["zone"] for room in grounds.rooms] + [
            id for id, area in grounds.areas.items() if "fog" in area
        ]
        x0, _, x1, z1 = grounds.rect
        threshold = grounds.areas["Street0_Mid"]["rect"][3]
        zones = [self._zone(id) for id in dict.fromkeys(zone_ids)]
        grounds.furniture.check_all_is_placed()
        return {
            "Id": PRISON,
            "Zones": zones,
            "LevelEnvironmentConfig": {
                "ID": f"{PRISON}_Environment",
                "TemplateLink": add_template(self._plan, f"{SURROUNDINGS}/{PRISON}", self._environment.template()),
                "BusConfig": {
                    "ID": f"{PRISON}_Bus",
                    "Position": point(*data["bus"]["stop"]),
                    "Rotation": FACING[data["bus"]["face"]],
                },
            },
            "Ambients": [
                ambient("PrisonAmbience", [x0, threshold, x1, z1]),
                ambient("Courtyard", [x0, grounds.areas["Road"]["rect"][1], x1, threshold]),
            ],
            "PlayerStartPosition": point(*data["start"]["usual"]),
            "PlayerTutorialStartPosition": point(*data["start"]["tutorial"]),
            "PrisonerSpawnPosition": point(*data["prisoners"]["spawn"]),
            "PrisonerExitPosition": point(*data["prisoners"]["exit"]),
            "PrisonerSpawnRotation": FACING["N"],
            "ExitPosition": point(*data["start"]["exit"]),
        }

    def _zone(self, id):
        zone = Zone(id, self._plan, self._grounds, self._environment.walls)
        for part in (rooms, fog, rubble, instant_offers):
            part.build(zone)
        return zone.record()
