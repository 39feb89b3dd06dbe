/*
 * Lists the hero fragments that union members ask for, and lets the player give some. Opening the
 * page asks for the list; the reply is sorted by OrderOf and shown as rows, and a row's button
 * opens the page for choosing how many to give. The answer to a gift asks for the list again, so
 * the counts shown come from the server.
 */
#include "features/union/demands/UnionDemandPage.h"

#include "data/common/ChatMarkup.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "data/union/UnionData.h"
#include "features/bag/ItemUsePage.h"
#include "features/union/hall/MemberCard.h"
#include "queries/TableHeroBlo.h"
#include "tables/TableConfig.h"
#include "ui/kit/Dress.h"

static Class<OtherDemandItem> otherDemandItemEntry{"OtherDemandItem"};
static PageClass<UnionDemandPage> unionDemandPageEntry{"UnionDemandPage"};

using enum msg::ItemBaseType;

int64_t OtherDemandItem::FragmentsOf(int heroId) {
  const auto* hero = TableHeroBlo::GetTableHero(heroId);
  // A hero without a table row counts as no fragments, so an open demand for it cannot become
  // CanGive.
  return hero ? Root().GetItemCountById(hero->fragItemId, ITEM) : 0;
}

OtherDemandItem::Order OtherDemandItem::OrderOf(const msg::UnionBlagShowInfo& info) {
  // Tested first, so a demand that is met, or the player's own, shows neither the button nor
  // either flag, even if isBlag is 1.
  if (info.blagCurNum >= info.blagTotalNum || info.playerId == Me().playerId) return Closed;
  if (info.isBlag == 1) return HasGiven;
  return FragmentsOf(info.heroId) > 0 ? CanGive : HasNothing;
}

void OtherDemandItem::SetData(const msg::Ref<msg::UnionBlagShowInfo>& info) {
  curInfo = info;
  const int fragment = FieldOr(TableHeroBlo::GetTableHero(info->heroId), &TableHero::fragItemId, 0);
  const Order order = OrderOf(*info);
  itemIcon->SetData(fragment, ITEM, CommonIcon::NoCount, {});
  playName = ChatMarkup::OfName(info->playerName);
  playJob = UnionRankName(info->unionPlayerType);
  itemCount = T("UnionDemandHaveCount", FragmentsOf(info->heroId));
  itemPer = T("flagPer", fmt::format("{}/{}", info->blagCurNum, info->blagTotalNum));
  giveBtn.SetActive(order == CanGive);
  givedFlag.SetActive(order == HasGiven);
  notEnogh.SetActive(order == HasNothing);
}

void OtherDemandItem::GiveBtn() {
  // Keeps its own reference to the demand, so the gift still goes to the right player if the row
  // is given other data meanwhile.
  const auto give = [demand = curInfo](int count) {
    const auto& own = Data<UnionData>();
    if (own.giveTimes >= TableConfig::unionBlagGiveMaxTimes) return Tip(T("UnionGiveDemandMaxTimes"));
    Ask(msg::CSGiveUnionBlag{
        .unionId = own.unionId, .playerId = demand->playerId, .heroId = demand->heroId, .giveNum = count});
  };
  // With 8 of 10 collected, missing is 2, so a player who has 12 fragments can give 2 at most.
  const int64_t missing = curInfo->blagTotalNum - curInfo->blagCurNum;  // more would be lost
  OpenPage("UseItemPage", ItemUsePageParam{.allcoun = ToInt<int>(std::min(FragmentsOf(curInfo->heroId), missing)),
                                           .titl = dress::Caption("赠送碎片"),
                                           .selec = give});
}

void UnionDemandPage::DoOpen() {
  QXPage::DoOpen();
  On(&UnionDemandPage::ReciveSCGetUnionBlagList);
  On([](const msg::SCGiveUnionBlag&) { AskForDemands(); });
  AskForDemands();
}

void UnionDemandPage::AskForDemands() { Tell(msg::CSGetUnionBlagList{.unionId = Data<UnionData>().unionId}); }

void UnionDemandPage::ReciveSCGetUnionBlagList(const msg::SCGetUnionBlagList& list) {
  const int most = TableConfig::unionBlagGiveMaxTimes;
  // The remainder stops at 0: with a limit of 5 and 6 given, it reads 0/5 and not -1/5.
  giveTimes = T("UnionGiveLiftTimes", fmt::format("{}/{}", std::max(most - list.blagGiveTimes, 0), most));
  selfhasPush = Find(list.showInfos, &msg::UnionBlagShowInfo::playerId, Me().playerId) != nullptr;
  // The reply is const, so a copy of its list is sorted.
  auto demands = list.showInfos;
  // Goes by the numbers of Order, from CanGive at 1 to Closed at 4. Being stable, it leaves
  // demands of the same kind in the order the server sent.
  std::ranges::stable_sort(demands, {}, [](const auto& each) { return OtherDemandItem::OrderOf(*each); });
  demand.Show(demands, [](OtherDemandItem& row, const auto& info) { row.SetData(info); });
  nothing.SetActive(demands.empty());
}

void UnionDemandPage::SendDemandPage() {
  if (selfhasPush) {
    Tip("You have already requested today!");
  } else {
    OpenPage("UnionPushDemandPage");
  }
}
