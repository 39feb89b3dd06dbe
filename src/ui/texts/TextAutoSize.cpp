#include "ui/texts/TextAutoSize.h"

static Class<TextAutoSize> entry{"TextAutoSize"};

void TextAutoSize::AutoSize() {
  Rect& rect = targetTransform ? *targetTransform : text->Rect();
  rect.SetSize({text->PreferredWidth(), rect.Size().y});  // first, since the height depends on it
  rect.SetSize({rect.Size().x, text->PreferredHeight()});
}
