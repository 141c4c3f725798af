// The application's own part in the browser. It goes from page to page without loading another document, and talks to the
// client around it as the platform's web application does.
(() => {
  // The page content goes into this one element, so the listeners set up on the document and
  // window below outlive each change of page.
  const main = document.querySelector('main');
  // The bridge object exists only inside the native web view, so in a plain browser a message goes
  // nowhere and nothing fails.
  const post = (message) => window.ReactNativeWebView && window.ReactNativeWebView.postMessage(JSON.stringify(message));
  const here = () => location.pathname + location.search;

  const listeners = {};
  // Adding a listener makes a new array, so one added while an event is being told does not join
  // that round.
  const events = { on: (name, listener) => (listeners[name] = [...(listeners[name] || []), listener]) };
  const tell = (name, ...values) => (listeners[name] || []).forEach((listener) => listener(...values));

  const applyTheme = () => {
    // With no stored theme, or any value but these two, the page follows the system.
    const theme = localStorage.getItem('theme');
    document.documentElement.style.colorScheme = theme === 'light' || theme === 'dark' ? theme : 'light dark';
  };
  applyTheme();

  const askForSignIn = () => {
    post({ type: 'sessionExpired' });
    location.assign(`/auth/login?redirect=${encodeURIComponent(here())}`);
  };

  const ROW = 36;
  const COLUMN = 168;

  /** Only what is in view is drawn, however many rows there are. */
  const drawGrid = ({ columns, rows }) => {
    const stage = main.querySelector('.grid');
    const room = stage.firstElementChild;
    room.style.width = `${columns.length * COLUMN}px`;
    // The room is as large as the whole table, which gives the stage its scroll range: 1000 rows
    // and the head make 1001 * 36 = 36036 pixels.
    room.style.height = `${(rows.length + 1) * ROW}px`;
    const canvas = room.appendChild(document.createElement('canvas'));
    const draw = () => {
      const { clientWidth: width, clientHeight: height, scrollLeft: left, scrollTop: top } = stage;
      const scale = window.devicePixelRatio;
      // Setting the size wipes the canvas and resets its transform, which is why each drawing
      // scales again. At a ratio of 3, a stage 360 wide gets 1080 real pixels.
      Object.assign(canvas, { width: width * scale, height: height * scale });
      Object.assign(canvas.style, { width: `${width}px`, height: `${height}px` });
      const pen = canvas.getContext('2d');
      const { color, backgroundColor } = getComputedStyle(document.body);
      const fill = (style, alpha, ...area) => {
        Object.assign(pen, { fillStyle: style, globalAlpha: alpha });
        pen.fillRect(...area);
        pen.globalAlpha = 1;
      };
      pen.scale(scale, scale);
      pen.textBaseline = 'middle';
      const drawRow = (cells, y, isHead) => {
        fill(backgroundColor, 1, 0, y, width, ROW);
        if (isHead) fill(color, 0.05, 0, y, width, ROW);
        pen.font = `${isHead ? 600 : 400} 14px system-ui, sans-serif`;
        cells.forEach((cell, column) => {
          const x = column * COLUMN - left;
          pen.save();
          pen.beginPath();
          pen.rect(x, y, COLUMN, ROW);
          // The clip keeps long text inside its column, and the restore lifts it before the next
          // cell.
          pen.clip();
          pen.fillStyle = color;
          pen.fillText(cell, x + 10, y + ROW / 2);
          fill(color, 0.12, x + COLUMN - 1, y, 1, ROW);
          fill(color, 0.12, x, y + ROW - 1, COLUMN, 1);
          pen.restore();
        });
      };
      // Scrolled by 100, the first row is number 2 and starts at 36 - 28 = 8, partly behind the
      // head.
      const first = Math.floor(top / ROW);
      rows
        .slice(first, first + height / ROW + 1)
        .forEach((row, index) => drawRow(row, (index + 1) * ROW - (top % ROW)));
      // The head comes last, so that its opaque background covers the row sliding under it.
      drawRow(columns, 0, true);
    };
    stage.addEventListener('scroll', draw);
    // The observer also reports once when it starts, and that makes the first drawing.
    new ResizeObserver(draw).observe(stage);
  };

  const isDarkNow = window.matchMedia('(prefers-color-scheme: dark)');
  const redraw = () => {
    applyTheme();
    const stage = main.querySelector('.grid');
    // Painted colours do not follow a change of theme, so a made-up scroll event runs the drawing
    // again.
    if (stage) stage.dispatchEvent(new Event('scroll'));
  };
  window.addEventListener('storage', redraw);
  isDarkNow.addEventListener('change', redraw);

  /** The path of the page that was asked for last. */
  let goal;

  /** Gives the address of the page that is shown then, and nothing when another one is wanted by now. */
  const show = async (path) => {
    // A fresh object marks this call, so even two calls for the same path can be told apart.
    const mine = (goal = {});
    const response = await fetch(`/hosted/page?path=${encodeURIComponent(path)}`);
    if (mine !== goal) throw Object.assign(new Error('Another page is wanted by now'), { cancelled: true });
    // This gives no address, so push neither adds to the history nor reports a completed change.
    if (response.status === 401) return askForSignIn();
    if (!response.ok) throw new Error(`The server answered ${response.status}`);
    const page = await response.json();
    main.innerHTML = page.content;
    document.title = page.title ? `${page.title} - Orvane` : 'Orvane';
    if (page.grid) drawGrid(page.grid);
    return page.path;
  };

  const push = async (path) => {
    tell('routeChangeStart', path);
    try {
      const reached = await show(path);
      if (!reached) return true;
      // The address changes only once the content stands, and it is the one the server gave: a
      // table asked for without a view gets that of its default view.
      history.pushState(null, '', reached);
      tell('routeChangeComplete', reached);
      return true;
    } catch (error) {
      tell('routeChangeError', error, path);
      return false;
    }
  };
  window.next = { router: { push, events } };

  document.addEventListener('click', (event) => {
    const element = event.target.closest('a, button');
    if (!element || event.defaultPrevented) return;
    // Outside the client, a link with a message is followed like any other, while a button has no
    // origin and is left alone.
    const { message, expire } = element.dataset;
    if (expire !== undefined) askForSignIn();
    else if (message && window.ReactNativeWebView) post(JSON.parse(message));
    else if (element.target === '_blank' || element.origin !== location.origin || /^\/api\//.test(element.pathname))
      return;
    else void push(element.pathname + element.search);
    event.preventDefault();
  });
  // The browser has already moved in its history here, so the page is shown without push, which
  // would add another entry.
  window.addEventListener('popstate', () => void show(here()).catch(() => {}));

  show(here()).catch((error) => {
    main.innerHTML = '<h1></h1>';
    // Set as text, so that nothing in the message is read as markup.
    main.firstElementChild.textContent = error.message;
  });
})();
