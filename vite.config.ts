import { defineConfig } from 'vite'

export default defineConfig({
  root: 'src/app',
  publicDir: '../../dist/assets',
  build: { outDir: '../../dist/client', emptyOutDir: true, copyPublicDir: false, target: ['es2022', 'safari15'], chunkSizeWarningLimit: 2000 },
})
