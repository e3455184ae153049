"""Builds the game's models out of simple shapes. Runs inside Blender: README.md tells how.

All scripts use Blender's axes: x to the model's left, y to its back, z up. The .glb files get glTF's axes.
"""
import numpy

numpy.bool = bool
numpy.int = int
numpy.float = float  # Debian's Blender 3.4 needs these old names

import functools
import json
import math
import os
import struct
import sys
from contextlib import contextmanager

import bmesh
from mathutils import Euler, Vector

ART = os.path.dirname(os.path.abspath(__file__))
MODEL_FOLDER = f"{os.path.dirname(ART)}/content/models"
ICON_FOLDER = f"{os.path.dirname(ART)}/content/sprites/icons"
PREVIEW_FOLDER = f"{ART}/preview"  # git ignores it

BOTH = (-1, 1)  # `for x in BOTH:` draws something on both sides
FRONT = (90, 0, 0)  # turns a lying picture, disc or ring so that it faces forward

PALETTE = dict(
    white="FFFFFF",
    cream="FFF1DC",
    silver="D5DEEA",
    grey="A9B6C8",
    steel="7688A3",
    iron="4C5A73",
    black="2B3042",
    red="F0433F",
    maroon="B52B3A",
    orange="FF8A1F",
    rust="DB5F12",
    yellow="FFC928",
    gold="F5A614",
    brass="C97F16",
    lime="9BDB3C",
    green="3FB950",
    meadow="55C559",
    forest="23864A",
    teal="1FB5A6",
    sky="63C7FF",
    blue="2F80ED",
    royal="2456C4",
    navy="233A7D",
    purple="8B5CF0",
    violet="B08CFF",
    lilac="E0D2FF",
    pink="FF7FA8",
    peach="FFC79E",
    tan="EBA877",
    brown="B06F45",
    cocoa="74452C",
    wood="D9934F",
    plank="EDB36F",
    bark="9A5B33",
    sand="F1D9A7",
    dune="E3C58E",
    concrete="C3CBD8",
    cement="B2BCCD",
    slate="8E9AAF",
    water="8FDCFF",
    blond="FFCF5C",
    ginger="D9622B",
    chestnut="6B3B24",
    ink="2A2433",
    ash="E3E6EE",
    mint="BDEFD8",
    birch="F5C88C",
)


def paler(colour, share):
    """A colour of the palette with that share of white."""
    return "".join(f"{round(part + (255 - part) * share):02X}" for part in bytes.fromhex(PALETTE[colour]))


def rgb(colour):
    """The linear red, green and blue of a palette name or a code, as glTF and Blender want them."""
    code = PALETTE.get(colour, colour)
    values = [int(code[i : i + 2], 16) / 255 for i in (0, 2, 4)]
    return tuple(v / 12.92 if v < 0.04045 else ((v + 0.055) / 1.055) ** 2.4 for v in values)


# --- Models and their nodes ----------------------------------------------------------------------------------------

MODELS = {}  # name -> function that draws the model
_here = None  # the node that takes the next shape


class Node:
    """A part that the game can move on its own. It turns about the point `at`."""

    def __init__(self, name, at=(0, 0, 0), parent=None):
        self.name, self.at, self.parent = name, Vector(at), parent
        self.children, self.clips, self.size = [], [], 1
        self.corners = []  # (position, normal, colour); three make a triangle
        if parent:
            parent.children.append(self)

    def all(self):
        return [self] + [node for child in self.children for node in child.all()]


def model(draw):
    """Decorator: the function draws the model of the same name."""
    MODELS[draw.__name__] = draw
    return draw


def extra(draw):
    """Decorator: a model that is only drawn into pictures. It is not saved."""
    draw.is_extra = True
    return model(draw)


def stages(count):
    """Decorator: the function draws the models name_1, name_2 … and gets their number."""

    def register(draw):
        for number in range(1, count + 1):

            def one(number=number):
                draw(number)

            one.__name__, one.__module__ = f"{draw.__name__}_{number}", draw.__module__
            model(one)
        return draw

    return register


def build(name):
    root = Node(name)
    with inside(root):
        MODELS[name]()
    return root


@contextmanager
def inside(node):
    global _here
    before, _here = _here, node
    try:
        yield node
    finally:
        _here = before


def node(name, at):
    """`with node("door", at=hinge):` draws a movable part. Positions still count from the model's origin."""
    return inside(Node(name, at, _here))


def mark(name, at):
    """An empty node: a place where the game puts something."""
    Node(name, at, _here)


def node_names():
    """The nodes that the current model has so far."""
    return [part.name for part in _here.all()]


# --- Shapes --------------------------------------------------------------------------------------------------------

detail = 1  # 1 draws for the game, 4 for a picture seen from near


def add(colours, points, faces, at=(0, 0, 0), rot=(0, 0, 0), sharp=50):
    """Adds faces to the current node: one colour for all or one for each. Edges above `sharp` degrees stay edges."""
    turn = Euler([math.radians(a) for a in rot]).to_matrix()
    points = [turn @ Vector(p) + Vector(at) for p in points]
    around = [[] for _ in points]  # the faces at each point, as normals as long as the face is big
    areas = []
    for face in faces:
        corners = [points[i] for i in face]
        areas.append(sum((a.cross(b) for a, b in zip(corners, corners[1:] + corners[:1])), Vector()))
        for i in face:
            around[i].append(areas[-1])
    limit = math.cos(math.radians(sharp))
    smooth = [_smooth_groups([area for area in near if area.length > 1e-9], limit) for near in around]
    for number, (face, area) in enumerate(zip(faces, areas)):
        if area.length > 1e-9:
            colour = colours if isinstance(colours, str) else colours[number]
            corners = [(points[i], next(n for group, n in smooth[i] if area in group), colour) for i in face]
            for i in range(1, len(face) - 1):
                _here.corners += corners[0], corners[i], corners[i + 1]


def _smooth_groups(areas, limit):
    """Faces that share a normal. Big ones weigh more, so they look flat and only the bevels look round."""
    groups = []
    while areas:
        group, areas = areas[:1], areas[1:]
        for one in group:  # grows while we walk through it
            group += [other for other in areas if one.dot(other) > limit * one.length * other.length]
            areas = [other for other in areas if other not in group]
        groups.append((group, sum(group, Vector()).normalized()))
    return groups


def _add_bmesh(colour, mesh, at, rot):
    bmesh.ops.recalc_face_normals(mesh, faces=mesh.faces)
    mesh.verts.index_update()
    add(colour, [v.co for v in mesh.verts], [[v.index for v in f.verts] for f in mesh.faces], at, rot)
    mesh.free()


def box(colour, at, size, bevel=0.03, rot=(0, 0, 0), top=1):
    """A box with round edges. `top` scales its upper side."""
    mesh = bmesh.new()
    bmesh.ops.create_cube(mesh, size=1)
    for v in mesh.verts:
        scale = top if v.co.z > 0 else 1
        v.co = v.co.x * size[0] * scale, v.co.y * size[1] * scale, v.co.z * size[2]
    if bevel:
        bmesh.ops.bevel(
            mesh, geom=mesh.edges[:], offset=min(bevel, min(size) * 0.45), segments=detail, profile=0.5, affect="EDGES"
        )
    _add_bmesh(colour, mesh, at, rot)


def loft(colours, rings, at=(0, 0, 0), rot=(0, 0, 0), sides=12, square=2, sharp=50, ends=True):
    """A skin over rings (z, radius x, radius y, shift y) from bottom to top. `square` 2 is round, 4 nearly a box.

    Several colours paint the bands between the rings from bottom to top; the last one goes on.
    Without `ends` it is an open pipe: good where other shapes hide them.
    """
    sides *= 1 if detail == 1 or sides < 8 else 3  # fewer than 8 are meant as edges, like those of a nut
    points, faces, paint = [], [], []
    colours = [colours] if isinstance(colours, str) else colours
    for z, rx, ry, shift in ((*r, *(r[1], 0)[len(r) - 2 :]) for r in rings):
        for i in range(sides):
            c, s = (math.copysign(abs(f) ** (2 / square), f) for f in circle((i + 0.5) / sides))
            points.append((c * rx, s * ry + shift, z))
    for band in range(len(rings) - 1):
        a = band * sides
        faces += [(a + i, a + (i + 1) % sides, a + sides + (i + 1) % sides, a + sides + i) for i in range(sides)]
        paint += [colours[min(band, len(colours) - 1)]] * sides
    faces += [range(sides - 1, -1, -1), range(len(points) - sides, len(points))]
    # A ring of no size is a tip: its four-sided faces are triangles.
    merged = [_without_twins(face, points) for face in faces]
    paint += colours[0], colours[min(len(rings) - 2, len(colours) - 1)]
    drawn = list(zip(merged, paint))[: None if ends else -2]
    kept = [(face, colour) for face, colour in drawn if len(face) > 2]
    add([colour for _, colour in kept], points, [face for face, _ in kept], at, rot, sharp)


def circle(part):
    return math.cos(part * math.tau), math.sin(part * math.tau)


def _without_twins(face, points):
    kept = []
    for i in face:
        if not any((Vector(points[i]) - Vector(points[k])).length < 1e-6 for k in kept):
            kept.append(i)
    return kept


def cyl(colour, at, radius, height, bevel=0.02, rot=(0, 0, 0), top=None, sides=12):
    """An upright cylinder about its centre. `top` is the upper radius, if it differs."""
    top, h, b = radius if top is None else top, height / 2, min(bevel, height * 0.45)
    round_edge = [(b * (1 - c), b * (1 - s)) for c, s in (circle(i / detail / 4) for i in range(detail + 1))]
    lower = [(-h + down, radius - back) for back, down in round_edge[::-1]] if b else [(-h, radius)]
    upper = [(h - down, max(top - back, 0)) for back, down in round_edge] if b else [(h, top)]
    loft(colour, lower + upper, at, rot, sides)


def ball(colour, at, radius, rot=(0, 0, 0), sides=12, rings=7, square=2):
    """A ball, or an egg when `radius` has three numbers."""
    rx, ry, rz = radius if isinstance(radius, tuple) else (radius,) * 3
    rings *= 1 if detail == 1 else 3
    profile = []
    for i in range(rings + 1):
        c, s = circle(i / rings / 2 - 0.25)
        c, s = (math.copysign(abs(f) ** (2 / square), f) for f in (0 if i in (0, rings) else c, s))
        profile.append((s * rz, c * rx, c * ry))
    loft(colour, profile, at, rot, sides, square, sharp=80)


def tube(colour, points, radius, sides=6, closed=False):
    """A bent pipe through the points."""
    sides *= 1 if detail == 1 else 3
    points = [Vector(p) for p in points]
    count, ring, faces = len(points), [], []
    across = None
    for i, p in enumerate(points):
        after, before = points[(i + 1) % count], points[i - 1]
        along = (after if closed or i < count - 1 else p) - (before if closed or i else p)
        along.normalize()
        across = (along.orthogonal() if across is None else across - along * across.dot(along)).normalized()
        side = along.cross(across)
        ring += [p + (across * c + side * s) * radius for c, s in (circle(k / sides) for k in range(sides))]
    for a in range(0, (count - (not closed)) * sides, sides):
        b = (a + sides) % len(ring)
        faces += [(a + i, a + (i + 1) % sides, b + (i + 1) % sides, b + i) for i in range(sides)]
    if not closed:
        faces += [range(sides - 1, -1, -1), range(len(ring) - sides, len(ring))]
    add(colour, ring, faces, sharp=65)


def torus(colour, at, radius, thickness, rot=(0, 0, 0), sides=14, part=1):
    """A lying ring, or `part` of one."""
    turn = Euler([math.radians(a) for a in rot]).to_matrix()
    steps = sides * (1 if detail == 1 else 4)
    around = [circle(i / steps * part) for i in range(steps + (part < 1))]
    tube(
        colour,
        [turn @ Vector((c * radius, s * radius, 0)) + Vector(at) for c, s in around],
        thickness,
        closed=part == 1,
    )


def _star(points, inner):
    return [
        (c * r, s * r)
        for i in range(points * 2)
        for r in [(1, inner)[i % 2]]
        for c, s in [circle(0.25 + i / points / 2)]
    ]


OUTLINES = dict(  # flat pictures, about two units wide
    arrow=[(0, 1), (0.95, 0.05), (0.42, 0.05), (0.42, -0.95), (-0.42, -0.95), (-0.42, 0.05), (-0.95, 0.05)],
    star=_star(5, 0.5),
    badge=_star(7, 0.8),
    gear=[(c * r, s * r) for i in range(32) for r in [(1, 1, 0.76, 0.76)[i % 4]] for c, s in [circle((i + 0.5) / 32)]],
    plus=[
        (0.3, 1),
        (0.3, 0.3),
        (1, 0.3),
        (1, -0.3),
        (0.3, -0.3),
        (0.3, -1),
        (-0.3, -1),
        (-0.3, -0.3),
        (-1, -0.3),
        (-1, 0.3),
        (-0.3, 0.3),
        (-0.3, 1),
    ],
    check=[(-1, 0.02), (-0.62, 0.4), (-0.25, 0.03), (0.62, 0.85), (1, 0.46), (-0.25, -0.76)],
    play=[(-0.7, 0.95), (0.95, 0), (-0.7, -0.95)],
    bolt=[(0.25, 1), (-0.65, -0.15), (-0.08, -0.15), (-0.3, -1), (0.65, 0.2), (0.1, 0.2)],
    drop=[(0, 1.1)] + [circle(0.08 - i / 16 * 0.66) for i in range(17)][::1],
    house=[(0, 1), (1, 0.1), (0.72, 0.1), (0.72, -0.85), (-0.72, -0.85), (-0.72, 0.1), (-1, 0.1)],
    shield=[(0, 1), (0.85, 0.7), (0.85, -0.05), (0.55, -0.6), (0, -1), (-0.55, -0.6), (-0.85, -0.05), (-0.85, 0.7)],
)


def plate(colour, outline, at, size=1, thick=0.1, bevel=0.02, rot=FRONT):
    """A flat picture: a name from OUTLINES or a list of points. It stands and faces forward, if not turned."""
    size = size if isinstance(size, tuple) else (size, size)
    shape = OUTLINES[outline] if isinstance(outline, str) else outline
    mesh = bmesh.new()
    # Not with bmesh's extrusion: its order changes from run to run, and so would the files.
    low, high = ([mesh.verts.new((x * size[0] / 2, y * size[1] / 2, z * thick / 2)) for x, y in shape] for z in BOTH)
    for face in [low[::-1], high] + [(low[i - 1], low[i], high[i], high[i - 1]) for i in range(len(shape))]:
        mesh.faces.new(face)
    mesh.normal_update()
    if bevel:
        rim = [e for e in mesh.edges if (e.verts[0].co.z > 0) == (e.verts[1].co.z > 0)]
        bmesh.ops.bevel(mesh, geom=rim, offset=bevel, segments=detail, profile=0.5, affect="EDGES")
    bmesh.ops.triangulate(mesh, faces=[f for f in mesh.faces if len(f.verts) > 4])
    _add_bmesh(colour, mesh, at, rot)


def sign(colour, at, size, picture, ink="white", rot=FRONT):
    """A board with a picture and no text, so that it needs no translation."""
    turn = Euler([math.radians(a) for a in rot]).to_matrix()
    frame = [
        (c * 1.0, s * 1.0)
        for c, s in ((math.copysign(abs(f) ** 0.4, f) for f in circle((i + 0.5) / 16)) for i in range(16))
    ]
    plate(colour, frame, at, size, 0.06, 0.015, rot)
    plate(ink, picture, Vector(at) + turn @ Vector((0, 0, 0.035)), size * 0.62, 0.03, 0, rot)


@contextmanager
def trim(at, side):
    """Cuts the shapes drawn inside by the plane through `at`. The part on the side where `side` points falls off."""
    start, at, side = len(_here.corners), Vector(at), Vector(side).normalized()
    yield
    drawn, kept = _here.corners[start:], []
    for triangle in zip(*[iter(drawn)] * 3):
        left = []
        for (p, n, colour), (q, m, _) in zip(triangle, triangle[1:] + triangle[:1]):
            over, next_over = (p - at).dot(side), (q - at).dot(side)
            if over <= 0:
                left.append((p, n, colour))
            if (over <= 0) != (next_over <= 0):
                part = over / (over - next_over)
                left.append((p.lerp(q, part), n.lerp(m, part).normalized(), colour))
        for i in range(1, len(left) - 1):
            kept += left[0], left[i], left[i + 1]
    _here.corners[start:] = kept


@contextmanager
def calm(share):
    """Turns the normals of what is drawn inside toward the sky, by that share: it takes the light evenly, like mist."""
    start = len(_here.corners)
    yield
    _here.corners[start:] = [(p, Vector(n).lerp((0, 0, 1), share).normalized(), c) for p, n, c in _here.corners[start:]]


@contextmanager
def faded(greyer, darker):
    """Takes that share of what makes them colourful out of the colours of what is drawn inside, and some light."""
    start = len(_here.corners)
    yield

    @functools.cache
    def fade(colour):
        code = PALETTE.get(colour, colour)
        channels = [int(code[i : i + 2], 16) for i in (0, 2, 4)]
        grey = sum(weight * channel for weight, channel in zip((0.3, 0.59, 0.11), channels))
        return "".join(f"{round((channel + (grey - channel) * greyer) * darker):02X}" for channel in channels)

    _here.corners[start:] = [(p, n, fade(colour)) for p, n, colour in _here.corners[start:]]


@contextmanager
def shaded(colours):
    """Colours each corner of what is drawn inside by its height: (up to, colour), from bottom to top."""
    start = len(_here.corners)
    yield
    _here.corners[start:] = [
        (p, n, next((colour for height, colour in colours if p.z <= height + 0.01), colours[-1][1]))
        for p, n, _ in _here.corners[start:]
    ]


def copy(name, at=(0, 0, 0), rot=(0, 0, 0), size=1):
    """Draws another model as a rigid part of this one."""
    turn = Euler([math.radians(a) for a in rot]).to_matrix()
    for part in build(name).all():
        _here.corners += [(turn @ (p * size) + Vector(at), turn @ n, colour) for p, n, colour in part.corners]


@contextmanager
def moved(at=(0, 0, 0), rot=(0, 0, 0), size=1):
    """Scales, turns and shifts all that is drawn inside, movable parts too."""
    start, known = len(_here.corners), len(_here.children)
    yield
    turn, at = Euler([math.radians(a) for a in rot]).to_matrix(), Vector(at)
    parts = [part for child in _here.children[known:] for part in child.all()]
    for part in parts:
        part.at = turn @ (part.at * size) + at
    for part, first in [(_here, start)] + [(part, 0) for part in parts]:
        part.corners[first:] = [
            (turn @ (Vector(p) * size) + at, turn @ Vector(n), colour) for p, n, colour in part.corners[first:]
        ]


# --- Characters ----------------------------------------------------------------------------------------------------

JOINTS = dict(  # name: parent, where it turns
    hips=(None, (0, 0, 0.50)),
    torso=("hips", (0, 0, 0.58)),
    head=("torso", (0, 0, 1.00)),
    arm_l=("torso", (0.235, 0, 0.93)),
    hand_l=("arm_l", (0.30, 0, 0.73)),
    leg_l=("hips", (0.115, 0, 0.48)),
    arm_r=("torso", (-0.235, 0, 0.93)),
    hand_r=("arm_r", (-0.30, 0, 0.73)),
    leg_r=("hips", (-0.115, 0, 0.48)),
)


@contextmanager
def puppet(size=1):
    """Gives the model the joints of a person. Draw into them with `joint`; right limbs mirror the left ones."""
    root = _here
    root.size = size
    joints = {}
    for name, (parent, at) in JOINTS.items():
        joints[name] = Node(name, at, joints.get(parent, root))
    Node("grip", (-0.322, -0.01, 0.57), joints["hand_r"])  # a tool hangs here and points forward
    Node("carry", (0, -0.40, 0.80), joints["torso"])  # a carried pile stands here
    yield joints
    for name, left in joints.items():
        if name.endswith("_l"):
            flip = [((-p.x, p.y, p.z), (-n.x, n.y, n.z), colour) for p, n, colour in left.corners]
            right = joints[name[:-1] + "r"]
            for i in range(0, len(flip), 3):  # a mirrored triangle runs backwards
                right.corners += [(Vector(p), Vector(n), c) for p, n, c in (flip[i], flip[i + 2], flip[i + 1])]


def joint(name):
    """`with joint("head"):` draws a part of the current puppet."""
    return inside(next(node for node in _here.all() if node.name == name))


# --- Clips ---------------------------------------------------------------------------------------------------------


def clip(name, seconds, pose):
    """Animates the current model. `pose` gives for a time from 0 to 1 the turns and shifts of nodes, or is a table.

    dict(head=(10, 0, 0), hips_at=(0, 0, .1)) turns the head by 10 degrees about x and lifts the hips by 10 cm.
    A table names such poses by their time: {0: dict(...), .5: dict(...), 1: dict(...)}.
    """
    _here.clips.append((name, seconds, pose if callable(pose) else tween(pose)))


def wave(time, times=1, late=0):
    """Swings between -1 and 1, `times` in a clip, and `late` by that part of a swing."""
    return math.sin((time * times - late) * math.tau)


def tween(table):
    """Moves softly from pose to pose. A node that a pose leaves out passes it without a stop."""

    def pose(time):
        result = {}
        for name in {name for keys in table.values() for name in keys}:
            keys = [
                (at, keys[name] if isinstance(keys[name], (int, float)) else Vector(keys[name]))
                for at, keys in sorted(table.items())
                if name in keys
            ]
            before = max((k for k in keys if k[0] <= time), default=keys[0], key=lambda k: k[0])
            after = min((k for k in keys if k[0] >= time), default=keys[-1], key=lambda k: k[0])
            part = (time - before[0]) / ((after[0] - before[0]) or 1)
            result[name] = before[1] + (after[1] - before[1]) * min(max(part * part * (3 - 2 * part), 0), 1)
        return result

    return pose


def placed(node, pose):
    """Where the pose puts the node in its parent: position and rotation."""
    start = node.at - (node.parent.at if node.parent else Vector())
    turn = Euler([math.radians(a) for a in pose.get(node.name, (0, 0, 0))]).to_quaternion()
    return start + Vector(pose.get(node.name + "_at", (0, 0, 0))), turn


# --- The .glb file -------------------------------------------------------------------------------------------------

FLOAT, BYTE, SHORT = 5126, 5121, 5123


class Glb:
    """Collects numbers and writes them as binary glTF. Equal lists are stored once."""

    def __init__(self):
        self.data, self.accessors, self.known = {}, [], {}

    def store(self, view, rows, kind, component=FLOAT, bounds=False):
        letter = {FLOAT: "f", BYTE: "B", SHORT: "H"}[component]
        raw = b"".join(struct.pack(f"<{len(row)}{letter}", *row) for row in rows)
        key = view, raw
        if key not in self.known:
            data = self.data.setdefault(view, bytearray())
            accessor = dict(
                bufferView=list(self.data).index(view),
                byteOffset=len(data),
                componentType=component,
                count=len(rows),
                type=kind,
            )
            if component == BYTE:
                accessor["normalized"] = True
            if bounds:
                rounded = [struct.unpack(f"<{len(r)}f", struct.pack(f"<{len(r)}f", *r)) for r in rows]
                accessor.update(min=[min(c) for c in zip(*rounded)], max=[max(c) for c in zip(*rounded)])
            data += raw
            self.known[key] = len(self.accessors)
            self.accessors.append(accessor)
        return self.known[key]

    def write(self, path, content):
        strides = dict(positions=12, normals=12, colours=4)
        views, binary = [], bytearray()
        for name, data in self.data.items():
            view = dict(buffer=0, byteOffset=len(binary), byteLength=len(data))
            if name in strides:
                view.update(byteStride=strides[name], target=34962)
            elif name == "indices":
                view["target"] = 34963
            views.append(view)
            binary += data + bytes(-len(data) % 4)
        content.update(
            asset=dict(version="2.0"),
            accessors=self.accessors,
            bufferViews=views,
            buffers=[dict(byteLength=len(binary))],
        )
        text = json.dumps(content, separators=(",", ":")).encode()
        text += b" " * (-len(text) % 4)
        with open(path, "wb") as file:
            file.write(struct.pack("<4sII", b"glTF", 2, 28 + len(text) + len(binary)))
            file.write(struct.pack("<I4s", len(text), b"JSON") + text)
            file.write(struct.pack("<I4s", len(binary), b"BIN\0") + binary)


def game_axes(v):
    return round(v[0], 5), round(v[2], 5), round(-v[1], 5)


def save(root, path):
    """Writes the model with its nodes and clips. One material serves all: the colours are in COLOR_0."""
    glb, nodes, meshes = Glb(), root.all(), []
    entries = []
    for node in nodes:
        entry = dict(name=node.name)
        if node.parent:
            entry["translation"] = game_axes(node.at - node.parent.at)
        if node.size != 1:
            entry["scale"] = [node.size] * 3
        if node.children:
            entry["children"] = [nodes.index(child) for child in node.children]
        if node.corners:
            entry["mesh"] = len(meshes)
            meshes.append(dict(name=node.name, primitives=[_primitive(glb, node)]))
        entries.append(entry)
    content = dict(
        scene=0,
        scenes=[dict(nodes=[0])],
        nodes=entries,
        meshes=meshes,
        materials=[dict(name="toon", pbrMetallicRoughness=dict(metallicFactor=0, roughnessFactor=0.7))],
    )
    if root.clips:
        content["animations"] = [_animation(glb, nodes, *clip) for clip in root.clips]
    glb.write(path, content)


def _primitive(glb, node):
    corners = [(game_axes(p - node.at), tuple(round(f, 2) for f in game_axes(n)), c) for p, n, c in node.corners]
    order = {corner: i for i, corner in enumerate(dict.fromkeys(corners))}
    positions, normals, colours = zip(*order)
    return dict(
        material=0,
        indices=glb.store("indices", [(order[c],) for c in corners], "SCALAR", SHORT),
        attributes=dict(
            POSITION=glb.store("positions", positions, "VEC3", bounds=True),
            NORMAL=glb.store("normals", [Vector(n).normalized() for n in normals], "VEC3"),
            COLOR_0=glb.store("colours", [[round(f * 255) for f in (*rgb(c), 1)] for c in colours], "VEC4", BYTE),
        ),
    )


def _animation(glb, nodes, name, seconds, pose):
    """Every clip keys all nodes that any clip of the model moves, so that nothing is left over from the last one."""
    clips = nodes[0].clips
    moved = {key for _, _, other in clips for i in range(9) for key in other(i / 8)}
    steps = max(round(seconds * 24), 8)
    poses = [pose(i / steps) for i in range(steps + 1)]
    samplers, channels = [], []
    for number, node in enumerate(nodes):
        for path, key, kind in (("rotation", node.name, "VEC4"), ("translation", node.name + "_at", "VEC3")):
            if key not in moved:
                continue
            values = [placed(node, p)[path == "rotation"] for p in poses]
            if path == "rotation":
                values = [(*game_axes((q.x, q.y, q.z)), round(q.w, 5)) for q in values]
                for i in range(1, len(values)):  # q and -q turn alike, but a player must not go the long way round
                    if sum(a * b for a, b in zip(values[i], values[i - 1])) < 0:
                        values[i] = tuple(-f for f in values[i])
            else:
                values = [game_axes(v) for v in values]
            kept = _needed(values, 0, steps, 0.006 if path == "rotation" else 0.002)
            samplers.append(
                dict(
                    input=glb.store("keys", [(i / steps * seconds,) for i in kept], "SCALAR", bounds=True),
                    output=glb.store("keys", [values[i] for i in kept], kind),
                )
            )
            channels.append(dict(sampler=len(samplers) - 1, target=dict(node=number, path=path)))
    return dict(name=name, samplers=samplers, channels=channels)


def _needed(values, first, last, tolerance):
    """The keys that remain when all those near the straight line between their neighbours are dropped."""

    def off(i):
        part = (i - first) / (last - first)
        return max(abs(a + (b - a) * part - v) for a, b, v in zip(values[first], values[last], values[i]))

    worst = max(range(first + 1, last), key=off, default=None)
    if worst is None or off(worst) < tolerance:
        return [first, last]
    return _needed(values, first, worst, tolerance)[:-1] + _needed(values, worst, last, tolerance)


def arguments():
    return sys.argv[sys.argv.index("--") + 1 :] if "--" in sys.argv else []


def own_models():
    """The models of the running script, without those it imports."""
    return [name for name, draw in MODELS.items() if draw.__module__ == "__main__"]


def save_models(folder):
    """Saves the models that the command line names, or all of the running script."""
    os.makedirs(f"{MODEL_FOLDER}/{folder}", exist_ok=True)
    for name in arguments() or own_models():
        if hasattr(MODELS[name], "is_extra"):
            continue
        root, path = build(name), f"{MODEL_FOLDER}/{folder}/{name}.glb"
        save(root, path)
        triangles = sum(len(node.corners) for node in root.all()) // 3
        print(f"{name}: {triangles} triangles, {os.path.getsize(path) / 1000:.0f} KB")
