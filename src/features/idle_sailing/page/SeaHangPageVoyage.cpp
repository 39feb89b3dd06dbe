// The sea behind the page, and the way through its tollgates.
#include "battle/Events.h"
#include "battle/FightSpeedType.h"
#include "battle/FightType.h"
#include "features/idle_sailing/KRAHangUpDataManager.h"
#include "features/idle_sailing/page/SeaHangPage.h"
#include "features/open_sea/Events.h"
#include "framework/audio/AudioTool.h"
#include "framework/effects/CommonEffectManager.h"
#include "framework/events/EventManager.h"
#include "queries/KraPlaceHangUpBlo.h"
#include "render/cameras/CameraTools.h"
#include "startup/GameMain.h"
#include "startup/loading/Curtain.h"
#include "tables/TableConfig.h"
#include "tables/TableSceneClient.h"
#include "ui/UIAudioManager.h"
#include "ui/widgets/Spawn.h"

static KRAHangUpDataManager& Voyage() { return KRAHangUpDataManager::Instance(); }

// Null if the chapter has no row, so callers go through FieldOr or test it.
static const TableKraPlaceChapter* ShownChapter() {
  return KraPlaceHangUpBlo::GetTableKraPlaceChapterById(Voyage().chapterId);
}

// The sea.

void SeaHangPage::EnterSea() {
  if (isEntering) return;
  isEntering = true;
  // Without a chapter the map is looked up as 0. Where no map is found, scene.path keeps the value
  // it had.
  const auto* map = tableSceneClientDao.GetById(FieldOr(ShownChapter(), &TableKraPlaceChapter::hangScene, 0));
  if (map) scene.path = fmt::format("maps/{}", map->sceneResName);
  EventManager::TriggerEvent(CommonEvent::ON_SA_HANGUP_ENTER_HANGPAGE);
  // StartBattle leaves the flag false, so false here means that the player comes back from a fight
  // and gets the loading screen. The exchange sets it to true again, and the next entry sweeps the
  // curtain.
  const bool isAfterFight = !std::exchange(Voyage().sweepShowAnim, true);
  scene.Enter(*this, {this, &SeaHangPage::OnSeaReady}, isAfterFight ? CurtainFall::LoadingScreen : CurtainFall::Sweeps);
}

void SeaHangPage::OnSeaReady() {
  Node* root = Find("/" + scene.Name());
  // Without the scene's root there is nothing to put the sea on, so the page closes.
  if (!root) return Close();
  sea = root->GetOrAdd<SeaHangSea>();
  sea->Open(ShownChapter());
  // Must be read before the new music starts, or LeaveSea would bring back the wrong one.
  musicBefore = AudioTool::Instance().GetCurrentBackgroundAudioFullName();
  const auto* map = tableSceneClientDao.GetById(FieldOr(ShownChapter(), &TableKraPlaceChapter::hangScene, 0));
  music = map ? std::string(map->bgSound) : "";
  auto& sound = AudioTool::Instance();
  if (music.empty()) {
    sound.StopBackgroundMusic();
  } else {
    sound.LoadAndPlayBackgroundMusic(music);
  }
  Voyage().SendCSKraPlaceGetFormation();
  CallLater(0.4f, {this, &SeaHangPage::Show});
}

void SeaHangPage::LeaveSea() {
  isEntering = false;
  // If the scene never came, camera, effects and music were not touched and are left alone.
  if (scene.IsThere()) {
    CameraTools::Instance().SwitchSceneCamera(true, true);
    CommonEffectManager::Instance().Clear();
    AudioTool::Instance().LoadAndPlayBackgroundMusic(musicBefore);
    // Where both are the same, the music has just been started again and must stay loaded.
    if (music != musicBefore) AudioTool::Instance().UnloadAudio(music);
  }
  sea = nullptr;
  scene.Leave();
}

// Through the tollgates. One after the other is passed, as long as the server says that no fight is needed.

Routine SeaHangPage::Explore() {
  // Starts at the tollgate that the first request is about. ShowTitleArea moves it on to the next
  // one with each title.
  int passed = Voyage().tollgateId;
  auto reply = co_await Ask(msg::CSKraPlaceStartBattle{});
  if (reply && reply->easyPass) co_await BeginSweep();
  // A title appears only when the following reply is in. With the replies pass, pass, fight there
  // are two titles: the first after the base time, the second after one delta time, and then the
  // loop ends.
  for (float wait = TableConfig::kraPlaceRollOverBaseTime; reply && reply->easyPass;
       wait = TableConfig::kraPlaceRollOverDeltaTime) {
    co_await RealSeconds(wait);
    // Cleared so that a false tollgate state ends the loop just as a failed request does, in the
    // branch for no reply below.
    reply = nullptr;
    if (Voyage().GetTollgateState()) reply = co_await Ask(msg::CSKraPlaceStartBattle{});
    if (reply) passed = ShowTitleArea(passed);
  }
  if (!reply) {
    EndSweep();
    co_return Voyage().SendCSKraPlaceGetInfo();  // it may have come a long way
  }
  if (reply->confirm) co_return;
  if (sea && sea->IsSweeping()) co_await Seconds(TableConfig::kraPlaceRollOverDeltaTime);
  co_await PlayEffect();
  // The table holds thousandths of a second, so 3000 becomes 3. The confirming request is sent
  // without waiting for its reply, and the sweep ends at once.
  kraPKContent->Show(static_cast<float>(TableConfig::kraPlaceBattleDelay) / 1000, [this] {
    Ask(msg::CSKraPlaceStartBattle{.confirm = true});
    EndSweep();
  });
}

Routine SeaHangPage::BeginSweep() {
  Hide();
  // The wait is as long as the curtain's time, so the ships are rearranged only after it. LeaveSea
  // may run meanwhile, hence the test of the sea afterwards.
  LowerCurtainFor(0.4f);
  co_await Seconds(0.4f);
  if (sea) sea->BeginSweep();
}

void SeaHangPage::EndSweep() {
  if (sea) sea->EndSweep();
  Show();
}

// Returns the id to announce next time. Without a row for the tollgate or the chapter nothing is
// shown and the id comes back unchanged.
int SeaHangPage::ShowTitleArea(int passedTollgate) {
  const auto* tollgate = KraPlaceHangUpBlo::GetTableKraPlaceTollgateById(passedTollgate);
  if (!tollgate || !ShownChapter()) return passedTollgate;
  if (!numTip) numTip = Spawn<NumTip>(NumTip::Path, *numTipParent);
  if (numTip) numTip->Show(T("SeaHangHasPassed", ShownChapter()->chapterName, tollgate->tollgateName));
  return tollgate->nextTollgateId;
}

// A flash, and all is quiet for a moment.
Routine SeaHangPage::PlayEffect() {
  // The tween is set to its start and disabled, which holds the flash still for two seconds before
  // it plays to its end. The other audio channels are silenced for that time, with the UI channel
  // left out because the sound here plays on it. RevertAudioChannels must follow, or they would
  // stay silent.
  screenEffect.SetActive(true);
  screenEffectAlpha->ResetToBeginning();
  screenEffectAlpha->SetEnabled(false);
  Voyage().seaHangAudioHelper.MutexOtherAudioChannels({CHANNEL_TYPE_UI});
  UIAudioManager::Instance().PlayUIAudio("dixi");
  co_await RealSeconds(2);
  Voyage().seaHangAudioHelper.RevertAudioChannels();
  screenEffectAlpha->PlayForward();
  co_await screenEffectAlpha->Ended();
  screenEffect.SetActive(false);
}

void SeaHangPage::StartBattle() {
  EventManager::TriggerEvent(CommonEvent::ON_FIGHT_SPEED_SET, FightSpeedType::X2);
  // EnterSea reads this on the way back to choose its curtain.
  Voyage().sweepShowAnim = false;
  kraPKContent->Hide();
  GameMain::ToBattle(FightType::KRAHangUp);
}
