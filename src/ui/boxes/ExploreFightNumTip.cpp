#include "ui/boxes/ExploreFightNumTip.h"

#include "ui/tweens/UGUITweens.h"

static Class<ExploreFightNumTip> exploreFightNumTipEntry{"ExploreFightNumTip"};

void ExploreFightNumTip::InitExploreFight(const std::string& titleText, const std::string& content) {
  title = titleText;
  contentLab = "+" + content;
  const auto* tween = node.Get<UGUITweenAlpha>();
  DestroyAfter(&node, tween ? tween->duration : 2);
}

template ClassInfo& ClassInfo::Of<ExploreFightNumTip>();
