// What cannot be written, on a full disk or when nobody reads it any longer, is lost: that ends no game.
for (const log of [process.stdout, process.stderr]) log.on('error', () => {})
