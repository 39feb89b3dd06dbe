#include "ui/scrolling/BorderFadeScrollViewIniter.h"

#include "engine/looks/Material.h"
#include "engine/templates/Class.h"

static Class<BorderFadeScrollViewIniter> borderFadeScrollViewIniterEntry{"BorderFadeScrollViewIniter"};

void BorderFadeScrollViewIniter::OnCreate() {
  Give(imageGraphics, scrollViewFadeItemMat);
  Give(heroIconGraphics, scrollViewFadeHeroIconItemMat);
  TheShaderGlobals().SetKeyword("HORIZONTAL_SCROLL", isHorizontalScrollView);
  TheShaderGlobals().SetKeyword("VERTICAL_SCROLL", !isHorizontalScrollView);
}

void BorderFadeScrollViewIniter::Give(const Graphics& graphics, const std::shared_ptr<Material>& original) const {
  if (!original || !scrollViewRectTransform) return;
  const Vec3 middle = scrollViewRectTransform->node.LocalPosition();
  const Vec2 half = scrollViewRectTransform->Size() / 2;
  const auto faded = std::make_shared<Material>(*original);
  faded->SetVector("_Border", {middle.y + half.y, middle.y - half.y, middle.x - half.x, middle.x + half.x});
  for (const auto& graphic : *graphics) {
    if (graphic) graphic->SetMaterial(faded);
  }
}

template ClassInfo& ClassInfo::Of<BorderFadeScrollViewIniter>();
