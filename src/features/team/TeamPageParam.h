#pragma once

struct TeamPageParam {
  bool showApplyList = false;  // at once
  bool hideFormationBtn = false;
};
