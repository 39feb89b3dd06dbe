#include "engine/animation/Animator.h"

#include "base/Clock.h"
#include "base/Log.h"
#include "engine/animation/StateBehaviour.h"
#include "engine/templates/Class.h"

static Class<Animator> animatorEntry{"Animator"};

void Animator::OnCreate() {
  if (layers.empty()) Begin();
}

// A node that is switched off begins anew when it comes back; a disabled animator goes on where it stood.
void Animator::OnDisable() {
  Playback::OnDisable();
  if (node.ActiveInTree()) return;
  for (int i = 0; i < static_cast<int>(layers.size()); ++i)
    Tell(layers[i].told, &StateBehaviour::OnStateLeave, State(i));
  Begin();
}

void Animator::SetController(std::shared_ptr<const ::Controller> value) {
  controller = std::move(value);
  Begin();
}

void Animator::Begin() {
  layers.clear();
  if (!*controller) return;
  for (const auto& known : (*controller)->layers) {
    Layer& layer = layers.emplace_back();
    if (!known.states.empty()) Enter(layer, Start(known.states.front(), 0));
  }
}

Animator::Motion Animator::Start(const Known& state, double time) const {
  return {&state, (*controller)->FindClip(state.clip.empty() ? state.name : state.clip), time};
}

void Animator::Enter(Layer& layer, Motion next, float fadeSeconds) {
  layer.before = fadeSeconds > 0 ? layer.now : Motion{};
  layer.fade = fadeSeconds > 0 ? 0 : 1;
  layer.fadeSeconds = fadeSeconds;
  layer.now = std::move(next);
  layer.fresh = true;
}

void Animator::Play(std::string_view state, int layer, std::optional<float> time) {
  if (!HasState(state, layer)) return;
  if (layers.empty()) Begin();
  const Known& next = *(*controller)->Find(state, layer);
  if (&next != layers[layer].now.state || time) Enter(layers[layer], Start(next, time.value_or(0)));
}

void Animator::CrossFade(std::string_view state, float fade, int layer, float time) {
  if (!HasState(state, layer)) return;
  CrossFadeSeconds(state, fade * Start(*(*controller)->Find(state, layer), 0).Length(), layer, time);
}

void Animator::CrossFadeSeconds(std::string_view state, float seconds, int layer, float time) {
  if (!HasState(state, layer)) return;
  if (layers.empty()) Begin();
  Enter(layers[layer], Start(*(*controller)->Find(state, layer), time), seconds);
}

void Animator::SetParameter(std::string_view name, float value) {
  parameters.insert_or_assign(std::string(name), value);
}
float Animator::Parameter(std::string_view name) const {
  const auto found = parameters.find(name);
  return found == parameters.end() ? 0 : found->second;
}
void Animator::SetTrigger(std::string_view name) { triggers.emplace(name); }
void Animator::ResetTrigger(std::string_view name) {
  if (const auto found = triggers.find(name); found != triggers.end()) triggers.erase(found);
}

AnimatorState Animator::State(int layer) const {
  if (layer < 0 || layer >= static_cast<int>(layers.size()) || !layers[layer].now.state) return {};
  const Motion& now = layers[layer].now;
  const std::string path =
      now.state->path.empty() ? (*controller)->layers[layer].name + "." + now.state->name : now.state->path;
  return {now.state->name, path, static_cast<float>(now.time), now.Length(), now.clip && now.clip->loop};
}

std::vector<std::shared_ptr<const Clip>> Animator::Playing(int layer) const {
  if (layer < 0 || layer >= static_cast<int>(layers.size()) || !layers[layer].now.clip) return {};
  return {layers[layer].now.clip};
}

float Animator::ClipLength(std::string_view clip) const {
  const auto found = *controller ? (*controller)->FindClip(clip) : nullptr;
  return found ? found->length : 0;
}

void Animator::Step() { Advance(unscaled ? TheClock().unscaledDelta : TheClock().delta); }

// What is called on the way may play other states, or put another controller in.
void Animator::Advance(float seconds) {
  if (layers.empty()) Begin();
  const auto held = *controller;
  for (int i = 0; i < static_cast<int>(layers.size()) && held == *controller; ++i) {
    if (!layers[i].now.state) continue;
    LeadOn(i, false);
    TellBehaviours(i);
    if (held == *controller) Move(i, seconds * speed);
  }
}

void Animator::Move(int index, float seconds) {
  Layer& layer = layers[index];
  Motion& now = layer.now;
  const float from = static_cast<float>(now.time * now.Length());
  now.time += static_cast<double>(seconds) * now.state->speed / now.Length();
  if (layer.fade < 1) {
    layer.fade = std::min(1.0, layer.fade + std::abs(seconds) / layer.fadeSeconds);
    layer.before.time += static_cast<double>(seconds) * layer.before.state->speed / layer.before.Length();
    if (layer.before.clip) layer.before.clip->Pose(node, static_cast<float>(layer.before.time * layer.before.Length()));
  }
  const auto clip = now.clip;
  float to = static_cast<float>(now.time * now.Length());
  const bool begins = from == 0 && seconds > 0;
  if (clip) clip->Pose(node, to, static_cast<float>(layer.fade));
  std::shared_ptr<const Clip> next;  // has begun within this step
  float intoNext = 0;
  if (now.time >= 1 && LeadOn(index, true)) {
    next = now.clip;
    intoNext = static_cast<float>(now.time * now.Length());
    if (clip) to = std::min(to, clip->length);
  }
  if (clip) clip->CallEvents(node, begins ? std::nextafter(from, -1.f) : from, to);
  if (next && intoNext > 0 && Playing(index) == std::vector{next}) next->CallEvents(node, -1, intoNext);
}

const Controller::Exit* Animator::OpenExit(const Layer& layer, bool atEnd) {
  for (const auto& exit : layer.now.state->exits) {
    const auto& [parameter, test, value] = exit.when;
    if (parameter.empty() != atEnd) continue;
    const float now = Parameter(parameter);
    if (atEnd || (test == '=' && now == value) || (test == '<' && now < value) || (test == '>' && now > value))
      return &exit;
    if (test != 0) continue;
    if (const auto trigger = triggers.find(parameter); trigger != triggers.end()) {
      triggers.erase(trigger);
      return &exit;
    }
    if (now != 0) return &exit;
  }
  return nullptr;
}

// At its end a state hands over what is left of the time.
bool Animator::LeadOn(int index, bool atEnd) {
  Layer& layer = layers[index];
  const auto* exit = OpenExit(layer, atEnd);
  const Known* next = exit ? (*controller)->Find(exit->next, index) : nullptr;
  if (!next) return false;
  const double left = atEnd ? (layer.now.time - 1) * layer.now.Length() : 0;
  Enter(layer, Start(*next, 0));
  layer.now.time = left / layer.now.Length();
  return true;
}

void Animator::TellBehaviours(int index) {
  Layer& layer = layers[index];
  const Known* now = layer.now.state;
  const bool entered = std::exchange(layer.fresh, false);
  const Known* told = std::exchange(layer.told, now);
  if (now->behaviours.empty() && (!told || told->behaviours.empty())) return;
  const AnimatorState state = State(index);
  if (!entered) return Tell(now, &StateBehaviour::OnStateStep, state);
  Tell(told, &StateBehaviour::OnStateLeave, state);
  Tell(now, &StateBehaviour::OnStateEnter, state);
}

void Animator::Tell(const Known* known, void (StateBehaviour::*call)(Animator&, const AnimatorState&),
                    const AnimatorState& now) {
  if (!known) return;
  const auto held = *controller;  // `known` is a part of it
  for (const std::string& name : known->behaviours) {
    const auto all = node.GetAll<StateBehaviour>();
    const auto found = std::ranges::find_if(all, [&](StateBehaviour* behaviour) {
      return *behaviour->state == known->name && ClassInfo::Find(name) == &behaviour->Class();
    });
    auto* behaviour = found != all.end() ? *found : dynamic_cast<StateBehaviour*>(node.Add(name));
    if (!behaviour) continue;
    behaviour->state = known->name;
    Guarded(name, [&] { (behaviour->*call)(*this, now); });
  }
}

template ClassInfo& ClassInfo::Of<Animator>();
