#pragma once
#include "scene/hud/Hud.h"

class HudSprite;
class Text;

// The name of an object, in its frame if it has one.
class HudName : public HudChildBase {
 public:
  void SetMainText(const std::string& text, std::string_view hex);  // "RRGGBB" or "RRGGBBAA"
  void SetOutLine(std::string_view hex);
  int textLength() const { return length; }  // Latin letters count 1, others 2
  float Width() const;                       // in pixels

  void SetNameFrame(std::string_view spriteName, int newEffectID, const Vec3& pos);
  void SetNameFrameVisiable(bool visible);
  void SetRefineMasterEffect(int refineMasterId);
  void SetBlueVipSign(bool isBlueVip);

 private:
  void ClearEffect();

  Ui<Text> nameText{this, "NameText"};
  Ui<HudSprite> nameFrameRenderer{this, "nameFrame"};
  Ui<Rect> plainFrame{this, "plainFrame"};  // where the atlas has none
  Ui<Rect> refineMasterEffect{this, "refineMasterEffect"}, blueVipSign{this, "blueVipSign"};
  Ui<Node> effectRoot{this, "effectRoot"};
  bool isHaveEffect = false;
  int effectID = 0, length = 0;
};
