/*
 * Passes a tab's requests up to the TasksPage above it, so preloading and refreshing both end in
 * the page's Load.
 */
#include "features/tasks/pages/crusade/TasksSubContent.h"

#include "features/tasks/pages/crusade/TasksPage.h"

// The result is dereferenced unchecked: a tab must sit below a TasksPage.
TasksPage& TasksSubContent::ParentPage() const { return *node.GetAbove<TasksPage>(); }
void TasksSubContent::PreLoadTab() { Refresh(); }
void TasksSubContent::Refresh() { ParentPage().Load(*this); }
void TasksSubContent::OnClickSetFormation() { ParentPage().OnClickSetFormation(); }
