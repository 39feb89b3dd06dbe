#pragma once
#include "engine/text/Text.h"

// Lies above all pages and takes every tap: to hold the player back, or to light up one part and say what it is.
class GuideMaskOp : public Component {
 public:
  enum class MaskType { AreaLight, AllLight };  // the tap counts only on the lit part, or anywhere
  struct Guide {
    MaskType maskType;
    Node& target;
    std::string words;
    Vec2 dialogPos;  // from the target's middle
    Callback<void(PointerEvent&)> onTap;
  };
  static GuideMaskOp* Of(Node& pages);  // made below that node at the first call

  void ShowGuide(const Guide& guide);
  void BlockPlayerControl();
  void Hide() { node.SetActive(false); }
  void ReleasePlayerControl();
  void PassOn(PointerEvent& tap) const;  // to the foremost thing below that takes taps

  void OnClick(PointerEvent& tap) override;

 private:
  void LightUp(Vec2 low, Vec2 high);

  Ui<Node> shade{this, "shade"}, dialog{this, "dialog"};
  Ui<Text> dialogText{this, "dialogText"};
  Callback<void(PointerEvent&)> onTap;
  Vec2 litLow, litHigh;
  MaskType maskType = MaskType::AllLight;
};
