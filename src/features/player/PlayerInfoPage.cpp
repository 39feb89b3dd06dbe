/*
 * Shows the player's settings as switches, toggles and a slider, and carries changes back into the
 * stored settings. Opening fills the widgets through RefreshInfo, and the handlers then write most
 * changes at once. The costlier steps wait for DoClose: two flags remember whether to save, report
 * and announce. Sub pages for flag and code live inside this page, while the new name is asked for
 * on a page of its own.
 */
#include "features/player/PlayerInfoPage.h"

#include "features/player/Events.h"
#include "features/player/identity/PlayerInfoFlagSubPage.h"
#include "features/player/identity/PlayerInfoRedeemCodeSubPage.h"
#include "framework/audio/AudioTool.h"
#include "framework/config/GameConfig.h"
#include "startup/device/PictureSettings.h"
#include "startup/GameMain.h"
#include "tables/TableConfig.h"

using namespace playerSettings;

// Opened by tables only: the older look of PlayerInfoPageNew.
static PageClass<PlayerInfoPage> playerInfoPageEntry{"PlayerInfoPage"};

void PlayerInfoPage::OnCreate() {
  HearChoice(ResolutiontoggleGroupParent, qualities, this, &PlayerInfoPage::ResolutionSet);
  HearChoice(FPStoggleGroupParent, frameRates, this, &PlayerInfoPage::FPSSet);
}

void PlayerInfoPage::DoOpen() {
  // A sub page left open the last time would otherwise still be there.
  CloseSubPage();
  PlayerIdentityPage::DoOpen();
  const bool isReviewed = GameConfig::AuditTag == 1;
  RedeemCodeButton.SetActive(!isReviewed);
  if (!isReviewed) Log::Info("非提审模式");
  // Cleared after the base DoOpen, which has filled the widgets through RefreshInfo. A handler set
  // off by that filling thus does not count as a change by the player.
  m_needNotice = m_needNoticeResolution = false;
}

void PlayerInfoPage::RefreshInfo() {
  PlayerIdentityPage::RefreshInfo();
  PlayerFight = Me().playerFightPoint;
  const auto& settings = GameSettings();
  const auto& performance = settings.performanceSettingData;
  AudioSwitcher = AudioTool::Instance().IsBackgroundMusicOpen();
  AudioEffectSwitcher = AudioTool::Instance().IsAudioEffectOpen();
  eModeSwitcher = settings.powerSaveMode;
  teamAutoResponse = settings.autoFollow;
  OpenUnionInvite = settings.OpenUnionInvite;
  wifiSwitcher = PlaysVoice(Mark::DontPlayWithoutWifi);
  worldSwitcher = PlaysVoice(Mark::World);
  societyEffectSwitcher = PlaysVoice(Mark::Society);
  teamEffectSwitcher = PlaysVoice(Mark::Team);
  currentEffectSwitcher = PlaysVoice(Mark::Current);
  ShowChoice(ResolutiontoggleGroupParent, qualities, performance.generalQuality);
  ShowChoice(FPStoggleGroupParent, frameRates, performance.fpsLimit);
  // The range is set before the value, so that the value meets limits already in force: whole
  // steps from 1 to sceneViewLimitMax.
  maxPlayerSlider->SetWhole(true);
  maxPlayerSlider->SetMin(1);
  maxPlayerSlider->SetMax(static_cast<float>(TableConfig::sceneViewLimitMax));
  maxPlayerSlider = static_cast<float>(performance.maxPlayerNum);
  inspectorText = performance.maxPlayerNum;
}

// A level that needs a break shows a multiple of its upValue: 500 with a maxlevelMaxNum of 3 gives
// 1500. The product is taken in 64 bits.
int64_t PlayerInfoPage::ExperienceGoal(const PlayerData::LevelInfo& level, bool isTopLevel) const {
  const auto shown = isTopLevel ? PlayerData::GetLevelInfomation(Me().level - 1) : level;
  return shown.bNeedBreak ? int64_t{shown.upValue} * TableConfig::maxlevelMaxNum : level.upValue;
}

void PlayerInfoPage::DoClose(bool immediately) {
  PlayerIdentityPage::DoClose(immediately);
  if (m_needNotice) {
    // While the slider moves, only its label follows; the number is stored here. That has to come
    // before SaveToLocal and the event, or both would work with the old number.
    PerformanceSettings().maxPlayerNum = static_cast<int>(maxPlayerSlider->Value());
    GameSettingData::SaveToLocal();
    EventManager::TriggerEvent(CommonEvent::ON_MaxPlayerNumChanged);
    GameSettingData::ReportToServer();
    Log::Info("同步同屏玩家数量");
  }
  if (m_needNoticeResolution) {
    EventManager::TriggerEvent(CommonEvent::ON_GeneralQualityChanged);
    Log::Info("同步Shadow");
  }
}

void PlayerInfoPage::OpenSubPage(int type) {
  // Init both shows the flag page and fills its list; the code page only needs to be switched on.
  // Other types do nothing.
  if (type == 1) changeflag->Init();
  if (type == 2) redeemCode.SetActive(true);
  if (type == 3) OpenPage("ChangeNamePage");
}

void PlayerInfoPage::CloseSubPage() {
  changeflag.SetActive(false);
  redeemCode.SetActive(false);
}

void PlayerInfoPage::OnExitGameClick() { ExitGame(&GameMain::BackToLogin); }

void PlayerInfoPage::OnPlayerNumChanged(float count) {
  inspectorText = static_cast<int>(count);
  m_needNotice = true;
}

void PlayerInfoPage::ResolutionSet(GeneralQualitySetting quality) {
  PerformanceSettings().generalQuality = quality;
  // The quality itself is applied at once, and only its event waits for DoClose. The frame rate
  // below does not wait with either.
  m_needNoticeResolution = true;
  PictureSettings::ApplyResolutionSetting();
}

void PlayerInfoPage::FPSSet(FPSLimit limit) {
  PerformanceSettings().fpsLimit = limit;
  PictureSettings::ApplyFPSSetting();
  EventManager::TriggerEvent(CommonEvent::ON_FPSChanged);
}
