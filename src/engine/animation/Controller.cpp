#include "engine/animation/Controller.h"

#include "base/Parse.h"
#include "engine/templates/DataAsset.h"

static DataAsset<Controller> controllerEntry{"Controller"};

Controller::Condition::Condition(std::string_view text) {
  const auto at = text.find_first_of("=<>");
  parameter = text.substr(0, at);
  if (at == text.npos) return;
  test = text[at];
  const auto number = text::Parse<float>(text.substr(at + 1));
  if (!number) throw BadArgument(fmt::format("\"{}\" compares with no number", text));
  value = *number;
}

std::shared_ptr<const Clip> Controller::FindClip(std::string_view name) const {
  const auto found = std::ranges::find(clips, name, [](const auto& clip) -> std::string_view { return clip->name; });
  return found == clips.end() ? nullptr : *found;
}

const Controller::State* Controller::Find(std::string_view wanted, int layer) const {
  if (layer < 0 || layer >= static_cast<int>(layers.size())) return nullptr;
  const Layer& in = layers[layer];
  const auto found = std::ranges::find_if(in.states, [&](const State& state) {
    if (state.name == wanted || (!state.path.empty() && state.path == wanted)) return true;
    return state.path.empty() && wanted.size() == in.name.size() + 1 + state.name.size() &&
           wanted.starts_with(in.name) && wanted.ends_with(state.name);
  });
  return found == in.states.end() ? nullptr : &*found;
}
