/*
 * Declares the panel that opens beside a skill's icon. The skill, the star level and the icon come
 * in one call, and the placing is left to the base class.
 */
#pragma once
#include "engine/text/Text.h"
#include "features/auto_chess/pages/explain/IconDetailPanel.h"
#include "ui/pictures/TextureKit.h"

struct TableSkill;

// What a piece's skill does, and how many stars it takes.
class HeroSkillDetailPanel : public IconDetailPanel {
 public:
  void Show(const TableSkill& skill, int starLevel, const Rect& icon);

 private:
  Ui<TextureKit> skillIconTextureKit2{this, "skillIconTextureKit2"};
  Ui<Text> skillNameText{this, "skillNameText"}, skillDescriptionText{this, "skillDescriptionText"};
  Ui<Text> skillConsumeText{this, "skillConsumeText"};
  UiList<Node> stars{this, "stars", 3};
};
