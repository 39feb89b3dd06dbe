#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/bounty_and_prison.h"
#include "ui/pictures/TextureKit.h"

// Somebody who has wronged the player.
class PublishTargetItem : public Component {
 public:
  using Target = msg::Ref<msg::BountyHuntHatePerson>;
  void SetData(const Target& shown);
  const Target& PlayerTarget() const { return target; }
  void SetSelected(bool selected) { selectedObj.SetActive(selected); }
  void PlayPublished();  // the price has just been set
  Callback<void(PublishTargetItem&)> onClick;

 private:
  void OnClickItem() { onClick(*this); }

  Ui<Button> card{this, "card", &PublishTargetItem::OnClickItem};
  Ui<Text> targetName{this, "targetName"}, level{this, "level"}, sociaty{this, "sociaty"};
  Ui<Text> server{this, "server"}, hatred{this, "hatred"};
  Ui<TextureKit> targetPicture{this, "targetPicture"};
  Ui<Node> accepted{this, "accepted"}, selectedObj{this, "selectedObj"};
  Target target;
};
