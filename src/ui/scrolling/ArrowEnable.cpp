#include "ui/scrolling/ArrowEnable.h"

#include "engine/templates/Class.h"
#include "ui/scrolling/ShowArrows.h"

static Class<ArrowEnable> arrowEnableEntry{"ArrowEnable"};

void ArrowEnable::OnLateFrame() {
  ScrollView* view = tabScrollView ? tabScrollView.Get() : node.GetAbove<ScrollView>();
  if (view) ShowArrows(*view, Axis::Vertical, *downArrow, *upArrow);
}

template ClassInfo& ClassInfo::Of<ArrowEnable>();
