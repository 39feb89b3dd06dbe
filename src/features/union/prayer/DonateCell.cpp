/*
 * Shows a fragment that can be asked for, and sends the request once the player has confirmed it.
 * Two ids are kept apart: the table row's, which finds the name and the amounts, and the item's,
 * which goes to the server.
 */
#include "features/union/prayer/DonateCell.h"

#include "network/Talk.h"
#include "protocol/union.h"
#include "queries/TableUnionInfoBlo.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

static Class<DonateCell> donateCellEntry{"DonateCell"};

void DonateCell::SetData(int id, int itemId, int itemType, int64_t itemNum) {
  _id = id;
  _fragId = itemId;
  heroIcon->InitItem(itemId, itemType, CommonIcon::NoCount, false);
  const auto* row = TableUnionInfoBlo::GetUnionPrayFragById(id);
  fragName = std::string(FieldOr(row, &TableUnionPrayFrag::fragName, ""));
  owned = itemNum;
}

void DonateCell::OnClickDonate() { Run(AskForIt()); }

Routine DonateCell::AskForIt() {
  const auto* row = TableUnionInfoBlo::GetUnionPrayFragById(_id);
  const auto* amounts = row ? TableUnionInfoBlo::GetUnionPrayFragNumById(row->fragType) : nullptr;
  // Without both rows there is no amount to put into the question, so the click does nothing.
  if (!amounts) co_return;
  const auto isSure = Confirm({.title = T("UFSupplicationTitle"),
                               .content = T("UFSuppTips1", row->fragName, amounts->canPrayNum),
                               .boxType = BoxType::TwoButtom});
  if (co_await isSure) Tell(msg::CSUnionPray{.prayFragId = _fragId});
}
