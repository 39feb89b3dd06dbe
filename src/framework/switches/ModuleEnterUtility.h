#pragma once
#include <string_view>

struct TableGameModuleTarget;

// Leads the player to a feature. What stands behind a target id is a row of `TableGameModuleTarget`: a page to open,
// somebody to walk to, and what must be open before.
namespace ModuleEnterUtility {
// Whether a button that leads there is of use.
bool IsCanEnterCheckTargetId(int targetId, bool showTips = false);
bool EnterModuleCheck(const TableGameModuleTarget& target, bool showTips);

// The same for a switch and a list of rules, "5,1". The first rule that fails ends it.
bool EnterModuleCheck(std::string_view customRule, std::string_view switchConditionName, bool showTips);
bool EnterModuleCustomRuleCheck(std::string_view customRule, bool showTips);
bool CheckEnterRule(int rule, bool showTips);

void EnterModule(int targetId, bool isCheck = true);
}
