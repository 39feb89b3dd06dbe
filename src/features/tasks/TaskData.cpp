#include "features/tasks/TaskData.h"

static const LoginDataEntry<TaskData> taskDataEntry;
