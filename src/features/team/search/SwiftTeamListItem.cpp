/*
 * Shows one team as a row and keeps that team, so that a press on the button can apply to its
 * first member.
 */
#include "features/team/search/SwiftTeamListItem.h"

#include "base/Find.h"
#include "data/player/PlayerData.h"
#include "features/team/TeamMsg.h"

static Class<SwiftTeamListItem> swiftTeamListItemEntry{"SwiftTeamListItem"};

void SwiftTeamListItem::SetTeamInfo(const msg::Ref<msg::Team>& team) {
  teamInfo = team;
  const auto& all = team->members;
  txtNums = fmt::format("{}/{}", all.size(), members.size() + 1);
  leader->SetData(all.empty() ? nullptr : all.front());
  // Member 0 has the leader's place, hence the shift: of three members, all[1] and all[2] fill two
  // places and the last two stay free.
  for (size_t i = 0; i < members.size(); ++i) members[i].SetData(i + 1 < all.size() ? all[i + 1] : nullptr);
  const bool hasApplied = bool(Find(team->applies, &msg::TeamMember::playerId, Me().playerId));
  applyBtn.SetActive(!hasApplied);
  applyTxt.SetActive(hasApplied);
}

void SwiftTeamListItem::OnBtnApplyTeamClick() {
  if (teamInfo && !teamInfo->members.empty()) TeamMsg::CSApplyTeam(teamInfo->members.front()->playerId);
}

template ClassInfo& ClassInfo::Of<SwiftTeamListItem>();
