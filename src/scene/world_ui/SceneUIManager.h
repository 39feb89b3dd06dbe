#pragma once
#include "base/Log.h"
#include "framework/core/Singleton_Plano.h"

class Camera;

enum class SceneUICameraType { ThreeD, TwoD };

// Keeps the names, bars and marks that float above things in the world.
class SceneUIManager : public Singleton_Plano<SceneUIManager> {
 public:
  void SetCamera(SceneUICameraType, Camera*) { NOT_BUILT("telling the marks in the world of their cameras"); }
};
