/*
 * Declares one entry of the skill list, with picture, name and description, refilled from a table
 * row by Refresh.
 */
#pragma once
#include "engine/text/Text.h"
#include "ui/pictures/TextureKit.h"

struct TableBossSkillInfo;

// What a boss can do.
class ExploreBossSkillItem : public Component {
 public:
  void Refresh(const TableBossSkillInfo& row);

 private:
  Ui<TextureKit> skillIcon{this, "skillIcon"};
  Ui<Text> skillName{this, "skillName"}, skillDesc{this, "skillDesc"};
};
