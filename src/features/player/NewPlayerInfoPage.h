/*
 * Turns presses on a player page into dialogs, other pages and events. Five of the buttons go
 * through OpenSubPage with a SubPage value, so one method decides how a dialog is opened. The
 * labels for name and level, the flag pictures and the break button belong to PlayerIdentityPage,
 * which also hears the server's replies to them.
 */
#pragma once
#include "features/player/Events.h"
#include "features/player/PlayerIdentityPage.h"

class PlayerInfoFlagSubPage;
class PlayerInfoRedeemCodeSubPage;
class PlayerInfoSettingSubPage;
class PlayerInfoSwitchLangSubPage;

// The player's own page, behind the portrait of the town. Its dialogs are made when they are first asked for.
class NewPlayerInfoPage : public PlayerIdentityPage {
 public:
  // OpenSubPage takes a plain int, so the numbers matter: 1 to 3 ask for the same things in
  // PlayerInfoPage::OpenSubPage. Settings follows as 4, and Language leaves out 5.
  enum SubPage { Flag = 1, RedeemCode, ChangeName, Settings, Language = 6 };

  // The base DoOpen has to run as part of this, since it subscribes to the replies and calls
  // RefreshInfo.
  void DoOpen() override;
  void DoClose(bool immediately) override;
  void OpenSubPage(int type);
  void CloseAllSubPage();

 private:
  template <class T>
  T* Make(Handle<T>& subPage, const std::string& name);

  void OnChangeFlagClcik() { OpenSubPage(Flag); }
  void OnRedeemCodeClick() { OpenSubPage(RedeemCode); }
  void OnChangeNameClick() { OpenSubPage(ChangeName); }
  void OnSettingButtonClick() { OpenSubPage(Settings); }
  void OnLanguageClick() { OpenSubPage(Language); }
  void OnClickTitlePage() { OpenPage("TitlePage"); }
  void OnClickDecorateFramePage();
  void OnClickNotice();
  void OnClickFightHistory() { EventManager::TriggerEvent(CommonEvent::ON_WildPvpInfo_Click); }
  void OnClickService();
  void OnClickGoToSafeArea() { OpenPage("CauseOfDeathPage"); }
  void OnExitGameClick();

  // ChangeName is the one SubPage value that has no handle here.
  Handle<PlayerInfoFlagSubPage> changeFlag;
  Handle<PlayerInfoRedeemCodeSubPage> redeemCode;
  Handle<PlayerInfoSettingSubPage> settingPage;
  Handle<PlayerInfoSwitchLangSubPage> switchLang;

  Ui<Node> auditHide{this, "auditHide"};  // what a store's reviewers shall not see
  Ui<Button> flagBtn{this, "flagBtn", &NewPlayerInfoPage::OnChangeFlagClcik};
  Ui<Button> nameBtn{this, "nameBtn", &NewPlayerInfoPage::OnChangeNameClick};
  Ui<Button> redeemCodeBtn{this, "redeemCodeBtn", &NewPlayerInfoPage::OnRedeemCodeClick};
  Ui<Button> settingBtn{this, "settingBtn", &NewPlayerInfoPage::OnSettingButtonClick};
  Ui<Button> languageBtn{this, "languageBtn", &NewPlayerInfoPage::OnLanguageClick};
  Ui<Button> titleBtn{this, "titleBtn", &NewPlayerInfoPage::OnClickTitlePage};
  Ui<Button> frameBtn{this, "frameBtn", &NewPlayerInfoPage::OnClickDecorateFramePage};
  Ui<Button> noticeBtn{this, "noticeBtn", &NewPlayerInfoPage::OnClickNotice};
  Ui<Button> fightHistoryBtn{this, "fightHistoryBtn", &NewPlayerInfoPage::OnClickFightHistory};
  Ui<Button> serviceBtn{this, "serviceBtn", &NewPlayerInfoPage::OnClickService};
  Ui<Button> reportBtn{this, "reportBtn", &NewPlayerInfoPage::OnClickGoToSafeArea};
  Ui<Button> exitBtn{this, "exitBtn", &NewPlayerInfoPage::OnExitGameClick};
};
