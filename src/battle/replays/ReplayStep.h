#pragma once
#include <deque>

#include "protocol/Message.h"
#include "protocol/Ref.h"

namespace msg {
struct ReplayData;
}

enum class ReplayStepEnum { RoundExport, HeroAction, Result };

// The recorded messages of one round's beginning, of one turn, or of the result with the turn that it cut short.
struct ReplayStep {
  ReplayStepEnum step;
  std::vector<Message> stepMessages;

  // In the order of their indexes. What belongs to no turn, and a turn without an end, are left out.
  static std::deque<ReplayStep> Group(std::vector<msg::Ref<msg::ReplayData>> records);
};
