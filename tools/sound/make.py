#!/usr/bin/python3
"""Creates all sounds of the game in `assets/sound`, or only the given ones: ./make.py coin victory

Requires python3-numpy and vorbis-tools.
"""
import subprocess
import sys
import zlib
from concurrent.futures import ProcessPoolExecutor
from pathlib import Path

import numpy as np

import effects
import music
from levels import levelled, loudest, loudness
from synth import RATE, band

FOLDER = Path(__file__).parents[2] / "assets/sound"

# Names in one entry are variations of the same sound. The number is the loudness in LUFS: of the whole sound for loops,
# of the loudest moment for effects.
LOOPS = {
    "mus_menu": (music.menu, -16),
    "mus_inGame": (music.in_game, -16),
    "matchMaking": (effects.searching, -30),
}
EFFECTS = {
    "crumpled crumpled_02 crumpled_03": (effects.crumpled, -32),
    "button_click button_click_02 button_click_03": (effects.button_click, -26),
    "click": (effects.click, -26),
    "popup_show": (effects.popup_show, -21),
    "popup_close": (effects.popup_close, -23),
    "match_found": (music.match_found, -15),
    "ship_select": (effects.ship_select, -24),
    "ship_replace": (effects.ship_replace, -20),
    "ship_turn": (effects.ship_turn, -23),
    "weapon_tap": (effects.weapon_tap, -24),
    "aim_move": (effects.aim_move, -30),
    "shot_flying_01": (effects.shot_flying, -18),
    "flight_trio": (effects.trio, -18),
    "flight_scatter": (effects.scatter, -20),
    "flight_helicopter": (effects.helicopter, -20),
    "flight_drone": (effects.drone, -18),
    "flight_jets": (effects.jets, -20),
    "flight_torpedo": (effects.torpedo, -18),
    "flight_bomb": (effects.bomb, -18),
    "flight_rocket": (effects.rocket, -20),
    "shot_miss_01 shot_miss_02 shot_miss_03": (effects.splash, -16),
    "shot_hit_01 shot_hit_02 shot_hit_03": (effects.explosion, -13),
    "ShipDeath": (effects.ship_death, -13),
    "turn_start": (effects.turn_start, -18),
    "time_low": (effects.time_low, -23),
    "coin coin_02 coin_03": (effects.coin, -22),
    "purchase": (effects.purchase, -20),
    "level_up": (music.level_up, -15),
    "victory": (music.victory, -14),
    "defeat": (music.defeat, -16),
}


def trimmed(sound):
    """Removes silence at both ends, except for two milliseconds, and fades out the end if it was
    cut."""
    heard = np.flatnonzero(np.abs(sound[0]) > 0.01 * np.abs(sound).max())
    sound = sound[:, heard[0]:heard[-1]]
    length = len(sound[0])
    return np.pad(sound * np.minimum(1, np.arange(length, 0, -1) / (length / 6)), ((0, 0), (RATE // 500, 0)))


def encode(sound, path):
    samples = (32767 * sound.T).round().astype("<i2").tobytes()
    channels = len(sound)
    subprocess.run(["oggenc", "--quiet", "--raw", f"--raw-rate={RATE}", f"--raw-chan={channels}", "--serial=1",
                    f"--bitrate={[80, 112][channels - 1]}", f"--output={path}", "-"], input=samples, check=True)


def make(name, play, target, loops):
    sound = np.atleast_2d(play(np.random.default_rng(zlib.crc32(name.encode()))))
    if loops:
        sound = levelled(sound, target, loudness)
    else:
        heard = band(sound.mean(axis=0, keepdims=True), 150, 14000)  # phones cannot play lower frequencies
        sound = levelled(trimmed(heard), target, loudest)
    encode(sound, FOLDER / f"{name}.ogg")


def main(wanted):
    sounds = {name: (play, target, table is LOOPS) for table in (LOOPS, EFFECTS)
              for names, (play, target) in table.items() for name in names.split()}
    FOLDER.mkdir(exist_ok=True)
    with ProcessPoolExecutor() as workers:
        for job in [workers.submit(make, name, *sounds[name]) for name in wanted or sounds]:
            job.result()


if __name__ == "__main__":
    main(sys.argv[1:])
