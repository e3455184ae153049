"""The stand of a booster."""


def build(zone, stand):
    """NOT BUILT YET."""
