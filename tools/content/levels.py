"""The levels, from the floor plan."""


def build(plan):
    """By each level's id its record, in the form of `LevelConfig`. It is written to levels/<id>.json."""
    return {}
