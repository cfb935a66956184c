import type { TestProject } from 'vitest/node';
import { startSampleBackend } from '../../sample-backend/server';

/** Starts a sample backend for every test worker. `setup.ts` picks the worker's address from the list. */
export default async function startSampleBackends(project: TestProject) {
  if (!project.isRootProject()) return;

  const workers = Array.from({ length: project.config.maxWorkers ?? 1 });
  const backends = await Promise.all(workers.map(() => startSampleBackend({ port: 0 })));
  process.env['SAMPLE_BACKENDS'] = backends.map(({ url }) => url).join();

  return () => Promise.all(backends.map((backend) => backend.close()));
}
