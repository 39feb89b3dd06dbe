/*
 * Shows the chores, sends the ticked ones in one request and opens a page with what they brought.
 * On opening, the server is asked for their states; each is joined with its table row and given to
 * the item on the page that has the same taskId. The start button collects a message from each
 * item that can be paid. When the results arrive, the same ids lead back to the items, which make
 * the data for the cards.
 */
#include "features/assistant/TinkrelLittleAssistant.h"

#include "tables/TableEastCollapseTask.h"

static Class<TinkrelLittleAssistantItemList> assistantItemListEntry{"TinkrelLittleAssistantItemList"};
static PageClass<TinkrelLittleAssistant> littleAssistantEntry{"AssistantMainPage"};

void TinkrelLittleAssistantItemList::Init(const std::vector<TinkrelTaskState>& states) {
  // Gathered afresh each time, so that an item erased by an earlier Init can be found again.
  taskList = node.GetAllBelow<TinkrelLittleAssistantItem>(true);
  for (const TinkrelTaskState& state : states) {
    TinkrelLittleAssistantItem* item = GetTaskById(state.taskId);
    if (!item) continue;
    item->Init(state);
    // Erased only after its own Init, which hides it. From then on neither the start button nor
    // the results reach it.
    if (!state.isDisplay) std::erase(taskList, item);
  }
}

TinkrelLittleAssistantItem* TinkrelLittleAssistantItemList::GetTaskById(int id) const {
  return Find(taskList, [=](const TinkrelLittleAssistantItem& item) { return item.taskId == id; });
}

void TinkrelLittleAssistant::DoOpen() {
  QXPage::DoOpen();
  On(&TinkrelLittleAssistant::ShowTasks);
  On(&TinkrelLittleAssistant::ShowResults);
  Ask(msg::CSEnterEastCollapse{});
}

void TinkrelLittleAssistant::ShowTasks(const msg::SCEnterEastCollapse& reply) {
  std::vector<TinkrelTaskState> states;
  for (const auto& task : reply.tasks) {
    // A chore without a row, or whose row is not open, is hidden whatever state the server sends.
    const auto* row = tableEastCollapseTaskDao.GetById(task->id);
    states.push_back({.title = std::string(row ? row->itemName : ""),
                      .taskId = task->id,
                      .isDisplay = row && row->isOpen == 1,
                      .isOpen = task->state == 1,
                      .isLastSelect = task->isCheck == 1,
                      .msg = task->errorcode,
                      .customMsg = task->customMsg});
  }
  content->Init(states);
}

// What cannot be paid is left out. With nothing else ticked there is nothing to ask for.
void TinkrelLittleAssistant::OnClickStartButton() {
  msg::CSEastCollapseOneKey request;
  bool isAnyTicked = false;
  for (auto* item : content->All()) {
    if (!item->IsSelect()) continue;
    isAnyTicked = true;
    if (item->Check()) request.msgs.push_back(item->GetTaskStartMsg());
  }
  // No tick at all still sends an empty request, but if every ticked chore fails its Check,
  // nothing is sent.
  if (!isAnyTicked || !request.msgs.empty()) Ask(request);
}

void TinkrelLittleAssistant::ShowResults(const msg::SCEastCollapseOneKey& reply) {
  std::vector<RewardParam> results;
  for (const auto& reward : reply.eastcollapserewards) {
    // Results for ids that are not in the list are dropped.
    if (auto* item = content->GetTaskById(reward->itemid)) results.push_back(item->GetRewardParam(reward));
  }
  OpenPage("AssistantRewardPage", results);
}
