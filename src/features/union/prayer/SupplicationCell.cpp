/*
 * Shows one prayer with its progress, and lets the player give to it. SetData chooses the marks
 * and buttons and keeps the ids of the member and the fragment. OnClickDonate uses them to check
 * that the player has enough to spare, then leaves the question and the message to Give.
 */
#include "features/union/prayer/SupplicationCell.h"

#include "data/common/ChatMarkup.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "features/union/prayer/PrayedFragment.h"
#include "network/Talk.h"
#include "queries/TableUnionInfoBlo.h"
#include "tables/TableItem.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/ConfirmOnce.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/pictures/ShowPicture.h"

static Class<SupplicationCell> supplicationCellEntry{"SupplicationCell"};

void SupplicationCell::SetData(const msg::UnionPrayItem& prayModel, bool prayCall) {
  playerId = prayModel.prayPlayerId;
  fragId = prayModel.prayFragId;
  const int need = prayModel.needNum, got = prayModel.getNum;
  // Open is a prayer that the player could still help: 3 of 10 for another member. Only then does
  // isGive choose between the button and the mark for having given; a finished or own prayer shows
  // neither.
  const bool isFinished = got >= need, isOwn = playerId == Me().playerId, isOpen = !isFinished && !isOwn;
  finishState.SetActive(isFinished);
  donateBtn.SetActive(isOpen && prayModel.isGive == 0);
  donateDone.SetActive(isOpen && prayModel.isGive == 1);
  signSelf.SetActive(isOwn);
  // The page passes prayCall to each row alike, so the test for the own prayer keeps the effect to
  // that row.
  if (isOwn && prayCall) UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_Union_Donate, &node);

  ShowFace(*heroIcon, prayModel.prayPlayerIcon);
  playerName = ChatMarkup::OfName(prayModel.name);
  const auto* item = tableItemDao.GetById(fragId);
  itemIcon.SetActive(item);
  itemName = std::string(FieldOr(item, &TableItem::name, ""));
  if (item) itemIcon->InitItem(fragId, item->itemType, CommonIcon::NoCount, true);
  // 3 of 10 gives 0.3. A need of 0 counts as full, which also avoids a division by zero.
  progress = need > 0 ? static_cast<float>(got) / static_cast<float>(need) : 1;
  itemNum = isFinished ? "Max" : fmt::format("{}/{}", got, need);
}

// More is needed than what is given away.
void SupplicationCell::OnClickDonate() {
  const PrayedFragment fragment(fragId);
  const auto* row = TableUnionInfoBlo::GetUnionPrayFragByFragId(fragId);
  const auto* amounts = row ? TableUnionInfoBlo::GetUnionPrayFragNumById(row->fragType) : nullptr;
  const int64_t owned = fragment.Owned();
  // If 2 are given away, owning 2 is refused and 3 is enough. Missing table rows and a hero that
  // the player doesn't have end in the same message.
  if (!amounts || !fragment.IsOfOwnHero() || owned <= amounts->canGiveNum)
    return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("Union_Frag_NotEnough");
  Run(Give(T("Union_Supplicaton_Tips", playerName->GetText(), itemName->GetText(), amounts->canGiveNum, owned)));
}

Routine SupplicationCell::Give(std::string question) {
  const int64_t receiver = playerId;  // the row may show somebody else by the time of the answer
  if (co_await ConfirmOnce(Root().choices.isMarkedSupplicationTips, T("Tip"), question))
    Tell(msg::CSUnionPrayGive{.givePlayerId = receiver});
}
