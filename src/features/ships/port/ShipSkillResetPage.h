#pragma once
#include "data/ships/ShipData.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/ships/port/ShipSkillText.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/tweens/UGUITweens.h"

class ShipTabSkill;

// Beside the skills of a ship: the one in a slot, and what was drawn for its place. The player keeps one of them.
class ShipSkillResetPage : public Component {
 public:
  void SetBottomIcon(const ShipSkillAttributes& attributes, int quality);                         // what was drawn
  void SetTopIcon(const ShipData& ship, int skillIndex, const Node& slot, ShipTabSkill& skills);  // in place of what
  void SCReplaceShipSkill();  // the server has changed it
  void Close();
  bool IsOpen = false;

 private:
  enum Choice { None, Current, Candidate };

  void ChooseTop() { OnClickItem(Current); }
  void ChooseBottom() { OnClickItem(Candidate); }
  void OnClickItem(Choice choice);
  void OnClickSave();
  Routine DelayShowEffect(bool wasOpen);
  Routine PlaySaved();

  struct Side {
    Ui<TextureKit>& icon;
    Ui<GroupSpriteKit>&frame, &background;
    Ui<Text>& text;
  };
  static void Show(const Side& side, const ShipSkillAttributes& attributes, int quality);

  Ui<TextureKit> topIcon{this, "topIcon"}, bottomIcon{this, "bottomIcon"};
  Ui<GroupSpriteKit> topFrame{this, "topFrame"}, bottomFrame{this, "bottomFrame"};
  Ui<GroupSpriteKit> topBk{this, "topBk"}, bottomBk{this, "bottomBk"};
  Ui<Text> topDesc{this, "topDesc"}, bottomDesc{this, "bottomDesc"};
  Ui<Node> select_top{this, "select_top"}, select_bottom{this, "select_bottom"};
  Ui<Node> arrowRight{this, "arrowRight"};  // points at the slot
  Ui<Node> arrowTop{this, "arrowTop"}, arrowBottom{this, "arrowBottom"};
  Ui<Button> topBtn{this, "topBtn", &ShipSkillResetPage::ChooseTop};
  Ui<Button> bottomBtn{this, "bottomBtn", &ShipSkillResetPage::ChooseBottom};
  Ui<Button> saveBtn{this, "saveBtn", &ShipSkillResetPage::OnClickSave};
  Ui<UGUITweenPosition> tween{this, "tween"};
  Choice selectSkill = None;
  Handle<ShipTabSkill> shipTabSkill;
};
extern template ClassInfo& ClassInfo::Of<ShipSkillResetPage>();
