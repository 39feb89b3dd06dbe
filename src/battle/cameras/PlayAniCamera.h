#pragma once
#include "engine/animation/Animator.h"
#include "engine/cameras/Camera.h"

class AniCtrlLoadEvent;
class LoadEventManager;

// Loads a flight, carries a camera along it, and gives the camera back. It counts in real time.
class PlayAniCamera : public Component {
 public:
  Needs<Animator> animator{this};
  Ui<Node> cameraAnchor{this, "cameraAnchor"};

  // Where the flight does not load, only the end is called.
  void Play(const std::string& animatorPath, std::string camAniName, Camera& camera, LoadEventManager& loadEventManager,
            Callback<void()> startPlayCallback, Callback<void()> onEnd);
  void PlayFinish();
  void GiveBack();  // and nobody is called
  void OnDisable() override { GiveBack(); }

 private:
  Routine Fly(Handle<AniCtrlLoadEvent> flight, std::string camAniName, Callback<void()> startPlayCallback);
  void ReturnCamera();

  Handle<Camera> cam;
  Handle<Node> preCameraParent;
  float preFov = 0;
  Callback<void()> endPlayCallback;
};
