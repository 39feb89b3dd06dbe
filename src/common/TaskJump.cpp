#include "common/TaskJump.h"

#include "features/passes/battle_pass/BattlePassData.h"
#include "framework/switches/ModuleEnterUtility.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/pages/Page.h"

void JumpToTask(Page& page, int targetId) {
  if (!BattlePassData::Instance().GetOpenStateById(targetId)) {
    return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("notopenyield");
  }
  GoToTarget(page, targetId);
}

void GoToTarget(Page& page, int targetId) {
  if (!ModuleEnterUtility::IsCanEnterCheckTargetId(targetId, true)) return;
  page.Close();
  ModuleEnterUtility::EnterModule(targetId, false);
}
