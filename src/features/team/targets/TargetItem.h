#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/team/TeamData.h"

class TargetItem;

// The targets of one group, below its head.
class TargetSubTab : public Component {
 public:
  void SetData(const TargetTabData::List& targets);
  void SelectSubTab();  // the one that the player looks for, else the first
  void UnSelect();

 private:
  void OnSelected(TargetItem& pressed);
  Cell<TargetItem> sourceObj{this, "sourceObj"};
};
extern template ClassInfo& ClassInfo::Of<TargetSubTab>();

// What a team can be for. One that heads a group unfolds it; any other one is chosen, and raises ON_TARGET_SELECT.
class TargetItem : public Component {
 public:
  Callback<void(TargetItem&)> pressed;

  void SetData(TeamData::Target target);
  void Choose(bool select, bool isToggleSub);  // a toggled group that is open closes
  const TeamData::Target& Target() const { return targetData; }

 private:
  void OnPress() { pressed(*this); }
  bool HasGroup() const { return subTab && !targetData->subTarget.empty(); }
  void ShowGroup(bool visible);

  Ui<Button> head{this, "head", &TargetItem::OnPress};
  Ui<Text> txtName{this, "txtName"};
  Ui<Node> selected{this, "selected"};
  Maybe<Node> unfold{this, "unfold"};
  Maybe<TargetSubTab> subTab{this, "subTab"};
  TeamData::Target targetData;
  bool isGroupShown = false;
};
extern template ClassInfo& ClassInfo::Of<TargetItem>();
