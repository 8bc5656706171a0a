/** A day as an instant that lies on it in UTC as well as at the works. */
export const instantOf = (day: string) => `${day}T04:00:00.000Z`;
