// On the window's known event, fetches the daily check figures and replaces the section's content
// with one line per day.
addEventListener('known', async () => {
  const answer = await request('OpDayConConfirm/GetFigures');
  const lines = (answer?.data ?? []).map(({ date, people, unusual }) => {
    const line = document.createElement('p');
    line.textContent = `${date}：检测 ${people} 人，异常 ${unusual} 人`;
    return line;
  });
  document.querySelector('section').replaceChildren(...lines);
});
