/*
 * Shows the result of a sea fight, or the standings of a recording. DoOpen() chooses by isReplay:
 * a recording builds its rows from the ships, a live fight takes them from the settlement message
 * along with awards and a result effect. Both ways fill the same two row vectors, which are then
 * sorted by kills and drawn. The header callbacks sort those vectors again later, and closing
 * either just shuts the page or asks to quit the fight.
 */
#include "features/union_fight/pages/players/UFResultPageNew.h"

#include "features/union_fight/UnionFightBattleCtrl.h"
#include "features/union_fight/views/cells/UFResultInfinityCellNew.h"
#include "framework/effects/CommonEffectManager.h"
#include "local_servers/state/StillSeaFight.h"
#include "local_servers/state/Things.h"

// One class serves two page names; what it shows depends on the fight's isReplay and the
// parameter, not on the name.
static PageClass<UFResultPageNew> ufPlaybackResultPageEntry{"UFPlaybackResultPage"};
static PageClass<UFResultPageNew> ufResultPageNewEntry{"UFResultPageNew"};

using enum USInfoSortElement;
using enum msg::USFCampType;

// Only for the first order after opening: the own ship, then more kills, then more power.
static const USInfoSorter::Priority byKills{Self, Kill, Power};

static void Play(CommonEffectResId effect, const Ui<Node>& anchor) {
  CommonEffectManager::Instance().PlayEffectImmediate(effect, anchor);
}

UFResultParam UFResultPageNew::Sample() {
  using enum msg::UnionCurrencyType;
  // Has to come before the calls of side(), which list the ships of the unit manager.
  sample::StillSeaFight();
  const auto side = [](msg::USFCampType camp) {
    msg::USFClientCampFightInfo info{.campType = camp};
    for (const auto* ship : UnionFightBattleCtrl::Instance().unitManager->GetCampPlayers(camp))
      info.playerFightInfos.push_back(msg::USFClientPlayerFightInfo{.playerId = ship->playerId, .killCountTotal = 2});
    return info;
  };
  return {msg::SCUSFightSettlement{.resultType = msg::USFResultType::USF_RESULT_WIN,
                                   .campFightInfos = {side(USF_CAMP_BLUE), side(USF_CAMP_RED)},
                                   .unionAwards = {sample::Money(UNION_FUND, 4000), sample::Money(UNION_MEDAL, 12)},
                                   .changeIntegral = 45,
                                   .playerAwards = sample::Rewards(2, 1),
                                   .auctionAwards = sample::Rewards(5, 1)}};
}

void UFResultPageNew::OnCreate() {
  const auto sort = [this](Infos& infos) {
    return [this, &infos](USInfoSortElement key) {
      // Starts from the default at each click, so earlier clicks do not count. Power gives Power,
      // Self, Alive, Kill, Assist, Death, and the own ship no longer leads by itself.
      auto priority = USInfoSorter::DefaultPriority();
      USInfoSorter::SortClick(infos, priority, key);
      ShowLists();
    };
  };
  blueHeader->onSort = sort(bluePlayerInfos);
  redHeader->onSort = sort(redPlayerInfos);
}

void UFResultPageNew::DoOpen() {
  QXPage::DoOpen();
  const auto result = Param<UFResultParam>().msg;
  const bool isReplay = UnionFightBattleCtrl::Instance().isReplay;
  awards.SetActive(!isReplay);
  // A recording opened without a result is still playing; with one, the effect below is played
  // instead.
  replayEffect.SetActive(isReplay && !result);
  if (isReplay) {
    if (result) Play(CommonEffectResId::UnionSeaFight_ResultPage_ZhanJi, effectRoot);
    ShowStandings();
  } else {
    // Without a message an empty settlement takes its place, which has no camps and so ends in the
    // empty display.
    ShowSettlement(result ? *result : msg::SCUSFightSettlement{});
  }
  USInfoSorter::SortInfos(bluePlayerInfos, byKills);
  USInfoSorter::SortInfos(redPlayerInfos, byKills);
  ShowLists();
}

// A recording tells no more than what its ships have done so far.
void UFResultPageNew::ShowStandings() {
  // The unit manager may be null; both lists are then empty.
  const auto& units = UnionFightBattleCtrl::Instance().unitManager;
  const auto listed = [&](msg::USFCampType camp) {
    std::vector<msg::Ref<msg::USFClientPlayerFightInfo>> rows;
    for (const auto* ship : units ? units->GetCampPlayers(camp) : std::vector<UnionFightPlayer*>())
      rows.push_back(msg::USFClientPlayerFightInfo{.playerId = ship->playerId, .killCountTotal = ship->currKillCount});
    return USInfoSorter::CreateSortInfos(rows);
  };
  redPlayerInfos = listed(USF_CAMP_RED);
  bluePlayerInfos = listed(USF_CAMP_BLUE);
}

void UFResultPageNew::ShowSettlement(const msg::SCUSFightSettlement& result) {
  const auto& camps = result.campFightInfos;
  // Only a settlement with both camps is shown. With any other count the row vectors stay
  // untouched and the awards are those of an empty message.
  const bool isWhole = camps.size() == 2;
  if (isWhole) {
    // The camps may come in either order: with red first, red is entry 0 and blue entry 1, else
    // the reverse.
    const bool isRedFirst = camps[0]->campType == USF_CAMP_RED;
    redPlayerInfos = USInfoSorter::CreateSortInfos(camps[isRedFirst ? 0 : 1]->playerFightInfos);
    bluePlayerInfos = USInfoSorter::CreateSortInfos(camps[isRedFirst ? 1 : 0]->playerFightInfos);
  }
  // The choice yields a temporary copy in both cases; binding it to the const reference keeps it
  // alive until the end of the method.
  const msg::SCUSFightSettlement& shown = isWhole ? result : msg::SCUSFightSettlement{};
  DisplayUnionAwards(shown);
  DisplayOthAwards(shown);
  DisplayEffect(shown.resultType);
}

void UFResultPageNew::DisplayUnionAwards(const msg::SCUSFightSettlement& result) {
  unionAwards.Show(result.unionAwards, [](UnionRes& slot, const auto& award) { slot.Refresh(*award); });
}

void UFResultPageNew::DisplayOthAwards(const msg::SCUSFightSettlement& result) {
  integralText = int{result.changeIntegral};
  // Only the first award of each kind has an icon here. Either may be missing, so an icon is set
  // only if its award exists.
  const auto auction = First(result.auctionAwards), personal = First(result.playerAwards);
  hasAuction.SetActive(bool(auction));
  noAuction.SetActive(!auction);
  if (auction) auctionIcon = *auction;
  personGb.SetActive(bool(personal));
  if (personal) personIcon = *personal;
}

void UFResultPageNew::DisplayEffect(msg::USFResultType resultType) {
  using enum CommonEffectResId;
  switch (resultType) {
    case msg::USFResultType::USF_RESULT_BIG_WIN: return Play(UnionSeaFight_ResultPage_DaSheng, effectRoot);
    case msg::USFResultType::USF_RESULT_WIN: return Play(UnionSeaFight_ResultPage_ShengLi, effectRoot);
    case msg::USFResultType::USF_RESULT_FAILED: return Play(UnionSeaFight_ResultPage_ShiBai, effectRoot);
    default: return Play(UnionSeaFight_ResultPage_PingJu, effectRoot);
  }
}

void UFResultPageNew::ShowLists() {
  const auto show = [](const Ui<InfiniteList>& list, const Infos& infos) {
    list.Show(infos, [](UFResultInfinityCellNew& row, const UFSortInfo& info) { row.Show(info); });
  };
  show(blueScroll, bluePlayerInfos);
  show(redScroll, redPlayerInfos);
}

// Whoever has only looked how a recording stands goes on watching; else the fight is over.
void UFResultPageNew::OnCloseClick() {
  auto& fight = UnionFightBattleCtrl::Instance();
  // A recording without a result just closes, as does a page opened while no fight is entered. A
  // live fight, or a recording that came with its result, sends the quit request instead.
  const bool goesOn = (fight.isReplay && !Param<UFResultParam>().msg) || !fight.IsEnterUnionFight;
  if (goesOn) {
    Close();
  } else {
    fight.SendQuitUnionFight();
  }
}
