#include "features/home_land/HomeLandData.h"

#include "base/Log.h"
#include "base/Parse.h"
#include "protocol/home_land.h"

static const LoginDataEntry<HomeLandData> homeLandDataEntry;

void HomeLandData::SetMonthCardEndTime(std::string_view value) {
  const auto endTime = text::Parse<int64_t>(value);
  if (!endTime) return;
  monthCardEndTime = *endTime;
  NOT_BUILT("what the home land's month card opens");
}

int HomeLandData::LobbyLevel() const {
  NOT_BUILT("the home land's buildings");
  return 0;
}

int HomeLandData::GridOf(int /*buildingType*/) const {
  NOT_BUILT("the home land's buildings");
  return 0;
}

msg::Ref<msg::HomeLandHeroInfo> HomeLandData::GetSelfHomeLandHeroInfoByHeroId(int heroId) const {
  NOT_BUILT("the energy of the home land's heroes");
  return msg::HomeLandHeroInfo{.heroId = heroId};
}

msg::Ref<msg::HomeLandRentHeroInfo> HomeLandData::GetRentHomeLandHeroInfoByHeroId(int64_t playerId, int heroId) const {
  NOT_BUILT("the home land's rented heroes");
  return msg::HomeLandRentHeroInfo{.heroId = heroId, .playerId = playerId};
}

void HomeLandData::OnPreEnterHomeLand(int64_t /*ownerId*/) { NOT_BUILT("the way into a home land"); }
void HomeLandData::OnQuitHome(int64_t /*playerId*/) { NOT_BUILT("the way out of a home land"); }
void HomeLandData::GoToBlessingTree() { NOT_BUILT("what the player does first in a home land"); }

bool HomeLandData::IsOwnHome() const {
  NOT_BUILT("whose home land the player is in");
  return true;
}
