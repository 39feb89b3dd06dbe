#pragma once
#include "features/heroes/info/HeroPropertyRow.h"

class HeroData;
struct TableHeroAssist;

// One bonus that a hero gives as an assistant: what it needs and what it adds.
class SubMemberAttribute : public Component {
 public:
  void SetSubMemberAttribute(const TableHeroAssist& assistData, const HeroData& hero);
  void ShowBonus(const TableHeroAssist& assistData, const HeroData& hero);  // also of one that is not open yet

 private:
  Ui<Node> unOpen{this, "unOpen"}, open{this, "open"};
  Ui<Node> lockState_on{this, "lockState_on"}, lockState_off{this, "lockState_off"};
  Ui<Text> lockCondition{this, "lockCondition"};
  Cell<HeroPropertyRow> attriItem{this, "attriItem"};
};

// The three of them.
class SubMemberTab : public Component {
 public:
  void SetSubMemberTabData(const HeroData& hero);

 private:
  UiList<SubMemberAttribute> attrCell{this, "attrCell", 3};
};
