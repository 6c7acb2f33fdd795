import { defineConfig, type Plugin } from 'vite'

/** Puts the page's style into the page itself, so that it is there before anything else has arrived. */
const styleInPage: Plugin = {
  name: 'style-in-page',
  apply: 'build',
  enforce: 'post',
  generateBundle(_options, bundle) {
    const page = bundle['index.html']
    if (page?.type !== 'asset') return
    page.source = String(page.source).replace(/<link rel="stylesheet"[^>]*href="\/([^"]+)">/g, (link, file: string) => {
      const style = bundle[file]
      if (style?.type !== 'asset') return link
      delete bundle[file]
      return `<style>${String(style.source).trim()}</style>`
    })
  },
}

export default defineConfig({
  root: 'src/app',
  publicDir: '../../dist/assets',
  plugins: [styleInPage],
  build: { outDir: '../../dist/client', emptyOutDir: true, copyPublicDir: false, target: ['es2022', 'safari15'], chunkSizeWarningLimit: 2000 },
})
