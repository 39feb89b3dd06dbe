#pragma once
#include "engine/animation/Animator.h"
#include "engine/cameras/Camera.h"
#include "engine/space/PathAgent.h"
#include "engine/templates/Links.h"

// On a character that the joystick walks.
class ArtCharacterController : public Component {
 public:
  void PlayRun() { Play("run"); }
  void PlayStand() { Play("stand"); }
  Links<Handle<Animator>> ani{this, "ani"};

 private:
  void Play(std::string_view state) const;
};

// Walks a character where the joystick points. Of several, the one that started last and is still there does.
class ArtCharacterMover : public Component {
 public:
  Links<Handle<Node>> character{this, "character"};
  Links<Handle<Camera>> sceneCamera{this, "sceneCamera"};

  void OnStart() override;
  void OnDestroy() override;

 protected:
  virtual float Stride() const = 0;
  virtual void GoTo(const Vec3& target) = 0;

 private:
  void TakeJoystick();
  void Move(Vec2 axis);
  void End();

  static inline std::vector<Handle<ArtCharacterMover>> started;
};

class ArtCharacterRun : public ArtCharacterMover {
 public:
  Links<Handle<PathAgent>> agent{this, "agent"};

 private:
  float Stride() const override { return 0.3f * 6; }
  void GoTo(const Vec3& target) override;
};

class ArtCharacterRunNoNav : public ArtCharacterMover {
 public:
  Setting<float> speed{this, "speed", 1.f};  // tenths of a metre a frame

 private:
  float Stride() const override { return 0.1f * speed; }
  void GoTo(const Vec3& target) override { (*character)->SetPosition(target); }
};
