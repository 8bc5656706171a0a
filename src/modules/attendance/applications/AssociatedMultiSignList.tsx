import { useState } from 'react';
import { KQApiService } from '@/api/KQApiService';
import type { AttachedSign } from '@/api/kqRecords';
import { signedInUser } from '@/api/session';
import { ListScreen } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import { Tick } from '@/components/Tick';
import { useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { signWords } from './application';

/** Choosing field sign-ins for a form; it gets the whole choice, in the order of choosing, when the button is pressed. */
export default function AssociatedMultiSignList() {
  const { params, back } = useScreen<'AssociatedMultiSignList'>();
  const [chosen, setChosen] = useState<ReadonlyMap<string, AttachedSign>>(() => new Map(params.associatedOrder));
  const toggle = (sign: AttachedSign) => {
    const next = new Map(chosen);
    if (!next.delete(sign.guid)) next.set(sign.guid, sign);
    setChosen(next);
  };
  return (
    <ListScreen<AttachedSign>
      load={async () => {
        const user = await signedInUser();
        return user && KQApiService.ChooseSign({ OperatorGuid: user.userGuid }, { showLoading: false });
      }}
      whole
      joined
      rowKey={(sign) => sign.guid}
      row={(sign) => (
        <button
          type="button"
          role="checkbox"
          aria-checked={chosen.has(sign.guid)}
          onClick={() => toggle(sign)}
          className="flex min-h-14 w-full items-center gap-3 px-4 py-2 text-left"
        >
          <Tick checked={chosen.has(sign.guid)} />
          <span className="min-w-0 flex-1">
            <span className="type-15 block break-words">{sign.signInPlace}</span>
            <span className="type-13 block text-soft">{signWords(sign, ' — ')}</span>
          </span>
        </button>
      )}
      footer={
        <NorBtn
          text={translate('attendance.adding_associated')}
          className="flex-1"
          onPress={() => {
            if (!params.returnData) return;
            params.returnData(new Map(chosen));
            back();
          }}
        />
      }
    />
  );
}
