/** What the system's own dialog is given, which tells what it says and does: no test can press it. */
export const showAlert = jest.fn(jest.requireActual('../alert').showAlert);
