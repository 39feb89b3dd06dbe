/*
 * Fills the card and the detail window of a task from the same PartnerTaskItemData. The card shows
 * shortened awards and the controls for its state; the window adds progress and the full awards.
 * Claiming only sends a request, and the card changes when its data is set again after the reply.
 */
#include "features/partners/tasks/PartnerTaskItem.h"

#include "features/partners/PartnerDataBlo.h"
#include "features/partners/tasks/PartnerAwards.h"
#include "framework/effects/CommonEffectManager.h"
#include "network/Talk.h"
#include "tables/TableTextBlo.h"

static Class<PartnerTaskItem> partnerTaskItemEntry{"PartnerTaskItem"};
static Class<PartnerTaskDetail> partnerTaskDetailEntry{"PartnerTaskDetail"};

std::string_view PartnerRank(int level) {
  std::string_view rank;
  for (const auto* row : PartnerDataBlo::GetAllPartnerLevel()) {
    // The last match wins, so the rows must rise by level. With C from 1, B from 4 and A from 7,
    // level 5 gives B; a level below the first row gives an empty text.
    if (row->level <= level) rank = row->maxQuality;
  }
  return rank;
}

void PartnerTaskItem::SetData(const PartnerTaskItemData& task) {
  using enum PartnerTaskItemState;
  taskId = task.row->id;
  taskRank = std::string(PartnerRank(task.row->rank));
  title = std::string(task.row->title);
  icon = task.row->icon;
  ShowPartnerAwards(awardDemo, *task.row, false);
  detail.SetActive(task.state == UnFinish);
  getAward.SetActive(task.state == UnGet);
  got.SetActive(task.state == Got);
  locked.SetActive(task.state == Lock);
  ShowGlow(task.state == UnGet);
}

void PartnerTaskItem::ShowGlow(bool isOn) {
  // The pointer itself records whether the glow is on, so repeated refreshes neither stack effects
  // nor restart them.
  if (isOn == (effectUnGot != nullptr)) return;
  // A held effect means that the glow is to go: the member is emptied and the old effect cleared.
  // Otherwise it was null, and a new one starts.
  if (const auto before = std::exchange(effectUnGot, nullptr)) return before->Clear();
  effectUnGot = CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId::Partner_UnGot, &getAward->node);
}

void PartnerTaskItem::OnClickGetAward() { Ask(msg::CSGetPartnerTaskReward{.taskId = taskId}); }

void PartnerTaskDetail::RefreshUI(const PartnerTaskItemData& task) {
  taskid = task.row->id;
  taskRank = std::string(PartnerRank(task.row->rank));
  title = std::string(task.row->title);
  description = task.Description();
  processPersonCount.SetActive(task.type == msg::PartnerTaskType::COOPERATION);
  processPersonCount = T("PartnerTaskPersonCountProcess", task.processPerson);
  processMyCount = T("PartnerTaskMyCountProcess", task.processMy);
  ShowPartnerAwards(awardDemo, *task.row, true);
}
