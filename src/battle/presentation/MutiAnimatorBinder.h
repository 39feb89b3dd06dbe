#pragma once
#include "engine/animation/Animator.h"

// Keeps what a unit carries in step with its body: each state that the body enters, they enter too.
class MutiAnimatorBinder : public Component {
 public:
  enum BindType : int { None, Attack, All };
  using OnPlay = Callback<void(const std::string& aniName)>;

  void Init(Animator* root) { rootAnim = root, curStateName.clear(); }
  void BindAnimator(Animator& animator, int bindType, std::vector<std::string> forceBindAniNames = {},
                    OnPlay onPlay = {});
  void RemoveAnimator(const Animator* animator);
  void OnFrame() override;

 private:
  struct AnimatorBindInfo {
    bool IsAnimBind(std::string_view aniName) const;
    void Mirror(const AnimatorState& state, const std::string& aniName) const;

    Handle<Animator> animator;
    int bindType;
    std::vector<std::string> bindAniNames;
    OnPlay onPlay;
  };

  Handle<Animator> rootAnim;
  std::vector<AnimatorBindInfo> bindAnims;
  std::string curStateName;
};
