import { ApiException } from '@/api/ApiException';
import { fromHere } from '@/navigation/here';
import { useOpenScreens } from '@/navigation/screens';
import { isOthers, shownPerson } from '@/platform/shownPerson';
import { ToastUtils } from '@/utils/toast';

/** The failure of a press whose screen was left before anything went out. */
class Unsent extends ApiException {}

/** Says to whoever has left that what they pressed came to nothing. */
export function tellUnsent(error: unknown, what = '刚才的操作') {
  if (error instanceof Unsent) ToastUtils.info(`${what}还没有提交`, 3);
}

/**
 * For all that has to be known before something goes out, such as where a signature was stored. It fails as soon as the
 * person has left the screen, so that nothing follows, and they hear of it from whatever runs their press:
 *
 *     const signature = await known(() => store(drawn));
 *     await sign({ id, signature });
 */
export function known<Answer>(work: () => Promise<Answer>, isLeft = fromHere().isLeft): Promise<Answer> {
  const person = shownPerson;
  return new Promise((resolve, reject) => {
    const end = (tell: () => void) => {
      stop();
      if (!isLeft()) return tell();
      reject(new (isOthers(person) ? ApiException : Unsent)(ApiException.ERROR_LEFT));
    };
    const stop = useOpenScreens.subscribe(() => isLeft() && end(() => {}));
    if (isLeft()) return end(() => {});
    work().then(
      (answer) => end(() => resolve(answer)),
      (error) => end(() => reject(error)),
    );
  });
}
