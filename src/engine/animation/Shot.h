#pragma once
#include "engine/animation/TimedItem.h"
#include "engine/cameras/Camera.h"

// Holds the camera cuts of a cutscene.
class ShotTrack : public Track {};

// Shows what a camera sees for a while.
class Shot : public TimedItem {
 public:
  ::Camera* Camera() const { return camera; }
  void SetCamera(::Camera* value) { camera = value; }

  void Prepare(Node*) override { Show(false); }
  void Trigger(Node*) override { Show(true); }
  void End(Node*) override { Show(false); }
  void SetTime(Node*, float time, float) override { Show(time >= 0 && time < Duration()); }
  void ReverseTrigger(Node*) override { Show(false); }
  void ReverseEnd(Node*) override { Show(true); }

 private:
  void Show(bool value) {
    if (camera) camera->node.SetActive(value);
  }

  Maybe<::Camera> camera{this, "camera"};
};
