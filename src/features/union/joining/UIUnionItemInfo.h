/*
 * Declares a row of the union list. The page reads the row's id and applied state to find it and
 * to gather ids for applying to several at once, and reports the outcome through OnApplyEnd.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/union.h"

class UIUnionListPage;

// One union of the list. Who has none may apply to it, a member looks at its people.
class UIUnionItemInfo : public Component {
 public:
  void SetItem(const msg::UnionBaseInfo& item, UIUnionListPage& page);
  void OnApplyEnd(bool isApply);
  int64_t UnionId() const { return unionId; }
  bool IsApplyed() const { return isApplyed; }

 private:
  void OnApply();
  void OnCancleApply();
  void OnMemberList();
  Routine Stamp(bool isApply);

  Ui<Text> unionName{this, "unionName"}, presidentName{this, "presidentName"}, unionSceneType{this, "unionSceneType"};
  Ui<Text> unionLev{this, "unionLev"}, currNum{this, "currNum"}, maxNum{this, "maxNum"},
      unionNotice{this, "unionNotice"};
  Ui<Button> applyBtn{this, "applyBtn", &UIUnionItemInfo::OnApply};
  Ui<Button> cancleBtn{this, "cancleBtn", &UIUnionItemInfo::OnCancleApply};
  Ui<Button> memberListBtn{this, "memberListBtn", &UIUnionItemInfo::OnMemberList};
  Ui<Node> applydAni{this, "applydAni"}, cancleAni{this, "cancleAni"};

  int64_t unionId = 0;
  // Set from the record in SetItem and afterwards by OnApplyEnd, so it follows the server's
  // replies and not the click.
  bool isApplyed = false;
  Handle<UIUnionListPage> page;
  // Holds the running Stamp, so that a new one or a refill can stop it.
  Running stamping;
};
