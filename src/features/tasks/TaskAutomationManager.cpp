#include "features/tasks/TaskAutomationManager.h"

#include "startup/ClientStep.h"

static const ClientStep step{ClientStep::ClearAutoCompleteTask, &TaskAutomationManager::ClearAutoCompleteTask};
