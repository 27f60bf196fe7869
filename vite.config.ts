import { defineConfig } from 'vitest/config';

export default defineConfig({
  build: { target: 'es2022', chunkSizeWarningLimit: 2000 },
  server: { port: 5173 },
  test: {
    include: ['{src,server,tools}/**/*.test.ts'],
    setupFiles: ['test/setup.ts'],
  },
});
