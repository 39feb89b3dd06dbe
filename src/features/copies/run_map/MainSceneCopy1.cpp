/*
 * Runs the page over a run map: health, goals, time limit and the end of the run. Opening
 * registers the listeners, builds a row for each goal of the map and then asks for the state of
 * the goals; the answers find their rows through dict. Defeat goes through Fall and a settlement
 * through Settle, and both hide root. These two and the leave button end in OnExistHand, which
 * asks for the previous scene. Health is shared with the rest of the game through GameMain::hpPer.
 */
#include "features/copies/run_map/MainSceneCopy1.h"

#include "battle/results/settlement/NormalBattleResult.h"
#include "common/MiniMap.h"
#include "common/Walks.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "engine/nodes/ShownMeanwhile.h"
#include "features/copies/Events.h"
#include "features/copies/run_map/RunMapFinds.h"
#include "features/rewards/ShowReceived.h"
#include "framework/effects/CommonEffectManager.h"
#include "render/cameras/CameraController.h"
#include "scene/Events.h"
#include "scene/kinds/SceneRaidRunMap.h"
#include "scene/level/LevelObjects.h"
#include "scene/level/MainSceneDataManager.h"
#include "scene/level/NetRaidCopy.h"
#include "scene/SceneManager.h"
#include "startup/GameMain.h"
#include "story/Events.h"
#include "tables/TableRaidRunMapEnemyGroup.h"
#include "tables/TableRaidRunMapWinCondition.h"

using enum msg::WinCondition;

static PageClass<MainSceneCopy1> mainSceneCopy1Entry{
    "MainSceneCopy1", {.showScene = true, .showModules = {"JoystickModule", "MiniMapModule"}}};

static MainSceneDataManager& Level() { return MainSceneDataManager::Instance(); }

MainSceneCopy1::MainSceneCopy1() : normalBattleResult(this, "normalBattleResult") {}

void MainSceneCopy1::DoOpen() {
  QXPage::DoOpen();
  // Set before InitStoryWinCondition, which looks up the goals by it.
  episodId = Param<int>();
  result = nullptr;
  root.SetActive(true);
  for (Node* closed : {maskWighte.Get(), &autoPathCancleMask->node, &normalBattleResult->node, &fialdResult->node})
    closed->SetActive(false);
  Listen();
  // The goals come before SetInfo, which looks for Arrive in dict, and before the request, whose
  // answer needs the rows.
  InitStoryWinCondition();
  SetInfo();
  Tell(msg::CSGetRunMapRaidConditions{});
}

void MainSceneCopy1::Listen() {
  using namespace CommonEvent;
  On(CommonEvent::On_ChangeUIWinCondition, &MainSceneCopy1::On_ChangeUIWinCondition);
  On(CommonEvent::ReceiveWinCondition, &MainSceneCopy1::ReceiveWinCondition);
  On(CommonEvent::ReceiveBoxOpenMessage, &MainSceneCopy1::ReceiveBoxOpenMessage);
  // A fight that starts while a chest is still opening takes the chest away.
  On(On_RunMapPlayerStartFight, [] { RunMapFinds::Instance().LoseOpeningBox(); });
  On(RaidCopyConfireStartOneFight,
     [](int64_t group) { NetRaidCopy::SendCSMainStoryRaidEnterFight(static_cast<int>(group)); });
  On(AutoPathSuccess, [this] { autoPathCancleMask.SetActive(true); });
  On(On_PlayerAutoPathEnd, [this] { autoPathCancleMask.SetActive(false); });
  On(On_Hit_Red_Screen,
     [this] { CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId::SceneRaid_BeHit, behitEffect); });
  On(CommonEvent::On_Scanned_Effect, &MainSceneCopy1::On_Scanned_Effect);
  On(&MainSceneCopy1::ReceiveSCMainStoryRaidSettle);
  On(&MainSceneCopy1::ReceiveSCRaidHpChage);
}

// The goal rows and listeners stay as they are; only the figures are refreshed and the state of
// the goals asked for again.
void MainSceneCopy1::DoReopen() {
  SetInfo();
  Tell(msg::CSGetRunMapRaidConditions{});
}

void MainSceneCopy1::DoClose(bool immediately) {
  StopAll();
  QXPage::DoClose(immediately);
}

// The party.

void MainSceneCopy1::SetInfo() {
  SetPlayerInfo();
  // The page reads health from the shared value, so a reopened page shows the last one received.
  slider = GameMain::hpPer;
  const auto* scene = dynamic_cast<SceneRaidRunMap*>(SceneManager::Instance().currentScene.get());
  // In another kind of scene, or in none, the party is still shown but the monster count is left
  // as it was.
  if (!scene) return;
  const auto groups = All(tableRaidRunMapEnemyGroupDao, &TableRaidRunMapEnemyGroup::episodeId,
                          scene->raidCopyParam.runMapId, &TableRaidRunMapEnemyGroup::mutexBox, 0);
  const auto& copy = scene->raidCopyParam.RaidCopy;
  // The count is hidden when the map has no such groups or when one of its goals is Arrive.
  monsterNumObj.SetActive(!groups.empty() && !dict.contains(Arrive));
  // With 3 monsters in the copy and 8 groups in the table this reads 3/8; without a copy it reads
  // 0/8.
  leftCount = fmt::format("{}/{}", copy ? copy->monsters.size() : 0, groups.size());
}

void MainSceneCopy1::SetPlayerInfo() {
  heroName = Me().playerName;
  lev = Me().level;
  fightPower = Me().playerFightPoint;
  if (const auto captain = Role().GetCaptainHero()) texKit = captain->GetHeroIcon();
}

// What there is to do.

std::string MainSceneCopy1::WordsFor(const TableRaidRunMapWinCondition& row) const {
  // The text key comes from the win type: type 3 looks up MainRaid_WinCondition_3, with extraValue
  // passed along.
  const std::string usual = T(fmt::format("MainRaid_WinCondition_{}", row.winType), row.extraValue);
  // This type keeps the usual words even if its row has a title.
  if (row.winType == DownBossHP) return usual;
  std::string words = row.title.empty() ? usual : T(row.title);
  Level().GetWinConditinString(row.storyConditionId, words);
  return words;
}

void MainSceneCopy1::InitStoryWinCondition() {
  dict.clear();
  // Hidden first, and shown again below only if one of the rows is a LiveTime goal.
  timeLimitObj.SetActive(false);
  winCdtRoot.Show(tableRaidRunMapWinConditionDao.GetByOneIndex(episodId),
                  [this](WinConditionItem& item, const TableRaidRunMapWinCondition* row) {
                    item.SetInfo(false, WordsFor(*row));
                    // The win type is the key, so with two rows of one type the later one receives
                    // the updates.
                    dict[row->winType] = item;
                    if (row->winType == LiveTime) timeLimitObj.SetActive(true);
                  });
}

void MainSceneCopy1::ReceiveWinCondition(const std::vector<msg::Ref<msg::MainRaidContidion>>& conditions) {
  for (const auto& told : conditions) {
    // conditionId is matched against the win types that dict was filled with.
    const auto item = dict.find(told->conditionId);
    const bool isDone = told->isFinish == 1;
    if (item != dict.end() && item->second) {
      // The empty text keeps the words that InitStoryWinCondition gave the row.
      item->second->SetInfo(isDone, "");
    } else {
      Log::Info("WinTypeNotExist!!!");
    }
    if (told->conditionId != LiveTime) continue;
    limitTimeText.SetActive(!isDone);
    // A total of 60 with a progress of 45 leaves 15 seconds.
    UpdateTimeLimit(told->total - told->progress);
  }
}

void MainSceneCopy1::On_ChangeUIWinCondition(TableRaidRunMapWinCondition* row, const std::string& words) {
  const auto item = dict.find(row->winType);
  // An event about a goal marks it done at once, with its own words; a win type without a row is
  // ignored.
  if (item != dict.end() && item->second) item->second->SetInfo(true, words);
}

void MainSceneCopy1::UpdateTimeLimit(int seconds) {
  // The old countdown has to stop first, or two routines would write to the same text in turn.
  countdown.Stop();
  if (seconds < 1) {
    limitTimeText = "0 second";
  } else {
    countdown = Run(StartTime(seconds));
  }
}

Routine MainSceneCopy1::StartTime(int seconds) {
  // From 2 it shows 2, 1 and 0, each for a second. Then it asks for the conditions again, and
  // their answer starts a new countdown if time is left; with less than a second left none starts,
  // which ends the cycle.
  for (; seconds >= 0; --seconds) {
    limitTimeText = fmt::format("{} seconds", seconds);
    co_await Seconds(1);
  }
  Tell(msg::CSGetRunMapRaidConditions{});
}

// What happens.

void MainSceneCopy1::ReceiveBoxOpenMessage(const msg::SCOpenRunMapRaidBox& opened) {
  // Receive returns true only for a chest, so the white mask stays up exactly as long as the chest
  // takes to open.
  if (RunMapFinds::Instance().Receive(opened)) Run(Whiten(RunMapFinds::chestSeconds));
}

Routine MainSceneCopy1::Whiten(float seconds) {
  // The object needs its name: it lives in the routine across the wait, while a temporary would be
  // gone before the wait began.
  const ShownMeanwhile white(*maskWighte);
  co_await Seconds(seconds);
}

void MainSceneCopy1::ReceiveSCRaidHpChage(const msg::SCRaidHpChange& told) {
  if (told.currentHp <= 0) return Fall();
  // Health arrives in percent: 45 becomes 0.45, and anything above 100 is held at 1.
  slider = GameMain::hpPer = std::min(told.currentHp / 100.f, 1.f);
}

void MainSceneCopy1::Fall() {
  // A hidden root means that the run is already over, so a second message of zero health, or one
  // after the settlement, does nothing.
  if (!root->Active()) return;
  root.SetActive(false);
  GameMain::hpPer = 1;
  GameDamageAreaManager::Instance().Destroy();
  GameDamageAreaSpawnManager::Instance().Destroy();
  fialdResult->ShowBattleResultFial({this, &MainSceneCopy1::OnExistHand});
}

void MainSceneCopy1::ReceiveSCMainStoryRaidSettle(const msg::SCRunMapRaidSettle& settled) {
  // Kept in the page because Settle shows it only after its waits.
  result = settled;
  root.SetActive(false);
  Run(Settle());
}

Routine MainSceneCopy1::Settle() {
  oneShotObj->Fire();
  // The way out is set before the result is shown, so it is in place when the player can act on
  // it.
  normalBattleResult->SetResultAction([this] { OnExistHand(); });
  co_await NextFrame();
  CommonMethod::HideMiniMap();
  co_await Seconds(2.5f);
  // The exchange hands the result over and leaves the page holding none.
  normalBattleResult->ShowResultInScene(std::exchange(result, nullptr));
}

void MainSceneCopy1::On_Scanned_Effect() {
  constexpr auto scanned = CommonEffectResId::SceneRaidScanned_BeHit;
  const auto& playing = Level().effectCache;
  // One scan effect at a time: while the level's cache holds one, another is not started.
  if (std::ranges::any_of(playing, [&](const auto& effect) { return effect->GetResId() == scanned; })) return;
  const auto* cameras = CameraController::Instance();
  if (!cameras || !cameras->lookCamera) return;
  Level().RegisterCommonEffect(
      CommonEffectManager::Instance().PlayEffectImmediate(scanned, &cameras->lookCamera->node));
}

// The player's buttons.

Routine MainSceneCopy1::LeaveAfterQuestion() {
  const MessageBox question{.title = T("RaidMainCopyExistTitle"),
                            .content = T("RaidMainCopyExistContent"),
                            .destorySame = true,
                            .boxType = BoxType::TwoButtom};
  if (co_await Confirm(question)) OnExistHand();
}

// The scene clears its level away when the player is out of it.
void MainSceneCopy1::OnExistHand() {
  // The value outlives this page; without the reset the next run would open with the health of
  // this one.
  GameMain::hpPer = 1;
  CommonMethod::StopTaskAutomation();
  SceneManager::RequestBack2PreScene();
}

void MainSceneCopy1::Reward() {
  // RunMapFinds adds to this list as soon as a reply comes, so it can hold rewards whose chest is
  // still opening.
  const auto& found = Level().allRewards;
  if (found.empty()) {
    Tip(T("haventGetReward"));
  } else {
    ShowReceived(found);
  }
}

void MainSceneCopy1::ClickAutoPathMask() { EventManager::TriggerEvent(CommonEvent::ClickAutoPath); }

void MainSceneCopy1::ClickCancleAutoPathMask() {
  // The mask goes at the press, without waiting for the event that ends the walk.
  autoPathCancleMask.SetActive(false);
  EventManager::TriggerEvent(CommonEvent::ClickUICancleAutoPath);
}
