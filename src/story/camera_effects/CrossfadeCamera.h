#pragma once
#include "engine/animation/Shot.h"
#include "engine/widgets/Image.h"

// Fades from the shot at its start to the one at its end: the second camera is seen through an image of the overlay.
class CrossfadeCamera : public TimedItem {
 public:
  void Trigger(Node*) override;
  void UpdateTime(Node*, float sinceStart, float) override;
  void SetTime(Node*, float sinceStart, float) override;
  void End(Node*) override { Finish(EndTime()); }
  void ReverseTrigger(Node*) override { Finish(FireTime() - 0.01f); }
  void Stop(Node*) override { Clear(); }
  void OnDestroy() override { Clear(); }

 private:
  void Remove(float time);  // only the camera of the shot at that time stays
  void Finish(float time);
  void Clear();

  Handle<Shot> shot1, shot2;
  Handle<RawImage> renderTexImage;
  std::shared_ptr<RenderTexture> renderTex;
};
