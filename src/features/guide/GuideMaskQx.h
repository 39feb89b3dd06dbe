#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Plate.h"

class Camera;

// Lies over all pages and takes every tap. It holds the player back, or leaves one control in the light: with a ring, a
// hand that points at it, and a few words.
class GuideMaskQx : public Component {
 public:
  enum class MaskType { AreaLight, AllLight, StencilMask };  // the last lets the whole screen be seen
  enum class FrameType { None, Center, Left, Right };        // where the hand is
  enum class DialogType { NONE, CENTER, UPLEFT, DOWNLEFT, UPRIGHT, DOWNRIGHT };  // where the box has its tail
  enum class SkipSide { NONE, UP, DOWN };

  struct Guide {
    MaskType maskType = MaskType::AllLight;
    Handle<Node> target{};           // none: everything lies in the shade
    Handle<Camera> relatedCamera{};  // that sees the target, if it stands in the world
    bool isAlpha0 = false;           // the shade can't be seen
    bool isRaycast = false;          // only a tap on the target counts
    FrameType frameType = FrameType::None;
    DialogType dialogType = DialogType::NONE;
    std::string dialogContent{};           // none: no box
    Vec2 dialogPos{}, dialogSize{600, 0};  // from the middle of the screen; the box is as high as its words need
    Callback<void(PointerEvent&)> clickCallback{};
    SkipSide skipSide = SkipSide::NONE;
  };
  void ShowGuide(Guide value);
  void ShowBlankGuide() { ShowGuide({.isAlpha0 = true, .isRaycast = true}); }
  void BlockPlayerControl() { ShowBlankGuide(); }
  void ReleasePlayerControl();
  void LetTouchesThrough() { CatchTouches(false); }  // to the target itself, so that it can be dragged

  // To the foremost thing below that takes taps; of `wanted`, if that is given. Whether there was one.
  bool PassOn(PointerEvent& tap, const Node* wanted = nullptr) const;
  Vec2 MiddleOf(const Node& target) const;  // as positions of the box are counted

  void OnClick(PointerEvent& tap) override;
  void OnLateFrame() override { FocusOnGameObj(); }

 private:
  struct Span {
    Vec2 low, high;
    bool Holds(Vec2 point) const;
  };
  Span SpanOf(const Node& target) const;
  void FocusOnGameObj();
  void PaintRect(const Span& lit);
  void ShowWord();
  void CatchTouches(bool catches);
  void Skip();
  void SkipAll();

  Ui<Plate> totalMask{this, "totalMask"};
  UiList<Plate> gray{this, "gray", 4};
  Ui<Node> optionalTarget{this, "optionalTarget"}, leftHand{this, "leftHand"}, rightHand{this, "rightHand"};
  Ui<Node> dialog{this, "dialog"};
  UiList<Node> corners{this, "corners", 4};
  Ui<Text> content{this, "content"};
  Ui<Button> skipButton_Up{this, "skipButton_Up", &GuideMaskQx::Skip};
  Ui<Button> skipButton_Down{this, "skipButton_Down", &GuideMaskQx::Skip};
  Ui<Button> skipAll_Up{this, "skipAll_Up", &GuideMaskQx::SkipAll};  // where others would follow
  Ui<Button> skipAll_Down{this, "skipAll_Down", &GuideMaskQx::SkipAll};
  Guide guide;
};
extern template ClassInfo& ClassInfo::Of<GuideMaskQx>();
