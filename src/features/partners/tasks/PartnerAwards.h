#pragma once
#include "ui/icons/CommonIcon.h"

struct TablePartnerTask;
namespace msg {
struct SCGetPartnerTaskReward;
}

// What a task gives: the partners know each other better, and each gets experience and things.
void ShowPartnerAwards(Cell<CommonIcon>& icons, const TablePartnerTask& task, bool all);  // else one of each kind

// What it has given. The bar of the partners fills once the player has seen it.
void ShowPartnerAwards(const TablePartnerTask& task, const msg::SCGetPartnerTaskReward& got);
