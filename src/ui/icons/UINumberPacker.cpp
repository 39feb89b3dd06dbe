#include "ui/icons/UINumberPacker.h"

#include "engine/templates/Class.h"
#include "ui/UGUITools.h"

static Class<UINumberPacker> uINumberPackerEntry{"UINumberPacker"};

void UINumberPacker::SetNum(int number) {
  number = std::max(number, 0);
  if (std::exchange(currentTarget, number) == number) return;
  numPref->SetActive(false);
  UGUITools::DestroyChildren(*root);
  for (const char digit : std::to_string(number)) CreatNewNumItem(digit - '0');
}

void UINumberPacker::CreatNewNumItem(int digit) {
  Text& cell = numPref.Copy(root);
  cell.node.SetLocalScale(Vec3::one);
  cell.SetText(std::to_string(digit));
}

template ClassInfo& ClassInfo::Of<UINumberPacker>();
