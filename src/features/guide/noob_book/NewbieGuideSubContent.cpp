#include "features/guide/noob_book/NewbieGuideSubContent.h"

#include "features/guide/Events.h"
#include "framework/events/EventManager.h"
#include "queries/TableNewbieGuideBlo.h"
#include "tables/TableTextBlo.h"

using enum msg::NewbieGuideStateType;
using Group = msg::NewbieGuideGroup;

static Class<NewbieGuideSubContent> newbieGuideSubContentEntry{"NewbieGuideSubContent"};
static Class<NGSevenDaily> nGSevenDailyEntry{"NGSevenDaily"};
static Class<NGFeedbackAndGuide> nGFeedbackAndGuideEntry{"GrowthFeed"};

void NewbieGuideSubContent::OnCreate() {
  if (!receiveButton) return;
  receiveButton->onClick.Add([] { EventManager::TriggerEvent(CommonEvent::On_NewbieGuideGetAllAward); });
}

void NewbieGuideSubContent::Keep(const msg::SCNewbieGuide& told, int group) {
  m_param = told;
  m_type = group;
  endDays = fmt::format("{}{}", int{told.remaindays}, T("NewbieGuideEndDays"));
}

void NewbieGuideSubContent::SetParam(const msg::SCNewbieGuide& told, int group) {
  Keep(told, group);
  std::ranges::stable_sort(m_param.info, {}, [](const auto& task) {
    return std::pair(task->state == NEWBIEGUIDE_FINISH, int{task->taskId});
  });
}

std::vector<CommonTaskItemData> NewbieGuideSubContent::ToItems(const Tasks& infos) const {
  std::vector<CommonTaskItemData> items;
  for (const auto& task : infos) {
    CommonTaskItemData item{.taskId = task->taskId,
                            .state = std::min<int>(task->state, NEWBIEGUIDE_FINISH) - NEWBIEGUIDE_LOCK,
                            .progress = task->time,
                            .target = task->finishTimes,
                            .desc = std::to_string(task->taskId),
                            .rewards = task->items,
                            .picture = "scroll"};
    if (m_type != Group::SEVENDAY) {
      const auto* row = TableNewbieGuideBlo::GetDescByTaskId(task->taskId);
      item.desc = row ? std::string(row->description) : "";
      if (row && row->targetId > 0) item.jumpId = task->taskId;
    }
    items.push_back(std::move(item));
  }
  return items;
}

// --- in stages

static const TableNewbieGuideStageLock* StageOf(int stage, int group) {
  const auto rows = TableNewbieGuideBlo::GetByStateAndGroup(stage, group);
  return rows.empty() ? nullptr : rows.front();
}

void NGFeedbackAndGuide::SetParam(const msg::SCNewbieGuide& told, int group) {
  Keep(told, group);
  std::ranges::stable_sort(m_param.info, {}, [](const auto& task) {
    return std::pair(ReadyFirst(task->state - NEWBIEGUIDE_LOCK), int{task->taskId});
  });
  if (const auto* stage = StageOf(told.stage, group)) {
    stageImage = stage->image;
    iconScroll = CommonMethod::ParseItemBase(stage->reward);
  }
}

static std::string NameOfStage(int stage) {
  const auto names = text::Split(T("NewbieGuideStage"), ";");
  const auto* name = At(names, stage - 1);
  return name ? *name : "";
}

bool NGFeedbackAndGuide::IsFinished() const {
  return !StageOf(m_param.stage, m_type) || NameOfStage(m_param.stage).empty();
}

void NGFeedbackAndGuide::RefreshData() {
  subName = T(m_type == Group::GROWGGUIDE ? "NewbieGuideTabName1" : "NewbieGuideTabName2");
  stageObject.SetActive(!IsFinished());
  stageFinish.SetActive(IsFinished());
  if (IsFinished()) {
    if (receiveButton) receiveButton->node.SetActive(false);
    return NewbieGuideSubContent::RefreshData();
  }
  Tasks ofStage;
  for (const auto& task : m_param.info) {
    const auto* row = TableNewbieGuideBlo::GetDescByTaskId(task->taskId);
    if (row && row->stage == m_param.stage) ofStage.push_back(task);
  }
  const auto done = std::ranges::count_if(ofStage, [](const auto& task) { return task->state != NEWBIEGUIDE_LOCK; });
  stageName = NameOfStage(m_param.stage);
  completeTask = fmt::format("{}/{}", done, ofStage.size());
  if (receiveButton) receiveButton->node.SetActive(done == std::ssize(ofStage));
  ShowTasks(ofStage);
}
