/*
 * Looks for newer game files before the login, asks the player whether to fetch them, downloads
 * them and restarts the game. One update object serves both phases: its `onEvent` belongs first to
 * the check's handler, then to the download's. Questions join the steps, and their buttons call
 * the next method or quit. When there is nothing to install, `startGame` hides the nodes and sends
 * the notification that the update step is over.
 */
import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'
import { platform } from '../../engine/platform'
import type { ProgressBar } from '../../engine/ProgressBar'
import type { AssetEvent, AssetUpdate } from '../../engine/remoteAssets'
import type { Label } from '../../engine/visuals'
import { AppFacade } from '../../framework/AppFacade'
import type { CommonTipsData } from '../../framework/CommonTipsUI'
import { GameVars } from '../../framework/GameVars'
import { LocalStorageDefine } from '../../framework/LocalStorageDefine'
import { LocalStorageHelper } from '../../framework/LocalStorageHelper'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { VexoSDK } from '../sdk/VexoSDK'
import { assetRules, formatSize } from './assetRules'
import { LoginNotification } from './LoginConst'

/** Its own folder: nothing of the game is written elsewhere. */
const STORAGE_FOLDER = 'vexo-remote-asset'
/** Seconds until the new files are in use. */
const RESTART_TIME = 1

/** Brings the game's own files up to date before the login. Where the page itself is always the newest, that is done at once. */
export class HotUpdateController extends Component {
  checkingAnimaNode!: Node
  updatingNode!: Node
  /** What has arrived, of how much. */
  updateSizeProgress!: Label
  updatePercent!: Label
  updateProgressBar!: ProgressBar
  /**
   * Stays null where the platform has no remote assets. The methods that write `release!` are
   * reached only after `start` has set it.
   */
  private release: AssetUpdate | null = null
  /**
   * True while a check or a download runs. It must be false again before a question appears whose
   * button starts a phase, since `checkUpdate` and `hotUpdate` return at once otherwise.
   */
  private _updating = false
  /** The player wants to try again while other files still arrive. */
  private isRetryWanted = false
  /** One question, however many files have failed. */
  private readonly failure: CommonTipsData = {
    tipsTxt: '更新失败，是否重新更新？',
    sureBtnText: '确定',
    sureCallback: () => this.downloadAgain(),
  }

  override start(): void {
    const assets = platform.remoteAssets
    if (!assets) return this.startGame()
    // The folder may come with or without a final slash: "/data/" and "/data" both give
    // "/data/vexo-remote-asset".
    const storagePath = `${assets.writablePath.replace(/\/$/, '')}/${STORAGE_FOLDER}`
    console.log(`Storage path for remote asset : ${storagePath}`)
    this.release = assets.createUpdate(storagePath, assetRules)
    this.checkUpdate()
  }

  override onDestroy(): void {
    // An event that arrives later would otherwise reach nodes of a destroyed component.
    if (this.release) this.release.onEvent = null
  }

  private startGame(): void {
    this._updating = false
    this.checkingAnimaNode.active = this.updatingNode.active = false
    AppFacade.ins.sendNotification(LoginNotification.ON_HOT_UPDATE_FINISHED)
  }

  // The check

  private checkUpdate(): void {
    const release = this.release!
    if (this._updating) return console.log('Checking or updating ...')
    console.log('start check update ...')
    this._updating = true
    this.checkingAnimaNode.active = true
    // A repeated check finds the manifest of the first one still there and doesn't load it again.
    if (!release.localManifest) release.loadLocalManifest()
    if (!release.localManifest) {
      console.log('Failed to load local manifest ...')
      return this.startGame()
    }
    console.log(`manifest file url: ${release.localManifest.address}`)
    // Set before `check`, so that no event is missed, and set anew on each try because
    // `onCheckEvent` removes it.
    release.onEvent = (event) => this.onCheckEvent(event)
    release.check()
  }

  private onCheckEvent({ type }: AssetEvent): void {
    // Only the events named in `checkLogs` end the check; others leave the handler in place.
    if (!(type in checkLogs)) return
    const { totalBytes } = this.release!
    this.release!.onEvent = null
    this._updating = false
    // Rounded up: 1536 bytes are logged as 2kb.
    console.log(checkLogs[type] + (type === 'newVersion' ? ` (${Math.ceil(totalBytes / 1024)}kb)` : ''))
    if (type === 'newVersion') {
      ask({
        tipsTxt: `检测到游戏更新内容，是否进行更新（${formatSize(totalBytes)}），不进行更新，将无法正常进行游戏。`,
        sureBtnText: '更新',
        cancelBtnText: '取消',
        sureCallback: () => this.hotUpdate(),
      })
    } else if (type === 'manifestNotLoaded' || type === 'manifestNotRead') {
      ask({ tipsTxt: '检测更新失败，请重试', sureCallback: () => this.checkUpdate() })
    } else {
      this.startGame()
    }
  }

  // The download

  private hotUpdate(): void {
    const release = this.release!
    if (this._updating) return
    this._updating = true
    this.checkingAnimaNode.active = false
    this.updatingNode.active = true
    // The size is known from the check, so the label shows the full amount before the first
    // progress event.
    this.showProgress(0, 0, release.totalBytes)
    release.onEvent = (event) => this.onDownloadEvent(event)
    release.download()
  }

  /** What has failed is known when all files were tried. */
  private downloadAgain(): void {
    // While other files still arrive, only the wish is noted, and `onDownloadEvent` acts on it at
    // 'failed'. Called from there, `_updating` is already false, which clears the wish and starts
    // the new try.
    this.isRetryWanted = this._updating
    if (this._updating) return
    this._updating = true
    this.release!.downloadAgain()
  }

  private onDownloadEvent(event: AssetEvent): void {
    switch (event.type) {
      case 'progress': return this.showProgress(event.share, event.bytes, event.totalBytes)
      case 'finished':
        console.log(`Update finished. ${event.message}`)
        return this.install()
      case 'failed':
        console.log(`Update failed. ${event.message}`)
        this._updating = false
        return this.isRetryWanted ? this.downloadAgain() : ask(this.failure)
      case 'fileFailed':
        console.log(`Asset update error: ${event.file}, ${event.message}`)
        // Whoever has already agreed to another try isn't asked again for the next failed file.
        if (!this.isRetryWanted) ask(this.failure)
        return
      case 'notUnpacked': return console.log(event.message)
      case 'newVersion': return
      // What remains are results of a check, such as 'upToDate': nothing will be installed, so the
      // game starts with the files it has.
      default:
        console.log(checkLogs[event.type])
        this.release!.onEvent = null
        this.startGame()
    }
  }

  private showProgress(share: number, bytes: number, totalBytes: number): void {
    this.updateSizeProgress.text = `${formatSize(bytes)}/${formatSize(totalBytes)}`
    this.updateProgressBar.progress = share
    // A share of 0.4567 reads "45.67%".
    this.updatePercent.text = share > 0 ? `${(share * 100).toFixed(2)}%` : '0%'
  }

  /** The new files lie before the old ones from the next start on. */
  private install(): void {
    const assets = platform.remoteAssets!
    const newPaths = this.release!.localManifest?.searchPaths ?? []
    this.release!.onEvent = null
    console.log(JSON.stringify(newPaths))
    // The first path that has a file wins, so new ones go in front. The set drops repeats but
    // keeps the first place: new [C] before old [A, C] gives [C, A].
    assets.searchPaths = [...new Set([...newPaths, ...assets.searchPaths])]
    // Stored before the restart, which would lose a list held only in memory.
    LocalStorageHelper.SetObject(LocalStorageDefine.HOT_UPDATE_SEARCH_PATHS, assets.searchPaths, false)
    this.scheduleOnce(() => platform.restart(), RESTART_TIME)
  }
}

/**
 * The keys matter as much as the texts: `onCheckEvent` ignores an event type that is missing here.
 */
const checkLogs: Readonly<Record<string, string>> = {
  noLocalManifest: 'No local manifest file found, hot update skipped.',
  manifestNotLoaded: 'Fail to download manifest file, hot update skipped.',
  manifestNotRead: 'Fail to download manifest file, hot update skipped.',
  upToDate: 'Already up to date with the latest remote version.',
  newVersion: 'New version found, please try to update.',
}

/** Without the update there is no game. */
function ask(question: CommonTipsData): void {
  // Written into the object passed in, so the shared `failure` question gets its cancel action
  // here too.
  question.cancelCallback = quit
  UIManager.open(ModuleDefine.CommonTipsUI, UIContainerType.topPopUIType, question)
}

function quit(): void {
  if (GameVars.isUseSdk) VexoSDK.GetInstance().quit()
  else platform.quit()
}
