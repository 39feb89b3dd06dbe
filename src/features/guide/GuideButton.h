#pragma once
#include "features/guide/GuideMaskQx.h"

struct TableGuideStepExtra;

// What a guide points at. The rows' paths may hold placeholders, for what only the game knows, and end in "#command:x",
// which gets another page ready to be pointed at.
struct GuideButton {
  std::string path{};  // none: no control
  bool allowStopStepClickAnyWhere = false;
  std::optional<GuideMaskQx::MaskType> maskType{};
};
GuideButton PrepareGuideButton(std::string_view buttonName);

Node* FindGuideButton(std::string_view buttonName);  // by its plain path; none while it is not to be seen

GuideMaskQx::Guide GuideOf(const TableGuideStepExtra& look);  // all but the target and what a tap does
