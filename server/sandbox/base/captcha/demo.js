/** A puzzle in place of a captcha service: the piece has to be dragged into the gap. */
const [box, gap, piece, slider, hint, close] = ['main', '#gap', '#piece', 'input', 'p', 'button'].map((name) =>
  document.querySelector(name),
);
const tell = (type, data) => parent.postMessage(JSON.stringify({ type, data }), location.origin);
let puzzle;

/**
 * Moves the slider and the piece together; the background shifts by the gap so that the piece
 * shows the part of the picture missing there. Needs `puzzle` to be loaded.
 */
function place(position) {
  slider.value = position;
  piece.style.left = `${position}px`;
  piece.style.backgroundPosition = `${-puzzle.gap}px -62px`;
}

window.captchaObj = {
  async showCaptcha() {
    try {
      puzzle = await (await fetch('challenge')).json();
    } catch {
      return tell('error', { message: 'captcha_network' });
    }
    gap.style.left = `${puzzle.gap}px`;
    hint.textContent = '拖动滑块，把拼图移到缺口';
    place(0);
    box.hidden = false;
    slider.focus();
  },
};

slider.oninput = () => place(slider.valueAsNumber);
// Runs when the slider is let go, not while it moves. With a gap at 120 and a reach of 5,
// positions 115 to 125 pass; a miss puts the piece back to 0.
slider.onchange = () => {
  const position = slider.valueAsNumber;
  if (Math.abs(position - puzzle.gap) <= puzzle.reach) {
    box.hidden = true;
    return tell('result', { challenge: puzzle.challenge, position });
  }
  hint.textContent = '没有对准，请再试一次';
  place(0);
  tell('fail', { position });
};
close.onclick = () => {
  box.hidden = true;
  tell('close');
};
addEventListener('message', ({ source, data }) => {
  if (source === parent && data === 'window.captchaObj.showCaptcha()') window.captchaObj.showCaptcha();
});
// Sent last, when the listener for the parent's request is already in place.
tell('ready');
