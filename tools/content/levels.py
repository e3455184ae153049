"""The levels, from the floor plan: their records, and the templates of what stands in them. See docs/world.md."""

import furnishing
import prison_rooms
from environment import Environment
from files import ContentError
from grounds import Grounds
from plan import PRISON, TOUCHED
from scenery import FACING, Scenery, enclosing, middle, point
from walls import tiles

SURROUNDINGS = "Prison/Templates/LevelEnvironment"
ZONE = "Prison/Templates/Level/Zone"

# The art of each expedition, in the order of the levels.
THEMES = "scrapyard timber bottles tyres laundry meadow cars charred containers rubber heap".split()


def build(plan):
    """By each level's id its record, in the form of `LevelConfig`. It is written to levels/<id>.json."""
    levels = {PRISON: Prison(plan).record()}
    for number, (level, theme) in enumerate(zip(plan.data["expedition"]["levels"], THEMES, strict=True), 1):
        levels[level["id"]] = expedition(plan, level["id"], number, theme)
    return levels


def add_template(plan, name, template):
    path = f"templates/{name}.json"
    plan.content.add(path, template)
    return path


def ambient(sound, rect):
    x0, z0, x1, z1 = rect
    return {"Sound": sound, "Triggers": [{"Position": point(*middle(rect)), "BoxSize": [x1 - x0, 4, z1 - z0]}]}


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
        return {
            "Id": PRISON,
            "Zones": [self._zone(id) for id in dict.fromkeys(zone_ids)],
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
        rooms = [room for room in self._grounds.rooms if room["zone"] == id]
        place = self._plan.rooms.get(id) or self._grounds.areas.get(id) or rooms[0]
        centre = middle(place["rect"])

        def of_kind(kind):
            return [room for room in rooms if room["kind"] == kind]

        lasting = Scenery()
        for room in rooms:
            furnishing.furnish(lasting, room, self._grounds, self._environment.walls)
        children = {"Scenery": lasting.as_object(centre)}
        stages = [
            {
                "Position": point(*centre),
                "RegistrationRoom": [
                    prison_rooms.registration_room(room, of_kind("desk")) for room in of_kind("registration")
                ],
                "CleanerStations": [prison_rooms.cleaner_station(room) for room in of_kind("cleaner")],
            }
        ]
        record = {"ID": id, "Position": point(*centre), "ZoneStages": stages}

        for block in of_kind("block"):
            if "pay" in block["spots"]:
                children["Stage0/Scenery"] = furnishing.closed_block(block).as_object(centre)
                stages.insert(0, {"Position": point(*centre), "DisposeOnUpgrade": True})
                record["CurrencyReceiverPlace"] = prison_rooms.pay_spot(block)
            children[f"Stage{len(stages) - 1}/Scenery"] = furnishing.open_block(block).as_object(centre)
            record["Cells"] = [prison_rooms.cell(room, ord(block["name"]) - ord("A") + 1) for room in of_kind("cell")]

        return record | {
            "TemplateLink": add_template(
                self._plan, f"{SURROUNDINGS}/Zones/{id}", {"base": ZONE, "children": children}
            ),
            "FogOfDestructibleConfigs": [
                self._fog(covered)
                for covered in (self._grounds.areas.get(id, {}), *rooms)
                if self._starts_under_fog(covered)
            ],
            "GatesConfig": [prison_rooms.gates(room) for room in of_kind("gates")],
            "BusStops": [prison_rooms.bus_stop(room) for room in of_kind("busstop")],
            "ExpeditionCars": [prison_rooms.expedition_car(room) for room in of_kind("car")],
        }

    def _with_its_cells(self, place):
        return [place] + [room for room in self._grounds.rooms if room.get("block") == place["id"]]

    def _starts_under_fog(self, place):
        """Where the first chapter plays, it has lifted before the player sees anything."""
        return "fog" in place and not any(
            self._plan.order[part["opens"] - 1]["chapter"] == 1
            for part in self._with_its_cells(place)
            if "opens" in part
        )

    def _fog(self, place):
        rect = enclosing([part["rect"] for part in self._with_its_cells(place)])
        template = furnishing.fog_template(rect, place.get("rubble"))
        return {
            "ID": place["fog"],
            "Position": point(*middle(rect)),
            "TemplateLink": add_template(self._plan, f"{SURROUNDINGS}/Fogs/{place['fog']}", template),
        }


def expedition(plan, id, number, theme):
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
        plan, f"Expedition/{number}/Zone", {"base": ZONE, "children": {"Scenery": scenery.as_object()}}
    )
    return {
        "Id": id,
        "LoadLabels": [f"Load_{id}"],
        "Zones": [{"ID": f"{id}_Zone", "TemplateLink": template, "ZoneStages": [{"Position": point(*frame["start"])}]}],
        "Ambients": [ambient("Dump", rect)],
        "PlayerStartPosition": point(*frame["start"]),
        "PlayerTutorialStartPosition": point(*frame["start"]),
        "ExitPosition": point(*frame["exit"]),
    }
