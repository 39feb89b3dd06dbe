/*
 * Fills one list for each camp from the server's fight info and lets the column headers reorder
 * them. Opening the page asks for the info; the reply is turned into sortable rows, ordered and
 * drawn. Each camp keeps its own priority, so a click on one header leaves the other list's order
 * alone.
 */
#include "features/union_fight/pages/players/UFBattleInfoPage.h"

#include "data/common/ChatMarkup.h"
#include "data/union/UnionData.h"
#include "features/union_fight/Events.h"
#include "features/union_fight/views/cells/UFBattleInfinityCell.h"
#include "local_servers/state/StillSeaFight.h"

static PageClass<UFBattleInfoPage> ufBattleInfoPageEntry{"UFBattleInfoPage"};

void UFBattleInfoPage::Sample() { sample::StillSeaFight(); }

void UFBattleInfoPage::OnCreate() {
  const auto sort = [this](Camp& camp) {
    return [this, &camp](USInfoSortElement key) {
      USInfoSorter::SortClick(camp.infos, camp.priority, key);
      ShowLists();
    };
  };
  blueHeader->onSort = sort(blue);
  redHeader->onSort = sort(red);
}

void UFBattleInfoPage::DoOpen() {
  QXPage::DoOpen();
  On(&UFBattleInfoPage::OnSCUSFGetFightInfo);
  // A state change redraws the rows in the order they have; sorting is left to replies and clicks.
  On(CommonEvent::UF_PlayerStateChange, &UFBattleInfoPage::ShowLists);
  Ask(msg::CSUSFGetFightInfo{});
}

void UFBattleInfoPage::OnSCUSFGetFightInfo(const msg::SCUSFGetFightInfo& reply) {
  // Both entries are read below, so another count leaves the page as it was.
  if (reply.infos.size() != 2) return;
  const auto take = [](Camp& camp, Text& name, const msg::USFClientCampFightInfo& info) {
    camp.unionId = info.unionId;
    camp.infos = USInfoSorter::CreateSortInfos(info.playerFightInfos);
    USInfoSorter::SortInfos(camp.infos, camp.priority);
    name.SetText(ChatMarkup::OfName(info.unionName));
  };
  take(blue, *blueUnionNameText, *reply.infos[0]);
  take(red, *redUnionNameText, *reply.infos[1]);
  ShowLists();
}

void UFBattleInfoPage::ShowLists() {
  Show(blue, *blueScroll);
  Show(red, *redScroll);
}

void UFBattleInfoPage::Show(const Camp& camp, InfiniteList& list) {
  // Looked up at each drawing, so the rows follow the current union id.
  const bool isOwn = camp.unionId == Data<UnionData>().unionId;
  list.Show(camp.infos, [isOwn](UFBattleInfinityCell& row, const UFSortInfo& info) { row.Show(info, isOwn); });
}
