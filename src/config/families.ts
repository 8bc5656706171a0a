/** The hue families of the look; a feature joins one, it never gets a colour of its own. */
export type Family = 'time' | 'flow' | 'food' | 'site' | 'make' | 'sales' | 'people' | 'learn';
