#include "features/bounty/convoy/ConvoyTalkPage.h"

#include "features/bounty/BountyHuntManager.h"
#include "queries/TableBountyHuntBlo.h"

static PageClass<ConvoyTalkPage> convoyTalkPageEntry{"ConvoyTalkPage", PopUp};
static Class<ConvoyTalkPageItem> convoyTalkPageItemEntry{"ConvoyTalkPageItem"};

void ConvoyTalkPageItem::SetData(std::string_view textId) {
  TextId = textId;
  text = TableTextBlo::TransferText(textId);
}

void ConvoyTalkPage::DoOpen() {
  QXPage::DoOpen();
  if (!Params().Is<ConvoyTalkPageArgs>()) return Close();
  talkItem.Show(TableBountyHuntBlo::GetAllTableBountyHuntChat(), [this](ConvoyTalkPageItem& item, const auto* row, int i) {
    item.SetData(row->replyText);
    item.SetSelected(i == 0);
    item.onClick = {this, &ConvoyTalkPage::HandleTalkItemClick};
  });
}

void ConvoyTalkPage::HandleTalkItemClick(ConvoyTalkPageItem& sender) {
  for (const auto& item : talkItem.Shown()) item->SetSelected(item == &sender);
}

void ConvoyTalkPage::OnSendButtonClick() {
  const auto chosen = std::ranges::find_if(talkItem.Shown(), [](const auto& item) { return item->IsSelected(); });
  if (chosen != talkItem.Shown().end()) BountyHuntManager::SendConvoyChat((*chosen)->TextId);
  Close();
}
