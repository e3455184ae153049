"""The places where a parcel may appear."""


def build(zone):
    """NOT BUILT YET."""
