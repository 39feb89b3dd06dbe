#pragma once
#include "engine/text/Text.h"
#include "protocol/team.h"
#include "ui/icons/CommonIcon.h"

// A member in a list of teams, or a free place.
class SwiftTeamHead : public Component {
 public:
  void SetData(const msg::Ref<msg::TeamMember>& member);  // none: a free place

 private:
  Maybe<Text> txtLevel{this, "txtLevel"}, txtName{this, "txtName"};
  Ui<CommonIcon> heroIcon{this, "heroIcon"};
  Maybe<Node> filled{this, "filled"}, empty{this, "empty"};
};
extern template ClassInfo& ClassInfo::Of<SwiftTeamHead>();
