/*
 * Carries out the timed items by which a cutscene acts on nodes, lights and the overlay. Some act
 * once in Trigger; the shake and the light curves work from the time since their start, taken as a
 * share of their duration. Items that switch objects can also hand out a function that puts the
 * old state back.
 */
#include "story/cutscene/SceneActions.h"

#include "base/Random.h"
#include "engine/looks/Light.h"
#include "engine/templates/Class.h"
#include "story/cutscene/CutsceneUtils.h"
#include "story/cutscene/PlotClipLightManager.h"
#include "story/plot/PlotUI.h"

static Class<ActorShakeCurved> actorShakeCurvedEntry{"ActorShakeCurved"};
static Class<AssignActor> assignActorEntry{"AssignActor"};
static Class<EnableObjectAtPath> enableObjectAtPathEntry{"EnableObjectAtPath"};
static Class<DisableObjectAtPath> disableObjectAtPathEntry{"DisableObjectAtPath"};
static Class<SetLightColorCurved> setLightColorCurvedEntry{"SetLightColorCurved"};
static Class<SetSceneLightColor> setSceneLightColorEntry{"SetSceneLightColor"};
static Class<SetSceneLightDirection> setSceneLightDirectionEntry{"SetSceneLightDirection"};
static Class<ShowChatBubble> showChatBubbleEntry{"ShowChatBubble"};
static Class<ShowSubtitle> showSubtitleEntry{"ShowSubtitle"};

void ActorShakeCurved::SetTime(Node* actor, float sinceStart, float) {
  if (!actor || Duration() <= 0 || sinceStart < 0 || sinceStart > Duration()) return;
  const float strength = noiseStrengthCurve->At(sinceStart / Duration());
  // The two draws are independent. With a strength of 0.1 and a horizontal of 2, one call moves
  // the actor at most 0.2 to either side.
  const float across = strength * horizontal * Random::Float(-1, 1), up = strength * vertical * Random::Float(-1, 1);
  actor->SetPosition(actor->Position() + actor->Up() * up + actor->Right() * across);
}

void AssignActor::Trigger(Node*) {
  if (TrackGroup* group = Group()) group->SetActor(CutsceneUtils::GetGameObjectAtPath(*actorPath));
}

Node* SwitchObjectAtPath::Target(const Node* actor) const {
  if (!isRelative) return CutsceneUtils::GetGameObjectAtPath(*path);
  // A relative path starts at the actor, so without an actor or with an empty path there is no
  // target.
  return actor && !path->empty() ? actor->Find(*path) : nullptr;
}

void SwitchObjectAtPath::Switch(const Node* actor, bool on) const {
  if (Node* target = Target(actor)) target->SetActive(on);
}

std::vector<std::function<void()>> SwitchObjectAtPath::CacheState() {
  const TrackGroup* group = Group();
  // No actor is passed in here, so a relative path is followed from the actor that the group has
  // now.
  const Handle<Node> target = Target(group ? group->Actor() : nullptr);
  if (!target || runtimeRevertMode == RevertMode::Finalize) return {};
  return {[target, wasActive = target->Active()] {
    // The node may be gone by the time this runs, which the Handle shows.
    if (target) target->SetActive(wasActive);
  }};
}

void SetLightColorCurved::SetTime(Node* actor, float sinceStart, float) {
  // Both ends count: at 2 out of 4 the curves are read at 0.5, and at 4 they are read at 1.
  if (Duration() > 0 && sinceStart >= 0 && sinceStart <= Duration()) SetColor(actor, sinceStart / Duration());
}

void SetLightColorCurved::SetColor(Node* actor, float at) const {
  if (auto* light = actor ? actor->Get<Light>() : nullptr)
    light->SetColor({rCurve->At(at), gCurve->At(at), bCurve->At(at), 1});
}

void SetSceneLightColor::Trigger(Node*) { PlotClipLightManager::Instance().SetSceneLightColor(color); }
void SetSceneLightDirection::Trigger(Node*) { PlotClipLightManager::Instance().SetSceneLightDirection(direction); }

void ShowChatBubble::Trigger(Node* actor) {
  if (auto* overlay = PlotUI::Instance()) {
    // The id hangs on this item, so a second trigger of the same item names the same bubble.
    const std::string id = fmt::format("chatBubble_{}", Handle(this).Serial());
    overlay->ShowChatBubble(id, "Standard", actor, offset, text, Duration());
  }
}

void ShowSubtitle::Trigger(Node*) {
  if (auto* overlay = PlotUI::Instance()) overlay->ShowSubtitle(text, Duration());
}
