import * as ui from '.';

const PUBLIC_NAMES = `
  Avatar Badge BaseIcon Button CardSwitch Centered Chevron ChromeBackdrop ChromeBottom ChromeHost ChromePage ChromeTop
  Collapsible ColumnWidthProvider ControlFrameContext ControlSurfaceContext FeedbackNotice GateCard GlassGroup
  GlassSurface Header Icon IconButton IconCluster ListGroup ListRow ListValue LoadingIndicator NativeBarContext
  NotchMark OnCardContext ProgressiveBlur RowContextMenu Screen SearchSheet SegmentedControl Sheet TextField TitlePill

  useAfterSheetClosed useChromeInsets useChromePageId useChromeStore useColumnWidth useControlFrame useControlSurface
  useKeyboardHeight useKeyboardShown useLayoutClass useLiquidGlass useOnCard useTheme

  CHAT_COLUMN_MAX_WIDTH CHAT_COLUMN_MIN_WIDTH CHROME_CONTROL CHROME_ROW CHROME_TRANSITION FADE_IN_MS FADE_OUT_MS
  HEADER_HEIGHT ICONS REGULAR_MIN_WIDTH SIDEBAR_WIDTH SIDEBAR_WIDTH_NARROW

  chatColumnWidthFor columnHeaderInsets control dampingRatio directionBetween fadeIn fadeOut feedbackColors
  fitLabelSize flattenStack fontSize formatDateTime frontPage gateCardBottomPadding glassStyles layoutClassFor
  layoutSpring leftColumnFor nearestAngle radius resistedPull sheetMaxHeight shouldDismiss shownBarHeight
  sidebarWidthFor slotKey slotLingers slotMounted spacing springs switchIn switchOut withAlpha
`;

// A helper that a member exports for its own use would become a name that others may come to rely on.
test('the design system gives these names to others, and no more', () => {
  expect(Object.keys(ui).sort()).toEqual(PUBLIC_NAMES.trim().split(/\s+/).sort());
});
