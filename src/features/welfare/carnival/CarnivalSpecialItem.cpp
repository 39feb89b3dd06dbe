#include "features/welfare/carnival/CarnivalSpecialItem.h"

#include "queries/TableCarnivalTaskBlo.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

static Class<CarnivalSpecialItem> carnivalSpecialItemEntry{"CarnivalSpecialItem"};
static Class<CarnivalSpecialItemTips> carnivalSpecialItemTipsEntry{"CarnivalSpecialItemTips"};

void CarnivalSpecialItemTips::Init(int) {
  node.SetActive(true);
  titleText = T("CarnivalItemName");
  Context = T("CarnivalItemDesc");
}

void CarnivalSpecialItem::SetData(int id, int type, int64_t count) {
  btn.SetActive(false);
  ComIcon.SetActive(true);
  ComIcon->SetData(id, type, count, {});
}

void CarnivalSpecialItem::SetSpecialData(int taskId) {
  if (const auto* task = TableCarnivalTaskBlo::GetCarnivalTask(taskId)) SetSpecialData(*task);
}

void CarnivalSpecialItem::SetSpecialData(const TableCarnivalTask& task) {
  btn.SetActive(true);
  ComIcon.SetActive(false);
  num = std::to_string(task.carnivalExp);
}

void CarnivalSpecialItem::Tell() {
  if (ItemTips) {
    ItemTips->Init(0);
  } else {
    Tip(T("CarnivalItemDesc"));
  }
}
