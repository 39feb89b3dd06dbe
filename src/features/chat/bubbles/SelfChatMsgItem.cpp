/*
 * Fills one cell of a chat list with a message: its time, portrait, words, voice or red packet,
 * and the sender's medals. OnCreate saves the plain look of the bubble, and ScrollCellContent then
 * stores each message the cell is given and runs the steps in order. Derived cells replace Init
 * and DressBy. Since cells are used again, each step must also undo what an earlier message may
 * have left.
 */
#include "features/chat/bubbles/SelfChatMsgItem.h"

#include "data/common/Texts.h"
#include "features/chat/bubbles/BubbleText.h"
#include "features/chat/GameInterface.h"
#include "features/chat/messages/TextChatMsg.h"
#include "features/chat/messages/UnreadKinds.h"
#include "features/chat/messages/VoiceChatMsg.h"
#include "features/collections/medals/MedalContentItem.h"
#include "framework/time/ServerTimerTool.h"
#include "tables/TableMedalChat.h"
#include "tables/TableMedalTitle.h"
#include "tables/TableTextBlo.h"
#include "ui/kit/FlowLayout.h"
#include "ui/pictures/ShowPicture.h"

static Class<SelfChatMsgItem> selfChatMsgItemEntry{"SelfChatMsgItem",
                                                   {{"ScrollCellContent", &SelfChatMsgItem::ScrollCellContent}}};

void SelfChatMsgItem::OnCreate() {
  defaultPaint = chatKit->Paint();
  defaultColor = ChatText->Color();
  // Saved before a medal can change it. GetOrAdd also makes sure of the FlowLayout that later
  // steps fetch with Get and use without a test.
  defaultPadding = chatKit->node.GetOrAdd<FlowLayout>().Padding();
}

void SelfChatMsgItem::ScrollCellContent(std::vector<Any> parameters) {
  if (parameters.size() < 3) return;
  message = parameters[1].Get<ChatMsgRef>();
  chatType = parameters[2].Get<ChatType>();
  // The steps below read `message` without a test. The cell keeps its former look if this returns.
  if (!message) return;
  ShowChatTime(parameters[0].Get<bool>());
  Init();
  ShowChat();
  ShowChatPersonalisation();
}

void SelfChatMsgItem::Init() { ShowFace(*HeadIcon, GameInterface::GetSelfPlayIcon()); }

void SelfChatMsgItem::ShowChatTime(bool shows) {
  ChatTimeText.SetActive(shows);
  if (shows) ChatTimeText = BubbleText::TimeOf(message->SendTime);
}

// Challenges between servers say something to programs only.
static bool IsChallenge(ChatType chatType, const TextChatMsg& words) {
  // The prefix counts only in Contacter chats; elsewhere such words are shown like others.
  return chatType == ChatType::Contacter &&
         words.Content.starts_with(ServerChallengeChatMsg::ServerChallengeChatMsgHead);
}

void SelfChatMsgItem::ShowChat() {
  const auto* words = dynamic_cast<const TextChatMsg*>(message.get());
  const auto* voice = dynamic_cast<const VoiceChatMsg*>(message.get());
  // Cast as a shared pointer, because InitRedPacket is handed the message itself; the other casts
  // are only for looking.
  const auto packet = std::dynamic_pointer_cast<RedPacketChatMsg>(message);
  // Each part is switched on or off for every message, so nothing of the former one stays visible.
  // A message of none of these kinds hides them all.
  chatKit.SetActive(voice || (words && !IsChallenge(chatType, *words)));
  redPacketContent.SetActive(packet != nullptr);
  newRedPacket.SetActive(dynamic_cast<const NewRedPacketChatMsg*>(message.get()));
  VoiceGO.SetActive(voice);
  if (packet) redPacketContent->InitRedPacket(packet);
  if (voice) VoiceLengthText = T("Chat_Seconds", voice->VoiceSeconds);
  // Also run for red packets, with an empty text, so the label does not keep old words.
  BubbleText::Show(*ChatText, words ? words->Content : voice ? voice->VoiceText : "", words ? words->EmojiType : 0);
}

// --- medals

void SelfChatMsgItem::ShowChatPersonalisation() {
  // Effects, paint, colour, padding and title all go back to plain before the return below, or a
  // message without medals would wear those of the one before.
  for (const auto& effect : std::exchange(effects, {})) effect->Clear();
  chatKit->SetSprite(nullptr);
  chatKit = defaultPaint;
  ChatText->SetColor(defaultColor);
  chatKit->node.Get<FlowLayout>()->SetPadding(defaultPadding);
  titleKit.SetActive(false);
  const auto& worn = message->chatMsgPersonalisation;
  const auto* words = dynamic_cast<const TextChatMsg*>(message.get());
  // Horns show no medals, even if the sender wears some.
  if (!worn || (words && words->IsHorn)) return;
  if (const auto* medal = tableMedalChatDao.GetById(worn->medalChatId)) ShowMedal(*medal);
  if (const auto* medal = tableMedalTitleDao.GetById(worn->medalTitleId)) ShowTitle(*medal);
}

SelfChatMsgItem::Dress SelfChatMsgItem::DressBy(const TableMedalChat& medal) const {
  return {medal.chatIcon,
          {medal.leftTopSelf, medal.rightTopSelf, medal.leftBottomSelf, medal.rightBottomSelf, medal.effectID},
          {float(medal.left), float(medal.right), float(medal.top), float(medal.bottom)}};
}

void SelfChatMsgItem::ShowMedal(const TableMedalChat& medal) {
  const Dress dress = DressBy(medal);
  if (!dress.sprite.empty()) chatKit = theme::Paint::Ribbon;
  if (!medal.chatColor.empty()) ChatText->SetColor(CommonMethod::HexToColor(medal.bubbleColor));
  // An empty padding counts as not given, and the default that was just restored stays.
  if (dress.padding != Padding()) chatKit->node.Get<FlowLayout>()->SetPadding(dress.padding);
  // Effect and anchor share an index, from 0 for left top to 4 for the middle. PlayOn skips ids
  // below 1, so a medal need not fill each place.
  for (size_t i = 0; i < dress.effects.size(); ++i) PlayOn(dress.effects[i], anchors[i]);
}

void SelfChatMsgItem::ShowTitle(const TableMedalTitle& medal) {
  ::ShowTitle(medal, titleKit, *titleAnimation);
  // A scale of 0 would make the title vanish, so a rate that is not above 0 falls back to full
  // size.
  titleKit->node.SetLocalScale(Vec3::one * (medal.reduceRate > 0 ? medal.reduceRate : 1));
  PlayOn(medal.effectId, titleKit->node);
}

void SelfChatMsgItem::PlayOn(int effectId, Node& anchor) {
  if (effectId <= 0) return;
  const auto id = static_cast<CommonEffectResId>(effectId);
  // Kept so that ShowChatPersonalisation can clear the effect when the cell gets its next message.
  effects.push_back(CommonEffectManager::Instance().PlayEffectImmediate(id, &anchor));
}
