#include "engine/nodes/Component.h"

#include "base/Log.h"
#include "base/The.h"
#include "engine/nodes/Life.h"
#include "engine/nodes/Making.h"
#include "engine/nodes/Sleep.h"
#include "engine/routines/Routines.h"

Component::Component() : node(Making::Current().node), info(Making::Current().info) { Making::Current().owner = this; }

Component::~Component() = default;

void Component::SetEnabled(bool value) {
  if (enabled == value || ended) return;
  enabled = value;
  Life::EnabledChanged(*this);
}

Component::Extras& Component::More() {
  if (!extras) extras = std::make_unique<Extras>();
  return *extras;
}

Scope& Component::Lasting() { return live ? More().untilDisabled : More().untilDestroyed; }

Running Component::Run(Routine routine) {
  const bool isLater = The<Sleep>().Holds(*this);
  if (!IsActive() && !isLater) {
    Log::Warning("{} is not active and cannot run a routine", info.name);
    return {};
  }
  auto run =
      isLater ? The<Sleep>().BeginLater(*this, std::move(routine)) : The<Routines>().Begin(std::move(routine), *this);
  if (!run->IsDone()) {
    auto& runs = More().runs;
    std::erase_if(runs, [](const auto& old) { return old->IsDone(); });
    runs.push_back(run);
    // Its own first stretch may have switched the component off.
    if (!IsActive() && !The<Sleep>().Holds(*this)) run->Stop();
  }
  return run;
}

void Component::StopAll() {
  if (!extras) return;
  for (auto& run : std::exchange(extras->runs, {})) run->Stop();
}

void Component::CallLater(float seconds, Callback<void()> callback) { CallEvery(seconds, -1, std::move(callback)); }

void Component::CallEvery(float first, float interval, Callback<void()> callback) {
  The<Routines>().Call(*this, first, interval, std::move(callback));
}

void Component::CancelCalls() { The<Routines>().CancelCalls(*this); }
void Component::CancelCall(const Callback<void()>& callback) { The<Routines>().CancelCalls(*this, &callback); }
