import { Button, Input, List } from 'antd-mobile';
import { createRoot } from 'react-dom/client';

/** What a page of React and the control kit costs at the least: the measure for the application's own start. */
createRoot(document.getElementById('root')!).render(
  <>
    <List header="bare">
      <List.Item>
        <Input placeholder="账号" />
      </List.Item>
    </List>
    <Button color="primary">登录</Button>
  </>,
);
