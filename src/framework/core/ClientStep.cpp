#include "framework/core/ClientStep.h"

#include "base/EnumText.h"
#include "base/Log.h"

static std::multimap<ClientStep::Slot, void (*)()>& Entered() {
  static std::multimap<ClientStep::Slot, void (*)()> entered;
  return entered;
}

ClientStep::ClientStep(Slot slot, void (*action)()) { Entered().emplace(slot, action); }

void ClientStep::Run(Slot slot) {
  if (!Entered().contains(slot)) Log::Error("nobody takes the step {} of the client", text::NameOf(slot));
  for (auto [step, end] = Entered().equal_range(slot); step != end; ++step) {
    Guarded(fmt::format("step {} of the client", text::NameOf(slot)), step->second);
  }
}
