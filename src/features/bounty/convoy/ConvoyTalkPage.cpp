#include "features/bounty/convoy/ConvoyTalkPage.h"

#include "features/bounty/BountyHuntManager.h"
#include "features/bounty/convoy/TableBountyHuntBlo.h"

static PageClass<ConvoyTalkPage> convoyTalkPageEntry{"ConvoyTalkPage", SleepingPopUp};
static Class<ConvoyTalkPageItem> convoyTalkPageItemEntry{"ConvoyTalkPageItem"};

void ConvoyTalkPageItem::SetData(std::string_view textId) {
  TextId = textId;
  text = TableTextBlo::TransferText(textId);
}

void ConvoyTalkPage::DoOpen() {
  QXPage::DoOpen();
  if (!Params().Is<ConvoyTalkPageArgs>()) return Close();
  const auto all = TableBountyHuntBlo::GetAllTableBountyHuntChat();
  chosen = std::string(FieldOr(First(all), &TableBountyHuntChat::replyText, ""));
  list->Show(all, [this](ConvoyTalkPageItem& item, const TableBountyHuntChat* row) {
    item.SetData(row->replyText);
    item.SetSelected(item.TextId == chosen);
    item.onClick = {this, &ConvoyTalkPage::HandleTalkItemClick};
  });
}

void ConvoyTalkPage::HandleTalkItemClick(const std::string& textId) {
  chosen = textId;
  list->RefreshCells();
}

void ConvoyTalkPage::OnSendButtonClick() {
  if (!chosen.empty()) BountyHuntManager::SendConvoyChat(chosen);
  Close();
}
