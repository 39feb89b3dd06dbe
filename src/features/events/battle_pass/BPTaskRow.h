#pragma once
#include "features/events/tasks/CommonTaskItem.h"
#include "protocol/passes.h"

// A task of the pass as lists show it. The day's are claimed, the week's pay by themselves.
CommonTaskItemData BPTaskRow(const msg::NavigationPassTaskItem& task);
