/*
 * The list and its cell take pressing, choosing and scrolling from the shared tab types, and add
 * only what a formation shows.
 */
#pragma once
#include "engine/text/Text.h"
#include "features/formations/trees/ILeftTabTree.h"

class FormationData;

// One of the player's own formations, A to E.
class FormationCell : public ILeftTab {
 public:
  void UpdateData(const FormationData& formation);

 private:
  Ui<Text> spriteName{this, "spriteName"}, heroCount{this, "heroCount"};
  Ui<Node> markSprite{this, "markSprite"}, lockItem{this, "lockItem"};
};

class FormationLeftTabTree : public LeftTabTreeOf<FormationCell> {
 public:
  void Refresh() override;
};
