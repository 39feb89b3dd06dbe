#include "ui/shared_pages/BuffDescPage.h"

#include "queries/TableBuffBlo.h"
#include "ui/UGUITools.h"

static PageClass<BuffDescPage> buffDescPageEntry{"BuffDescPage", PopUp};

void BuffDescPage::DoOpen() {
  UGUITools::DestroyChildren(*grid);
  for (const TableBuffView* buff : TableBuffBlo::GetAllTableBuffView()) {
    if (buff->IsShowInManual >= 1) buffDescItemPrefab.Copy(grid).Init(*buff);
  }
}
