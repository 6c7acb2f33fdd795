declare module 'subset-font' {
  interface Options {
    targetFormat?: 'sfnt' | 'woff' | 'woff2'
    keepFeatures?: string[]
    noHinting?: boolean
  }
  /** The font with only the letters of the text. */
  export default function subsetFont(font: Buffer, text: string, options?: Options): Promise<Buffer>
}

// The package's main file cannot be imported by Node.
declare module 'maxrects-packer/dist/maxrects-packer.mjs' {
  export * from 'maxrects-packer'
}
