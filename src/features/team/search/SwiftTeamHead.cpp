/*
 * Fills one place in a row of team members: with a member it shows portrait, name and level,
 * without one it only switches to the look of a free place.
 */
#include "features/team/search/SwiftTeamHead.h"

#include "features/team/members/TeamHeroIcon.h"

static Class<SwiftTeamHead> swiftTeamHeadEntry{"SwiftTeamHead"};

void SwiftTeamHead::SetData(const msg::Ref<msg::TeamMember>& member) {
  if (filled) filled->SetActive(bool(member));
  if (empty) empty->SetActive(!member);
  if (!member) return;
  const std::string level = text::Of(int{member->playerLevel});
  ShowTeamHero(*heroIcon, member->heroInfo, level);
  if (txtName) txtName->SetText(member->playerName);
  if (txtLevel) txtLevel->SetText(level);
}

template ClassInfo& ClassInfo::Of<SwiftTeamHead>();
