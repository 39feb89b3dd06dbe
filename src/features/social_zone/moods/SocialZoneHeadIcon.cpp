/*
 * Shows a player's face and level, and keeps the player's info for the press that opens their
 * menu.
 */
#include "features/social_zone/moods/SocialZoneHeadIcon.h"

#include "features/social_zone/SocialZoneManager.h"
#include "queries/TableHeroBlo.h"
#include "tables/TableTextBlo.h"

static Class<SocialZoneHeadIcon> socialZoneHeadIconEntry{"SocialZoneHeadIcon"};

void SocialZoneHeadIcon::SetUserInfo(const msg::HeadUserInfo& info, bool needFormat) {
  userInfo = info;
  // An index without a hero leaves the picture as it was.
  if (const auto* hero = TableHeroBlo::GetTableHero(info.headPicIndex)) spriteImage = hero->heroPaint;
  levelText = needFormat ? T("lv", info.level) : fmt::to_string(info.level);
}

void SocialZoneHeadIcon::OnPress() {
  // After SetImage alone there is no player, and a press does nothing.
  if (userInfo) SocialZoneManager::Instance().OpenPlayerMenu(userInfo);
}
