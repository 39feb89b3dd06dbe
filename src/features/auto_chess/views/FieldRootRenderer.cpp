/*
 * Holds the root nodes of the field, hands out pooled renderers for heroes and ships, and drives
 * the mode frame by frame. Init has to come first, as it creates the roots that the config, the
 * renderers and the arrow mesh are attached to. Heroes get their renderers when a field connects.
 * The action queues and model loads advance only while a field is connected.
 */
#include "features/auto_chess/views/FieldRootRenderer.h"

#include "engine/templates/Template.h"
#include "features/auto_chess/actions/ActionQueueCtr.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/Events.h"
#include "features/auto_chess/field/EntityManager.h"
#include "features/auto_chess/field/FieldMap.h"
#include "features/auto_chess/field/FieldOperationHelper.h"
#include "features/auto_chess/field/FieldRoot.h"
#include "features/auto_chess/UtilityHelper.h"
#include "framework/events/EventManager.h"
#include "ui/pages/PageManager.h"

// ActionCtr() hands out a reference, so a queue has to exist even before Init puts a fresh one in
// its place.
FieldRootRenderer::FieldRootRenderer() : actionCtr(std::make_unique<ActionQueueCtr>()) {}
FieldRootRenderer::~FieldRootRenderer() = default;

void FieldRootRenderer::Init(AutoChessManager& autoChessManager) {
  On(CommonEvent::PUSH_SHOP_GRID_ROOT, &FieldRootRenderer::RegisterShopGridRoot);
  const auto makeRoot = [this](Handle<Node>& root, const char* name) {
    // Roots that are still there are kept, so a repeated Init does not double them. The pool, the
    // input helper and the queues start anew each time.
    if (!root) root = MakeNode(name, &node);
  };
  makeRoot(gridUnitRoot, "GridRoot");
  makeRoot(heroUnitRoot, "HeroRoot");
  makeRoot(shipUnitRoot, "ShipRoot");
  makeRoot(sceneEffectRoot, "SceneEffectRoot");
  renderPool = {};
  operationHelper = std::make_unique<FieldOperationHelper>();
  acMger = &autoChessManager;
  loadEventManager.Initialize(*this);
  actionCtr = std::make_unique<ActionQueueCtr>();
}

void FieldRootRenderer::OnLoadedSceneConfig(const std::shared_ptr<Template>& asset) {
  // A missing asset leaves sceneConfig unset, which LoadMatch takes as a reason to lead the player
  // back.
  if (!asset) return Log::Error("加载配置文件:{}", GameConst::SceneConfig);
  // The config used from here on is the component of a copy below this node, not the shared asset
  // itself.
  sceneConfig = Copy(*asset, &node).Get<AutoChessConfig>();
  AutoChessManager::Ins().InitArrowMesh(*sceneEffectRoot);
}

// The models go back to their pools before what has loaded them ends.
void FieldRootRenderer::Release() {
  for (Node* root : {gridUnitRoot, heroUnitRoot, shipUnitRoot, sceneEffectRoot}) DestroyNow(root);
  loadEventManager.Uninitialize();
  actionCtr->Relase();
  AutoChessManager::Ins().ClearAllEffect();
}

void FieldRootRenderer::OnFrame() {
  if (acMger) acMger->Tick();
  // The manager is stepped even without a field. The check comes after its step, so a field that
  // is dropped during that step is not stepped any more.
  if (!gameField) return;
  gameField->Tick();
  actionCtr->Tick();
  loadEventManager.Tick();
}

void FieldRootRenderer::OnConnect(FieldRoot* gameModeField) {
  gameField = gameModeField;
  RefreshHeroUnit();
}

HeroUnitRenderer* FieldRootRenderer::GetHeroUnitRenderer() {
  return &renderPool.GetHeroUnitRendererPool(*heroUnitRoot);
}
ShipRenderer* FieldRootRenderer::GetShipRenderer() { return &renderPool.GetShipUnitRenderPool(*shipUnitRoot); }

void FieldRootRenderer::RefreshGameFieldMapGrid() {
  for (GridUnit& grid : FieldMap::Ins().grids) {
    // The old renderer is let go before a new one is made for the cell. Cells do not share the
    // pool that heroes and ships use.
    grid.DisconnectRenderer();
    grid.ConnectRenderer(&RendererPool::CreateGridRenderer(*gridUnitRoot));
  }
}

void FieldRootRenderer::RefreshHeroUnit() {
  // Only a connected field may be filled; OnConnect therefore sets gameField before it calls this.
  if (!gameField) return Log::Error("Refresh GameField Map faild！");
  const auto& watched = EntityManager::Ins().currentPlayer;
  // Nobody may be watched yet, which is no error.
  if (!watched) return;
  for (const auto& hero : watched->HeroUnits) hero->ConnectRenderer(GetHeroUnitRenderer());
}

void FieldRootRenderer::RefreshRenderer() {
  if (const auto& watched = EntityManager::Ins().currentPlayer) {
    for (const auto& hero : watched->HeroUnits) hero->RefrehRenderer();
  }
}

template <class R>
static void DestroyEach(std::vector<Handle<R>>& pool, bool (*isOver)(const Node&)) {
  std::erase_if(pool, [=](const Handle<R>& renderer) {
    // Handles whose renderer is already gone are cleared out too, whatever isOver says.
    if (!renderer) return true;
    if (!isOver(renderer->node)) return false;
    Destroy(&renderer->node);
    return true;
  });
}

void FieldRootRenderer::DestroyHeroShipUnitRenderer() {
  const auto any = [](const Node&) { return true; };
  DestroyEach(renderPool.heroUnitRenderersPool, any);
  DestroyEach(renderPool.shipUnitRenderersPool, any);
}

void FieldRootRenderer::DestroyHeroShipHidedUnitRenderer() {
  // A renderer without a unit has its node switched off, so inactive nodes are the ones nobody
  // uses. Those that show a unit stay.
  const auto rests = [](const Node& renderer) { return !renderer.Active(); };
  DestroyEach(renderPool.heroUnitRenderersPool, rests);
  DestroyEach(renderPool.shipUnitRenderersPool, rests);
}

void FieldRootRenderer::RegisterShopGridRoot(bool upDown, const std::vector<Node*>& roots) {
  for (const GridUnit* cell : FieldMap::Ins().shopGrids) {
    // Going up, a cell takes the slot with its own index: with five slots, index 4 gets the last
    // one, and index 5 gets none and stays where it is. Going down, all cells return to the grid
    // root and the slots are ignored.
    Node* root = !upDown                                ? gridUnitRoot.Get()
                 : cell->localIndex < std::ssize(roots) ? roots[cell->localIndex]
                                                        : nullptr;
    if (root && cell->gridUnitRender) cell->gridUnitRender->RefreshRoot(*root, upDown);
  }
}

void FieldRootRenderer::OpenDuanPage() {
  // Ends a run that is still waiting, so that two calls in short order open the page once.
  duanPage.Stop();
  duanPage = Run(OpenDuaninPage());
}

Routine FieldRootRenderer::OpenDuaninPage() {
  co_await Seconds(0.5f);
  EventManager::TriggerEvent(CommonEvent::ON_PLAY_UI_EFFECT, CommonEffectResId::AC_UI_150_zizhouqi_zhandojieshu);
  // The page follows the effect by the configured time. If that is 2 seconds, it opens 2.5 seconds
  // after the call.
  co_await Seconds(sceneConfig->ganOverEffectTime);
  OpenPage("AutoChessDuanPage");
}

void FieldRootRenderer::OpenResultListPage() {
  CallLater(0.3f, [] { OpenPage("AutoChessBillingInfoPage"); });
}
