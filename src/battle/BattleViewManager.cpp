/*
 * Hosts the running battle on a single node and drives it each frame. `Init` builds the view
 * controller, the loader and the message layer that feeds the battle. `Run` or `Reconnect` then
 * starts the controller, `OnFrame` ticks the three parts, and `Unload` takes them down again. The
 * panel has a life of its own, from `LoadBattlePanel` to `UnloadBattlePanel`, and
 * `battlePanelPath` marks whether it has been asked for.
 */
#include "battle/BattleViewManager.h"

#include "assets/AssetManager.h"
#include "assets/load_events/LoadEventManager.h"
#include "assets/load_events/ParticleLoadEvent.h"
#include "battle/BattleManager.h"
#include "battle/cameras/BattleCameraSelector.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/flow/BattleViewCtrlFactory.h"
#include "battle/layers/BattleConnectLayer.h"
#include "battle/panels/BattlePanel.h"
#include "battle/replays/ActionStepBattleReplayLayer.h"
#include "battle/replays/BattleReplayLayer.h"
#include "battle/replays/CDNReadReplayLayer.h"
#include "battle/simulation/BattleViewCtrlSimulation.h"
#include "battle/tutorial/BattleGuideCtrl.h"
#include "data/common/DeviceMemory.h"
#include "data/player/StaticData.h"
#include "engine/templates/Class.h"
#include "render/cameras/CameraTools.h"
#include "ui/pages/PageManager.h"

static Class<BattleViewManager> battleViewManagerEntry{"BattleViewManager"};

BattleViewManager::BattleViewManager() = default;
BattleViewManager::~BattleViewManager() = default;

void BattleViewManager::OnCreate() {
  instance = this;
  SetEnabled(false);
}

// `OnCreate` sets `instance`, so adding the component is what makes the last line valid.
BattleViewManager& BattleViewManager::Instance() {
  if (!instance) {
    Node& field = MakeNode("Battle");
    field.Survive();
    field.Add<BattleViewManager>();
  }
  return *instance;
}

// Unlike `Instance`, this makes no node: it gives null before the first battle and between
// battles, and callers have to check.
BattleViewCtrl* CurrentBattle() {
  const BattleViewManager* view = BattleViewManager::instance;
  return view ? view->viewCtrl.get() : nullptr;
}

BattleSelfCampSingal BattleViewManager::SelfCampSingal() {
  const BattleViewCtrl* battle = CurrentBattle();
  return battle && battle->unitManager ? battle->unitManager->GetSelfCampSingal() : BattleSelfCampSingal::None;
}

BattleCameraBase* BattleViewManager::battleCamera() {
  return CameraTools::Instance().battleCameraSelector().GetBattleCameraObj();
}

// The kind of fight comes from the current resolve, so `BattleManager` must have chosen one before
// this runs.
void BattleViewManager::Init() {
  viewCtrl = BattleViewCtrlFactory::GetBattleViewCtrl(*this, BattleManager::Instance().GetFightType());
  guideCtrl = node.GetOrAdd<BattleGuideCtrl>();
  loadEventManager = std::make_shared<LoadEventManager>();
  loadEventManager->Initialize(*this);
  connectLayer = CreateMessageLayer();
  connectLayer->Initialize();
}

std::shared_ptr<IBattleMessageLayer> BattleViewManager::CreateMessageLayer() {
  using enum StaticData::FightSourceDataType;
  // Reading the source also sets it back to `Net`, so a replay or simulation holds for one battle.
  // After a `LocalReplay`, the next `Init` gets a `BattleConnectLayer` unless the source is set
  // anew.
  switch (std::exchange(Root().fight.fightSourceType, Net)) {
    case NetReplay: return std::make_shared<BattleReplayLayer>(*this);
    case LocalReplay: return std::make_shared<CDNReadReplayLayer>(*this);
    case NetReplayByAction: return std::make_shared<ActionStepBattleReplayLayer>(*this);
    case Simulation: return std::make_shared<SimulationBattleMessageLayer>(*this);
    default: return std::make_shared<BattleConnectLayer>(*this);
  }
}

// Needs a preceding `Init`, as do `Reconnect` and the wave queries below: none of them checks
// `viewCtrl`.
void BattleViewManager::Run() { viewCtrl->Run(); }
void BattleViewManager::Reconnect() { viewCtrl->Reconnect(); }

// Each step may end the battle, so all three are held until the last has returned.
void BattleViewManager::OnFrame() {
  const auto held = std::tuple(viewCtrl, connectLayer, loadEventManager);
  if (viewCtrl) viewCtrl->UpdateState();
  if (connectLayer) connectLayer->Tick();
  if (loadEventManager) loadEventManager->Tick();
}

// The three parts are shut down first but released last, so code that runs during the teardown
// still finds the battle through `CurrentBattle`. Parts that are already null are skipped.
void BattleViewManager::Unload() {
  if (connectLayer) connectLayer->UnInitialize();
  if (viewCtrl) viewCtrl->Unload();
  if (loadEventManager) loadEventManager->Uninitialize();
  StopAll();
  // Walks a copy, so the loop does not depend on the child list staying unchanged while children
  // are destroyed.
  for (Node* child : std::vector(node.Children())) {
    child->SetActive(false);  // for the rest of this frame it would miss its battle
    Destroy(child);
  }
  connectLayer = nullptr;
  viewCtrl = nullptr;
  loadEventManager = nullptr;
}

// A battle that is joined again keeps the panel that it has.
void BattleViewManager::LoadBattlePanel() {
  if (battlePanelPath.empty()) Run(LoadPanel());
}

Routine BattleViewManager::LoadPanel() {
  auto& battles = BattleManager::Instance();
  // Stored before the wait below, so a call of `LoadBattlePanel` during that frame finds the path
  // filled and starts no second load. A kind of fight without a panel gives an empty path and ends
  // here.
  battlePanelPath = battles.GetCurResolve()->GetBattlePanelPath();
  if (battlePanelPath.empty()) co_return;
  const auto look = AssetManager::Instance().LoadAssetImmediately<Template>(battlePanelPath);
  co_await NextFrame();

  Node* panel = look ? &Copy(*look, PageManager::Instance().node.Find("UI_Fight")) : nullptr;
  battlePanel = panel ? panel->Get<BattlePanel>() : nullptr;
  // The path stays set after a failure, so `LoadBattlePanel` does nothing more until
  // `UnloadBattlePanel` has cleared it.
  if (!battlePanel) {
    Destroy(panel);
    co_return Log::Error("\"{}\" is no battle panel", battlePanelPath);
  }
  panel->SetName("BattlePanel");
  panel->SetLocalScale(Vec3::one);
  panel->SetActive(true);
  battlePanel->SetResultAction({&battles, &BattleManager::BattleOver});
  guideCtrl->Init(guideCtrl->GetGuideType());
  isBattlePanelLoaded = true;
}

void BattleViewManager::UnloadBattlePanel() {
  if (const auto panel = std::exchange(battlePanel, nullptr)) {
    panel->node.SetActive(false);
    Destroy(&panel->node);
  }
  // Depends on the path and not on the panel, so the template is also released when no panel came
  // of it. Emptying the path lets the next battle load its own.
  if (!battlePanelPath.empty()) AssetManager::Instance().UnloadAsset(std::exchange(battlePanelPath, {}));
  isBattlePanelLoaded = false;
}

ParticleLoadEvent* BattleViewManager::LoadParticle(int pdId) {
  if (CommonMethod::IsLowMemoryDevice() || !loadEventManager) return nullptr;
  return loadEventManager->SendEvent<ParticleLoadEvent>(pdId);
}

bool BattleViewManager::IsNextWave(const msg::SCNextRoundExport& message) const {
  return viewCtrl->IsNextWave(message);
}
int BattleViewManager::RightWaveNum() const { return viewCtrl->RightWaveNum(); }
int BattleViewManager::MaxRightWaveNum() const { return viewCtrl->MaxRightWaveNum(); }

void BattleViewManager::RecordFightAutoType() const {
  const FightSpeedType speed = viewCtrl->GetFightSpeedType();
  // Manual play is stored as 0, automatic play by its speed: `X1` gives 1, `X2` gives 2 and any
  // other speed 4, so automatic play at `X8` is stored as 4.
  const int automatic = speed == FightSpeedType::X1 ? 1 : speed == FightSpeedType::X2 ? 2 : 4;
  BattleManager::Instance().RecordFightAutoType(viewCtrl->IsAuto() ? automatic : 0);
}

void BattleViewManager::RecordFightWatchType() const {
  BattleManager::Instance().RecordWatchType(BattleViewCtrl::isHpbarAlwaysShow());
}

template ClassInfo& ClassInfo::Of<BattleViewManager>();
