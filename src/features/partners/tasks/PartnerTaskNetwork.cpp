/*
 * Keeps the list of partner tasks as the server tells it and announces each change. A full answer
 * replaces the list, a push replaces one task, and a claim marks one as got. Each of these paths
 * sorts before it triggers its event, so listeners find the list in its final order. Tasks pass
 * through ServerData2ClientData, which drops those that the table lacks; that is why row can be
 * used without a check.
 */
#include "features/partners/tasks/PartnerTaskNetwork.h"

#include "base/Format.h"
#include "base/Log.h"
#include "base/Numbers.h"
#include "features/partners/Events.h"
#include "features/partners/tasks/PartnerAwards.h"
#include "features/rewards/GetPage.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "tables/TableTextBlo.h"

using namespace CommonEvent;

static const LoginDataEntry<PartnerTaskNetwork> partnerTaskNetworkEntry;

std::string PartnerTaskItemData::Description() const {
  return TableTextBlo::TransferText(text::Format(row->description, row->num, row->tacit, row->exp));
}

// None where the table does not know the task.
static std::optional<PartnerTaskItemData> ServerData2ClientData(const msg::PartnerTaskInfo& info) {
  const auto* row = tablePartnerTaskDao.GetById(info.taskId);
  if (!row) {
    Log::Error("there is no partner task {}", int(info.taskId));
    return {};
  }
  // The state is cast straight from the server's number, so the values of PartnerTaskItemState
  // must match the protocol: 2 becomes UnGet.
  return PartnerTaskItemData{
      .row = row,
      .state = static_cast<PartnerTaskItemState>(int(info.state)),
      .type = info.taskType,
      .processPerson = fmt::format("{}/{}", int(info.completePlayerCount), int(info.needPlayerCount)),
      .processMy = fmt::format("{}/{}", int(info.completeConditionNum), int(info.needConditionNum))};
}

void PartnerTaskNetwork::Listen() {
  On([this](const msg::SCPartnerAllTask& all) {
    taskListData.clear();
    for (const auto& info : all.taskInfos) {
      if (auto task = ServerData2ClientData(*info)) taskListData.push_back(std::move(*task));
    }
    Sort();
    EventManager::TriggerEvent(PARTNER_TASK_OPEN);
  });
  On([this](const msg::SCRefreshPartnerTaskInfo& push) {
    if (push.taskInfo) Refresh(*push.taskInfo);
  });
  On(&PartnerTaskNetwork::Got);
}

void PartnerTaskNetwork::Refresh(const msg::PartnerTaskInfo& info) {
  const auto changed = ServerData2ClientData(info);
  if (!changed) return;
  for (auto& task : taskListData) {
    // Both rows come from the same table, so equal pointers mean the same task. A task that is not
    // in the list yet is not added.
    if (task.row == changed->row) task = *changed;
  }
  Sort();
  EventManager::TriggerEvent(PARTNER_TASK_REFRESH_DETAIL);
}

void PartnerTaskNetwork::Sort() {
  using enum PartnerTaskItemState;
  SortBy(taskListData, [](const PartnerTaskItemData& task) {
    constexpr PartnerTaskItemState order[] = {UnGet, UnFinish, Got, Lock};
    // The key is the position in this array: UnGet 0, UnFinish 1, Got 2, Lock 3. A state outside
    // it would get 4 and sort last.
    return std::ranges::find(order, task.state) - order;
  });
}

void PartnerTaskNetwork::Got(const msg::SCGetPartnerTaskReward& reply) {
  // Set before the event below, because the task tab derives its rank letter from it when it
  // refreshes.
  taticLevel = reply.partnerLev;
  for (auto& task : taskListData) {
    if (task.row->id != reply.taskId) continue;
    task.state = PartnerTaskItemState::Got;
    ShowPartnerAwards(*task.row, reply);
  }
  // Sorting waits until the loop is over, as it would move the tasks being walked through.
  Sort();
  EventManager::TriggerEvent(PARTNER_TASK_GOT);
}
