#include "features/tasks/TaskAutomationManager.h"

#include "framework/core/ClientStep.h"

static const ClientStep taskAutomationManagerStep{ClientStep::ClearAutoCompleteTask, &TaskAutomationManager::ClearAutoCompleteTask};
