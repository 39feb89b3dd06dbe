#include "ui/boxes/Tips.h"

#include "ui/tweens/UGUITweens.h"

static Class<PopupTweenWordTip> wordTip{"PopupTweenWordTip"};
static Class<PopupWordTipHaveTitle> titledTip{"PopupWordTipHaveTitle"};
static Class<SystemMessageTip> systemTip{"SystemMessageTip"};

template <class Tween>
static void GoWith(Node& node) {
  constexpr float untilItIsRead = 2;
  const auto* tween = node.Get<Tween>();
  DestroyAfter(&node, tween ? tween->duration : untilItIsRead);
}

void PopupTweenWordTip::Init(const std::string& txt) {
  text = txt;
  GoWith<UGUITweenPosition>(node);
}

void PopupWordTipHaveTitle::Init(const std::string& titleText, const std::string& txt) {
  if (!titleText.empty()) title = titleText;
  desc = txt;
  GoWith<UGUITweenAlpha>(node);
}

void SystemMessageTip::Init(const std::string& txt) {
  text = txt;
  GoWith<UGUITweenAlpha>(node);
}

template ClassInfo& ClassInfo::Of<PopupTweenWordTip>();
template ClassInfo& ClassInfo::Of<PopupWordTipHaveTitle>();
template ClassInfo& ClassInfo::Of<SystemMessageTip>();
