/*
 * Declares the row shared by the list of applicants and the list of robots; SetData comes first,
 * and both buttons then lead through Answer.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/team.h"
#include "ui/icons/CommonIcon.h"

// Somebody who would join the team: a player, or a hired hand.
class HeroHeadEx : public Component {
 public:
  void SetData(const msg::Ref<msg::TeamMember>& applicant);

 private:
  void OnBtnAcceptClick();
  void OnBtnRefuseClick();
  void Answer(bool accepts);

  Ui<CommonIcon> heroIcon{this, "heroIcon"};
  Ui<Text> playerName{this, "playerName"}, memberLevel{this, "memberLevel"}, fightValue{this, "fightValue"};
  Ui<Button> acceptBtn{this, "acceptBtn", &HeroHeadEx::OnBtnAcceptClick};
  Ui<Button> refuseBtn{this, "refuseBtn", &HeroHeadEx::OnBtnRefuseClick};
  // Null until SetData gets somebody; a null applicant leaves the earlier one in place, and Answer
  // sends nothing while it is null.
  msg::Ref<msg::TeamMember> member;
};
extern template ClassInfo& ClassInfo::Of<HeroHeadEx>();
