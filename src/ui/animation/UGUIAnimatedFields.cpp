#include "ui/animation/UGUIAnimatedFields.h"

#include "engine/widgets/Graphic.h"

static Class<UGUIAnimatedSize> sizeEntry{"UGUIAnimatedSize"};
static Class<UGUIAnimatedAlpha> alphaEntry{"UGUIAnimatedAlpha"};
static Class<UGUIAnimatedColor> colorEntry{"UGUIAnimatedColor"};

static Graphic* WidgetOf(const Node& node) { return node.rect ? node.rect->graphic : nullptr; }

float* UGUIAnimatedSize::Kept(Clip::Value value) {
  if (value == Clip::Value::Width) return &width.Change();
  return value == Clip::Value::Height ? &height.Change() : nullptr;
}

void UGUIAnimatedSize::Apply() {
  if (node.rect) node.rect->SetSizeDelta({Round(*width), Round(*height)});
}

void UGUIAnimatedAlpha::Apply() {
  if (Graphic* widget = WidgetOf(node)) widget->SetColor(widget->Color().WithAlpha(alpha));
}

void UGUIAnimatedColor::Apply() {
  if (Graphic* widget = WidgetOf(node)) widget->SetColor(color);
}

template ClassInfo& ClassInfo::Of<UGUIAnimatedAlpha>();
template ClassInfo& ClassInfo::Of<UGUIAnimatedColor>();
template ClassInfo& ClassInfo::Of<UGUIAnimatedSize>();
