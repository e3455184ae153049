"""A zone of the prison while its rooms are being put into it."""

from scenery import Scenery, middle, point

ZONE = "Prison/Templates/Level/Zone"
SURROUNDINGS = "Prison/Templates/LevelEnvironment"


def add_template(plan, name, template):
    path = f"templates/{name}.json"
    plan.content.add(path, template)
    return path


class Zone:
    def __init__(self, id, plan, grounds, walls):
        self.id, self.plan, self.grounds, self.walls = id, plan, grounds, walls
        self.rooms = [room for room in grounds.rooms if room["zone"] == id]
        # What stands there at every stage.
        self.scenery = Scenery()

        place = plan.rooms.get(id) or grounds.areas.get(id) or self.rooms[0]
        self._centre = middle(place["rect"])
        self._stages = [{"Position": point(*self._centre)}]
        self._stage_scenery = {}
        self._members = {}

    def rooms_of_kind(self, kind):
        return [room for room in self.rooms if room["kind"] == kind]

    def furniture_of(self, id, parent_at):
        """What the room of that id brings when it is built, as an object for the template of its stage."""
        return self.grounds.furniture.put_brought_by(id, Scenery()).as_object(parent_at)

    def stage_count(self):
        return len(self._stages)

    def add(self, list_name, record):
        """To a list of `ZoneConfig`."""
        self._members.setdefault(list_name, []).append(record)

    def add_to_stage(self, list_name, record):
        """To a list of the last `ZoneStageConfig`."""
        self._stages[-1].setdefault(list_name, []).append(record)

    def begin_closed(self, scenery, pay_spot):
        """Puts a stage before the open one, which goes when it is paid for."""
        self._stages.insert(0, {"Position": point(*self._centre), "DisposeOnUpgrade": True})
        self._stage_scenery["Stage0/Scenery"] = scenery.as_object(self._centre)
        self._members["CurrencyReceiverPlace"] = pay_spot

    def furnish_last_stage(self, scenery):
        self._stage_scenery[f"Stage{len(self._stages) - 1}/Scenery"] = scenery.as_object(self._centre)

    def record(self):
        template = {
            "base": ZONE,
            "children": {
                "Scenery": self.scenery.as_object(self._centre),
                **self._stage_scenery,
            },
        }
        return {
            "ID": self.id,
            "Position": point(*self._centre),
            "TemplateLink": add_template(self.plan, f"{SURROUNDINGS}/Zones/{self.id}", template),
            "ZoneStages": self._stages,
            **self._members,
        }
