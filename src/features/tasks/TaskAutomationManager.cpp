#include "features/tasks/TaskAutomationManager.h"

#include "startup/ClientStep.h"

static const ClientStep taskAutomationManagerStep{ClientStep::ClearAutoCompleteTask, &TaskAutomationManager::ClearAutoCompleteTask};
