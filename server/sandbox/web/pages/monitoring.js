addEventListener('known', async () => {
  const answer = await request('OpDayConConfirm/GetFigures');
  const days = (answer?.data ?? []).filter(({ date }) => date);
  const lines = days.map(({ date, people, unusual }) => {
    const line = document.createElement('p');
    const [, month, day] = date.split('-').map(Number);
    line.textContent = `${month}月${day}日：检测 ${people} 人，异常 ${unusual} 人`;
    return line;
  });
  document.querySelector('section').replaceChildren(...lines);
});
