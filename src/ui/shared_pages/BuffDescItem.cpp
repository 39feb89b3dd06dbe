#include "ui/shared_pages/BuffDescItem.h"

#include "tables/TableBuffView.h"
#include "tables/TableTextBlo.h"

static Class<BuffDescItem> buffDescItemEntry{"BuffDescItem"};

void BuffDescItem::Init(const TableBuffView& buff) {
  buffIcon = buff.BuffIcon;
  buffNameLabel = TableTextBlo::TransferText(buff.BuffName);
  buffDescLabel = TableTextBlo::TransferText(buff.BuffDesc);
}
