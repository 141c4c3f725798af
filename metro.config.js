const { getDefaultConfig } = require('expo/metro-config');
const { join } = require('node:path');

const config = getDefaultConfig(__dirname);

/** What libraries bring along for things that the client does not do, each with the library that asks for it. */
const UNUSED = [
  // Messages in fifty languages.
  ['zod', /\/locales\/index\.js$/],
  // Schemas of the last generation.
  ['@ai-sdk/provider-utils', /^zod\/v3$/],
  // Talking to a model without our server, and measuring that.
  ['ai', /^(@ai-sdk\/gateway|@opentelemetry\/api)$/],
  // Recording the screen, and a form for feedback.
  ['@sentry/browser', /^@sentry-internal\/(replay|feedback)/],
  // Watching what a server asks of its models and its database.
  ['@sentry/core', /\/(anthropic-ai|google-genai|langchain|langgraph|mcp-server|openai|supabase|vercel-ai)\b/],
  // Ways for views to come, go and change places.
  ['react-native-reanimated', /\/(Bounce|Flip|Lightspeed|Pinwheel|Roll|Rotate|Slide|Stretch|Zoom)(\.web)?(\.js)?$/],
  ['react-native-reanimated', /\/(Curved|EntryExit|Fading|Jumping|Sequenced)(Transition|\.web)(\.js)?$/],
  // Sensors, clocks, and dragging a whole screen.
  ['react-native-reanimated', /\/(use(AnimatedSensor|FrameCallback|Timestamp)|PerformanceMonitor)(\.js)?$/],
  ['react-native-reanimated', /\/(interpolateColor|screenTransition)(\/index\.js|\.js)?$/],
  // Gestures as browsers of the last generation needed them.
  ['react-native-gesture-handler', /\/web_hammer\//],
  // A font of icons for the system's own tabs, and the system's own toolbars.
  ['expo-router', /^(expo-symbols$|@expo\/ui\b)/],
  // Pages in tabs, a list of all pages, what its own top bar holds, and the colours reckoned for it.
  ['expo-router', /^color$|\/(Tabs|Sitemap|HeaderBackButton|HeaderSearchBar)$/],
  // Controls that nobody draws.
  [
    'react-native-web',
    /\/(Button|CheckBox|ImageBackground|KeyboardAvoidingView|PanResponder|Picker|ProgressBar|Touchable\w*|YellowBox)$/,
  ],
];

/** What is loaded in place of a module that does the same. */
const SAME = {
  // Both names stand for the same schemas, and would load them twice.
  'zod/v4': 'zod',
  // Copies property by property what `Object.assign` copies at once, several times for each element of a page.
  '@babel/runtime/helpers/objectSpread2': '@babel/runtime/helpers/extends',
  // All that a page in tabs would need, for the one value that others look for.
  '../react-navigation/bottom-tabs': 'expo-router/build/react-navigation/bottom-tabs/utils/BottomTabBarHeightContext',
  // An icon of the library's is six components, and ours is one.
  '../createLucideIcon.mjs': join(__dirname, 'src/ui/icons/line-icon.tsx'),
};

const isUnused = (from, name) =>
  UNUSED.some(([library, part]) => from.includes(`/node_modules/${library}/`) && part.test(name));

const BROWSER_SHAPES = join(__dirname, 'src/device/views/svg.web.tsx');

config.resolver.resolveRequest = (context, name, platform) => {
  const from = context.originModulePath;
  if (isUnused(from, name)) return { type: 'empty' };
  if (platform === 'web' && name === 'react-native-svg') {
    return { type: 'sourceFile', filePath: BROWSER_SHAPES };
  }
  return context.resolveRequest(context, SAME[name] ?? name, platform);
};

// A module is evaluated when it is first used, not when the client starts.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

module.exports = config;
