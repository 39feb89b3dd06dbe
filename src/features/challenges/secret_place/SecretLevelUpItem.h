/*
 * Declares a card that works as a toggle: the page fills it through InitItem and may pick it by
 * code through Choose. The toggle itself holds whether the card is chosen, and the callback gets
 * the index of the group, not the group.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Toggle.h"
#include "framework/effects/CommonEffect.h"
#include "framework/effects/EffectInPlace.h"
#include "ui/pictures/TextureKit.h"
#include "ui/tweens/UGUITweens.h"

struct SecretGroupInfo;

// The card of one group of fights.
class SecretLevelUpItem : public Component {
 public:
  void InitItem(const SecretGroupInfo& data, Callback<void(int index)> onSelect);
  void Choose();

 private:
  void OnSelectGroup(bool isOn);

  Ui<Toggle> toggle{this, "toggle", &SecretLevelUpItem::OnSelectGroup};
  Ui<Text> groupName{this, "groupName"}, groupLv{this, "groupLv"}, weekMaxPoints{this, "weekMaxPoints"};
  Ui<Node> scoreRoot{this, "scoreRoot"}, unFight{this, "unFight"}, unlock{this, "unlock"};
  Ui<Node> selectRoot{this, "selectRoot"};
  Ui<TextureKit> imageKit{this, "imageKit"};
  Ui<UGUITweenScale> scaleTween{this, "scaleTween"};
  // Set by InitItem together with index, and called with that index.
  Callback<void(int)> action;
  int index = 0;
  EffectInPlace<CommonEffect> light;
};
extern template ClassInfo& ClassInfo::Of<SecretLevelUpItem>();
