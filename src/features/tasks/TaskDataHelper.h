#pragma once
#include "features/tasks/TaskData.h"

// What tasks have to do with an NPC, an item or a resource, and the words that tell where they stand.
namespace TaskDataHelper {
const TaskData::Tasks& GetTasksByRelatedNpcId(int npcId);
const TaskData::Targets& GetTaskTargetsByRelatedNpcId(int npcId);
const TaskData::Targets& GetTaskTargetsByRelatedItemId(int itemId);
bool IsTaskRelatedNpcId(int npcId);
bool IsTaskRelatedItemId(int itemId);
bool IsTaskRelatedResource(int resourceId);

// The goals in progress, a line for each; or else what the player has to do with the task. Colours are optional:
// "#359B15".
std::string GetTaskTargetDesc(const TaskLocal& task, std::string_view textColor = {},
                              std::string_view progressColor = {});
std::string GetTaskTargetDesc(const TaskTargetLocal& target, std::string_view textColor = {},
                              std::string_view progressColor = {});
std::string GetTaskStatusDesc(const TaskLocal& task, std::string_view textColor = {});
std::string StringFormatColor(const std::string& text, std::string_view color);
std::string GetNpcName(int npcId);
std::string GetNpcTypeName(int npcType);
}
