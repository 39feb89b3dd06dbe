#pragma once
#include "assets/load_events/LoadEventBase.h"
#include "assets/load_events/LoadTools.h"
#include "engine/nodes/Component.h"

// What the views of one owner need loaded. Those who ask for the same get the same event:
//   auto* effect = loadEvents.SendEvent<ParticleLoadEvent>(particleId);
//   if (effect && effect->IsLoadComplete()) effect->SpawnParticle();
// Events live until `Uninitialize`.
class LoadEventManager : public Object {
 public:
  ~LoadEventManager() override { Uninitialize(); }

  void Initialize(Component& dependBehaviour, int maxLoadCountLimit = -1);  // on which its routines run
  void Uninitialize();
  void Tick();  // each frame; starts what waits for the limit

  // Takes a reference; none for arguments that name nothing, and before `Initialize`.
  template <class E, class... A>
  E* SendEvent(const A&... arguments) {
    E* event = GetEvent<E>(arguments...);
    if (!event) return nullptr;
    LoadEvent(*event);
    if (caught) caught->push_back(event);
    return event;
  }
  template <class E, class... A>
  E* GetEvent(const A&... arguments) {  // loads nothing
    if (!isInitialized) return nullptr;
    if (E* known = GetLoadEvent<E>(arguments...)) return known;
    return E::IsValid(arguments...) ? static_cast<E*>(Keep(std::make_unique<E>(*this, arguments...))) : nullptr;
  }
  template <class E, class... A>
  E* GetLoadEvent(const A&... arguments) const {  // only if somebody asked for it before
    const decltype(E::arguments) wanted(arguments...);
    for (auto* event : eventCache[static_cast<int>(E::Type)]) {
      if (static_cast<E*>(event)->arguments == wanted) return static_cast<E*>(event);
    }
    return nullptr;
  }
  LoadEventBase* GetLoadEvent(int instanceID) const;  // throws for an id that was never given out
  template <class E, class... A>
  LoadEventBase::LoadEventState GetEventStatus(const A&... arguments) const {
    const E* known = GetLoadEvent<E>(arguments...);
    return known ? known->GetLoadEventState() : LoadEventBase::LoadEventState::None;
  }
  LoadEventBase::LoadEventState GetEventStatus(int instanceID) const;
  void LoadEvent(LoadEventBase& event);

  // Between the two, what is sent is listed, so that its owner can release it again.
  void BeginCatchLoadEvents() { caught.emplace(); }
  void EndCatchLoadEvents() { caught.reset(); }
  const std::vector<LoadEventBase*>* GetCatchLoadEvents() const { return caught ? &*caught : nullptr; }

  bool IsLoading() const { return !loadEventQueue.empty() || GetLoadProgress() > 0; }
  int GetLoadProgress() const { return loadTool ? loadTool->LoadProgress() : 0; }  // under way
  int GetLoadTotalProgress() const { return loadTool ? loadTool->TotalLoadProgress() : 0; }

  LoadTools* LoadTool() { return loadTool ? &*loadTool : nullptr; }
  Running StartCoroutine(Routine routine) { return dependBehaviour->Run(std::move(routine)); }
  int GenerateInstanceID() { return ++lastInstanceID; }

 private:
  static constexpr int MAX_LOAD_COUNT = 100;

  LoadEventBase* Keep(std::unique_ptr<LoadEventBase> event);

  std::vector<std::unique_ptr<LoadEventBase>> allEventCache;  // by id
  std::array<std::vector<LoadEventBase*>, 7> eventCache;      // by type
  std::deque<LoadEventBase*> loadEventQueue;
  std::optional<LoadTools> loadTool;
  std::optional<std::vector<LoadEventBase*>> caught;
  Handle<Component> dependBehaviour;
  int maxLoadCount = -1, lastInstanceID = 0;
  bool isInitialized = false;
};
