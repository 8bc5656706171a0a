/** The time of day in "8:00:00", "08:00" or "2027-03-09 08:00:00", as fields for a time hold it: "08:00". */
export const clockTime = (time?: string | null) => /\d?\d:\d\d/.exec(time ?? '')?.[0].padStart(5, '0');
