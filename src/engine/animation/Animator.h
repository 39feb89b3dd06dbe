#pragma once
#include "engine/animation/Controller.h"
#include "engine/animation/Playback.h"

class StateBehaviour;

// The state that a layer is in.
struct AnimatorState {
  std::string name, path;
  float time = 0;  // in lengths of the state, growing past 1
  float length = 0;
  bool loops = false;
};

// Moves a node and those below it through the states of a controller. Can be advanced by hand while it is disabled.
class Animator : public Playback {
 public:
  const std::shared_ptr<const ::Controller>& Controller() const { return *controller; }
  void SetController(std::shared_ptr<const ::Controller> value);  // begins in its first states
  float Speed() const { return speed; }
  void SetSpeed(float value) { speed = value; }
  bool Unscaled() const { return unscaled; }  // whether it runs on while the game's time stands still
  void SetUnscaled(bool value) { unscaled = value; }

  // What to do while nobody sees it. Kept as data: it always moves on, since the game's rules read its states.
  enum class Culling { AlwaysAnimate, KeepPose, Stop };
  void SetCulling(Culling value) { culling = value; }

  // States are named by name or path. An unknown one changes nothing.
  bool HasState(std::string_view state, int layer = 0) const {
    return *controller && (*controller)->Find(state, layer);
  }
  // Holds at once. Without a time a state that runs already goes on. Times are in lengths of the state.
  void Play(std::string_view state, int layer = 0, std::optional<float> time = {});
  void CrossFade(std::string_view state, float fade, int layer = 0, float time = 0);  // `fade` too
  void CrossFadeSeconds(std::string_view state, float seconds, int layer = 0, float time = 0);
  void Advance(float seconds);  // may be negative; 0 shows the pose

  // Numbers, whole numbers and yes or no. They act when the animator advances next.
  void SetParameter(std::string_view name, float value);
  float Parameter(std::string_view name) const;
  void SetTrigger(std::string_view name);  // holds until a state leads on by it
  void ResetTrigger(std::string_view name);

  AnimatorState State(int layer = 0) const;
  std::vector<std::shared_ptr<const Clip>> Playing(int layer = 0) const;
  float ClipLength(std::string_view clip) const;  // 0 for an unknown one

  void OnCreate() override;
  void OnDisable() override;
  void Step() override;

 private:
  using Known = ::Controller::State;
  struct Motion {
    const Known* state = nullptr;
    std::shared_ptr<const Clip> clip;
    double time = 0;
    float Length() const { return clip && clip->length > 0 ? clip->length : 1; }
  };
  struct Layer {
    Motion now, before;  // `before` fades out
    double fade = 1, fadeSeconds = 0;
    bool fresh = true;            // entered, and its behaviours do not know yet
    const Known* told = nullptr;  // the state that its behaviours know of
  };

  void Begin();
  Motion Start(const Known& state, double time) const;
  void Enter(Layer& layer, Motion next, float fadeSeconds = 0);
  const ::Controller::Exit* OpenExit(const Layer& layer, bool atEnd);
  void Move(int index, float seconds);
  bool LeadOn(int index, bool atEnd);  // whether another state runs now
  void TellBehaviours(int index);
  void Tell(const Known* state, void (StateBehaviour::*call)(Animator&, const AnimatorState&),
            const AnimatorState& now);

  Setting<std::shared_ptr<const ::Controller>> controller{this, "controller"};
  Setting<float> speed{this, "speed", 1.f};
  Setting<bool> unscaled{this, "unscaled"};
  Setting<Culling> culling{this, "culling"};
  std::vector<Layer> layers;
  std::map<std::string, float, std::less<>> parameters;
  std::set<std::string, std::less<>> triggers;
};
extern template ClassInfo& ClassInfo::Of<Animator>();
