import { readFileSync } from 'node:fs'
import { defineConfig, type HtmlTagDescriptor, type Plugin } from 'vite'
import type { AtlasFile } from './art/format'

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

/** Asks for the first screen's pictures with the page, and not only when the program runs. */
const firstPictures: Plugin = {
  name: 'first-pictures',
  apply: 'build',
  transformIndexHtml() {
    const { groups } = JSON.parse(readFileSync('dist/assets/atlas.json', 'utf8')) as AtlasFile
    const files = ['atlas.json', ...groups['first'].map(({ image }) => image)]
    return files.map((file): HtmlTagDescriptor => ({ tag: 'link', injectTo: 'head', attrs: { rel: 'preload', href: `./${file}`, as: 'fetch', crossorigin: true } }))
  },
}

/** Sends the licences of pictures and fonts out with them; those of the libraries Vite collects by itself. */
const licences: Plugin = {
  name: 'licences',
  apply: 'build',
  generateBundle() {
    const texts = {
      pictures: 'art/licences/pictures.txt',
      'font-text': 'node_modules/@fontsource/noto-sans-sc/LICENSE',
      'font-title': 'node_modules/@fontsource/zcool-kuaile/LICENSE',
    }
    for (const [name, file] of Object.entries(texts)) {
      this.emitFile({ type: 'asset', fileName: `licences/${name}.txt`, source: readFileSync(file, 'utf8') })
    }
  },
}

export default defineConfig({
  root: 'src/app',
  publicDir: '../../dist/assets',
  plugins: [styleInPage, firstPictures, licences],
  // None: else those of whatever folder the game lies in would count.
  css: { postcss: {} },
  build: {
    outDir: '../../dist/client',
    emptyOutDir: true,
    copyPublicDir: false,
    target: ['es2022', 'safari15'],
    chunkSizeWarningLimit: 2000,
    license: { fileName: 'licences/libraries.txt' },
  },
})
