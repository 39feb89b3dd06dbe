#pragma once
#include "engine/animation/Animator.h"
#include "engine/templates/Links.h"

// These only name a part of their scene, for the feature that looks for it.

class SceneModelAnimator : public Component {
 public:
  Links<Handle<Animator>> animator{this, "animator"};
};

class BlueMaskScope : public Component {
 public:
  Links<Handle<Node>> seaSurface{this, "seaSurface"};
};
