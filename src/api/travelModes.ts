/** A travel mode as a field sign-in holds it: one of the tenant's, or the answer of the travel-mode selector. */
export interface TravelChoice {
  id: string;
  text: string;
  travelModeIds?: string[];
  travelModeTitles?: string[];
  /** The vehicle, of which there is one, and the public transport beside it. */
  vehicle?: string;
  vehicleTravelModeId?: string;
  vehicleText?: string;
  vehicleType?: string;
  carId?: string;
  carLicense?: string;
  publicModes?: (string | { id: string })[];
  publicModeTexts?: string[];
}

/** The older fields by which the CRM and the after-sales back end read a travel mode. */
export interface LegacyTravelMode {
  travelMode?: string;
  carLicense?: string;
}

export const getLegacyTravelModeParamsFromSelection = (choice?: TravelChoice): LegacyTravelMode =>
  choice ? { travelMode: choice.text, ...(choice.carLicense && { carLicense: choice.carLicense }) } : {};

/** Takes those fields out of a record that carries more. */
export const getLegacyTravelModeParams = ({ travelMode, carLicense }: LegacyTravelMode): LegacyTravelMode => ({
  ...(travelMode && { travelMode }),
  ...(carLicense && { carLicense }),
});
