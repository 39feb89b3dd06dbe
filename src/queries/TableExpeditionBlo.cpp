#include "queries/TableExpeditionBlo.h"

// The expedition's prices are the first unbroken run of rows of its type; later refreshes cost what the last one does.
TableRefreshCost* TableExpeditionBlo::GetExpeditionRefreshCost(int refreshCount) {
  constexpr int expedition = 1;
  TableRefreshCost* last = nullptr;
  for (auto* row : tableRefreshCostDao) {
    if (row->type == expedition) {
      last = row;
      if (row->count == refreshCount) break;
    } else if (last) {
      break;
    }
  }
  return last;
}
