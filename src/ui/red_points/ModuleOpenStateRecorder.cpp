#include "ui/red_points/ModuleOpenStateRecorder.h"

#include "network/Talk.h"
#include "protocol/system.h"

void ModuleOpenStateRecorder::Init() {
  UnInit();
  On(&ModuleOpenStateRecorder::OnSCGetAllModuleOpenState);
  On(&ModuleOpenStateRecorder::OnSCUpdateModuleOpenState);
  Ask(msg::CSGetAllModuleOpenState{});
}

void ModuleOpenStateRecorder::UnInit() {
  Lasting().End();
  allStates.clear();
}

int ModuleOpenStateRecorder::GetState(std::string_view switchName) const {
  const auto found = allStates.find(switchName);
  return found == allStates.end() ? 0 : found->second;
}

void ModuleOpenStateRecorder::SetState(const std::string& switchName) const {
  Ask(msg::CSUpdateModuleOpenState{.switchName = switchName});
}

void ModuleOpenStateRecorder::OnSCGetAllModuleOpenState(const msg::SCGetAllModuleOpenState& reply) {
  for (const auto& module : reply.states) allStates[module->switchName] = module->state;
}

void ModuleOpenStateRecorder::OnSCUpdateModuleOpenState(const msg::SCUpdateModuleOpenState& reply) {
  if (reply.state) allStates[reply.state->switchName] = reply.state->state;
}
