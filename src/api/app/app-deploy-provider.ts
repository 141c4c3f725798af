import { z } from 'zod';

export enum AppDeployProviderType {
  Vercel = 'vercel',
  DockerRuntime = 'docker-runtime',
}
export const appDeployProviders = [AppDeployProviderType.Vercel, AppDeployProviderType.DockerRuntime] as const;
export const appDeployProviderSchema = z.enum(AppDeployProviderType);
