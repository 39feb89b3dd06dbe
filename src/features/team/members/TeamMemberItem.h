/*
 * Declares one place of the team page. The page calls SetData for each update and provides
 * invites, while the place handles clicks on a member and bubble events itself.
 */
#pragma once
#include "engine/widgets/Button.h"
#include "features/team/members/SuccorRobotBubble.h"
#include "protocol/team.h"
#include "render/page_models/UIModelKit.h"
#include "ui/pictures/GroupSpriteKit.h"

// A place in the team: whoever fills it stands there as the hero that they bring, or somebody can be invited.
class TeamMemberItem : public Component {
 public:
  // Null empties the place, just as UnloadModel does.
  void SetData(const msg::Ref<msg::TeamMember>& member);
  void UnloadModel();  // nobody is there
  // Set by the page when it is created, so that the place need not know what inviting opens.
  Callback<void()> invites;

 private:
  void OnCreate() override;
  // Forgets the member too, so the place stays empty until SetData is called again.
  void OnDisable() override { UnloadModel(); }
  void LoadModel(const msg::Ref<msg::TeamHero>& hero);
  void UpdateStateIcon();
  void ShowEntries();
  void OnBtnReplaceHero();
  void OnBtnOpenOrganize();
  void OnBtnInvite() { invites(); }
  void OnCallPlayUIBubble(int64_t guid, const std::string& content, bool isSynShowInUI);
  void OnCallPlayUIBubbleEnd(int64_t guid);

  // Active only while the place is empty; modelButton is active only while it is filled.
  Ui<Button> addFriendsObj{this, "addFriendsObj", &TeamMemberItem::OnBtnInvite};
  Ui<Button> modelButton{this, "modelButton", &TeamMemberItem::OnBtnOpenOrganize};
  Ui<Button> replaceHeroBtn{this, "replaceHeroBtn", &TeamMemberItem::OnBtnReplaceHero};
  Ui<UIModelKit> model{this, "model"};
  Ui<GroupSpriteKit> memberstateimageKit{this, "memberstateimageKit"};
  Ui<Node> leaderimage{this, "leaderimage"}, selfImg{this, "selfImg"};
  Ui<Text> nameText{this, "nameText"}, fightText{this, "fightText"}, levelText{this, "levelText"};
  Ui<Text> questTimesText{this, "questTimesText"};
  // Hidden when another member or another look comes in, so nobody seems to say a predecessor's
  // words.
  Ui<SuccorRobotBubble> succorRobotBubble{this, "succorRobotBubble"};
  // Null means an empty place; handlers check it before they read it.
  msg::Ref<msg::TeamMember> memberData;
};
extern template ClassInfo& ClassInfo::Of<TeamMemberItem>();
