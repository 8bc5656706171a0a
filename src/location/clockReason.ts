/** Why clocking in wants to know where the phone is: said beside the phone's own question. */
export const clockReason = '需要获取您的位置用于计算是否在工作打卡范围内，若不允许，将无法使用定位打卡';
