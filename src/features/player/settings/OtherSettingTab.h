#pragma once
#include "engine/widgets/Slider.h"
#include "features/player/settings/BaseSettingTabPage.h"
#include "features/player/settings/PlayerSettings.h"
#include "ui/selectors/UGUISwitcher.h"

// How others reach the player, and how many of them are seen. The server is told of this when the tab closes.
class OtherSettingTab : public BaseSettingTabPage {
 public:
  int SettingId() const override { return Other; }
  void OpenTab(int prevId) override;
  void CloseTab(int toId) override;

 private:
  void SetEMode(bool isOn) { playerSettings::Keep(GameSettings().powerSaveMode, isOn); }
  void SetAutoTeamResponseCall(bool isOn);
  void SetOpenUnionInvite(bool isOn) { playerSettings::Keep(GameSettings().OpenUnionInvite, isOn); }
  void SetDiscussSetting(bool isOn) { playerSettings::Keep(GameSettings().receiveDiscussRequest, isOn); }
  void OnPlayerNumChanged(float count) { inspectorText = static_cast<int>(count); }

  Ui<UGUISwitcher> eModeSwitcher{this, "eModeSwitcher", &OtherSettingTab::SetEMode};
  Ui<UGUISwitcher> teamAutoResponse{this, "teamAutoResponse", &OtherSettingTab::SetAutoTeamResponseCall};
  Ui<UGUISwitcher> OpenUnionInvite{this, "OpenUnionInvite", &OtherSettingTab::SetOpenUnionInvite};
  Ui<UGUISwitcher> discussSetting{this, "discussSetting", &OtherSettingTab::SetDiscussSetting};
  Ui<Slider> maxPlayerSlider{this, "maxPlayerSlider", &OtherSettingTab::OnPlayerNumChanged};
  Ui<Text> inspectorText{this, "inspectorText"};
};
