#pragma once
#include "protocol/bounty_and_prison.h"
#include "protocol/player.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

// A prisoner, and what the player can do for them.
class DetaineesCell : public Component {
 public:
  void SetData(const msg::PrisonHuman& human);

 private:
  void OnClickGuarantee();
  void OnClickRescue();

  Ui<TextureKit> m_playerIcon{this, "m_playerIcon"};
  Ui<Text> m_friendInfo{this, "m_friendInfo"}, m_killNum{this, "m_killNum"};
  Ui<Node> friendMark{this, "friend"}, unionMark{this, "union"}, playerMark{this, "player"};
  Ui<Button> m_guarantee{this, "m_guarantee", &DetaineesCell::OnClickGuarantee};
  Ui<Button> m_rescue{this, "m_rescue", &DetaineesCell::OnClickRescue};
  Ui<Node> m_rescueFail{this, "m_rescueFail"};
  msg::PrisonHuman prisoner;
};

// Who else sits in this prison: friends first, and then those of the player's union.
class DetaineesList : public QXPage {
 public:
  void DoOpen() override;

 private:
  static void Query();
  void SetInPrisonHumans(const msg::SCQueryPrisonHumans& reply);

  Cell<DetaineesCell> m_item{this, "m_item"};
  Ui<Node> nobodyInPrison{this, "nobodyInPrison"};
};
