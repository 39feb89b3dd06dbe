/*
 * Shows the union's prayers and turns clicks into requests to the server. Replies to entering,
 * praying and giving each bring the prayers to show, and RefreshData draws the rows from them. The
 * numbers of prayers and gifts left come with the first of these replies and are counted down here
 * after that. The log is asked for on a click, and its page opens when the reply has been turned
 * into lines.
 */
#include "features/union/prayer/UFSupplicationPage.h"

#include "data/common/ChatMarkup.h"
#include "data/player/PlayerData.h"
#include "features/rewards/ShowReceived.h"
#include "tables/TableItem.h"
#include "ui/MessageBoxManager.h"

static PageClass<UFSupplicationPage> ufSupplicationPageEntry{"UFSupplicationPage"};

void UFSupplicationPage::DoOpen() {
  QXPage::DoOpen();
  On(&UFSupplicationPage::ReceivedEnterUnionPray);
  On(&UFSupplicationPage::ReceivedUnionPray);
  On(&UFSupplicationPage::ReceivedUnionPrayGive);
  On(&UFSupplicationPage::ReceivedGetUnionPrayRecord);
  // Drawn empty first, so that no rows and no own prayer from before remain while the reply is on
  // its way.
  RefreshData({}, false);
  Tell(msg::CSEnterUnionPray{});
}

void UFSupplicationPage::ReceivedEnterUnionPray(const msg::SCEnterUnionPray& reply) {
  RefreshData(reply.models, false);
  supplicationTimes = reply.leftPrayTimes;
  donateTimes = donateRemainTimes = reply.leftGiveTimes;
}

void UFSupplicationPage::ReceivedUnionPray(const msg::SCUnionPray& reply) {
  ClosePage("UFDonatePage");
  --supplicationTimes;
  // With true, the player's own row plays its effect.
  RefreshData(reply.model, true);
}

void UFSupplicationPage::ReceivedUnionPrayGive(const msg::SCUnionPrayGive& reply) {
  if (reply.reward) ShowReceived({reply.reward});
  RefreshData(reply.model, false);
  // Counted down before it is shown: with 5 left, the text becomes 4.
  donateTimes = --donateRemainTimes;
}

// The open prayers first.
void UFSupplicationPage::RefreshData(const Prayers& prayModels, bool prayCall) {
  Prayers ordered = prayModels;
  // Stable, so that both groups keep the order of the reply: full A, open B, full C, open D become
  // B, D, A, C.
  std::ranges::stable_partition(ordered, [](const auto& prayer) { return prayer->getNum != prayer->needNum; });
  // Null if the player has no prayer in the list, which OnClickDonatePage tests for.
  supplicationItem = Find(ordered, &msg::UnionPrayItem::prayPlayerId, Me().playerId);
  cell.Show(ordered, [=](SupplicationCell& row, const auto& prayer) { row.SetData(*prayer, prayCall); });
  emptyImage.SetActive(ordered.empty());
}

void UFSupplicationPage::OnClickDonatePage() {
  // The box about the present prayer comes only when no times are left and there is such a prayer.
  // Otherwise the player goes on to choose a fragment.
  if (supplicationTimes > 0 || !supplicationItem) return OpenPage("UFDonatePage");
  const auto* item = tableItemDao.GetById(supplicationItem->prayFragId);
  if (!item) return;
  MessageBoxManager::CreateMessageBox(
      {.title = T("UFSupplicationTitle"), .content = T("UFSuppTips", item->name, supplicationItem->needNum)});
}

void UFSupplicationPage::OnClickDonateLogPage() { Tell(msg::CSGetUnionPrayRecord{}); }

void UFSupplicationPage::ReceivedGetUnionPrayRecord(const msg::SCGetUnionPrayRecord& reply) {
  std::vector<std::string> lines;
  for (const auto& gift : reply.models) {
    lines.push_back(T("donatelog1", ChatMarkup::OfName(gift->fromPlayerName), ChatMarkup::OfName(gift->toPlayerName),
                      gift->getNum, ChatMarkup::OfName(gift->fragName)));
  }
  OpenPage("DonateLogPage", lines);
}
