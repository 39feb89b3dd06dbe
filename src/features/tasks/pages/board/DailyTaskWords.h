#pragma once
#include <string>

namespace msg {
struct DailyTaskInfo;
}

// How errands are told on their cards.
namespace DailyTaskWords {
std::string Level(const msg::DailyTaskInfo& task);   // that it takes
std::string Target(const msg::DailyTaskInfo& task);  // the first goal; empty without one
}
