import { refusal } from '@/api/ApiException';
import { answerLost } from '@/api/failures';

/**
 * For decisions and the like, which the attendance server confirms by what it answers. After an empty answer nobody knows:
 * what the screens show is loaded again, and the person looks.
 */
export function answered<Answer>(answer: Answer): NonNullable<Answer> {
  if (answer) return answer;
  answerLost();
  throw refusal('服务器没有说明结果，请先看看这份申请现在的状态');
}
