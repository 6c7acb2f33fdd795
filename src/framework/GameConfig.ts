/*
 * Reads the game and file versions from the first `Version.config` entry.
 */
import { Version } from './Version'

export class GameConfig {
  static getGameVersion(): string {
    return Version.config[0].game_version
  }

  static getFileVersion(): string {
    return Version.config[0].file_version
  }
}
