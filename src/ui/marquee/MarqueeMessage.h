#pragma once
#include "engine/widgets/Image.h"
#include "framework/effects/CommonEffect.h"
#include "protocol/system.h"
#include "ui/marquee/UITextScorllAni.h"
#include "ui/pictures/GroupSpriteKit.h"

// A strip with one announcement. It goes when its text has scrolled through.
class MarqueeMessage : public Component {
 public:
  void RollMessage(const msg::SystemMessage& message);
  virtual void ChangeStyle(int style);

 protected:
  Maybe<UITextScorllAni> msgbox{this, "msgbox"};
  Maybe<Node> systemTag{this, "systemTag"}, playerTag{this, "playerTag"};
  Maybe<Node> leftImg_Normal{this, "leftImg_Normal"}, leftImg_RedPacket{this, "leftImg_RedPacket"};
  Maybe<Image> bgImg{this, "bgImg"};
  Maybe<Text> context{this, "context"};
  Setting<Color> RedPacketBGColor{this, "RedPacketBGColor", Color32(0xFF, 0x4F, 0x34)};
};
extern template ClassInfo& ClassInfo::Of<MarqueeMessage>();

// The strip of a player who wears a medal for it, which gives the look.
class MarqueeMedalMessage : public MarqueeMessage {
 public:
  void ChangeStyle(int style) override;
  void LoadEffect(int effectId);
  void OnDestroy() override;

 private:
  Ui<GroupSpriteKit> spriteKit{this, "spriteKit"};
  Ui<Node> effectParent{this, "effectParent"};
  std::shared_ptr<CommonEffect> commonEffect;
};
extern template ClassInfo& ClassInfo::Of<MarqueeMedalMessage>();
