/** The salary service: pay slips and labour contracts; and where else an employee has signed one. */
import './companies';
import './contracts';
import './slips';
