"""The people of the prison: `blender -b --python characters.py -- [NAME ...]` writes content/models/characters."""
import os
import sys

sys.path.append(os.path.dirname(os.path.abspath(__file__)))
from kit import *
from clips import add_clips
import studio


@contextmanager
def person(size=1):
    with puppet(size):
        yield
    add_clips()


def face(skin, brows="ink", smile=True, lashes=False):
    ball(skin, (0, 0, 1.27), (.275, .255, .262), square=2.3, rings=7)
    ball(skin, (0, -.258, 1.222), (.038, .038, .032), sides=6, rings=4)
    for side in (-1, 1):
        ball(skin, (side * .275, .01, 1.24), (.035, .05, .06), sides=6, rings=3)
        ball("ink", (side * .108, -.234, 1.285), (.042, .02, .062), rot=(-4, 0, side * 16), sides=8, rings=3)
        ball("white", (side * .108 + .014, -.253, 1.31), (.015, .008, .019), sides=4, rings=2)
        box(brows, (side * .112, -.230, 1.392), (.085, .03, .022 if lashes else .028), 0, rot=(8, side * 7, side * 20))
        if lashes:
            box("ink", (side * .158, -.222, 1.325), (.05, .02, .016), 0, rot=(0, side * -35, side * 26))
    if smile:
        tube("maroon", [(x, -.247 + abs(x) * .16, 1.15 + x * x * 5) for x in (-.075, -.03, .03, .075)], .011, sides=3)


def body(top, trousers, shoes="black", skin="peach", belt=None, cuff=None, wide=1, belly=0, sleeves=True, gloves=None):
    """Everything below the head. `wide` is 1 for the middle build, `belly` adds a round one."""
    w, front = wide, belly
    sleeve = top if sleeves else skin
    with joint("hips"):
        loft([trousers, trousers, belt or top], [(.40, .14 * w, .12), (.44, .19 * w, .155 + front * .3, -front * .2),
             (.525, .207 * w, .168 + front * .8, -front * .7), (.575, .207 * w, .17 + front * .8, -front * .7)], square=2.6, ends=False)
    with joint("torso"):
        loft(top, [(.52, .188 * w, .15 + front * .8, -front * .7), (.63, .208 * w, .172 + front, -front),
             (.76, .222 * w, .178 + front * .7, -front * .7), (.91, .225 * w, .165), (1.0, .15 * w, .12)], square=2.6)
    with joint("arm_l"):
        cuff_at = [(.13, .075, .077), (.21, .062, .064)] if sleeves else [(.12, .08, .082), (.121, .066, .068)]
        loft([top, top, sleeve], [(-.05, .06, .062), (.0, .084, .088), *cuff_at, (.235, .045, .045)],
             at=(.235 * w - .01, 0, .95), rot=(0, 163, 0), sides=8)
    with joint("hand_l"):
        loft([sleeve, cuff or sleeve], [(-.045, .035, .035), (-.01, .06, .062), (.075, .064, .066), (.125, .068, .07)],
             at=(.30, 0, .735), rot=(0, 172, 0), sides=8, ends=False)
        ball(gloves or skin, (.322, -.005, .57), (.064, .072, .078), sides=8, rings=5)
        ball(gloves or skin, (.285, -.058, .59), (.028, .035, .04), sides=5, rings=3)
    with joint("leg_l"):
        loft(trousers, [(.06, .084, .09), (.1, .095, .1), (.3, .098, .105), (.46, .1, .12), (.5, .07, .08)],
             at=(.115, 0, 0), sides=8, ends=False)
        loft(shoes, [(0, .088, .13, -.035), (.03, .104, .146, -.035), (.075, .098, .134, -.03), (.125, .07, .08, .01)],
             at=(.12, 0, 0), sides=10, square=2.6)


def hair(colour, front=1.40, back=1.12, size=1.06):
    """A shell round the head. Its edge runs from the forehead, `front` metres high, down to the neck."""
    with trim((0, -.25, front), (0, -(front - back), -.5)):
        ball(colour, (0, .008, 1.275), (.275 * size, .258 * size, .262 * size), square=2.3)


def beard(colour, top=1.2, size=1.05):
    with trim((0, 0, top), (0, .35, 1)):
        ball(colour, (0, -.006, 1.262), (.275 * size, .257 * size, .262 * size), square=2.3)


# --- Staff ---------------------------------------------------------------------------------------------------------

@model
def warden():
    with person(1.1):
        body("royal", "navy", "black", "peach", belt="black", cuff="gold", wide=1.12)
        with joint("hips"):
            box("gold", (0, -.175, .55), (.1, .03, .07), 0)
        with joint("head"):
            face("peach", "chestnut", smile=False)
            for side in (-1, 1):  # the moustache
                loft("chestnut", [(-.13, .012, .012), (-.05, .04, .034), (.03, .046, .04), (.06, .02, .02)],
                     at=(side * .07, -.262, 1.16), rot=(0, side * -66, side * 12), sides=6)
            hair("chestnut", front=1.42, back=1.16, size=1.03)
            # Players see the warden from above: the wide cap is his sign. It leans back to show his face.
            lean = dict(at=(0, .035, 1.42), rot=(-17, 0, 0))
            loft(["navy", "royal", "gold", "royal"], [(-.03, .28, .266), (.065, .288, .272), (.17, .35, .335), (.21, .35, .335),
                 (.245, .28, .265)], **lean)
            loft("ink", [(0, .20, .085), (.03, .21, .095), (.045, .17, .075)], at=(0, -.235, 1.455), sides=10)
            plate("gold", "badge", (0, -.262, 1.575), .17, .05, 0, rot=(56, 0, 0))
        with joint("torso"):
            for side in (-1, 1):
                box("gold", (side * .205, 0, .995), (.17, .2, .04), .014, rot=(0, side * 20, 0))
            plate("gold", "star", (.115, -.192, .83), .13, .03, 0)
            plate("red", [(-.35, 1), (.35, 1), (.2, .55), (.5, -.7), (0, -1), (-.5, -.7), (-.2, .55)], (0, -.185, .85), (.11, .26), .03, 0, rot=(86, 0, 0))


@model
def cleaner():
    with person(.98):
        body("white", "teal", "yellow", "tan", belt="teal", sleeves=False, gloves="yellow", belly=.03)
        with joint("torso"):  # the bib of the dungarees
            loft("teal", [(.57, .216, .212, -.02), (.70, .230, .216, -.02), (.72, .2, .2, -.02)], square=2.6)
            box("teal", (0, -.175, .80), (.24, .05, .18), .015, rot=(-5, 0, 0))
            for side in (-1, 1):
                tube("teal", [(side * .11, -.185, .86), (side * .12, -.11, 1.0), (side * .12, .1, 1.0), (side * .11, .185, .72)], .02, sides=4)
        with joint("head"):
            face("tan", "cocoa", lashes=True)
            hair("cocoa", front=1.42, back=1.08)
            with trim((0, 0, 1.40), (0, -.25, -1)):  # a headscarf
                ball("yellow", (0, .008, 1.28), (.305, .288, .29), square=2.3)
            for side in (-1, 1):
                loft("yellow", [(0, .015, .02), (.07, .05, .03), (.12, .03, .02)], at=(0, -.27, 1.47), rot=(0, side * 62, 0), sides=6)


@model
def registrator():
    with person(1):
        body("white", "black", "cocoa", "peach", wide=.94, belt="cocoa")
        with joint("torso"):
            loft("purple", [(.54, .196, .175), (.76, .218, .187), (.90, .222, .176), (.93, .19, .16)], square=2.6)
            plate("white", [(-1, 1), (1, 1), (0, -1)], (0, -.176, .89), (.14, .17), .03, 0, rot=(84, 0, 0))
            plate("yellow", [(-.5, 1), (.5, 1), (.3, -.8), (0, -1), (-.3, -.8)], (0, -.192, .88), (.06, .16), .02, 0, rot=(84, 0, 0))
        with joint("head"):
            face("peach", "ginger", lashes=True)
            hair("ginger", front=1.44)
            ball("ginger", (0, .1, 1.62), .12, sides=8, rings=6)
            
            for side in (-1, 1):
                tube("ink", [(side * .108 + c * .078, -.258 + side * c * .022, 1.285 + s * .084) for c, s in (circle(i / 9) for i in range(9))], .011, sides=3, closed=True)


@model
def worker():
    with person(1.04):
        body("steel", "navy", "brown", "tan", wide=1.1, gloves="brown")
        with joint("torso"):
            loft(["lime", "white", "lime"], [(.575, .24, .19), (.65, .246, .199), (.71, .25, .2), (.90, .254, .186), (.96, .2, .15)], square=2.6)
        with joint("head"):
            face("tan", "ink")
            beard("ink", 1.17)
            hard_hat = dict(at=(0, .02, 1.43), rot=(-9, 0, 0))
            loft("yellow", [(0, .335, .36, -.02), (.03, .335, .36, -.02), (.04, .295, .285), (.13, .275, .265), (.2, .19, .18), (.225, .08, .07)], **hard_hat)
            box("gold", (0, .01, 1.64), (.08, .34, .06), .02, rot=(-9, 0, 0))


@model
def nurse():
    with person(.98):
        body("mint", "mint", "white", "cocoa", wide=.94, sleeves=False)
        with joint("torso"):
            plate("red", "plus", (.1, -.186, .84), .09, .02, 0)
            loft("white", [(.95, .14, .12), (1.0, .135, .115)])
        with joint("head"):
            face("cocoa", "ink", lashes=True)
            hair("ink", front=1.42, back=1.08)
            ball("ink", (0, .29, 1.36), .11, sides=8, rings=6)
            loft("white", [(0, .19, .12), (.12, .235, .14), (.155, .20, .11)], at=(0, -.06, 1.47), rot=(-16, 0, 0), square=3, sides=10)
            plate("red", "plus", (0, -.172, 1.585), .13, .04, 0, rot=(70, 0, 0))


# --- Prisoners -----------------------------------------------------------------------------------------------------

@contextmanager
def prisoner(skin, size=1, top="orange", stripes=None, **build):
    """Orange clothes and a blank number on chest and back. Some wear another top: the trousers tell what they are."""
    with person(size):
        body(top, "orange", "white", skin, belt="rust", **build)
        with joint("torso"):
            wide, belly = build.get("wide", 1), build.get("belly", 0)
            loft("white", [(.94, .155, .125), (1.01, .13, .11)])
            if stripes:
                for z, across, deep, out in ((.62, .214, .18, 1), (.74, .228, .186, .75), (.86, .231, .177, .25)):
                    ring = across * wide, deep + belly * out, -belly * out
                    loft(stripes, [(z - .03, *ring), (z + .03, *ring)], square=2.6, ends=False)
            else:
                number = "white" if top == "orange" else "orange"
                box(number, (.0, -.18 - belly * .8, .84), (.19, .03, .085), 0, rot=(-3, 0, 0))
                box(number, (.0, .172, .84), (.24, .03, .11), 0, rot=(3, 0, 0))
        yield


def moustache(colour, curl=-70):
    for side in (-1, 1):
        loft(colour, [(-.10, .015, .012), (-.03, .036, .03), (.05, .025, .02)], at=(side * .06, -.262, 1.18), rot=(0, side * curl, side * 10), sides=6)


def glasses(frame, shades=None):
    for side in (-1, 1):
        tube(frame, [(side * .108 + c * .078, -.262 + side * c * .022, 1.285 + s * .084) for c, s in (circle(i / 9) for i in range(9))], .013, sides=3, closed=True)
        if shades:
            ball(shades, (side * .108, -.256, 1.285), (.08, .022, .084), rot=(0, 0, side * 16), sides=8, rings=3)


def skullcap(colour, front=1.42):
    with trim((0, 0, front - .04), (0, -.2, -1)):
        ball(colour, (0, .008, 1.28), (.305, .288, .295), square=2.3)


@model
def prisoner_1():  # the big one: bald, with a full beard
    with prisoner("peach", 1.1, wide=1.2, belly=.07), joint("head"):
        face("peach", "cocoa")
        beard("cocoa", 1.19, 1.08)
        moustache("cocoa")


@model
def prisoner_2():  # the thin one with the crest
    with prisoner("tan", 1.04, wide=.88), joint("head"):
        face("tan", "lime")
        for i, (y, z, tall) in enumerate(((-.20, 1.47, .10), (-.10, 1.53, .14), (.02, 1.545, .16), (.13, 1.50, .15), (.22, 1.41, .13))):
            loft("lime", [(-.05, .05, .07), (.02, .055, .075), (tall, .02, .03)], at=(0, y, z), rot=(-62 * (y - .02) / .22, 0, 0), sides=6)


@model
def prisoner_3():  # fair hair in a long tail
    with prisoner("peach", .97, wide=.92, sleeves=False), joint("head"):
        face("peach", "brass", lashes=True)
        hair("blond", front=1.43, back=1.10)
        ball("blond", (.11, -.19, 1.46), (.16, .09, .07), rot=(0, 24, 0), sides=8, rings=5)
        ball("red", (0, .29, 1.47), .075, sides=6, rings=4)
        loft("blond", [(-.34, .02, .02, .02), (-.22, .075, .07, .02), (-.06, .095, .085), (.06, .05, .05, -.04)], at=(0, .36, 1.42), rot=(16, 0, 0), sides=8)


@model
def prisoner_4():  # a cloud of black hair
    with prisoner("cocoa", 1, wide=.96, sleeves=False), joint("head"):
        face("cocoa", "ink", lashes=True)
        for x, y, z, r in ((0, .08, 1.52, .23), (.2, .07, 1.42, .19), (-.2, .07, 1.42, .19), (0, .2, 1.36, .22), (.12, -.08, 1.53, .15), (-.12, -.08, 1.53, .15)):
            ball("ink", (x, y, z), r, sides=8, rings=5)
        loft("yellow", [(-.03, .287, .264), (.025, .283, .26)], at=(0, 0, 1.42), rot=(-6, 0, 0))


@model
def prisoner_5():  # short flat hair, broad shoulders
    with prisoner("brown", 1.08, wide=1.14, sleeves=False), joint("head"):
        face("brown", "ink")
        loft("ink", [(1.24, .272, .15, .105), (1.39, .288, .262, .012), (1.48, .286, .258), (1.555, .265, .235), (1.58, .22, .19)], square=2.9)


@model
def prisoner_6():  # two buns
    with prisoner("tan", .96, wide=.94, belly=.03), joint("head"):
        face("tan", "maroon", lashes=True)
        hair("maroon", front=1.42, back=1.10)
        for side in (-1, 1):
            ball("maroon", (side * .21, .06, 1.57), .12, sides=8, rings=6)
            cyl("sky", (side * .165, .055, 1.51), .09, .04, 0, rot=(0, side * 38, 0), sides=8)


@model
def prisoner_7():  # the burglar: a mask and a woollen cap
    with prisoner("peach", 1, "white", "black"), joint("head"):
        face("peach", "ink")
        loft("black", [(1.225, .286, .262), (1.29, .288, .265), (1.36, .278, .254)], square=2.3, ends=False)
        for side in (-1, 1):
            ball("white", (side * .108, -.25, 1.292), (.058, .018, .052), rot=(0, 0, side * 16), sides=8, rings=3)
            ball("ink", (side * .105, -.266, 1.292), (.028, .012, .038), rot=(0, 0, side * 16), sides=6, rings=3)
        skullcap("black", 1.45)
        loft("iron", [(-.035, .3, .282), (.035, .292, .274)], at=(0, .012, 1.43), rot=(-11, 0, 0), square=2.3)


@model
def prisoner_8():  # grandmother: a grey bun and glasses
    with prisoner("peach", .92, belly=.05), joint("head"):
        face("peach", "grey", lashes=True)
        hair("ash", front=1.44)
        ball("ash", (0, .06, 1.64), .14, sides=8, rings=6)
        cyl("purple", (0, .05, 1.555), .12, .04, 0, sides=8)
        glasses("purple")


@model
def prisoner_9():  # the pirate: a red scarf and an eye patch
    with prisoner("tan", 1.05, "white", "red", wide=1.08, sleeves=False), joint("head"):
        face("tan", "ink")
        beard("ink", 1.13)
        skullcap("red")
        for side in (-1, 1):
            loft("red", [(0, .02, .025), (.09, .06, .035), (.18, .03, .02)], at=(.24, .14, 1.38), rot=(side * 30, 112, 0), sides=6)
        ball("ink", (-.108, -.245, 1.285), (.075, .024, .078), rot=(0, 0, -16), sides=8, rings=3)
        torus("gold", (.3, .01, 1.15), .045, .012, rot=(90, 0, 0), sides=8)


@model
def prisoner_10():  # pink plaits that stick out
    with prisoner("peach", .94, "white", wide=.9, sleeves=False), joint("head"):
        face("peach", "maroon", lashes=True)
        hair("pink", front=1.41, back=1.10)
        for side in (-1, 1):
            ball("yellow", (side * .3, .04, 1.42), .06, sides=6, rings=4)
            loft("pink", [(0, .05, .05), (.1, .1, .1), (.22, .075, .075), (.32, .015, .015)], at=(side * .31, .04, 1.42), rot=(0, side * 128, 0), sides=8)


@model
def prisoner_11():  # the swindler in his top hat
    with prisoner("peach", 1, wide=.9), joint("head"):
        face("peach", "ink", smile=False)
        moustache("ink", -105)
        hair("ink", front=1.46, back=1.18, size=1.03)
        loft(["black", "black", "black", "purple", "black"], [(0, .36, .35), (.035, .36, .35), (.036, .235, .225), (.05, .235, .225), (.12, .24, .23), (.33, .265, .255)],
             at=(0, .04, 1.46), rot=(-14, 0, 0))
        torus("gold", (.108, -.262, 1.285), .075, .012, rot=(90, 0, 16), sides=9)


@model
def prisoner_12():  # a blue bob
    with prisoner("tan", .98, "white", "black", wide=.92), joint("head"):
        face("tan", "navy", lashes=True)
        hair("blue", front=1.39, back=1.04, size=1.1)
        for side in (-1, 1):
            ball("blue", (side * .265, .03, 1.22), (.085, .2, .19), sides=8, rings=5)
        ball("yellow", (.19, -.19, 1.47), (.07, .03, .035), rot=(0, 30, 25), sides=6, rings=3)


@model
def prisoner_13():  # the old one, with a long white beard
    with prisoner("tan", .95, wide=.94), joint("head"):
        face("tan", "white", smile=False)
        beard("white", 1.18, 1.07)
        moustache("white")
        loft("white", [(.80, .02, .02, -.03), (.95, .12, .06), (1.1, .17, .09, .03)], at=(0, -.22, 0), sides=8)
        for side in (-1, 1):
            ball("white", (side * .26, .08, 1.36), (.09, .14, .09), sides=8, rings=5)


@model
def prisoner_14():  # long red hair, a flower in it
    with prisoner("peach", 1, wide=.92), joint("head"):
        face("peach", "ginger", lashes=True)
        hair("red", front=1.43, back=1.04, size=1.08)
        for side in (-1, 1):
            loft("red", [(.86, .03, .03, -.1), (1.0, .09, .1, -.06), (1.2, .085, .17), (1.42, .05, .12)], at=(side * .275, .04, 0), sides=8)
        for c, s in (circle(i / 5) for i in range(5)):
            ball("white", (-.19 + c * .06, -.16 + s * .04, 1.52 + s * .045), .045, sides=6, rings=3)
        ball("yellow", (-.19, -.18, 1.54), .04, sides=6, rings=3)


@model
def prisoner_15():  # a green cap and a gold chain
    with prisoner("cocoa", 1.05, "white", wide=1.08, sleeves=False):
        with joint("torso"):
            tube("gold", [(-.14, -.1, 1.0), (-.1, -.185, .93), (0, -.2, .89), (.1, -.185, .93), (.14, -.1, 1.0)], .02, sides=4)
        with joint("head"):
            face("cocoa", "ink")
            skullcap("green", 1.45)
            loft("forest", [(0, .2, .17), (.03, .2, .17)], at=(.24, -.17, 1.45), rot=(0, 0, 55), sides=10)
            ball("white", (0, .01, 1.58), .04, sides=6, rings=3)


@model
def prisoner_16():  # violet spikes
    with prisoner("brown", .98, "black", wide=.92, sleeves=False), joint("head"):
        face("brown", "purple", lashes=True)
        hair("purple", front=1.43, back=1.16)
        for lean, turn in ((0, 0), *((42, 60 * i) for i in range(6)), *((78, 90 + 45 * i) for i in range(5))):
            loft("violet", [(.24, .085, .085), (.45, .012, .012)], at=(0, .02, 1.29), rot=(lean, 0, turn), sides=5)


@model
def prisoner_17():  # the cowboy
    with prisoner("tan", 1.06, wide=1.04), joint("head"):
        face("tan", "blond", smile=False)
        moustache("blond", -45)
        hair("blond", front=1.46, back=1.14, size=1.03)
        loft(["plank", "plank", "plank", "cocoa", "plank", "plank"],
             [(0, .27, .26), (.05, .45, .37), (.075, .45, .37), (.045, .255, .245), (.1, .245, .235), (.22, .2, .21), (.25, .1, .16)],
             at=(0, .05, 1.45), rot=(-18, 0, 0))


@model
def prisoner_18():  # a turquoise head wrap and big earrings
    with prisoner("cocoa", 1, wide=1.08, belly=.05), joint("head"):
        face("cocoa", "ink", lashes=True)
        skullcap("teal", 1.44)
        loft(["teal", "mint", "teal"], [(0, .25, .24), (.1, .28, .27), (.15, .27, .26), (.25, .14, .14)], at=(0, .05, 1.47), rot=(-14, 0, 0))
        ball("yellow", (0, -.24, 1.52), .06, sides=6, rings=4)
        for side in (-1, 1):
            torus("gold", (side * .31, .01, 1.13), .065, .015, rot=(90, 0, 0), sides=8)


@model
def prisoner_19():  # the rocker: a ginger quiff and sunglasses
    with prisoner("peach", 1.04, "black", wide=1.04), joint("head"):
        face("peach", "ginger")
        hair("ginger", front=1.45, back=1.15)
        ball("ginger", (0, -.17, 1.57), (.17, .24, .12), rot=(-20, 0, 0), sides=8, rings=6)
        glasses("gold", "ink")


@model
def prisoner_20():  # a yellow bobble hat over two braids
    with prisoner("brown", .95, "white", "blue", wide=.94), joint("head"):
        face("brown", "chestnut", lashes=True)
        hair("chestnut", front=1.42, back=1.08)
        for side in (-1, 1):
            for z, radius in ((1.15, .075), (1.04, .065), (.95, .05)):
                ball("chestnut", (side * .28, -.06 - (1.15 - z) * .4, z), radius, sides=6, rings=4)
        loft(["white", "yellow", "yellow"], [(-.03, .305, .29), (.05, .3, .285), (.17, .23, .22), (.24, .08, .08)], at=(0, .02, 1.43), rot=(-11, 0, 0))
        ball("white", (0, .08, 1.73), .095, sides=8, rings=5)


if __name__ == "__main__":
    studio.make("characters")
