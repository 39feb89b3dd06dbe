/*
 * Declares a pop-up that shows another player's formations, one at a time, from a single reply
 * kept by the page.
 */
#pragma once
#include "engine/widgets/Choices.h"
#include "features/union_fight/pages/formation/UFFormationCells.h"
#include "protocol/union_sea_fight.h"
#include "ui/pages/QXPage.h"

struct UFOtherFormationArgs {
  // 0 asks the server for nothing and leaves the page empty.
  int64_t PlayerId = 0;
};

// Both formations of another member, to be looked at.
class UFOtherFormationPage : public QXPage {
 public:
  using Parameter = UFOtherFormationArgs;
  static Parameter Sample();
  void DoOpen() override;

 private:
  void GetOtherFormationReplay(const msg::SCUSFGetOtherFormation& reply);
  void OnClickFormationID(int index);

  Choices<Toggle> teams{this, "teams", 2, &UFOtherFormationPage::OnClickFormationID};
  Cell<UFFOtherHeroItem> heroItem{this, "heroItem"};
  Ui<Node> ship{this, "ship"}, emptyText{this, "emptyText"};
  Ui<TextureKit> currentShipIcon{this, "currentShipIcon"};
  Ui<Text> currentShipName{this, "currentShipName"};
  Ui<UFShipSkillInfo> skillItem{this, "skillItem"};
  // Indexed like teams and empty until the reply comes; a missing entry is shown as an empty
  // formation.
  std::vector<msg::Ref<msg::USFPlayerFormationInfo>> playerInfo;
};
