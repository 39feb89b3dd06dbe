#include "features/collections/DecorateFarmePageManager.h"

#include "framework/switches/SwitchManager.h"
#include "tables/TableSwitchCondition.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/pages/PageManager.h"

void DecorateFarmePageManager::OpenecorateFarmePage(PlayerFrameType pageType) {
  if (CheckSwitch("DecorateFrame")) OpenPage("DecorateFramePage", pageType);
}

bool DecorateFarmePageManager::CheckSwitch(std::string_view switchName) {
  if (SwitchManager::Instance().GetSwitchStates(switchName)) return true;
  if (const auto* row = tableSwitchConditionDao.GetById(switchName)) {
    GlobalLazyMessageManager::Instance().CreateGlobalPopTip(std::string(row->clienTaskName),
                                                            TableType::TableTextFullContent);
  }
  return false;
}
