"""Makes sounds from formulas: tones, noise, struck and plucked things, filters, loops, loudness.

A sound is a numpy array of samples at RATE; a stereo one has two rows. Lengths are in seconds, frequencies in Hz.
`loop=True` joins a sound's end to its start, so whatever rings on past the end is heard at the beginning.
"""
import multiprocessing
import os
import subprocess
import sys
import zlib

import numpy as np

SOUND_FOLDER = os.path.normpath(os.path.join(os.path.abspath(__file__), "../../../content/sounds"))
RATE = 44100
random = np.random.default_rng(0)


def seed(name):
    """Restarts the random numbers, so that a clip comes out the same on every run."""
    random.bit_generator.state = np.random.default_rng(zlib.crc32(name.encode())).bit_generator.state


def times(length):
    return np.arange(round(length * RATE)) / RATE


def around(value, spread):
    """The value, moved at random by up to the given share of itself."""
    return value * (1 + spread * random.uniform(-1, 1))


def note(name):
    """The frequency of a note such as "A4", "F#3" or "Bb5"."""
    step = dict(C=-9, D=-7, E=-5, F=-4, G=-2, A=0, B=2)[name[0]] + name.count("#") - name.count("b")
    return 440 * 2 ** (int(name[-1]) - 4 + step / 12)


# --- Curves: envelopes and glides ----------------------------------------------------------------------------------


def curve(length, *points):
    """Straight lines through (time, value) points."""
    return np.interp(times(length), *zip(*points))


def glide(length, *frequencies):
    """A smooth slide through frequencies at equal distances in time."""
    steps = np.linspace(0, length, len(frequencies))
    return np.exp(np.interp(times(length), steps, np.log(frequencies)))


def decay(length, fall, rise=0.002):
    """Rises at once, then dies away: after `fall` seconds a third is left. The end is silent."""
    t = times(length)
    return np.exp(-t / fall) * np.minimum(1, t / rise) * np.sin(np.pi / 2 * np.minimum(1, 3 * (1 - t / length)))


def swell(length, peak=0.5):
    """Rises from nothing, is loudest at the given share of the length and falls back to nothing."""
    x = np.linspace(0, 1, round(length * RATE))
    return np.sin(np.pi * x ** (np.log(0.5) / np.log(peak))) ** 2


def pulse(length, rate, low=0.0):
    """Goes up and down `rate` times a second between `low` and 1, a whole number of times."""
    return low + (1 - low) * (0.5 - 0.5 * np.cos(2 * np.pi * fit(rate, length) * times(length)))


def drift(length, rate, low=0.0, high=1.0):
    """Wanders at random between two values, about `rate` times a second. Its end fits its start."""
    size = round(length * RATE)
    top = max(1, round(rate * length))
    spectrum = np.zeros(size // 2 + 1, complex)
    spectrum[1 : top + 1] = np.exp(2j * np.pi * random.random(top))
    wave = np.fft.irfft(spectrum, size)
    return low + (high - low) * (wave - wave.min()) / (wave.max() - wave.min())


# --- Sources -------------------------------------------------------------------------------------------------------


def fit(frequency, length):
    """The nearest frequency that repeats a whole number of times, for loops."""
    return max(1, round(frequency * length)) / length


def turns(frequency, length):
    """The phase of an oscillator whose frequency is a number or a curve."""
    return 2 * np.pi * np.cumsum(np.broadcast_to(frequency, round(length * RATE))) / RATE


def tone(frequency, length, harmonics=(1,)):
    """A steady tone from the levels of its harmonics; those too high to be heard are left out."""
    phase = turns(frequency, length)
    top = np.max(frequency)
    return sum(level * np.sin(n * phase) for n, level in enumerate(harmonics, 1) if level and n * top < 14000)


def noise(length, low=100, high=6000, tilt=-3):
    """Noise between two frequencies, changed by `tilt` dB an octave; its end fits its start."""
    size = round(length * RATE)
    f = np.maximum(np.fft.rfftfreq(size, 1 / RATE), 1)
    shape = (f / 1000) ** (tilt / 6.02) / np.sqrt((1 + (low / f) ** 6) * (1 + (f / high) ** 6))
    sound = np.fft.irfft(shape * np.exp(2j * np.pi * random.random(f.size)), size)
    return sound / (3 * np.std(sound) + 1e-12)


# Each partial of a struck thing: (times the lowest frequency, level, seconds until a third is left).
MATERIALS = dict(
    wood=[(1, 1, 0.055), (2.57, 0.55, 0.032), (4.65, 0.3, 0.018), (6.9, 0.18, 0.010), (10.3, 0.08, 0.006)],
    metal=[
        (1, 0.8, 0.16),
        (1.51, 0.5, 0.11),
        (2.76, 0.6, 0.12),
        (4.07, 0.3, 0.08),
        (5.40, 0.25, 0.06),
        (8.1, 0.1, 0.03),
    ],
    glass=[(1, 1, 0.11), (2.32, 0.5, 0.08), (3.37, 0.3, 0.06), (4.25, 0.2, 0.04), (6.6, 0.1, 0.02)],
    plastic=[(1, 1, 0.035), (1.62, 0.6, 0.026), (2.93, 0.4, 0.018), (4.4, 0.2, 0.010), (7.1, 0.08, 0.006)],
    stone=[(1, 1, 0.024), (1.83, 0.8, 0.020), (3.10, 0.5, 0.014), (4.9, 0.3, 0.008), (7.7, 0.15, 0.005)],
    rubber=[(1, 1, 0.050), (2.1, 0.3, 0.020), (3.3, 0.1, 0.010)],
    marimba=[(1, 1, 0.30), (3.98, 0.32, 0.09), (9.7, 0.14, 0.025)],
    bell=[(1, 1, 0.40), (2.0, 0.12, 0.30), (2.76, 0.30, 0.18), (5.40, 0.14, 0.08), (8.93, 0.06, 0.03)],
    chime=[(1, 1, 0.30), (2.0, 0.30, 0.20), (3.01, 0.20, 0.13), (5.4, 0.10, 0.06), (8.2, 0.05, 0.03)],
)


def strike(material, frequency, ring=1.0, knock=0.3):
    """A struck thing, with the short knock of the stick. It sounds on `ring` times as long as usual."""
    partials = MATERIALS[material]
    length = max(0.05, 6 * ring * max(fall for _, _, fall in partials))
    t = times(length)
    sound = np.zeros(t.size)
    for ratio, level, fall in partials:
        f = frequency * (ratio if ratio == 1 else around(ratio, 0.01))  # no two blows are alike, but all are in tune
        if f < 14000:
            sound += level * np.exp(-t / (fall * ring)) * np.sin(2 * np.pi * f * t)
    sound *= np.minimum(1, t / 0.0008)
    burst = noise(0.03, frequency, min(9000, 9 * frequency), -1) * decay(0.03, 0.004, 0.0005)
    return layer((0, sound), (0, burst, knock))


def pluck(frequency, length=0.6, fall=0.18, place=0.2, bright=0.75):
    """A plucked string; `place` is where along the string, `bright` how slowly the harmonics get softer."""
    t = times(length)
    sound = np.zeros(t.size)
    for n in range(1, 25):
        f = n * frequency * np.sqrt(1 + 0.0001 * n * n)
        if f > 9000:
            break
        level = np.sin(np.pi * n * place) * bright**n * np.exp(-t / fall * (1 + 0.25 * (n - 1)))
        sound += level * np.sin(2 * np.pi * f * t)
    return sound * np.minimum(1, t / 0.0015) * 2


def drop(start, end, length, fall=None):
    """A round blip that slides from one frequency to another: bubbles and pops upwards, soft drums downwards."""
    return tone(glide(length, start, end, end), length, (1, 0.12)) * decay(length, fall or length / 4)


def pop(frequency, length=0.12):
    """A rubbery pop, like a finger out of a bottle."""
    return layer(
        (0, drop(frequency * 0.5, frequency, length, length / 4)),
        (0, noise(0.014, 1200, 9000, -1) * decay(0.014, 0.003, 0.0005), 0.3),
    )


# --- Filters -------------------------------------------------------------------------------------------------------


def respond(sound, b, a, loop=False):
    """Runs a digital filter, given by its coefficients, over a sound. It may ring for a quarter second."""
    size, ring = sound.shape[-1], RATE // 4
    block = min(1 << 16, 1 << (size + ring).bit_length())
    z = np.exp(-2j * np.pi * np.fft.rfftfreq(block))
    response = np.polyval(b[::-1], z) / np.polyval(a[::-1], z)
    out = np.zeros((*sound.shape[:-1], size + block))
    for start in range(0, size, block - ring):
        piece = sound[..., start : start + block - ring]
        out[..., start : start + block] += np.fft.irfft(np.fft.rfft(piece, block) * response, block)
    if loop:
        out[..., :ring] += out[..., size : size + ring]
    return out[..., :size]


def _angle(frequency, q):
    w = 2 * np.pi * frequency / RATE
    return np.cos(w), np.sin(w) / (2 * q)


def lowpass(sound, frequency, q=0.7, loop=False):
    c, s = _angle(frequency, q)
    return respond(sound, [(1 - c) / 2, 1 - c, (1 - c) / 2], [1 + s, -2 * c, 1 - s], loop)


def highpass(sound, frequency, q=0.7, loop=False):
    c, s = _angle(frequency, q)
    return respond(sound, [(1 + c) / 2, -1 - c, (1 + c) / 2], [1 + s, -2 * c, 1 - s], loop)


def bandpass(sound, frequency, q=2.0, loop=False):
    c, s = _angle(frequency, q)
    return respond(sound, [s, 0, -s], [1 + s, -2 * c, 1 - s], loop)


def boost(sound, frequency, decibels, q=1.0, loop=False):
    c, s = _angle(frequency, q)
    g = 10 ** (decibels / 40)
    return respond(sound, [1 + s * g, -2 * c, 1 - s * g], [1 + s / g, -2 * c, 1 - s / g], loop)


def ratchet(length, *rates):
    """A curve that opens and shuts many times a second: for saws, creaks and tape."""
    return lowpass(np.sin(turns(glide(length, *rates), length)) > 0, 900)


def wind(length, frequencies, octaves=0.6):
    """Noise in a band that moves through the given frequencies: whooshes, brushes, breath. Its end fits its start."""
    size, hop, frame = round(length * RATE), 256, 1024
    source = noise(length, 60, 12000, 0)
    centres = np.log2(glide(length, *frequencies))
    f = np.log2(np.maximum(np.fft.rfftfreq(frame, 1 / RATE), 1))
    window = np.hanning(frame + 1)[:-1]
    out = np.zeros(size)
    for start in range(0, size, hop):
        spot = np.arange(start - frame // 2, start + frame // 2) % size
        band = 1 / (1 + ((f - centres[start]) / octaves) ** 2)
        np.add.at(out, spot, np.fft.irfft(np.fft.rfft(source[spot] * window) * band, frame) * window)
    return out / (3 * np.std(out) + 1e-12)


def warm(sound, drive=1.5):
    """Rounds off the peaks, which also makes a sound denser."""
    return np.tanh(drive * sound) / np.tanh(drive)


# --- Putting together ----------------------------------------------------------------------------------------------


def layer(*parts, length=None, loop=False):
    """Adds up sounds, given as (start, sound) or (start, sound, volume). A loop goes on at its start."""
    parts = [(round(part[0] * RATE), part[1], part[2] if len(part) > 2 else 1) for part in parts]
    size = round(length * RATE) if length else max(start + sound.shape[-1] for start, sound, _ in parts)
    out = np.zeros((*parts[0][1].shape[:-1], size))
    for start, sound, volume in parts:
        start = start % size if loop else min(start, size)
        while sound.shape[-1]:
            piece = sound[..., : size - start]
            out[..., start : start + piece.shape[-1]] += piece * volume
            sound, start = sound[..., piece.shape[-1] :] if loop else sound[..., :0], 0
    return out


def scatter(length, count, make, fade=1.0, loop=False):
    """Places `count` sounds at random but well spread moments. `make` gives one; the last has the volume `fade`."""
    spots = (np.arange(count) + random.random(count)) / count
    return layer(
        *((spot * length, make(), fade**spot * random.uniform(0.5, 1)) for spot in spots),
        length=length if loop else None,
        loop=loop,
    )


def reverb(sound, length=0.5, level=0.2, bright=3500, loop=False):
    """Adds a room that rings for about `length` seconds."""
    if sound.ndim == 2:
        return np.stack([reverb(channel, length, level, bright, loop) for channel in sound])
    t = times(length)
    room = lowpass(noise(length, 200, bright, -2) * np.exp(-5 * t / length) * np.minimum(1, t / 0.012), bright)
    room *= level / np.sqrt(np.sum(room**2))
    size = sound.size + (0 if loop else room.size)
    wet = np.fft.irfft(np.fft.rfft(sound, size) * np.fft.rfft(room, size), size)
    wet[: sound.size] += sound
    return wet


def stereo(sound, side=0.0):
    """Two channels; `side` goes from -1, left, to 1, right."""
    angle = (side + 1) * np.pi / 4
    return np.stack([np.cos(angle) * sound, np.sin(angle) * sound]) * np.sqrt(2)


# --- Loudness ------------------------------------------------------------------------------------------------------


def decibels(level):
    return 20 * np.log10(np.maximum(level, 1e-9))


def loudness(sound):
    """Integrated loudness in LUFS (ITU-R BS.1770). A sound under 0.4 s is measured as one block of its own length."""
    blocks = _blocks(sound)
    for gate in (10**-6.931, None):
        gate = gate or 0.1 * np.mean(blocks)
        blocks = blocks[blocks > gate] if np.any(blocks > gate) else blocks
    return -0.691 + 10 * np.log10(np.mean(blocks))


def loudest(sound):
    """The loudness of the loudest 0.4 s, in LUFS: how much a sound stands out."""
    missing = max(0, round(0.4 * RATE) - sound.shape[-1])
    return -0.691 + 10 * np.log10(_blocks(np.pad(np.atleast_2d(sound), ((0, 0), (0, missing)))).max())


def _blocks(sound):
    """The power of each 0.4 s, as the ear weighs it."""
    k = np.tan(np.pi * 1681.974 / RATE)
    high, mid = 10 ** (3.99984 / 20), (10 ** (3.99984 / 20)) ** 0.499667
    q = 0.7071752
    sound = respond(
        sound,
        [high + mid * k / q + k * k, 2 * (k * k - high), high - mid * k / q + k * k],
        [1 + k / q + k * k, 2 * (k * k - 1), 1 - k / q + k * k],
    )
    k = np.tan(np.pi * 38.13547 / RATE)
    q = 0.5003270
    sound = respond(sound, [1, -2, 1], [1 + k / q + k * k, 2 * (k * k - 1), 1 - k / q + k * k])
    power = np.atleast_2d(sound**2).sum(axis=0)
    block = min(power.size, round(0.4 * RATE))
    total = np.concatenate([[0], np.cumsum(power)])
    starts = np.arange(0, power.size - block + 1, max(1, block // 4))
    return (total[starts + block] - total[starts]) / block + 1e-12


def limit(sound, ceiling=0.8, reach=0.006):
    """Turns the volume down around each peak above the ceiling."""
    wanted = ceiling / np.maximum(np.abs(np.atleast_2d(sound)).max(axis=0), ceiling)
    size = round(reach * RATE)
    gain = np.concatenate([wanted[-size:], wanted, wanted[:size]])
    step = 1
    while step < size:  # the lowest value within reach on both sides
        gain = np.minimum(gain, np.minimum(np.roll(gain, step), np.roll(gain, -step)))
        step *= 2
    smooth = np.hanning(size + 2)[1:-1]
    return sound * np.convolve(gain, smooth / smooth.sum(), "same")[size:-size]


def finish(sound, target, loop=False, soft=12000, ceiling=0.8):
    """Takes out rumble and sharpness, cuts silence off the end and sets the loudness. Peaks stay under the ceiling."""
    sound = lowpass(highpass(sound, 50, loop=loop), soft, loop=loop)
    if not loop:
        heard = np.flatnonzero(np.abs(sound) > 0.003 * np.abs(sound).max())[-1]
        sound = sound[: heard + 1] * np.minimum(
            1, np.minimum(np.arange(heard + 1) / 30, np.arange(heard + 1)[::-1] / 900)
        )
    for _ in range(5):
        missing = target - loudness(sound)
        if abs(missing) < 0.05:
            break
        sound = limit(sound * 10 ** (missing / 20), ceiling)
    return sound


# --- Files ---------------------------------------------------------------------------------------------------------


def save(path, sound, quality=4):
    """Writes an Ogg Vorbis file."""
    os.makedirs(os.path.dirname(path), exist_ok=True)
    subprocess.run(
        [
            "sox",
            "-R",
            "-t",
            "f32",
            "-r",
            str(RATE),
            "-c",
            str(np.atleast_2d(sound).shape[0]),
            "-",
            "-C",
            str(quality),
            "--comment",
            "",
            path,
        ],
        input=sound.T.astype("<f4").tobytes(),
        check=True,
    )


def save_loop(path, sound):
    """Writes a loop, cut at a quiet place. Encoding bends the wave a little, so the smoothest of several is taken."""
    mono = np.atleast_2d(sound).mean(axis=0)
    crossings = np.flatnonzero((mono[:-1] < 0) & (mono[1:] >= 0)) + 1
    level = np.convolve(np.pad(mono**2, 400, "wrap"), np.hanning(801), "valid")[crossings]
    quiet = crossings[np.argsort(level)[: len(crossings) // 5]]
    bends = {}
    for cut in random.choice(quiet, min(10, len(quiet)), replace=False):
        save(path, np.roll(sound, -cut, axis=-1))
        bends[cut] = seam(load(path))
    save(path, np.roll(sound, -min(bends, key=bends.get), axis=-1))


def seam(sound):
    """How much sharper the wave bends where the end meets the start than nearby, in decibels. Over 0 may click."""
    bends = np.abs(np.diff(np.concatenate([sound[:, -441:], sound[:, :441]], axis=1), 2)).max(axis=0)
    return decibels(bends[438:442].max() / max(0.003, bends[:430].max(), bends[450:].max()))


def load(path):
    """Reads a file, one row a channel."""
    channels = int(subprocess.run(["sox", "--i", "-c", path], capture_output=True, check=True).stdout)
    data = subprocess.run(["sox", path, "-t", "f32", "-"], capture_output=True, check=True).stdout
    return np.frombuffer(data, "<f4").astype(float).reshape(-1, channels).T


def make(folder, sounds):
    """Makes the sounds named on the command line, or all. `sounds` maps a name to a function and its arguments."""
    names = [] if sys.argv[1:] else list(sounds)
    for wanted in sys.argv[1:]:
        found = [name for name in sounds if wanted in (name, name.rpartition("_")[0])]
        if not found:
            sys.exit(f"No sound is called {wanted}.")
        names += found
    folder = os.path.join(SOUND_FOLDER, folder)
    with multiprocessing.Pool() as pool:
        pool.starmap(_make, [(f"{folder}/{name}.ogg", *sounds[name]) for name in names], chunksize=1)


def _make(path, function, *arguments):
    seed(os.path.basename(path))
    sound, loops = function(*arguments)
    (save_loop if loops else save)(path, sound)
