"""The main line of the tutorial, from the order of unlocking. See docs/tutorial.md."""
import re
from pathlib import Path

import rubble
from files import ContentError, suggest
from plan import PRISON
from rooms import mine
from upgrades import LAST_CELL_STAGE, spare_after

TARGET_TYPES = {
    "block": "Zone",
    "busstop": "BusStop",
    "car": "ExpeditionCar",
    "caravan": "CaravanCar",
    "cell": "Cell",
    "cleaner": "CleanerStation",
    "desk": "RegistrationPlace",
    "gates": "EntranceGates",
    "hub": "CaravanHub",
    "mine": "Mine",
    "needs": "NeedsRoom",
    "production": "ProductionRoom",
    "radio": "RadioTower",
    "safe": "Safe",
    "stand": "GroupWorkersStand",
    "station": "ProductionStation",
    "tool": "ToolsUpgradePoint",
    "unit": "SupplyUnit",
    "workbench": "Workbench",
    "workshop": "Workshop",
}
WITH_TOOLTIP_ZONE = ("caravan", "gates", "hub", "mine", "radio", "station", "tool", "workshop")
# A needs room is shut while it is built, and the search knows no tooltip zone of it. That lies on its pay spot.
WHERE_TO_BUILD = dict.fromkeys(WITH_TOOLTIP_ZONE, "InteractionTooltipZone") | {"needs": "CurrencyReceiver"}

STEP_SOURCES = Path(__file__).resolve().parents[2] / "src/Game/Story/Steps"
REGISTRATION = re.compile(r"^\s*Register\w+<(\w+Step),", re.MULTILINE)

FOCUS_SECONDS = 0.8
GLANCE_SECONDS = 0.3  # at what is in view already
SHOW_SECONDS = 2.1
FOG_SECONDS = 1
END_SECONDS = 4  # for which the countdown is shown
KNOWS_HIS_ROUND = 6  # the chapter from which on nobody leads him to his money


def record(kind, **members):
    return {"$type": kind + "Step", **members}


def segment(id, *steps, wrong_level=()):
    """The game computes the id from the steps. It stands here too, for the checks, and a test compares the two."""
    base, clone = re.fullmatch(r"(.+?)(?:\((\d+)\))?", id).groups()
    return {
        "ManualId": base,
        "CloneIndex": int(clone or 0),
        "Steps": list(steps),
        "WrongLevelSteps": list(wrong_level),
    }


def id_of(segment):
    clone = segment.get("CloneIndex", 0)
    return f"{segment['ManualId']}({clone})" if clone else segment["ManualId"]


def segments_of(line):
    return [segment for chapter in line["Chapters"] for segment in chapter["Segments"]]


def inside_prison(type, id):
    return {"Level": PRISON, "TargetType": type, "EntityId": id}


class MainLine:
    """Each kind of the plan's steps has a method of its name, which gives its segments."""

    def __init__(self, plan, authored):
        self._plan = plan
        self._authored = authored
        self._texts = plan.content.read("texts/en.json")
        self._buildings = plan.content.read("sections/UpgradesV2.json")["Buildings"]
        self._finished_later = {step["of"] for step in plan.order if "of" in step}
        self._postponed = {}
        self._unread = {(group, key) for group in ("$icons", "$laterTitles") for key in authored[group]}
        self._unread |= {(quest, moment) for quest, lessons in authored["$lessons"].items() for moment in lessons}

    def chapters(self):
        for quest in self._authored["$lessons"]:
            if quest not in self._plan.number_of:
                raise ContentError(f"$lessons: The plan has no step '{quest}'. {suggest(quest, self._plan.number_of)}")
        chapters = {}
        for step in self._plan.order:
            chapters.setdefault(step["chapter"], []).extend(self._segments(step))
        if self._unread:
            raise ContentError(
                "\n".join(
                    f"{place}: No step asks for '{key}'. Correct or remove it." for place, key in sorted(self._unread)
                )
            )
        return [{"TutorialName": f"chapter_{number}", "Segments": segments} for number, segments in chapters.items()]

    def _segments(self, step):
        segments = getattr(self, "_" + step["kind"])(step)
        if step["quest"] in self._finished_later:
            segments, self._postponed[step["quest"]] = segments[:1], segments[1:]
        if step["quest"] not in map(id_of, segments):
            raise ContentError(
                f"The plan's step '{step['quest']}' must have the name of one of its segments: "
                f"{', '.join(map(id_of, segments))}."
            )
        # What helps to clear a place comes before the work, and the safe's countdown runs when he gets there.
        comes_first = step["kind"] in ("clear", "safe")
        first, last = (self._features(step), []) if comes_first else ([], self._features(step))
        segments[0]["Steps"][:0] = self._lifted_for(step) + first + self._lesson(step, "before")
        segments[-1]["Steps"] += (
            last + self._lesson(step, "after") + self._released_after(step) + self._lifted_after(step)
        )
        return segments

    # What any step may bring with it

    def _lesson(self, step, moment):
        self._unread.discard((step["quest"], moment))
        steps = self._authored["$lessons"].get(step["quest"], {}).get(moment, [])
        return [
            own | {"Target": self._target(own["Target"])} if isinstance(own.get("Target"), str) else own
            for own in steps
        ]

    def _features(self, step):
        if step["kind"] == "expedition" or self._is_expedition_crew(step):
            return []  # these two place theirs themselves
        return [record("EnableFeature", FeatureType=feature) for feature in step.get("feature", "").split()]

    def _released_after(self, step):
        """What may be bought freely from now on."""
        stages = [(extra["at"], extra["stage"]) for extra in self._plan.data["side"] if extra["after"] == step["quest"]]
        stages += [(other["at"], other["stage"]) for other in self._plan.order if other.get("early") == step["quest"]]
        for stage in range(2, LAST_CELL_STAGE + 1):
            named = {other["at"] for other in self._plan.order if other.get("stage") == stage}
            stages += [
                (id, stage)
                for id, room in self._plan.rooms.items()
                if room["kind"] == "cell" and id not in named and spare_after(self._plan, id, stage) == step["n"]
            ]
        return [record("UnlockUpgradeStage", Target=self._target(id), TargetStage=stage) for id, stage in stages]

    def _lifted_for(self, step):
        if step["chapter"] == 1:
            return []  # where it plays, there is no fog
        return [
            record("ShowZoneUnblocked", ZoneID=room["zone"], AnimationDelay=FOG_SECONDS)
            for room in self._plan.rooms.values()
            if "fog" in room and room.get("opens") == step["n"]
        ]

    def _lifted_after(self, step):
        return [
            record("ShowZoneUnblocked", ZoneID=id, AnimationDelay=FOG_SECONDS)
            for id, area in self._plan.areas.items()
            if "fog" in area and "rubble" not in area and area["after"] == step["quest"]
        ]

    # Pieces

    def _room(self, id):
        if id not in self._plan.rooms:
            raise ContentError(f"The plan has no room '{id}'. {suggest(id, self._plan.rooms)}")
        return self._plan.rooms[id]

    def _target(self, id):
        return inside_prison(TARGET_TYPES[self._room(id)["kind"]], id)

    def _is_expedition_crew(self, step):
        return step["kind"] == "worker" and self._room(step["at"]).get("group") == "Expedition"

    def _authored_icon(self, key):
        self._unread.discard(("$icons", key))
        return self._authored["$icons"][key]

    def _icon(self, step):
        if step.get("quest") in self._authored["$icons"]:
            return self._authored_icon(step["quest"])
        if "stage" in step:
            return self._buildings[step["at"]]["Stages"][str(step["stage"] - 1)]["IconLink"]
        if step["kind"] == "produce":
            return f"sprites/icons/{self._plan.numbers['stations'][step['at']]['item']}.png"
        if "item" in step:
            return f"sprites/icons/{step['item']}.png"
        return self._authored_icon(self._room(step["at"])["need"] if step["kind"] == "supply" else step["kind"])

    def _quest(self, step, kind="TutorialControlled", title=None, icon=None, **members):
        return {
            "$type": kind + "QuestConfig",
            "TitleText": title or step["title"],
            "IconLink": self._authored_icon(icon) if icon else self._icon(step),
            **members,
        }

    def _later_titles(self, step, ending, later_endings, usual):
        """Of the quests to wait and to finish: those that are worded for this very thing, else the usual ones."""
        own = [step["title"].removesuffix(ending) + later for later in later_endings]
        return [title if title in self._texts else other for title, other in zip(own, usual)]

    def _title_with_block(self, step):
        """From block B on, another one may sell the same, which would not count. So the title names the block."""
        block = self._plan.rooms.get(self._room(step["at"]).get("block"), {})
        own = f"{step['title']}_{block.get('name')}"
        return own if own in self._texts else step["title"]

    def _until_done(self, step, quest):
        during = self._lesson(step, "during")
        if source := self._source_or_none(step):
            wait = record("WaitQuestForRewardWithArrow", Target=source)
        elif during:
            wait = record("WaitQuestForReward")
        else:
            return [record("ActivateQuestAndWaitForReward", Quest=quest)]
        return [record("ActivateQuest", Quest=quest), *during, wait]

    def _source_or_none(self, step):
        """The pile of the station that makes the good, or the station itself if he may have to feed it first."""
        for id, made in self._plan.numbers["stations"].items():
            if made["item"] == step["item"]:
                is_fed = "feed" in step or "from" not in made or "produce_" + id in self._plan.number_of
                return inside_prison("ItemStack", self._room(id)["stack"]) if is_fed else self._target(id)

    def _show(self, id):
        return record(
            "FocusCameraByTarget",
            Target=self._target(id),
            PositionSelect="Object",
            InFocusDurationSec=FOCUS_SECONDS,
            SkipWhenInsideCameraView=True,
            IsAwaitFocus=True,
        )

    def _is_first(self, step):
        """The first of its kind is explained with a finger."""
        return step is next(other for other in self._plan.order if other["kind"] == step["kind"])

    # The kinds

    def _story(self, step):
        return [
            segment(
                step["quest"],
                record(
                    "ShowNewChapter",
                    Behaviour="All",
                    Chapter=step["chapter"],
                    DialogLocalization=step["title"],
                    ChapterLocalization=step["card"],
                    ChapterImageLink=self._authored["$pictures"][step["chapter"] - 1],
                ),
            )
        ]

    def _dialog(self, step):
        return [
            segment(
                step["quest"],
                record(
                    "ShowNewChapter",
                    Behaviour="DialogOnly",
                    Chapter=step["chapter"],
                    DialogLocalization=step["title"],
                ),
            )
        ]

    def _pay(self, step):
        room, target, stage = (
            self._room(step["at"]),
            self._target(step["at"]),
            step["stage"],
        )
        quest = self._quest(
            step,
            "UpgradeRoom",
            self._title_with_block(step),
            Target=target,
            PositionSelect="CurrencyReceiver",
            TargetLevel=stage,
        )
        spawn, wait = (
            record(
                "SpawnCurrencyReceiver",
                Behaviour=part,
                Target=target,
                TargetStage=stage,
            )
            for part in ("OnlySpawn", "OnlyWait")
        )
        # A path does not take the joystick away, as a visit of the camera would.
        wait["ShowNavigation"] = True
        if step["chapter"] < KNOWS_HIS_ROUND:
            wait["LeadToMoney"] = True
        # The wait takes the arrow away with the pay spot, before whatever is shown afterwards.
        steps = [
            spawn,
            record("ActivateQuest", Quest=quest),
            *self._lesson(step, "during"),
            wait,
            # What is new is seen before a card comes, or the camera goes on.
            record("WaitTime", TimeSeconds=SHOW_SECONDS),
            record("WaitQuestForReward"),
        ]
        if room["kind"] == "unit" and stage == 2:
            steps.append(
                record(
                    "ShowFreeProductionWorker",
                    Target=inside_prison("ProductionWorker", room["worker"]),
                )
            )
            steps.append(record("WaitTime", TimeSeconds=SHOW_SECONDS))
        return [segment(step["quest"], *steps)]

    def _build(self, step):
        kind, stage, guided = (
            self._room(step["at"])["kind"],
            step["stage"],
            self._is_first(step),
        )
        place = {
            "Target": self._target(step["at"]),
            "PositionSelect": WHERE_TO_BUILD.get(kind, "Object"),
        }
        self._unread.discard(("$laterTitles", step["at"]))
        wait, finish = self._authored["$laterTitles"].get(step["at"]) or self._later_titles(
            step,
            "_collect_res",
            ("_wait", "_finish"),
            ("quest_build_await_timer", "quest_build_finish"),
        )

        # An arrow leads back to a site that he knows. Over a room it would hang far from the tooltip.
        has_arrow = not guided and kind != "needs"
        # If it takes the camera along, the step to deliver must not do so again.
        led = self._lesson(step, "during")

        def phase(prefix, quest_kind, title, *steps, by_arrow=False, led=()):
            quest = self._quest(step, quest_kind, title, **place, TargetLevel=stage)
            deed = [*steps, record("WaitQuestForReward")]
            if by_arrow:
                # These steps have the camera fly there. So they come when all is done, and serve those who skip it.
                deed = [record("WaitQuestForRewardWithArrow", Target=place["Target"]), *steps]
            return segment(
                step["quest"].replace("upgrade_", prefix, 1),
                record("ActivateQuest", Quest=quest),
                *led,
                *deed,
            )

        deliver = phase(
            "upgrade_",
            "CollectResources",
            step["title"],
            record(
                "BuyKeyUpgrade",
                **place,
                TargetStage=stage,
                CanSkipTimer=guided,
                SkipWhenInsideCameraView=True,
            ),
            by_arrow=has_arrow and (stage > 1 or led),
            led=led,
        )
        deliver["Steps"].insert(0, record("UnlockUpgradeStage", Target=place["Target"], TargetStage=stage))
        # The finger holds the camera on the building through all three, so it must hold the player there too.
        return [
            deliver,
            phase(
                "wait_",
                "AwaitUpgradeTimer",
                wait,
                record("WaitKeyUpgrade", **place, TargetStage=stage, CanSkipTimer=guided),
            ),
            phase(
                "unlock_",
                "UpgradeTool" if kind == "tool" else "UpgradeRoom",
                finish,
                record("FinishKeyUpgrade", **place, TargetStage=stage, Finger=guided),
                record("WaitTime", TimeSeconds=SHOW_SECONDS),
                by_arrow=has_arrow,
            ),
        ]

    def _craft(self, step):
        item, guided = step["item"], self._is_first(step)
        what = {"ItemId": item, "Target": self._target(step["at"])}
        wait, finish = self._later_titles(
            step,
            "_collect_resources",
            ("_await_timer", "_get_item"),
            ("quest_craft_await_timer", "quest_craft_get_item"),
        )
        return [
            segment(
                "craft_" + item,
                record("BuyCraft", Quest=self._quest(step), **what, Finger=guided),
            ),
            segment(
                "wait_" + item,
                record("WaitCraft", Quest=self._quest(step, title=wait), **what),
            ),
            segment(
                "collect_" + item,
                record(
                    "FinishCraft",
                    Quest=self._quest(step, title=finish),
                    **what,
                    Finger=guided,
                ),
            ),
        ]

    def _airdrop(self, step):
        id, tower = step["at"], self._target(step["at"])
        wait, finish = (self._quest(step, title="quest_airdrop_order_" + name) for name in ("await_timer", "finish"))
        return [
            segment(
                "start_order_" + id,
                record(
                    "OrderAirDrop",
                    Quest=self._quest(step),
                    Target=tower,
                    SkipWhenInsideCameraView=True,
                ),
            ),
            segment(
                "wait_order_" + id,
                record("WaitAirDrop", Quest=wait, Target=tower),
                wrong_level=[record("WaitAirDropWrongLevel")],
            ),
            segment(
                "collect_order_" + id,
                record("FinishAirDropOrder", Quest=finish, Target=tower, Finger=True),
            ),
        ]

    def _finish(self, step):
        return self._postponed.pop(step["of"])

    def _photo(self, step):
        # In one segment, the camera goes from the first guest straight on to the desk, and not home in between.
        return [
            segment(
                step["quest"],
                record("SpawnPrisoners"),
                record(
                    "PhotoCameraInteraction",
                    Quest=self._quest(step),
                    ManualId=step["quest"].removeprefix("register_"),
                    CameraFocusDuration=0,
                ),
            )
        ]

    def _clean(self, step):
        cell = self._target(step["at"])
        return [
            segment(
                step["quest"],
                record("ActivateQuest", Quest=self._quest(step, "CleanCell", Target=cell)),
                record("WaitQuestForRewardWithArrow", Target=cell),
            )
        ]

    def _receive(self, step):
        part = step.get("part", False)
        quest = self._quest(
            step,
            "ReceiveInventoryItem",
            GameMode="Expeditions" if part else "Level",
            InventoryItemID=step["item"],
            Amount=step["amount"],
        )
        # The truck's popup shows the part, so it is chosen in the prison too, which is the wrong level for its quest.
        choice = [record("SetCurrentExpeditionItem", ItemId=step["item"])] if part else []
        # Else it would lie in every later level.
        found = [record("SetCurrentExpeditionItem", ItemId="")] if part else []
        # Whoever is asked for the first goods of a station is shown how to feed it.
        feeding = self._produce(step["feed"] | {"kind": "produce"}) if "feed" in step else []
        return feeding + [
            segment(
                step["quest"],
                *choice,
                *self._until_done(step, quest),
                *found,
                wrong_level=choice,
            )
        ]

    def _clear(self, step):
        return [
            segment(
                step["quest"],
                record(
                    "DestructObjects",
                    Quest=self._quest(step),
                    Level=PRISON,
                    ObjectIdPrefix=rubble.prefix_of(step),
                    ShowNavigation=True,
                ),
                record("WaitTime", TimeSeconds=SHOW_SECONDS),  # for what the last piece held
            )
        ]

    def _supply(self, step):
        def at_shelf(behaviour, shelf, title=None, **members):
            return segment(
                f"supply_{behaviour}_{shelf}",
                record(
                    "InteractShelf",
                    Quest=self._quest(step, title=title),
                    Behaviour=behaviour,
                    Target=inside_prison("Shelf", shelf),
                    Amount=step["amount"],
                    **members,
                ),
            )

        room = self._room(step["at"])
        unit = next(
            other for other in self._plan.rooms.values() if other["kind"] == "unit" and other["need"] == room["need"]
        )
        fill = at_shelf("PutOnShelfFromPlayer", room["shelf"], Source=self._target(unit["id"]))
        if not self._is_first(step):
            return [fill]
        # The first time, each part of the way is a quest of its own.
        store = next(iter(self._room(unit["room"])["shelves"]))
        return [
            at_shelf(
                "PutOnShelfFromSource",
                store,
                "quest_tutorial_make_robes",
                Source=self._target(unit["id"]),
            ),
            at_shelf("GetFromShelf", store, "quest_tutorial_start_7"),
            fill,
        ]

    def _produce(self, step):
        return [
            segment(
                "produce_" + step["at"],
                record(
                    "SpendItemsToAccumulator",
                    Quest=self._quest(step),
                    Target=self._target(step["at"]),
                    AmountToLoad=step["amount"],
                ),
            )
        ]

    def _rescue(self, step):
        worker = inside_prison("RescuableWorker", step["quest"].removeprefix("save_"))
        return [
            segment(
                step["quest"],
                record(
                    "RescueWorker",
                    Quest=self._quest(step),
                    Target=worker,
                    FocusCamera=True,
                    MaximumFollowTime=4,
                ),
            )
        ]

    def _safe(self, step):
        return [
            segment(
                step["quest"],
                record(
                    "SafeInteraction",
                    Quest=self._quest(step),
                    CameraFocusDuration=GLANCE_SECONDS,
                ),
            )
        ]

    def _mine(self, step):
        crusher, handful = mine.station_of(self._plan), self._plan.numbers["mine"]["in_hands"]
        return [
            segment(
                step["quest"],
                record(
                    "WaitMineTimer",
                    Quest=self._quest(step),
                    Target=self._target(step["at"]),
                    ShowTargetSecondsBeforeEnd=3,
                ),
            ),
            segment(
                "produce_" + crusher,
                record(
                    "SpendItemsFromShelfToAccumulator",
                    Quest=self._quest(step, title="quest_load_material_cooper_ore_1"),
                    ShelfTarget=inside_prison("Shelf", self._room(step["at"])["shelf"]),
                    AccumulatorTarget=self._target(crusher),
                    Amount=handful,
                    AmountToLoad=handful,
                ),
            ),
        ]

    def _worker(self, step):
        room = self._room(step["at"])
        target = (
            self._target(step["at"]) if room["kind"] == "stand" else inside_prison("ProductionWorker", room["worker"])
        )
        quest = self._quest(step, "TutorialControlledWithTarget", Target=target)
        if self._is_expedition_crew(step):  # its stand is there only once its feature is on
            features = [record("EnableFeature", FeatureType=feature) for feature in step["feature"].split()]
            return [
                segment(
                    step["quest"],
                    *features,
                    record("ReachNavigationPoint", Quest=quest, ReachDistance=3),
                )
            ]
        kind = "StartDemoCleanerGroupWorkers" if room["kind"] == "stand" else "ShowPaidProductionWorker"
        return [segment(step["quest"], record(kind, Quest=quest))]

    def _expedition(self, step):
        pick_up, fill_up, burn, home = step["segments"]
        level = self._plan.level_ids()[1]
        # Who comes home too early is led out again.
        back = [
            self._show(step["at"]),
            record("InteractWithExpedition", Target=self._target(step["at"])),
        ]

        def quest(title, icon):
            return self._quest(step, title=title, icon=icon)

        return [
            segment(
                step["quest"],
                record("GoToLevel", Quest=self._quest(step), Level=level, ManualId="first"),
            ),
            segment(
                pick_up,
                record(
                    "PickUpFlamethrower",
                    Quest=quest("quest_pick_up_flamethrower", "flamethrower"),
                ),
                record("EnableFeature", FeatureType="Flamethrower"),
                wrong_level=back,
            ),
            segment(
                fill_up,
                record(
                    "FillUpFlamethrower",
                    Quest=quest("quest_fill_flamethrower", "fuel"),
                    ManualId="first",
                ),
                wrong_level=back,
            ),
            segment(
                burn,
                record(
                    "DestructFlammableObjects",
                    Quest=quest("quest_clear_area_of_throns", "flamethrower"),
                    ManualId="first",
                    ObjectIdPrefix="Tutorial_Thorns_Object",
                ),
                wrong_level=back,
            ),
            segment(
                home,
                record(
                    "GoToLevel",
                    Quest=quest("quest_return_to_base", "home"),
                    Level=PRISON,
                    ManualId="first",
                ),
                record("EnableFeature", FeatureType="Expeditions"),
            ),
        ]

    def _end(self, step):
        look = self._show(step["at"]) | {"InFocusDurationSec": END_SECONDS, "SkipWhenInsideCameraView": False}
        countdown = record("ShowKeyUpgradePopup", Target=self._target(step["at"]), ShowDuration=END_SECONDS)
        return [segment(step["quest"], record("StartCaravanEndgame"), look, countdown)]


def ids_in(value):
    if isinstance(value, dict):
        if value.get("ID") and value.get("TemplateLink") != "":  # else it is a place where nothing stands yet
            yield value["ID"]
        value = list(value.values())
    if isinstance(value, list):
        for member in value:
            yield from ids_in(member)


def lacking(step, ids):
    """What a step names and no level has."""
    if step["$type"] == "UnlockUpgradeStageStep":
        return  # it only writes to the save
    targets = [
        member["EntityId"]
        for holder in (step, step.get("Quest", {}))
        for member in holder.values()
        if isinstance(member, dict) and "EntityId" in member
    ]
    yield from (f"'{id}'" for id in (*targets, step.get("ZoneID")) if id and id not in ids)
    if (prefix := step.get("ObjectIdPrefix")) and not any(id.startswith(prefix) for id in ids):
        yield f"'{prefix}…'"


def playable_kinds(content):
    """The kinds of steps for which the game registers a processor."""
    sources = list(STEP_SOURCES.glob("*Steps.cpp"))
    content.inputs.update(sources)
    return {kind for source in sources for kind in REGISTRATION.findall(source.read_text("utf-8"))}


def complete(lines, content):
    """Numbers the segments. One that lacks something would hold the player for ever."""
    kinds = playable_kinds(content)
    ids = {id for level in content.list("levels/") for id in ids_in(content.read(level))}
    segments = [segment for line in lines.values() for segment in segments_of(line)]
    faults = []
    for index, segment in enumerate(segments, 1):
        segment["GlobalIndex"] = index
        steps = segment["Steps"] + segment.get("WrongLevelSteps", [])
        if lacks := dict.fromkeys(lack for step in steps for lack in lacking(step, ids)):
            faults.append(f"Tutorials: The segment '{id_of(segment)}' names {', '.join(lacks)}, which no level has.")
        for kind in dict.fromkeys(step["$type"] for step in steps if step["$type"] not in kinds):
            faults.append(
                f"Tutorials: The segment '{id_of(segment)}' has a {kind}, which has no processor. {suggest(kind, kinds)}"
            )
    if faults:
        raise ContentError("\n".join(faults))
