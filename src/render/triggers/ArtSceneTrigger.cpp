/*
 * Reads the events that a scene writes for a trigger, one list for each kind, and sorts them into
 * the enter, stay and exit queues of the base class. The lists are first kept as written and only
 * become events in OnAfterDeserialize, which OnCreate calls. Enqueue also remembers each event's
 * kind and written form, from which OnBeforeSerialize builds the lists again.
 */
#include "render/triggers/ArtSceneTrigger.h"

#include "base/Log.h"
#include "engine/templates/Class.h"
#include "render/triggers/ArtEventKind.h"

static Class<ArtSceneTrigger> artSceneTriggerEntry{"ArtSceneTrigger"};

namespace {
// The position in storedKinds is the kind number, which also indexes `lists` and is kept in
// Origin, so the table and the array have to grow together.
struct StoredKind {
  const char *list, *kind;
};
// In the order in which events of the same sort value run.
constexpr StoredKind storedKinds[] = {
    {"forSerializeArtCreateGameObjectEvent", "ArtCreateGameObjectEvent"},
    {"forSerializeArtDestroyGameObjectEvent", "ArtDestroyGameObjectEvent"},
    {"forSerializeArtChangeAnimatorStateEvent", "ArtChangeAnimatorStateEvent"},
    {"forSerializeArtChangeCameraEffectEvent", "ArtChangeCameraEffectEvent"},
    {"forSerializeArtShowGameObjectEvent", "ArtShowGameObjectEvent"},
    {"forSerializeArtChangeSceneWeatherEvent", "ArtChangeWeatherEvent"},
    {"forSerializeArtChangeShadowModeEvent", "ArtChangeShadowMode"},
    {"forSerializeArtChangeLightProbeEvent", "ArtChangeLightProbeEvent"},
    {"forSerializeArtShowTipsEvent", "ArtShowTipsEvent"},
    {"forSerializeArtOpenPageEvent", "ArtOpenPageEvent"},
    {"forSerializeArtTriggerIntNumberEvent", "ArtTriggerIntNumber"},
};
}

struct ArtSceneTrigger::ListField : Field {
  static std::unique_ptr<Field> Make(const void*) { return std::make_unique<ListField>(); }
  void Copy(Component& to, const Component& from, const Twins&) const override {
    // Copying the written form is enough, because Enqueue resolves the references in it later,
    // against the node of the copy.
    In<form::List>(to) = In<form::List>(from);
  }
  void Read(Component& owner, const form::Value& value, const form::Place&) const override {
    In<form::List>(owner) = form::As<form::List>(value, "a list");
  }
};

ArtSceneTrigger::ArtSceneTrigger() {
  static_assert(std::size(storedKinds) == std::tuple_size_v<decltype(lists)>);
  for (size_t kind = 0; kind < lists.size(); ++kind) {
    DeclareField(this, &lists[kind], storedKinds[kind].list, &ListField::Make);
  }
}

void ArtSceneTrigger::OnAfterDeserialize() {
  for (size_t kind = 0; kind < lists.size(); ++kind) {
    // The list is emptied as it is taken, so a second call does not enter the same events twice.
    for (const form::Value& written : std::exchange(lists[kind].items, {})) {
      Guarded(node.Path(), [&] { Enqueue(kind, written); });
    }
  }
  for (Events* queue : {&EnterEventQueue, &StayEventQueue, &ExitEventQueue}) {
    // Lower sort values run first. The sort is stable, so equal ones keep the order of the table:
    // at value 0 an ArtCreateGameObjectEvent runs before an ArtOpenPageEvent.
    std::ranges::stable_sort(*queue, [](const auto& a, const auto& b) { return a->CompareTo(*b) < 0; });
  }
}

void ArtSceneTrigger::Enqueue(size_t kind, const form::Value& written) {
  const auto reader = ArtEventKind::All().find(storedKinds[kind].kind);
  if (reader == ArtEventKind::All().end()) throw NotSupported(fmt::format("there is no {}", storedKinds[kind].kind));
  const auto event = reader->second(form::As<form::Record>(written, "a record"), {&node, &node.Top()});

  // This follows the order of ExcuteTiming, where exit comes before stay, unlike the other lists
  // of queues here.
  Events* byTiming[] = {&EnterEventQueue, &ExitEventQueue, &StayEventQueue};
  const auto timing = static_cast<size_t>(event->EventExcuteTiming);
  // A timing outside the enum is dropped without an error, before it could index past the array.
  if (timing >= std::size(byTiming)) return;
  byTiming[timing]->push_back(event);
  origins[event.get()] = {kind, written};
}

std::vector<form::Setting> ArtSceneTrigger::OnBeforeSerialize() const {
  std::vector<form::Setting> stored;
  // Each kind gets its list first, even an empty one, so that the kind number can index `stored`
  // below.
  for (const StoredKind& kind : storedKinds) stored.push_back({kind.list, {form::List{}}});
  for (const Events* queue : {&EnterEventQueue, &StayEventQueue, &ExitEventQueue}) {
    for (const auto& event : *queue) {
      const auto origin = origins.find(event.get());
      // An event that did not come through Enqueue has no written form and is left out.
      if (origin == origins.end()) continue;
      // The form as it was read goes out, so changes made to the event since then are not stored.
      std::get<form::List>(stored[origin->second.kind].value.held).items.push_back(origin->second.written);
    }
  }
  return stored;
}
