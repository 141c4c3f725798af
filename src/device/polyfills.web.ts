// A browser has what the app needs.
export {};
