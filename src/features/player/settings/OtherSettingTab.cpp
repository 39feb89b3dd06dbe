#include "features/player/settings/OtherSettingTab.h"

#include "features/player/Events.h"
#include "tables/TableConfig.h"

static Class<OtherSettingTab> otherSettingTabEntry{"OtherSettingTab"};

void OtherSettingTab::OpenTab(int) {
  node.SetActive(true);
  const auto& settings = GameSettings();
  teamAutoResponse = settings.autoFollow;
  eModeSwitcher = settings.powerSaveMode;
  OpenUnionInvite = settings.OpenUnionInvite;
  discussSetting = settings.receiveDiscussRequest;
  maxPlayerSlider->SetWhole(true);
  maxPlayerSlider->SetMin(1);
  maxPlayerSlider->SetMax(static_cast<float>(TableConfig::sceneViewLimitMax));
  maxPlayerSlider = static_cast<float>(settings.performanceSettingData.maxPlayerNum);
  OnPlayerNumChanged(maxPlayerSlider->Value());
}

void OtherSettingTab::CloseTab(int) {
  PerformanceSettings().maxPlayerNum = static_cast<int>(maxPlayerSlider->Value());
  GameSettingData::SaveToLocal();
  EventManager::TriggerEvent(CommonEvent::ON_MaxPlayerNumChanged);
  GameSettingData::ReportToServer();
  Log::Info("同步同屏玩家数量");
  node.SetActive(false);
}

void OtherSettingTab::SetAutoTeamResponseCall(bool isOn) {
  if (playerSettings::Keep(GameSettings().autoFollow, isOn)) {
    EventManager::TriggerEvent(CommonEvent::ON_AutoResponseTeamCallChanged);
  }
}
