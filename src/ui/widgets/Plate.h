#pragma once
#include "engine/widgets/Image.h"

// A plain surface with round corners, of any size and colour.
class Plate : public Image {
 public:
  Plate();
};
extern template ClassInfo& ClassInfo::Of<Plate>();
