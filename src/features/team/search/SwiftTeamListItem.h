/*
 * Binds the parts of a team's row; SetTeamInfo fills them, and the button applies to the team
 * shown last.
 */
#pragma once
#include "engine/widgets/Button.h"
#include "features/team/search/SwiftTeamHead.h"

// A team that looks for company.
class SwiftTeamListItem : public Component {
 public:
  void SetTeamInfo(const msg::Ref<msg::Team>& team);

 private:
  void OnBtnApplyTeamClick();

  Ui<Text> txtNums{this, "txtNums"};
  Ui<SwiftTeamHead> leader{this, "leader"};
  // The leader stands apart, so the row counts up to five.
  UiList<SwiftTeamHead> members{this, "members", 4};
  Ui<Button> applyBtn{this, "applyBtn", &SwiftTeamListItem::OnBtnApplyTeamClick};
  Ui<Node> applyTxt{this, "applyTxt"};  // the player has applied
  // Null until SetTeamInfo has run, which the click checks.
  msg::Ref<msg::Team> teamInfo;
};
extern template ClassInfo& ClassInfo::Of<SwiftTeamListItem>();
