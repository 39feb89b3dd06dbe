/*
 * Shows one place of the team, either filled by a member with a model or open for an invitation.
 * SetData redraws texts and icons at each update but loads the model only when the look has
 * changed; a null member leads to UnloadModel. Bubble events reach every place, and memberData
 * decides whether one is meant for this place.
 */
#include "features/team/members/TeamMemberItem.h"

#include "data/player/PlayerData.h"
#include "features/tasks/Events.h"
#include "features/team/members/MemberStateIcon.h"
#include "features/team/TeamData.h"
#include "features/team/TeamStateManager.h"
#include "framework/events/EventManager.h"
#include "queries/TableSailorModelBlo.h"
#include "tables/TableTextBlo.h"
#include "ui/pages/PageManager.h"

static Class<TeamMemberItem> teamMemberItemEntry{"TeamMemberItem"};

// Whose hero stands there, and in what clothes.
static std::array<int64_t, 3> LookOf(const msg::Ref<msg::TeamMember>& member) {
  // An empty place gives three zeros, which differ from the look of a member with a nonzero id.
  if (!member) return {};
  const auto& hero = member->heroInfo;
  return {member->playerId, hero ? int{hero->heroId} : 0, hero ? int{hero->fashionId} : 0};
}

void TeamMemberItem::OnCreate() {
  On(CommonEvent::On_Call_PlayUI_Bubble, &TeamMemberItem::OnCallPlayUIBubble);
  On(CommonEvent::On_Call_PlayUI_Bubble_End, &TeamMemberItem::OnCallPlayUIBubbleEnd);
}

void TeamMemberItem::SetData(const msg::Ref<msg::TeamMember>& member) {
  if (!member) return UnloadModel();
  // Compared before memberData is replaced. A new level leaves the look alone, so model and bubble
  // stay; going from {7, 101, 0} to {7, 101, 3} is a change of clothes and loads the model again.
  const bool isOther = LookOf(memberData) != LookOf(member);
  if (isOther) succorRobotBubble.SetActive(false);
  memberData = member;
  addFriendsObj.SetActive(false);
  modelButton.SetActive(true);
  const bool isSelf = member->playerId == Me().playerId;
  selfImg.SetActive(isSelf);
  replaceHeroBtn.SetActive(isSelf);
  nameText = member->playerName;
  levelText = T("lv", int{member->playerLevel});
  fightText =
      member->heroInfo ? fmt::format("{} {}", T("CombatEffectiveness"), int64_t{member->heroInfo->fightValue}) : "";
  ShowEntries();
  UpdateStateIcon();
  if (isOther) LoadModel(member->heroInfo);
}

// The list of entries may lack members, or have them in another order.
void TeamMemberItem::ShowEntries() {
  const auto entries = Data<TeamData>().GetTeamMemberRaidInfoByPlayerId(memberData->playerId);
  // Without entries, or with a total of 0, the line is hidden, so no text of an earlier member
  // remains in sight.
  questTimesText.SetActive(entries && entries->totalTimes > 0);
  if (entries)
    questTimesText = fmt::format("{} {}/{}", T("questTimes"), int{entries->leftTimes}, int{entries->totalTimes});
}

void TeamMemberItem::UpdateStateIcon() {
  static constexpr const char* icons[] = {MemberStateIcon::templeave, MemberStateIcon::follow,
                                          MemberStateIcon::backing};
  const bool leads = Data<TeamData>().IsTeamLeader(memberData->playerId);
  leaderimage.SetActive(leads);
  memberstateimageKit.SetActive(!leads);
  // The state is the index into icons. A state for which At finds nothing leaves the last sprite
  // as it is.
  if (const char* icon = At(icons, int{memberData->state})) memberstateimageKit = icon;
}

void TeamMemberItem::LoadModel(const msg::Ref<msg::TeamHero>& hero) {
  // Cleared first, so that a missing hero or a missing table row leaves the place without a model
  // rather than with the previous one.
  model->ClearModel();
  if (!hero) return;
  const auto* row = TableSailorModelBlo::GetTableSailorModelByHeroIdAndAppearence(hero->heroId, hero->fashionId);
  if (row) model->SetModel(row->ModelRes, "_town", "UI");
}

void TeamMemberItem::UnloadModel() {
  // The model is cleared only if somebody stood here, so repeated calls do no harm. Forgetting the
  // member also makes the next SetData see a new look and load the model, even for the same
  // player.
  if (std::exchange(memberData, nullptr)) model->ClearModel();
  succorRobotBubble.SetActive(false);
  modelButton.SetActive(false);
  addFriendsObj.SetActive(true);
}

void TeamMemberItem::OnBtnReplaceHero() { OpenPage("OrganizeTeamPage"); }

void TeamMemberItem::OnBtnOpenOrganize() {
  if (!memberData) return;
  // One's own place leads to the choice of heroes, somebody else's to the friend tab.
  if (memberData->playerId == Me().playerId) return OnBtnReplaceHero();
  TeamStateManager::OpenFriendTab(memberData, &node, FriendTabPageType::black);
}

void TeamMemberItem::OnCallPlayUIBubble(int64_t guid, const std::string& content, bool isSynShowInUI) {
  if (!memberData || memberData->playerId != guid) return;
  // If false, content is ignored and the bubble says its last text again, or nothing if it has had
  // none.
  if (isSynShowInUI) {
    succorRobotBubble->PlayBubble(content);
  } else {
    succorRobotBubble->ReplyCurBubble();
  }
}

void TeamMemberItem::OnCallPlayUIBubbleEnd(int64_t guid) {
  if (memberData && memberData->playerId == guid) succorRobotBubble->PlayBubbleEnd();
}

template ClassInfo& ClassInfo::Of<TeamMemberItem>();
