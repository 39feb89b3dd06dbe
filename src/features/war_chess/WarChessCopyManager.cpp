#include "features/war_chess/WarChessCopyManager.h"

#include "assets/AssetManager.h"
#include "base/Cells.h"
#include "battle/states/ResLoadStateWarChess.h"
#include "battle/units/BattleHero.h"
#include "common/SceneChecks.h"
#include "common/SettleWorld.h"
#include "data/player/KeyValueSwitch.h"
#include "data/player/Me.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "data/settings/GameSettingData.h"
#include "features/guide/QxGuideFlagManager.h"
#include "features/war_chess/board/WCPathDrawManager.h"
#include "features/war_chess/camera/WarChessCameraInput.h"
#include "features/war_chess/Events.h"
#include "features/war_chess/guide/WCGuideManager.h"
#include "features/war_chess/operation/WCUnitOperateManager.h"
#include "features/war_chess/units/WCBehaviourGrid.h"
#include "features/war_chess/units/WCBehaviourHero.h"
#include "features/war_chess/units/WCUnitManager.h"
#include "features/war_chess/WarChessBehaviourManager.h"
#include "features/war_chess/WarChessRoot.h"
#include "features/war_chess/WarChessStateFSM.h"
#include "framework/effects/CommonEffectManager.h"
#include "framework/events/EventManager.h"
#include "framework/switches/SwitchManager.h"
#include "network/Talk.h"
#include "protocol/battle.h"
#include "queries/TableWarChessBlo.h"
#include "render/cameras/CameraController.h"
#include "render/cameras/CameraGuster.h"
#include "render/cameras/CameraTools.h"
#include "scene/SceneManager.h"
#include "scene/world_ui/SceneUIManager.h"
#include "startup/GameMain.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/pages/PageManager.h"
#include "ui/widgets/CopyCreated.h"

// Nothing of one account reaches the next.
struct WarChessLogin : LoginData {
  void Reset() override {
    WarChess().Reset();
    WarChess().reconnectChapterId = 0;
  }
};
static const LoginDataEntry<WarChessLogin> warChessLoginEntry;
static const KeyValueSwitch warChessSwitch{msg::KeyValueEnum::WarChess, [](std::string_view value) {
                                             WarChess().reconnectChapterId = KeyValueSwitch::Number(value);
                                           }};

// The last one goes first.
struct WarChessCopyManager::Managers {
  WCUnitOperateManager operate;
  WarChessBehaviourManager behaviours;
  std::optional<WCPathDrawManager> path{};
  WarChessMapManager map;
  WCUnitManager units;
  WarChessStateFSM states;
};

WarChessCopyManager::WarChessCopyManager() = default;
WarChessCopyManager::~WarChessCopyManager() = default;

void WarChessCopyManager::OnEnterWarChess(int chapterId) {
  using enum ModuleSwitchType;
  const auto& switches = SwitchManager::Instance();
  if (CommonMethod::SceneTypeExistSafe_Unsafe()) return Tip(T("FieldFreedAreaTips"));
  if (CommonMethod::IsInFieldAndCanFight_or_IsInTeamFollowing()) return;
  if (!switches.GetSwitchStatesBySwitchType(Switch_WarChess)) {
    return switches.SwitchConditionLimitPopTip(Switch_WarChess);
  }
  Init();
  Ask(msg::CSWarChessEnter{.chapterId = chapterId});
}

void WarChessCopyManager::OnWCReconnect() {
  if (const int chapterId = std::exchange(reconnectChapterId, 0)) OnEnterWarChess(chapterId);
}

void WarChessCopyManager::Init() {
  Reset();
  managers = std::make_unique<Managers>();
  operateManager = managers->operate;
  behaviourManager = managers->behaviours;
  unitManager = managers->units;
  mapManager = managers->map;
  warChessStateFsm = managers->states;
  On(&WarChessCopyManager::Enter);
  On([this](const msg::SCWarChessQuit&) { UnInit(); });
}

void WarChessCopyManager::Reset() {
  if (!IsInited()) return;
  Lasting().End();
  std::exchange(managers, nullptr).reset();
  warChessData = nullptr;
  if (const auto root = std::exchange(warChessRoot, nullptr)) {
    root->node.SetActive(false);  // so that nothing of it moves on in this frame
    Destroy(&root->node);
  }
  winGrids.clear();
  battleHeroDicts.clear();
  isResLoaded = IsFighting = false;
  ResetSubstituteData();
}

void WarChessCopyManager::UnInit() {
  if (!IsInited()) return;  // the town is on its way already
  Reset();
  ClearOtherLogic();
}

// The town comes back.
void WarChessCopyManager::ClearOtherLogic() {
  EventManager::TriggerEvent(CommonEvent::ON_WC_END);
  auto* camera = CameraController::Instance();
  auto* guster = CameraGuster::Instacne();
  if (camera) camera->RestCamera();
  if (guster) guster->ResetGuster(true);
  if (guster) guster->ResetToFollowCameraImmeditaly();
  if (camera) camera->SwitchCameraModel(ControlCameraModel::Default);
  CommonEffectManager::Instance().Clear();
  SceneUIManager::Instance().ClearAllUI();
  ClearScreen();
  SceneManager::RequestBack2PreScene();
  AssetManager::Instance().UnloadUnusedResources();
}

void WarChessCopyManager::Enter(const msg::SCWarChessEnter& entered) {
  if (warChessData || !entered.WarChessData || !entered.WarChessData->map) return;  // it came twice, or broken
  const msg::WarChessDataClient& told = *entered.WarChessData;
  warChessData = std::make_unique<WCCopyData>();
  warChessData->chapterId = told.chapterId;
  warChessData->round = told.round;
  warChessData->currRound = told.roundTurn;
  warChessData->mapData = told.map;
  warChessData->skipState = told.skipInfo;
  warChessData->mapId = FieldOr(TableWarChessBlo::GetWarChessChapter(told.chapterId), &TableWarChessChapter::mapId, 0);
  Register();
  SetWarChessCopyRoot();
  warChessData->heroList = entered.heroIds;
  for (const auto& hp : entered.hps) warChessData->heroHps.emplace(hp->heroId, hp);
  warChessData->curBuyHpTimes = entered.curBuyHpTimes;
  ClearInvalidHeros();
  warChessData->currState = told.roundTurn == msg::WarChessRoundTurnEnum::TURN_BLUE ? WarChessCopyState::BlueRound
                                                                                    : WarChessCopyState::RedRound;
  ClearPreSceneLogic();
  RefreshGrids();
  CameraTools::Instance().SwitchWarChessCamera();
  WarChessCameraInput::Instance().Init(warChessData->mapId);
  warChessStateFsm->SwitchState(WarChessCopyState::ResLoad);
}

void WarChessCopyManager::SetWarChessCopyRoot() {
  const auto source = AssetManager::Instance().LoadAssetImmediately<Template>(WarChessRoot::rootPath);
  if (!source) throw InvalidOperation("there is nothing to put the board on");
  GameMain* main = GameMain::Instance();
  Node& made = CopyCreated(*source, main ? &main->node : nullptr);
  AssetManager::Instance().UnloadAsset(WarChessRoot::rootPath);
  if (!main) made.Survive();
  made.SetName("WarChessRoot");
  warChessRoot = made.Get<WarChessRoot>();
  warChessRoot->LoadSceneResources();
  pathDrawManager = managers->path.emplace(*warChessRoot);
}

// At most one living hero for each place of the board.
void WarChessCopyManager::ClearInvalidHeros() {
  const auto places = All(TableWarChessBlo::GetChapaterMap(warChessData->chapterId), &TableWarChessChapterMap::unitType,
                          msg::WarChessUnitType::UNIT_HERO);
  size_t kept = 0;
  for (int& heroId : warChessData->heroList) {
    const auto hp = warChessData->heroHps.find(heroId);
    const bool isDead = hp != warChessData->heroHps.end() && hp->second->per <= 0;
    if (isDead || kept == places.size()) heroId = 0;
    if (heroId != 0) ++kept;
  }
  if (warChessData->heroList.size() <= places.size()) return;
  std::erase(warChessData->heroList, 0);
  warChessData->heroList.resize(places.size());
}

void WarChessCopyManager::ClearPreSceneLogic() {
  SettleWorld(FightType::WarChess);
  if (const auto scene = SceneManager::Instance().currentScene) scene->Destroy();
}

void WarChessCopyManager::RefreshGrids() {
  mapManager->InitMapGrid();
  for (const auto& told : warChessData->mapData->grids) {
    if (WCUnitGrid* cell = unitManager->GetGrid(told->pos)) cell->InitGrid(*told);
  }
  RefreshHeroGrids();
  if (warChessData->round != 0) return;  // its heroes came with the map
  if (IsNeedGuide()) {
    SetBornGridEffect(false);
    const auto &heroes = TableConfig::WarChessGuideFormationHeros, &cells = TableConfig::WarChessGuideFormationGrids;
    warChessData->heroList.assign(heroes.begin(), heroes.end());
    warChessData->heroGrids.assign(cells.begin(), cells.end());
    SetBornGridEffect(true);
  }
  CreateHeros();
}

void WarChessCopyManager::RefreshHeroGrids() {
  warChessData->heroGrids.clear();
  for (const auto* row : TableWarChessBlo::GetChapaterMap(warChessData->chapterId)) {
    if (row->unitType != msg::WarChessUnitType::UNIT_HERO) continue;
    if (const auto* cell = mapManager->GetGrid(row->posX, row->posY)) warChessData->heroGrids.push_back(cell->gridId);
  }
  SetBornGridEffect(IsReadyState());
  SetWinSpecialGridEffect(!IsReadyState());
}

// Whoever has left the team leaves the board too.
void WarChessCopyManager::CreateHeros() {
  const auto &heroes = warChessData->heroList, &cells = warChessData->heroGrids;
  for (size_t i = 0; i < cells.size(); ++i) {
    WCUnitGrid* cell = unitManager->GetGrid(cells[i]);
    const int heroId = i < heroes.size() && IsHeroAlive(heroes[i]) ? heroes[i] : 0;
    const bool isLeft = cell && cell->hero && cell->hero->unitId == 0;  // the server does not know them yet
    if (cell && (heroId != 0 || isLeft)) cell->CreateGridHero(heroId, isResLoaded);
  }
}

// Where somebody has to arrive for the victory.
void WarChessCopyManager::SetWinSpecialGridEffect(bool isShow) {
  using enum msg::WarChessWinConditionEnum;
  const auto* goal = Find(TableWarChessBlo::GetWarChessChapterCondition(warChessData->chapterId), [](const auto& row) {
    return row.conditionEnum == GetNPCArrived || row.conditionEnum == HeroArrived;
  });
  if (!goal) return;
  winGrids.clear();
  for (const auto& [who, column, row] : Cells<int, int, int>(goal->tragetNum)) {
    if (WCUnitGrid* cell = mapManager->GetGrid(column, row)) winGrids.push_back(cell);
  }
  SetWinGridVisible(isShow);
}

void WarChessCopyManager::CallStart() {
  OpenPage("WarChessMainPage");
  unitManager->OnStart();
  if (IsNeedGuide()) warChessRoot->guideManager->StartGuide();
  SwitchCamera();
}

bool WarChessCopyManager::IsPlacingHeroes() const {
  const WCGuideManager& guide = *warChessRoot->guideManager;
  return guide.isGuiding && guide.currStep < WCGuideManager::WCGuideStep::WC_Guide_Enermy_Click;
}

void WarChessCopyManager::SwitchCamera() {
  const auto& cells = warChessData->heroGrids;
  const auto& lesson = TableConfig::WarChessGuideFormationGrids;
  const WCUnitHero* idle = GetIdleHero();
  const WCUnitGrid* cell = idle ? idle->grid.Get() : cells.empty() ? nullptr : unitManager->GetGrid(cells.front());
  if (IsPlacingHeroes() && !lesson.empty()) cell = unitManager->GetGrid(lesson.back());
  if (!cell) return Log::Error("战棋第{}章，英雄各自数是0 !!!!!!!!!!", warChessData->chapterId);
  WarChessCameraInput::Instance().MoveToTarget(&cell->gridBehaviour->node);
}

void WarChessCopyManager::Tick() {
  if (!warChessData || isResLoaded) return;
  isResLoaded = unitManager->CheckHeroIsLoadEnd();
  if (!isResLoaded) return;
  OnResourceLoadEnd();
  if (warChessData->round > 0) SwitchState();
}

void WarChessCopyManager::OnHeroInsLoaded(const WCHeroInsLoaded& loaded) {
  if (!warChessData || loaded.dicts.empty()) return;
  battleHeroDicts = loaded.dicts;
  for (const auto& [unitId, model] : battleHeroDicts) {
    WCUnitHero* hero = unitManager->GetHero(unitId);
    if (!hero || !model) continue;
    hero->OnBattleHeroLoaded(*model);
    if (const BattleHero* shown = GetBattleHero(unitId)) {
      hero->SetHp(*shown);
      hero->SetApCount(*shown);
    }
  }
  SetFightSpeed(fightSpeed);
  OnResourceLoadEnd();
}

void WarChessCopyManager::OnResourceLoadEnd() {
  if (!isResLoaded || battleHeroDicts.empty()) return;
  Tell(msg::CSFightLoadStatus{msg::LoadProgress{.playerUid = Me().playerId, .progress = 100, .isOver = 1}});
}

void WarChessCopyManager::SwitchState() {
  const bool mayMoveOn = isResLoaded || GetCurrState() == WarChessCopyState::ResLoad;
  warChessStateFsm->SwitchState(mayMoveOn ? warChessData->currState : WarChessCopyState::ResLoad);
}

bool WarChessCopyManager::IsReadyState() const { return warChessData && warChessData->round == 0; }
bool WarChessCopyManager::IsPlayerCamp(int camp) const { return warChessData && warChessData->playerCamp == camp; }

bool WarChessCopyManager::IsPlayerRound() const {
  using enum WarChessCopyState;
  return warChessData && GetCurrState() == (warChessData->playerCamp == 0 ? BlueRound : RedRound);
}

bool WarChessCopyManager::CanSkip() const {
  return IsReadyState() && warChessData->skipState != msg::WarChessChapterSkipEnum::cantSkip;
}

WarChessCopyState WarChessCopyManager::GetCurrState() const {
  return warChessStateFsm ? warChessStateFsm->GetCurrentStateType() : WarChessCopyState::None;
}

bool WarChessCopyManager::IsHeroAlive(int heroId) const {
  if (heroId < 1 || !warChessData) return false;
  const auto hp = warChessData->heroHps.find(heroId);
  return hp == warChessData->heroHps.end() || hp->second->per > 0;
}

bool WarChessCopyManager::IsNeedGuide() {
  if (QxGuideFlagManager::Instance().GetFlagValue("WarChessCopy")) return false;
  const auto pupil = Role().GetHeroData(TableConfig::WarChessGuideDragHero);
  return pupil && pupil->isHave;  // or the lesson's team would stand on every board
}

WCUnitHero* WarChessCopyManager::GetIdleHero() const {
  return Find(unitManager->GetCampHero(warChessData->playerCamp),
              [](const WCUnitHero& hero) { return hero.IsHero() && hero.GetHeroState() == WCHeroState::Idle; });
}

BattleHero* WarChessCopyManager::GetBattleHero(int64_t unitId) const {
  const auto found = battleHeroDicts.find(unitId);
  return found != battleHeroDicts.end() && found->second ? found->second->Get<BattleHero>() : nullptr;
}

void WarChessCopyManager::OnGridClick(WCUnitGrid* grid) {
  if (const auto before = std::exchange(lastGrid, grid)) {
    before->gridBehaviour->SetUIFrameVisible(WCGridFrameType::Select, false);
  }
}

void WarChessCopyManager::SetBornGridEffect(bool isShow) {
  for (const int id : warChessData->heroGrids) {
    if (auto* cell = unitManager->GetGrid(id)) cell->gridBehaviour->SetUIFrameVisible(WCGridFrameType::Born, isShow);
  }
}

void WarChessCopyManager::SetWinGridVisible(bool isShow) {
  for (const WCUnitGrid* cell : winGrids) cell->gridBehaviour->SetUIFrameVisible(WCGridFrameType::Born, isShow);
}

void WarChessCopyManager::HideAttackState() {
  for (const WCUnitHero* hero : unitManager->GetHeroList()) hero->heroBehaviour->SetBeAttackState(false);
}

void WarChessCopyManager::HideHeroSelectState() {
  if (!lastSelectHero) return;
  lastSelectHero->heroBehaviour->SetApState(false);
  for (const WCUnitHero* hero : unitManager->GetHeroList()) hero->heroBehaviour->SetCounterIcon(false, 0);
}

void WarChessCopyManager::SetSceneGridVisible(bool visible) {
  if (sceneGridObject) sceneGridObject->SetActive(visible);
}

void WarChessCopyManager::InitSceneGridObject(const std::string& sceneName) {
  sceneGridObject = Find(sceneName + "/Models/Grid");
  SetSceneGridVisible(GameSettings().showWarChessSceneGrid);
}
