#include "ui/texts/TextAutoSize.h"

static Class<TextAutoSize> textAutoSizeEntry{"TextAutoSize"};

void TextAutoSize::AutoSize() {
  Rect& rect = targetTransform ? *targetTransform : text->Rect();
  rect.SetSize({text->PreferredWidth(), rect.Size().y});  // first, since the height depends on it
  rect.SetSize({rect.Size().x, text->PreferredHeight()});
}

template ClassInfo& ClassInfo::Of<TextAutoSize>();
