import type { ComponentType } from 'react';

/** The client in a browser sends no crash reports. */
export const startCrashReporter = () => {};
export const wrapWithCrashReporter = <Props>(root: ComponentType<Props>) => root;
export const setCrashReporterUser = () => {};
export const addNavigationBreadcrumb = () => {};
