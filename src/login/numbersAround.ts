/** The right number among two others, in any order: whoever approves has to know which one the requester sees. */
export function numbersAround(code: string | number): (string | number)[] {
  const draw = (count: number) => Math.floor(Math.random() * count);
  const numbers = [code, draw(101), draw(101)];
  for (let place = numbers.length - 1; place > 0; place--) {
    const other = draw(place + 1);
    [numbers[place], numbers[other]] = [numbers[other]!, numbers[place]!];
  }
  return numbers;
}
