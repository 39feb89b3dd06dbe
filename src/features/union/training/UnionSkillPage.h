/*
 * Declares the page of skills, the cell for one of them and the parameters that the page opens
 * with. A cell keeps a copy of its skill and passes it to the page's callback when clicked, and
 * the page passes it on to the detail panel.
 */
#pragma once
#include "base/OrderedMap.h"
#include "features/union/training/UnionSkillDetailPanel.h"
#include "protocol/union_buildings.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

struct SkillParams {
  UnionSkillType skillType = UnionSkillType::Train;
  OrderedMap<int, msg::Ref<msg::UnionTrainRoomSkill>> skills = {};
};

class UnionSkillInfoCell : public Component {
 public:
  // Gives the cell its skill and callback; until then a click has nothing to call.
  void SetUnionSkill(const UnionSkillInfo& info, Callback<void(const UnionSkillInfo&)> clickFuncSkill);
  void Refresh(int level);
  // Refers to the cell's own copy, so it follows what Refresh writes.
  const UnionSkillInfo& Skill() const { return skill; }
  void SetSelected(bool isSelected) { select.SetActive(isSelected); }

 private:
  void ClickSkill() { ClickFuncSkill(skill); }

  Ui<Button> card{this, "card", &UnionSkillInfoCell::ClickSkill};
  Ui<TextureKit> skillIcon{this, "skillIcon"};
  Ui<Text> nameText{this, "nameText"}, levelText{this, "levelText"};
  Ui<Node> select{this, "select"};
  UnionSkillInfo skill;
  Callback<void(const UnionSkillInfo&)> ClickFuncSkill;
};

// The skills that members train with what they have earned for the union.
class UnionSkillPage : public QXPage {
 public:
  using Parameter = SkillParams;
  static Parameter Sample();
  void DoOpen() override;
  // Coins may have changed while another page lay on top.
  void DoReturn() override { RefreshUnionCoin(); }
  void OnDisable() override;

 private:
  void ClickSkill(const UnionSkillInfo& skill);
  void RefreshUnionCoin();
  void ReceiveUnionTrainRoomSkill(const msg::SCUpgradeUnionTrainRoomSkill& reply);
  Routine Celebrate();

  Ui<GroupSpriteKit> icon{this, "icon"};
  Ui<Text> coinName{this, "coinName"}, coinNum{this, "coinNum"};
  Cell<UnionSkillInfoCell> skillItem{this, "skillItem"};
  Ui<UnionSkillDetailPanel> detailPanel{this, "detailPanel"};
  // DoOpen replaces this with the type from the parameters before anything reads it;
  // RefreshUnionCoin depends on it to choose the purse.
  UnionSkillType _skillType = UnionSkillType::Science;
};
