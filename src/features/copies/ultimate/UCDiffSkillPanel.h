/*
 * Declares the skill slots and the panel around them; a slot knows its own skill but not the
 * panel, and reports a press through its callback.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "framework/effects/CommonEffect.h"
#include "framework/effects/EffectInPlace.h"
#include "ui/pictures/TextureKit.h"

struct TableUltimateBossSkill;

class UCDiffSkillItem : public Component {
 public:
  // Has to be set before a filled slot is pressed; the panel does so in OnCreate.
  Callback<void(const TableUltimateBossSkill&)> clicked;
  void Init(const TableUltimateBossSkill* tableSkill);  // none: the slot is empty
  void SetState();                                      // it shines

 private:
  void Click();

  Ui<Button> skillBtn{this, "skillBtn", &UCDiffSkillItem::Click};
  Ui<TextureKit> IconTex{this, "IconTex"};
  Ui<Text> NameTxt{this, "NameTxt"};
  Ui<Node> maskObj{this, "maskObj"};
  // Null marks an empty slot; the row is not owned.
  const TableUltimateBossSkill* TableData = nullptr;
  EffectInPlace<CommonEffect> shine;
};
extern template ClassInfo& ClassInfo::Of<UCDiffSkillItem>();

// What the boss can do in the chosen difficulty. A press tells more of a skill.
class UCDiffSkillPanel : public Component {
 public:
  void Init();  // of the chosen chapter
  void SetDiffLevel(int diff);

  void OnCreate() override;

 private:
  // The place counts from 0, while the level of SetDiffLevel counts from 1.
  void ShowSkills(int place);
  void ShowInfo(const TableUltimateBossSkill& skill);
  void HideInfo() { detailPanel.SetActive(false); }

  UiList<UCDiffSkillItem> SkillItems{this, "SkillItems", 4};
  // The detail box is itself a button, so a press on it closes it.
  Ui<Button> detailPanel{this, "detailPanel", &UCDiffSkillPanel::HideInfo};
  Ui<TextureKit> detailIcon{this, "detailIcon"};
  Ui<Text> detailName{this, "detailName"}, detailDesc{this, "detailDesc"};
};
extern template ClassInfo& ClassInfo::Of<UCDiffSkillPanel>();
