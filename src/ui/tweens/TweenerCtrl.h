#pragma once
#include "engine/templates/Links.h"

class UGUITweener;

// Plays the tweens of some nodes as one way in or out.
class TweenerCtrl : public Component {
 public:
  Links<std::vector<Handle<Node>>> allTweeners{this, "allTweeners"};  // without any: its own node

  float Duration() const;
  void Reset();
  void PlayForward();
  void PlayReverse();

  static void Replay(Node& node);  // all tweens on and below any node, from their beginning

 private:
  std::vector<UGUITweener*> Tweens() const;

  Setting<float> duration{this, "duration"};  // the least
  bool isFirst = true;
};
