#include "features/social_zone/profile/SocialZonePlayerInfo.h"

#include "features/social_zone/SocialZoneManager.h"
#include "queries/TableHeroBlo.h"
#include "tables/TableTextBlo.h"

static Class<SocialZonePlayerInfo> socialZonePlayerInfoEntry{"SocialZonePlayerInfo"};

void SocialZonePlayerInfo::RefreshData(const msg::SCBasicInfo& info) {
  nameText = info.name;
  levelText = T("lv", info.level);
  titleText = info.title;
  unionText = info.confraternityName;
  signText = info.introduceTxt;
  const bool isTold = info.locationPublic || SocialZoneManager::Instance().IsVisitingSelf();
  locationText = isTold ? info.location : T("TESSALY_USER_NOT_PUBLISH_LOCATION");
  if (const auto* hero = TableHeroBlo::GetTableHero(info.headPicIndex)) headDefaultImage = hero->heroPaint;
}
