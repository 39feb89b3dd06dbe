#include "framework/core/ClientStep.h"

#include "base/EnumText.h"
#include "base/Log.h"

// Those of one slot by their place in the source, whatever order the program was linked in.
static auto& Entered() {
  static std::map<ClientStep::Slot, std::map<std::pair<std::string_view, unsigned>, void (*)()>> entered;
  return entered;
}

ClientStep::ClientStep(Slot slot, void (*action)(), std::source_location place) {
  Entered()[slot][{place.file_name(), place.line()}] = action;
}

void ClientStep::Run(Slot slot) {
  const auto steps = Entered().find(slot);
  if (steps == Entered().end()) return Log::Error("nobody takes the step {} of the client", text::NameOf(slot));
  for (const auto& [place, action] : steps->second) {
    Guarded(fmt::format("step {} of the client", text::NameOf(slot)), action);
  }
}
