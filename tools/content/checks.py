"""Finds names that lead nowhere: files, items, sounds, texts, tutorial segments, products, offers, workers.

The forms of the records are checked by their reader, in the game's tests.
"""
import re
from collections import Counter
from pathlib import Path

import instant_offers
import marks
import triggers
import tutorial
from files import suggest

FILE = re.compile(r"(animators|levels|models|sounds|sprites|templates)/.+|.+\.(glb|json|ogg|png)")
TEXT_KEY = re.compile(r"\w+_\w+")

# What the texts under these members of a section must name. "A.B" is a member B inside a member A.
# Those that name texts stand in marks.json.
MEMBERS = {
    "item": """id Rewards.ID Reward.ID RewardId RewardType ResourceItem ResultResource OutputItemId InventoryItem
               ItemsCounterSorting ItemsExpeditionSorting ExcludeFromBoxItems TriggerResourceIds
               InventoryItemID Steps.ItemId""",
    "item or carried kind": "InputItemId",
    "tutorial segment": """QuestId SearchableAfter CraftableAfter ConvertableAfter NotEnoughTooltipVisibleAfter
                           DownloadAfterTutorialStep SaveAfterTutorial AutoShowAfterTutorialStep
                           EnableAfterTutorialStep ShowAfterTutorialStep
                           TutorialID""",
    "object with stages": "RateUsShowCondition.ID RepeatCleanUpgradeCondition.ID ConditionForUpgrade.ID "
    "TooltipCondition.ID Condition.ID",
    "product": "ProductID ProductionWorkers.OfferId",
    "offer": "TargetOfferId Conditions.OfferId ExpeditionResourceOfferChain",
    "production worker": "ProductionWorker1 ProductionWorker2",
    "crew": "GroupWorkerId",
    "ad placement": "AdsPlacement",
    "label": "LoadLabels",
    "level": "Level",
    "icon group": "IconGroup",
}
# These give the same members other meanings. Sounds are known by their ending here too.
OTHER_RECORDS = ("animators/", "levels/", "templates/")
KIND_OF_MEMBER = {member: kind for kind, members in MEMBERS.items() for member in members.split()}


def texts_in(value, place=()):
    """Each text below a value, with the members and indexes that lead to it."""
    if isinstance(value, str):
        yield place, value
    elif isinstance(value, dict):
        for name, member in value.items():
            yield from texts_in(member, (*place, name))
    elif isinstance(value, (list, tuple)):
        for index, element in enumerate(value):
            yield from texts_in(element, (*place, index))


def worded(place):
    return "".join(f"[{step}]" if isinstance(step, int) else f".{step}" for step in place).lstrip(".")


def kind_at(place, kinds):
    *outer, member = [step for step in place if isinstance(step, str)]
    for name in (*(f"{parent}.{member}" for parent in reversed(outer)), member):
        if name in kinds:
            return kinds[name]
    return "sound" if member.endswith(("Sound", "sound")) else None


def offer_id(offer):
    return "soft_offer" if offer.get("$type") == "SoftOfferConfig" else offer.get("ID") or offer.get("ProductID", "")


def known_names(content):
    def section(name):
        return content.read(f"sections/{name}.json")

    inventory, audio, workers = (
        section("Inventory"),
        section("Audio"),
        section("Workers"),
    )
    items = [item["ItemId"] for item in inventory["Items"]]
    placements = content.read("keys.json")["AdsPlacements"]
    return {
        "item": items,
        "item or carried kind": items + [carried["CarryType"] for carried in inventory["CarryItems"]],
        "sound": [*audio["Sounds"], *audio["Ambient"]],
        "text": content.read("texts/en.json"),
        "tutorial segment": [
            tutorial.id_of(segment) for segment in tutorial.segments_of(section("Tutorials")["Lines"]["Main"])
        ],
        "object with stages": section("UpgradesV2")["Buildings"],
        "product": [product["ProductID"] for product in section("Products")["Products"]],
        "offer": [offer_id(offer) for offer in section("Offers")["Offers"]],
        "production worker": workers["ProductionWorkers"],
        "crew": workers["GroupWorkers"],
        "ad placement": placements["Interstitials"] + placements["Rewarded"],
        "label": content.read("catalogue.json"),
        "level": ["Any_Expedition", *(Path(path).stem for path in content.list("levels/"))],
        "icon group": [sprite["Id"] for sprite in content.read("provider/DestructibleContent.json")["SpriteById"]],
    }


def unknown_names(path, content, known, kinds):
    if path.startswith(OTHER_RECORDS):
        kinds = {}
    for place, text in texts_in(content.read(path)):
        if FILE.fullmatch(text):
            if not content.exists(text):
                near = content.list(text.partition("/")[0]) or content.list("")
                yield f"{path}: {worded(place)}: There is no file '{text}'. {suggest(text, near)}"
        elif text and (kind := kind_at(place, kinds)) and text not in known[kind]:
            yield f"{path}: {worded(place)}: '{text}' is no {kind}. {suggest(text, known[kind])}"


def unknown_texts_of_templates(content, known, kinds):
    """A label may also be given its very words, which are told from a key by their looks."""
    for path in content.list("templates/"):
        for place, text in texts_in(content.read(path)) if path.endswith(".json") else ():
            if TEXT_KEY.fullmatch(text) and place[-1] in kinds and text not in known["text"]:
                yield f"{path}: {worded(place)}: '{text}' is no text. {suggest(text, known['text'])}"


def repeated_ids(known):
    for kind, file in (
        ("item", "Inventory"),
        ("product", "Products"),
        ("offer", "Offers"),
        ("tutorial segment", "Tutorials"),
    ):
        for id, count in Counter(known[kind]).items():
            if count > 1:
                yield f"sections/{file}.json: The {kind} '{id}' is listed {count} times."


def unswitched_offers(content, known):
    path = "publisher/remote-config.json"
    switches = content.read(path)["game_settings"]["OffersAvailability"]
    for id in known["offer"]:
        if id not in switches:
            yield f"{path}: OffersAvailability lacks '{id}'. List it, as true or false."
    for id in switches:
        if id not in known["offer"]:
            yield f"{path}: OffersAvailability: '{id}' is no offer. {suggest(id, known['offer'])}"


def unpriced_products(content, known):
    path = "publisher/store-prices.json"
    prices = content.read(path)
    for id in known["product"]:
        if prices.get(id, 0) <= 0:
            yield f"{path}: The product '{id}' has no price."


def faults_of_sale(content, known):
    """What would open without end, or take the player's money and give him nothing."""
    offers = content.read("sections/Offers.json")
    products = content.read("sections/Products.json")["Products"]
    rewards = {product["ProductID"]: product.get("Rewards", []) for product in products}

    for offer in offers["Offers"]:
        id = offer_id(offer)
        if not offer.get("ForceShowConditions", {}).get("Conditions"):
            yield f"sections/Offers.json: '{id}' has no ForceShowConditions, and would open without end. Give it an AlwaysLockedOfferCondition."
        kinds = [reward.get("ProductType", "Consumable") for reward in rewards.get(id, [])]
        if offer["$type"] == "NoAdsOfferConfig" and "Consumable" not in kinds:
            yield f"sections/Products.json: '{id}' needs a consumable reward for its popup to show."

    for name, worker in content.read("sections/Workers.json")["ProductionWorkers"].items():
        if not worker.get("IsFree") and worker.get("OfferId") not in known["offer"]:
            yield f"sections/Workers.json: {name} is not free, and no offer has his OfferId '{worker.get('OfferId', '')}'."

    on_cards = {text for place, text in texts_in(content.read("sections/Bank.json")) if place[-1] == "ProductID"}
    pack = content.read("sections/ResourcesGet.json")
    if pack.get("Discount") and pack["ProductID"] in on_cards:
        yield f"sections/ResourcesGet.json: '{pack['ProductID']}' has a Discount, but the shop sells it at the same price."

    granted = {*on_cards, pack["ProductID"], *offers["ExpeditionResourceOffer"]["ExpeditionResourceOfferChain"]}
    for id in rewards:
        if rewards[id] and id not in granted:
            yield f"sections/Products.json: '{id}' has rewards that the shop does not grant. Put it on a card of sections/Bank.json."


def faults(content):
    known = known_names(content)
    texts = dict.fromkeys(marks.text_members(content), "text")
    kinds = KIND_OF_MEMBER | texts
    paths = [
        path
        for folder in ("sections/", "provider/", "publisher/", "keys.json", *OTHER_RECORDS)
        for path in content.list(folder)
        if path.endswith(".json") and not path.endswith(".base.json")
    ]
    return [
        *(fault for path in paths for fault in unknown_names(path, content, known, kinds)),
        *unknown_texts_of_templates(content, known, texts),
        *repeated_ids(known),
        *unswitched_offers(content, known),
        *unpriced_products(content, known),
        *faults_of_sale(content, known),
        *instant_offers.faults(content),
        *triggers.faults(content),
    ]
