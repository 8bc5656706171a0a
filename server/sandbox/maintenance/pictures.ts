/*
 * Makes stand-alone media for the sandbox without any stored originals: SVG drawings of machines
 * and WAV recordings computed sample by sample. Both kinds are built in memory, handed to the
 * company as files, and the path that comes back is what plans and sheets keep. File names depend
 * only on the machine or on the length in seconds, so repeated calls ask for the same path.
 */
import type { Company } from '../base/company';

/** Drawn machines in place of photographs, on a floor of 120 by 120. */
const machines = {
  moulding: `<rect x="14" y="70" width="92" height="24" rx="4" fill="#33505f"/><rect x="20" y="44" width="34" height="28" rx="3" fill="#e8eef1"/>
<rect x="25" y="49" width="24" height="18" rx="2" fill="#8fb7c8"/><rect x="56" y="54" width="40" height="14" rx="7" fill="#d3dce1"/>
<path d="M74 54l-6-18h20l-6 18z" fill="#ff9d2e"/><rect x="92" y="58" width="10" height="6" fill="#76858f"/><circle cx="27" cy="82" r="3" fill="#e2452c"/>`,
  press: `<rect x="28" y="22" width="64" height="18" rx="4" fill="#33505f"/><path d="M34 40h8v46h-8zM78 40h8v46h-8z" fill="#a9b7bf"/>
<rect x="54" y="38" width="12" height="22" fill="#76858f"/><rect x="46" y="58" width="28" height="8" rx="2" fill="#ff9d2e"/>
<rect x="24" y="82" width="72" height="14" rx="4" fill="#33505f"/><circle cx="60" cy="76" r="6" fill="#d3dce1"/>`,
  compressor: `<rect x="18" y="58" width="84" height="32" rx="16" fill="#2c7fa8"/><path d="M34 90v8M86 90v8" stroke="#33505f" stroke-width="6"/>
<rect x="32" y="34" width="34" height="24" rx="4" fill="#33505f"/><circle cx="82" cy="48" r="12" fill="#e8eef1" stroke="#76858f" stroke-width="3"/><path d="M82 48l6-5" stroke="#e2452c" stroke-width="2.5"/>`,
  conveyor: `<rect x="10" y="66" width="100" height="10" rx="5" fill="#33505f"/>${[20, 40, 60, 80, 100].map((x) => `<circle cx="${x}" cy="71" r="3" fill="#d3dce1"/>`).join('')}
<path d="M22 76v20M98 76v20" stroke="#76858f" stroke-width="5"/><rect x="26" y="46" width="22" height="20" rx="2" fill="#d9a066"/><rect x="68" y="42" width="26" height="24" rx="2" fill="#c98d52"/>`,
  alarm: `<rect x="14" y="24" width="70" height="58" rx="4" fill="#14212e"/><rect x="14" y="24" width="70" height="12" rx="3" fill="#c92a24"/>
<text x="18" y="33" font-size="8" font-weight="600" fill="#fff">报警 E27</text><text x="18" y="47" font-size="7" fill="#cfe3ef">料筒三段 温度过高</text>
<text x="18" y="66" font-size="16" font-weight="600" fill="#ffb23e">286</text><text x="46" y="65" font-size="7" fill="#9db6c4">/ 230 ℃</text>
<path d="M18 76l12-1 12-1 12-3 12-2 14-1" fill="none" stroke="#ff7a45" stroke-width="1.6"/>
<circle cx="98" cy="72" r="10" fill="#ffcf3a"/><circle cx="98" cy="72" r="7" fill="#d9262b"/><rect x="90" y="28" width="16" height="8" rx="2" fill="#e8eef1"/><rect x="90" y="42" width="16" height="8" rx="2" fill="#ffcf5a"/>`,
};
/**
 * Taken from the keys of the drawings, so a new drawing is accepted by machinePicture without a
 * second list to keep up.
 */
export type Machine = keyof typeof machines;

/** The path of a machine's picture. */
export function machinePicture(company: Company, machine: Machine) {
  const ground = machine === 'alarm' ? '#9eabb4' : '#e4ecf0';
  // The drawing goes in as raw markup after the ground, which therefore lies behind it. The
  // viewBox has to match the 120 by 120 that the shapes are placed on.
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 120 120" font-family="sans-serif"><rect width="120" height="120" fill="${ground}"/>${machines[machine]}</svg>`;
  return company.putFile(`machines/${machine}.svg`, new File([svg], `${machine}.svg`, { type: 'image/svg+xml' }));
}

/**
 * Samples per second. Each sample is one byte, so this is also the number of bytes per second: 4
 * seconds make 32000 bytes.
 */
const RATE = 8000;

/** The path of a spoken sample: syllables of a humming voice, for so many seconds. */
export function sampleVoice(company: Company, seconds: number) {
  const sound = Buffer.alloc(seconds * RATE);
  for (let at = 0; at < sound.length; at++) {
    const time = at / RATE;
    // Four swells a second, each rising from 0 to 1 and back, with a pause in the last 0.3 of
    // every 1.5 seconds. At 0.125 s the swell is at its top, at 1.3 s there is silence.
    const syllable = Math.sin(Math.PI * ((time * 4) % 1)) * (time % 1.5 < 1.2 ? 1 : 0);
    const pitch = 150 + 25 * Math.sin(time * 3);
    // Overtones get weaker as they get higher; the four weights add up to about 2.03.
    const hum = [1, 2, 3, 5].reduce((sum, tone) => sum + Math.sin(2 * Math.PI * pitch * tone * time) / tone, 0);
    // Samples of 8 bits are unsigned with silence at 128. The loudest swing is 45 times 2.03,
    // about 91, so values stay between 36 and 220; beyond 0 to 255 a Buffer would wrap round and
    // crackle.
    sound[at] = 128 + 45 * syllable * hum;
  }
  const head = Buffer.alloc(44);
  head.write('RIFF', 0);
  // The size leaves out the first 8 bytes of the file, so 36 of the 44 header bytes count: 32036
  // for 4 seconds.
  head.writeUInt32LE(36 + sound.length, 4);
  // The space after fmt belongs to the name, which must fill four bytes.
  head.write('WAVEfmt ', 8);
  head.writeUInt32LE(16, 16);
  head.writeUInt16LE(1, 20);
  head.writeUInt16LE(1, 22);
  head.writeUInt32LE(RATE, 24);
  // Bytes per second: rate times one channel times one byte. It has to change along with the
  // channels or the sample width below.
  head.writeUInt32LE(RATE, 28);
  head.writeUInt16LE(1, 32);
  head.writeUInt16LE(8, 34);
  head.write('data', 36);
  head.writeUInt32LE(sound.length, 40);
  return company.putFile(`voices/${seconds}.wav`, new File([head, sound], `${seconds}.wav`, { type: 'audio/wav' }));
}
