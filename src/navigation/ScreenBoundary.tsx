/*
 * Catches what a screen throws while React draws it and shows a notice in its place. The retry key
 * clears the flag, so the children are mounted afresh; should they throw again, the notice
 * returns.
 */
import { Component, type ReactNode } from 'react';

interface Props {
  children: ReactNode;
  /**
   * Left out for the first screen of a stack, which has nothing below it; then only the retry key
   * is drawn.
   */
  onBack?: () => void;
}

/** A fault in one screen stays in that screen: it says so, and the others live on. */
export class ScreenBoundary extends Component<Props, { broken: boolean }> {
  override state = { broken: false };

  /**
   * React calls this when something below throws during rendering; errors in event handlers or
   * timers don't come here.
   */
  static getDerivedStateFromError = () => ({ broken: true });

  override componentDidCatch(error: unknown) {
    console.error('a screen could not be drawn', error);
  }

  override render() {
    if (!this.state.broken) return this.props.children;
    const { onBack } = this.props;
    return (
      <div role="alert" className="flex flex-1 flex-col items-center justify-center gap-4 p-6 text-center">
        <h2 className="type-17 font-semibold">这个页面出了点问题</h2>
        <p className="type-15 text-soft">其他功能不受影响，您可以重试或返回。</p>
        <div className="flex gap-2">
          {onBack && (
            <button type="button" className="type-15 min-h-11 rounded-m bg-fill px-6 font-semibold" onClick={onBack}>
              返回
            </button>
          )}
          <button
            type="button"
            className="type-15 min-h-11 rounded-m bg-action px-6 font-semibold text-on-action"
            onClick={() => this.setState({ broken: false })}
          >
            重试
          </button>
        </div>
      </div>
    );
  }
}
