import { Component, type ReactNode } from 'react';

interface FailureGuardProps {
  /** Names what the children show. After a failure, the guard tries to draw them again once this has changed. */
  of?: unknown;
  fallback: ReactNode;
  children: ReactNode;
}

interface Attempt {
  of: unknown;
  hasFailed: boolean;
}

/** Draws the fallback when its children can't be drawn. Without a guard, nothing would be left in the window. */
export class FailureGuard extends Component<FailureGuardProps, Attempt> {
  override state: Attempt = { of: this.props.of, hasFailed: false };
  static getDerivedStateFromError = () => ({ hasFailed: true });
  static getDerivedStateFromProps = ({ of }: FailureGuardProps, last: Attempt) =>
    of === last.of ? null : { of, hasFailed: false };
  override render = () => (this.state.hasFailed ? this.props.fallback : this.props.children);
}
