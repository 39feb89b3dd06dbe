/*
 * Declares the boss panel and the row it repeats for skills. The owner supplies a boss id through
 * SetData, while closing starts from the panel's own button.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/pictures/TextureKit.h"

class BossInfoSkillItem : public Component {
 public:
  void SetData(int skillIndex);

 private:
  Ui<TextureKit> skillIcon{this, "skillIcon"};
  Ui<Text> skillNameLabel{this, "skillNameLabel"}, skillDescLabel{this, "skillDescLabel"};
};

// Describes a boss and its skills, while the battle waits.
class BossDetailInfoPanel : public Component {
 public:
  void SetData(int bossId);

 private:
  void Close();

  Ui<TextureKit> bossHeadIcon{this, "bossHeadIcon"};
  Ui<Text> bossNameLabel{this, "bossNameLabel"}, bossTitleLabel{this, "bossTitleLabel"};
  Ui<Text> bossDescLabel{this, "bossDescLabel"};
  // Filled from the boss's list of skill indices, each handed to BossInfoSkillItem::SetData.
  Cell<BossInfoSkillItem> bossSkillItem{this, "bossSkillItem"};
  Ui<Button> closeBtn{this, "closeBtn", &BossDetailInfoPanel::Close};
};
