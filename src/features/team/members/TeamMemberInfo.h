#pragma once
#include "engine/text/Text.h"
#include "protocol/team.h"
#include "ui/icons/CommonIcon.h"

// The card of a member, with the hero that they bring.
class TeamMemberInfo : public Component {
 public:
  void SetData(const msg::TeamMember& member);

 private:
  Ui<Text> memberName{this, "memberName"}, memberLv{this, "memberLv"}, fightValue{this, "fightValue"};
  Ui<CommonIcon> memberHero{this, "memberHero"};
};
extern template ClassInfo& ClassInfo::Of<TeamMemberInfo>();
