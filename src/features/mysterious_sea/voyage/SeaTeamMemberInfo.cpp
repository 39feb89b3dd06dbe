/*
 * Fills one companion's entry: picture, name, level, health and a needle. Take comes first, since
 * it hides the offline mark, which SetMemberInfo can raise but does not clear. Later changes
 * arrive through UpdateMemberInfo and SetMemberOnlineState.
 */
#include "features/mysterious_sea/voyage/SeaTeamMemberInfo.h"

#include "data/player/PlayerData.h"
#include "features/mysterious_sea/voyage/TreasureCompass.h"
#include "queries/TableHeroBlo.h"
#include "tables/TableTextBlo.h"

static Class<SeaTeamMemberInfo> seaTeamMemberInfoEntry{"SeaTeamMemberInfo"};

void SeaTeamMemberInfo::Take(int64_t id) {
  playerId = id;
  node.SetActive(id > 0);
  offLine.SetActive(false);
  memberCompass.SetActive(id != Me().playerId);
}

void SeaTeamMemberInfo::SetMemberInfo(const msg::MSeaPlayerInfo& info) {
  nameText = info.nickName;
  levelText = T("lv", int{info.level});
  hpScrollbar = static_cast<float>(info.currHp);
  SetHeroIcon(info.heroId);
  if (info.online == 0) offLine.SetActive(true);
}

void SeaTeamMemberInfo::UpdateMemberInfo(const msg::SCMSeaUpdatePlayerInfo& change) {
  levelText = T("lv", int{change.level});
  hpScrollbar = static_cast<float>(change.curHp);
  SetHeroIcon(change.heroId);
  if (change.curHp == 0) offLine.SetActive(true);
}

void SeaTeamMemberInfo::SetHeroIcon(int id) {
  // The new id is stored even if the table has no such hero; the old picture then stays, and the
  // same id is not looked up again.
  if (std::exchange(heroId, id) == id) return;
  if (const auto* row = TableHeroBlo::GetTableHero(id)) heroIcon = row->heroPaint;
}

void SeaTeamMemberInfo::SetMemberOnlineState(int state) {
  enum { Offline = 0, Back = 2 };
  if (state == Offline || state == Back) offLine.SetActive(state == Offline);
}

void SeaTeamMemberInfo::SetCompassDirection(Vec3 direction) {
  if (offLine->Active()) return;
  const float turn = AngleOnGround(Vec3::forward, direction);
  // The angle has no side, so the sign of x gives it one: 90 degrees towards positive x becomes
  // -90, towards negative x +90.
  memberCompass->SetLocalEuler({0, 0, direction.x > 0 ? -turn : turn});
}

template ClassInfo& ClassInfo::Of<SeaTeamMemberInfo>();
