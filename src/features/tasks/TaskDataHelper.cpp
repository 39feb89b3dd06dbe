#include "features/tasks/TaskDataHelper.h"

#include "base/Text.h"
#include "queries/TableSceneBlo.h"
#include "tables/TableTextBlo.h"

using namespace TaskIndex;

const TaskData::Tasks& TaskDataHelper::GetTasksByRelatedNpcId(int npcId) {
  return TaskData::Instance().GetTasks(INDEX_NPC_TASK_NPCID, npcId);
}
const TaskData::Targets& TaskDataHelper::GetTaskTargetsByRelatedNpcId(int npcId) {
  return TaskData::Instance().GetTaskTargets(INDEX_NPC_TARGET_NPCID, npcId);
}
const TaskData::Targets& TaskDataHelper::GetTaskTargetsByRelatedItemId(int itemId) {
  return TaskData::Instance().GetTaskTargets(INDEX_ITEM_TARGET_ITEMID, itemId);
}
bool TaskDataHelper::IsTaskRelatedNpcId(int npcId) {
  return TaskData::Instance().GetTaskObjectCount(INDEX_NPC_NPCID, npcId) > 0;
}
bool TaskDataHelper::IsTaskRelatedItemId(int itemId) {
  return TaskData::Instance().GetTaskObjectCount(INDEX_ITEM_ITEMID, itemId) > 0;
}
bool TaskDataHelper::IsTaskRelatedResource(int resourceId) {
  return TaskData::Instance().GetTaskObjectCount(INDEX_RESOURCE_RESOURCEID, resourceId) > 0;
}

std::string TaskDataHelper::StringFormatColor(const std::string& text, std::string_view color) {
  return color.empty() ? text : fmt::format("<color='{}'>{}</color>", color, text);
}

std::string TaskDataHelper::GetTaskTargetDesc(const TaskLocal& task, std::string_view textColor,
                                              std::string_view progressColor) {
  if (task.taskState != TaskState::TASK_DOING) return GetTaskStatusDesc(task, textColor);
  std::vector<std::string> lines;
  for (const auto& [id, target] : task.taskTargets) {
    if (target->targetState != TargetState::TARGET_DOING) continue;
    std::string line = GetTaskTargetDesc(*target, textColor, progressColor);
    if (!line.empty()) lines.push_back(std::move(line));
  }
  return text::Join(lines, "\n");
}

std::string TaskDataHelper::GetTaskTargetDesc(const TaskTargetLocal& target, std::string_view textColor,
                                              std::string_view progressColor) {
  if (!target.CanFinish()) return StringFormatColor(target.GetCantFinishDescription(), textColor);
  std::string line = StringFormatColor(T("text_target_desc_template", target.TargetDesc()), textColor);
  if (target.HasProgress()) {
    line += StringFormatColor(T("text_target_desc_progress_template", target.currentProgress, target.totalProgress),
                              progressColor);
  }
  return line;
}

// Whom the player has to see for a task.
static std::string DescribeWay(const TaskLocal& task, const std::optional<TaskAcceptHandOverInfo>& way,
                               const char* elseKey, std::string_view color) {
  using enum TaskAcceptHandOverType;
  using namespace TaskDataHelper;
  if (!way) return task.TaskDesc();
  if (way->type == GotoNpcAndTalkToNpc || way->type == TalkToNpc)
    return StringFormatColor(T("text_task_npc_talkto", GetNpcName(way->npcId)), color);
  if (way->type == GotoNpcAndTalkToNpcOfType)
    return StringFormatColor(T("text_task_npc_goto_type", GetNpcTypeName(way->npcType)), color);
  return fmt::format("【{}】", StringFormatColor(T(elseKey), color));
}

std::string TaskDataHelper::GetTaskStatusDesc(const TaskLocal& task, std::string_view textColor) {
  switch (task.taskState) {
    case TaskState::TASK_FAIL: return StringFormatColor(T("text_task_fail_desc"), textColor);
    case TaskState::TASK_OK: return DescribeWay(task, task.taskHandOverInfo, "text_task_npc_hud_finished", textColor);
    case TaskState::TASK_ACCEPTABLE:
      if (!task.CheckGetCondition()) return StringFormatColor(task.GetCantAcceptDescription(), textColor);
      if (!task.CheckGetTime()) return StringFormatColor(task.GetNotAtCanGetTimeDescription(), textColor);
      return DescribeWay(task, task.taskAcceptInfo, "text_task_npc_hud_acceptable", textColor);
    default: return task.TaskDesc();
  }
}

std::string TaskDataHelper::GetNpcName(int npcId) {
  const auto* npc = TableSceneBlo::GetTableSceneNpc(npcId);
  return npc ? TableTextBlo::TransferText(npc->name.empty() ? npc->dialogTitle : npc->name) : "";
}
std::string TaskDataHelper::GetNpcTypeName(int npcType) {
  return TableTextBlo::GetModuleText(fmt::format("npc_type_name_{}", npcType));
}
