/*
 * Keeps the storeroom's state for the day: which gift was given and the log of gifts. Load fetches
 * both and fills the cards, and Donate is reached from a card and updates them from its reply.
 * Both end in ShowState, which brings the balance and the marks in line.
 */
#include "features/union/storeroom/UnionWarehousePage.h"

#include "data/common/ChatMarkup.h"
#include "data/player/PlayerCoinData.h"
#include "data/union/UnionData.h"
#include "features/union/storeroom/UITextGetPage.h"
#include "queries/TableUnionInfoBlo.h"

static PageClass<UnionWarehousePage> unionWarehousePageEntry{"UnionWarehousePage"};

void UnionWarehousePage::DoOpen() {
  QXPage::DoOpen();
  Run(Load());
}

Routine UnionWarehousePage::Load() {
  const auto room = co_await Ask(msg::CSEnterUnionStoreroom{.unionId = Data<UnionData>().unionId});
  if (!room) co_return;
  donateId = room->donateId;
  donateLogList = room->infos;
  // The cards need their rows before ShowState, which compares the row's id with donateId.
  donateItems.Show(tableUnionStoreroomDonateDao,
                   [this](UnionDonateItem& item, const auto* row) { item.SetItem(*this, *row); });
  ShowState();
}

void UnionWarehousePage::ShowState() {
  myContribution = Coins().GetCoinValue(msg::ItemBaseType::UNIONCOIN);
  for (UnionDonateItem* item : donateItems) item->SetDonateState(donateId);
}

Routine UnionWarehousePage::Donate(int id) {
  const auto reply = co_await Ask(msg::CSUnionStoreroomDonate{.unionId = Data<UnionData>().unionId, .donateId = id});
  if (!reply) co_return;
  // Taken from the reply, so IsDonated turns true on the server's word and not on the click.
  donateId = reply->donateId;
  // New entries go in front to keep the log's order.
  donateLogList.insert(donateLogList.begin(), reply->infos.begin(), reply->infos.end());
  ShowState();
  OpenPage<UITextGetPage>({.getType = GetFromType::Union, .data = reply});
}

void UnionWarehousePage::SeeDonateLog() {
  std::vector<std::string> lines;
  for (const auto& gift : donateLogList) {
    // A gift whose row is no longer in the table is left out of the log.
    const auto* row = TableUnionInfoBlo::GetUnionDonate(gift->donateId);
    if (row)
      lines.push_back(T("donateLog", ChatMarkup::OfName(gift->playerName), row->donateName, row->getContribution));
  }
  OpenPage("DonateLogPage", lines);
}
