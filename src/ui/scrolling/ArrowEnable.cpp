#include "ui/scrolling/ArrowEnable.h"

#include "engine/templates/Class.h"

static Class<ArrowEnable> arrowEnableEntry{"ArrowEnable"};

void ArrowEnable::OnLateFrame() {
  ScrollView* view = tabScrollView ? tabScrollView.Get() : node.GetAbove<ScrollView>();
  if (!view) return;
  const bool isLonger = view->Content().Size().y > view->Viewport().Size().y;
  const float place = view->Position().y;  // 1 at the top
  downArrow->SetActive(isLonger && place > 0.01f);
  upArrow->SetActive(isLonger && place < 0.99f);
}

template ClassInfo& ClassInfo::Of<ArrowEnable>();
