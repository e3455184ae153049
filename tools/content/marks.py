"""What marks.json says of the members of records and components."""

from files import ContentError

PATH = "marks.json"


def marked(content, mark):
    """Record, member and the mark's arguments, for each member that bears it."""
    for place, arguments in content.read(PATH)[mark].items():
        record, _, member = place.partition(".")
        yield record, member, arguments


def key_tables(content):
    """The keys of each marked collection, by the name of its table.

    A table is named after its member, and takes the keys of a map, unless the mark says otherwise.
    """
    tables = {}
    for record, member, arguments in marked(content, "GenerateKeysAttribute"):
        section = f"sections/{record.removesuffix('Content')}.json"
        field = arguments.get("UseField")
        try:
            entries = content.read(section)[member]
            keys = [entry[field] if field else entry for entry in entries]
        except KeyError as name:
            raise ContentError(f"{PATH}: {record}.{member}: {section} lacks {name}.") from None
        tables[arguments.get("OverrideName", member)] = keys
    return tables


def text_members(content):
    """The names of the members that hold keys of texts, as sections and templates write them."""
    return {member.lstrip("_") for _, member, _ in marked(content, "LocalizationSelectorAttribute")}
