"""The rubble that bars the prison's streets and rooms."""


def build(zone):
    """NOT BUILT YET: it is painted into the fog."""
