/** Records what the system's dialog is given to show. No test can press that dialog itself. */
export const showAlert = jest.fn(jest.requireActual('../alert').showAlert);

export const { forgetAlerts } = jest.requireActual('../alert');
