/** Adds a sound to a mix from a moment in seconds on. */
export function addSound(mix: Float32Array, sound: Float32Array, start: number, level: number, rate: number): void {
  const first = Math.round(start * rate)
  const length = Math.min(sound.length, mix.length - first)
  for (let index = 0; index < length; index++) mix[first + index] += sound[index] * level
}

/** Lengths of the echoes in seconds; no two of them meet. */
const echoes = [0.0297, 0.0371, 0.0411, 0.0437]

/** The sound without its deep tones, which small loudspeakers do not play and rooms make dull. */
function thinned(mix: Float32Array, rate: number): Float32Array {
  const thin = new Float32Array(mix.length)
  const share = 1 - Math.exp((-2 * Math.PI * 220) / rate)
  let deep = 0
  for (let index = 0; index < mix.length; index++) {
    deep += (mix[index] - deep) * share
    thin[index] = mix[index] - deep
  }
  return thin
}

/** A small hall around the sound. */
export function addRoom(mix: Float32Array, amount: number, rate: number): void {
  const dry = thinned(mix, rate)
  const room = new Float32Array(mix.length)
  for (const seconds of echoes) {
    const line = new Float32Array(Math.round(seconds * rate))
    let [at, soft] = [0, 0]
    for (let index = 0; index < mix.length; index++) {
      const echo = line[at]
      soft += (echo - soft) * 0.55
      line[at] = dry[index] + soft * 0.78
      room[index] += echo
      if (++at === line.length) at = 0
    }
  }
  // Smears the echoes, so that none is heard alone.
  const line = new Float32Array(Math.round(0.0051 * rate))
  let at = 0
  for (let index = 0; index < mix.length; index++) {
    const old = line[at]
    const fresh = room[index] + old * 0.6
    line[at] = fresh
    mix[index] += (old - fresh * 0.6) * amount
    if (++at === line.length) at = 0
  }
}

/** Brings a sound to a loudness (root of the mean square of its loudest part, as small loudspeakers play it) without ever clipping. */
export function setLoudness(mix: Float32Array, loudness: number, rate: number): void {
  const heard = thinned(mix, rate)
  const part = Math.round(0.2 * rate)
  let loudest = 1e-9
  for (let start = 0; start < mix.length; start += part) {
    let sum = 0
    const end = Math.min(start + part, mix.length)
    for (let index = start; index < end; index++) sum += heard[index] * heard[index]
    loudest = Math.max(loudest, Math.sqrt(sum / part))
  }
  const gain = loudness / loudest
  for (let index = 0; index < mix.length; index++) {
    const value = mix[index] * gain
    // Peaks above 0.6 are bent, and none reaches 0.95.
    const over = Math.abs(value) - 0.6
    mix[index] = over > 0 ? Math.sign(value) * (0.6 + (0.35 * over) / (over + 0.35)) : value
  }
}
