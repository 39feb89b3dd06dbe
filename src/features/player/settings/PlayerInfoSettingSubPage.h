#pragma once
#include "engine/widgets/Choices.h"
#include "features/player/settings/BaseSettingTabPage.h"

// The settings. Their tabs are made when they are first shown; whichever is open closes with the settings.
class PlayerInfoSettingSubPage : public Component {
 public:
  void Init(int defaultId);
  void ShowPlayerInfoSettingTab(int id);
  void Hide() { node.SetActive(false); }

 private:
  void OnEnable() override { ShowPlayerInfoSettingTab(m_currentId); }
  void OnDisable() override { CloseCurrent(-1); }
  void CloseCurrent(int toId);

  Setting<std::string> otherTab{this, "otherTab", "Other_Tab"};
  Choices<Toggle> tabs{this, "tabs", 3, &PlayerInfoSettingSubPage::ShowPlayerInfoSettingTab, 1};
  Ui<Node> content{this, "content"};
  Ui<Button> closeBtn{this, "closeBtn", &PlayerInfoSettingSubPage::Hide};
  std::map<int, Handle<BaseSettingTabPage>> m_settingTabIdMap;
  int m_currentId = BaseSettingTabPage::Picture;
};
