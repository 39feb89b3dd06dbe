/*
 * Fills the list of one medal kind when a refresh event for that kind arrives, and picks its first
 * entry. That pick and later presses run through CallBack, which copies the chosen entry into
 * curData, sets texts and buttons from it and lets the subclass draw the rest. Requests to the
 * server take their medal id from that copy.
 */
#include "features/collections/medals/MedalPanel.h"

#include "features/collections/Events.h"
#include "framework/events/EventManager.h"
#include "protocol/common.h"
#include "queries/TableItemBlo.h"
#include "tables/ItemStrings.h"
#include "ui/boxes/Confirm.h"
#include "ui/kit/Dress.h"

void MedalPanel::RegisterEvent() { On(CommonEvent::RefreshMedalPage, &MedalPanel::OnRefreshMedalPage); }

void MedalPanel::OnRefreshMedalPage(int type) {
  const auto* medals = type == medalType ? MedalModelManager::Instance().GetItemDatasByType(type) : nullptr;
  if (!medals) return;
  itemObj.Show(*medals, [this](MedalContentItem& item, const MedalContentItemDataBase& data) {
    item.RefreshUI(data, {this, &MedalPanel::CallBack});
  });
  // An empty list leaves curData and the right side as they were.
  if (!medals->empty()) CallBack(medals->front().tableId);
}

void MedalPanel::CallBack(int id) {
  for (const auto& item : itemObj.Shown()) {
    item->SetSelected(id);
    if (item->GetItemData().tableId == id) curData = item->GetItemData();
  }
  rightName = curData.name;
  desc = curData.desc;
  getInfo = curData.getInfo;
  const bool isWearable = medalType != msg::MedalType::MEDAL;
  useBtn.SetActive(isWearable && curData.medalState == msg::MedalState::HAVE);
  cancelUseBtn.SetActive(isWearable && curData.medalState == msg::MedalState::EQUIP);
  RefreshRight();
}

Routine MedalPanel::UnlockAfterQuestion() {
  // Kept before the wait, as another press may change curData while the question is open.
  const int id = curData.tableId;
  const auto* price = TableItemBlo::GetTableItem(CommonMethod::ParseItemBaseOne(curData.unlockCost).id);
  if (!price) co_return;
  if (co_await Confirm(text::Format(dress::Caption("花费{0}解锁资源-{1},是否确认？"), price->name, curData.name))) {
    MedalModelManager::Instance().SendCSUnlockMedal(medalType, id);
  }
}
