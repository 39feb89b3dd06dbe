#pragma once
#include "ui/pages/PageHelpers.h"

// The small notice that somebody of the player's team has written.
class RedPointChatMsg : public Component {
 public:
  void OnEnable() override;
  void OnPlayEnd() { node.SetActive(false); }

 private:
  Ui<PageTween> pageTween{this, "pageTween"};
};
extern template ClassInfo& ClassInfo::Of<RedPointChatMsg>();
