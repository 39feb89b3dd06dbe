/*
 * Plays what the actors of a cell do and moves a talker's face with the loudness of the line.
 * ExecuteActorAnimation reads the cell's text, adds an empty animation for each slot without one,
 * and hands each its actor and a pointer to the controller's own loudness. The base controller's
 * Update then calls DoExecute when an animation is due and DoUpdate from the next update on.
 * SetActor has to come before both, because they read the loudness through that pointer.
 */
#include "story/dialogs/actors/DialogActorAnimation_Animation.h"

#include "base/Text.h"
#include "story/dialogs/actors/DialogActor.h"
#include "story/dialogs/animations/DialogAnimationUtils.h"
#include "story/dialogs/DialogHelper.h"

namespace {
struct NamedAnim {
  bool forFace = true, forBody = true;
  std::string name;
};

// "f:smile;b:wave;nod" gives smile for the face, wave for the body and nod for both. The prefix is
// cut off, and its case does not matter.
std::vector<NamedAnim> NamesIn(std::string_view list) {
  std::vector<NamedAnim> names;
  for (const auto piece : text::Split(list, ";", text::Empty::Drop)) {
    const auto prefix = piece.substr(0, 2);
    const bool isFace = text::SameIgnoringCase(prefix, "f:"), isBody = text::SameIgnoringCase(prefix, "b:");
    names.push_back({!isBody, !isFace, std::string(isFace || isBody ? piece.substr(2) : piece)});
  }
  return names;
}
}

void DialogActorAnimation_Animation::SetActor(DialogActor* value, const PlotAudioVolumeInfo* line) {
  actor = dynamic_cast<ModelDialogActorBase*>(value);
  loudness = line;
}

void DialogActorAnimation_Animation::PlayAnimList(bool withFaces) const {
  for (const NamedAnim& anim : NamesIn(animName)) {
    if (anim.forBody) actor->PlayAnim(anim.name, AnimationLayer::Body);
    if (anim.forFace && withFaces) actor->PlayAnim(anim.name, AnimationLayer::Face);
  }
}

void DialogActorAnimation_Animation::PlayFaceAnim(const std::string& name) const {
  // DoUpdate asks for a face at each update, so PlayAnim is called only when the name differs from
  // the one played last.
  if (actor->GetLastPlayedAnimName(AnimationLayer::Face) != name) actor->PlayAnim(name, AnimationLayer::Face);
}

std::string DialogActorAnimation_Animation::FaceName() const {
  const auto names = NamesIn(animName);
  const NamedAnim* face = Find(names, &NamedAnim::forFace, true);
  return face ? face->name : "";
}

void DialogActorAnimation_Animation::DoExecute() {
  if (!actor) return;
  using namespace DialogConstDefine;
  const std::string face = FaceName();
  restingFace = actor->Data().defaultFaceAnimName;
  animatesTalking = actor->Data().isTalker;
  // A talker's face is left out here, since DoUpdate switches it between talkingFace and
  // restingFace.
  PlayAnimList(!animatesTalking && !face.empty());
  if (!animatesTalking) {
    if (face.empty()) PlayFaceAnim(restingFace);
    return;
  }
  if (duration == 0) duration = loudness->duration;
  const std::string last = text::Lower(actor->GetLastPlayedAnimName(AnimationLayer::Face));
  // A face left from earlier is kept for talking if it is neither the default nor the resting one;
  // a face named in the list goes before it.
  const bool isExpressive = !last.empty() && last != DIALOG_ACTOR_DEFAULT_FACE_ANIM_NAME && last != restingFace;
  talkingFace = !face.empty()  ? face
                : isExpressive ? actor->GetLastPlayedAnimName(AnimationLayer::Face)
                               : DIALOG_ACTOR_DEFAULT_TALK_ANIM_NAME;
}

void DialogActorAnimation_Animation::DoUpdate(float time) {
  if (time < startTime) return;
  isDone = duration == 0 || time > startTime + duration;
  if (!actor || !animatesTalking || (!isDone && loudness->volumeData.empty())) return;
  // Once the time is over isLoud is false, so the last update leaves the resting face.
  const bool isLoud = !isDone && std::abs(loudness->GetVolume(time - startTime)) > 0.5f;
  PlayFaceAnim(isLoud ? talkingFace : restingFace);
}

std::string DialogActorAnimation_Animation::ToString() const {
  return fmt::format("类型={}, actor序号={}, 动作='{}', 起始时间={}", "DialogActorAnimation_Animation", actorIndex,
                     animName, startTime);
}

bool DialogActorController::ExecuteActorAnimation(std::string_view actorArgs, const std::string& spokenLine) {
  isDone = false;
  animations.clear();
  const auto data = DialogAnimationUtils::DeserializeActorAnimation(actorArgs);
  if (!data) return false;
  loudness = PlotAudioVolumeInfo::OfText(spokenLine);

  std::vector<std::shared_ptr<DialogActorAnimation_Animation>> all;
  std::set<int> idle;
  for (const auto& [index, actor] : actors) idle.insert(index);
  for (const auto& animation : data->animList) {
    if (auto anim = std::dynamic_pointer_cast<DialogActorAnimation_Animation>(animation)) {
      idle.erase(anim->actorIndex);
      all.push_back(std::move(anim));
    }
  }
  for (const int index : idle) all.emplace_back(std::make_shared<DialogActorAnimation_Animation>())->actorIndex = index;

  for (size_t i = 0; i < all.size(); ++i) {
    auto& anim = *all[i];
    // One without a duration lasts until the last thing that the same actor still has to do.
    const bool isOpen = anim.duration == 0;
    // isOpen is fixed before the loop, so later entries overwrite each other and the last one
    // counts: starts of 0, 1.5 and 4 give durations of 4, 2.5 and 0, and a talker replaces the 0
    // with the line's length.
    for (size_t later = i + 1; isOpen && later < all.size(); ++later) {
      if (all[later]->actorIndex == anim.actorIndex) anim.duration = all[later]->startTime - anim.startTime;
    }
    const auto actor = actors.find(anim.actorIndex);
    anim.SetActor(actor == actors.end() ? nullptr : actor->second.Get(), &loudness);
  }
  animations.assign(all.begin(), all.end());
  return true;
}
