#pragma once
#include "protocol/player_return.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"
#include "ui/texts/TimeLeftLabel.h"

// One of the daily features that give more experience: how often it is left for today, and the way there.
class ReturnModuleCell : public Component {
 public:
  void Show(std::string_view icon, const std::string& name, const std::string& timesLeft);
  Callback<void()> onGo;

 private:
  void Go() { onGo(); }

  Ui<TextureKit> icon{this, "icon"};
  Ui<Text> moduleName{this, "moduleName"}, moduleCount{this, "moduleCount"};
  Ui<Button> goBtn{this, "goBtn", &ReturnModuleCell::Go};
};

// Who comes back after a long time learns faster for a while.
class PlayerReturnExpPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void OnInfo(const msg::SCGetPlayerReturnExpBuffInfo& info);
  void OnModuleClick(int type);
  void OnPlayerReturnReward();
  void End();

  Cell<ReturnModuleCell> module{this, "module"};
  Ui<TimeLeftLabel> leftTimeLab{this, "leftTimeLab"};
  Ui<Text> extraExpPercent{this, "extraExpPercent"};
  Ui<Button> rewardBtn{this, "rewardBtn", &PlayerReturnExpPage::OnPlayerReturnReward};
};
