#pragma once
#include "base/Handle.h"
#include "story/cutscene/PlotAudioVolumeInfo.h"
#include "story/dialogs/animations/DialogAnimation.h"

class DialogActor;
class ModelDialogActorBase;

// What one actor does: "f:smile;b:wave" smiles and waves, a name alone is for face and body. Whoever speaks moves
// their mouth with the loudness of the line.
class DialogActorAnimation_Animation : public DialogAnimation {
 public:
  int actorIndex = 0;  // the slot
  std::string animName;

  void SetActor(DialogActor* value, const PlotAudioVolumeInfo* line);
  void DoExecute() override;
  void DoUpdate(float time) override;
  std::string ToString() const;

 private:
  void PlayAnimList(bool withFaces) const;
  void PlayFaceAnim(const std::string& name) const;  // unless it shows already
  std::string FaceName() const;

  Handle<ModelDialogActorBase> actor;
  const PlotAudioVolumeInfo* loudness = nullptr;
  bool animatesTalking = false;
  std::string talkingFace, restingFace;
};

// Plays what the actors of a cell do; one who has nothing to do at least has a face.
class DialogActorController : public DialogAnimationController {
 public:
  void SetActors(std::map<int, Handle<DialogActor>> bySlot) { actors = std::move(bySlot); }
  bool ExecuteActorAnimation(std::string_view actorArgs, const std::string& spokenLine);

 private:
  std::map<int, Handle<DialogActor>> actors;
  PlotAudioVolumeInfo loudness;
};
