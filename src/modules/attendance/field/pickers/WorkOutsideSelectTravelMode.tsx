/*
 * Lets somebody choose one vehicle and any number of public transport modes, then answers with
 * both as one travel choice. The cars and modes are loaded together and turned into rows by
 * travelOptions. The state holds just keys and ids, which are matched against the loaded rows on
 * each render, so a row that is gone or disabled drops out by itself. An earlier answer in the
 * params sets the first state.
 */
import { useState } from 'react';
import { Card } from '@/components/Card';
import { Missing } from '@/components/Missing';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { ChoiceRow } from '@/components/pickers/ChoiceRow';
import { useLoad } from '@/components/useLoad';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { FieldSignApi } from '../api';
import { chosenPublicModes, type TravelOption, travelChoice, travelOptions } from './travel';

/**
 * Own car 9 is 'personal/9' and company car 9 is 'company/9', so equal ids do not collide.
 */
const keyOf = ({ vehicleType, id }: TravelOption) => `${vehicleType}/${id}`;

/** How somebody came to a field sign-in: one vehicle, and any public transport beside it. */
export default function WorkOutsideSelectTravelMode() {
  // The earlier answer is read for the first state alone; later changes of it do not move the
  // choice.
  const { tenantId, selected } = useScreen<'WorkOutsideSelectTravelMode'>().params;
  const answer = useAnswer<'WorkOutsideSelectTravelMode'>();
  // Own cars, the company's and modes have ids of their own, which may be equal.
  const [vehicle, setVehicle] = useState(selected && `${selected.vehicleType}/${selected.vehicle}`);
  // Ids in the order of pressing, perhaps with some that are no longer offered; confirm sorts that
  // out.
  const [chosen, setChosen] = useState<string[]>(selected ? chosenPublicModes(selected) : []);
  const options = useLoad(
    async () => {
      // The three requests run side by side, and if one fails the whole load fails.
      const [ownCars, companyCars, modes] = await Promise.all([
        FieldSignApi.GetCurrentOperatorCarList(),
        FieldSignApi.GetCompanyCarList(),
        FieldSignApi.GetTravelModeListByMobile({ tenantId }),
      ]);
      // An answer of null counts as an empty list.
      return travelOptions(modes ?? [], ownCars ?? [], companyCars ?? []);
    },
    { deps: [tenantId] },
  );
  const { data } = options;
  // Nothing can be matched before the rows are there. The hooks stand above this return, as they
  // have to run on every render.
  if (!data) return <Missing of={options} />;

  // A car that somebody has taken meanwhile is no longer the choice.
  const chosenVehicle = data.vehicles.find((option) => keyOf(option) === vehicle && !option.disabled);
  const togglePublicMode = (id: string) =>
    setChosen(chosen.includes(id) ? chosen.filter((each) => each !== id) : [...chosen, id]);
  const confirm = () => {
    // Repeats the condition of the disabled button and tells the type checker that there is a
    // vehicle.
    if (!chosenVehicle) return;
    // Filters the rows instead of mapping the chosen ids, which gives the order of the rows:
    // chosen as m5, then m1, they are answered as m1, m5. Disabled modes are left out even when an
    // earlier answer had them.
    const publicModes = data.publicModes.filter(({ id, disabled }) => chosen.includes(id) && !disabled);
    answer(travelChoice(chosenVehicle, publicModes));
  };
  return (
    <Page footer={<NorBtn text="确认选择" btnDisabled={!chosenVehicle} onPress={confirm} />}>
      <Card className="overflow-hidden pt-1">
        <h2 className="type-17 px-4 pt-3 pb-1 font-semibold">车辆出行（单选）</h2>
        <div role="radiogroup" aria-label="车辆出行" className="divide-y divide-line">
          {data.vehicles.map((option) => (
            <ChoiceRow
              key={keyOf(option)}
              checked={option === chosenVehicle}
              disabled={option.disabled}
              onPress={() => setVehicle(keyOf(option))}
            >
              {option.text}
              {option.disabled && '（使用中）'}
            </ChoiceRow>
          ))}
        </div>
        {!data.vehicles.length && <p className="type-15 px-4 py-3 text-soft">暂无可用车辆</p>}
      </Card>
      {!!data.publicModes.length && (
        <Card className="overflow-hidden pt-1">
          <h2 className="type-17 px-4 pt-3 pb-1 font-semibold">公共交通</h2>
          <div className="divide-y divide-line">
            {data.publicModes.map((option) => (
              <ChoiceRow
                key={option.id}
                many
                checked={chosen.includes(option.id) && !option.disabled}
                disabled={option.disabled}
                onPress={() => togglePublicMode(option.id)}
              >
                {option.text}
              </ChoiceRow>
            ))}
          </div>
        </Card>
      )}
    </Page>
  );
}
