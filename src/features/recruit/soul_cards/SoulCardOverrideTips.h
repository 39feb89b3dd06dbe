/*
 * Declares the box that confirms the replacement of a soul card. SetItem opens it with both cards;
 * the ok button hides it and runs the callback, the cancel button only hides it.
 */
#pragma once
#include "engine/widgets/Button.h"
#include "protocol/Ref.h"
#include "ui/effects/EffectLoader.h"
#include "ui/pictures/TextureKit.h"

namespace msg {
struct SoulCardInfo;
}

// Asks before a soul card takes the place of another one.
class SoulCardOverrideTips : public Component {
 public:
  using Card = msg::Ref<msg::SoulCardInfo>;
  using Confirmed = Callback<void(Card card, int posIndex)>;
  // Each call replaces the stored card, callback and index, so just the latest question can be
  // confirmed.
  void SetItem(const Card& incoming, const Card& worn, Confirmed confirmed, int index);

 private:
  void OnOk();
  void OnCancle() { node.SetActive(false); }

  Ui<TextureKit> leftIcon{this, "leftIcon"}, rightIcon{this, "rightIcon"}, leftQuality{this, "leftQuality"},
      rightQuality{this, "rightQuality"};
  Ui<Text> leftName{this, "leftName"}, rightName{this, "rightName"}, leftProp{this, "leftProp"},
      rightProp{this, "rightProp"}, oveerrideTips{this, "oveerrideTips"};
  Ui<EffectLoader> effectParent{this, "effectParent"};
  Ui<Button> ok{this, "ok", &SoulCardOverrideTips::OnOk}, cancel{this, "cancel", &SoulCardOverrideTips::OnCancle};
  // Kept from SetItem until OnOk, which passes it to the callback together with posIndex.
  Card leftInfo;
  Confirmed callback;
  int posIndex = 0;
};
