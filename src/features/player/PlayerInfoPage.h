/*
 * Declares a player page whose widgets are tied to small handlers, most of them one call into
 * playerSettings. The data goes two ways: RefreshInfo puts stored values into the widgets, and the
 * handlers put the player's choices back. What cannot be finished in a handler is noted in two
 * flags that DoClose reads, so a page that is not closed through DoClose does not save or report
 * them.
 */
#pragma once
#include "engine/widgets/Slider.h"
#include "features/player/PlayerIdentityPage.h"
#include "features/player/settings/PlayerSettings.h"
#include "ui/selectors/UGUISwitcher.h"

class PlayerInfoFlagSubPage;
class PlayerInfoRedeemCodeSubPage;

// The older page about the player, with the settings on it.
class PlayerInfoPage : public PlayerIdentityPage {
 public:
  void DoOpen() override;
  void RefreshInfo() override;
  // Finishes what the handlers put off, according to the two flags at the end of the class.
  void DoClose(bool immediately) override;
  // Type 1 is the flag, 2 the redeem code and 3 the new name.
  void OpenSubPage(int type);
  void CloseSubPage();

 protected:
  // Replaces the base goal in ExpNum, which the base's UpdatePlayerLevelAspect writes.
  int64_t ExperienceGoal(const PlayerData::LevelInfo& level, bool isTopLevel) const override;

 private:
  using Mark = AutoVoiceCheckBoxEnum;
  void OnCreate() override;
  void OnChangeFlagClcik() { OpenSubPage(1); }
  void OnRedeemCodeClick() { OpenSubPage(2); }
  void OnChangeNameClick() { OpenSubPage(3); }
  void OnExitGameClick();

  void AudioToggleSet(bool isOn) { playerSettings::SetMusic(isOn); }
  void AudioEffectToggleSet(bool isOn) { playerSettings::SetSoundEffects(isOn); }
  void SetEMode(bool isOn) { playerSettings::Keep(GameSettings().powerSaveMode, isOn); }
  // The five voice handlers differ only in their Mark. RefreshInfo reads the same marks through
  // PlaysVoice, so a new one needs a line in both places.
  void SetWifiAutoVoice(bool isOn) { playerSettings::SetAutoVoice(Mark::DontPlayWithoutWifi, isOn); }
  void SetWorldAutoVoice(bool isOn) { playerSettings::SetAutoVoice(Mark::World, isOn); }
  void SetSocietyAutoVoice(bool isOn) { playerSettings::SetAutoVoice(Mark::Society, isOn); }
  void SetTeamAutoVoice(bool isOn) { playerSettings::SetAutoVoice(Mark::Team, isOn); }
  void SetCurrentVoice(bool isOn) { playerSettings::SetAutoVoice(Mark::Current, isOn); }
  // With |= the flag stays set once any change has raised it, even if a later Keep returns false.
  // DoClose then saves and reports the settings.
  void SetAutoTeamResponseCall(bool isOn) { m_needNotice |= playerSettings::Keep(GameSettings().autoFollow, isOn); }
  void SetOpenUnionInvite(bool isOn) { m_needNotice |= playerSettings::Keep(GameSettings().OpenUnionInvite, isOn); }
  void OnPlayerNumChanged(float count);
  void ResolutionSet(GeneralQualitySetting quality);
  void FPSSet(FPSLimit limit);

  // Both sub pages are widgets of this page and are shown or hidden, not made on demand as in
  // NewPlayerInfoPage.
  Ui<PlayerInfoFlagSubPage> changeflag{this, "changeflag"};
  Ui<PlayerInfoRedeemCodeSubPage> redeemCode{this, "redeemCode"};
  Ui<Text> PlayerFight{this, "PlayerFight"}, inspectorText{this, "inspectorText"};
  Ui<Button> flagBtn{this, "flagBtn", &PlayerInfoPage::OnChangeFlagClcik};
  Ui<Button> nameBtn{this, "nameBtn", &PlayerInfoPage::OnChangeNameClick};
  Ui<Button> RedeemCodeButton{this, "RedeemCodeButton", &PlayerInfoPage::OnRedeemCodeClick};
  Ui<Button> exitBtn{this, "exitBtn", &PlayerInfoPage::OnExitGameClick};

  Ui<UGUISwitcher> AudioSwitcher{this, "AudioSwitcher", &PlayerInfoPage::AudioToggleSet};
  Ui<UGUISwitcher> AudioEffectSwitcher{this, "AudioEffectSwitcher", &PlayerInfoPage::AudioEffectToggleSet};
  Ui<UGUISwitcher> eModeSwitcher{this, "eModeSwitcher", &PlayerInfoPage::SetEMode};
  Ui<UGUISwitcher> teamAutoResponse{this, "teamAutoResponse", &PlayerInfoPage::SetAutoTeamResponseCall};
  Ui<UGUISwitcher> OpenUnionInvite{this, "OpenUnionInvite", &PlayerInfoPage::SetOpenUnionInvite};
  Ui<Toggle> wifiSwitcher{this, "wifiSwitcher", &PlayerInfoPage::SetWifiAutoVoice};
  Ui<Toggle> worldSwitcher{this, "worldSwitcher", &PlayerInfoPage::SetWorldAutoVoice};
  Ui<Toggle> societyEffectSwitcher{this, "societyEffectSwitcher", &PlayerInfoPage::SetSocietyAutoVoice};
  Ui<Toggle> teamEffectSwitcher{this, "teamEffectSwitcher", &PlayerInfoPage::SetTeamAutoVoice};
  Ui<Toggle> currentEffectSwitcher{this, "currentEffectSwitcher", &PlayerInfoPage::SetCurrentVoice};
  // OnCreate and RefreshInfo pair these lists with the tables qualities and frameRates, so a list
  // and its table have to change together.
  UiList<Toggle> ResolutiontoggleGroupParent{this, "ResolutiontoggleGroupParent", 3};
  UiList<Toggle> FPStoggleGroupParent{this, "FPStoggleGroupParent", 4};
  Ui<Slider> maxPlayerSlider{this, "maxPlayerSlider", &PlayerInfoPage::OnPlayerNumChanged};
  // The first is raised by the slider, autoFollow and OpenUnionInvite, the second by
  // ResolutionSet. DoOpen clears both.
  bool m_needNotice = false, m_needNoticeResolution = false;
};
