#pragma once
#include "engine/templates/Links.h"
#include "engine/widgets/Graphic.h"

// Gives the rows of a scroll view materials that fade at its border.
class BorderFadeScrollViewIniter : public Component {
 public:
  void OnCreate() override;

 private:
  using Graphics = Links<std::vector<Handle<Graphic>>>;
  void Give(const Graphics& graphics, const std::shared_ptr<Material>& original) const;

  Setting<bool> isHorizontalScrollView{this, "isHorizontalScrollView", true};
  Graphics imageGraphics{this, "imageGraphics"}, heroIconGraphics{this, "heroIconGraphics"};
  Setting<std::shared_ptr<Material>> scrollViewFadeItemMat{this, "scrollViewFadeItemMat"};
  Setting<std::shared_ptr<Material>> scrollViewFadeHeroIconItemMat{this, "scrollViewFadeHeroIconItemMat"};
  Maybe<Rect> scrollViewRectTransform{this, "scrollViewRectTransform"};
};
extern template ClassInfo& ClassInfo::Of<BorderFadeScrollViewIniter>();
