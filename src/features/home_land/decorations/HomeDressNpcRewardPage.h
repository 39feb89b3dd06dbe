#pragma once
#include "engine/widgets/Button.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"

// What somebody who lives with a decoration has for the player, or when they will. Opened with the NPC's id as a text.
class HomeDressNpcRewardPage : public QXPage {
 public:
  static std::string Sample() { return "160401"; }
  void DoOpen() override;

 private:
  void OnClickGet();

  Ui<Text> tips{this, "tips"};
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Node> rewardContent{this, "rewardContent"}, noRewardContent{this, "noRewardContent"};
  Ui<Button> getBtn{this, "getBtn", &HomeDressNpcRewardPage::OnClickGet};

  int npcId = 0;
};
