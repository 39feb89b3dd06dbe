/*
 * Runs the steps that a copy goes through on entering a state: loading the map, level-up, the
 * enemy's round and the result. Loading ends in CallStart, or in UnInit if the map fails. The
 * level-up page returns through OnPlayEnd to the recorded round or to the end, and the result page
 * leaves the copy. Results and upgrades are put into this object's fields by WarChessCopyManager
 * before the states that show them are entered.
 */
#include "features/war_chess/WarChessStateFSM.h"

#include "assets/AssetManager.h"
#include "assets/AssetPrefixes.h"
#include "features/war_chess/board/WCPathDrawManager.h"
#include "features/war_chess/pages/level_up/WCLevelUpParam.h"
#include "features/war_chess/pages/result/WCResultPageParam.h"
#include "features/war_chess/units/WCUnitManager.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "features/war_chess/WarChessRoot.h"
#include "framework/audio/AudioManager.h"
#include "framework/audio/AudioTool.h"
#include "framework/core/StepState.h"
#include "framework/events/EventManager.h"
#include "queries/TableSceneBlo.h"
#include "startup/Events.h"
#include "startup/loading/LoadingPanel.h"
#include "ui/pages/PageManager.h"

// Named with its class, because a call from a constructor cannot reach an override in a derived
// class.
WarChessStateFSM::WarChessStateFSM() { WarChessStateFSM::InitState(); }

void WarChessStateFSM::InitState() {
  using enum WarChessCopyState;
  using Fsm = WarChessStateFSM;
  using Step = StepState<Fsm>;
  FsmControllerBase::InitState();
  // None and BlueRound have no step of their own: entering them does nothing here.
  AddState<Step>(None);
  AddState<Step>(ResLoad, &Fsm::LoadCopyScene);
  AddState<Step>(LevelUp, &Fsm::ShowLevelUp);
  AddState<Step>(BlueRound);
  AddState<Step>(RedRound, &Fsm::BeginRedRound);
  AddState<Step>(End, &Fsm::ShowResult);
}

void WarChessStateFSM::LoadCopyScene() {
  constexpr float loadingSeconds = 3;
  EventManager::TriggerEvent(CommonEvent::ShowLoading, "", false, loadingSeconds);
  WarChess().warChessRoot->Run(LoadScene());
}

// It is let go with the copy.
static void PlayMusic(const std::string& music) {
  auto& audio = AudioTool::Instance();
  // The old music stops even if the new map has none.
  audio.StopBackgroundMusic();
  if (music.empty()) return;
  audio.LoadAndPlayBackgroundMusic(music);
  // The cleanup holds its own copy of the name, and a Handle, as the AudioManager may be gone
  // before the copy is.
  WarChess().Lasting().Add([music, sounds = Handle(AudioManager::Instance())] {
    if (sounds) AudioTool::Instance().UnloadAudio(music);
  });
}

// The load itself runs apart from the copy: half-way it would leave neither the old map nor the new one.
Routine WarChessStateFSM::LoadScene() {
  const int mapId = WarChess().warChessData->mapId;
  const auto* row = TableSceneBlo::GetTableSceneClient(mapId);
  // Shared with the callback, since the load can go on after this coroutine has ended with the
  // copy. It stays false if the map has no row, so the failure branch below also covers a null
  // row.
  const auto isLoaded = std::make_shared<bool>();
  if (row) {
    const SceneCallback note = [isLoaded](const std::string&, bool succeeded) { *isLoaded = succeeded; };
    const std::string path = AssetPrefixes::mapPrefix + std::string(row->sceneResName);
    co_await CoroutineManager::Instance().Run(AssetManager::Instance().LoadSceneAsync(path, false, note));
    co_await NextFrame();
  }
  // The loading screen goes away before the outcome is looked at, so it does not stay up after a
  // failure.
  if (auto* loading = LoadingPanel::Instance()) loading->ShowBlackFadeOut(0);
  EventManager::TriggerEvent(CommonEvent::HideLoading);
  if (!*isLoaded) {
    Log::Error("the map {} of war chess cannot be loaded", mapId);
    co_return WarChess().UnInit();
  }
  PlayMusic(std::string(row->bgSound));
  WarChess().InitSceneGridObject(std::string(row->sceneName));
  // Comes last, when the scene's grid object has been set up.
  WarChess().CallStart();
}

void WarChessStateFSM::ShowLevelUp() {
  if (!upgradeMsg) return;
  // The page gets a copy; upgradeMsg itself stays until OnPlayEnd applies it to the hero.
  OpenPage("WarChessLevelUp", WCLevelUpParam{.msg = *upgradeMsg, .onClose = {this, &WarChessStateFSM::OnPlayEnd}});
}

// Applies the upgrade once its page is closed and picks what follows. If the copy was ended after
// the upgrade came, currState is already End and the result is next. Otherwise the recorded state
// is restored before DealyRefresh, so that the next hero is chosen in the right round.
void WarChessStateFSM::OnPlayEnd() {
  auto& copy = WarChess();
  copy.SetWinGridVisible(true);
  TakeUpgrade();
  if (copy.warChessData->currState == WarChessCopyState::End) return SwitchState(WarChessCopyState::End);
  copy.warChessData->currState = recordState;
  SwitchState(recordState);
  copy.DealyRefresh();
}

// Takes the message out, so an upgrade is applied once; with none waiting, or no such hero on the
// board, nothing happens.
void WarChessStateFSM::TakeUpgrade() {
  const auto upgrade = std::exchange(upgradeMsg, nullptr);
  WCUnitHero* hero = upgrade ? WarChess().unitManager->GetHero(upgrade->unitId) : nullptr;
  if (hero) hero->Upgrade(upgrade->curLev, upgrade->curExp);
}

void WarChessStateFSM::BeginRedRound() {
  WarChess().pathDrawManager->HidePath();
  WarChess().unitManager->ResetUnitHeroState();
  // An upgrade that is still waiting when the enemy's round begins is applied here, without its
  // page.
  TakeUpgrade();
}

void WarChessStateFSM::ShowResult() {
  OpenPage("WarChessResultPage", WCResultPageParam{.rewards = fightResultRewards,
                                                   .heroSummaryUpgradeDatas = heroSummaryUpgradeDatas,
                                                   .winCamp = fightResultWinCamp,
                                                   .onNext = {&WarChess(), &WarChessCopyManager::UnInit}});
}
