#pragma once
#include "base/Log.h"
#include "engine/nodes/Component.h"

// The buttons of the town that fold away.
class ExtractButtonGroup : public Component {
 public:
  bool m_isExtract = false;

  void OnExtractButtonClick() { NOT_BUILT("folding the town's buttons"); }
};
