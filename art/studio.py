"""Shows the kit's models in Blender and takes pictures of them."""
import fnmatch
import math
import os

import bpy
from mathutils import Euler, Matrix, Vector

from kit import Node, PREVIEW_FOLDER, arguments, box, build, inside, own_models, placed, rgb, save_models


def clear():
    bpy.ops.wm.read_factory_settings(use_empty=True)


def show(root, at=(0, 0, 0), turn=0, clip=None, time=0, size=1, **holding):
    """Puts a model into the scene as one object, in the pose of its clip at a time from 0 to 1.

    `grip=hammer` hangs another model into the node of that name.
    """
    pose = next((pose(time) for name, _, pose in root.clips if name == clip), {})
    if clip and clip not in [name for name, _, _ in root.clips]:
        raise ValueError(f"{root.name} has no clip {clip}")
    corners = []

    def collect(node, parent):
        shift, rotation = placed(node, pose)
        place = parent @ Matrix.LocRotScale(shift, rotation, [node.size] * 3)
        turned = place.to_3x3().normalized()
        corners.extend((place @ (p - node.at), turned @ n, colour) for p, n, colour in node.corners)
        for child in node.children + ([holding[node.name]] if node.name in holding else []):
            collect(child, place)

    collect(root, Matrix.LocRotScale(at, Euler((0, 0, math.radians(turn))), [size] * 3))

    mesh = bpy.data.meshes.new(root.name)
    mesh.from_pydata([p for p, _, _ in corners], [], [(i, i + 1, i + 2) for i in range(0, len(corners), 3)])
    mesh.color_attributes.new("COLOR_0", "FLOAT_COLOR", "CORNER").data.foreach_set(
        "color", [f for _, _, colour in corners for f in (*rgb(colour), 1)]
    )
    mesh.polygons.foreach_set("use_smooth", [True] * len(mesh.polygons))
    mesh.use_auto_smooth = True
    mesh.normals_split_custom_set([n for _, n, _ in corners])
    mesh.materials.append(_toon())
    thing = bpy.data.objects.new(root.name, mesh)
    bpy.context.scene.collection.objects.link(thing)
    return thing


def _toon():
    if "toon" in bpy.data.materials:
        return bpy.data.materials["toon"]
    material = bpy.data.materials.new("toon")
    material.use_nodes = True
    shader = material.node_tree.nodes["Principled BSDF"]
    shader.inputs["Roughness"].default_value = 0.55
    shader.inputs["Specular"].default_value = 0.35
    colour = material.node_tree.nodes.new("ShaderNodeVertexColor")
    colour.layer_name = "COLOR_0"
    material.node_tree.links.new(colour.outputs["Color"], shader.inputs["Base Color"])
    return material


def sun(power, rot, colour=(1, 1, 1), soft=10):
    light = bpy.data.lights.new("sun", "SUN")
    light.energy, light.color, light.angle = power, colour, math.radians(soft)
    lamp = bpy.data.objects.new("sun", light)
    lamp.rotation_euler = [math.radians(a) for a in rot]
    bpy.context.scene.collection.objects.link(lamp)


def sky(colour, power):
    world = bpy.context.scene.world = bpy.data.worlds.new("sky")
    world.use_nodes = True
    background = world.node_tree.nodes["Background"]
    background.inputs[0].default_value = (*colour, 1)
    background.inputs[1].default_value = power


def daylight():
    """The game's light."""
    sun(2.5, (40, -24, 0), (1, 0.95, 0.88), 4)
    sky((0.76, 0.85, 1), 0.62)


def soft_light():
    """For icons and portraits."""
    sun(2.3, (40, -25, 0), (1, 0.97, 0.92), 35)
    sun(0.9, (65, 40, 0), (0.75, 0.82, 1), 50)
    sky((0.85, 0.9, 1), 0.6)


def picture(path, width, height, tilt=50, turn=0, samples=48, margin=1.04, clear_sky=False, focus=None, span=None):
    """Photographs everything in the scene, or `span` metres about `focus`. The camera looks down by `tilt` degrees."""
    scene = bpy.context.scene
    bpy.context.view_layer.update()
    camera = bpy.data.cameras.new("camera")
    eye = bpy.data.objects.new("camera", camera)
    scene.collection.objects.link(eye)
    scene.camera = eye
    eye.rotation_euler = math.radians(90 - tilt), 0, math.radians(turn)
    rotation = eye.rotation_euler.to_matrix()
    if focus:
        camera.lens = 60  # a long lens, as games use for this view
        eye.location = Vector(focus) + rotation @ Vector((0, 0, span * camera.lens / 36))
    else:
        seen = [
            rotation.transposed() @ (o.matrix_world @ v.co)
            for o in scene.objects
            if o.type == "MESH"
            for v in o.data.vertices
        ]
        low, high = ([f(p[k] for p in seen) for k in range(3)] for f in (min, max))
        camera.type = "ORTHO"
        eye.location = rotation @ Vector(((low[0] + high[0]) / 2, (low[1] + high[1]) / 2, high[2] + 10))
        wide, tall = high[0] - low[0], high[1] - low[1]
        camera.ortho_scale = max(wide, tall * width / height) * margin * (1 if width >= height else height / width)
    camera.clip_end = 500
    scene.render.engine = "CYCLES"
    scene.cycles.samples, scene.cycles.max_bounces, scene.cycles.use_denoising = samples, 3, False
    scene.render.film_transparent = clear_sky
    scene.view_settings.view_transform = "Standard"
    scene.render.resolution_x, scene.render.resolution_y = width, height
    scene.render.filepath = path
    scene.render.image_settings.file_format = "JPEG" if path.endswith(".jpg") else "PNG"
    os.makedirs(os.path.dirname(path), exist_ok=True)
    bpy.ops.render.render(write_still=True)


# --- Sheets: many models on one picture ------------------------------------------------------------------------------

TILT = 50  # of the game's camera


def make(group, rows="", exhibit=None, wide=30, gap=0.6):
    """What every model script does: saves content/models/GROUP and, given `rows`, draws preview/GROUP.jpg.

    With names on the command line it saves only these and draws them on preview/some.jpg.

    Each line of `rows` starts a row, which breaks after `wide` metres. `stove_*` stands for all such models of the
    script; those that no line names come last. `exhibit(name)` takes the place of `at_work` and may know more names.
    """
    save_models(group)
    if arguments():
        _sheet("some", [arguments()], exhibit or at_work, min(wide, 14), gap, 1200)
    elif rows:
        own = own_models()
        rows = [
            [name for word in line.split() for name in (fnmatch.filter(own, word) if "*" in word else [word])]
            for line in rows.strip().splitlines()
        ]
        rest = [name for name in own if not any(name in row for row in rows)]
        _sheet(group, rows + [rest], exhibit or at_work, wide, gap, 2000)


def at_work(name, **holding):
    """Shows a model at the origin, in the middle of its work if it has any. Returns the list of what it has shown."""
    root = build(name)
    running = next((clip for clip, _, _ in root.clips if clip in ("Work", "Idle")), None)
    return [show(root, clip=running, time=0.8, **{node: build(held) for node, held in holding.items()})]


def _sheet(title, rows, exhibit, wide, gap, pixels):
    clear()
    right, front = _lay_out([[exhibit(name) for name in row] for row in rows], wide, gap)
    right, front = right + gap, front - gap
    _grid(right, front)
    daylight()
    tall = pixels * -front * math.sin(math.radians(TILT)) / right
    picture(f"{PREVIEW_FOLDER}/{title}.jpg", pixels, round(tall), TILT, samples=20, margin=1)


def _lay_out(rows, wide, gap):
    """Moves the exhibits to the right of and before the origin, so that none hides another. Returns the far corner."""
    lines = []
    for row in rows:
        x = wide
        for things in row:
            left, right, near, far = _extent(things)
            if x + right - left > wide:
                lines.append([])
                x = 0
            lines[-1].append((things, x + gap - left, near, far, x + gap + right - left))
            x += gap + right - left
    y = 0
    for line in lines:
        y -= gap + max(far for _, _, _, far, _ in line)
        for things, x, _, _, _ in line:
            for thing in things:
                thing.location = x, y, 0.01  # floors lie just above the grid
        y += min(near for _, _, near, _, _ in line)
    return max(line[-1][-1] for line in lines), y


def _extent(things):
    """The floor that the things cover or hide from the camera: left, right, near, far."""
    points = [v.co for thing in things for v in thing.data.vertices]
    across = [p.x for p in points]
    along = [p.y + max(p.z, 0) / math.tan(math.radians(TILT)) for p in points]
    return min(across), max(across), min(along), max(along)


def _grid(right, front):
    """A floor with lines every 2 metres, for scale."""
    ground = Node("ground")
    with inside(ground):
        box("slate", (right / 2, front / 2, -0.005), (right, -front, 0.01), 0)
        for x in range(2, math.ceil(right), 2):
            box("steel", (x, front / 2, 0), (0.04, -front, 0.002), 0)
        for y in range(-2, math.floor(front), -2):
            box("steel", (right / 2, y, 0), (right, 0.04, 0.004), 0)
    show(ground)
