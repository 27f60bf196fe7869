import { Shape } from '#engine/display/Shape';
import type { Stage } from '#engine/display/Stage';
import type { Point, Rectangle } from '#engine/geometry';
import { ticker } from '#engine/time/ticker';
import { tickMgr } from '#framework/clock/tickMgr';
import { timerUtil } from '#framework/clock/timerUtil';
import { Core } from '#framework/core/Core';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { fitDesktopWindow } from '#framework/stage/fitDesktopWindow';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import { pointDistance } from '#framework/util/geometry';
import type { MapInfo } from '../../map/MapInfo';
import type { MapMiniLayer } from '../../map/MapMiniLayer';
import type { TileMapLayerDown } from '../../map/TileMapLayerDown';
import type { TileMapLayerUp } from '../../map/TileMapLayerUp';
import { Camera } from './Camera';
import { configureLayers } from './configureLayers';
import { hideCoveredHeads, hideFarUnits } from './hideFarUnits';
import { parallax } from './parallax';

/** Interval at which distant units are hidden. Within this time, none of them can come into view by itself. */
const HIDE_FAR_MS = 100;
/** Pixels after which distant units are checked at once, because the view has flown or jumped to them */
const MAX_VIEW_MOVE = 60;

/** Adds the layers to the stage, and shows in them what the camera sees */
export class GameEngine {
  stage: Stage | undefined;
  camera!: Camera;
  /** Height in pixels of the panels at the top of the screen under which no names are shown, or 0 */
  headroom = 0;
  private mapInfo: MapInfo | undefined;
  private helpShape: Shape | undefined;
  /** Position of the view when distant units were last hidden */
  private readonly lastHiddenAt: Point = { x: 0, y: 0 };
  private readonly farView: Rectangle = { x: 0, y: 0, width: 0, height: 0 };

  init(stage: Stage): void {
    if (this.stage) return;
    this.stage = stage;
    layerTree.root = stage;
    configureLayers();
    layerTree.getLayer(LayerId.SCREENS)!.y = resizeMgr.offsetY;
    this.camera = new Camera(stage.width, stage.height);
    stage.on('resize', () => this.camera.setSize(stage.width, stage.height));
    tickMgr.add(this.render, this);
    timerUtil.add(HIDE_FAR_MS, this.hideFar, this);
    fitDesktopWindow(stage);
  }

  get backgroundMini(): MapMiniLayer {
    return layerTree.getLayer(LayerId.MINI_MAP) as MapMiniLayer;
  }
  get backgroundDown(): TileMapLayerDown {
    return layerTree.getLayer(LayerId.FAR_TILES) as TileMapLayerDown;
  }
  get backgroundUp(): TileMapLayerUp {
    return layerTree.getLayer(LayerId.TILES) as TileMapLayerUp;
  }

  /** Shape in which developers see the range of skills. A change of the map removes it. */
  get effectLayerHelp(): Shape {
    this.helpShape ??= new Shape();
    return layerTree.getLayer(LayerId.EFFECTS)!.addChild(this.helpShape);
  }

  enterMap(map: MapInfo): void {
    this.mapInfo = map;
    this.camera.setMaxSize(map.width, map.height);
    this.backgroundUp.enter(map);
    if (Core.isPlayEffect) this.backgroundDown.enter(map);
    this.backgroundMini.enter(map);
    this.backgroundDown.visible = false;
    this.render();
  }

  /** Shows the world at the end of the frame, because units still move during the frame. */
  render(): void {
    ticker.callAtFrameEnd(this.callLaterRender, this);
  }

  callLaterRender(): void {
    layerTree.sort();
    const { camera } = this;
    if (!camera.changed) return;
    const { rect } = camera;
    layerTree.getLayer(LayerId.NEAR_WORLD)!.clipRect = rect;
    this.backgroundUp.setRect(rect);
    if (Core.isPlayEffect) this.showFarWorld(rect);
    if (pointDistance(rect, this.lastHiddenAt) > MAX_VIEW_MOVE) this.hideFar();
    camera.change();
  }

  private hideFar(): void {
    const { rect } = this.camera;
    this.lastHiddenAt.x = rect.x;
    this.lastHiddenAt.y = rect.y;
    hideFarUnits(rect);
    if (this.headroom > 0) hideCoveredHeads(rect, this.headroom);
  }

  private showFarWorld(view: Readonly<Rectangle>): void {
    const { mapInfo: map, farView } = this;
    const rect = map?.hasPng ? parallax(view, map.width, map.height, farView) : view;
    layerTree.getLayer(LayerId.FAR_WORLD)!.clipRect = rect;
    this.backgroundDown.setRect(rect);
    this.backgroundMini.alignWith(view, rect);
    // The far tiles stay hidden until the near ones have loaded. Until then, the small picture of the map shows both
    // grounds.
    this.backgroundDown.visible ||= this.backgroundUp.isComplete;
  }
}

export const gameEngine = new GameEngine();
