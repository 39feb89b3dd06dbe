#include "ui/marquee/MarqueeMessage.h"

#include "data/common/Texts.h"
#include "features/collections/MedalModelManager.h"
#include "framework/effects/CommonEffectManager.h"
#include "framework/tools/UExtensions.h"

static Class<MarqueeMessage> plain{"MarqueeMessage"};
static Class<MarqueeMedalMessage> withMedal{"MarqueeMedalMessage"};

void MarqueeMessage::RollMessage(const msg::SystemMessage& message) {
  if (!msgbox) return;
  ChangeStyle(message.style);
  // As a medal's type the text would get no way to go, and its strip would end at once.
  msgbox->StarMove(message.msg, msg::SystemMessageType::MARQUEE);
  SetActiveEx(playerTag, message.msgType == msg::SendMessageType::PLAYER_MESSAGE);
  SetActiveEx(systemTag, message.msgType == msg::SendMessageType::SYSTEM_MESSAGE);
  msgbox->callback = [me = Handle(node)] { Destroy(me); };
}

void MarqueeMessage::ChangeStyle(int style) {
  constexpr int normal = 0, redPacket = 1;
  if (style != normal && style != redPacket) return;
  SetActiveEx(leftImg_Normal, style == normal);
  SetActiveEx(leftImg_RedPacket, style == redPacket);
  if (bgImg) bgImg->SetColor(style == normal ? Color::white : *RedPacketBGColor);
  if (context) context->SetColor(style == normal ? Color::black : Color::white);
}

void MarqueeMedalMessage::ChangeStyle(int style) {
  SetActiveEx(leftImg_Normal, false);
  SetActiveEx(leftImg_RedPacket, false);
  const TableMedalMarquee* look = MedalModelManager::Instance().GetTableMedalMarquee(style);
  if (!look) return;
  if (spriteKit->SpriteExists(look->mainUiResource)) spriteKit = look->mainUiResource;
  if (!look->textColor.empty() && context) context->SetColor(CommonMethod::HexToColor(look->textColor));
  LoadEffect(look->effectId);
}

void MarqueeMedalMessage::LoadEffect(int effectId) {
  if (commonEffect) std::exchange(commonEffect, nullptr)->Clear();
  if (effectId <= 0) return;
  const auto id = static_cast<CommonEffectResId>(effectId);
  commonEffect = CommonEffectManager::Instance().PlayEffectImmediate(id, effectParent);
}

void MarqueeMedalMessage::OnDestroy() { LoadEffect(0); }

template ClassInfo& ClassInfo::Of<MarqueeMedalMessage>();
template ClassInfo& ClassInfo::Of<MarqueeMessage>();
