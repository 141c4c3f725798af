/** No test presses the system's own dialog: what it was given tells what it says and does. */
export const showAlert = jest.fn();
