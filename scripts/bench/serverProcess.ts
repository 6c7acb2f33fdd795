// The server as it is started for players, which also tells how much memory it holds.
import '../../server/main'

process.on('message', () => process.send?.(process.memoryUsage().rss))
