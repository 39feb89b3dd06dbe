/*
 * Declares the cell that the skill tab fills and listens to. After each fill the tab reads the
 * public flags to decide whether the slot can be chosen and which button belongs to it.
 */
#pragma once
#include "data/ships/ShipData.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"

// One of a ship's three places for a skill.
class ShipTabSkillItem : public Component {
 public:
  void SetItem(const msg::ShipSkillInfo& skill, const ShipData& ship);
  void SetLockContent(int index, const ShipData& ship);
  void SetEmptyState(bool isEmpty);  // there is no such place
  void SetSelectState(bool isSelect) { selectFrame.SetActive(isSelect); }
  void ShowEffect();  // what is new in it

  // Written only by SetItem; a cell filled directly as locked or empty keeps its former number.
  int Index = 0;
  bool isOpen = false, IsHaveSkill = false;
  Callback<void(ShipTabSkillItem&)> onClick;  // of an open one

 private:
  // Clicks on a locked or missing place end here and never reach the owner.
  void OnItemClick() {
    if (isOpen) onClick(*this);
  }

  Ui<Node> emptyState{this, "emptyState"}, normalState{this, "normalState"};
  Ui<Node> skillContent{this, "skillContent"}, lockContent{this, "lockContent"}, unGetContent{this, "unGetContent"};
  Ui<Node> selectFrame{this, "selectFrame"};
  Ui<TextureKit> skillIcon{this, "skillIcon"};
  Ui<GroupSpriteKit> frame{this, "frame"};
  Ui<Text> skillDesc{this, "skillDesc"}, lockDesc{this, "lockDesc"};
  Ui<Button> button{this, "button", &ShipTabSkillItem::OnItemClick};
  int quality = 0;
};
extern template ClassInfo& ClassInfo::Of<ShipTabSkillItem>();
