import { ApiException } from '@/api/ApiException';
import { fromHere } from '@/navigation/here';
import { useOpenScreens } from '@/navigation/screens';
import { isOthers, shownPerson } from '@/platform/shownPerson';
import { ToastUtils } from '@/utils/toast';

/** The failure of a press whose screen was left before anything went out. */
class Unsent extends ApiException {}

const tell = (what: string) => void ToastUtils.info(`${what}还没有提交`, 3);
let due: ReturnType<typeof setTimeout>;
/** Whoever has left hears it, whatever becomes of the failure. */
function unsent() {
  clearTimeout(due);
  due = setTimeout(tell, 0, '刚才的操作');
  return new Unsent(ApiException.ERROR_LEFT);
}

/** What catches the failure may say by its name what came to nothing. */
export function nameUnsent(error: unknown, what: string) {
  if (!(error instanceof Unsent)) return;
  clearTimeout(due);
  tell(what);
}

/**
 * For all that has to be known before something goes out, such as where a signature was stored. It fails as soon as the
 * person has left the screen, so that nothing follows, and they hear of it:
 *
 *     const signature = await whileHere(() => store(drawn));
 *     await sign({ id, signature });
 */
export function whileHere<Answer>(work: () => Promise<Answer>, isLeft = fromHere().isLeft): Promise<Answer> {
  const person = shownPerson;
  return new Promise((resolve, reject) => {
    let isOver = false;
    const end = (answer: () => void) => {
      if (isOver) return;
      isOver = true;
      stop();
      if (!isLeft()) answer();
      else reject(isOthers(person) ? new ApiException(ApiException.ERROR_LEFT) : unsent());
    };
    const stop = useOpenScreens.subscribe(() => isLeft() && end(() => {}));
    if (isLeft()) return end(() => {});
    work().then(
      (answer) => end(() => resolve(answer)),
      (error) => end(() => reject(error)),
    );
  });
}
