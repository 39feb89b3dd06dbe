/*
 * Declares the page of prosperity effects and the item it repeats for each, with the page choosing
 * the rows and the item judging whether its own is reached.
 */
#pragma once
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

struct TableHomeProsperity;

// What a home gains as it prospers.
class HomeSkillItem : public Component {
 public:
  void SetSkillItem(const TableHomeProsperity& effect);

 private:
  Ui<TextureKit> skillIcon{this, "skillIcon"};
  Ui<Text> skillNameText{this, "skillNameText"}, skillDesText{this, "skillDesText"}, ProsText{this, "ProsText"};
};

class HomeSkillPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  Cell<HomeSkillItem> skillCell{this, "skillCell"};
};
