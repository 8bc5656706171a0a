import type { TravelChoice } from '@/api/travelModes';
import type { Car, TravelMode } from '../api';

/** One row to choose: a vehicle, of which a trip has one, or public transport. */
export interface TravelOption {
  id: string;
  /** The travel mode that it stands for. */
  travelModeId: string;
  text: string;
  vehicleType: 'personal' | 'company' | 'carpool' | 'no-car' | 'vehicle' | 'public';
  allowMultipleSelection: boolean;
  disabled: boolean;
  carId?: string;
  carLicense?: string;
}

/** The modes that the application knows by their titles. */
const known = { personal: '个人车辆', company: '公司车辆', carpool: '同行搭乘', 'no-car': '无需用车' } as const;
type Known = keyof typeof known;

/** The rows that a tenant's modes and the cars make. */
export function travelOptions(modes: TravelMode[], ownCars: Car[], companyCars: Car[]) {
  const option = (mode: TravelMode, vehicleType: TravelOption['vehicleType']): TravelOption => ({
    id: mode.id,
    travelModeId: mode.id,
    text: mode.title,
    vehicleType,
    allowMultipleSelection: vehicleType === 'public',
    disabled: !!mode.disabled,
  });
  const single = modes.filter(({ allowMultipleSelection }) => !allowMultipleSelection);
  /** The rows of a known mode; the later of two with the same title counts. */
  const rowsOf = (type: Known, rows: (row: TravelOption) => TravelOption[]) => {
    const mode = single.findLast(({ title }) => title === known[type]);
    return mode ? rows(option(mode, type)) : [];
  };
  const byCar = (row: TravelOption, { id, carLicense, isInUse }: Car): TravelOption => ({
    ...row,
    id,
    text: carLicense ? `${row.text}【${carLicense}】` : row.text,
    disabled: row.disabled || (row.vehicleType === 'company' && !!isInUse),
    carId: id,
    carLicense,
  });
  return {
    vehicles: [
      ...rowsOf('personal', (row) =>
        ownCars.length ? ownCars.map((car) => byCar(row, car)) : [{ ...row, id: 'personal-no-car' }],
      ),
      ...rowsOf('carpool', (row) => [{ ...row, id: 'carpool' }]),
      ...rowsOf('no-car', (row) => [{ ...row, id: 'no-car' }]),
      ...rowsOf('company', (row) => companyCars.map((car) => byCar(row, car))),
      ...single
        .filter(({ title }) => !Object.values<string>(known).includes(title))
        .map((mode) => option(mode, 'vehicle')),
    ],
    publicModes: modes.filter((mode) => mode.allowMultipleSelection).map((mode) => option(mode, 'public')),
  };
}

/** The ids of the public transport in an earlier answer. */
export function chosenPublicModes({ publicModes, travelModeIds = [], vehicleTravelModeId, vehicle }: TravelChoice) {
  if (publicModes?.length) return publicModes.map((mode) => (typeof mode === 'string' ? mode : mode.id));
  return travelModeIds.filter((id) => id !== (vehicleTravelModeId ?? vehicle));
}

/** The answer to the sign-in; the public transport stands in the order of its rows. */
export function travelChoice(vehicle: TravelOption, publicModes: TravelOption[]): TravelChoice {
  const all = [vehicle, ...publicModes];
  return {
    id: all.map(({ id }) => id).join(),
    text: all.map(({ text }) => text).join('、'),
    travelModeIds: [...new Set(all.map(({ travelModeId }) => travelModeId))],
    travelModeTitles: all.map(({ text }) => text),
    vehicle: vehicle.id,
    vehicleTravelModeId: vehicle.travelModeId,
    vehicleText: vehicle.text,
    vehicleType: vehicle.vehicleType,
    carId: vehicle.carId,
    carLicense: vehicle.carLicense,
    publicModes,
    publicModeTexts: publicModes.map(({ text }) => text),
  };
}
