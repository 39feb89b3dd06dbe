/*
 * Writes a member's name and their hero's numbers on a card.
 */
#include "features/team/members/TeamMemberInfo.h"

#include "features/team/members/TeamHeroIcon.h"
#include "tables/TableTextBlo.h"

static Class<TeamMemberInfo> teamMemberInfoEntry{"TeamMemberInfo"};

void TeamMemberInfo::SetData(const msg::TeamMember& member) {
  // An empty hero stands in for a missing one so the texts need no checks; ShowTeamHero still gets
  // the real reference and hides the icon.
  const msg::TeamHero hero = member.heroInfo ? *member.heroInfo : msg::TeamHero();
  memberName = member.playerName;
  memberLv = T("lv", int{hero.heroLevel});
  fightValue = int64_t{hero.fightValue};
  ShowTeamHero(*memberHero, member.heroInfo, text::Of(int{hero.heroStarLevel}));
}

template ClassInfo& ClassInfo::Of<TeamMemberInfo>();
