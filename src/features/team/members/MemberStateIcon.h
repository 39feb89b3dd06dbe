#pragma once

// The sprites by which teams show what a member does.
struct MemberStateIcon {
  static constexpr const char *ready = "UI_zudui_zhuangtai_ok", *waiting = "UI_zudui_zhuangtai_dengdai",
                              *refuse = "UI_zudui_zhuangtai_jujue";  // in a vote
  static constexpr const char *templeave = "UI_icon_chuangsong", *follow = "UI_icon_gensui",
                              *backing = "UI_icon_zanli";  // on the way
};
