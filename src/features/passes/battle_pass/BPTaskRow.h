#pragma once
#include "protocol/passes.h"
#include "ui/rewards/CommonTaskItem.h"

// A task of the pass as lists show it. The day's are claimed, the week's pay by themselves.
CommonTaskItemData BPTaskRow(const msg::NavigationPassTaskItem& task);
