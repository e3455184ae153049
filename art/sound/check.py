"""Measures the finished files: seconds, LUFS, peak, brightness, and for a loop how well its end fits its start.

`check.py [NAME ...]` prints a line for each sound, and then what breaks a rule of README.md; it fails if anything does. With `--picture FILE.png` it also draws them: time to the right,
pitch upwards from 50 Hz to 12 kHz, loudness below.
"""
import argparse
import glob
import json
import os
import sys

import numpy as np

from synth import RATE, SOUND_FOLDER, decibels, load, loudest, loudness, seam
import effects

SETTINGS = os.path.join(SOUND_FOLDER, "../sections/Audio.base.json")

# The player's own great moments may drown the music.
REWARDS = "LevelUp HammerLevelUp".split()
MOST_OVER_MUSIC = 9

# So often heard that one take would grate.
COMMON = "CharacterStep HammerSwing Hit Jail MoneyWithdraw ObjectTransfer PickUp".split()


def brightness(sound):
    """The frequency that has half of what the ear takes in (A-weighted) below it."""
    f2 = np.fft.rfftfreq(sound.size, 1 / RATE) ** 2
    ear = f2**2 / ((f2 + 425) * np.sqrt((f2 + 11600) * (f2 + 544500)) * (f2 + 1.487e8))
    power = np.abs(np.fft.rfft(sound) * ear) ** 2
    return np.searchsorted(np.cumsum(power), power.sum() / 2) * RATE / sound.size


def faults_of(name, sound, settings, music):
    """What breaks a rule. `settings` are all of the section Audio, `music` how loud a piece is as played."""
    key = name.rpartition("_")[0] if name not in settings["Sounds"] else name
    if decibels(np.abs(sound).max()) > -1:
        yield "peaks over -1 dB"
    if key not in settings["Sounds"]:
        return
    entry, loops = settings["Sounds"][key], effects.SOUNDS[name][-1]
    over = loudest(sound) + decibels(entry["Volume"]) - music
    if over > MOST_OVER_MUSIC and key not in REWARDS:
        yield f"stands {over:.1f} dB over the music"
    if loops and seam(sound) > 0:
        yield "clicks where it begins again"
    if loops != ("LoopType" in entry):
        yield "is made as a loop, and not played as one" if loops else "is played as a loop, and not made as one"
    if any(key.startswith(common) for common in COMMON) and f"{key}_3" not in effects.SOUNDS:
        yield "is heard so often that it needs at least three takes"


def draw(sounds, path):
    from PIL import Image, ImageDraw

    width, height, wave, columns = 300, 150, 40, 5
    sheet = Image.new("RGB", (columns * (width + 6), -(-len(sounds) // columns) * (height + wave + 18)), "white")
    pen = ImageDraw.Draw(sheet)
    rows = np.geomspace(12000, 50, height)
    for i, (name, sound) in enumerate(sounds.items()):
        left, top = i % columns * (width + 6), i // columns * (height + wave + 18)
        pen.text((left, top), f"{name}  {sound.size / RATE:.2f} s", "black")
        padded = np.pad(sound, 2048)
        starts = np.linspace(1024, padded.size - 3072, width).astype(int)
        power = np.abs(np.fft.rfft(padded[starts[:, None] + np.arange(2048)] * np.hanning(2048), 8192)).T
        shade = np.clip((decibels(power[np.round(rows * 8192 / RATE).astype(int)]) + 35) * 3.6, 0, 255)
        sheet.paste(Image.fromarray((255 - shade).astype("uint8")), (left, top + 14))
        for x, start in enumerate(starts):
            loud = wave * np.abs(padded[start + 1024 - 200 : start + 1224]).max()
            pen.line([(left + x, top + 14 + height + wave - loud), (left + x, top + 14 + height + wave)], "steelblue")
    sheet.save(path)


if __name__ == "__main__":
    options = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawTextHelpFormatter)
    options.add_argument("names", nargs="*")
    options.add_argument("--picture", metavar="FILE.png")
    options = options.parse_args()

    settings = json.load(open(SETTINGS))
    music = -22 + decibels(settings["Music"]["MainTheme"]["Volume"])
    sounds, faults, size = {}, [], 0
    print(f"{'':40}seconds   LUFS   peak  bright   seam")
    for path in sorted(glob.glob(os.path.join(SOUND_FOLDER, "*", "*.ogg"))):
        name = os.path.basename(path)[:-4]
        size += os.path.getsize(path)
        if options.names and not any(name.startswith(wanted) for wanted in options.names):
            continue
        sound = load(path)
        sounds[name] = sound.mean(axis=0)
        faults += [f"{name} {fault}." for fault in faults_of(name, sound, settings, music)]
        print(
            f"{name:40}{sound.shape[1] / RATE:7.2f}{loudness(sound):7.1f}{decibels(np.abs(sound).max()):7.1f}"
            f"{brightness(sounds[name]):8.0f}",
            end="",
        )
        print(f"{seam(sound):7.0f}" if name not in effects.SOUNDS or effects.SOUNDS[name][-1] else "")
    print(f"All files together: {size / 1e6:.1f} MB")
    if options.picture:
        draw(sounds, options.picture)
    if faults:
        sys.exit("\n".join(faults))
