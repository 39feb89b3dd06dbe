#include "ui/marquee/MarqueeMessage.h"

#include <charconv>

#include "framework/log_config/UExtensions.h"
#include "framework/threads/CommonEffectManager.h"
#include "tables/TableMedalMarquee.h"

static Class<MarqueeMessage> plain{"MarqueeMessage"};
static Class<MarqueeMedalMessage> withMedal{"MarqueeMedalMessage"};

void MarqueeMessage::RollMessage(const msg::SystemMessage& message) {
  if (!msgbox) return;
  ChangeStyle(message.style);
  msgbox->StarMove(message.msg, message.type);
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

static std::optional<Color32> ReadColor(std::string_view text) {
  uint32_t rgba = 0;
  const auto read = std::from_chars(text.data(), text.data() + text.size(), rgba, 16);
  if (text.size() != 8 || read.ptr != text.data() + text.size()) return {};
  return Color32(rgba >> 24, rgba >> 16 & 255, rgba >> 8 & 255, rgba & 255);
}

void MarqueeMedalMessage::ChangeStyle(int style) {
  SetActiveEx(leftImg_Normal, false);
  SetActiveEx(leftImg_RedPacket, false);
  const TableMedalMarquee* look = tableMedalMarqueeDao.GetById(style);
  if (!look) return;
  if (!look->mainUiResource.empty()) NOT_BUILT("the pictures of medals");
  if (const auto color = ReadColor(look->textColor); color && context) context->SetColor(*color);
  LoadEffect(look->effectId);
}

void MarqueeMedalMessage::LoadEffect(int effectId) {
  if (commonEffect) std::exchange(commonEffect, nullptr)->Clear();
  if (effectId <= 0) return;
  const auto id = static_cast<CommonEffectResId>(effectId);
  commonEffect = CommonEffectManager::Instance().PlayEffectImmediate(id, &node);
}

void MarqueeMedalMessage::OnDestroy() { LoadEffect(0); }
