/*
 * Declares the team tab and the places it shows for the other members. The tab owns the places and
 * drives them through SetData and Reset; a place never looks up its member by itself.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Slider.h"
#include "features/town/left_bar/TownLeftBarTabBase.h"
#include "protocol/Ref.h"
#include "ui/pictures/TextureKit.h"

namespace msg {
struct TeamMember;
}

// One of the others in the player's team, or a free place.
class TeamItem : public Component {
 public:
  // Every call fills all the widgets anew, so a place can pass from one member to another without
  // a Reset between.
  void SetData(const msg::Ref<msg::TeamMember>& member);
  void Reset();
  // Takes a percentage and sets a fraction, so 75 becomes 0.75. The cast comes before the
  // division, which would otherwise cut it to 0.
  void RefreshHp(int hpPercentage) { hpScrollbar = static_cast<float>(hpPercentage) / 100; }
  void OnBtnMemberClick();

 private:
  void OnCreate() override;
  void ShowPlace();

  Needs<Button> press{this};
  Ui<TextureKit> kit{this, "kit"};
  Ui<Text> nmTxt{this, "nmTxt"}, levelTxt{this, "levelTxt"}, positionTxt{this, "positionTxt"};
  Ui<Node> follow{this, "follow"}, backing{this, "backing"}, tmpleave{this, "tmpleave"}, leaderIcon{this, "leaderIcon"};
  Ui<Node> noneMember{this, "noneMember"}, succorRobotIcon{this, "succorRobotIcon"};
  Ui<Slider> hpScrollbar{this, "hpScrollbar"};
  // Null while the place is free. OnBtnMemberClick tells the two cases apart by this alone, so it
  // must change together with the widgets.
  msg::Ref<msg::TeamMember> memberData;
};
extern template ClassInfo& ClassInfo::Of<TeamItem>();

// The player's team, with what it takes to follow its leader.
class TownLeftBarGroupTab : public TownLeftBarTabBase {
 public:
  void Show(bool userIssued) override;
  void ReShow(bool userIssued) override;
  // Does nothing while the tab's node is inactive; OnEnable catches up.
  void Refresh() override;

  void OnCallFollow();
  void OnFollow();
  void OnUnFollow();
  void OnFollowState();
  void OnVoiceBtnClick();
  void OnBtnCreateTeamClick();
  void OnTeamPageClick();
  void OnOpenApplyList();

 private:
  void OnCreate() override;
  void OnEnable() override;
  void OnRefreshBtnState();
  void OnRefreshTeamInfo();
  void OnVoiceSettingChanged();

  Ui<Node> noteam{this, "noteam"}, hasTeam{this, "hasTeam"};
  // Holds the others only, since the player is left out.
  UiList<TeamItem> teamMemberInfo{this, "teamMemberInfo", 4};
  Ui<Text> txtAutoMatch{this, "txtAutoMatch"}, followStateText{this, "followStateText"},
      memberCount{this, "memberCount"};
  Ui<Button> callFollowObj{this, "callFollowObj", &TownLeftBarGroupTab::OnCallFollow};
  Ui<Button> cancelFollowObj{this, "cancelFollowObj", &TownLeftBarGroupTab::OnUnFollow};
  Ui<Button> followObj{this, "followObj", &TownLeftBarGroupTab::OnFollowState};
  Ui<Button> createTeam{this, "createTeam", &TownLeftBarGroupTab::OnBtnCreateTeamClick};
  Ui<Button> swiftTeam{this, "swiftTeam", &TownLeftBarGroupTab::OnTeamPageClick};
  Ui<Button> teamPage{this, "teamPage", &TownLeftBarGroupTab::OnTeamPageClick};
  Ui<Button> applyList{this, "applyList", &TownLeftBarGroupTab::OnOpenApplyList};
  UiList<Node> btnVoiceStyles{this, "btnVoiceStyles", 0};
  // Set by the match event alone, and kept while the tab is out of view.
  bool isMatching = false;
};
extern template ClassInfo& ClassInfo::Of<TownLeftBarGroupTab>();
