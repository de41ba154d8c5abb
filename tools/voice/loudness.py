"""Makes all that is spoken equally loud to the ear."""

import numpy as np

from .engine import RATE

LOUDNESS = 0.11
WHISPERED = 0.7  # A lone f or s is quieter than a voice.
PEAK = 0.9

# The ear's weights by ITU-R BS.1770, at 48 kHz: the head's shelf, and the deaf ear for rumble.
FILTERS = (([1.53512485958697, -2.69169618940638, 1.19839281085285], [1, -1.69065929318241, 0.73248077421585]),
           ([1, -2, 1], [1, -1.99004745483398, 0.99007225036621]))


def heard(samples):
    spectrum = np.fft.rfft(samples)
    turn = np.exp(-1j * np.linspace(0, np.pi * RATE / 48000, len(spectrum)))
    for above, below in FILTERS:
        spectrum *= np.polyval(above[::-1], turn) / np.polyval(below[::-1], turn)
    return np.fft.irfft(spectrum, len(samples))


def loudness(samples):
    """The root mean square of the audible stretches, of full scale."""
    blocks = [np.mean(block ** 2) for block in np.array_split(heard(samples), max(1, len(samples) * 20 // RATE))]
    audible = [power for power in blocks if power > max(blocks) / 100]
    return np.sqrt(np.mean(audible))


def levelled(samples, whispered=False):
    """A few peaks that would be too high are bent, so that they don't keep the whole quiet."""
    samples = samples * LOUDNESS * (WHISPERED if whispered else 1) / loudness(samples)
    over = np.abs(samples) > PEAK / 2
    samples[over] = np.sign(samples[over]) * PEAK / 2 * (1 + np.tanh(2 * np.abs(samples[over]) / PEAK - 1))
    return samples
