#pragma once
#include "engine/widgets/Image.h"
#include "ui/tweens/UGUITweens.h"

// Fades a part of the UI in or out with all that is in it; one that has faded out is switched off.
class CrossFade : public Component {
 public:
  Setting<bool> playOnEnable{this, "playOnEnable", true};

  void FadeIn(float duration) { CrossFadeAlpha(0, 1, duration); }
  void FadeOut(float duration);
  void CancelFadeOut();  // stays as far as it is
  void CrossFadeAlpha(float from, float to, float duration);

  void OnCreate() override;
  void OnEnable() override;

 private:
  Needs<UGUITweenAlpha> tweener{this};
  bool isFadeOut = false;
  void Ended();
};
extern template ClassInfo& ClassInfo::Of<CrossFade>();

// A picture that turns into the next one of a list with each click.
class ButtonSwapImage : public Component {
 public:
  Event<> onClick{this, "onClick"};  // after it has changed
  int Index() const { return index; }
  void SetImage(int value);
  void SwapImage();

  void OnStart() override;
  void OnClick(PointerEvent&) override;

 private:
  Setting<bool> updateOnStart{this, "updateOnStart", true};
  Setting<int> index{this, "index"};
  Setting<std::vector<std::shared_ptr<const Sprite>>> swapSprites{this, "swapSprites"};
  Ui<Image> targetImage{this, "targetImage"};
};
extern template ClassInfo& ClassInfo::Of<ButtonSwapImage>();

// Layers of widgets that follow the tilt of the device, each as far as it may.
class ParallaxView : public Component {
 public:
  struct Layer {
    std::string path;                      // of the node whose children are the layer
    float XAttention = 0, YAttention = 0;  // 1: does not move that way
  };
  Setting<float> BaseOffsetX{this, "BaseOffsetX", 10.f}, BaseOffsetY{this, "BaseOffsetY", 5.f};
  Setting<std::vector<Layer>> childs{this, "childs"};

  void OnStart() override;
  void OnFrame() override;

 private:
  struct Element {
    Handle<Rect> rect;
    Vec2 base;
  };
  std::vector<std::vector<Element>> layers;
};
extern template ClassInfo& ClassInfo::Of<ParallaxView>();

// Puts its node at a place of its parent when it is shown, each time or once.
class SetAnchoredPositionOnEnable : public Component {
 public:
  Setting<Vec2> anchoredPosition{this, "anchoredPosition"};
  Setting<bool> onlyFirstTime{this, "onlyFirstTime", true};
  bool PositionSet() const { return positionSet; }
  void OnEnable() override;

 private:
  bool positionSet = false;
};
extern template ClassInfo& ClassInfo::Of<SetAnchoredPositionOnEnable>();
