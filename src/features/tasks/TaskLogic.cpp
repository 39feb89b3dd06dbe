#include "features/tasks/TaskLogic.h"

static const LoginDataEntry<TaskLogic> taskLogicEntry;
