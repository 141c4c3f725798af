export * from './get-nuvik-claw-sandbox-file-grant';
export * from './get-nuvik-claw-sandbox-storage-usage';
