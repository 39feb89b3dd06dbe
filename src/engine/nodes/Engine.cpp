#include "engine/nodes/Engine.h"

#include "base/Clock.h"
#include "base/HandOver.h"
#include "base/Log.h"
#include "base/The.h"
#include "engine/nodes/Life.h"
#include "engine/nodes/Tell.h"
#include "engine/routines/Routines.h"

Engine& TheEngine() { return The<Engine>(); }

namespace {
constexpr int mostPhysicsSteps = 10;

template <class F>
void CallEach(StepList& list, const char* name, F&& call) {
  list.Run([&](Component& component) {
    try {
      call(component);
    } catch (const std::exception& error) {
      Log::Caught(fmt::format("{}.{}", component.Class().name, name), error);
    }
  });
}
}

void Engine::Frame(double seconds) {
  TheClock().Advance(seconds);
  Log::Deliver();
  HandOver::Run();
  RunHooks(Step::HandOver);
  RunHooks(Step::Input);
  const auto startNew = [this] {
    starting.Run([this](Component& component) {
      starting.Remove(component);
      Life::Start(component);
    });
  };
  startNew();
  RunHooks(Step::Start);
  StepPhysics();
  CallEach(frame, "OnFrame", [](Component& component) { component.OnFrame(); });
  RunHooks(Step::Frame);
  The<Routines>().RunDue(Wait::Frame);
  RunHooks(Step::Routines);
  RunHooks(Step::Animation);
  startNew();  // nobody is drawn before they have started
  CallEach(lateFrame, "OnLateFrame", [](Component& component) { component.OnLateFrame(); });
  RunHooks(Step::LateFrame);
  RunHooks(Step::Layout);
  RunHooks(Step::Draw);
  The<Routines>().RunDue(Wait::EndOfFrame);
  RunHooks(Step::EndOfFrame);
  RemoveDestroyed();
  RunHooks(Step::Free);
  Life::FreeMemory();
}

void Engine::RunHooks(Step step) { At(step).Guarded("frame"); }

void Engine::StepPhysics() {
  physicsTime += TheClock().delta;
  for (int i = 0; i < mostPhysicsSteps && physicsTime >= Clock::step; ++i) {
    physicsTime -= Clock::step;
    CallEach(physics, "OnPhysicsStep", [](Component& component) { component.OnPhysicsStep(); });
    The<Routines>().RunDue(Wait::PhysicsStep);
    afterPhysicsStep.Guarded("physics");
  }
  physicsTime = std::min<double>(physicsTime, Clock::step);  // what a long frame left over is not made up for
}

void Engine::Join(Component& component, bool started) {
  if (!started) return starting.Add(component);
  const ClassInfo& info = component.Class();
  if (info.Overrides(Call::OnPhysicsStep)) physics.Add(component);
  if (info.Overrides(Call::OnFrame)) frame.Add(component);
  if (info.Overrides(Call::OnLateFrame)) lateFrame.Add(component);
}

void Engine::Leave(Component& component) {
  starting.Remove(component);
  const ClassInfo& info = component.Class();
  if (info.Overrides(Call::OnPhysicsStep)) physics.Remove(component);
  if (info.Overrides(Call::OnFrame)) frame.Remove(component);
  if (info.Overrides(Call::OnLateFrame)) lateFrame.Remove(component);
}

void Engine::Tell(Call call, const std::function<void(Component&)>& tell) {
  std::vector<Handle<Component>> hearers;
  for (Node* top : TopNodes()) {
    top->Walk([&](Node& node) {
      std::ranges::copy(Hearers(node, call), std::back_inserter(hearers));
      return node.ActiveInTree();
    });
  }
  ::Tell(hearers, tell);
}

void Engine::Quit() {
  if (std::exchange(quitting, true)) return;
  Tell(Call::OnQuit, [](Component& component) { component.OnQuit(); });
}

void Engine::RemoveDestroyed() {
  const double now = TheClock().unscaledTime;
  std::erase_if(later, [&](const auto& entry) {
    if (entry.first > now) return false;
    Destroy(entry.second.Get());
    return true;
  });
  for (auto& object : std::exchange(destroyed, {})) {
    if (auto* node = dynamic_cast<Node*>(object.Get())) DestroyNow(node);
    if (auto* component = dynamic_cast<Component*>(object.Get())) DestroyNow(component);
  }
}

void Destroy(Node* node) {
  if (node && Life::MarkDestroyed(*node)) TheEngine().destroyed.emplace_back(*node);
}
void Destroy(Component* component) {
  if (component && Life::MarkDestroyed(*component)) TheEngine().destroyed.emplace_back(*component);
}
void DestroyNow(Node* node) {
  if (node) Life::Destroy(*node);
}
void DestroyNow(Component* component) {
  if (component) Life::Destroy(*component);
}
void DestroyAfter(Node* node, float seconds) {
  if (node) TheEngine().later.emplace_back(TheClock().unscaledTime + seconds, *node);
}
