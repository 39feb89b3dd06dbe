#pragma once

namespace msg {
struct SCUseSkill;
}

// Where something will come down, until it does.
struct AreaWarning {
  static void Show(const msg::SCUseSkill& announced);
};
