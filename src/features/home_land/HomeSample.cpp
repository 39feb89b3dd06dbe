/*
 * Fills HomeLandData with the home told by StartingHome, so that sample pages have something to
 * show. Heroes are put in first, then plots, and after them what is produced and how it is
 * dressed; the plain counters are copied at the end.
 */
#include "features/home_land/HomeSample.h"

#include "data/player/PlayerData.h"
#include "features/home_land/HomeLandData.h"
#include "local_servers/state/Home.h"

void sample::ShowHome() {
  auto& home = HomeLandData::Instance();
  // A home that has plots already is kept, so several samples may call this one after another.
  if (!home.gridInfo.empty()) return;
  const auto told = StartingHome();
  home.SetCamp(HomelandCamp::MySelf);
  home.CreateHomeLandHeroInfo();
  home.RefreshHeroInfo(told.heroInfos);
  home.RefreshRentHeroInfo(told.rentHeroInfos);
  home.Refresh(told.gridAreas);
  for (const auto& work : told.produceInfos) home.RefreshProduceState(work);
  for (const auto& dress : told.gridDressInfos) home.RefreshGridDress(dress);
  for (const auto& npc : told.npcInfos) home.RefreshNPCInfos(npc);
  home.dressInfos = told.dressInfos;
  home.PlayerInfo = msg::PlayerDisplayInformation{.playerId = Me().playerId,
                                                  .serverId = 1,
                                                  .level = Me().level,
                                                  .nickName = Me().playerName,
                                                  .icon = "hero_111001"};
  home.Prosperity = told.prosperity;
  home.WarValue = told.warValue;
  home.LeftPublishCount = told.leftWantTimes;
  home.CanFightTimes = told.canFightTimes;
  home.monthCardEndTime = told.monthCardTime;
}
